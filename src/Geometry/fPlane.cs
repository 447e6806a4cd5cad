using System.Numerics;

namespace Pellan.Geometry;

/// <summary>A plane in single precision with the sign of the engine: a point's distance is normal · p + distance.</summary>
public struct fPlane
{
    public Vector3 normal;
    public float distance;

    public void Set3Points(Vector3 a, Vector3 b, Vector3 c)
    {
        Vector3 cross = Vector3.Cross(b - a, c - a);
        float length = cross.Length();
        normal = length > 0 ? cross / length : Vector3.Zero;
        distance = -Vector3.Dot(normal, a);
    }

    public void SetNormalAndPosition(Vector3 inNormal, Vector3 inPoint)
    {
        float length = inNormal.Length();
        normal = length > 0 ? inNormal / length : Vector3.Zero;
        distance = -Vector3.Dot(inNormal, inPoint);
    }

    public readonly float GetDistanceToPoint(Vector3 p) => Vector3.Dot(normal, p) + distance;
}

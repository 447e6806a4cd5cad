using System.Numerics;

namespace Pellan.Game;

public static class BoxColliderExt
{
    /// <summary>The faces do not count as inside.</summary>
    public static bool ContainsPoint(this BoxCollider box, Vector3 point)
    {
        var off = Vector3.Abs(box.Object.InversePoint(point) - box.Center);
        var half = box.Size / 2;
        return off.X < half.X && off.Y < half.Y && off.Z < half.Z;
    }

    /// <summary>A random point of the box around it.</summary>
    public static Vector3 GetPointInCollider(this BoxCollider box)
    {
        var (min, max) = (box.Bounds.Min, box.Bounds.Max);
        return new(Rng.Range(min.X, max.X), Rng.Range(min.Y, max.Y), Rng.Range(min.Z, max.Z));
    }
}

using System.Numerics;

namespace Pellan.Engine;

/// <summary>A triangle of a mesh, with its number there, counted through all submeshes. Seen from the front it runs clockwise.</summary>
public readonly record struct MeshTriangle(Vector3 A, Vector3 B, Vector3 C, int Number)
{
    public Vector3 Normal => Vector3.Cross(B - A, C - A).Normalized();

    internal bool MayTouch(in Bounds box) =>
        MeshTree.Touches(box, Vector3.MinNative(A, Vector3.MinNative(B, C)), Vector3.MaxNative(A, Vector3.MaxNative(B, C)));
}

using System.Numerics;

namespace Pellan.Engine;

/// <summary>A box within which the navigation mesh is made. A scene may have several; one without any has a mesh on all it holds.</summary>
public sealed class NavBounds : Component
{
    public Vector3 Center;
    public Vector3 Size = new(100);

    internal Bounds Bounds => Bounds.FromCenter(Center, Size).Transformed(Object.LocalToWorld);
}

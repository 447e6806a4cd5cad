using System.Numerics;

namespace Pellan.Game;

/// <summary>The ground that its object takes up in a <see cref="Frontage"/>: a garden with its house, a forecourt, an alley.</summary>
public class Lot : Component, IHasFootprint
{
    /// <summary>Metres along the object's x and z, around its origin.</summary>
    public Vector2 size = new(10);

    public Bounds footprint => Bounds.FromCenter(Vector3.Zero, new(size.X, 0, size.Y));
}

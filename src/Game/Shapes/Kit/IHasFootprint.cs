namespace Pellan.Game;

/// <summary>Something that is built later, but knows already what ground it needs.</summary>
public interface IHasFootprint
{
    /// <summary>In its object's space. The bottom is where the ground belongs.</summary>
    Bounds footprint { get; }
}

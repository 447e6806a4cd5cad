namespace Pellan.Geometry;

/// <summary>A room of a house, as far as the tree knows it: brushes that fill it and the faces around it.</summary>
public interface IBrushRoom
{
    List<Brush> brushes { get; }

    List<BrushSide> geometry { get; }
}

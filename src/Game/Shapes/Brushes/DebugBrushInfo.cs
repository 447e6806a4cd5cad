using Pellan.Geometry;

namespace Pellan.Game;

/// <summary>Tells which brush an object shows.</summary>
public class DebugBrushInfo : Component
{
    [NotStored] public Brush brush;
}

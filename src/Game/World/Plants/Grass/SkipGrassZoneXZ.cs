namespace Pellan.Game;

/// <summary>No grass grows inside the outline of this object.</summary>
[Needs<Polyline>]
public class SkipGrassZoneXZ : Component
{
    /// <summary>The generator looks it up when it starts.</summary>
    [NotStored] public Polyline pl;

    public bool isInsideXZ(float x, float z) => pl && pl.isInsideXZ(x, z);
}

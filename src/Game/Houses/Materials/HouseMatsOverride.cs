namespace Pellan.Game;

/// <summary>Materials of the house on this object. What is not set here comes from the map's <see cref="TestHouseMaterials"/>.</summary>
[Needs<HouseGrid>]
public class HouseMatsOverride : Component
{
    public Material mat_roof;
    public Material mat_glass;
    public Material mat_underRoof;
    /// <summary>The cornices.</summary>
    public Material mat_clearConcretee;
    /// <summary>Flat roofs, terraces and the tops of parapets.</summary>
    public Material mat_bareDirtConcretee;
    /// <summary>Frames, stairs and doorsteps.</summary>
    public Material mat_wood;
    public Material mat_door;
    /// <summary>The outside.</summary>
    public Material mat_wall;
    public Material mat_foundation;
    public Material mat_woodenFloor;
    /// <summary>Also the sides of door and window holes.</summary>
    public Material mat_ceiling;
    /// <summary>The inside of the walls.</summary>
    public Material mat_tapestry;
    /// <summary>The edges of the hole above stairs.</summary>
    public Material mat_concrete;
}

using Pellan.Geometry;

namespace Pellan.Game;

/// <summary>Makes the panes of a map's houses break like any other window.</summary>
public class BreakableHouseGlass : HouseGrid_Plugin
{
    public int startHealth = 10;
    public SceneObject pfbDebrixMeshFx;

    public override void onGlassBrushCreated(HouseGrid hg, SceneObject go, Brush br) =>
        go.Attach(new DestroyableBase { startHealth = startHealth, matterTypeHint = MatterType.Glass, pfbDebrixMeshFx = pfbDebrixMeshFx });
}

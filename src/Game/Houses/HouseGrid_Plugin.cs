using Pellan.Geometry;

namespace Pellan.Game;

/// <summary>Anywhere in a map: hears of the doors and panes that its houses make, to add something to them.</summary>
public class HouseGrid_Plugin : Component
{
    public virtual void onDoorCreated(HouseGrid hg, SceneObject go, Door d) { }

    public virtual void onGlassBrushCreated(HouseGrid hg, SceneObject go, Brush br) { }
}

/*
 * Marks the player's next goal and hands its position to UITargetArrow in every frame. The static
 * calls create the object on first use, so a caller needs no setup.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>Stands where the player has to go next. While it is shown, the arrow points to it, even when it moves.</summary>
public class UICurrentTargetMarker : Published<UICurrentTargetMarker>
{
    [NotStored] public WorldMarker marker;

    public override void OnCreate()
    {
        base.OnCreate();
        setMapMarkerActive(false);
    }

    public override void OnFrame() => UITargetArrow.target = Object.Position;

    public static void setPositionSafe(Vector3 position)
    {
        createIfRequired();
        Singleton.Object.Position = position;
    }

    public static void setMapMarkerActiveSafe(bool active)
    {
        createIfRequired();
        Singleton.setMapMarkerActive(active);
    }

    static void createIfRequired()
    {
        // Singleton has to be set when this returns, because both callers use it at once.
        if (!Singleton) new SceneObject("UICurrentTargetMarker").Add<UICurrentTargetMarker>();
    }

    void setMapMarkerActive(bool active)
    {
        ensureHasMarker();
        UITargetArrow.setArrowVisible(active);
        marker.setMapMarkerActive(active);
    }

    void ensureHasMarker()
    {
        if (!marker) Object.Attach(marker = new WorldMarker { type = MapMarkerType.RedArrowPointingDown });
        // Asked at every switch, so a marker that still has no mapMarker is registered again.
        if (!marker.mapMarker) UIWorldMapController.registerMarkerSafe(marker);
    }
}

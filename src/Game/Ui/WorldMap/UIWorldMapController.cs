/*
 * Draws the places of the town and the player as markers on a map picture. Each frame the
 * controller walks WorldMarker.markers, makes a map marker for a place that has none, and writes
 * its position as fractions of the map. UIWorldMap then turns the fractions into positions on the
 * picture in its late frame. A press travels from UIWorldMapMarkerImage to onMarkerClick, which
 * keeps one marker selected at a time and opens the description at the second press.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>Keeps the map's markers where the player and the places are. A press chooses one, a second press tells about it.</summary>
[Needs<UIWorldMap>]
public class UIWorldMapController : Published<UIWorldMapController>
{
    const float PlayerSize = 15, SafeHouseSize = 22;

    [NotStored] public UIWorldMapMarker lastClickedMarker, marker_player;

    public UIWorldMap map => Get<UIWorldMap>();

    public static void registerMarkerSafe(WorldMarker worldMarker)
    {
        // Without a controller nothing is lost: OnFrame registers the listed places again in each
        // frame.
        if (Singleton) Singleton.register(worldMarker);
    }

    public override void OnFirstFrame() =>
        marker_player = map.addMarker(0.75f, 0.75f, MapMarkerSprite_Cache.findSprite(MapMarkerType.Arrow), Color.Green);

    public override void OnFrame()
    {
        marker_player.setSize(PlayerSize);
        // The angle falls as the yaw grows: yaw 0 turns the arrow to 90 degrees, yaw 90 to 0.
        if (MovementControllerTarnwick.Singleton) marker_player.setRotation(90 - MovementControllerTarnwick.Singleton.getYaw());
        // Moved to the end in each frame, because markers made later join the same parent behind
        // it.
        marker_player.Object.SiblingIndex = marker_player.Object.Parent.Children.Count - 1;
        if (WorldBoundsForGUIMap.Singleton)
            WorldBoundsForGUIMap.Singleton.determinePlayerFrac(out marker_player.fracX, out marker_player.fracY);
        foreach (var place in WorldMarker.markers) register(place);
    }

    public void onMarkerClick(UIWorldMapMarker marker)
    {
        // The marker stays selected while its description is open. Closing the description clears
        // the choice, so the next press selects again.
        if (marker == lastClickedMarker)
        {
            UICanvasWorldMap.Singleton.showMarkerInfoFor(marker);
            return;
        }
        // The old outline must go before lastClickedMarker is overwritten, or nothing would
        // remember which marker to clear.
        clearLastClickedMarker();
        marker.addSelectOutline();
        lastClickedMarker = marker;
    }

    public void clearLastClickedMarker()
    {
        if (lastClickedMarker) lastClickedMarker.removeSelectOutline();
        lastClickedMarker = null;
    }

    void register(WorldMarker place)
    {
        // The place itself holds its map marker, which makes repeated calls harmless: the marker
        // is made once, and later calls just refresh its position.
        if (!place.mapMarker)
        {
            place.mapMarker = map.addMarker(0, 0, MapMarkerSprite_Cache.findSprite(place.type), Color.White);
            place.mapMarker.worldMarker = place;
            if (place.type == MapMarkerType.FloppyBlue) place.mapMarker.setSize(SafeHouseSize);
        }
        // Written on each call, so a place that moves takes its marker along. Without bounds the
        // fractions stay as they are.
        if (WorldBoundsForGUIMap.Singleton)
            WorldBoundsForGUIMap.Singleton.determineFrac(place.Object.Position, out place.mapMarker.fracX, out place.mapMarker.fracY);
    }
}

/// <summary>The picture of the town with the markers on it.</summary>
public class UIWorldMap : Component
{
    public UIWorldMapMarker pfb_marker;
    public UiRect rtt_mapImage;

    /// <summary>None is ever taken off.</summary>
    [NotStored] public List<UIWorldMapMarker> markers = [];

    public override void OnCreate() => pfb_marker.Object.SetActive(false);

    public override void OnLateFrame()
    {
        // Offsets count from the middle, and y grows upwards while fracY counts from the top. On a
        // picture of 400 by 400, fractions of 0.75 and 0.75 give 100 to the right and 100 down.
        foreach (var x in markers) x.Object.UiRect.AnchoredPosition = rtt_mapImage.Size * new Vector2(x.fracX - 0.5f, 0.5f - x.fracY);
    }

    public UIWorldMapMarker addMarker(float fx, float fy, Sprite sprite, Color color)
    {
        var marker = pfb_marker.Clone();
        marker.Object.SetParentLocal(pfb_marker.Object.Parent);
        marker.Object.LocalScale = Vector3.One;
        marker.Object.SetActive(true);
        (marker.owner, marker.fracX, marker.fracY) = (this, fx, fy);
        marker.setColor(color);
        marker.setSprite(sprite);
        markers.Add(marker);
        return marker;
    }
}

public class UIWorldMapMarker : Component
{
    public Image imgMarker;

    /// <summary>0 to 1 from the left, and from the top.</summary>
    [NotStored] public float fracX, fracY;
    [NotStored] public UIWorldMap owner;
    /// <summary>The player's arrow has none.</summary>
    [NotStored] public WorldMarker worldMarker;

    /// <summary>
    /// The presses land on the picture, so it gets a component that knows which marker it belongs
    /// to.
    /// </summary>
    public override void OnCreate() => imgMarker.Object.GetOrAdd<UIWorldMapMarkerImage>().owner = this;

    public Sprite getSprite() => imgMarker.Sprite;
    public void setSprite(Sprite sprite) => imgMarker.Sprite = sprite;
    public void setColor(Color color) => imgMarker.Color = color;
    public void setSize(float size) => imgMarker.UiRect.SizeDelta = new(size);
    public void setMapMarkerActive(bool active) => Object.SetActive(active);
    /// <summary>
    /// Turns the picture alone. The marker's own object is left to UIWorldMap, which positions it.
    /// </summary>
    public void setRotation(float degrees) =>
        (imgMarker.Object.LocalEulerAngles, imgMarker.UiRect.AnchoredPosition) = (new(0, 0, degrees), Vector2.Zero);

    public void addSelectOutline()
    {
        var outline = imgMarker.Object.GetOrAdd<Outline>();
        (outline.Color, outline.Distance, outline.Enabled) = (Color.Green, new(3), true);
    }

    public void removeSelectOutline()
    {
        // The outline is switched off and kept, and addSelectOutline finds it again.
        if (imgMarker.Get<Outline>() is var outline && outline) outline.Enabled = false;
    }
}

public class UIWorldMapMarkerImage : Component, IPointerDown
{
    [NotStored] public UIWorldMapMarker owner;

    public void OnPointerDown(PointerEvent e) => UIWorldMapController.Singleton.onMarkerClick(owner);
}

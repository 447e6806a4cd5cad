namespace Pellan.Game;

/// <summary>The window with the map of the town. This edition has no button for it.</summary>
public class UICanvasWorldMap : Published<UICanvasWorldMap>
{
    public UIWorldMap map;
    public UIWorldMapController cntrl;
    public UIMarkerInfo markerInfo;

    public static void showMapSafe() => Singleton.setVisibleSafe(true);

    public override void OnCreate()
    {
        base.OnCreate();
        UIWorldMapController.Singleton = cntrl;
        UIScaler.applyUIScale(Object);
        markerInfo.Object.SetActive(false);
        Object.SetActive(false);
    }

    [Operation] public void onClickedClose() => Object.SetActive(false);
    public void showMarkerInfoFor(UIWorldMapMarker marker) => markerInfo.show(marker);
}

/// <summary>Tells what a place on the map is.</summary>
public class UIMarkerInfo : Component
{
    public Image imgIcon;
    public Text txtTitle, txtDesc;

    public void show(UIWorldMapMarker marker)
    {
        if (marker == UIWorldMapController.Singleton.marker_player) return;        // the player knows who he is
        Object.SetActive(true);
        var type = marker.worldMarker.type;
        (txtTitle.Value, txtDesc.Value) = (type.ToString(), MapMarkersDescriptions.getDescription(type));
        imgIcon.Sprite = marker.getSprite();
    }

    [Operation]
    public void onClickedClose()
    {
        UIWorldMapController.Singleton.clearLastClickedMarker();
        Object.SetActive(false);
    }
}

/*
 * Holds the places of the world and the pictures for their kinds. WorldMarker and
 * MapMarkerSprite_Cache enter static lists when created and leave them when destroyed, so the map
 * controller and findSprite see what exists at the moment.
 */
namespace Pellan.Game;

public enum MapMarkerType
{
    None, Default, Hospital, Police, Restaurant, Parking, MoneyExchange, Repair, Shopping, House, FastFood, PetrolStation, Arrow, BusStop,
    Ship, Hotel, Sea, GunShop, Gaming, Library, Laundry, Shop, Hammer, FloppyBlue, RedArrowPointingDown,
}

/// <summary>Makes its object a place on the map of the town.</summary>
public class WorldMarker : Component
{
    public static readonly List<WorldMarker> markers = [];

    public MapMarkerType type;

    [NotStored] public UIWorldMapMarker mapMarker;

    public override void OnCreate() => markers.Add(this);
    public override void OnDestroy() => markers.Remove(this);

    public void setMapMarkerActive(bool active)
    {
        // There is no map marker until the controller has registered the place.
        if (mapMarker) mapMarker.setMapMarkerActive(active);
        Object.SetActive(active);
    }
}

public class MapMarkerSpriteTypePair
{
    public MapMarkerType type;
    public Sprite spr;
}

/// <summary>The pictures of the kinds of places, for the map and for the signs above doors.</summary>
public class MapMarkerSprite_Cache : Component
{
    public static readonly List<MapMarkerSprite_Cache> allCaches = [];

    public List<MapMarkerSpriteTypePair> toCache = [];

    public override void OnCreate() => allCaches.Add(this);
    public override void OnDestroy() => allCaches.Remove(this);

    public static Sprite findSprite(MapMarkerType type)
    {
        // The first match wins, in the order the caches were created. A kind without a picture is
        // logged and gives null, which callers must expect.
        var pair = allCaches.SelectMany(x => x.toCache).FirstOrDefault(x => x.type == type);
        if (pair == null) Log.Error($"Sprite not found for {type}");
        return pair?.spr;
    }
}

/*
 * Gives the text that UIMarkerInfo shows for a place when its marker is pressed a second time. It
 * is a plain lookup from the kind of marker, with no state, and the title above the text is the
 * name of the enum value itself.
 */
namespace Pellan.Game;

public static class MapMarkersDescriptions
{
    /// <summary>
    /// The last arm catches the kinds without a text of their own, such as Hospital, House, Hotel
    /// and PetrolStation, so the result is never null and a new kind works before it has a text.
    /// Shop and Shopping are two kinds: Shop has its own text, while Shopping gets the general one.
    /// The texts are shown to the player as they stand.
    /// </summary>
    public static string getDescription(MapMarkerType type) => type switch
    {
        MapMarkerType.Police =>
            "This is a local police station. You might have some business to do around here. You will also respawn here when busted.",
        MapMarkerType.Restaurant => "This is a nice restaurant. You can visit it and buy some food.",
        MapMarkerType.Parking => "This is a local parking. There is always some interesting cars around here.",
        MapMarkerType.MoneyExchange =>
            "This is a money exchange point. Here you can change currencies. It will be most likely well guarded.",
        MapMarkerType.Repair =>
            "This is a local repair shop. It might also offer tuning your cars. Try to visit it and see if you can update your "
            + "vehicle. Some shops even offer changing wheel rims, spoilers, and hoods.",
        MapMarkerType.FastFood => "This is a local fast food restaurant. You will need to visit it when hungry.",
        MapMarkerType.Ship =>
            "This is a local shipyard. Ships are here docked, manufactured and repaired. You might try to find a boat here someday.",
        MapMarkerType.GunShop =>
            "This is a local gun shop. You can buy better weapons and ammunition here. Some gun shops also have a training ground.",
        MapMarkerType.Gaming => "This is a local game shop. There are a lot of video game machines and stands. People come here for fun.",
        MapMarkerType.Library => "This is a local library. You can find a lot of books here.",
        MapMarkerType.Laundry => "This is a local laundry. Here you can wash and change clothes. There are a lot of washing machines.",
        MapMarkerType.Shop => "Local shop with broad offer. You can visit it anytime. Buy some stuff or rob it.",
        MapMarkerType.Hammer => "This is a local tool shop. Here you can buy tools and stuff. You never know what can become handy.",
        MapMarkerType.FloppyBlue =>
            "This is a Save Game location, your safehouse. Here you can save your progress. Remember that you can also save your "
            + "current vehicle (just drive into the marker with vehicle).",
        _ => "Interesting location to visit.",
    };
}

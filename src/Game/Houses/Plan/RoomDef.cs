namespace Pellan.Game;

/// <summary>The numbers are stored in exports.</summary>
public enum RoomType
{
    Default = 0,
    BathroomOrKitchen = 1,
    LivingRoom = 2,
    ModernOffice = 3,
    LockerRoom = 4,
    SnackMachinesRoom = 5,
    Bathroom = 6,
    Kitchen = 7,
    Kitchen_NoTilesTexture = 8,
}

/// <summary>On a child of a house: says what the room is for that it stands in. Materials and furniture follow from that.</summary>
public class RoomDef : Component
{
    public RoomType type;
}

using Pellan.Geometry;

namespace Pellan.Game;

public enum HoleType { Bad = 0, Door = 1, Window = 2, Stairs = 3 }

/// <summary>A door, window or stairwell of a built house, and the rooms that it joins. -1 is no room, no portal, no door.</summary>
public class HouseHoleInfo
{
    const int FarAway = 100000;

    /// <summary>Its place in the house's list.</summary>
    public int holeIndex;
    public HoleType type;
    /// <summary>For stairs A is the lower one. Without B the hole leads into the open.</summary>
    public int roomA = -1, roomB = -1;
    /// <summary>The cells at which the rooms were found; the floors only for stairs.</summary>
    public int roomAX, roomAY, roomAFloor, roomBX, roomBY, roomBFloor;
    public Brush brush;
    public int portalA = -1, portalB = -1;
    /// <summary>Equals the house's while the open air is seen through it.</summary>
    public int visFlood;
    /// <summary>The view out of it, in that frame.</summary>
    public Frustum2 lastFrustum;
    public int doorIndex = -1;
    public Door doorRef;

    public bool hasRoom(int r) => r == roomA || r == roomB;
    public bool hasTwoRooms() => roomA != -1 && roomB != -1;
    public int getOtherRoom(int r) => r == roomA ? roomB : roomA;
    public int getRoomX(int r) => r == roomA ? roomAX : roomBX;
    public int getRoomY(int r) => r == roomA ? roomAY : roomBY;
    public int getOtherRoomX(int r) => r == roomA ? roomBX : roomAX;
    public int getOtherRoomY(int r) => r == roomA ? roomBY : roomAY;

    public void setRoomA(HouseGridRoom room, int x, int y, int floor)
    {
        (roomA, roomAX, roomAY, roomAFloor) = (room.roomIndex, x, y, floor);
        room.registerHole(holeIndex);
    }

    public void setRoomB(HouseGridRoom room, int x, int y, int floor)
    {
        (roomB, roomBX, roomBY, roomBFloor) = (room.roomIndex, x, y, floor);
        room.registerHole(holeIndex);
    }

    /// <summary>Gives the open air a cell far away, as a first guess on which side of the hole it lies.</summary>
    public void fixNullOtherRoomOfsOld()
    {
        if (roomB == -1) (roomBX, roomBY) = (roomAX < 4 ? -FarAway : FarAway, roomAY < 4 ? -FarAway : FarAway);
    }
}

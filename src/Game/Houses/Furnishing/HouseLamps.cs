/*
 * Goes through the rooms of a house and fits out each in a fixed order. Lamps are recorded among
 * the room's furniture, so they come before the pieces that must respect them, and sockets come
 * last because they only go where no piece stands. Without a furniture list in the world a room
 * gets nothing, not even sockets.
 */
using System.Numerics;
using Pellan.Geometry;

namespace Pellan.Game;

/// <summary>Fits out the rooms of a built house: lamps first, then furniture, then sockets where the walls are still free.</summary>
public static class HouseLamps
{
    const int SocketsARoom = 2, SocketPasses = 5;
    /// <summary>Metres: narrower parts of a room get no lamp.</summary>
    const float NarrowestPart = 1;

    extension(HouseGrid house)
    {
        public void spawnHouseLamps() => house.hRooms.ForEach(house.spawnRoomLamps);

        public void spawnRoomLamps(HouseGridRoom hr)
        {
            var fl = HouseFurniture.getFurnitureList();
            if (!fl) return;
            var outline = hr.corners.ConvertAll(corner => (Vector3)corner);
            // One lamp for each convex part, so an L-shaped room split in two can get two.
            foreach (var part in BayazitDecomposer.ConvexPartition2(outline, skipAxis: 1)) house.hangLamp(hr, part, fl);

            // Furniture and sockets need wall normals that look out of the room, which takes a
            // counter-clockwise outline. The list is a copy, so the room's own corners keep their
            // order.
            if (HouseQueries.calculateOrderSum(outline) > 0) outline.Reverse();
            for (int i = 0; i < house.debug_furnitureRepeats; i++) house.spawnRoomFurniture(hr, outline, fl);

            int placed = 0;
            // Each pass starts at a random wall and asks only for what is missing: if the first
            // places one, the second wants one more.
            for (int pass = 0; pass < SocketPasses && placed < SocketsARoom; pass++)
                placed += house.spawnRoomSockets(hr, outline, Rng.Range(0, outline.Count), SocketsARoom - placed);
            Log.Info($"[{house.Name}] Room {hr.roomIndex} spawned {placed} sockets.");
        }

        void hangLamp(HouseGridRoom room, List<Vector3> part, FurnitureList fl)
        {
            var size = BayazitDecomposer.calcPolyBounds(part).getSizes();
            if (size.X < NarrowestPart || size.Z < NarrowestPart) return;
            var place = BayazitDecomposer.calcCenter(part) with { Y = room.floorHeight + (float)HouseGrid.RoomHeight };
            if (!hasCeilingAt(house.geometry, place)) return;
            var template = fl.getRandomTemplate(fl.def_ceilingLamps);
            if (!template) return;

            // The box starts at the lamp and grows over the room's brushes. Lights that are
            // switched off get it too.
            var around = new dBounds(place);
            room.addBrushWindingPointsToBounds(ref around);
            foreach (var light in house.addFurniture(room, template, place, template.LocalRotation).GetAllBelow<Light>(inactive: true))
                light.Room = (house.Object, new(around.mins, around.maxs));
        }
    }

    /// <summary>
    /// For p at height 2.5, roof cutters are tested at 2.5 and 2.4, and there must be solid wall at
    /// 2.6 for the lamp to hang from.
    /// </summary>
    static bool hasCeilingAt(HouseGeometry shape, Vector3 p)
    {
        var little = Vector3.UnitY * 0.1f;
        return !shape.isPointIntersectingAnyCSGHole(p) && !shape.isPointInsideAnyStairsBounds(p)
            && !Brush.listContainsPoint(shape.roofCutters, p) && !Brush.listContainsPoint(shape.roofCutters, p - little)
            && shape.isInsideAnyWall(p + little);
    }
}

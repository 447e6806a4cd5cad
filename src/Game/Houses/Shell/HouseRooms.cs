/*
 * Joins room boxes that share a flood index into rooms, and paints their sides with materials
 * looked up by the type of their RoomDef. findRooms depends on its order: markers spread first, so
 * that registerRoom can collect them; then rooms with a marker hand their index to their boxes,
 * where it seeds the choice of materials. calcRoomTexCoords comes later, when HouseMeshes has
 * filtered the faces into the rooms.
 */
using Pellan.Geometry;

namespace Pellan.Game;

/// <summary>Groups the room boxes of a house into rooms, and gives each the walls, floor and ceiling of its type.</summary>
public static class HouseRooms
{
    extension(HouseGeometry house)
    {
        public void findRooms()
        {
            house.propagateRoomDefsAlongFloods();
            foreach (var box in house.rooms) house.registerRoom(box);
            house.makeSureThatHRoomsHasTheSameRoomDefs();
            foreach (var box in house.rooms) house.applyRoomDefMats(box);
        }

        /// <summary>A marker counts for all boxes of its room.</summary>
        public void propagateRoomDefsAlongFloods()
        {
            for (int i = 0; i < house.rooms.Count; i++)
            {
                var box = house.rooms[i];
                if (box.roomDef) continue;
                box.roomDef = house.findRDforFlood(box.floodIndex);
                if (box.roomDef) Log.Info($"RoomDef flood {box.floodIndex} propagated to brush {i}");
            }
        }

        // Takes the first match in list order. With the markers none, A, none, B in one flood, box
        // 0 finds A, box 2 then finds the A of box 0, and B stays; a flood without a marker gives
        // null.
        public RoomDef findRDforFlood(int floodIndex) => house.rooms.Find(box => box.floodIndex == floodIndex && box.roomDef)?.roomDef;

        /// <summary>What is open to the edge of the grid is no room.</summary>
        public void registerRoom(Brush box)
        {
            if (house.isConnectedToBorder(box.nodeGroup)) return;
            var room = house.hRooms.Find(known => known.brushes[0].floodIndex == box.floodIndex);
            // The index is the count before adding, so rooms number from 0 in the order of their
            // first box. That box must go in straight afterwards, as the search above reads
            // brushes[0].
            if (room == null) house.hRooms.Add(room = new() { floorIndex = box.floorIndex, roomIndex = house.hRooms.Count });
            addBrushToRoom(room, box);
        }

        public void makeSureThatHRoomsHasTheSameRoomDefs()
        {
            foreach (var room in house.hRooms.Where(room => room.roomDefs.Count > 0))
                foreach (var box in room.brushes)
                {
                    box.roomIndex = room.roomIndex;
                    if (box.roomDef) continue;
                    box.roomDef = room.roomDefs[0];
                    Log.Info("WARNING - extra fix fixed missing roomdef of one of hr brushes");
                }
        }

        // A box is the hollow of a room, so its side facing down lies on the floor and the one
        // facing up at the ceiling.
        public void applyRoomDefMats(Brush box) =>
            house.paint(box.roomDef, box.roomIndex, box.setWallSidesMaterial, box.setDownFacingSidesMat, box.setUpFacingSidesMat);

        public void reapplyRoomMaterials(HouseGridRoom room) => house.paint(room.getFirstRoomDef(), room.brushes[0].floodIndex,
            room.setWallSidesMaterial, room.setDownFacingSidesMat, room.setUpFacingSidesMat);

        /// <summary>Lays the texture of each wall from the corner where it begins.</summary>
        public void calcRoomTexCoords(HouseGridRoom room)
        {
            if (house.settings.bReapplyRoomMaterials) house.reapplyRoomMaterials(room);
            room.sortCorners();
            double roomTexY = HouseGrid.FloorHeight * room.floorIndex, travelled = 0;
            Log.Info($"[Room{room.roomIndex}] roomTexY: {(float)roomTexY}");
            for (int i = 0; i < room.corners.Count; i++)
            {
                dVec3 a = room.corners[i], b = room.corners[(i + 1) % room.corners.Count];
                // The third point only makes the plane upright.
                var wall = new dPlane(a, b, b + dVec3.up * 1000);
                foreach (var face in room.gWalls)
                    if (face.winding.onPlaneSide(wall, 1e-5) == dWinding.SIDE_ON)
                        Brush.calcTexCoords2(face, a with { y = roomTexY }, travelled);
                // Lets the pattern run on round the corner: in a room of 4 by 3 m the walls start
                // at 0, 4, 7 and 11 m.
                travelled += a.distance(b);
            }
        }

        void paint(RoomDef def, int seed, Action<Material> setWalls, Action<Material> setFloor, Action<Material> setCeiling)
        {
            // Without a marker, room types or an entry for this type, the sides keep the materials
            // they have.
            if (!def || !house.recipe.roomTypes || house.recipe.roomTypes.findDefForType(def.type) is not { } look) return;
            setIfAny(look.getRandomWallMaterial(seed), setWalls);
            setIfAny(look.getRandomFloorMaterial(seed), setFloor);
            setIfAny(look.getRandomCeilingMaterial(seed), setCeiling);
        }
    }

    public static void addBrushToRoom(HouseGridRoom room, Brush box)
    {
        room.brushes.Add(box);
        if (box.roomDef) room.roomDefs.AddUnique(box.roomDef);
    }

    static void setIfAny(Material material, Action<Material> set)
    {
        if (material) set(material);
    }
}

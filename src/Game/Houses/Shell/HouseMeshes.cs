using Pellan.Geometry;

namespace Pellan.Game;

/// <summary>Where an object of a built house hangs: in the near model, in the far one, or directly below the house.</summary>
public enum HousePartParent { Near, Far, House }

/// <summary>A mesh of a house's geometry, of which each house makes an object. All but the far model are solid.</summary>
public sealed record HousePart(string Name, Mesh Mesh, List<Material> Materials, HousePartParent Parent, bool IsStatic);

/// <summary>From the brushes of a house to its meshes.</summary>
public static class HouseMeshes
{
    /// <summary>Metres. The faces of a house fit together as exactly as that.</summary>
    const float Rounding = 2e-5f;

    extension(HouseGeometry house)
    {
        public void buildLOD1() => house.addPart(house.surfaceOf(house.lod1walls), "MainHouseLOD1", HousePartParent.Far);

        public void buildLOD0()
        {
            var faces = house.settings.bBuildBSP ? house.surfaceWithRooms() : Brush.getAllSides(house.walls);
            house.addPart(house.merged(faces), "MainHouse", HousePartParent.Near);
            if (!house.settings.bMergeWindowBrushesIntoBaseBSP)
                house.addPart(Brush.getAllSides(house.windowBrushes), "WindowsObj", HousePartParent.Near);
            house.addPart(house.surfaceOf(house.outlineBrushes), "OutlineObj", HousePartParent.Near);
        }

        /// <summary>A place for checks of the finished faces. There are none.</summary>
        public void validateFinalSidesBeforeCreatingMesh(List<BrushSide> faces) { }

        public void addPart(List<BrushSide> faces, string name, HousePartParent parent, bool isStatic = true)
        {
            List<Material> materials = [];
            var mesh = Brush.convertBrushSidesToMesh(faces, ref materials);
            if (mesh.Positions.Length == 0) return;
            // Where a corner of one face lies on the edge of another, single pixels of what is behind would twinkle through.
            if (parent != HousePartParent.Far) mesh = MeshTJunctionFixer.splitAtJunctions(mesh, -1, Rounding, out _);
            house.addPart(new(name, mesh, materials, parent, isStatic));
        }

        public void addWoodenPart(MeshData collected, string name, HousePartParent parent)
        {
            if (collected.points.Count > 0) house.addPart(new(name, collected.generateVexaMesh(name), [house.mats.wood], parent, false));
        }

        void addPart(HousePart part)
        {
            if (part.Parent != HousePartParent.Far) MeshCollider.Prepare(part.Mesh);
            house.parts.Add(part);
        }

        List<BrushSide> surfaceOf(List<Brush> brushes) =>
            house.merged(dBSPSimple.buildBSP(brushes, house.settings.bAlwaysSplitWinding).getAllGeometry());

        List<BrushSide> merged(List<BrushSide> faces) => house.settings.bMergePolys ? Brush.mergeBrushSides(faces) : faces;

        /// <summary>The surface of the walls, painted by the rooms; each room learns its faces and corners.</summary>
        List<BrushSide> surfaceWithRooms()
        {
            house.bsp = dBSPSimple.buildBSP(house.walls, house.settings.bAlwaysSplitWinding, house.rooms);
            house.bsp.paintMaterialsFrom(house.rooms);
            house.bsp.filterRooms(house.hRooms);
            foreach (var room in house.hRooms) room.detectWallsFloorAndCeiling();
            if (house.settings.bBuildDebugRoomShapes) house.hRooms.ForEach(house.addDebugRoom);
            foreach (var room in house.hRooms) house.calcRoomTexCoords(room);
            return house.bsp.getAllGeometry();
        }

        void addDebugRoom(HouseGridRoom room)
        {
            Log.Info($"Room {room.roomIndex} has {room.geometry.Count} surfaces.");
            house.addPart([.. room.geometry], $"DebugRoom{room.roomIndex}", HousePartParent.Near, isStatic: false);
        }
    }
}

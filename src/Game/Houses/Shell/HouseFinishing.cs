using Pellan.Geometry;

namespace Pellan.Game;

/// <summary>The last stage of a build, on the game's thread: objects for the meshes, and all else that lives in the scene.</summary>
public static class HouseFinishing
{
    /// <summary>Shares of the view's height down to which the whole house shows, the house without trim, the far model.</summary>
    public const float Whole = 0.25f, WithoutTrim = 0.15f, Far = 0.01f;
    const float DebugSeconds = 3000;

    extension(HouseGrid house)
    {
        public void finishCreatingHouse()
        {
            // The body comes first: colliders that are there before it would be made a second time.
            var body = new Body { Kinematic = true, Gravity = false };
            house.Object.Attach(body);
            var wear = house.geometry.mats.drawFor(house);
            foreach (var part in house.geometry.parts) house.addPart(part, wear);
            foreach (var pane in house.geometry.glassBrushes) house.addGlass(pane);
            foreach (var leaf in house.geometry.doorLeaves) house.hangDoor(leaf, body);
            foreach (var (from, to, color, seconds) in house.geometry.debugLines)
                DebugLines.Show(house.Object.Point(from), house.Object.Point(to), color, seconds);

            house.spawnHouseLamps();
            house.linkStairsToRooms();
            house.floodFindDoorsAndWindows();
            house.generatePortalsFromFoundHoles();
            house.findOutsidePortals();
            house.joinHallsUpwards();
            house.recalcWorldBounds();
            house.matchDoorsToHoles();
            house.matchDoorRefs();
            house.mergeStairsFloods();
            house.setupVexaLOD();
            house.Object.IsStatic = true;
            house.logRooms();
        }

        public void setupVexaLOD()
        {
            house.Object.GetOrAdd<LevelOfDetail>().Levels =
            [
                new() { Height = Whole, Renderers = [.. getMeshRenderers_r(house.lod0, [])] },
                new() { Height = WithoutTrim, Renderers = [.. getMeshRenderers_r(house.lod0, ["Window", "Outline"])] },
                new() { Height = Far, Renderers = [.. getMeshRenderers_r(house.lod1, [])] },
            ];
        }

        public void recalcWorldBounds() => house.worldBounds = calcWorldBoundsForAllChildren(house.Object);

        public void debugDrawWinding(dWinding winding, Color colour) =>
            winding?.drawFilledTransformed(house.Object.LocalToWorld, colour, DebugSeconds);

        public void debugDrawSide(BrushSide face, Color colour) => house.debugDrawWinding(face?.winding, colour);

        void addPart(HousePart part, Func<Material, Material> wear)
        {
            var made = Brush.getSceneObject(part.Mesh, [.. part.Materials.Select(wear)], part.Name, false);
            made.IsStatic = part.IsStatic;
            made.SetParentLocal(part.Parent switch
            {
                HousePartParent.Near => house.lod0, HousePartParent.Far => house.lod1, _ => house.Object,
            });
            if (part.Parent != HousePartParent.Far) made.Add<MeshCollider>();
        }

        /// <summary>All panes are one cube, stretched: so they are drawn together.</summary>
        void addGlass(Brush pane)
        {
            var bb = pane.getBounds();
            var made = Brush.getSceneObject(Resources.Get<Mesh>("Cube"), [house.tryToFindGlassMat()], "GlassBrush", false);
            (made.LocalPosition, made.LocalScale) = (bb.getCenter(), bb.getSizes());
            made.SetParentLocal(house.lod0);
            made.Add<BoxCollider>();
            if (house.plugin) house.plugin.onGlassBrushCreated(house, made, pane);
        }

        void logRooms()
        {
            foreach (var room in house.hRooms)
                foreach (var box in room.brushes) Log.Info($"Room {room.roomIndex} has brush with flood {box.floodIndex}");
            Log.Info($"House has {house.hRooms.Count} rooms.");
            Log.Info($"Generated {house.stat_rooms_bathroom} bathrooms, {house.stat_rooms_kitchen} kitchens, " +
                $"{house.stat_rooms_livingRoom} living rooms.");
        }
    }

    /// <summary>Around all meshes on and below an object, switched on or not; an empty box at the origin when there is none.</summary>
    public static Bounds calcWorldBoundsForAllChildren(SceneObject o)
    {
        var around = Bounds.Empty;
        foreach (var renderer in o.GetAllBelow<MeshRenderer>(inactive: true)) around = around.With(renderer.Bounds);
        return around.IsEmpty ? default : around;
    }

    /// <summary>Without objects that have one of the words in their name or levels of detail of their own, and all below those.</summary>
    public static IEnumerable<MeshRenderer> getMeshRenderers_r(SceneObject t, string[] skipStrs)
    {
        if (skipStrs.Any(t.Name.Contains)) return [];
        var below = t.Children.Where(child => !child.Get<LevelOfDetail>()).SelectMany(child => getMeshRenderers_r(child, skipStrs));
        return t.Components.OfType<MeshRenderer>().Concat(below);
    }
}

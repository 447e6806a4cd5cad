using Pellan.Geometry;

namespace Pellan.Game;

/// <summary>
/// A simple house from outlines instead of a grid: its shells are raised to solids, and its rooms and doors are cut out of them.
/// </summary>
public class House : Component
{
    const float Grid = 0.05f;
    const double ShellHeight = 3, RoomHeight = 2.6, DoorHeight = 2, Slab = 0.2;
    const string PieceName = "DebugBrush";

    /// <summary>What is left of the shells, in the world.</summary>
    [NotStored] public List<Brush> brushes = [];

    public override void OnFirstFrame()
    {
        foreach (var outline in Object.GetAllBelow<Polyline>(inactive: false)) outline.snapToGrid(Grid);
        var shells = Object.GetAllBelow<HouseShell>(inactive: false).ConvertAll(shell => prismOver(shell, ShellHeight));
        var cutters = Object.GetAllBelow<HouseRoom>(inactive: false).ConvertAll(room => prismOver(room, RoomHeight));
        foreach (var door in Object.GetAllBelow<HouseDoor>(inactive: false))
            cutters.Add(Brush.fromPathConvex(door.getWorldNodes(), DoorHeight, 0));
        foreach (var cutter in cutters) cutter.translate(0, Slab, 0);
        brushes = Brush.cutBrushListFromBrushList(shells, cutters);
        foreach (var piece in brushes) piece.getSceneObject(null, PieceName, true).SetParent(Object);
    }

    /// <summary>Replaces the pieces by one object at the root of the scene.</summary>
    [EditorAction]
    public void buildBSP()
    {
        foreach (var piece in Object.Children.Where(child => child.Name == PieceName).ToArray()) DestroyNow(piece);
        Brush.convertBrushSidesToSceneObject(dBSPSimple.buildBSP(brushes, true).getAllGeometry(), "SidesObject", true);
    }

    static Brush prismOver(Component marker, double height)
    {
        var prism = Brush.fromPathConvex(marker.Get<Polyline>(), height, 0);
        prism.tryToApplyMaterialsFrom(marker);
        return prism;
    }
}

/// <summary>Below a <see cref="House"/>: this convex outline is solid.</summary>
[Needs<Polyline>]
public class HouseShell : Component;

/// <summary>Below a <see cref="House"/>: this convex outline is hollow.</summary>
[Needs<Polyline>]
public class HouseRoom : Component;

using System.Numerics;
using Pellan.Geometry;

namespace Pellan.Game;

/// <summary>
/// One convex solid of a level. Holes come from children marked <see cref="CutMeFromParent"/> that carry a brush or an outline
/// themselves; the result is a child with mesh and collider.
/// </summary>
public class UBrush : Component
{
    const float CutterHeight = 25, CuttersShownFor = 30;
    const string BuiltName = "SidesObject";

    /// <summary>In the object's own space.</summary>
    public Brush br;
    /// <summary>Joins the pieces to one surface; otherwise all faces of all pieces stay.</summary>
    public bool bBuildBSP = true;

    /// <summary>The holes of the last build, in this object's space.</summary>
    [NotStored] public List<Brush> debugDrawingCutters = [];

    /// <summary>Copies of an object must not share a brush: each puts its own materials on it.</summary>
    public override void OnDataApplied() => br = br?.cloneBrush();

    public override void OnFrame()
    {
        if (DebugLines.On) br?.drawWindingsGizmos(Object.LocalToWorld);
    }

    public void updateBrushRemap() => br?.tryToApplyMaterialsFrom(this);

    [EditorAction]
    public void CreateMesh()
    {
        if (br != null) clearMeshes();
        build();
    }

    /// <summary>Replaces only the mesh of an earlier build; lamps, doors and whatever else hangs below the brush stay.</summary>
    public void build()
    {
        if (br == null)
        {
            Log.Info("Brush dont exist");
            return;
        }
        if (Object.Child(BuiltName) is var old && old) DestroyNow(old);
        updateBrushRemap();
        int windings = br.createBrushWindings();
        Log.Info($"CreateMeshes: base brush has {windings} correct windings and {br.sides.Count} sides.");

        var pieces = cutHoles([br]);
        Log.Info($"CreateMeshes: {pieces.Count} brushes.");
        var faces = bBuildBSP ? dBSPSimple.buildBSP(pieces, true).getAllGeometry() : Brush.getAllSides(pieces);
        var made = Brush.convertBrushSidesToSceneObject(faces, BuiltName, true);
        (made.Layer, made.IsStatic) = (Object.Layer, Object.IsStatic);
        made.SetParentLocal(Object);

        var fixer = made.Add<FixMyTJunctionsOnStart>();
        fixer.doTheTJunctionsRemoval(-1);
        DestroyNow(fixer);
    }

    [EditorAction] public void DeleteMesh() => clearMeshes();

    [EditorAction] public void CreateBox111() => br = Brush.brushFromSizes(1, 1, 1);
    [EditorAction] public void CreateBox121() => br = Brush.brushFromSizes(1, 2, 1);
    [EditorAction] public void CreateBox141() => br = Brush.brushFromSizes(1, 4, 1);
    [EditorAction] public void CreateBox444() => br = Brush.brushFromSizes(4, 4, 4);
    [EditorAction] public void CreateSphereRes3() => br = Brush.createBrushSphere(1, 3);
    [EditorAction] public void CreateSphereRes4() => br = Brush.createBrushSphere(1, 4);
    [EditorAction] public void CreateSphereRes5() => br = Brush.createBrushSphere(1, 5);
    [EditorAction] public void CreateSphereRes6() => br = Brush.createBrushSphere(1, 6);

    /// <summary>Removes all children but brushes, holes and outlines.</summary>
    public void clearMeshes()
    {
        for (int i = Object.Children.Count - 1; i >= 0; i--)
        {
            var child = Object.Children[i];
            if (!child.Get<UBrush>() && !child.Get<CutMeFromParent>() && !child.Get<Polyline>()) DestroyNow(child);
        }
    }

    /// <summary>A copy of the brush with its materials, moved into the space of what it cuts.</summary>
    public Brush cutterAt(Matrix4x4 place)
    {
        updateBrushRemap();
        var cutter = br.cloneBrush();
        cutter.transformBrush(place);
        return cutter;
    }

    List<Brush> cutHoles(List<Brush> pieces)
    {
        debugDrawingCutters = [];
        var holes = Object.GetAllBelow<CutMeFromParent>(inactive: false);
        Log.Info($"CreateMeshes: Ther are  {holes.Count} holes.");
        foreach (var hole in holes)
        {
            if (hole.Object == Object) continue;
            foreach (var cutter in cuttersOf(hole.Object))
            {
                debugDrawingCutters.Add(cutter);
                cutter.debugDrawEdges(Object.LocalToWorld, Color.Yellow, CuttersShownFor);
                pieces = Brush.cutBrushFromList(pieces, cutter);
            }
        }
        return pieces;
    }

    /// <summary>In this object's space.</summary>
    List<Brush> cuttersOf(SceneObject hole)
    {
        var place = hole.matrixTo(Object);
        var brush = hole.Get<UBrush>();
        if (brush) return brush.br == null ? [] : [brush.cutterAt(place)];
        var outline = hole.Get<Polyline>();
        return outline ? outline.convertToBrushes(CutterHeight, -CutterHeight, place) : [];
    }
}

/*
 * Clears the earlier result, joins the bounds of the renderers under worldParent into one area,
 * then places forests and after them big stones in it. Each centre is drawn at random and kept
 * when it is far enough from everything in usedPositions; placeTree then finds the ground with a
 * ray and adds the new position. That list is the shared state: each placement narrows the choice
 * for the next.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>Scatters small forests of mixed kinds and single big stones over a world, well apart, as its children.</summary>
public class ForestGenerator2020 : Component
{
    /// <summary>
    /// CenterTries counts for each distance in forestsApart, so a centre gets at most 3 * 30 = 90
    /// draws.
    /// </summary>
    const int CenterTries = 30, TreeTries = 20, Kinds = 5;
    /// <summary>
    /// Sinks are metres downwards: a tree goes 0.1 into the ground, and the negative BigStoneSink
    /// lifts a stone's origin 0.5 above it.
    /// </summary>
    const float TreesApart = 5, TreeSink = 0.1f, BigStoneSink = -0.5f, DroppedFrom = 1000;

    /// <summary>Metres that a new forest keeps from all else: the first that can be had.</summary>
    static readonly float[] forestsApart = [60, 50, 40];

    /// <summary>What is drawn on it and below it gives the area.</summary>
    public SceneObject worldParent;
    public int desiredForestsCount = 5;
    public int minTreesInForest = 3;
    /// <summary>A forest has fewer than this.</summary>
    public int maxTreesInForest = 12;
    public SceneObject treeBaum1;
    public SceneObject treeBaum2;
    public SceneObject treePine;
    /// <summary>Mixed into some forests.</summary>
    public List<SceneObject> pfb_smallStones = [];
    public int desiredBigStoneCount = 5;
    public List<SceneObject> pfb_bigSeparateStones = [];
    /// <summary>Of everything that the last run placed.</summary>
    public List<Vector3> usedPositions = [];

    [EditorAction]
    public void fRecreateForests()
    {
        usedPositions = [];
        Object.DestroyChildrenNow();
        var area = Bounds.Empty;
        foreach (var renderer in worldParent ? worldParent.GetAllBelow<Renderer>(inactive: false) : []) area = area.With(renderer.Bounds);
        if (area.IsEmpty) area = default;
        // Forests come first, so the stones have to find room around trees that already stand.
        for (int i = 0; i < desiredForestsCount; i++) spawnNextForest(area);
        for (int i = 0; i < desiredBigStoneCount; i++) spawnNextBigStone(area);
    }

    public void spawnNextForest(Bounds bb)
    {
        if (!findGoodForestCenter(out var center, bb, 1)) return;
        int kind = Rng.Range(0, Kinds);
        Log.Info($"Spawning forest at {center}...");
        int count = Rng.Range(minTreesInForest, maxTreesInForest);
        // Half the side of the forest's square: with 10 trees and a factor of 2, spots lie up to
        // 20 metres from the centre along X and along Z.
        float spread = count * Rng.Range(2, 4);
        for (int tree = 0; tree < count; tree++)
            for (int i = 0; i < TreeTries; i++)
            {
                var spot = center + new Vector3(Rng.Range(-spread, spread), 0, Rng.Range(-spread, spread));
                // Measured against everything placed, so also against the trees of this same
                // forest.
                if (findDistToNearestPosXZ(spot) < TreesApart) continue;
                var (template, sink) = chooseFor(kind);
                placeTree(spot, template, sink);
                // Ends the tries even when placeTree found no ground, so such a spot costs the
                // forest one tree.
                break;
            }
    }

    public void spawnNextBigStone(Bounds bb)
    {
        // Half the distances of a forest: 30, then 25, then 20 metres.
        if (findGoodForestCenter(out var center, bb, 0.5f)) placeTree(center, getRandomBigStoneTemplate(), BigStoneSink);
    }

    public bool findGoodForestCenter(out Vector3 forestCenter, Bounds bb, float reqDistScale)
    {
        foreach (float apart in forestsApart)
            for (int i = 0; i < CenterTries; i++)
            {
                forestCenter = new(Rng.Range(bb.Min.X, bb.Max.X), 0, Rng.Range(bb.Min.Z, bb.Max.Z));
                if (findDistToNearestPosXZ(forestCenter) >= apart * reqDistScale) return true;
            }
        forestCenter = default;
        return false;
    }

    /// <summary>False without ground there, or without a template.</summary>
    public bool placeTree(Vector3 v, SceneObject pfb, float moveDown)
    {
        var from = v + Vector3.UnitY * DroppedFrom;
        // The ray starts 1000 above v and is 2000 long, so with Y at 0 it finds ground between
        // heights 1000 and -1000.
        if (!pfb || !Physics.Ray(from, -Vector3.UnitY, out var hit, 2 * DroppedFrom, Layers.Default)) return false;
        var made = pfb.Clone(hit.Point - Vector3.UnitY * moveDown, Maths.Euler(0, Rng.Range(0f, 360), 0));
        made.SetParent(Object);
        usedPositions.Add(made.Position);
        return true;
    }

    public float findDistToNearestPosXZ(Vector3 v)
    {
        // Stays so while nothing is placed, and the first centre passes at any distance.
        float nearest = float.MaxValue;
        foreach (var used in usedPositions) nearest = Math.Min(nearest, (used - v).Flat().Length());
        return nearest;
    }

    public SceneObject getRandomSmallStoneTemplate() => Rng.Pick(pfb_smallStones);
    public SceneObject getRandomBigStoneTemplate() => Rng.Pick(pfb_bigSeparateStones);

    (SceneObject template, float sink) chooseFor(int kind) => kind switch
    {
        0 => (treePine, TreeSink),
        1 => (Rng.Range(0, 3) switch { 0 => treeBaum1, 1 => treeBaum2, _ => treePine }, TreeSink),
        2 => Rng.Range(0, 10) switch
        {
            0 => (getRandomSmallStoneTemplate(), 0),
            <= 4 => (treeBaum2, TreeSink),
            <= 7 => (treeBaum1, TreeSink),
            _ => (treePine, TreeSink),
        },
        3 => Rng.Range(0, 8) switch
        {
            0 => (getRandomSmallStoneTemplate(), 0),
            <= 4 => (treeBaum1, TreeSink),
            _ => (treeBaum2, TreeSink),
        },
        _ => (Rng.Range(0, 2) == 0 ? treeBaum1 : treeBaum2, TreeSink),
    };
}

/*
 * Runs the tree-planting components over a flat floor and checks where their trees end up. The
 * constructor, which xUnit runs anew for each test, loads the scene and then seeds the random
 * numbers. Each test calls its tool directly and measures the children left under it, with
 * LeastApart as the measure of spacing.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>The authors' tools that scatter trees.</summary>
public class ForestTests : GameTest
{
    public ForestTests()
    {
        SceneFiles.Add("Forests", """
            objects:
            - {name: Floor, position: [0, 2.5, 0], scale: [400, 1, 400], components: [MeshRenderer: {mesh: Cube}, BoxCollider]}
            - name: Outline
              components:
              - Polyline: {nodes: [[0, 0, 0], [60, 0, 0], [0, 0, 60]]}
              - PolylineForestGen: {templates: Bush, treesCount: 40, minDistBetweenTreesXZ: 4, scaleMin: 2, scaleMax: 2, yOfsBase: 0.5}
            - name: Beyond the floor
              components:
              - Polyline: {nodes: [[190, 0, 0], [290, 0, 0], [190, 0, 100]]}
              - PolylineForestGen: {useTemplatesFrom: /Outline, treesCount: 6, useFarFromOthers: true}
            - name: Scatter
              components:
              - ForestGenerator2020:
                  {worldParent: /Floor, treeBaum1: Fern, treeBaum2: Fern, treePine: Fern, pfb_bigSeparateStones: Stones,
                    desiredForestsCount: 8}
            """);
        Scenes.Load("Forests");
        Frames();
        // Seeded after the load, so that random draws made while loading cannot shift the sequence
        // the planting starts from.
        Rng.Seed(3);
    }

    /// <summary>
    /// Skips only the very same object, so a list can be compared with itself; Min throws when
    /// nothing is left to compare.
    /// </summary>
    static float LeastApart(IEnumerable<SceneObject> some, IEnumerable<SceneObject> others) =>
        some.Min(a => others.Where(b => b != a).Min(b => (a.Position - b.Position).Flat().Length()));

    [Fact]
    public void An_outline_is_planted_anew_each_time_with_trees_that_keep_apart_and_stand_on_something()
    {
        var (outline, beyond) = (World.Find("Outline"), World.Find("Beyond the floor"));
        outline.Get<PolylineForestGen>().plantTrees();
        // Plants the outline a second time, yet its count stays 40 because the earlier trees are
        // replaced.
        outline.Get<PolylineForestGen>().plantTreesForAllForests();
        Assert.Equal(40, outline.Children.Count);
        Assert.NotEmpty(beyond.Children);
        // The floor's top is 2.5 + 0.5 = 3, and yOfsBase 0.5 times the scale 2 adds 1, giving 4.
        Assert.All(outline.Children, x => Assert.True(
            outline.Get<Polyline>().isInsideXZ(x.Position) && MathF.Abs(x.Position.Y - 4) < 0.01f && x.LocalScale == new Vector3(2)));
        Assert.True(LeastApart(outline.Children, outline.Children) >= 4);
        // The outline runs on to x = 290 but the floor ends at 400 / 2 = 200, and no tree may
        // stand over nothing.
        Assert.All(beyond.Children, x => Assert.True(x.Name == "Bush" && x.Position.X <= 200));
    }

    [Fact]
    public void Scattered_forests_sink_their_trees_and_keep_big_stones_apart()
    {
        var tool = World.First<ForestGenerator2020>();
        tool.fRecreateForests();
        tool.fRecreateForests();
        var all = tool.Object.Children;
        Assert.Equal(tool.usedPositions, all.Select(x => x.Position));
        // Against the floor's top at 3, stones sit 0.5 above and ferns 0.1 below.
        Assert.All(all, x => Assert.Equal(x.Name == "Stones" ? 3.5f : 2.9f, x.Position.Y, 0.01f));
        Assert.Equal(5, all.Count(x => x.Name == "Stones"));
        Assert.InRange(all.Count, 8 * 3, 8 * 11 + 5);
        Assert.True(LeastApart(all, all) >= 5 && LeastApart(all.Where(x => x.Name == "Stones"), all) >= 20);
    }
}

/*
 * Checks paths and outlines made of nodes: distances along them, areas, snapping, editing and
 * lines drawn inside or outside. A helper builds a line in the plane y 0 from pairs of x and z and
 * measures its edges, because the stored lengths follow the nodes or the scale only when
 * calcEdgeLens is called. Positions are compared with a small tolerance by a second helper.
 * Several tests move, turn or scale the object to tell world results from local ones.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

public class PolylineTests : GameTest
{
    /// <summary>
    /// The numbers are read two by two, so their count must be even; a lone last number would fail
    /// on p[1].
    /// </summary>
    static Polyline Line(params float[] xz)
    {
        var line = new SceneObject("Line").Add<Polyline>();
        line.nodes = [.. xz.Chunk(2).Select(p => new Vector3(p[0], 0, p[1]))];
        line.calcEdgeLens();
        return line;
    }

    static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-4f, $"{actual} is not {expected}");

    [Fact]
    public void Distances_along_a_path()
    {
        var line = Line(0, 0, 10, 0, 10, 5);
        Assert.Equal((15, 2), (line.lenSum, line.getEdgesCount()));
        // The offsets are the distances at which the edges begin.
        Assert.Equal([0, 10], line.edgeOfs);
        Near(new(4, 0, 0), line.getPointForDist(4));
        // The fraction refers to the whole length: 12.5 of 15 lies 2.5 along the second edge.
        Near(new(10, 0, 2.5f), line.getPointForFrac(12.5f / 15));
        // Distances before the start or past the end are held at the first and last node.
        Near(new(0, 0, 0), line.getPointForDist(-1));
        Near(new(10, 0, 5), line.getPointForDist(99));
        Assert.Equal(1, line.findEdgeIndexForPointWorld(new(10, 3, 3)));
        Assert.Equal(13, line.findTraveledForPointWorld(new(10, 3, 3)), 1e-4f);
        Near(new(10, 0, 2), line.findNearestPointWorldXZ(new(14, 7, 2)));
        // The argument is an edge index. One beyond the end answers with the last edge.
        Near(Vector3.UnitZ, line.getEdgeDirectionWorld(7));

        line.Object.LocalScale = new(2);
        // Lengths are measured in world units, so doubling the scale doubles 15 to 30 once they
        // are measured again.
        line.calcEdgeLens();
        Assert.Equal(30, line.lenSum);
        // A length of 2.5 in steps of 1 needs three stretches and hence four points.
        Assert.Equal(4, Line(0, 0, 2.5f, 0).sampleLine(1).Count);
    }

    [Fact]
    public void Too_short_paths_answer_something()
    {
        // No nodes at all and a single node: there is no edge, so the answers are zeros. Calls
        // without an assertion only have to return.
        foreach (var line in new[] { Line(), Line(1, 2) })
        {
            Assert.Equal(0, line.lenSum);
            Assert.Equal(0, line.findEdgeIndexForPointWorld(Vector3.One));
            Assert.Equal(0, line.findTraveledForPointWorld(Vector3.One));
            Assert.Equal(Vector3.Zero, line.getEdgeDirectionLocal(0));
            Assert.True(line.isConvex());
            line.findNearestPointLocalXZ(Vector3.One);
            line.getRandomWorldPointInsideXZ();
            line.AddToEnd();
            Assert.Equal("Information: Can't add, must have at least 2 nodes!", log[^1]);
        }
        // Two nodes in one place must not spread something that is no number.
        Near(Vector3.Zero, Line(0, 0, 0, 0, 1, 0).getPointForDist(0));
    }

    [Fact]
    public void Areas_of_closed_outlines()
    {
        var square = Line(0, 0, 10, 0, 10, 10, 0, 10);
        // The turn takes local x to -z and local z to x, so the square covers x 100 to 110 and z
        // -10 to 0 in the world. Height plays no part.
        square.Object.SetPose(new(100, 5, 0), Maths.Euler(0, 90, 0));
        Assert.True(square.isInsideXZ(new Vector3(105, 99, -5)));
        Assert.False(square.isInsideXZ(95, -5));
        Assert.True(square.isConvex());
        Assert.False(Line(0, 0, 2, 0, 2, 1, 1, 1, 1, 2, 0, 2).isConvex());
        for (int i = 0; i < 20; i++) Assert.True(square.isInsideXZ(square.getRandomWorldPointInsideXZ()));
        // Two nodes enclose no area, so the middle of the line is returned.
        Near(new(5, 0, 0), Line(0, 0, 10, 0).getRandomWorldPointInsideXZ());

        // The distance is measured from corner to corner along the diagonal: 1 moves x and z by
        // 0.7071 each. A negative distance moves the corners outwards. The points are local, so
        // the turn does not show.
        Near(new(0.7071f, 0, 0.7071f), square.generateInnerLine(1)[0]);
        Near(new(10.7071f, 0, 10.7071f), square.generateInnerLine(-1)[2]);
        Assert.Equal(new Vector3(10, 0, 10), square.getWorldBounds().Size, (a, b) => Vector3.Distance(a, b) < 1e-4f);
    }

    /// <summary>Turning adds rounding to points on a straight run; the outline stays convex.</summary>
    [Fact]
    public void Turned_outlines_stay_convex()
    {
        for (int degrees = 0; degrees < 360; degrees += 7)
        {
            // Three nodes in a row lie on the first side and two more on the next, where the turn
            // between edges is zero and rounding may give it either sign.
            var line = Line(0, 0, 1, 0, 2, 0, 5, 0, 5, 3, 5, 4, 0, 4);
            line.Object.EulerAngles = new(0, degrees, 0);
            line.OnApplyTransforms();
            Assert.True(line.isConvex(), $"{degrees}");
        }
    }

    /// <summary>
    /// Ties go to the even multiple: 0.25 is half a step and becomes 0, while 0.75 is one and a
    /// half steps and becomes two, that is 1.
    /// </summary>
    [Theory]
    [InlineData(0.25f, 0), InlineData(0.75f, 1), InlineData(-0.75f, -1), InlineData(0.3f, 0.5f)]
    public void Halves_snap_to_even_multiples(float value, float snapped) => Assert.Equal(snapped, Polyline.snapToGrid(value, 0.5f));

    [Fact]
    public void Nodes_drop_to_the_ground()
    {
        var floor = new SceneObject("Floor") { Position = new(5000, 1, 0) }.Add<BoxCollider>();
        floor.Size = new(10, 2, 10);
        var line = Line(5000, 0, 5100, 0);
        line.dropPointsToFloor();
        // The top of the floor is at 2 and the node comes to rest 1 above it. The other node has
        // no ground below and keeps its height.
        Near(new(5000, 3, 0), line.getStartWorld());
        Near(new(5100, 0, 0), line.getEndWorld());
        DestroyNow(floor.Object);
    }

    [Fact]
    public void Editing()
    {
        var line = Line(0, 0, 2, 0);
        line.AddToStart();
        Near(new(-1, 0, 0), line.nodes[0]);
        line.bCloseLoop = true;
        var inner = line.generateInnerLineSceneObject(0.5f, "InnerLine").Get<Polyline>();
        Assert.True(inner.bCloseLoop);
        Assert.Equal(3, inner.getPointsCount());
        line.SetupBoxColliders();
        // Three nodes have two edges between them. The second runs from x 0 to 2, so its box is
        // centred at 1 and is 2 long in its own z.
        Assert.Equal(["Edge1", "Edge2"], line.Object.Children.Select(x => x.Name));
        Near(new(1, 1000, 2), line.Object.Children[1].Get<BoxCollider>().Size);
        Near(new(1, 0, 0), line.Object.Children[1].Position);
    }

    [Fact]
    public void A_reversed_line_ends_where_it_began_and_keeps_its_middle()
    {
        var line = Line(0, 0, 10, 0, 10, 5);
        // Taken before the reversal; the nodes must be a copy, or they would be reversed along
        // with the line.
        var (nodes, middle, box) = (line.clonePoints(), line.getLocalCenter(), line.calcLocalBounds());
        line.ReverseWinding();
        Assert.Equal(nodes.AsEnumerable().Reverse(), line.nodes);
        Assert.Equal((middle, box), (line.getLocalCenter(), line.calcLocalBounds()));
        // The line now ends at the origin, and the height counts: 3 and 4 give 5.
        Assert.Equal(5, line.getDistanceToEndWorld(new(3, 4, 0)));
        Assert.Equal((true, false), (line.isWithinLen(14.9f), line.isWithinLen(15)));
        line.generateInnerLineSceneObject_02u();
        Assert.Equal(0.2f, World.Find("InnerLine").Get<Polyline>().getDistanceToEndWorld(line.getEndWorld()), 1e-4f);
    }

    [Fact]
    public void A_closed_outline_is_trimmed_grown_and_measured()
    {
        // The node (9, 9) at both ends is a stray; removing it leaves the square.
        var line = Line(9, 9, 0, 0, 10, 0, 10, 10, 0, 10, 9, 9);
        line.OnRemoveFirstPoint();
        line.OnRemoveLastPoint();
        line.Object.Position = new(100, 0, 0);
        Near(new(105, 0, 5), line.getWorldCenter());
        // The farthest corner is 10 away in both x and z; the height of 7 is ignored.
        Assert.Equal(MathF.Sqrt(200), line.findMaxVertexDistXZTo(new(100, 7, 0)), 1e-4f);
        line.GenerateOuterLine_05u();
        var outer = World.Find("OuterLine").Get<Polyline>();
        // Half a unit along the diagonal is the root of 0.125, about 0.354, in x and in z.
        Near(line.getStartWorld() - new Vector3(1, 0, 1) * MathF.Sqrt(0.125f), outer.getStartWorld());
    }
}

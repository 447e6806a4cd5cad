/*
 * Writes small scenes as text, loads them under the name Kit and measures what comes of them,
 * mostly with rays, so that the solid ground is tested and not just the stored heights. Open
 * registers the text, loads it, runs two frames and returns the terrain; Top, Weight and Below
 * then read ground height, paint and placed children. Templates that a scene uses have to be added
 * before Open. Tests of faulty input read the log instead and check that nothing was built.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>Places written with the kit, asked with rays as the game asks them.</summary>
public class KitTests : GameTest
{
    /// <summary>
    /// The seed keeps the hills the same in every run, and the closing line break lets further
    /// entries be appended as plain text.
    /// </summary>
    const string Hilly = "- {name: Land, position: [8, 2, -4], components: "
        + "[Terrain: {size: [150, 130], layers: [Grass, Dirt], steep: Stone, hills: {height: 14, width: 40, seed: 3}}]}\n";
    const string Flat = "- {name: Land, components: [Terrain: {size: 128, layers: [Grass, Dirt], steep: Stone}]}\n";
    const string Square = "Polyline: {bCloseLoop: true, nodes: [[-10, 5, -10], [10, 5, -10], [10, 5, 10], [-10, 5, 10]]}";
    /// <summary>
    /// The line is 60 long and starts at x = -30, so a distance along it is x + 30: a gap from 28
    /// to 32 lies between x = -2 and 2.
    /// </summary>
    const string Line = "Polyline: {nodes: [[-30, 0, 0], [30, 0, 0]]}";

    static Terrain Open(string objects)
    {
        SceneFiles.Add("Kit", "objects:\n" + objects);
        Scenes.Load("Kit");
        Frames(2);
        return World.First<Terrain>();
    }

    /// <summary>The height of what is solid there, or no number.</summary>
    static float Top(float x, float z) => Physics.Ray(new(x, 200, z), -Vector3.UnitY, out var hit) ? hit.Point.Y : float.NaN;

    /// <summary>
    /// The place is first counted from the terrain's corner and then cut down to a whole spot; Spot
    /// has two components, so its Y is the step along z.
    /// </summary>
    static float Weight(Terrain terrain, string layer, float x, float z) => terrain.Cover.WeightAt(terrain.LayerOf(layer),
        (int)((x - terrain.Corner.X) / terrain.Cover.Spot.X), (int)((z - terrain.Corner.Z) / terrain.Cover.Spot.Y));

    static IReadOnlyList<SceneObject> Below(string name) => World.Find(name).Children;

    [Fact]
    public void The_terrain_is_solid_exactly_where_it_says_also_after_a_change()
    {
        var terrain = Open(Hilly);
        terrain.Heights[32, 64] += 3;           // where four tiles meet
        // The height was written straight into the array, so the rebuild has to come before the
        // rays are cast.
        terrain.Rebuild();
        var chance = new Random(1);
        for (int i = 0; i < 600; i++)
        {
            var within = new Vector3(chance.NextSingle(), 0, chance.NextSingle());
            // The first 500 points are spread over the whole terrain, the last 100 over a square
            // of 2 by 2 around the height that was changed.
            var at = terrain.Corner + (i < 500 ? within * new Vector3(150, 0, 130) : new Vector3(31, 0, 63) + within * 2);
            Assert.True(Physics.Ray(at with { Y = 99 }, -Vector3.UnitY, out var hit));
            Assert.Equal(terrain.HeightAt(at), hit.Point.Y, 1e-3f);
            Assert.Equal("Terrain", hit.Object.Tag);
        }
    }

    [Fact]
    public void Coarse_tiles_and_the_horizon_leave_no_crack()
    {
        // The raised square adds steep banks to the hills, where coarse and fine tiles differ
        // more.
        var terrain = Open(Hilly + "- components: [" + Square + ", GroundShape: {edge: 3}]");
        var meshes = terrain.Object.GetAllBelow<MeshRenderer>(false).ConvertAll(x => x.Mesh);
        // What is open in a mesh lies exactly on the ground, or hangs further below it than a neighbour misses it by.
        foreach (var mesh in meshes)
        {
            // Edges are kept with their direction. Two triangles wound alike run along their
            // common edge in opposite ways, so an edge whose reverse is missing lies on an open
            // border. Triangle 0 1 2 gives (0, 1), (1, 2) and (2, 0).
            var edges = mesh.Triangles.Chunk(3).SelectMany(t => t.Select((corner, i) => (from: corner, to: t[(i + 1) % 3]))).ToHashSet();
            foreach (var (from, to) in edges.Where(x => !edges.Contains((x.to, x.from))))
            {
                // Mesh positions count from the terrain's corner, while rays need places in the
                // world.
                var middle = (mesh.Positions[from] + mesh.Positions[to]) / 2 + terrain.Corner;
                float below = Top(middle.X, middle.Z) - middle.Y;
                if (float.IsNaN(below)) continue;           // beyond the terrain's edge
                // The fine mesh has to end on the ground itself; any other has to hang at least
                // 0.03 below it, so that its skirt covers the seam.
                if (mesh.Name == "Terrain") Assert.Equal(0, below, 1e-3f);
                else Assert.InRange(below, 0.03f, 0.8f);
            }
        }
        // Two triangles to each square metre would be 39000; the coarse tiles must exist and
        // manage with half of that.
        Assert.InRange(meshes.Where(x => x.Name == "Terrain_LOD1").Sum(x => x.Triangles.Length / 3), 1, 150 * 130);
    }

    /// <summary>
    /// With edge 4 the square keeps its height of 5 up to z = 10 and falls to 0 at 14, so 12 gives
    /// 2.5. Shapes work in the order written: set to 5 and then add 5 gives 10, add and then set
    /// gives 5. Rounded by 9, the corner's arc has its centre at (1, 1), and (9, 9) is 11.3 away,
    /// outside it. The fill lies at 5 + 1 and its margin reaches to 12. The last line climbs 8 over
    /// 40, so it is at 2 after 10.
    /// </summary>
    [Theory]
    [InlineData(Square + ", GroundShape: {edge: 4}", 0, 9, 5)]
    [InlineData(Square + ", GroundShape: {edge: 4}", 0, 12, 2.5f)]
    [InlineData(Square + ", GroundShape: {edge: 4}", 0, 14, 0)]
    [InlineData(Square + ", GroundShape: {width: 4, edge: 1}", 0, 0, 0)]                    // a ring
    [InlineData(Square + ", GroundShape: {}, GroundShape: {mode: Add}", 0, 0, 10)]
    [InlineData(Square + ", GroundShape: {mode: Add}, GroundShape: {}", 0, 0, 5)]
    [InlineData(Square + ", GroundShape: {mode: Hole}", 9.5f, 9.5f, float.NaN)]
    [InlineData(Square + ", GroundShape: {mode: Hole}", 10.5f, 9.5f, 0)]
    [InlineData(Square + ", Rounded: {radius: 9}, GroundShape: {edge: 0}", 9, 9, 0)]
    [InlineData(Square + ", Fill: {material: Paving, lift: 1, margin: 2}", 11.9f, -11.9f, 6)]
    [InlineData(Square + ", Fill: {material: Water}", 0, 0, 0)]
    [InlineData("Polyline: {nodes: [[0, -2, 0]]}, GroundShape: {mode: Add, width: 10}", 3, 3, -2)]
    [InlineData("Polyline: {nodes: [[0, 0, 0], [0, 8, 40]]}, GroundShape: {width: 6}", 2, 10, 2)]
    public void Shapes_give_the_ground_its_height(string pieces, float x, float z, float expected)
    {
        Open($"{Flat}- components: [{pieces}]");
        // Over a hole the ray finds nothing and Top gives NaN, which this assertion accepts as
        // equal to NaN.
        Assert.Equal(expected, Top(x, z), 0.01f);
    }

    [Fact]
    public void A_road_is_level_across_even_along_and_painted_and_rock_shows_on_cliffs()
    {
        // The first entry digs a pit of 4 in the way of the road, which then has to smooth it out.
        // The last one raises a plateau to 40 with a steep bank 6 wide and paints dirt over both.
        var terrain = Open(Hilly + $$"""
            - components: [Polyline: {nodes: [[0, -4, 0]]}, GroundShape: {mode: Add, width: 3, edge: 1}]
            - components: [{{Line}}, GroundShape: {mode: Smooth, width: 6}, GroundPaint: {layer: Dirt, width: 4}]
            - components: [Polyline: {nodes: [[0, 40, 40]]}, GroundShape: {width: 10, edge: 6}, GroundPaint: {layer: Dirt, width: 30}]
            """);
        for (int x = -28; x <= 28; x++)
        {
            Assert.Equal(Top(x, -2), Top(x, 2), 0.03f);
            // Each height is compared with the mean of its neighbours, so a kink shows but a
            // steady climb does not.
            Assert.Equal(Top(x, 0), (Top(x - 1, 0) + Top(x + 1, 0)) / 2, 0.2f);
            Assert.Equal((1, 0), (Weight(terrain, "Dirt", x, 0), Weight(terrain, "Grass", x, 0)));
            // The paint is 4 wide, 2 to each side of the line, so none may reach z = 4.
            Assert.Equal(0, Weight(terrain, "Dirt", x, 4));
        }
        // x = 8 is 3 beyond the plateau's radius of 5, in the middle of the bank: rock wins over
        // the dirt painted there, while the level top keeps its dirt.
        Assert.Equal((1, 1), (Weight(terrain, "Stone", 8, 40), Weight(terrain, "Dirt", 0, 40)));
    }

    [Fact]
    public void Things_stand_on_the_ground_and_pads_level_it_even_when_they_come_before_the_terrain_or_in_a_row()
    {
        Templates.Add("Kit_Shed", "components: [GroundPad: {size: [4, 4]}]");
        // The farm is written before the terrain on purpose: it has to find its ground although
        // that comes later in the file.
        Open("""
            - name: Farm
              components: [OnGround]
              children:
              - {name: Barn, position: [12, 0, 30], rotation: [0, 20, 0], components: [GroundPad: {size: [12, 6]}]}
              - {name: Start, position: [14, 1.3, 30]}

            """ + Hilly + $"- {{name: Sheds, components: [{Line}, Row: {{templates: Kit_Shed, every: 20}}]}}");
        var barn = World.Find("Barn");
        // Start is 2 beside the barn and so on its level pad; it keeps the 1.3 it was written
        // above it.
        Assert.Equal(barn.Position.Y + 1.3f, World.Find("Start").Position.Y, 1e-3f);
        // These are corners of the pads, half of 4 by 4 and half of 12 by 6, turned along with
        // their objects; there a pad that is too small or not turned would show.
        var corners = Below("Sheds").Select(x => x.Point(new(2, 0, -2))).Append(barn.Point(new(6, 0, 3))).Append(barn.Point(new(-6, 0, 3)));
        Assert.All(corners, p => Assert.Equal(p.Y, Top(p.X, p.Z), 1e-3f));
    }

    [Fact]
    public void What_lies_on_a_slope_takes_its_tilt_and_keeps_its_own_turn()
    {
        var terrain = Open("""
            - name: Field
              components: [OnGround]
              children: [{name: Wreck, template: Tank_Wreck, position: [12, 0, 30], rotation: [0, 60, 0]}]

            """ + Hilly);
        var wreck = World.Find("Wreck");
        var slope = terrain.NormalAt(wreck.Position);
        // Makes sure that the place is steep enough, over 11 degrees, for the next check to mean
        // something.
        Assert.True(slope.Y < 0.98f);
        Assert.True(Vector3.Dot(slope, wreck.Direction(Vector3.UnitY)) > 0.999f);
        Assert.Equal(terrain.HeightAt(wreck.Position), wreck.Position.Y, 0.3f);
        // Tilting changes the turn read back as an angle about Y, hence the wide tolerance.
        Assert.Equal(60, wreck.EulerAngles.Y, 8f);
    }

    [Fact]
    public void A_shell_hole_lies_on_uneven_ground_with_every_point_also_when_it_is_turned_and_scaled()
    {
        var terrain = Open(Hilly + "- {template: Mortar_Crater, position: [20, 0, 12], rotation: [0, 50, 0], scale: 1.3}");
        // Inactive renderers are measured too, and Point takes in the turn and the scale before a
        // height is compared.
        foreach (var renderer in World.Find("Mortar_Crater").GetAllBelow<MeshRenderer>(inactive: true))
            Assert.All(renderer.Mesh.Positions.Select(renderer.Object.Point), x => Assert.InRange(x.Y - terrain.HeightAt(x), -0.2f, 0.5f));
    }

    /// <summary>
    /// Row 1 stands at 5, 30 and 55 along the line, 3 to its right. In row 2 the gap drops the
    /// copies at 15 and 30. With corners the step is fitted to each stretch: 22 becomes 20 over the
    /// 40 before the gap, and the stretch from 50 to 60 gets both its ends. offCorners takes 6 from
    /// both ends of a side of 20, leaving -4 to 4. Joined pieces of 19 are stretched to 20 and
    /// stand at their middles.
    /// </summary>
    [Theory]
    [InlineData(Line, "every: 25, start: 5, side: 3", "-25 -3, 0 -3, 25 -3")]
    [InlineData(Line, "every: 15, gaps: [[10, 35]]", "-30 0, 15 0, 30 0")]
    [InlineData(Line, "every: 22, corners: true, gaps: [[40, 50]]", "-30 0, -10 0, 10 0, 20 0, 30 0")]
    [InlineData(Square, "every: 12, corners: true, offCorners: 6", "-4 -10, 4 -10, 10 -4, 10 4, 4 10, -4 10, -10 4, -10 -4")]
    [InlineData(Line, "every: 19, joined: true", "-20 0, 0 0, 20 0")]
    [InlineData(Square, "every: 25, corners: true, side: 1", "-11 -11, 11 -11, 11 11, -11 11")]
    public void A_row_puts_its_copies_along_the_outline(string outline, string row, string places)
    {
        var terrain = Open($"{Hilly}- {{name: Row, components: [{outline}, Row: {{templates: Bush, {row}}}]}}");
        var rounded = Below("Row").Select(x => Vector3.Round(x.Position));
        // Going through int also turns a rounded -0 into 0, which would otherwise be printed with
        // its sign.
        Assert.Equal(places, string.Join(", ", rounded.Select(p => $"{(int)p.X} {(int)p.Z}")));
        if (!row.Contains("joined")) Assert.All(Below("Row"), x => Assert.Equal(terrain.HeightAt(x.Position), x.Position.Y, 1e-3f));
        // A clone must not lay its row again on top of the children copied with it.
        Assert.Equal(World.Find("Row").Children.Count, World.Find("Row").Clone().Children.Count);
    }

    [Fact]
    public void The_posts_of_a_fence_stand_upright_on_a_slope_and_its_rails_follow_the_ground()
    {
        var terrain = Open(Hilly + "- {name: Row, components: [Polyline: {nodes: [[-40, 0, 0], [40, 0, 0]]}, "
            + "Row: {templates: Fence, every: 3, turn: 90, joined: true}]}");
        float steepest = 0;
        foreach (var panel in Below("Row").Where(x => x.Up.Y < 0.98f))
        {
            steepest = Math.Max(steepest, Maths.Angle(panel.Up, Vector3.UnitY));
            var points = panel.GetAllBelow<MeshRenderer>(false)[0].Mesh.Positions.Select(panel.Point).ToList();
            // The post is taken to be whatever lies within 0.2 of the panel's far end along x.
            var post = points.Where(x => x.X > points.Max(p => p.X) - 0.2f).ToList();
            Vector3 foot = post.MinBy(x => x.Y), top = post.MaxBy(x => x.Y);
            Assert.Equal(foot.X, top.X, 0.12f);
            Assert.Equal(terrain.HeightAt(foot), foot.Y, 0.1f);
            // Starts 1 before the fence and just under the post's top; with a reach of 2 the ray
            // has to meet the post's collider there, not only its mesh.
            var beforeIt = new Vector3(post.Average(x => x.X), top.Y - 0.1f, 1);
            Assert.True(Physics.Ray(beforeIt, -Vector3.UnitZ, out _, 2), "one shoots through the post");
        }
        // Without a panel on a real slope the loop would check nothing and the test would still
        // pass.
        Assert.True(steepest > 15);
    }

    [Theory]
    [InlineData("[30, 0, 30], [30, 0, -30]", "")]
    [InlineData("[30, 0, 30], [30, 0, -30]", ", corners: Warehouse")]
    [InlineData("[36, 0, 30], [28, 0, -30]", "")]
    [InlineData("[36, 0, 30], [28, 0, -30]", ", corners: Warehouse")]       // one corner pointed, one blunt
    public void A_frontage_closes_its_block_but_for_the_lot_and_keeps_off_the_pavement(string east, string corners)
    {
        Open(Flat + $$"""
            - components:
              - Polyline: {bCloseLoop: true, nodes: [[-40, 0, -30], [-40, 0, 30], {{east}}]}
              - Frontage: {templates: [Warehouse, Warehouse_Tall], setback: 5{{corners}}}
              children: [{position: [-5, 0, 20], components: [Lot: {size: [4, 20]}]}]
            """);
        // The nodes run so that the inside of the block is to the right of the outline, which is
        // why rightAt serves as the way inwards.
        var block = Course.of(World.First<Frontage>(), 3);
        for (float along = 0.25f; along < block.length; along++)
        {
            Vector3 at = block.pointAt(along) + Vector3.UnitY, inwards = block.rightAt(along);
            bool isShut = Physics.Ray(at, inwards, out var hit, 14);
            // With a setback of 5, anything met sooner than 4.9 stands on the pavement.
            Assert.False(isShut && hit.Distance < 4.9f, $"on the pavement at {at}");
            // The lot is 4 wide around x = -5, so the side at z = 30 has to be open from -7 to -3
            // and shut elsewhere. Within 8 of a corner only the pavement is checked.
            if (block.points.TrueForAll(x => Vector3.Distance(x, at) > 8)) Assert.Equal(at is not { Z: > 29, X: > -7 and < -3 }, isShut);
        }
    }

    [Fact]
    public void A_wide_sheet_does_not_fold_in_its_corners()
    {
        Open($"{Flat}- {{name: Road, components: [{Square}, Sweep: {{profile: [[-7, 0.02], [7, 0.02]], material: Paving}}]}}");
        var meshes = Below("Road").Select(x => x.Get<MeshRenderer>().Mesh);
        // The sheet reaches 7 to each side of a square with sides of 20. A triangle folded over in
        // a corner would not face straight up.
        Assert.All(meshes.SelectMany(x => x.Normals), x => Assert.Equal(1, x.Y, 0.01f));
    }

    [Fact]
    public void A_wall_follows_the_ground_and_is_solid_from_all_sides_but_in_its_gap()
    {
        var terrain = Open(Hilly + $$"""
            - components: [{{Line}}, Sweep: {profile: [[-0.2, -1], [-0.2, 2], [0.2, 2], [0.2, -1]], material: Plaster, gaps: [[28, 32]]}]
            - components: [Polyline: {nodes: [[-30, 0, 20], [30, 0, 20]]}, Sweep: {}]
            """);
        // The ground is taken below the nearest wall, at z = 0 or 20, and not below the point
        // itself: 19 / 20 rounds to 1 and gives 20. Heights thus compare with the wall's own foot.
        Vector3 Chest(float x, float z) => new(x, terrain.HeightAt(new(x, 0, MathF.Round(z / 20) * 20)) + 1, z);
        // The wall's top is 2 above the ground and so 1 above the chest; in the gap the ray falls
        // to the ground, 1 below it.
        for (int x = -29; x < 30; x += 2) Assert.Equal(Chest(x, 0).Y + (Math.Abs(x) < 2 ? -1 : 1), Top(x, 0), 0.15f);
        // Both faces are 0.2 from the line and asked from 1 away; the ends at the gap are at x = 2
        // and -2 and asked from 1.2, so each way the distance is 0.8.
        foreach (var (from, way) in new[] { (Chest(9, -1), Vector3.UnitZ), (Chest(9, 1), -Vector3.UnitZ), (Chest(1.2f, 0), Vector3.UnitX),
            (Chest(-1.2f, 0), -Vector3.UnitX) })
        {
            Assert.True(Physics.Ray(from, way, out var hit, 1));
            Assert.Equal(0.8f, hit.Distance, 1e-3f);
        }
        // The second sweep names neither profile nor material, yet it has to stop a ray that asks
        // for this layer.
        Assert.True(Physics.Ray(Chest(0, 19), Vector3.UnitZ, out _, 1, Layers.Mask("InvisibleWall")));
    }

    [Fact]
    public void A_wood_is_the_same_every_time_keeps_off_roads_roofs_and_cliffs_and_leaves_the_games_chance_alone()
    {
        string place = Flat + $$"""
            - components: [{{Line}}, GroundPaint: {layer: Dirt, width: 4}]
            - components: [Polyline: {nodes: [[-15, 9, 15]]}, GroundShape: {width: 2, edge: 6}]
            - {position: [15, 3, 15], components: [BoxCollider: {size: [16, 1, 16]}]}
            - name: Wood
              components:
              - Polyline: {bCloseLoop: true, nodes: [[-28, 0, -28], [28, 0, -28], [28, 0, 28], [-28, 0, 28]]}
              - PolylineForestGen: {templates: [Tree_Pine, Tree_Oak], treesCount: 200, minDistBetweenTreesXZ: 2}
              - PlantOnStart: {seed: 7}
            - name: Hedge
              components:
              - Polyline: {bCloseLoop: true, nodes: [[-28, 0, 29], [-29, 0, 29], [-29, 0, -29], [29, 0, -29], [29, 0, -28], [-28, 0, -28]]}
              - PolylineForestGen: {templates: Bush, treesCount: 100}
              - PlantOnStart
            """;
        Rng.Seed(1);
        // The first number after the seed is noted and the seed set again; if loading or planting
        // drew from the shared generator, the number read after Open would differ.
        float next = Rng.Value;
        Rng.Seed(1);
        Open(place);
        Assert.Equal(next, Rng.Value);
        var trees = Below("Wood").Select(x => (x.Name, x.Position, x.Rotation)).ToList();
        // 200 different turns also prove that all the trees were planted.
        Assert.Equal(200, trees.Select(x => x.Rotation).Distinct().Count());
        // Kept free are the road, 2 to each side and a little more, the roof of 16 by 16 around
        // (15, 15), and the bank of the plateau, which is told by heights between 2 and 7.
        Assert.DoesNotContain(trees.Select(x => x.Position), p => MathF.Abs(p.Z) < 2.5f || p is { X: > 7 and < 23, Z: > 7 and < 23 }
            || p.Y is > 2 and < 7);
        // The hedge's outline is an L only 1 wide along two sides, so a bush further in than -27
        // both ways would stand in its hollow.
        Assert.DoesNotContain(Below("Hedge"), x => x.Position is { X: > -27, Z: > -27 });
        Open(place);
        // Names, places and turns are compared exactly and in order, so the order of planting has
        // to repeat too.
        Assert.Equal(trees, Below("Wood").Select(x => (x.Name, x.Position, x.Rotation)));
    }

    /// <summary>
    /// Nodes are judged as seen from above: two that differ only in height count as one, and three
    /// on a straight line enclose nothing. Where several pieces share one bad outline, as in the
    /// first case, they still have to give a single error.
    /// </summary>
    [Theory]
    [InlineData("Polyline: {bCloseLoop: true, nodes: [[0, 0, 0], [5, 0, 0]]}, GroundShape: {}, Row: {templates: Bush}", "at least 3 nodes")]
    [InlineData("Polyline: {nodes: [[0, 0, 0], [0, 3, 0]]}, Sweep: {}", "at least 2 nodes")]
    [InlineData("Polyline: {nodes: []}, Rounded: {}, GroundPaint: {layer: Dirt}", "at least 1 node")]
    [InlineData("Polyline: {nodes: [[0, 0, 0], [1e9, 0, 0]]}, Sweep: {}", "longer than")]
    [InlineData("Polyline: {nodes: [[0, 0, 0], [5, 0, 0], [9, 0, 0]]}, Fill: {material: Water}", "encloses nothing")]
    [InlineData(Line + ", GroundPaint: {layer: Custard, width: 3}", "no layer \"Custard\"")]
    [InlineData(Line + ", GroundShape: {width: -3}", "less than 0")]
    [InlineData(Line + ", Row: {templates: [Bush, Unicorn]}", "\"Unicorn\"")]
    [InlineData(Line + ", Row: {templates: Bush, every: 0}", "step")]
    [InlineData(Line + ", Row: {templates: .}", "what it stands in")]
    [InlineData(Line + ", Frontage: {templates: Grass_Tuft}", "Lot or a BoxCollider")]
    [InlineData(Line + ", Sweep: {material: Cheese}", "\"Cheese\"")]
    [InlineData(Line + ", Sweep: {profile: [[0, 0]]}", "profile")]
    [InlineData(Square + ", PolylineForestGen: {templates: Unicorn, treesCount: 5}, PlantOnStart: {}", "\"Unicorn\"")]
    [InlineData(Square + ", PolylineForestGen: {templates: Bush, treesCount: 99999999}, PlantOnStart: {}", "at most")]
    [InlineData("GroundPad: {}", "needs a size")]
    [InlineData("Terrain: {size: 100000, layers: Grass}", "cells along each side")]
    [InlineData("Terrain: {cell: 0, layers: Grass}", "cell must be")]
    [InlineData("Terrain: {layers: [Grass, Custard]}", "\"Custard\"")]
    public void A_bad_piece_gives_one_error_with_its_line_and_is_left_out(string pieces, string fault)
    {
        Open($"{Flat}- {{name: Bad, components: [{pieces}]}}");
        string error = Assert.Single(log, x => x.StartsWith("Error"));
        Assert.StartsWith("Error: Kit:3: ", error);
        Assert.Contains(fault, error);
        Assert.Empty(Below("Bad"));
        // A shape that was refused must not have moved the ground either.
        Assert.Equal(0, Top(2, 0), 1e-3f);
    }

    /// <summary>
    /// The first case multiplies: 400 / 0.1 is about 4000 copies, each with a row of 4000 rocks,
    /// some 16 million. The second is a circle, in which each row copies the object that holds the
    /// other.
    /// </summary>
    [Theory]
    [InlineData("Hundreds", "with this there are copies of more than 50000 objects")]
    [InlineData("../Other", "it cannot copy what it stands in")]
    public void Rows_of_rows_come_to_an_end(string templates, string fault)
    {
        // The row's brace is left open here; each user adds its templates and closes it.
        const string many = "Polyline: {nodes: [[0, 0, 0], [400, 0, 0]]}, Row: {every: 0.1, onGround: false";
        Templates.Add("Hundreds", $"components: [{many}, templates: Rock}}]");
        long before = GC.GetAllocatedBytesForCurrentThread();
        Open($$"""
            - {name: Bad, components: [{{many}}, templates: {{templates}}}]}
            - {name: Other, components: [{{many}}, templates: ../Bad}]}
            """);
        Assert.Contains(fault, Assert.Single(log));
        // 150 << 20 is 150 MiB. The limit has to act while copies are being made, not after they
        // have filled the memory.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 150 << 20);
    }

    [Fact]
    public void A_box_beside_a_model_goes_round_it()
    {
        Open("- {model: Crate, position: [5, 1, 0], rotation: [0, 30, 0], scale: 2, components: [BoxCollider]}");
        // No size is written, so the box has to come from the model. Its top is 1.8 above the
        // object's position, 0.9 before the scale of 2.
        Assert.Equal(2.8f, Top(5, 0), 0.05f);
    }

    [Fact]
    public void Props_that_float_or_are_buried_are_named()
    {
        Open(Flat + """
            - {template: Bench, position: [0, 0.5, 0]}
            - {template: Bench, position: [10, -1, 0]}
            - {template: Table, position: [20, 0, 0]}
            - {template: Stool, position: [20, 0.78, 0]}
            - {template: Rock, position: [30, -0.3, 0]}
            """);
        PlacementCheck.run(Scenes.Active);
        // Collection asks for exactly these two errors in this order, so a complaint about the
        // table, the stool or the rock fails the test.
        Assert.Collection(log.Where(x => x.StartsWith("Error")),
            x => Assert.Matches("Kit:3: Bench .* floats", x), x => Assert.Matches("Kit:4: Bench .* buried", x));
    }
}

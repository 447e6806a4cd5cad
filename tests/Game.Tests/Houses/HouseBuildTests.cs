/*
 * Builds houses from drawn plans or hand-filled grids and checks the result as solid geometry:
 * volume, gaps, heights, rooms, portals, stairs, roofs and windows. Most tests take one of two
 * ways: Open loads a scene as text, with its errors going to the log, while Drawn reads a plan
 * into a house and Built turns it into meshes, so options are set between the two. Heights and
 * thicknesses are measured by rays against the colliders. The constructor loads the HouseLists
 * template first, on which the later building draws. The last tests cover the tools below the
 * houses: the rectangle cover, the edge map and the shell made of outlines.
 */
using System.Numerics;
using Pellan.Geometry;
using static Pellan.Game.GridCellType;

namespace Pellan.Game.Tests;

public class HouseBuildTests : GameTest
{
    /// <summary>
    /// The first line is the far side, with the largest z. Even columns and rows are walls 0.2 m
    /// thick, odd ones are 1.2 m, and the outer wall begins at 0.6. So eleven letters make 6 * 1.2
    /// + 5 * 0.2 = 8.2 m, and the flight, in columns 2 to 10, takes x = 2 to 7.8.
    /// </summary>
    const string Hall = "#####D#######\n#...........#\n#.>>>>>>>>>.#\n#.>>>>>>>>>.#\n#...........#\n#...........W\n#############";
    const string Loft = "#############\n#...........#\n#...........#\n#...........#\n#...........#\n#....L......W\n#############";

    /// <summary>
    /// xUnit makes a new instance for each test case, so each begins with this scene. A test that
    /// calls Open again replaces it.
    /// </summary>
    public HouseBuildTests()
    {
        Open("objects: [template: HouseLists]");
    }

    static void Open(string scene)
    {
        SceneFiles.Add("Site", scene);
        Scenes.Load("Site");
        Frames(2);
    }

    /// <summary>
    /// Returns a house whose grid and stair definitions exist but whose meshes are left to Built.
    /// The object is inactive while it is put together, so that nothing starts on a half-filled
    /// plan, and OnDataApplied is called by hand because no scene file applies the data.
    /// </summary>
    static HouseGrid Drawn(RoofType roof, params string[] floors)
    {
        var site = new SceneObject("House");
        site.SetActive(false);
        var house = site.Add<HouseGrid>();
        var plan = site.Add<HousePlan>();
        (plan.floors, plan.roof) = (floors, roof);
        plan.OnDataApplied();
        site.SetActive(true);
        return house;
    }

    /// <summary>
    /// May be called again on the same house after an option has changed; the new build takes the
    /// place of the old.
    /// </summary>
    static HouseGrid Built(HouseGrid house)
    {
        house.createHouse();
        return house;
    }

    static Mesh MeshOf(HouseGrid house, string name) => house.geometry.parts.Single(x => x.Name == name).Mesh;

    /// <summary>Faces that close a solid enclose the same volume wherever it is measured from.</summary>
    static double VolumeOfClosed(Mesh mesh)
    {
        // Sums the signed tetrahedra between each triangle and a chosen point. For a closed
        // surface the point cancels out; for an open one it does not: a hole of 0.01 square metres
        // facing along z shifts the second sum by 0.01 * 70 / 3 = 0.23, more than the tolerance.
        double[] volumes = [.. new dVec3[] { dVec3.zero, new(30, -50, 70) }.Select(from => mesh.Triangles.Chunk(3)
            .Select(t => Array.ConvertAll(t, i => new dVec3(mesh.Positions[i]) - from))
            .Sum(p => p[0].dotProduct(p[1].crossProduct(p[2])) / 6))];
        Assert.Equal(volumes[0], volumes[1], 0.2);          // what a gap of a hundredth of a square metre would make
        return volumes[0];
    }

    /// <summary>
    /// Looks straight down and gives the first surface. A miss gives -99, which no expected height
    /// comes near. Starting at 5 instead of 30 leaves out whatever lies above the upper storey's
    /// floor.
    /// </summary>
    static float HeightAt(float x, float z, float from = 30) =>
        Physics.Ray(new(x, from, z), -Vector3.UnitY, out var hit, 40) ? hit.Point.Y : -99;

    /// <summary>Bays that are room or open air by chance, with walls, doors and windows between them.</summary>
    /// <param name="room">Those of the floor below; then of this one, which has none beyond them.</param>
    static string RandomFloor(Random random, int columns, int rows, bool[,] room)
    {
        // Rooms can only be taken away from one floor to the next, so nothing hangs over open air,
        // and bay 0 always stays. The array belongs to the caller and is changed here, so the
        // floors must be made in order from the bottom. Its border of empty bays lets the edge be
        // read like any other place.
        for (int i = 0; i < columns * rows; i++) room[1 + i % columns, 1 + i / columns] &= i == 0 || random.Next(5) > 0;
        return string.Join('\n', Enumerable.Range(0, 2 * rows + 1).Select(y =>
            string.Concat(Enumerable.Range(0, 2 * columns + 1).Select(x => letterAt(x, y)))));

        char letterAt(int x, int y)
        {
            // The bays that meet at a letter. An odd x gives one bay twice, as 3 gives 2 and 2; an
            // even x gives the neighbours on both sides, as 2 gives 1 and 2.
            bool[] around = [.. from i in (int[])[(x + 1) / 2, x / 2 + 1] from j in (int[])[(y + 1) / 2, y / 2 + 1] select room[i, j]];
            // Two odd coordinates are the inside of a bay, one is a wall between two bays and none
            // is a corner post. A wall with rooms on both sides may be left out or hold a door;
            // one towards open air must stay closed and may have a window.
            string choice = (x % 2 + y % 2, around.All(r => r)) switch
                { (2, _) => "...LKB", (1, true) => "#..D", (1, false) => "##WD", _ => "#" };
            return around.Any(r => r) ? choice[random.Next(choice.Length)] : ' ';
        }
    }

    /// <summary>A hall along the south side of each floor, with a flight to the next: by turns in its two halves.</summary>
    static string WithStairs(string rooms, int floor, int floors)
    {
        // The top floor has no flight, as it would lead nowhere. Even floors climb to the right in
        // the north half and odd ones to the left in the south half, so a flight never starts in
        // the opening of the one below.
        string flight = floor == floors - 1 ? "#...........#" : floor % 2 == 0 ? "#.>>>>>>>>>.#" : "#.<<<<<<<<<.#", free = "#...........#";
        var (north, south) = floor % 2 == 0 ? (flight, free) : (free, flight);
        // The empty line is a strip of open air between rooms and hall. It falls on an odd row, so
        // the hall's walls land on even rows again.
        return string.Join('\n', rooms, "", "#############", north, north, south, south, free, "#####D#W#####");
    }

    [Fact]
    public void Random_plans_give_closed_walls_of_the_right_volume()
    {
        // An unset variable or one that is no number gives 32 plans.
        int count = int.TryParse(Environment.GetEnvironmentVariable("PELLAN_PLANS"), out int wanted) ? wanted : 32;
        for (int seed = 0; seed < count; seed++)
        {
            var random = new Random(seed);
            int columns = random.Next(1, 6), rows = random.Next(1, 5);
            var roof = seed % 2 == 0 ? RoofType.None : (RoofType)random.Next(1, 8);
            bool stairs = seed % 5 < 2;
            // Plans with stairs have two or three floors, the others one or two.
            int floors = random.Next(1, 3) + (stairs ? 1 : 0);
            bool[,] room = new bool[columns + 2, rows + 2];
            for (int i = 0; i < columns * rows; i++) room[1 + i % columns, 1 + i / columns] = true;
            // The first Select changes the shared room array, so it has to run floor by floor from
            // the ground up.
            var house = Drawn(roof, [.. Enumerable.Range(0, floors).Select(_ => RandomFloor(random, columns, rows, room))
                .Select((rooms, floor) => stairs ? WithStairs(rooms, floor, floors) : rooms)]);
            Assert.Null(house.Get<HousePlan>().letters.fault);
            foreach (var def in house.Object.GetAllBelow<StairsDef>(inactive: false)) def.style = (StairStyle)random.Next(8);
            (house.bMergePolys, house.bMergeWindowBrushesIntoBaseBSP) = (seed % 3 == 0, roof != RoofType.None);
            double volume = VolumeOfClosed(MeshOf(Built(house), "MainHouse"));
            // Merging takes out corners within a millimetre of a straight edge, which can leave a hair's breadth along a ridge.
            foreach (string name in (string[])["MainHouse", "MainHouseLOD1"])
                Assert.InRange(StreetTests.GapIn(MeshOf(house, name)), 0, house.bMergePolys ? 0.005 : 1e-4);
            // Metres of solid material above one cell. A storey is 3.2 high: a wall fills it, a
            // room has 0.4 of slab, a door leaves 3.2 - 2 = 1.2. Times the cell's 0.04 square
            // metres, a wall cell holds 0.128 cubic metres.
            double cells = house.grid.data.Sum(cell =>
                cell switch { Wall => 3.2, Empty => 0.4, GridCellType.Door => 1.2, GridCellType.Window => 1.5, _ => 0 });
            // Under the ground floor lies a base 0.25 thick, below each cell that is not outside.
            // The sum is compared only without a roof, which would add a volume of its own.
            double ground = house.grid.w * house.grid.h - house.grid.countFloor(Outside, 0);
            if (roof == RoofType.None) Assert.Equal((cells + ground * 0.25) * 0.04, volume, 0.02);
            DestroyNow(house.Object);
        }
        Assert.DoesNotContain(log, x => x.StartsWith("Error") || x.StartsWith("Warning"));
    }

    [Theory]
    [InlineData("#####\n#.?.#\n#####", "", 9, "no letter \"?\" (column 3)")]
    [InlineData("#####\n#...#\n#...\n#...#\n#####", "", 10, "ragged")]
    [InlineData("###\n#.#\n###", "###\n#.#", 12, "has 2 lines")]
    [InlineData("#####\n#.>.#\n#####", "", 9, "at least 8")]
    [InlineData("###########\n#>>>>>>>>>#\n###########", "###########\n#.........#\n###########", 9, "lead nowhere")]
    [InlineData(Hall, "#############\n#.....#.....#\n#.....#.....#\n#.....#.....#\n#.....#.....#\n#.....#.....#\n#############",
        10, "lead nowhere")]
    [InlineData("###\n#D#\n###", "", 9, "thin columns")]
    [InlineData("#####\n#...#\n#####", "#######\n#.....#\n#######", 13, "no floor")]
    public void A_bad_plan_is_one_error_with_its_line_and_the_other_houses_are_built(string ground, string upper, int line, string fault)
    {
        // An empty upper floor is left out. The rows are indented by eight spaces so that they
        // stay inside the YAML block, one row to a line.
        string floors = string.Concat(new[] { ground, upper }.Where(x => x != "")
            .Select(x => $"      - |\n        {x.Replace("\n", "\n        ")}\n"));
        Open("objects:\n- template: HouseLists\n- template: HouseStyle_Town\n  components:\n  - HousePlan:\n      floors:\n" +
            floors + "- template: House_Guardhouse");
        string error = Assert.Single(log, x => x.StartsWith("Error"));
        Assert.Contains($":{line}: ", error);
        Assert.Contains(fault, error);
        // The faulty house must not be among the grids at all, while the guardhouse after it is
        // complete.
        Assert.True(Assert.Single(HouseGrid.allHouseGrids).isInstantiated());
    }

    [Fact]
    public void A_missing_list_of_materials_is_one_error_and_houses_stand_all_the_same()
    {
        Open("""
            objects:
            - template: House_Bakery
            - name: TestHouseMaterials
              components:
              - TestHouseMaterials: {entranceDoorMaterials: Dirt, glassMaterials: Dirt, concreteMats: Dirt, underRoofMaterials: Dirt}
            """);
        Assert.Matches(":5: .*: roofMaterials$", Assert.Single(log, x => x.StartsWith("Error")));
        Assert.InRange(HeightAt(0, 1), 8.5f, 9.5f);

        // The next check counts errors from nothing, so the first one has to go.
        log.Clear();
        Open("objects:\n- name: Ground\n- template: House_Bakery\n- {template: House_Cottage, position: [30, 0, 0]}");
        Assert.Matches("Site:3: .*MapBase", Assert.Single(log, x => x.StartsWith("Error")));
        Assert.Equal(2, HouseGrid.allHouseGrids.Count(house => house.isInstantiated()));
    }

    [Fact]
    public void Every_room_of_the_guides_house_can_be_entered()
    {
        string guide = File.ReadAllText(Path.Combine(Content.Folder, "../docs/houses.md"));
        // Takes the first fenced block below that heading and drops its "yaml" mark. The heading
        // and the place of the block in the guide are therefore part of this test.
        Templates.Add("GuidesHouse", guide.Split("## Drawing one")[1].Split("```")[1]["yaml\n".Length..]);
        SceneFiles.Add("Garden", """
            objects:
            - template: MapBase
            - {name: Lawn, position: [0, -0.5, 0], scale: [40, 1, 40], static: true, components: [BoxCollider]}
            - {name: Gate, position: [0, 1.3, 15], components: [Spawn]}
            - template: GuidesHouse
            """);
        Play("Garden");
        var house = Assert.Single(HouseGrid.allHouseGrids);
        Assert.Equal(2, house.hRooms.Count);
        foreach (var room in house.hRooms)
            Assert.True(new TestPlayer().WalkTo(house.Object.Point((Vector3)room.brushes[0].getBounds().getCenter()), 1.2f, seconds: 30));
    }

    [Fact]
    public void Equal_plans_share_their_geometry_and_nothing_else()
    {
        Open("""
            objects:
            - template: HouseLists
            - template: House_Farm
            - {template: House_Farm, position: [30, 0, 0], set: {House/HouseMatsOverride.mat_wall: Facade_Blue}}
            - {template: House_Farm, position: [60, 0, 0], set: {House/HouseGrid.defaultWindowYUp: 2}}
            """);
        // The grids stand in the order of the scene. The twin differs only in its wall material
        // and may share the geometry; the third has other window heights and needs its own.
        var (first, twin, other) = (HouseGrid.allHouseGrids[0], HouseGrid.allHouseGrids[1], HouseGrid.allHouseGrids[2]);
        Assert.Same(first.geometry, twin.geometry);
        Assert.NotSame(first.geometry, other.geometry);
        Assert.Contains(twin.lod0.Child("MainHouse").Get<MeshRenderer>().Materials, x => x.Name == "Facade_Blue");
        Assert.DoesNotContain(first.lod0.Child("MainHouse").Get<MeshRenderer>().Materials, x => x.Name == "Facade_Blue");
        // Sharing must stop at the geometry: room definitions and doors have to belong to the
        // twin's own objects, or a change to one house would reach the other.
        Assert.All(twin.hRooms.SelectMany(x => x.roomDefs), def => Assert.Same(twin.Object, def.Object.Parent));
        Assert.All(twin.doorInfos.Where(x => x.doorRef), hole => Assert.True(hole.doorRef.Object.IsBelow(twin.Object)));

        // Building the twin once more has to give the same corners and must not pile up children.
        int children = twin.Object.Children.Count;
        Assert.Equal(MeshOf(first, "MainHouse").Positions, MeshOf(Built(twin), "MainHouse").Positions);
        Assert.Equal(children, twin.Object.Children.Count);
    }

    [Fact]
    public void Each_room_keeps_its_own_floor_and_walls_up_to_the_doorway()
    {
        var house = Built(Drawn(RoofType.None,
            "#########\n#.L.#.B.#\n#...#...#\n#...D...#\n#...#...#\n#...#...#\n#...#####\n#.......#\n#########"));
        Assert.Equal([RoomType.LivingRoom, RoomType.Bathroom], house.hRooms.Select(x => x.getFirstRoomType()));
        Assert.All(house.hRooms, room => Assert.Single(room.gFloor.DistinctBy(x => x.material)));
        Assert.Equal("Inside_Tiles", Assert.Single(house.hRooms[1].gWalls.DistinctBy(x => x.material)).getMatName());
        // The order sum is twice the area, with a sign that depends on the direction of the
        // outline. The room is 2.6 * 5.4 = 14.04 plus the strip of 2.8 * 1.2 = 3.36 below the
        // bathroom, 17.4 in all.
        Assert.Equal(2.6 * 5.4 + 2.8 * 1.2, Math.Abs(HouseQueries.calculateOrderSum(house.hRooms[0].corners)) / 2, 0.01);
    }

    [Fact]
    public void A_house_shows_what_it_was_built_from()
    {
        DebugLines.On = true;
        var house = Drawn(RoofType.None, Hall, Loft);
        (house.bBuildDebugRoomShapes, house.bShowDebugOutlinePolygons, house.bReapplyRoomMaterials) = (true, true, true);
        var looks = HouseGrid.findRoomTypeDef(RoomType.LivingRoom);
        // With thirty materials a wrong choice would rarely match by luck. The same flood index
        // must give the same wall again, which the check below relies on.
        looks.wallMats = [.. Enumerable.Range(0, 30).Select(i => new Material(Shader.Standard, $"Wall {i}"))];
        looks.ceilingMats = [looks.wallMats[0]];
        Built(house);
        var loft = house.hRooms[1];
        Assert.All(loft.gCeiling, face => Assert.Equal("Wall 0", face.getMatName()));
        string plaster = looks.getRandomWallMaterial(loft.brushes[0].floodIndex).Name;
        Assert.Equal(plaster, Assert.Single(loft.gWalls.DistinctBy(x => x.material)).getMatName());
        Assert.Equal(3, house.lod0.Child("DebugRoom1").Get<MeshRenderer>().Materials.Length);
        Assert.True(house.Object.Child("DebugOutlinePoly"));
        Assert.True(DebugLines.Count > 5 * 6, "Five portals and more have lines");

        var stairs = house.geometry.stairsUps[0];
        Assert.Same(stairs, house.findStairsBrushForFlood(stairs.floodIndex));
        // Reading outside the grid is allowed: a cell beyond the edge is Forbidden, and a storey
        // above the top one has the flood index -1.
        Assert.Equal((StairsUp, Forbidden),
            (house.getCellTypeSafe(stairs.nodeGroup.x, stairs.nodeGroup.y, 0), house.getCellTypeSafe(-1, 0, 0)));
        Assert.Equal((loft.brushes[0].floodIndex, -1), (house.getFloodIndexSafe(20, 20, 1), house.getFloodIndexSafe(20, 20, 2)));
        Assert.Equal(house.getTotalFloors(), house.grid.GetLength(2));
    }

    [Fact]
    public void Without_the_merge_a_house_is_its_pieces_and_stays_empty()
    {
        var house = Drawn(RoofType.None, Hall, Loft);
        int merged = MeshOf(Built(house), "MainHouse").Triangles.Length;
        Assert.NotEmpty(house.hRooms[1].furniture);
        // Without this step there are no merged faces to make rooms of. The house was furnished a
        // moment ago, so the empty lists also show that the second build clears what the first one
        // left.
        house.bBuildBSP = false;
        Assert.InRange(MeshOf(Built(house), "MainHouse").Triangles.Length, merged + 1, 9 * merged);
        Assert.All(house.hRooms, room => Assert.Equal((0, 0, 0), (room.geometry.Count, room.corners.Count, room.furniture.Count)));
        Assert.Equal(3.2f, HeightAt(7.5f, 1.5f, from: 5), 0.01f);
    }

    [Fact]
    public void A_room_without_a_ceiling_is_open_to_the_sky_and_has_its_door()
    {
        var house = Drawn(RoofType.None, "#########\n#.L.#.B.#\n#...D...#\n#...#...#\n#########");
        // Changed after the plan was read and before the house is built. The ray from above must
        // then reach the floor, and no lamp may hang where there is no ceiling.
        house.grid.replace(Empty, EmptyNoCeiling);
        Built(house);
        Assert.Equal((0, 1), (house.doorInfos[0].roomA, house.doorInfos[0].roomB));
        Assert.InRange(HeightAt(1.5f, 1.5f), -0.01f, 2);            // the floor, or what stands on it
        Assert.DoesNotContain(house.hRooms[0].furniture, x => x.GetBelow<Light>(inactive: true));
    }

    [Fact]
    public void Portals_face_their_rooms_and_a_cornice_runs_round_each_slab()
    {
        var house = Built(Drawn(RoofType.None, Hall, Loft));
        // Room -1 is the outside, so the first three portals are the outside ones. The stairs join
        // the two storeys and have a room on either side.
        Assert.Equal([(HoleType.Door, 0, -1), (HoleType.Window, 0, -1), (HoleType.Window, 1, -1), (HoleType.Stairs, 0, 1)],
            house.doorInfos.Select(x => (x.type, x.roomA, x.roomB)));
        Assert.Equal([0, 1, 2], house.outsidePortals);
        foreach (var room in house.hRooms)
        {
            var middle = room.brushes[0].getBounds().getCenter();
            Assert.All(room.portals, portal => Assert.True(house.portals[portal].bs.plane.distanceTo(middle) > 0));
        }
        // Four along the outer edge at each of the two storey tops and three round the stairwell.
        Assert.Equal(4 + 4 + 3, house.geometry.outlineBrushes.Count);           // none across the top of the stairs
        // The cornice stands out by at least 0.05 m and rises 0.1 above its slab: 6.4 + 0.1 = 6.5
        // at the top and 3.2 + 0.1 = 3.3 between the storeys. The last point is 0.05 inside the
        // stairwell, which begins at z = 2.2.
        Assert.Equal(6.5f, HeightAt(0.55f, 2), 0.01f);
        Assert.Equal(3.3f, HeightAt(0.55f, 2, from: 5), 0.01f);
        Assert.Equal(3.3f, HeightAt(4, 2.25f, from: 5), 0.01f);
    }

    /// <summary>The flight rises from x = 3.5 to 7.8; its middle is at z = 2.9.</summary>
    [Theory]
    [InlineData(StairStyle.SimplestPlastform, 1.6f, 1.6f)]
    [InlineData(StairStyle.SimpleStairs, 1.8f, 1.8f)]
    [InlineData(StairStyle.SingleBeamOnly, 1.6f, 0)]
    [InlineData(StairStyle.SingleBeamAndSteps, 1.635f, 1.635f)]
    [InlineData(StairStyle.DoubleBeamOnly, 0, 1.6f)]
    [InlineData(StairStyle.DoubleBeamAndSteps, 1.635f, 1.635f)]
    [InlineData(StairStyle.Ladder, 0, 0)]
    [InlineData(StairStyle.OnlyHole, 0, 0)]
    public void Stairs_of_each_style_are_the_same_as_brushes_and_as_meshes(StairStyle style, float middle, float aside)
    {
        var house = Drawn(RoofType.None, Hall, Loft);
        house.Object.GetBelow<StairsDef>(inactive: false).style = style;
        foreach (bool brushes in (bool[])[true, false])
        {
            house.bUseBrushesForStairs = brushes;
            Built(house);
            // A plain slope is 3.2 * (5.655 - 3.5) / 4.3 = 1.604 high here; styles with steps give
            // the top of a step. Zero means that the ray fell through to the ground floor, as
            // beside a single beam or between two beams.
            Assert.Equal(middle, HeightAt(5.655f, 2.9f, from: 5), 0.01f);
            Assert.Equal(aside, HeightAt(5.655f, 3.35f, from: 5), 0.01f);
            Assert.Equal(style == StairStyle.Ladder, house.lod0.Child("ladder"));
        }
    }

    /// <summary>Its rectangle is hardly longer than the free floor before a flight.</summary>
    [Fact]
    public void A_short_stairwell_gets_a_steep_flight()
    {
        var house = new SceneObject("House").Add<HouseGrid>();
        house.grid = new(20, 14, 2);
        foreach (int floor in (int[])[0, 1])
        {
            house.grid.fill(new() { x = 1, y = 1, w = 18, h = 12, floor = floor }, Wall);
            house.grid.fill(new() { x = 2, y = 2, w = 16, h = 10, floor = floor }, Empty);
        }
        // Cells are 0.2 m, so the stairwell is 1.6 m long and begins at x = 1.6. Hall's flight
        // leaves 1.5 m free before its first step, which would leave 0.1 m here; the flight has to
        // use the length differently.
        house.grid.fill(new() { x = 8, y = 5, w = 8, h = 4, floor = 0 }, StairsUp);
        Built(house);
        Assert.Equal(1.8f, HeightAt(2.35f, 1.4f, from: 5), 0.01f);
    }

    [Fact]
    public void Rooms_in_the_shape_of_an_L_have_their_outline()
    {
        const int Bay = 15, Bays = 5;           // cells, and rooms in a row
        for (int seed = 0; seed < 16; seed++)
        {
            var random = new Random(seed);
            var house = new SceneObject("House").Add<HouseGrid>();
            house.grid = new(Bay * Bays + 3, Bay * Bays + 3, 1);
            house.grid.fill(new() { x = 1, y = 1, w = Bay * Bays + 1, h = Bay * Bays + 1 }, Wall);
            for (int i = 0; i < Bays * Bays; i++)
            {
                // Bays are 15 cells apart and a room is at most 14 wide, so a wall of at least one
                // cell always remains between neighbours.
                var (x, y) = (2 + i % Bays * Bay, 2 + i / Bays * Bay);
                var room = new NodeGroup { x = x, y = y, w = random.Next(5, Bay), h = random.Next(5, Bay) };
                // The notch is at least 2 cells and leaves 3 or more of the room's width and
                // depth. The two draws below move it into any of the four corners.
                var corner = new NodeGroup { x = room.x, y = room.y, w = random.Next(2, room.w - 2), h = random.Next(2, room.h - 2) };
                if (random.Next(2) == 0) corner.x = room.endX - corner.w;
                if (random.Next(2) == 0) corner.y = room.endY - corner.h;
                house.grid.fill(room, Empty);
                house.grid.fill(corner, Wall);
            }
            Built(house);
            Assert.Equal(Bays * Bays, house.hRooms.Count);
            // Compares the cells that the room's brushes cover with the area inside its outline,
            // so a corner that is missing or out of order shows.
            Assert.All(house.hRooms, room =>
                Assert.Equal(room.brushes.Sum(x => x.nodeGroup.getArea()) * 0.04, areaOf(room.corners), 0.001));
            DestroyNow(house.Object);
        }

        static double areaOf(List<dVec3> outline) =>
            Math.Abs(outline.Select((a, i) => (a, b: outline[(i + 1) % outline.Count])).Sum(x => x.a.x * x.b.z - x.b.x * x.a.z)) / 2;
    }

    /// <summary>Heights a quarter and three quarters of the way across.</summary>
    [Theory]
    [InlineData(RoofType.ShapeV, 5, 5)]
    [InlineData(RoofType.ShapeVOnlyRight, 5, 6.4f)]
    [InlineData(RoofType.ShapeVOnlyLeft, 6.4f, 5)]
    [InlineData(RoofType.ShapeRight, 4.2f, 5.8f)]
    [InlineData(RoofType.ShapeLeft, 5.8f, 4.2f)]
    [InlineData(RoofType.ShapeRightHigh, 6.15f, 6.45f)]
    [InlineData(RoofType.ShapeLeftHigh, 6.45f, 6.15f)]
    public void Roofs_have_their_shape_near_and_far(RoofType roof, float south, float north)
    {
        var house = Built(Drawn(roof, Loft));
        for (int model = 0; model < 2; model++)
        {
            // The walls reach from z = 0.6 to 5, 4.4 m, so the quarters are at 1.7 and 3.9.
            Assert.Equal(south, HeightAt(4, 1.7f), 0.01f);
            Assert.Equal(north, HeightAt(4, 3.9f), 0.01f);
            // Hides the near model and gives the far one a collider, so the second round measures
            // the far model against the same heights.
            house.lod0.SetActive(false);
            house.lod1.Child("MainHouseLOD1").Add<MeshCollider>();
        }
    }

    [Fact]
    public void No_cornice_shows_through_a_steep_roof()
    {
        string[] rows = ["###########", .. Enumerable.Repeat("#.........#", 7), "###########"];
        Built(Drawn(RoofType.ShapeV, string.Join('\n', rows)));
        // The outer wall ends at z = 6.4, so the three points lie over the eaves. On a plane the
        // middle one is the mean of the other two; a cornice poking through would lift one of
        // them.
        Assert.Equal(2 * HeightAt(4, 6.6f), HeightAt(4, 6.5f) + HeightAt(4, 6.7f), 0.002f);         // the tiles lie in one plane
    }

    [Theory]
    [InlineData(WindowGenMode.Brush)]
    [InlineData(WindowGenMode.Mesh)]
    public void Frames_glass_and_doorsteps_stand_in_their_holes_and_cutters_take_them_away(WindowGenMode mode)
    {
        var house = Drawn(RoofType.None, "#D#\n#.W\n###");
        house.windowGenMode = mode;
        var styles = house.Add<HouseGridSettings>();
        styles.defaultStyleDoors.baseType = WindowType.FrameExceptDown_Door;
        styles.defaultStyleWindows =
            new() { baseType = WindowType.FrameExceptDownAndWindowsil, fillType = WindowFillType.Cross_Half, bAddGlass = true };
        Built(house);
        Assert.Contains("Information: Stairs will have 4 steps", log);
        Assert.Equal(-0.2625f, HeightAt(1.4f, 2.52f, from: 1), 0.001f);
        Assert.Equal(0.75f, HeightAt(2.25f, 1.1f, from: 1), 0.001f);
        // The leaf is measured as a closed solid: 1.06 wide, 1.96 high and 0.05 thick.
        Assert.Equal(1.06 * 1.96 * 0.05, VolumeOfClosed(house.geometry.doorLeaves[0].Mesh), 0.001);
        // Looks at the window from the room and from outside, towards the middle of its wall at x
        // = 2.1. Half the thickness must stand on both sides: 0.035 for the frame, 0.025 for the
        // bar in the middle and 0.005 for the glass.
        foreach (float x in (float[])[1.5f, 3])
            foreach (var (z, half) in ((float, float)[])[(0.83f, 0.035f), (1.4f, 0.025f), (1.1f, 0.005f)])
            {
                Assert.True(Physics.Ray(new(x, 2, z), new(Math.Sign(2.1f - x), 0, 0), out var hit, 2));
                Assert.Equal(half, Math.Abs(hit.Point.X - 2.1f), 0.001f);
            }

        // The block reaches from 1.9 to 2.7 in height and from 0.6 to 1.2 in z, over one upper
        // corner of the window. The ray at 2.5 and z = 1 must then pass through wall, frame and
        // glass alike.
        var cutter = new SceneObject("Breach", house.Object) { LocalPosition = new(2.1f, 2.3f, 0.9f) };
        cutter.Add<UBrush>().br = Brush.brushFromSizes(1, 0.8, 0.6);
        cutter.Add<CutMeFromParent>();
        Assert.Equal((1, 3), (Built(house).stat_createdCSGHoles, house.geometry.glassBrushes.Count));
        Assert.False(Physics.Ray(new(3, 2.5f, 1), -Vector3.UnitX, out _, 1.5f));
    }

    [Fact]
    public void Cut_corners_leave_an_octagon()
    {
        var house = Drawn(RoofType.None, "#W#\n#.W\n###");
        house.bMergeWindowBrushesIntoBaseBSP = false;
        double plain = VolumeOfClosed(MeshOf(Built(house), "MainHouse"));
        house.windowsType = WindowsType.CutCorners;
        // Two windows with four corners each get a piece of 0.08 square metres, as of a triangle
        // with two sides of 0.4, through a wall of 0.2: 0.128 cubic metres more than with square
        // windows.
        Assert.Equal(2 * 4 * 0.08 * 0.2, VolumeOfClosed(MeshOf(Built(house), "MainHouse")) - plain, 0.001);
        Assert.DoesNotContain(house.Get<LevelOfDetail>().Levels[1].Renderers, x => x.Name is "WindowsObj" or "OutlineObj");
    }

    [Fact]
    public void The_cover_takes_the_largest_rectangle_first_as_a_look_at_every_cell_would()
    {
        var random = new Random(1);
        for (int round = 0; round < 50; round++)
        {
            var grid = new HGridData(14, 12, 1);
            for (int i = 0; i < 6; i++)
                grid.fill(new() { x = random.Next(8), y = random.Next(6), w = random.Next(1, 7), h = random.Next(1, 7) },
                    (GridCellType)random.Next(3));
            foreach (var found in grid.cover())
            {
                // The slow way: fits a rectangle at each free cell and takes the largest. Cell 30
                // is x = 2, y = 6, and MaxBy keeps the first of equals, so the cover has to settle
                // ties in this same order.
                var best = Enumerable.Range(0, 14 * 12).Where(i => grid[i / 12, i % 12, 0] != Forbidden)
                    .Select(fitted).MaxBy(g => g.getArea());
                Assert.Equivalent(best, found);
                grid.markArea(found, Forbidden);
            }
            // The rectangles together must have taken the whole grid, with no cell left over.
            Assert.Equal(14 * 12, grid.countFloor(Forbidden, 0));

            NodeGroup fitted(int cell)
            {
                var g = new NodeGroup();
                grid.fitGroup(cell / 12, cell % 12, 0, g);
                return g;
            }
        }
    }

    [Fact]
    public void Edges_of_faces_become_outlines()
    {
        var map = new SimpleEdgesMap();
        // The second square touches the first along half a side, so its corner at (2, 1) lies in
        // the middle of that side and has to split it. The third stands apart.
        map.addWinding(square(0, 0, 2));
        map.addWinding(square(2, 0, 1));
        map.addWinding(square(9, 0, 1));
        map.removeTJunctions(0);
        // The edge that both squares share is inside the joint shape. Once it is gone, (2, 0) lies
        // on a straight line and is dropped: 11 points become 10, an L of 6 and a square of 4.
        map.removeEdge(map.edges.Single(e => e.sampleEdge(0.5).distance(new(2, 0, 0.5)) < 0.01));
        map.removeNotNeededVertices();
        Assert.Equal([6, 4], map.getPolys().Select(x => x.Count));
        Assert.Contains("Information: SimpleEdgesMap: Fixed 1 tjunctions!", log);
        Assert.Contains("Information: Removed 1 vertices, left 10", log);
        DebugLines.On = true;
        map.debugDrawUpLines(0.5, Color.Green, 1, Matrix4x4.Identity);
        map.debugDrawUpEdges(0.5, 1, Matrix4x4.Identity);
        Assert.Equal(map.points.Count + map.edges.Count, DebugLines.Count);
        // Of the far square the corners at (9, 0) and (9, 1) are within 9.5 m and the two at x =
        // 10 are not, so one open edge is left.
        map.removePointsFartherFromThan(dVec3.zero, 9.5);
        Assert.Equal(6, map.getPoly(0).Count);
        Assert.Null(map.getPoly(map.points.Count - 1));         // what is left of the far square is no loop
        log.Clear();
        Assert.Equal([6], map.getPolys().Select(x => x.Count));
        Assert.Single(log, x => x.Contains("found poly"));

        var box = new Bounds(Vector3.Zero, Vector3.One);
        Assert.True(SegmentVSBounds2D.checkFor2DCollisionBoundsVsLineXZ(box, new(-1, 0, 1), new(2, 0, 1)));
        Assert.False(SegmentVSBounds2D.checkFor2DCollisionBoundsVsLineXZ(box, new(-1, 0, 0.5f), new(0.5f, 0, 2.1f)));

        static dWinding square(double x, double z, double size) =>
            new(new(x, 0, z), new(x + size, 0, z), new(x + size, 0, z + size), new(x, 0, z + size));
    }

    [Fact]
    public void A_house_of_outlines_is_its_shell_without_rooms_and_doors()
    {
        Open("""
            objects:
            - components: [House]
              children:
              - components: [Polyline: {nodes: [[0, 0, 0], [4.01, 0, 0], [4, 0, 4], [0, 0, 4]]}, HouseShell]
              - components: [Polyline: {nodes: [[1, 0, 1], [3, 0, 1], [3, 0, 3], [1, 0, 3]]}, HouseRoom]
              - {position: [2, 0, 0.5], components: [HouseDoor]}
            """);
        World.First<House>().buildBSP();
        Assert.False(World.Find("DebugBrush"));
        // The block of 48 cubic metres loses a room of 10.4 and a doorway of 2, which leaves 35.6.
        // The corner drawn at 4.01 has to be brought to 4: left alone it would add about 0.06, far
        // above the tolerance.
        Assert.Equal(4 * 4 * 3 - 2 * 2 * 2.6 - 2, VolumeOfClosed(World.Find("SidesObject").Get<MeshRenderer>().Mesh), 0.001);
    }
}

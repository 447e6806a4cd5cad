/*
 * Checks what HouseVisManager hides by placing a camera, running one update and reading which
 * renderers are culled. A test first loads a scene, then calls TakeCamera, and after that Look for
 * each view; IsCulled, Shows and RoomsShown turn the result into something to compare. The large
 * test over the whole street has no fixed expectations, but sends physics rays through Seen to
 * find hidden things that are in plain view. The last tests cover a house's simpler update and the
 * geometry of Frustum2.
 */
using System.Numerics;
using Pellan.Geometry;
using static Pellan.Game.Tests.HouseViews;

namespace Pellan.Game.Tests;

/// <summary>What is kept out of the picture must be what nobody could see.</summary>
public class HouseSightTests : GameTest
{
    Camera camera;

    static HouseVisManager manager => World.First<HouseVisManager>();

    /// <summary>Eight living rooms behind one another along x with a window at the near end, and a cottage to either side.</summary>
    HouseGrid OpenRow()
    {
        // Each line of the plan comes out 1 + 8 * 5 + 7 + 1 = 49 characters long, with seven
        // separators between eight rooms, so walls and doors line up from one line to the next.
        string Row(string near, string room, string between) => near + string.Join(between, Enumerable.Repeat(room, 8)) + "#";
        string wall = Row("#", "#####", "#"), free = Row("#", ".....", "#");
        // In a raw string the \n stays a backslash and a letter, and only the quoted YAML text
        // turns it into a line break.
        SceneFiles.Add("Row", $$"""
            objects:
            - template: HouseLists
            - name: Row
              template: HouseStyle_Town
              components: [HousePlan: {floors: ["{{wall}}\n{{free}}\n{{free}}\n{{Row("W", "..L..", "D")}}\n{{free}}\n{{free}}\n{{wall}}"]}]
            - {template: House_Cottage, name: Before, position: [-20, 0, 3]}
            - {template: House_Cottage, name: Behind, position: [60, 0, 3]}
            """);
        Scenes.Load("Row");
        Frames(3);
        TakeCamera();
        return World.Find("Row").Get<HouseGrid>();
    }

    void TakeCamera()
    {
        // The others go off before the new camera exists, as this loop would otherwise disable
        // that one too.
        foreach (var other in World.All<Camera>()) other.Enabled = false;
        camera = new SceneObject("Eye") { Tag = "MainCamera" }.Add<Camera>();
    }

    void Look(Vector3 from, float yaw, float pitch = 0)
    {
        camera.Object.SetPose(from, Maths.Euler(pitch, yaw, 0));
        // Updating by hand applies the new pose at once, without a frame in which doors or input
        // could change. Yaw 0 looks along z, 90 along x.
        manager.update();
    }

    /// <summary>
    /// An object without an active renderer below it counts as not culled, because the middle test
    /// turns null into false.
    /// </summary>
    static bool IsCulled(SceneObject o) => o.GetBelow<MeshRenderer>(inactive: false) is var renderer && renderer && renderer.Culled;

    static bool Shows(string house) => !IsCulled(World.Find(house).GetBelow<HouseGrid>(inactive: false).lod0);

    /// <summary>
    /// The first piece of furniture stands for its room, so a room without any would throw here.
    /// </summary>
    static int RoomsShown(HouseGrid house) => house.hRooms.Count(room => !IsCulled(room.furniture[0]));

    /// <summary>The first thing behind any glass.</summary>
    static SceneObject Seen(Vector3 eye, Vector3 way, float length)
    {
        // The ray starts again 0.05 behind each pane with the rest of its length. Glass at 3 of 10
        // leaves 7 to go. The direction must have length 1 for these numbers to hold, and null
        // means that nothing but glass was met.
        while (Physics.Ray(eye, way, out var hit, length, Layers.Default))
        {
            if (hit.Object.Name != "GlassBrush") return hit.Object;
            (eye, length) = (hit.Point + way * 0.05f, length - hit.Distance);
        }
        return null;
    }

    /// <summary>
    /// A door at 2 degrees still counts as shut, one at 5 as open. Of the eight rooms the last
    /// stays hidden even with all doors open.
    /// </summary>
    [Theory]
    [InlineData(0, 1), InlineData(-2, 1), InlineData(5, 7), InlineData(-80, 7)]
    public void Shut_doors_hide_rooms_and_open_ones_show_up_to_seven(float angle, int rooms)
    {
        var row = OpenRow();
        TurnDoors(row, () => angle);
        Look(new(2, 1.5f, 2.8f), 90);
        Assert.Equal(rooms, RoomsShown(row));
        // A room's lamp must be culled exactly when its furniture is, so both directions are
        // compared.
        Assert.All(row.hRooms, room =>
            Assert.Equal(IsCulled(room.furniture[0]), room.furniture[0].GetBelow<Light>(inactive: false).Culled));
    }

    /// <summary>A front or a counter that is only a parapet.</summary>
    [Theory]
    [InlineData("#########\n#...L...#\n#.......#\n#.......#\n#_______#", 180)]
    [InlineData("####W####\n#...L...#\n#_______#\n#...K...#\n#########", 0)]
    public void Over_a_parapet_one_sees_what_is_beyond(string plan, float yaw)
    {
        SceneFiles.Add("Open", $$"""
            objects:
            - template: HouseLists
            - {name: Open, template: HouseStyle_Town, components: [HousePlan: {floors: ["{{plan.Replace("\n", "\\n")}}"]}]}
            - {template: House_Cottage, name: Ahead, position: [3, 0, {{(yaw == 0 ? 25 : -20)}}]}
            """);
        Scenes.Load("Open");
        Frames(3);
        TakeCamera();
        // The last line of a plan lies at the smallest z. Yaw 180 therefore looks over the low
        // front to the cottage at z = -20, and yaw 0 over the counter and through the window to
        // the one at z = 25.
        Look(new(3.4f, 1.6f, yaw == 0 ? 1.4f : 2), yaw);
        Assert.True(Shows("Ahead"));
        Assert.All(World.Find("Open").Get<HouseGrid>().hRooms, room => Assert.True(room.bFurnitureVisible));
    }

    [Fact]
    public void A_hall_without_a_ceiling_sees_the_storey_above_and_that_sees_the_hall()
    {
        // Only the manager and the camera that come with this scene are needed here.
        OpenRow();
        var house = new SceneObject("Hall") { Position = new(0, 0, 40) }.Add<HouseGrid>();
        house.grid = new(20, 20, 2);
        foreach (int floor in (int[])[0, 1])
        {
            // The second fill overwrites the middle of the first and leaves a ring of wall one
            // cell thick, so the order matters.
            house.grid.fill(new() { x = 2, y = 2, w = 16, h = 16, floor = floor }, GridCellType.Wall);
            var inside = floor == 0 ? GridCellType.EmptyNoCeiling : GridCellType.Empty;
            house.grid.fill(new() { x = 3, y = 3, w = 14, h = 14, floor = floor }, inside);
        }
        house.createHouse();
        Frames(2);
        foreach (float height in (float[])[1.5f, 4.7f])
        {
            Look(new(2, height, 42), 0);
            Assert.Equal(house, manager.camHouse);
            // Both rooms must carry the house's present visFlood, whether the eye is on the ground
            // floor or above.
            Assert.Equal([house.visFlood, house.visFlood], house.hRooms.Select(room => room.visFlood));
        }
    }

    [Fact]
    public void The_key_steps_through_the_modes_and_hidden_houses_stay_solid()
    {
        var row = OpenRow();
        Vector3 indoors = new(3, 1.5f, 2.8f), outdoors = new(-5, 1.5f, 2.8f);
        // Houses before and behind when he looks out of the window, the first when he looks at a door, and rooms from outside.
        (VisType mode, bool before, bool behind, bool atDoor, int rooms)[] modes =
        [
            (VisType.OnlyCurrentHouse, true, true, false, 8), (VisType.OnlyCurrentHouseAndOthersWhileInside, true, false, false, 8),
            (VisType.AllHousesButOnlyBounds, true, false, false, 1), (VisType.None, true, true, true, 8),
        ];
        // The array has to follow the order in which the key changes the modes, since each round
        // ends with one press. The three looks are judged one after another, as each update
        // replaces the result of the last.
        foreach (var expected in modes)
        {
            Look(indoors, 270);
            var (before, behind) = (Shows("Before"), Shows("Behind"));
            Look(indoors, 90);
            bool atDoor = Shows("Before");
            // The ray falls onto the cottage in front, which the look at the door has just hidden
            // in all modes but the last, and must still hit it.
            Assert.True(Physics.Ray(new(-20, 20, 3), -Vector3.UnitY, out _, 30));
            Look(outdoors, 90);
            Assert.Equal(expected, (manager.visType, before, behind, atDoor, RoomsShown(row)));
            Input.Post(InputEvent.Down("V"));
            Input.Post(InputEvent.Up("V"));
            Frames();
        }
        // While a text field has the focus the key must do nothing. The check below also shows
        // that four presses led back to the first mode.
        InputField.FocusOn(new SceneObject("Number plate").Add<InputField>().Object);
        Input.Post(InputEvent.Down("V"));
        Frames();
        InputField.FocusOn(null);
        Assert.Equal(VisType.OnlyCurrentHouse, manager.visType);

        DebugLines.On = true;
        manager.visType = VisType.OnlyCurrentHouseAndOthersWhileInside;
        Look(indoors, 270);
        Assert.Equal(4 + 2 * 12, DebugLines.Count);             // the edges of the view, and a box around each other house

        manager.visType = VisType.AllHousesButOnlyBounds;
        row.bDisableVis = true;
        Look(indoors, 90);
        Assert.Equal(8, RoomsShown(row));

        row.bDisableVis = false;
        // This look hides rooms behind the shut doors again, so that the last check proves that a
        // parallel camera brings them back.
        Look(indoors, 90);
        camera.ParallelHeight = 50;
        Frames();
        Assert.Equal((8, true), (RoomsShown(row), Shows("Behind")));
    }

    [Fact]
    public void From_anywhere_in_the_street_and_its_houses_nothing_in_sight_is_hidden()
    {
        // The seed comes before loading and fixes doors, places and rays, so that a fault shows up
        // again in the next run.
        using var chance = Rng.Seeded(3);
        Play("Test_Houses");
        TakeCamera();
        var (houses, faults, hidden) = (HouseGrid.allHouseGrids, new List<string>(), 0);
        foreach (var house in houses) TurnDoors(house, () => Rng.Percent(50) ? 0 : Rng.Range(-88f, 88f));
        for (int view = 0; view < 900; view++)
        {
            var house = houses[view % houses.Count];
            var (eye, yaw, pitch) = (PlaceToStand(house), Rng.Range(0, 360f), Rng.Range(-40f, 40f));
            // The modes beyond the first leave the furniture of other houses as it was.
            manager.showAllHousesExceptCamHouse();
            // The mode changes after a full round of the houses, so each house is seen in all
            // three. With 20 houses, views 0 to 19 use value 1, 20 to 39 value 2, and 60 starts
            // over.
            manager.visType = (VisType)(1 + view / houses.Count % 3);
            Look(eye, yaw, pitch);
            hidden += house.hRooms.Count(room => !room.bFurnitureVisible);
            if (WronglyHidden(house).FirstOrDefault() is var missed && missed)
                faults.Add($"{manager.visType}, {house.Object.Parent.Name} from {eye} {pitch} {yaw}: {missed.Name} at {missed.Position}");
            manager.camHouse = null;
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
        // Without this lower limit the test would also pass if nothing were ever hidden.
        Assert.InRange(hidden, 2000, int.MaxValue);
    }

    /// <summary>By rays all over the view, and by one to each hidden piece of the nearest house.</summary>
    IEnumerable<SceneObject> WronglyHidden(HouseGrid house)
    {
        // The caller takes only the first result, so the search ends at the first fault and draws
        // no further random numbers.
        var eye = camera.Object.Position;
        for (int i = 0; i < 60; i++)
            if (Seen(eye, camera.ViewRay(new(Rng.Value, Rng.Value)).Direction, 200) is var met && met
                && met.Get<MeshRenderer>() && IsCulled(met))
                yield return met;
        foreach (var piece in house.hRooms.SelectMany(room => room.furniture).Where(IsCulled))
        {
            var middle = HouseFinishing.calcWorldBoundsForAllChildren(piece).Center;
            // A piece counts as in sight if its middle lies in the picture and in front of the
            // camera, and the ray there meets nothing or the piece's own collider two levels below
            // it. Anything else in between excuses the hiding.
            if (camera.ToView(middle) is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 }
                && Seen(eye, Vector3.Normalize(middle - eye), Vector3.Distance(eye, middle)) is var before
                && (!before || before.Parent.Parent == piece))
                yield return piece;
        }
    }

    [Fact]
    public void The_rough_way_shows_the_rooms_that_have_a_portal_towards_the_camera()
    {
        var row = OpenRow();
        Look(new(2, 1.5f, 2.8f), -90);
        // This runs after Look and so overrides what the manager decided. The camera faces away
        // from the seven rooms that must show, and its own room is the one left out.
        row.updateSimpleVis();
        Assert.Equal(7, row.hRooms.Count(room => room.bFurnitureVisible));
        Assert.False(row.hRooms.Single(room => room.brushes[0].isInside(camera.Object.Position, 0)).bFurnitureVisible);
    }

    [Fact]
    public void A_cone_is_narrowed_and_moves_between_the_world_and_an_object()
    {
        var cone = new Frustum2();
        cone.setupFor4Points(Vector3.Zero, [new(-1, -1, 1), new(-1, 1, 1), new(1, 1, 1), new(1, -1, 1)]);
        Vector3 left = new(-3, 0, 5), right = new(3, 0, 5);
        Assert.True(cone.isInside(left) && cone.isInside(right));
        // The first cone lets through x from -z to z, and this polygon cuts it to x from 0 up,
        // which drops the left point. Its corners run the opposite way round from the first four,
        // and both orders must work.
        cone.adjustTo([new(0, -4, 2), new(4, -4, 2), new(4, 4, 2), new(0, 4, 2)]);
        Assert.Equal((false, true), (cone.isInside(left), cone.isInside(right)));

        var house = new SceneObject("House") { Position = new(50, 3, -20), Rotation = Maths.Euler(0, 70, 0) };
        cone.transformFrustum(house);
        Assert.Equal((false, true), (cone.isInside(house.Point(left)), cone.isInside(house.Point(right))));
        cone.inverseTransformFrustum(house);
        Assert.Equal((false, true), (cone.isInside(left), cone.isInside(right)));
        // One corner inside is enough for a polygon to be seen, while bounds holding just the left
        // point are not.
        Assert.True(cone.canSee(new(new dVec3(-9, 0, 5), left, right, new dVec3(-9, 1, 5))));
        Assert.False(cone.canSeeBounds(new fBounds(left)));

        DebugLines.On = true;
        cone.debugDrawPoly(house, Color.Red, 1);
        // A line joins each pair of points: 4 points give 6 lines, 5 give 10.
        Assert.Equal(cone.numPoints * (cone.numPoints - 1) / 2, DebugLines.Count);

        // The plane stands at x = 2. The box from 0 to 1 is behind it, 1.5 to 2.5 crosses it, and
        // 2 to 3 only touches it and counts as in front.
        var plane = new Plane(Vector3.UnitX, -2);
        foreach (var (x, side) in new[] { (0, Frustum2.SIDE_BACK), (1.5f, Frustum2.SIDE_CROSS), (2, Frustum2.SIDE_FRONT) })
        {
            var box = new Bounds(new(x, 0, 0), new(x + 1, 1, 1));
            Assert.Equal(side, Frustum2.boxOnPlaneSide(box, plane));
            Assert.Equal(side, Frustum2.boxOnPlaneSide(new fBounds(box.Min, box.Max), plane));
        }
    }
}

/*
 * Checks how rooms are furnished: which pieces a room type gets, where they stand, how sockets and
 * their wires are placed, and whether people can still walk through. Most tests load one house
 * through Room and compare positions in the house's own coordinates; the largest plays a street of
 * houses and collects faults instead of stopping at the first. Furniture is chosen by chance while
 * a scene loads, so a seed has to be set before the scene and stays in force until its using scope
 * ends.
 */
using System.Numerics;
using Pellan.Geometry;

namespace Pellan.Game.Tests;

public class FurnitureTests : GameTest
{
    /// <summary>6.8 x 4 m from (0.8, 0.8) on, with a door and a window in the middle of its long walls.</summary>
    static HouseGrid Room(char letter)
    {
        // In a raw string \n stays two characters, and the YAML's double quotes turn it into a
        // line break. The house is moved and turned, so a mix-up of house and world coordinates
        // shows at once.
        SceneFiles.Add("Room", $$"""
            objects:
            - template: HouseLists
            - name: Room
              template: HouseStyle_Town
              position: [300, 5, -40]
              rotation: [0, 33, 0]
              components:
              - HousePlan: {floors: ["#####D#####\n#.........#\n#.........#\n#....{{letter}}....#\n#.........#\n#.........#\n#####W#####"]}
            """);
        Scenes.Load("Room");
        Frames(2);
        return World.First<HouseGrid>();
    }

    /// <summary>
    /// Each pattern has to match the names of the pieces after the lamp, in the order in which they
    /// were placed. A plain '.' gives the room no type, so the lamp is alone.
    /// </summary>
    [Theory]
    [InlineData('.', "")]
    [InlineData('B', "Toilet.* (Sink|Washstand) Bathtub Washer.*")]
    [InlineData('k', "Fridge.* Kitchen_Counter Desk")]
    [InlineData('X', "Fridge.* Desk|Toilet.* Washer.*")]
    [InlineData('O', "Desk_.* Desk_.*")]
    [InlineData('R', @"(Locker\w+ ?){3,7}")]
    [InlineData('S', "Vending_Snacks Vending_Drinks")]
    [InlineData('L', "(Table_|Desk|Television_|Bed).*")]
    public void A_room_gets_a_lamp_two_sockets_and_the_furniture_of_its_type(char letter, string pieces)
    {
        using var chance = Rng.Seeded(1);
        var house = Room(letter);
        var furniture = house.hRooms.Single().furniture;
        Assert.Matches($"^Lamp_\\w+ ?({pieces})$", string.Join(' ', furniture.Select(x => x.Name)));
        // The middle of the room: 0.8 + 6.8 / 2 = 4.2 and 0.8 + 4 / 2 = 2.8. The lamp hangs at 2.8
        // m, under the ceiling.
        Assert.InRange(Vector3.Distance(new(4.2f, 2.8f, 2.8f), furniture[0].LocalPosition), 0, 0.001f);
        Assert.Equal(2, house.Object.Children.Count(x => x.Name == "wallSocket"));
    }

    [Fact]
    public void Pieces_start_in_a_corner_and_slide_past_each_other_and_past_the_door()
    {
        var house = Room('.');
        var (room, cube) = (house.hRooms[0], new SceneObject("Cube") { Position = Vector3.One });
        cube.Add<MeshRenderer>().Mesh = Resources.Get<Mesh>("Cube");
        List<Vector3> outline = [new(7.6f, 0, 4.8f), new(0.8f, 0, 4.8f), new(0.8f, 0, 0.8f), new(7.6f, 0, 0.8f)];
        // The first cube stands flush in the corner at 0.8 + 0.5 = 1.3, the next leaves a gap of
        // 0.25. A third at 3.8 would reach from 3.3 to 4.3, before the door at 4.2, so it moves on
        // to 5.55. After 6.8 the wall has 0.3 m left and a fifth is refused.
        foreach (float x in (float[])[1.3f, 2.55f, 5.55f, 6.8f])
        {
            Assert.True(house.spawnSingleFurniture(room, outline, cube, 0));
            Assert.InRange(Vector3.Distance(new(x, 0.5f, 4.3f), room.furniture[^1].LocalPosition), 0, 0.001f);
            Assert.Equal(-1, Vector3.Dot(room.furniture[^1].Forward, house.Object.Forward), 0.001f);
        }
        Assert.False(house.spawnSingleFurniture(room, outline, cube, 0));
        // The cube handed in is a pattern: copies are placed and it must stay where it was.
        Assert.Equal((Vector3.One, Quaternion.Identity), (cube.Position, cube.Rotation));
    }

    [Theory]
    [InlineData(1.5f, 3.2f), InlineData(4.2f, 0)]
    public void A_wire_runs_up_the_wall_or_down_where_a_window_is_in_its_way(float x, float end)
    {
        var house = Room('.');
        Assert.True(house.spawnSocket(house.hRooms[0], new(x, 0.45f, 0.8f), Vector3.UnitZ));
        var wire = house.Object.Children[^1];
        // The wire is stretched between the socket at 0.45 and its end, so its position is the
        // middle and its scale the length: up to 3.2 that is 1.825 and 2.75, down to the floor
        // 0.225 and 0.45.
        Assert.Equal((0.45f + end) / 2, wire.LocalPosition.Y, 0.001f);
        Assert.Equal(Math.Abs(end - 0.45f), wire.LocalScale.Y, 0.001f);
        Assert.False(house.spawnSocket(house.hRooms[0], new(4.2f, 0.45f, 4.8f), -Vector3.UnitZ));           // in the door
    }

    /// <summary>PELLAN_FURNISHINGS=100 furnishes the street so many times.</summary>
    [Fact]
    public void In_every_house_furniture_stands_on_the_floor_within_its_room_and_bars_no_way()
    {
        var faults = new List<string>();
        int times = int.Parse(Environment.GetEnvironmentVariable("PELLAN_FURNISHINGS") ?? "1");
        for (int seed = 0; seed < times; seed++)
        {
            using var chance = Rng.Seeded(seed);
            Play("Test_Houses");
            foreach (var house in HouseGrid.allHouseGrids)
                foreach (var room in house.hRooms)
                    faults.AddRange(FaultsOf(house, room)
                        .Select(x => $"seed {seed}, {house.Object.Parent.Name}, room {room.roomIndex}: {x}"));
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    static IEnumerable<string> FaultsOf(HouseGrid house, HouseGridRoom room)
    {
        var inside = room.brushes[0].getBounds();
        room.addBrushWindingPointsToBounds(ref inside);
        inside.expand(0.002);
        // The two lists run in parallel: a box belongs to the piece with the same index.
        foreach (var (piece, box) in room.furniture.Zip(room.furnitureBounds))
        {
            if (!inside.isInside(box.Min) || !inside.isInside(box.Max)) yield return $"{piece.Name} stands in a wall";
            if (!piece.Name.StartsWith("Lamp") && Math.Abs(box.Min.Y - room.floorHeight) > 0.001f) yield return $"{piece.Name} floats";
        }
        if (room.getFirstRoomType() == RoomType.Default) yield break;
        // From each of its doors to the next and at last to its middle, without a way round through other rooms.
        var doors = room.holes.Select(x => house.doorInfos[x]).Where(x => x.type == HoleType.Door)
            .Select(x => house.Object.Point(x.brush.myBB.getCenter() with { y = room.floorHeight })).ToArray();
        var path = new NavPath();
        // With doors A and B the pairs are A to B and B to the middle; with one door just that
        // door to the middle; without doors nothing is walked.
        foreach (var (from, to) in doors.Zip([.. doors.Skip(1), house.Object.Point(inside.getCenter() with { y = room.floorHeight })]))
        {
            Navigation.FindPath(from, to, path);
            // A copy, since expanding the bounds in place would widen them with each further pair.
            var around = new dBounds(inside);
            around.expand(0.5);
            // A path that cannot arrive ends short of its goal. A door must be reached within 0.3
            // m; the middle may have furniture on it, so 1.4 m is near enough. Corners more than
            // half a metre outside the room mean a detour through another.
            if (Vector3.Distance(path.Corners[^1], to) > (doors.Contains(to) ? 0.3f : 1.4f)
                || path.Corners.ToArray().Any(x => !around.isInside(house.Object.InversePoint(x))))
                yield return $"no way from {from} to {to} past {string.Join(", ", room.furniture.Select(x => x.Name))}";
        }
    }

    [Fact]
    public void A_house_knows_its_holes_and_walls_and_the_list_hands_out_a_lamp()
    {
        var house = Room('.');
        dVec3 door = house.geometry.doors[0].myBB.getCenter(), window = house.geometry.windows[0].myBB.getCenter();
        Assert.True(house.isPointInsideAnyDoorBrush(door, 0) && house.isPointInsideAnyWindowBrush(window, 0));
        // With a margin of 0.15 the door's own centre no longer counts as inside, so the margin
        // narrows the brush.
        Assert.False(house.isPointInsideAnyDoorBrush(door, 0.15) || house.isPointInsideAnyWindowBrush(door, 0));
        var walls = RoomOutlines.calcEdgeLensPolyXZ(house.hRooms[0].corners.ConvertAll(corner => (Vector3)corner));
        Assert.Equal([4, 4, 6.8f, 6.8f], walls.Select(x => MathF.Round(x, 2)).Order());

        var lamp = HouseFurniture.getFurnitureList().spawnRandomLampAt(new(1, 2, 3));
        Assert.True(lamp.Active && lamp.GetBelow<Light>(inactive: false) && lamp.Position == new Vector3(1, 2, 3));
    }
}

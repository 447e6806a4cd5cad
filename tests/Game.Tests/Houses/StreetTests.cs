/*
 * Opens the street of test houses and checks that they can be used: by path finding, by comparing
 * the data of rooms, stairs and doors, and by walking and shooting as the player. The constructor
 * loads the scene anew for each test with seed 0. Goals lists the places to reach in a house from
 * the bottom up, which the navigation test tries one by one and the walking test only at the last.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>The houses that maps are made of, as they stand in their street. Opening it takes a while, so each test does much.</summary>
public class StreetTests : GameTest
{
    readonly TestPlayer tester = new();

    static MovementControllerTarnwick player => MovementControllerTarnwick.Singleton;

    public StreetTests() => OpenStreet(seed: 0);

    /// <summary>The seed decides on the furniture.</summary>
    void OpenStreet(int seed)
    {
        // The seed must be set before the scene loads, since furniture is chosen then.
        using var chance = Rng.Seeded(seed);
        Play("Test_Houses");
        PlacementCheck.run(Scenes.Find("Test_Houses"));
        Assert.DoesNotContain(log, x => x.StartsWith("Error"));
    }

    /// <summary>
    /// Several objects may bear the name, so the first active one is taken.
    /// </summary>
    static HouseGrid Named(string name) => World.Named(name).First(x => x.Active).GetBelow<HouseGrid>(inactive: false);

    /// <summary>
    /// The street runs along x at z = 0, so a house's x alone gives the spot before it.
    /// </summary>
    static Vector3 StreetBefore(HouseGrid house) => house.Object.Parent.Position with { Y = 0, Z = 0 };

    /// <summary>A step inside each door and beyond the top of each flight, from the ground up.</summary>
    static IEnumerable<Vector3> Goals(HouseGrid house)
    {
        var goals = new List<Vector3>();
        foreach (var box in house.geometry.doors)
            foreach (int side in (int[])[-1, 1])
            {
                // The largest axis is 0 or 2, so 2 minus it is the other horizontal one. A door
                // that is wide along x has axis 0 and is crossed along 2, which is z, with a goal
                // 0.7 to either side.
                Vector3 across = HouseBoxes.unitAlong(2 - box.myBB.getLargestAxisExceptY());
                goals.Add((Vector3)(box.myBB.getCenter() with { y = box.myBB.mins.y }) + across * side * 0.7f);
            }
        foreach (var box in house.geometry.stairsUps)
        {
            int axis = box.myBB.getLargestAxisExceptY();
            var top = box.myBB.getCenter() with { y = box.myBB.maxs.y };
            // A reversed flight ends at the high end of its axis, others at the low end, and the
            // goal lies 0.7 beyond that.
            top[axis] = box.stairsDef.bReverseDirection ? box.myBB.maxs[axis] + 0.7 : box.myBB.mins[axis] - 0.7;
            goals.Add(top);
        }
        // Heights are compared within the house before the points go to the world. The last one is
        // the top, on which the walking test relies.
        return goals.OrderBy(goal => goal.Y).Select(house.Object.Point);
    }

    /// <summary>The faces of a closed solid cover as much seen from one side as from the other.</summary>
    public static double GapIn(Mesh mesh) => mesh.Triangles.Chunk(3)
        .Select(t => Array.ConvertAll(t, i => new Geometry.dVec3(mesh.Positions[i])))
        .Aggregate(Geometry.dVec3.zero, (sum, p) => sum + (p[1] - p[0]).crossProduct(p[2] - p[0]) / 2).len();

    static bool HasWay(Vector3 from, Vector3 to)
    {
        var path = new NavPath();
        // The path's end is compared as well, because it may stop at a place merely near the goal.
        // Corners are read only once a path was found.
        return Navigation.FindPath(from, to, path) && path.Status == NavPathStatus.Complete && (path.Corners[^1] - to).Length() < 0.5f;
    }

    [Fact]
    public void Soldiers_get_everywhere_and_every_room_is_known_for_what_it_is()
    {
        // Faults are gathered rather than asserted singly, so one run reports those of all houses.
        var faults = new List<string>();
        Assert.Equal(Templates.Names.Count(name => name.StartsWith("House_")), HouseGrid.allHouseGrids.Count);
        foreach (var house in HouseGrid.allHouseGrids)
        {
            foreach (var goal in Goals(house))
                check(HasWay(StreetBefore(house), goal), $"no way to {house.Object.InversePoint(goal)}");
            foreach (var room in house.hRooms)
            {
                var first = room.brushes[0].nodeGroup;
                check(room.corners.Count == 4, $"room {room.roomIndex} has {room.corners.Count} corners");
                // The cell that a room's first brush came from must still carry the same flood
                // number.
                check(house.gridFloods[first.x, first.y, first.floor] == first.flood, $"stairs gave room {room.roomIndex} away");
            }
            // Stairs with a room index of -1 have no room to compare.
            foreach (var stairs in house.geometry.stairsUps.Where(x => x.roomIndex != -1))
                check(house.hRooms[stairs.roomIndex].brushes[0].floodIndex == stairs.floodIndex, "stairs are linked to another room");
            foreach (var hole in house.doorInfos.Where(x => x.type != HoleType.Stairs))
                check(hole.roomA != -1, $"a {hole.type} of no room");
            foreach (var part in house.geometry.parts.Where(x => x.Name.StartsWith("MainHouse")))
                check(GapIn(part.Mesh) < 1e-4, $"{part.Name} has a gap of {GapIn(part.Mesh)} square metres");
            check(house.doorInfos.Count(x => x.doorRef) == house.geometry.doorLeaves.Count, "a door does not know its hole");

            void check(bool good, string fault)
            {
                if (!good) faults.Add($"{house.Object.Parent.Name}: {fault}");
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Fact]
    public void The_player_walks_from_the_street_up_every_flight_and_back()
    {
        var stuck = new List<string>();
        foreach (string name in (string[])["House_Mill", "House_Desert_Large", "House_Desert_Court", "House_Tower", "House_Bakery"])
            walk(Named(name), 0);
        // PELLAN_WALKS adds walks through all houses with other furniture: 3 means seeds 3, 2 and
        // 1. Without it only the five houses above are walked.
        for (int seed = int.Parse(Environment.GetEnvironmentVariable("PELLAN_WALKS") ?? "0"); seed > 0; seed--)
        {
            OpenStreet(seed);
            foreach (var house in HouseGrid.allHouseGrids) walk(house, seed);
        }
        Assert.True(stuck.Count == 0, string.Join('\n', stuck));

        void walk(HouseGrid house, int seed)
        {
            Vector3 street = StreetBefore(house), top = Goals(house).Last();
            player.Object.Position = street + Vector3.UnitY * 1.3f;
            // If the way up fails, the way back is not tried, so the reported place is where the
            // player got stuck.
            if (!tester.WalkTo(top, seconds: 200) || !tester.WalkTo(street, seconds: 200))
                stuck.Add($"seed {seed}, {house.Object.Parent.Name}: at {house.Object.InversePoint(player.Object.Position)}");
        }
    }

    [Fact]
    public void A_recorded_walk_leads_from_the_street_to_the_top_of_the_mill_and_back()
    {
        var mill = Named("House_Mill").Object.Parent;
        var replay = new InputReplay(Path.Combine(Content.Folder, "../tests/Game.Tests/Houses/mill.txt"));
        (player.Object.Position, player.rotation.Y) = (mill.Point(new(0, 1.3f, 11)), mill.EulerAngles.Y + 180);
        float highest = 0;

        for (int frame = 0; frame < 28 / Time.Step; frame++)
        {
            // Input is posted before the frame that is to use it.
            replay.Post(frame * Time.Step);
            Frames();
            highest = Math.Max(highest, tester.Feet.Y);
        }

        Assert.Equal(6.65f, highest, 0.1f);
        Assert.InRange((tester.Feet - mill.Point(new(0, 0, 11))).Length(), 0, 1);
    }

    [Fact]
    public void Doors_swing_and_close_and_bullets_know_what_they_hit()
    {
        var inn = Named("House_Inn").Object.Parent;
        Assert.True(Physics.Ray(inn.Point(new(0, 1.5f, 8)), -inn.Forward, out var door, 5));
        var hinge = door.Object.Get<HingeJoint>();
        player.Object.Position = inn.Point(new(0, 1.3f, 7));
        // The narrow limit makes him stop just behind the door, where it must still stand open. He
        // then walks on, and it has 600 frames to close.
        Assert.True(tester.WalkTo(inn.Point(new(0, 0.25f, 3.6f)), within: 0.2f));
        Assert.InRange(Math.Abs(hinge.Angle), 45, 91);
        Assert.True(tester.WalkTo(inn.Point(new(0, 0.25f, 2))));
        Frames(600);
        Assert.InRange(hinge.Angle, -3, 3);

        (Vector3 at, MatterType matter)[] front =
            [(new(0, 1.5f, 5), MatterType.Wood), (new(1.4f, 0.6f, 5), MatterType.Default), (new(2.8f, 1.4f, 5), MatterType.Wood),
             (new(2.5f, 2.1f, 5), MatterType.Glass)];
        foreach (var (at, matter) in front)
        {
            Assert.True(Physics.Ray(inn.Point(at), -inn.Forward, out var hit, 2));
            // The point stands on both sides so that a failure tells which one it was.
            Assert.Equal((at, matter), (at, RayMeshFast.getMatterTypeForRaycastHit(hit)));
        }

        Assert.True(Physics.Ray(inn.Point(front[3].at), -inn.Forward, out var pane, 2));
        player.Object.Position = inn.Point(new(2.5f, 1.3f, 9));
        Assert.True(tester.Shoot(pane.Object, until: () => !pane.Object.Active, seconds: 10));
        // With the pane gone, nothing may stop a ray at its place. The ray is shorter than before,
        // 1.2 instead of 2, so that things further inside do not count.
        Assert.False(Physics.Ray(inn.Point(front[3].at), -inn.Forward, out _, 1.2f));
    }
}

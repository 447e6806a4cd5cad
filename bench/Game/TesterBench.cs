/*
 * Walks the test player through the houses first, then plays the depot once for each seed from 1
 * to 12, and ends with the errors and exceptions that the log has counted. Both parts load their
 * scene through Open, which runs frames until the game is ready, and then steer the player with a
 * TestPlayer. Results are printed as they come; a room that is not reached does not stop the run.
 */
using System.Numerics;
using Pellan.Engine;
using Pellan.Game;
using Pellan.Game.Tests;
using Pellan.Geometry;

/// <summary>The test player at length: into every room of every kind of house, and against the depot's guards with many seeds.</summary>
static class TesterBench
{
    const int Seeds = 12;

    static MovementControllerTarnwick Player => MovementControllerTarnwick.Singleton;

    public static void Run()
    {
        Houses();
        for (int seed = 1; seed <= Seeds; seed++) Depot(seed);
        Console.WriteLine($"errors {Log.Errors}, exceptions {Log.Exceptions}");
    }

    static void Houses()
    {
        Open("Test_Houses");
        double time = NavigationLevelBench.Milliseconds(Navigation.Build);
        Console.WriteLine($"mesh of {HouseGrid.allHouseGrids.Count} houses: {time:0} ms (under 1000)");
        var (tester, path) = (new TestPlayer(), new NavPath());
        var street = Player.Object.Position;
        int rooms = 0, reached = 0;
        foreach (var house in HouseGrid.allHouseGrids)
            foreach (var room in house.hRooms.Where(x => x.gFloor.Count > 0))
            {
                // The largest piece of floor may lie in or behind furniture: then the next will do.
                var middles = room.gFloor.OrderByDescending(ExtentOf).Select(x => house.Object.Point(x.winding.getCenter())).ToList();
                // Ways are sought from the street where the player began, though he walks on from
                // wherever the last room left him. If no piece has a complete way the largest is
                // taken, and the check below then reports it.
                var middle = middles.FirstOrDefault(HasWay, middles[0]);
                string name = $"{house.Object.Parent.Name}, room {room.roomIndex} on floor {room.floorIndex} at {middle:0.0}";
                rooms++;
                if (!HasWay(middle)) Console.WriteLine($"  no way to {name}");
                else if (tester.WalkTo(middle, seconds: 200)) reached++;
                else
                {
                    Console.WriteLine($"  caught at {tester.Feet:0.0} on the way to {name}");
                    Player.setPosition(street, false);
                }
            }
        Console.WriteLine($"he walked into {reached} of {rooms} rooms");

        bool HasWay(Vector3 goal) => Navigation.FindPath(street, goal, path) && path.Status == NavPathStatus.Complete;
    }

    /// <summary>
    /// Width times depth of the box around the floor, not its true area: a triangle with legs of 4
    /// and 3 counts as 12. It serves to sort the pieces.
    /// </summary>
    static float ExtentOf(BrushSide floor)
    {
        var size = floor.winding.p.Aggregate(Bounds.Empty, (box, point) => box.With(point)).Size;
        return size.X * size.Z;
    }

    static void Depot(int seed)
    {
        // Seeded before the scene loads, so that random numbers drawn from Rng while loading
        // depend on the seed too.
        Rng.Seed(seed);
        Open("Test_Soldiers");
        var tester = new TestPlayer(seed);
        float start = Time.Now;
        bool won = tester.HuntDown(300);
        Console.WriteLine($"depot with seed {seed,2}: {(won ? "won" : $"LOST at {tester.Feet:0.0}")} after {Time.Now - start,3:0} s, "
            + $"health {Player.curHealth,3}, deaths {Player.deaths}");
    }

    static void Open(string scene)
    {
        Scenes.Load(scene);
        // One frame runs before the flag is first read. The loop has no limit, so the scene must
        // be one that gets ready.
        do Loop.Frame(0.02);
        while (!MapDef.bGameReady);
        if (MessageBoxYesNoAd.isVisible()) MessageBoxYesNoAd.Singleton.onClickedNo();
    }
}

/*
 * Plays the arena of falling tiles through its map, player and bot singletons, and the menu's
 * animal stand through its buttons. Shape, size and number of bots are static settings that have
 * to be set before the scene loads, which is why tests assign them first and then call openArena.
 * After that, frames are run with wait, hold or until, and tests may change a tile's remaining
 * life or move an animal to bring on a fall or a win quickly.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>The falling tiles, and the menu's stand that sells the animals for them.</summary>
public class AnimalArenaTests : MatchTest
{
    static MapDef_Kestrove arena => MapDef_Kestrove.Singleton;
    static PlayerAnimalController animal => PlayerAnimalController.Singleton;

    /// <summary>
    /// A circle 10 across has an area of about 78.5, which fits its 79 tiles; the square of 4 has 4
    /// x 4 = 16. NotSet gives no floor at all, and the game still has to start.
    /// </summary>
    [Theory]
    [InlineData(ShapeType.Square, 4, 16)]
    [InlineData(ShapeType.Circle, 10, 79)]
    [InlineData(ShapeType.CircleInCircle, 10, 70)]
    [InlineData(ShapeType.NotSet, 10, 0)]
    public void TheFloorHasItsShapeAndEverybodyATileOfHisOwn(ShapeType shape, int size, int count)
    {
        (MapDef_Kestrove.arenaType, MapDef_Kestrove.arenaSize) = (shape, size);
        openArena(bots: 4);
        Assert.Equal(count, arena.tiles.Count);
        // The player and four bots make five, each on a tile used once; without tiles the count is
        // 0.
        Assert.Equal(Math.Min(count, 5), arena.tiles.Count(x => x.useCount == 1));
        Assert.True(!MovementControllerTarnwick.Singleton && !MapDef.bGameReady && standing == "5/5");
    }

    [Fact]
    public void ARectangleIsAboutAsLargeAsItsSquareAndATileServesThreeAtMost()
    {
        (MapDef_Kestrove.arenaType, MapDef_Kestrove.arenaSize) = (ShapeType.Rect, 4);
        openArena(bots: 0);
        int rows = arena.tiles.Max(x => x.x) + 1;
        // The columns are 16 divided by the rows, rounded down. With 5 rows that is 3 columns and
        // 15 tiles, so the area may be slightly under 16.
        Assert.Equal((true, rows * (16 / rows)), (rows is >= 3 and <= 6, arena.tiles.Count));
        // Starts at 1 because the player already holds a place. Each call that finds a tile uses
        // up another, until all tiles have three; 15 tiles give 45.
        int places = 1;
        while (arena.getRandomSpawn()) places++;
        // With every place used, the position falls back to one metre above the first tile.
        Assert.Equal((3 * arena.tiles.Count, arena.tiles[0].Object.Position + Vector3.UnitY), (places, arena.getRandomSpawnPos()));
    }

    [Fact]
    public void HeSteersByTheCameraAndJumpsAsHighAtAnyFrameRate()
    {
        MapDef_Kestrove.arenaType = ShapeType.Square;
        openArena(bots: 0);
        animal.Object.Position = new(8, 0, 8);
        wait(0.2f);
        hold("D", 1);
        Assert.True(isAt(animal, new(10, -0.1f, 8), 0.1f) && animal.Object.Forward.X > 0.99f, $"He is at {animal.Object.Position}");
        // With the camera turned by 90 degrees, W leads towards negative X, so he walks back from
        // 10 to 8 with the camera behind him at a larger X.
        animal.camYaw = 90;
        hold("W", 1);
        Assert.True(isAt(animal, new(8, -0.1f, 8), 0.1f) && animal.cam.Object.Position.X > 10);
        // Long-lived tiles keep the floor under him through both series of jumps.
        foreach (var tile in arena.tiles) tile.remLifeTime = 100;
        foreach (double frame in new[] { 0.02, 0.005 })
        {
            float highest = 0;
            animal.onKeyDown(ButtonAction.Jump);
            // The loop's last clause runs after the frame, so highest includes the position just
            // reached. One second is 50 frames of 0.02 or 200 of 0.005, and the peak must fall in
            // the same range.
            for (double time = 0; time < 1; time += frame, highest = Math.Max(highest, animal.Object.Position.Y)) Loop.Frame(frame);
            Assert.InRange(highest, 1.25f, 1.45f);
        }
    }

    [Fact]
    public void TheCameraNeitherSinksIntoTheFloorNorFallsThroughItAfterHim()
    {
        openArena(bots: 0);
        var eye = animal.cam.Object;
        animal.camPitch = -80;
        wait(0.1f);
        Assert.True(eye.Position.Y > 0.5f && !PlayerAnimalController.bFallenOut, "he only looks up");
        animal.camPitch = 45;
        foreach (float depth in new[] { 1, 3, 20 })
        {
            animal.Object.Position = animal.Object.Position with { Y = -depth };
            wait(0.02f);
            var (from, to) = (eye.Position, animal.Object.Position);
            // The point where the line from camera to animal crosses the floor at height 0. With
            // the camera at 3 and him at -1 it lies 3 / 4 of the way along.
            var hole = Vector3.Lerp(from, to, from.Y / (from.Y - to.Y));
            // Giving the hole his own height leaves only the sideways distance to compare. Beyond
            // 0.8 m, the sight line would pass through a neighbouring tile instead of the gap he
            // fell through.
            Assert.True(from.Y > 2 && isAt(animal, hole with { Y = to.Y }, 0.8f), $"{depth} m down he is hidden");
        }
    }

    [Fact]
    public void WhoeverStandsStillFallsAndTheNextGameBegins()
    {
        openArena(bots: 0);
        // Kept because arena returns the current singleton; the old map turning false shows that
        // the next game has been loaded.
        var first = arena;
        arena.findTileForPos(animal.Object.Position).remLifeTime = 0;
        wait(4.5f);
        Assert.Equal("YOU HAVE FALLEN DOWN!", centerTextsUntil(() => standing == "OUT", 3));
        Assert.Equal("YOU HAVE FALLEN DOWN!|NEXT GAME IN 3...|NEXT GAME IN 2...|NEXT GAME IN 1...",
            centerTextsUntil(() => !first, 8).Replace("|NEXT GAME IN 0...", ""));
        // The 0 may or may not be on screen for a frame before the scene changes, so it is removed
        // before comparing.
        until(() => arena.isUnderWay(), 2);
        Assert.True(!PlayerAnimalController.bFallenOut && CoinsSystem.getTotal() == 0);
    }

    [Fact]
    public void BotsRoamUntilTheyFallAndTheLastAnimalWinsOnce()
    {
        openArena(bots: 6);
        var mine = arena.findTileForPos(animal.Object.Position);
        HashSet<FallingTile> visited = [];
        // The condition also acts on the game each frame: it renews the player's tile and puts him
        // back on it, so he outlasts the bots. After 36 s it pushes the remaining bots down, which
        // brings the win before the limit of 40.
        until(() =>
        {
            mine.remLifeTime = 1;
            animal.Object.Position = mine.Object.Position;
            visited.UnionWith(KestroveAI.ais.Select(x => x.curTile));
            if (arena.timeSpentOnMap > 36)
                foreach (var guest in KestroveAI.ais) guest.Object.Position -= Vector3.UnitY * 5;
            return arena.bWon;
        }, 40);
        Assert.True(visited.Count > 20 && arena.timeSpentOnMap > 12, $"{visited.Count} tiles in {arena.timeSpentOnMap} s");
        // Falling after the win must neither replace the message nor change the 10 coins.
        animal.Object.Position -= Vector3.UnitY * 20;
        wait(1);
        Assert.Equal(("YOU WON! GOOD JOB!", 10), (centerText, CoinsSystem.getTotal()));
    }

    [Fact]
    public void FromTheMenuHeWinsByKeysOnTheTileThatLastsLongest()
    {
        MapDef_Kestrove.arenaType = ShapeType.Square;
        StartMission("Map_Kestrove");
        until(() => arena.isUnderWay(), 2);
        wait(0.5f);
        Assert.Equal("5/5", standing);
        var safest = arena.tiles.Where(x => isAt(animal, x.Object.Position, 10)).MaxBy(x => x.remLifeTime);
        // Ten more seconds on a tile he can reach in time make it outlast the others.
        safest.remLifeTime += 10;
        until(() =>
        {
            var way = (safest.Object.Position - animal.Object.Position).Flat();
            // He walks along whichever axis has the longer way left, in short presses, and stops
            // within 0.3 m. The keys fit the axes only while the camera is unturned.
            if (way.Length() > 0.3f) hold(MathF.Abs(way.X) > MathF.Abs(way.Z) ? way.X > 0 ? "D" : "A" : way.Z > 0 ? "W" : "S", 0.1f);
            return arena.bWon || PlayerAnimalController.bFallenOut;
        }, 45);
        Assert.Equal(("YOU WON! GOOD JOB!", "1/1"), (centerText, standing));
    }

    [Fact]
    public void APauseStopsTilesAndBotsAndSwallowsAJump()
    {
        openArena(bots: 4);
        var falling = arena.tiles.First(x => x.useCount == 0);
        (falling.stage, falling.remLifeTime) = (TileStage.Shaking, 0);
        wait(1);
        Assert.True(falling.Object.Position.Y < -1 && !arena.findTileForPos(falling.x, falling.y) && Input.CursorLocked);
        animal.onKeyDown(ButtonAction.Pause);
        wait(0.1f);
        // Comparing the matrices of every limb, and not just positions, also catches an animation
        // that runs on during the pause.
        var before = places();
        animal.onKeyDown(ButtonAction.Jump);
        wait(1);
        Assert.Equal(before, places());
        // A jump left in the flag would be carried out as soon as the game went on.
        Assert.False(Input.CursorLocked || PlayerInputListener.bJumpOnceFlag);

        List<Matrix4x4> places() => [falling.Object.LocalToWorld, .. limbs(animal), .. KestroveAI.ais.SelectMany(limbs)];
        static IEnumerable<Matrix4x4> limbs(Component body) => below(body.Object).Select(x => x.LocalToWorld);
        static IEnumerable<SceneObject> below(SceneObject whole) => whole.Children.SelectMany(below).Prepend(whole);
    }

    [Fact]
    public void ABoughtAnimalStaysChosenAndIsTheOneHePlays()
    {
        openMenu();
        Clicks("btnAnimals", "btnPrevAnimal", "btnLock", "btnYes");
        Assert.Equal(("AN_Penguin", "100C"), (shown, UIAnimalSelect.Singleton.lockPrice.Value));
        Assert.Equal("Sorry, you don't have enough coins!", question);
        // He leaves without having paid, so the stand goes back to the cat.
        Clicks("btnYes", "btnLeaveAnimals");
        Assert.Equal("AN_Cat", shown);

        CoinsSystem.addCoins(130);
        Clicks("btnAnimals", "btnNextAnimal", "btnLock", "btnYes", "btnYes", "btnNextAnimal", "btnLock", "btnAd");
        // The first animal costs 100 of the 130 coins; the second is unlocked by the ad and leaves
        // the 30 alone.
        Assert.Equal(("Animal unlocked for totally free today!", 30), (question, CoinsSystem.getTotal()));
        Assert.False(UIAnimalSelect.Singleton.lockIcon.Active);
        // He leaves while looking at a further animal that he has not unlocked. The menu and the
        // arena must still show AN_Chicken, even after new scenes are loaded.
        Clicks("btnYes", "btnNextAnimal", "btnLeaveAnimals");

        openMenu();
        Assert.Equal("AN_Chicken", shown);
        openArena(bots: 0);
        Assert.Equal("AN_Chicken", animal.am.anim.Name);
    }

    static string standing => UICanvasMobile.Singleton.timeLeft.txtTimeLeft.Value;
    static string shown => AnimalViewer.Singleton.instance.Name;

    static void openArena(int bots)
    {
        // A fixed seed makes the random choices repeat from run to run.
        Rng.Seed(1);
        MapDef.setting_enemiesCount = bots;
        Scenes.Load("Map_Kestrove");
        until(() => arena && arena.isUnderWay(), 2);
        wait(0.1f);
    }

    static void openMenu()
    {
        Scenes.Load("MainMenu");
        wait(1);
    }
}

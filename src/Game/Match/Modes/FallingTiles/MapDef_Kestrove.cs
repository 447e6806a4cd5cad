/*
 * Runs a match on a floor of falling tiles, in place of the usual set-up of MapDef. The base
 * OnFrame calls spawnEnemies again and again until it clears bWantToCallSpawnEnemies; it then lays
 * the floor, places the player and makes the bots, in that order, because the starting places are
 * taken from the tiles. The bots enter themselves in KestroveAI.ais and leave it when they are
 * destroyed. OnFrame turns the length of that list into the standing, and refreshPosTxt declares
 * the win when nobody else is left.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// NotSet lays no tile at all, because shapeHas refuses every cell.
/// </summary>
public enum ShapeType { NotSet, Square, Circle, CircleInCircle, Rect }

/// <summary>The animals' arena: lays tiles that fall one by one, and puts player and bots on them. The last one wins.</summary>
public class MapDef_Kestrove : MapDef
{
    const float TileWidth = 2;
    /// <summary>
    /// The bots join the list in their own first frame, so at the start the player seems to be
    /// alone. Without this delay that would count as a win.
    /// </summary>
    const float EarliestWin = 2;                // seconds of play
    /// <summary>
    /// Out stands in for both numbers of the standing. Real ones are at least 0 and 1, so it cannot
    /// be mistaken for a count.
    /// </summary>
    const int Prize = 10, Out = -2;

    public static new MapDef_Kestrove Singleton;
    public static ShapeType arenaType = ShapeType.CircleInCircle;
    /// <summary>Tiles along a side.</summary>
    public static int arenaSize = 10;
    /// <summary>Whoever is below this height has fallen out.</summary>
    public static float OUTSIDE_AREA_LEVEL = -3;

    public FallingTile pfb_tile;

    /// <summary>Those that have fallen too.</summary>
    [NotStored] public readonly List<FallingTile> tiles = [];

    int savedPos, savedCnt;

    /// <summary>Its player is an animal, and stands in the scene.</summary>
    protected override bool hasFirstPersonPlayer => false;

    public override void OnCreate()
    {
        base.OnCreate();
        Singleton = this;
    }

    public override void OnFrame()
    {
        base.OnFrame();
        // After a win a fall no longer shows OUT.
        if (PlayerAnimalController.bFallenOut && !bWon) refreshPosTxt(Out, Out);
        else refreshPosTxt(KestroveAI.ais.Count, KestroveAI.ais.Count + 1);
    }

    /// <summary>
    /// This mode's spawnEnemies lifts the cover itself and does not set bGameReady, so the flag of
    /// the set-up has to answer.
    /// </summary>
    public override bool isUnderWay() => !bWantToCallSpawnEnemies;

    public override void spawnEnemies()
    {
        // Returning here leaves bWantToCallSpawnEnemies set, so the next frame tries again.
        // Nothing may be made before this check, or each attempt would make it once more.
        if (!ItemDef.hasAnyAnimal() || !PlayerAnimalController.Singleton || !UICanvasMobile.Singleton)
        {
            Log.Info("Have to wait a hile more for alls cenes to load");
            return;
        }
        timeLeftNow = setting_timeLeft;
        refreshTimeLeftGUI();
        bWantToCallSpawnEnemies = false;
        layFloor();
        PlayerAnimalController.Singleton.respawnPlayer(getRandomSpawnPos());
        for (int i = 0; i < setting_enemiesCount; i++) spawnBot();
        UICanvasMobile.setCenterTextSafe("Stay on the platforms for the longest time to win the game!", 3);
        UIScaler.resetUIScale();
        UICanvasLoadingScreen.startFadeOutSafe(0.5f);
    }

    /// <summary>
    /// Turns a position into the nearest cell: 4.9 / 2 = 2.45 gives cell 2. An exact half goes to
    /// the even neighbour, so 3 / 2 = 1.5 gives 2 and 5 / 2 = 2.5 gives 2 as well.
    /// </summary>
    public FallingTile findTileForPos(Vector3 p) => findTileForPos((int)MathF.Round(p.X / TileWidth), (int)MathF.Round(p.Z / TileWidth));

    /// <summary>Null where there is none, or it has let go.</summary>
    public FallingTile findTileForPos(int x, int y)
    {
        foreach (var tile in tiles)
            if (tile.x == x && tile.y == y && tile.stage != TileStage.Falling) return tile;
        return null;
    }

    public void spawnTile(int x, int y)
    {
        var tile = pfb_tile.Object.Clone(new Vector3(x, 0, y) * TileWidth, pfb_tile.Object.Rotation).Get<FallingTile>();
        (tile.x, tile.y) = (x, y);
        tiles.Add(tile);
    }

    /// <summary>No tile is taken twice before all were taken once, and none more than three times.</summary>
    public FallingTile getRandomSpawn()
    {
        int start = Rng.Range(0, tiles.Count);
        // Each round accepts tiles with exactly that many uses, going once around the floor from a
        // random start. With 4 tiles there is room for 12 animals; the next one gets null, and
        // getRandomSpawnPos falls back on the first tile.
        for (int used = 0; used < 3; used++)
            for (int i = 0; i < tiles.Count; i++)
            {
                var tile = tiles[(start + i) % tiles.Count];
                if (tile.useCount != used) continue;
                tile.useCount++;
                return tile;
            }
        return null;
    }

    public Vector3 getRandomSpawnPos()
    {
        // An empty floor has to be caught here, since the fallback below reads the first tile.
        if (tiles.Count == 0) return Vector3.Zero;
        var tile = getRandomSpawn();
        return (tile ? tile : tiles[0]).Object.Position + Vector3.UnitY;
    }

    /// <summary>The standing: <paramref name="np"/> others among <paramref name="nc"/> animals. Only a change of it can win.</summary>
    public void refreshPosTxt(int np, int nc)
    {
        if (np == savedPos && nc == savedCnt) return;
        if (nc == 1 && timeSpentOnMap > EarliestWin && !PlayerAnimalController.bFallenOut && !bWon) win();
        (savedPos, savedCnt) = (np, nc);
        // Shows the place he would take by falling now: with 4 others up it reads 5/5, then 4/4
        // when one of them drops.
        if (UICanvasMobile.Singleton) UICanvasMobile.Singleton.setTimeLeftString(savedCnt == Out ? "OUT" : $"{savedPos + 1}/{savedCnt}");
    }

    void layFloor()
    {
        int rows = arenaSize, columns = arenaSize;
        if (arenaType == ShapeType.Rect)
        {
            rows = Rng.Range(3, 7);
            // Keeps the number of tiles near that of the square: size 10 with 4 rows gives 25
            // columns. The lower bound matters for small sizes, as 2 * 2 / 3 would leave a single
            // column.
            columns = Math.Max(2, arenaSize * arenaSize / rows);
        }
        for (int x = 0; x < rows; x++)
            for (int y = 0; y < columns; y++)
                if (shapeHas(x, y)) spawnTile(x, y);
    }

    static bool shapeHas(int x, int y)
    {
        // Whole-number division: size 10 has its middle at 5, and the ring keeps distances from 10
        // / 3 - 1 = 2 up to 5. Below size 6 the inner bound is 0 or less, so the ring has no hole.
        int middle = arenaSize / 2;
        float distance = new Vector2(x - middle, y - middle).Length();
        return arenaType switch
        {
            ShapeType.Square or ShapeType.Rect => true,
            ShapeType.Circle => distance <= middle,
            ShapeType.CircleInCircle => distance <= middle && distance >= arenaSize / 3 - 1,
            _ => false,
        };
    }

    void spawnBot()
    {
        var bot = new SceneObject("Enemy");
        // Comes before KestroveAI, which needs this component and fetches it in its first frame.
        bot.Add<AnimalMovement>().setModel(ItemDef.getRandomAnimalIndex());
        (bot.Position, bot.EulerAngles) = (getRandomSpawnPos() + Vector3.UnitY, new(0, Rng.Range(0, 360), 0));
        bot.Add<KestroveAI>();
    }

    void win()
    {
        // Set first: it stops a second prize and keeps the standing from turning to OUT.
        bWon = true;
        UICanvasMobile.setCenterTextSafe("YOU WON! GOOD JOB!", 20);
        CoinsSystem.addCoins(Prize);
        UISounds.playRewardSafe();
        PlayerAnimalController.setupNextMatchCountdown(3);
    }
}

using System.Numerics;

namespace Pellan.Game;

/// <summary>A bot of the animals' arena. It goes from tile to tile as its temper says, and is blind to their cracks.</summary>
[Needs<AnimalMovement>]
public class KestroveAI : Component
{
    const float TurnSpeed = 180, LongestRest = 5;

    /// <summary>Those who are still up.</summary>
    public static readonly List<KestroveAI> ais = [];

    static readonly (int x, int y)[] dirs = [(0, 1), (1, 1), (1, 0), (1, -1), (0, -1), (-1, -1), (-1, 0), (-1, 1)];
    static readonly (int jump, int rest, int turn)[] tempers = [(100, 0, 50), (0, 0, 100), (0, 0, 0), (10, 0, 10), (0, 0, 50), (0, 0, 10)];

    /// <summary>Per cent, on entering a tile.</summary>
    [NotStored] public int chanceToJump, chanceToRest, chanceToRandomDir;
    /// <summary>The neighbouring cell that it heads for.</summary>
    [NotStored] public int dX = 1, dY;
    /// <summary>The one that it last stood on.</summary>
    [NotStored] public FallingTile curTile;

    AnimalMovement am;
    float restTime;

    public override void OnFirstFrame()
    {
        ais.Add(this);
        int temper = Rng.Range(0, 10);
        if (temper < tempers.Length) (chanceToJump, chanceToRest, chanceToRandomDir) = tempers[temper];
        else (chanceToRandomDir, chanceToRest, chanceToJump) = (Rng.Range(0, 101), Rng.Range(0, 101), Rng.Range(0, 101));
        am = Get<AnimalMovement>();
    }

    public override void OnPhysicsStep()
    {
        if (PauseState.bPaused) return;             // or the player could sit out his rivals in the menu
        var arena = MapDef_Kestrove.Singleton;
        if (Object.Position.Y < MapDef_Kestrove.OUTSIDE_AREA_LEVEL)
        {
            Destroy(Object);
            return;
        }
        var tile = arena.findTileForPos(Object.Position);
        bool jumps = tile && tile != curTile && enter(tile);
        bool walks = curTile && headFor(arena.findTileForPos(curTile.x + dX, curTile.y + dY));
        if (restTime > 0) (restTime, walks) = (restTime - Time.Step, false);
        am.runMovement(walks ? 1 : 0, 0, jumps, Object.Forward, Object.Right);
    }

    public override void OnDestroy() => ais.Remove(this);

    public void setRandomDir() => (dX, dY) = Rng.Pick(dirs);

    public void rotateTowards(float yaw) =>
        Object.EulerAngles = new(0, Maths.MoveTowardsAngle(Object.EulerAngles.Y, yaw, TurnSpeed * Time.Step), 0);

    public void rotateTowards(Vector3 point) => rotateTowards((point - Object.Position).Yaw());

    /// <summary>Makes up its mind anew. True when it wants to jump.</summary>
    bool enter(FallingTile tile)
    {
        curTile = tile;
        bool jumps = Rng.Percent(chanceToJump);
        if (Rng.Percent(chanceToRandomDir)) setRandomDir();
        if (Rng.Percent(chanceToRest)) restTime = Rng.Range(0, LongestRest);
        return jumps;
    }

    /// <summary>False before a gap: it will try another way.</summary>
    bool headFor(FallingTile next)
    {
        if (next) rotateTowards(next.Object.Position);
        else setRandomDir();
        return next;
    }
}

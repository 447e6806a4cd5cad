using System.Numerics;
using Pellan.Engine;
using Pellan.Game;
using Pellan.Game.Tests;
using static Trial;

/// <summary>Plays the game that has just begun as it comes to somebody's mind who has not thought about how it is meant.</summary>
sealed class Newcomer
{
    /// <summary>Seconds without a step or a shot after which an enemy counts as frozen.</summary>
    const float LongestHalt = 90;

    /// <summary>Seconds after which an attacker plays to win in any case: guards need not come to him.</summary>
    const float Patience = 240;

    /// <summary>Metres from his start within which he hides.</summary>
    const float HidesWithin = 45;

    /// <summary>
    /// He does nothing; waits where few can see him; runs to the far end of the map and waits there; goes for the goal and fights on the
    /// way; runs there past everybody without a shot; plays to win.
    /// </summary>
    public static readonly string[] Ways = ["still", "hide", "edge", "rush", "run", "play"];

    readonly MapDef map = MapDef.Singleton;
    readonly Dictionary<VxThirdPersonAI, (Vector3 spot, int shots, float since)> idle = [];
    readonly Vector3 goal;
    readonly float seconds;
    float looksAt;

    public Newcomer(int seed, float seconds)
    {
        (Match, this.seconds) = (new(seed, Watch, 0.025), seconds);
        goal = Floor(map.playerAttackGoal ? map.playerAttackGoal.Object.Position : MiddleOfEnemies());
    }

    public TestMatch Match { get; }

    /// <summary>Enemies who stood about for good while he waited for them, or at the end.</summary>
    public int Frozen { get; private set; }

    /// <summary>Comrades who have taken the player for their enemy.</summary>
    public HashSet<AITargetBase> Turned { get; } = [];

    /// <summary>Those who are left, the nearest first.</summary>
    public static List<VxThirdPersonAI> Enemies =>
        [.. AITargetBase.ai_targets.OfType<VxThirdPersonAI>().Where(Eyes.IsEnemy).OrderBy(DistanceTo)];

    public static float DistanceTo(Component enemy) => Vector3.Distance(enemy.Object.Position, Player.Object.Position);

    /// <summary>Seconds since he last walked or shot.</summary>
    public float IdleFor(VxThirdPersonAI enemy) => idle.TryGetValue(enemy, out var last) ? map.timeSpentOnMap - last.since : 0;

    public void Play(string way)
    {
        var places = way is "hide" or "edge" ? Places(200, new(1)) : [];
        float waits = map.playerAttackGoal ? Math.Min(Patience, seconds) : seconds;
        switch (way)
        {
            case "still": Match.StandStill(waits); break;
            case "hide":
                var near = places.Where(x => Vector3.Distance(x, Player.Object.Position) < HidesWithin).DefaultIfEmpty(Match.Tester.Feet);
                var corner = near.MinBy(x => CountInView(x, places));
                GoAndStay(() => corner, fights: true, waits);
                break;
            case "edge":
                var end = places.DefaultIfEmpty(Match.Tester.Feet).MaxBy(x => Vector3.Distance(x, goal));
                GoAndStay(() => end, fights: false, waits);
                break;
            case "rush" or "run": GoAndStay(() => Match.PlaceToReach() ?? goal, fights: way == "rush", waits); break;
            case "play": break;
            default: throw new ArgumentException($"The ways to play are: {string.Join(", ", Ways)}.");
        }
        CountFrozen();
        Match.Play(seconds);
        CountFrozen();
    }

    /// <summary>A guard may stand where he is until he knows of the player.</summary>
    void CountFrozen()
    {
        bool IsFrozen(VxThirdPersonAI enemy) =>
            IdleFor(enemy) > LongestHalt && (!map.playerAttackGoal || enemy.getTimeSinceSeenEnemy() < LongestHalt);
        if (Match.Outcome == Outcome.Open) Frozen = Math.Max(Frozen, Enemies.Count(IsFrozen));
    }

    /// <summary>Once he is there he defends himself. The place may change on the way.</summary>
    void GoAndStay(Func<Vector3> place, bool fights, float until)
    {
        var tester = Match.Tester;
        bool IsOver() => Match.Outcome != Outcome.Open || map.timeSpentOnMap >= until || PauseState.isAnyWindowVisible();
        while (!IsOver())
        {
            tester.FightsBack = fights;
            if (Player.curVeh && !Player.curVeh.isAlive()) tester.GetOut();
            bool isThere = Player.curVeh ? tester.Drive([place()], seconds: 1, until: IsOver) : tester.WalkTo(place(), 1, seconds: 1);
            tester.FightsBack = true;
            if (isThere) tester.WaitUntil(IsOver, 1);
        }
    }

    void Watch(double frame)
    {
        Loop.Frame(frame);
        if (!map || map.timeSpentOnMap < looksAt) return;
        looksAt = map.timeSpentOnMap + 0.2f;
        foreach (var x in AITargetBase.ai_targets)
            if (x != Player && TeamRelations.isFriendly(x.team, Player) && x is VxThirdPersonAI { bIsAlive: true } friend && friend.myEnemy == Player)
                Turned.Add(x);
        foreach (var enemy in Enemies)
        {
            var (at, shots) = (enemy.Object.Position, enemy.shotsFired);
            if (!idle.TryGetValue(enemy, out var last) || last.shots != shots || Vector3.Distance(last.spot, at) > 1)
                idle[enemy] = (at, shots, map.timeSpentOnMap);
        }
    }

    static Vector3 MiddleOfEnemies() => Enemies is { Count: > 0 } all
        ? all.Aggregate(Vector3.Zero, (sum, x) => sum + x.Object.Position) / all.Count
        : Player.Object.Position;

    static Vector3 Floor(Vector3 place) => Navigation.Nearest(place, 10, out var floor) ? floor : place;
}

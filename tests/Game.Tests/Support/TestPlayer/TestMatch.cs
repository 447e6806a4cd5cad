using System.Numerics;
using Pellan.Engine;

namespace Pellan.Game.Tests;

public enum Outcome { Open, Won, Lost }

/// <summary>The game that has just begun, and a test player who does what its mode asks of him.</summary>
public sealed class TestMatch
{
    /// <summary>Seconds that a defender waits for a wave before he goes to look for what is left of it.</summary>
    const float HoldsGround = 25;

    readonly MapDef map = MapDef.Singleton;
    readonly Vector3 post;
    int health;

    /// <param name="frame">Runs in place of a bare frame.</param>
    public TestMatch(int seed = 1, Action<double> frame = null, double frameSeconds = 0.02)
    {
        frame ??= Loop.Frame;
        Tester = new(seed) { FrameSeconds = frameSeconds, Frame = seconds => { frame(seconds); CountHarm(); } };
        post = map.playerAttackGoal ? map.playerAttackGoal.Object.Position : Tester.Feet;
    }

    public TestPlayer Tester { get; }

    /// <summary>All the health that he has lost, and the second of the game in which that began.</summary>
    public int Harm { get; private set; }
    public float FirstHarm { get; private set; } = float.PositiveInfinity;

    public static MovementControllerTarnwick Player => MovementControllerTarnwick.Singleton;

    public Outcome Outcome =>
        !Player.bIsAlive && map.remTimeToRespawnPlayer <= 0 ? Outcome.Lost
        : map.bWon ? Outcome.Won
        : Outcome.Open;

    public static bool IsAsked(MsgBoxType kind) => MessageBoxYesNoAd.isVisible() && MessageBoxYesNoAd.Singleton.type == kind;

    /// <summary>Starts a game as the menu does. Without a mode it is the map's own.</summary>
    public static void Begin(string scene, GameMode mode, bool takesBonus = true)
    {
        SetUp(mode);
        if (!Scenes.Load(scene)) throw new ArgumentException($"There is no scene {scene}");
        AwaitStart(takesBonus);
    }

    /// <summary>What the menu writes before it opens a scene.</summary>
    public static void SetUp(GameMode mode)
    {
        MapDef.resetMatchSetUp();
        (UIMainMenu.bWasEverMainMenuLoaded, MapDef.curMode) = (true, mode);
        if (mode == GameMode.SoloSurvivalPlayerVsAll_Rounds) MapDef.chosenTeam = AI_Team.Defenders;
        if (mode == GameMode.TeamDeathMatch_Endless) (MapDef.chosenTeam, MapDef.setting_playerTeamCount) = (AI_Team.Attackers, 3);
        if (mode == GameMode.TeamDeathMatch_Round) MapDef.chosenTeam = AI_Team.Attackers;
        if (mode is GameMode.BombDisarm or GameMode.Melee1vs1) MapDef.curMode = GameMode.NotSet;        // the map names mode and team
    }

    /// <summary>Runs until the scene that was asked for is ready, and answers the offer that it begins with.</summary>
    public static void AwaitStart(bool takesBonus = true)
    {
        Loop.Frame(0.02);
        for (int i = 0; !MapDef.bGameReady; i++)
        {
            if (i > 500) throw new TimeoutException($"{Scenes.Active.Name} does not get ready");
            Loop.Frame(0.02);
        }
        if (!IsAsked(MsgBoxType.StartingBonus)) return;
        if (takesBonus) MessageBoxYesNoAd.Singleton.onClickedYes();
        else MessageBoxYesNoAd.Singleton.onClickedNo();
        Loop.Frame(0.02);
        if (takesBonus) Player.activateWeapon(ItemType.WP_Assault);
    }

    /// <summary>Until the game is decided, or has lasted so many seconds, or an unexpected window stops it.</summary>
    public Outcome Play(float seconds)
    {
        while (!IsOver() && map.timeSpentOnMap < seconds && !PauseState.isAnyWindowVisible())
        {
            if (PlaceToReach() is { } place) Tester.WalkTo(place, 0.2f, seconds: 1);
            else if (MapDef.curMode == GameMode.SniperGame) Tester.Snipe(IsOver, seconds - map.timeSpentOnMap);
            else if (SiteForHisBomb() is var site && site) Tester.Use(site, seconds: 1);
            else if (Player.curVeh) StandWithTank();
            else if (AreEnemiesAlive()) Fight(seconds - map.timeSpentOnMap);
            else Tester.WalkTo(post, 3, seconds: 1);
            Tester.WaitUntil(IsOver, 0.02f);
        }
        return Outcome;
    }

    /// <summary>He neither moves, nor shoots, nor heals.</summary>
    public Outcome StandStill(float seconds)
    {
        for (float time = 0; time < seconds && !IsOver(); time += (float)Tester.FrameSeconds) Tester.Frame(Tester.FrameSeconds);
        return Outcome;
    }

    static bool AreEnemiesAlive() => AITargetBase.ai_targets.Exists(Eyes.IsEnemy);

    /// <summary>The exit, the first trench that is not taken, or the enemy's base in the endless battle. Null in other games.</summary>
    public Vector3? PlaceToReach()
    {
        if (MapDef.curMode is GameMode.EscapeStealth or GameMode.EscapeAny) return World.First<TriggerLevelFinish>().Object.Position;
        if (MapDef.curMode == GameMode.TeamDeathMatch_Endless && !map.bEndless_hasReachedEnemySpawns)
            return Spawn.getSpawnsByType(MapDef.getOppositeTeamSpawnType())[0].getTransform_DroppedToFloor();
        var trench = World.All<TriggerFrontlineReached>().Find(x => x.fla && !x.fla.disabledByTrigger);
        return trench && Navigation.Nearest(trench.Get<Collider>().Bounds.Center, 10, out var floor) ? floor : null;
    }

    static SceneObject SiteForHisBomb()
    {
        var site = World.All<InteractionableRequireItemToActivateObject>().Find(x => x.requiredItem == ItemType.WP_Bomb_OldTimer);
        return site && !site.bAlreadyUsed && Player.hasAny(site.requiredItem) ? site.Object : null;
    }

    bool IsOver() => Outcome != Outcome.Open;

    /// <summary>They all come to him. When it burns he goes on without it.</summary>
    void StandWithTank()
    {
        if (Player.curVeh.isAlive()) Tester.WaitUntil(IsOver, 1);
        else Tester.GetOut();
    }

    void Fight(float seconds)
    {
        bool Done() => IsOver() || !AreEnemiesAlive();
        if (MapDef.curMode == GameMode.PlayerSoloDefendingBase) Tester.WaitUntil(Done, HoldsGround);
        Tester.HuntDown(seconds, Done);
    }

    void CountHarm()
    {
        if (!map) return;
        if (Player.curHealth < health)
        {
            Harm += health - Player.curHealth;
            FirstHarm = Math.Min(FirstHarm, map.timeSpentOnMap);
        }
        health = Player.curHealth;
    }
}

namespace Pellan.Game;

// The duel: three rounds against one opponent with a blade or a club.
public partial class MapDef
{
    /// <summary>Seconds before each round, in which neither may move.</summary>
    public const float MELEE_1VS1_WARMUP_TIME = 5;

    [NotStored] public State1vs1 state1vs1;
    [NotStored] public VxThirdPersonAI arenaEnemyAI;
    [NotStored] public int roundNumber, maxRounds, arena_playerWins, arena_playerLoses;
    /// <summary>Seconds until the fight, from its end to the next round, and from the last round to the figures.</summary>
    [NotStored] public float meleeWarmupTime, meleeRespawnTime, endingTimeLeft;

    int shownWarmupSecond = -1;

    public bool isWarmupWalkingPause() => meleeWarmupTime > 0;
    public static bool isWarmupWalkingPauseSafe() => Singleton && Singleton.isWarmupWalkingPause();

    void countDuelRounds(UICanvasMobile hud) =>
        hud.setTeamCounts($"Round: {roundNumber}/{maxRounds}", $"{arena_playerWins} won, {arena_playerLoses} lost");

    void setUpDuel()
    {
        (arena_playerWins, arena_playerLoses, maxRounds, roundNumber) = (0, 0, 3, 0);
        arenaEnemyAI = spawnOpponent(getOppositeTeamSpawnType());
        beginDuelRound();
    }

    /// <summary>Null unless the player is an attacker or a defender, and the map has a point for the other side.</summary>
    static VxThirdPersonAI spawnOpponent(AI_Team team)
    {
        var point = Spawn.getRandomSpawnOfType(team);
        var templates = AssetRefVxAI.allRefs.FindAll(x => x.charType is not (CharType.ZombieWithDetachableLimbs or CharType.ZombieNewThin));
        if (!point || templates.Count == 0) return null;
        var opponent = enlist(Rng.Pick(templates), point.Object.Position, point.Object, team);
        opponent.addBehaviour(new VxBehaviourAttackMelee1vs1());
        opponent.removeComponentSetWeapon();
        opponent.setWeapon(ItemDef.getRandomMeleeWeaponType());
        opponent.setPosition(point.Object.Position, false);
        opponent.Object.Rotation = point.Object.Rotation;
        return opponent;
    }

    void beginDuelRound()
    {
        (state1vs1, meleeWarmupTime) = (State1vs1.Warmup, MELEE_1VS1_WARMUP_TIME);
        roundNumber++;
        refreshAliveDeadCounts();
    }

    void updateDuel()
    {
        switch (state1vs1)
        {
            case State1vs1.Warmup when isWarmupWalkingPause(): warmUp(); break;
            case State1vs1.PlayerWon or State1vs1.EnemyWon:
                if ((meleeRespawnTime -= Time.Delta) <= 0) leaveDuelRound();
                break;
            case State1vs1.Ending:
                if ((endingTimeLeft -= Time.Delta) >= 0) break;
                showMelee1vs1GameStatsWindow();
                state1vs1 = State1vs1.Ended;
                break;
        }
    }

    void warmUp()
    {
        meleeWarmupTime -= Time.Delta;
        MovementControllerTarnwick.Singleton.bLockMovement = isWarmupWalkingPause();
        if (!isWarmupWalkingPause())
        {
            (state1vs1, meleeRespawnTime, meleeWarmupTime) = (State1vs1.Battle, 3, -1);
            UICanvasMobile.setCenterTextSafe("Fight!", 3);
            // Who has died during the count will not die again, and the round would never end.
            if (!MovementControllerTarnwick.Singleton.bIsAlive) decideDuelRound(won: false);
            else if (arenaEnemyAI && !arenaEnemyAI.bIsAlive) decideDuelRound(won: true);
        }
        else if ((int)meleeWarmupTime is <= 3 and var second && second != shownWarmupSecond)
        {
            shownWarmupSecond = second;
            UICanvasMobile.setCenterTextSafe($"Round starts in {second}...", 3);
        }
    }

    /// <summary>Only the first death in the fight counts.</summary>
    void decideDuelRound(bool won)
    {
        if (state1vs1 != State1vs1.Battle) return;
        state1vs1 = won ? State1vs1.PlayerWon : State1vs1.EnemyWon;
        UICanvasMobile.setCenterTextSafe(won ? "You won this round!" : "You lost this round!", 3);
        if (won) arena_playerWins++;
        else arena_playerLoses++;
    }

    void leaveDuelRound()
    {
        if (roundNumber == maxRounds)
        {
            bWon = arena_playerWins > arena_playerLoses;
            UICanvasMobile.setCenterTextSafe(bWon ? "Rounds end. You won the fight!" : "Rounds end. You lost the fight!", 5);
            (state1vs1, endingTimeLeft) = (State1vs1.Ending, 5);
            return;
        }
        MovementControllerTarnwick.Singleton.respawnPlayer();
        if (arenaEnemyAI) arenaEnemyAI.respawnAtLastSpawnPos();
        beginDuelRound();
    }
}

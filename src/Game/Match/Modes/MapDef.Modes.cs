/*
 * Describes each game mode as a row of flags and delegates, so that the rest of the class can run
 * a game without asking which mode it is. At the start spawnEnemies_initGameMode shows the task
 * and calls setUp; then updateGameMode calls everyFrame, onEvery2Seconds calls everyTwoSeconds,
 * and checkRound calls decideRound. These hooks may be left out, since the callers test them for
 * null. The rows are static and outlive a match, so they keep no state of their own: the delegates
 * receive the running MapDef and change that. In a loaded game the periodic hooks are not called.
 */
namespace Pellan.Game;

// The modes, a row for each. What a row calls stands in the file of that mode.
public partial class MapDef
{
    /// <summary>
    /// Sets nothing, and serves both MeleeTraining and modes without a row, so a change here
    /// reaches them all. It has to stay above the table: static fields are initialised in textual
    /// order, and below it the MeleeTraining row would store null.
    /// </summary>
    static readonly ModeRules simplyPlayed = new();

    /// <summary>
    /// The tasks are functions, so a text such as that of the bomb game is chosen by the team at
    /// the moment the game starts, and random numbers inside setUp are drawn anew for each game.
    /// Some entries do more than they seem to: a decideRound also makes set-up mark the round as
    /// Active, which leads to a scene restart after a decided team round, and a missing count hides
    /// the team counters. The bomb game therefore uses everyTwoSeconds and ends through its own
    /// window instead of starting another round.
    /// </summary>
    static readonly Dictionary<GameMode, ModeRules> modes = new()
    {
        [GameMode.PlayerSoloAttackingBase] = new()
        {
            task = () => "Attack enemy base and kill all enemies!", playerStart = SpawnType.AttackerSpawn, hasGoal = true, armsWait = true,
            setUp = map => map.setUpAttack(counterAttackers: 10, extraSoldiers: Rng.Range(3, 6)), everyFrame = map => map.updateAttack(),
        },
        [GameMode.PlayerSoloDefendingBase] = new()
        {
            task = () => "Defend yourself against all attacks!", playerStart = SpawnType.DefenderSpawn, armsWait = true,
            setUp = map => map.setUpDefence(), everyFrame = map => map.updateDefence(),
        },
        [GameMode.Training] = new() { task = () => "Welcome to training!", isAlone = true },
        [GameMode.TankAttack] = new()
        {
            task = () => "Attack enemy base with your tank!", playerStart = SpawnType.AttackerSpawn, hasGoal = true,
            setUp = map => map.setUpTankAttack(), everyFrame = map => map.updateTankAttack(),
        },
        [GameMode.ArenaDeathmatch] = new()
        {
            task = () => "Welcome to arena! Deathmatch game!", returns = true, showsClock = true,
            setUp = map => map.spawnArenaFighters(AI_Team.Deathmatch), everyFrame = map => map.updateTimeLimit(),
        },
        [GameMode.ArenaPlayerVersusAll] = new()
        {
            task = () => "Welcome to arena! Player versus all!", returns = true, showsClock = true,
            setUp = map => map.spawnArenaFighters(AI_Team.Reds), everyFrame = map => map.updateTimeLimit(),
        },
        [GameMode.TombExploration] = new() { task = () => "Find your way inside the tomb and search for treasure!" },
        [GameMode.FrontlineAttack] = new()
        {
            task = () => "Attack! Storm frontline! Take enemy bunkers!", returns = true, hasLives = true,
        },
        [GameMode.KestroveArena] = new() { showsClock = true },         // its rules are MapDef_Kestrove
        [GameMode.EscapeStealth] = new() { task = () => "Escape undetected! They must not see you!", armsWait = true },
        [GameMode.EscapeAny] = new() { task = () => "Escape by all means! Even if they detect you!", armsWait = true },
        [GameMode.EscapeRoomMystery] = new() { task = () => "Find items and use them wisely to escape!" },
        [GameMode.TeamDeathMatch_Endless] = new()
        {
            task = () => "Welcome to battle! Reach enemy base spawn to win!", count = (_, hud) => countTeams(hud), returns = true,
            soldiersReturn = true, setUp = map => map.spawnBothTeams(setting_extraEnemiesToAddOnSpawnWithoutRespawn), giveRole = joinBattle,
            everyFrame = map => map.updateEndlessBattle(),
        },
        [GameMode.TeamDeathMatch_Round] = new()
        {
            task = () => "Welcome to round-based team game!", count = (_, hud) => countTeams(hud),
            setUp = map => map.spawnBothTeams(), giveRole = joinBattle,
            decideRound = map => map.checkTeams("Your team is dead! You lost!"),
        },
        [GameMode.BombDisarm] = new()
        {
            task = getBombTask, count = (_, hud) => countTeams(hud),
            setUp = map => map.setUpBombGame(), giveRole = joinBattle, everyTwoSeconds = map => map.checkBombGame(),
        },
        [GameMode.TrainingWithTargetsOnAnyMap] = new()
        {
            task = () => "Welcome to training!",
            setUp = _ =>
            {
                // Set-up follows the task text, so these lines join a greeting already shown in
                // the centre. Nobody is spawned here.
                AddNotification("Welcome to training!", Color.White);
                AddNotification("Shoot the targets!", Color.White);
            },
        },
        [GameMode.MeleeTraining] = simplyPlayed,
        [GameMode.Melee1vs1] = new()
        {
            task = () => "Prepare to fight! 1 vs 1 challenge!", count = (map, hud) => map.countDuelRounds(hud),
            setUp = map => map.setUpDuel(), everyFrame = map => map.updateDuel(),
            onPlayerDeath = map => map.decideDuelRound(won: false), onAIDeath = map => map.decideDuelRound(won: true),
        },
        [GameMode.ZombiesForest] = new() { onPlayerDeath = map => map.After(3, map.showZombieForestStats) },
        [GameMode.SoloSurvivalPlayerVsAll_Rounds] = new()
        {
            task = () => "You are against all! Survive!", count = (_, hud) => countTeams(hud), playerStart = SpawnType.DeathMatch,
            armsWait = true,
            setUp = map => map.spawnAllAgainstPlayer(), giveRole = (soldier, _, _, _) => soldier.registerBehaviourAllVersusPlayer(),
            decideRound = map => map.checkTeams("You died! You lost!"),
        },
        [GameMode.SniperGame] = new()
        {
            task = getSniperTask, playerStart = SpawnType.SniperSpawn, hasBystanders = true,
            setUp = map => map.spawnSniperEnemies(), giveRole = (soldier, _, _, _) => prepareSniperEnemy(soldier),
            decideRound = map => map.checkSniperRound(),
        },
        [GameMode.FreeRoamTown] = new() { onPlayerDeath = _ => offerRevival() },
        [GameMode.CustomScriptableMode] = new() { isScripted = true },
    };

    /// <summary>
    /// Looked up from curMode at each use, so a changed mode takes effect at once. It does not give
    /// null for a mode missing from the table, which is why callers check only the delegates.
    /// </summary>
    internal static ModeRules rules => modes.GetValueOrDefault(curMode, simplyPlayed);
}

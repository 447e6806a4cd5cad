/*
 * Plays seeded games in one mode of a map to see how soon the player is hit, how often he wins,
 * whether each enemy can be found, whether soldiers get stuck and whether they shoot their own
 * side. Each check opens the trial, builds a TestMatch for the same seed, and drives it by
 * standing still or playing. Where something must be seen or changed in each frame, the check
 * passes a frame callback, which then has to run Loop.Frame itself. The health is raised after
 * opening, since it belongs to the player of that game.
 */
using System.Numerics;
using Pellan.Engine;
using Pellan.Game;
using Pellan.Game.Tests;
using static Trial;

/// <summary>Whether the fights of a map are fair, and whether its soldiers find their ways.</summary>
static class FightChecks
{
    const float LongestGame = 1200, FirstSeconds = 5, SoakSeconds = 600, LongestSearch = 150;

    /// <summary>He does nothing at his spawn point.</summary>
    public static void Start(Trial trial)
    {
        if (!trial.HasEnemies) return;
        // The search starts at 20 s, which is also the highest value the row can show.
        float earliest = 4 * FirstSeconds;
        for (int seed = 1; seed <= trial.Seeds; seed++)
        {
            trial.Open(seed, Hard);
            var (match, spawn) = (new TestMatch(seed), Player.Object.Position);
            // A later seed need not stand longer than the earliest hit so far, since only the
            // least counts. After a hit at 12 s the next games last 12 s; after one at 3 s they
            // still last 5, so that other early hits are remarked.
            match.StandStill(Math.Max(earliest, FirstSeconds));
            if (match.FirstHarm < FirstSeconds) Remark($"seed {seed}: hit after {match.FirstHarm:0.0} s at {spawn:0}");
            earliest = Math.Min(earliest, match.FirstHarm);
        }
        Row($"start: seconds to the first hit, the least of {trial.Seeds} (up to 20)", earliest, $"> {FirstSeconds}");
    }

    /// <summary>He does nothing where one sees most, near the place that is fought for.</summary>
    public static void InTheOpen(Trial trial)
    {
        if (!trial.HasEnemies || trial.IsEscape) return;
        int games = Math.Min(3, trial.Seeds), deaths = 0;
        for (int seed = 1; seed <= games; seed++)
        {
            trial.Open(seed);
            // The place comes from the seed, so a run can be repeated with the same one.
            var place = MostOpenPlace(new(seed));
            PutPlayer(place);
            if (new TestMatch(seed).StandStill(180) == Outcome.Lost) deaths++;
            Remark($"at {place:0}: {(Player.bIsAlive ? "ALIVE" : "dead")} after {MapDef.Singleton.timeSpentOnMap:0} s");
        }
        // Good is a death in each game: someone who stands in plain view for three minutes should
        // be found and shot.
        Row("open: deaths of one who stands in the open", deaths, $"{games}");
    }

    public static void Wins(Trial trial)
    {
        if (!trial.HasEnemies) return;
        foreach (var (difficulty, name) in new[] { (Easy, "easy"), (Hard, "hard") })
        {
            var games = Enumerable.Range(1, trial.Seeds).Select(seed => PlayOnce(trial, seed, difficulty)).ToList();
            // Only the mode in which he attacks the base has a target: with ten seeds at least 5
            // wins on easy, and fewer on hard than on easy.
            string target = trial.Mode != GameMode.PlayerSoloAttackingBase ? "" : difficulty == Easy ? $">= {trial.Seeds / 2.0}" : "worse";
            Row($"wins: of {trial.Seeds} on {name}; a game has {games.Average(x => x.seconds):0} s and {games.Average(x => x.harm):0} harm",
                games.Count(x => x.won), target);
        }
    }

    /// <summary>He cannot die and the waves do not pause: only an enemy whom he cannot find or get at keeps him from winning.</summary>
    public static void Hunt(Trial trial)
    {
        if (!trial.HasEnemies || trial.IsEscape) return;
        int open = 0;
        for (int seed = 1; seed <= trial.Seeds; seed++)
        {
            trial.Open(seed);
            var map = MapDef.Singleton;
            Player.curHealth = Player.startHealth = Immortal;
            var match = new TestMatch(seed, frameSeconds: 0.04, frame: seconds =>
            {
                // With nobody left to fight, the next wave comes at once, so waiting for it does
                // not use up the time allowed for a kill.
                if (map.areAllEnemiesDead()) map.waveDelay = 0;
                Loop.Frame(seconds);
            });
            // Each pass plays up to 150 s more and goes on as long as the last one brought a kill.
            // The count starts at -1 so that the first pass runs. With 0 kills at first, 4 after
            // one pass and 4 after the next, it stops there.
            for (int kills = -1; match.Outcome == Outcome.Open && kills < Player.kills; match.Play(map.timeSpentOnMap + LongestSearch))
                kills = Player.kills;
            if (match.Outcome != Outcome.Open) continue;
            open++;
            TellOfNoEnd(seed);
        }
        Row($"hunt: of {trial.Seeds} games, those with {LongestSearch} s without a kill", open, "0");
    }

    /// <summary>He cannot die. In turn he fights and leads the others across the map. A finished game is begun anew.</summary>
    public static void Soak(Trial trial)
    {
        var (faults, longestHalt, played) = (0, 0f, 0f);
        for (int seed = 1; played < SoakSeconds; seed++)
        {
            trial.Open(seed);
            // Each game has its own watch, which takes the height of outOfMapKiller as the level
            // below which a soldier is lost.
            var (map, watch) = (MapDef.Singleton, new SoldierWatch(MapDef.outOfMapKiller.Object.Position.Y));
            var match = new TestMatch(seed, seconds => WatchedFrame(watch, seconds));
            Player.curHealth = Player.startHealth = Immortal;
            // Asked before each new place, so a walk and fight already begun are finished and the
            // total may run a little past SoakSeconds.
            bool IsOver() => match.Outcome != Outcome.Open || played + map.timeSpentOnMap >= SoakSeconds || PauseState.bPaused;
            foreach (var place in Places(20, new(seed)).TakeWhile(_ => !IsOver()))
            {
                // He does not shoot back on the way, so that he keeps moving and draws the
                // soldiers after him, for up to 45 s. Then he fights for 15.
                match.Tester.FightsBack = false;
                match.Tester.WalkTo(place, 2, seconds: 45);
                match.Tester.FightsBack = true;
                match.Play(map.timeSpentOnMap + 15);
            }
            if (match.Outcome == Outcome.Lost) Remark($"the player has died at {Player.Object.Position:0}");
            watch.faults.ForEach(Remark);
            (faults, longestHalt) = (faults + watch.faults.Count, Math.Max(longestHalt, watch.LongestHalt));
            // A game counts for at least 10 s, so that games which end at once cannot keep the
            // loop going for ever: it stops after 60 at the latest.
            played += Math.Max(10, map.timeSpentOnMap);
        }
        Row($"soak: soldiers stuck or lost in {played:0} s; the longest halt had {longestHalt:0} s", faults, "0");
    }

    /// <summary>He fights, and cannot die. A finished game is begun anew.</summary>
    public static void Comrades(Trial trial)
    {
        if (!trial.HasEnemies || trial.IsEscape) return;
        // One roll serves all the games, since only the sum is shown; Idle makes a new one for
        // each seed to remark on it.
        var (roll, played) = (new DeathRoll(), 0f);
        for (int seed = 1; played < SoakSeconds; seed++)
        {
            trial.Open(seed);
            var map = MapDef.Singleton;
            // The roll compares with its last look, so it must look after each frame. Otherwise
            // deaths of different moments would be judged together.
            var match = new TestMatch(seed, seconds => { Loop.Frame(seconds); roll.Look(); });
            Player.curHealth = Player.startHealth = Immortal;
            match.Play(SoakSeconds - played);
            played += Math.Max(10, map.timeSpentOnMap);
        }
        // Fewer than one death in twenty may come from their own side: of 200, fewer than 10.
        Row($"comrades: of {roll.Deaths} deaths in {played:0} s, those by their own side", roll.ByFriends, $"< {roll.Deaths / 20.0:0.0}");
    }

    /// <summary>He does nothing for a minute.</summary>
    public static void Idle(Trial trial)
    {
        if (!trial.HasEnemies || trial.IsEscape) return;
        int deaths = 0, byFriends = 0;
        for (int seed = 1; seed <= trial.Seeds; seed++)
        {
            trial.Open(seed);
            var roll = new DeathRoll();
            Player.curHealth = Player.startHealth = Immortal;
            new TestMatch(seed, seconds => { Loop.Frame(seconds); roll.Look(); }).StandStill(60);
            Remark($"seed {seed}: {roll.Deaths} deaths, {roll.ByFriends} by friends{VehicleLeft}");
            (deaths, byFriends) = (deaths + roll.Deaths, byFriends + roll.ByFriends);
        }
        Row($"idle: of {deaths} deaths in {trial.Seeds} minutes without the player's part, those by their own side", byFriends, "1");
    }

    static (bool won, float seconds, int harm) PlayOnce(Trial trial, int seed, int difficulty)
    {
        trial.Open(seed, difficulty);
        var match = new TestMatch(seed);
        // Without the starting bonus he must first get himself a weapon.
        if (!trial.TakesBonus) match.Tester.TakeArms();
        var outcome = match.Play(LongestGame);
        float seconds = MapDef.Singleton.timeSpentOnMap;
        if (outcome == Outcome.Lost)
            Remark($"seed {seed}: dead at {Player.Object.Position:0} after {seconds:0} s and {Player.kills} kills");
        if (outcome == Outcome.Open) TellOfNoEnd(seed);
        return (outcome == Outcome.Won, seconds, match.Harm);
    }

    static void TellOfNoEnd(int seed)
    {
        var left = World.All<VxThirdPersonAI>().FindAll(x => x.bIsAlive);
        Remark($"seed {seed}: NO END; he is at {Player.Object.Position:0} {(GunHand.HasRounds ? "with" : "without")} rounds, "
            + $"{MapDef.Singleton.remEnemiesToSpawn} are to come, {left.Count} live: {string.Join(" ", left.Take(3).Select(Where))}");
    }

    static string Where(Component somebody) => $"{somebody.Object.Position:0}";

    static void WatchedFrame(SoldierWatch watch, double seconds)
    {
        Loop.Frame(seconds);
        // A soldier who is stuck or lost is noted by the watch and then taken out, so that he is
        // not met again in later frames and cannot keep the game from going on.
        foreach (var soldier in AITargetBase.ai_targets.OfType<VxThirdPersonAI>())
            if (!watch.IsWell(soldier)) Lifetime.Destroy(soldier.Object);
    }

    /// <summary>
    /// Of 200 chance places it takes the 20 nearest to the goal, or to the player where the map has
    /// no goal, and of these the one with the highest count in view among all 200.
    /// </summary>
    static Vector3 MostOpenPlace(Random chance)
    {
        var goal = MapDef.Singleton.playerAttackGoal;
        var middle = goal ? goal.Object.Position : Player.Object.Position;
        var places = Places(200, chance);
        return places.OrderBy(x => Vector3.Distance(x, middle)).Take(20)
            .MaxBy(x => CountInView(x, places));
    }
}

/*
 * Runs one battle and then a crowd in the same scene, and prints frame times, allocations and
 * faults. Fight returns its battle so that Blanks can carry on with the same soldiers, now without
 * bullets. Crowd compares with an empty map, so the soldiers are removed and their leftovers given
 * time to vanish before it starts. Frames advance through Frame, by a sixtieth of a second of game
 * time, and it returns what the frame took.
 */
using System.Diagnostics;
using System.Numerics;
using Pellan.Engine;
using Pellan.Game;
using Pellan.Game.Tests;

/// <summary>Ten minutes of 14 against 14 in the depot: what a frame costs, and whether anybody gets stuck or lost.</summary>
static class SoldiersBench
{
    const int ASide = 14, FramesASecond = 60, Seconds = 600, BlankSeconds = 120, WarmUpSeconds = 20;

    public static void Run()
    {
        SceneFiles.Add("Battle", Battle.Scene);
        Physics.WarmUp();                       // as the game does while it loads
        Loop.Start("Battle");
        while (!MapDef.bGameReady) Frame();
        Head();
        for (int i = 0; i < 5 * FramesASecond; i++) Frame();
        Blanks(Fight());
        AITargetBase.removeAllAIs();
        for (int i = 0; i < 30 * FramesASecond; i++) Frame();           // until the last casing and notice are gone
        Crowd();
        Row("errors and exceptions", Log.Errors + Log.Exceptions, "0");
    }

    static Battle Fight()
    {
        var battle = new Battle(ASide);
        var times = new double[Seconds * FramesASecond];
        var bytes = new long[times.Length];
        // Negative indices are the warm-up: 1,200 frames run and are looked at, but not recorded.
        for (int i = -WarmUpSeconds * FramesASecond; i < times.Length; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            double ms = Frame();
            // The bytes are read before Look, so what the checks allocate isn't charged to the
            // game.
            if (i >= 0) (times[i], bytes[i]) = (ms, GC.GetAllocatedBytesForCurrentThread() - before);
            battle.Look();
        }
        Array.Sort(times);
        Row($"{2 * ASide} in a fire fight: median frame, ms", times[times.Length / 2], "2");
        Row("  p99, ms", times[times.Length * 99 / 100], "6");
        Row("  worst, ms", times[^1], "");
        Row($"  bytes for each of {battle.Shots} shots, with {battle.Deaths} deaths", bytes.Sum() / battle.Shots, "");
        Row("  longest halt of anybody with a goal, s", battle.LongestHalt, "20");
        Row("  stuck, off the mesh or through the floor", battle.faults.Count, "0");
        foreach (string fault in battle.faults) Console.WriteLine($"    {fault}");
        return battle;
    }

    /// <summary>
    /// The same fight without bullets and casings: what is left is what it allocates beyond them.
    /// </summary>
    static void Blanks(Battle battle)
    {
        var soldiers = World.All<VxThirdPersonAI>().ToArray();
        // The weapons are changed for good, so nothing that needs real bullets from these soldiers
        // can follow.
        foreach (var soldier in soldiers) soldier.getWeapon().projectile = soldier.getWeapon().casingTemplate = null;
        // Starting from the present counts keeps shots fired with real bullets from hitting again.
        var fired = Array.ConvertAll(soldiers, x => x.shotsFired);
        var (shots, deaths, respawns, bytes, frames) = (0, 0, 0L, 0L, 0);
        for (int i = -WarmUpSeconds * FramesASecond; i < BlankSeconds * FramesASecond; i++)
        {
            // At the end of the warm-up the running totals become the baselines, and bytes and
            // frames start again from 0.
            if (i == 0) (shots, deaths, respawns, bytes, frames) = (battle.Shots, battle.Deaths, battle.RespawnBytes, 0, 0);
            long before = GC.GetAllocatedBytesForCurrentThread();
            Frame();
            HitWithBlanks(soldiers, fired);
            // Covers the frame and the blank hits, but not Look. Sign makes any allocation count
            // as 1, so frames is the number of frames that allocated.
            long more = GC.GetAllocatedBytesForCurrentThread() - before;
            (bytes, frames) = (bytes + more, frames + Math.Sign(more));
            battle.Look();
        }
        deaths = battle.Deaths - deaths;
        Row($"{BlankSeconds} s with {battle.Shots - shots} blanks: bytes", bytes, "0");
        Row($"  frames of {BlankSeconds * FramesASecond} that allocate at all", frames, "0");
        Row($"  of {deaths} respawns", battle.RespawnBytes - respawns, "0");
    }

    /// <summary>Whoever has fired since the last time hits his enemy as a bullet would.</summary>
    static void HitWithBlanks(VxThirdPersonAI[] soldiers, int[] fired)
    {
        for (int i = 0; i < soldiers.Length; i++)
        {
            var (soldier, enemy) = (soldiers[i], soldiers[i].myEnemy);
            // Several shots since the last frame make a single hit: a count going from 5 to 7
            // calls onBulletHit once.
            if (soldier.shotsFired > fired[i] && enemy) enemy.onBulletHit(soldier, enemy.tag_chest, null, soldier.getWeapon().damage);
            // Updated even without an enemy, so such a shot is spent and doesn't hit somebody
            // later.
            fired[i] = soldier.shotsFired;
        }
    }

    /// <summary>Thirty appear at once, run about without a shot, and die.</summary>
    static void Crowd()
    {
        // The initialisers run from left to right, so both empty figures are taken before anybody
        // is made. The fastest of five rounds counts, and the thirty of the last round stay for
        // what follows.
        double empty = Median(), emptyBytes = BytesOfFiveSeconds(), making = Enumerable.Range(0, 5).Min(_ => MakeThirty());
        foreach (var soldier in World.All<VxThirdPersonAI>()) soldier.addInspectBehaviourToTop(new(7, 3.3f, 11));
        for (int i = 0; i < 2 * FramesASecond; i++) Frame();
        Row("30 made in one frame, ms", making, "15");
        Row("30 run upstairs: bytes in 5 s beyond an empty map's", BytesOfFiveSeconds() - emptyBytes, "0");
        AITargetBase.killAllExceptPlayer();
        var hips = World.All<VxThirdPersonAI>().Select(x => x.an.Bone(HumanBone.Hips).Get<Body>()).ToList();
        int frames = 0;
        // Runs for at least a second, so that bodies which haven't begun to fall don't pass for
        // settled, and for at most 60 s; a result of 60 can mean that some never slept.
        for (; frames < FramesASecond || frames < 60 * FramesASecond && hips.Exists(x => !x.Sleeping); frames++) Frame();
        Row("30 die: seconds until the last lies still", (double)frames / FramesASecond, "");
        for (int i = 0; i < 15 * FramesASecond; i++) Frame();           // until their sounds and notices are gone
        Row("30 settled corpses: ms more than an empty frame", Median() - empty, "0");
    }

    /// <summary>With their first frame, in which they are armed.</summary>
    static double MakeThirty()
    {
        // Removing the previous thirty, and the frame after it, lie before the clock starts.
        AITargetBase.removeAllAIs();
        Frame();
        long start = Stopwatch.GetTimestamp();
        for (int i = 0; i < 30; i++) Templates.Get("SoldierDefender").Clone(new(i - 15, 0, -12), Quaternion.Identity).SetActive(true);
        Frame();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    static long BytesOfFiveSeconds()
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 5 * FramesASecond; i++) Frame();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }

    /// <summary>
    /// An odd number of frames has a true middle: index 600 has 600 on either side. One call takes
    /// about 20 s of game time.
    /// </summary>
    static double Median() => Enumerable.Range(0, 1201).Select(_ => Frame()).Order().ElementAt(600);

    static double Frame() => SpeedChecks.TimedFrame(1.0 / FramesASecond);
}

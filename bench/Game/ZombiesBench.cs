using Pellan.Engine;
using Pellan.Game;
using Pellan.Game.Tests;

/// <summary>In the forest: what a horde and its limbs cost, and whether a long night leaves anything behind.</summary>
static class ZombiesBench
{
    const int Horde = 30, FramesASecond = 60, Immortal = 10_000_000;
    const int Lull = 30;            // seconds in which corpses, shells and bullet holes go

    static readonly string[] limbs =
        ["R Hand", "R Forearm", "R UpperArm", "R Calf", "R Thigh", "L Hand", "L Forearm", "L UpperArm", "L Calf", "L Thigh"];

    static MovementControllerTarnwick Player => MovementControllerTarnwick.Singleton;

    public static void Run()
    {
        Loop.Start("MainMenu_Pellan");
        Head();
        LongNight();
        Crowd();
        Row("errors and exceptions", Log.Errors + Log.Exceptions, "0");
    }

    /// <summary>The horde sets out when the first windows are closed.</summary>
    static FogZombieSpawner Open()
    {
        TestMatch.Begin("Map_Forest", GameMode.ZombiesForest);
        Player.curHealth = Player.startHealth = Immortal;
        Player.addItem(ItemType.AmmoAssault, 50_000);
        new TestPlayer().WaitUntil(() => World.First<FogZombieSpawner>(), 5);
        return World.First<FogZombieSpawner>();
    }

    /// <summary>The test player shoots what comes. Corpses come and go, so the wood is cleared of the dead before each count.</summary>
    static void LongNight()
    {
        var (fog, tester) = (Open(), new TestPlayer());
        var early = Minutes(2);
        var late = Minutes(8);
        int kills = MapDef.Singleton.aiDeathsOnThisRound;
        Row($"objects after ten minutes and {kills} kills; target: after two", late.Objects, $"{early.Objects}");
        Row("memory, MB; target: after two", late.Megabytes, $"{early.Megabytes:0.##}");
        Row("  ten minutes later", Minutes(10).Megabytes, "");

        (int Objects, double Megabytes) Minutes(int count)
        {
            tester.WaitUntil(() => false, count * 60);
            fog.timeUntilNextSpawn = 0;
            Frame();                                // it buries those who have fallen
            fog.timeUntilNextSpawn = Lull + 1;
            foreach (var zombie in fog.spawned) Lifetime.Destroy(zombie.Object);
            tester.WaitUntil(() => false, Lull);
            return (Scenes.Open.SelectMany(x => x.Roots).Sum(CountBelow), GC.GetTotalMemory(true) / 1e6);
        }
    }

    static void Crowd()
    {
        var fog = Open();
        var at = Player.Object.Position;
        while (fog.spawned.Count < Horde)
            fog.tryToSpawnAt(at + Rng.OnUnitSphere.Flat().Normalized() * 20, FogZombieSpawner.getRandomPfb(fog.pfb_simpleZombies), at);
        var times = Enumerable.Range(0, 40 * FramesASecond).Select(_ => Frame()).Order().ToArray();
        Row($"{Horde} close in and strike: median frame, ms", times[times.Length / 2], "2");
        Row("  p99, ms", times[times.Length * 99 / 100], "6");
        Row("  blows that landed", Player.stat_meleeHitsTaken, "");
        GC.Collect();           // what making them has left behind is no cost of their limbs
        var rounds = fog.spawned.Chunk(limbs.Length).Select(TearOff).Order().ToArray();
        Row("ten limbs lost in one frame, cold cache: median of 3, ms", rounds[1], "8");
        Row("  worst, ms", rounds[^1], "");
    }

    /// <summary>A different one of each, so that nobody finds his meshes made. With the frame that follows.</summary>
    static double TearOff(VxThirdPersonAI[] zombies)
    {
        ZombieCombinerCache.Singleton.cached.Clear();
        double start = ThreadClock.Now;
        foreach (var (zombie, limb) in zombies.Zip(limbs))
            zombie.applyDamage(25, zombie.an.Bone("Bip01 " + limb), Player, DamageType.Bullet);
        Frame();
        return ThreadClock.Now - start;
    }

    static int CountBelow(SceneObject o) => 1 + o.Children.Sum(CountBelow);

    static double Frame() => ThreadClock.Frame(1.0 / FramesASecond);
}

using System.Numerics;
using Pellan.Engine;
using Pellan.Game;
using Pellan.Game.Tests;

/// <summary>What a check is run on, and what all checks need.</summary>
record Trial(string Scene, GameMode Mode, int Seeds, bool TakesBonus)
{
    public const int Easy = 0, Medium = 1, Hard = 2;

    /// <summary>Health with which the player outlives any check.</summary>
    public const int Immortal = 10_000_000;

    public static MovementControllerTarnwick Player => MovementControllerTarnwick.Singleton;

    /// <summary>Seconds.</summary>
    public int ReadyWithin { get; init; } = 3;

    public bool HasEnemies => Mode is not (GameMode.Training or GameMode.TrainingWithTargetsOnAnyMap);
    public bool IsEscape => Mode is GameMode.EscapeStealth or GameMode.EscapeAny;

    public void Open(int seed = 1, int difficulty = Medium)
    {
        Rng.Seed(seed);
        Preferences.Set("Difficulty", difficulty);
        TestMatch.Begin(Scene, Mode, TakesBonus);
    }

    /// <summary>For a check that puts the player about: in an opening film he would neither walk nor see.</summary>
    public void OpenWithoutFilm()
    {
        Open();
        for (int i = 0; i < 10; i++) Loop.Frame(0.02);
        if (CinematicManager.Singleton) CinematicManager.Singleton.disableCinematic();
    }

    /// <summary>Those that have a group in the scene, and its own.</summary>
    public List<GameMode> Modes()
    {
        SortedSet<GameMode> modes = [];
        void Look(Scene opening) =>
            modes.UnionWith(opening.Roots.SelectMany(x => x.GetAllBelow<RemoveIfCurModeNot>(inactive: true)).Select(x => x.requiredMode));
        Scenes.Opening += Look;
        (this with { Mode = GameMode.NotSet }).Open();
        Scenes.Opening -= Look;
        modes.Add(MapDef.curMode);
        return [.. modes];
    }

    /// <summary>What the navigation mesh of the open map may cover.</summary>
    public static Bounds Extent()
    {
        var box = World.First<NavBounds>();
        if (box) return Bounds.Empty.With(box.Object.Point(box.Center - box.Size / 2)).With(box.Object.Point(box.Center + box.Size / 2));
        var points = World.All<Spawn>().Aggregate(Bounds.Empty, (box, x) => box.With(x.Object.Position));
        return points.With(points.Min - new Vector3(40)).With(points.Max + new Vector3(40));
    }

    public static bool Connects(Vector3 from, Vector3 to) => NavDistanceUtil.IsNavReachable(from, to, NavDistanceUtil.MASK_ALL);

    /// <summary>Places all over the open map to which the player can walk, on roofs and under them.</summary>
    public static List<Vector3> Places(int count, Random chance)
    {
        var (box, start, places) = (Extent(), Player.Object.Position, new List<Vector3>());
        for (int i = 0; i < count * 200 && places.Count < count; i++)
        {
            var point = box.Min + box.Size * new Vector3(chance.NextSingle(), chance.NextSingle(), chance.NextSingle());
            if (Physics.Ray(point, -Vector3.UnitY, out var floor, box.Size.Y, Navigation.GroundLayers)
                && Navigation.Nearest(floor.Point, 1.5f, out var place) && Connects(start, place)) places.Add(place);
        }
        return places;
    }

    /// <summary>How many of the others a man sees from one place, and is seen from.</summary>
    public static int CountInView(Vector3 place, List<Vector3> others)
    {
        var head = Vector3.UnitY * 1.6f;
        return others.Count(x => !Physics.Line(place + head, x + head, out _, Layers.Default));
    }

    /// <summary>For a remark. Empty when he is on foot.</summary>
    public static string VehicleLeft => Player.curVeh ? $"; his vehicle has {Player.curVeh.getHealthFrac():0%} left" : "";

    public static void PutPlayer(Vector3 feet)
    {
        Player.setPosition(feet + Vector3.UnitY * 1.3f, false);
        Player.rb.Velocity = Vector3.Zero;
    }
}

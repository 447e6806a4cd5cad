using System.Numerics;

namespace Pellan.Engine;

/// <summary>The game's one random generator. Nothing else in the engine draws from it; only tests and the command line seed it.</summary>
public static class Rng
{
    static Random random = new();

    public static void Seed(int seed) => random = new Random(seed);

    /// <summary>For `using`: within it chance follows this seed, afterwards it goes on as if nothing had been drawn.</summary>
    public static Interlude Seeded(int seed)
    {
        var before = new Interlude(random);
        Seed(seed);
        return before;
    }

    public readonly struct Interlude(Random before) : IDisposable
    {
        public void Dispose() => random = before;
    }

    /// <summary>From a (included) to b (left out); a when b is not greater.</summary>
    public static int Range(int a, int b) => b <= a ? a : random.Next(a, b);

    /// <summary>Between two bounds, given in either order.</summary>
    public static float Range(float a, float b) => a + (b - a) * random.NextSingle();

    /// <summary>0 to 1.</summary>
    public static float Value => random.NextSingle();

    /// <summary>One of a list; nothing when it is empty or missing.</summary>
    public static T Pick<T>(IReadOnlyList<T> list) => list is { Count: > 0 } ? list[Range(0, list.Count)] : default;

    /// <summary>True so many times in a hundred.</summary>
    public static bool Percent(int chance) => Range(0, 100) < chance;

    public static Vector3 OnUnitSphere
    {
        get
        {
            float y = Range(-1f, 1f), angle = Range(0, MathF.Tau), r = MathF.Sqrt(1 - y * y);
            return new(MathF.Cos(angle) * r, y, MathF.Sin(angle) * r);
        }
    }

    public static Vector3 InUnitSphere => OnUnitSphere * MathF.Cbrt(Value);

    public static Vector2 InUnitDisc
    {
        get
        {
            float angle = Range(0, MathF.Tau), r = MathF.Sqrt(Value);
            return new(MathF.Cos(angle) * r, MathF.Sin(angle) * r);
        }
    }
}

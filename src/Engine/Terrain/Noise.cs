using System.Runtime.CompilerServices;

namespace Pellan.Engine;

/// <summary>Soft chance over a plane, with a seed of its own: from about -1 to 1, one spot to a unit.</summary>
public static class Noise
{
    /// <param name="period">Above 0: it repeats after so many units.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float At(float x, float z, int seed, int period = 0)
    {
        int column = (int)MathF.Floor(x), row = (int)MathF.Floor(z);
        (x, z) = (x - column, z - row);
        float right = Ease(x), far = Ease(z);
        return 1.3f * float.Lerp(float.Lerp(Slope(0, 0), Slope(1, 0), right), float.Lerp(Slope(0, 1), Slope(1, 1), right), far);

        // Each corner of the square has a tilted plane through it.
        float Slope(int dx, int dz)
        {
            uint bits = period > 0 ? Scramble((column + dx) % period, (row + dz) % period, seed) : Scramble(column + dx, row + dz, seed);
            return ((bits & 0xffff) / 32768f - 1) * (x - dx) + ((bits >> 16) / 32768f - 1) * (z - dz);
        }
    }

    /// <summary>With ever finer and fainter spots on top.</summary>
    public static float Layered(float x, float z, int seed, int layers, int period = 0)
    {
        float sum = 0;
        for (int i = 0, times = 1; i < layers; i++, times *= 2) sum += At(x * times, z * times, seed + i * 101, period * times) / times;
        return sum;
    }

    static float Ease(float t) => t * t * t * (t * (t * 6 - 15) + 10);

    static uint Scramble(int x, int z, int seed)
    {
        uint bits = (uint)x * 0x8da6b343 + (uint)z * 0xd8163841 + (uint)seed * 0xcb1ab31f + 0x632be5ab;
        bits = (bits ^ bits >> 15) * 0x2c1b3c6d;
        bits = (bits ^ bits >> 12) * 0x297a2d39;
        return bits ^ bits >> 15;
    }
}

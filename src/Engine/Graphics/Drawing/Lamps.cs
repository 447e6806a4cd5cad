using System.Numerics;

namespace Pellan.Engine;

/// <summary>The local lights of a view, and which of them reach a thing.</summary>
sealed class Lamps
{
    const int Most = 32, None = 63, None4 = None | None << 6 | None << 12 | None << 18;

    readonly GpuTable table = new();
    readonly Vector4[] rows = new Vector4[Most * 3];        // place, color and direction of each, see surface.frag
    readonly float[] strengths = new float[Most];
    int count;

    /// <summary>Takes the lights that matter most at this place.</summary>
    public void Collect(View view)
    {
        count = 0;
        bool night = Sky.Current.IsNight;
        foreach (var light in Light.Running)
        {
            if (light.Kind == LightKind.Sun || light.Strength <= 0 || light.OnlyAtNight && !night) continue;
            var at = light.Object.Position;
            if (!view.Sees(Bounds.FromCenter(at, new(light.Range * 2)))) continue;
            float strength = light.Strength * light.Range / (1 + (at - view.Eye).Length());
            int place = count;
            if (count < Most) count++;
            else if (strengths[place = Weakest()] >= strength) continue;
            strengths[place] = strength;
            rows[place * 3] = new(at, light.Range);
            float edge = light.Kind == LightKind.Spot ? MathF.Cos(light.Angle / 2 * Maths.Radians) : -1;
            rows[place * 3 + 1] = new(light.Color.ToLight() * light.Strength * 2, edge);
            rows[place * 3 + 2] = new(light.Object.Forward, 0);
        }
    }

    /// <summary>Answers where the table begins.</summary>
    public int Bind(int unit)
    {
        table.Bind(unit);
        return table.Add(rows.AsSpan(0, count * 3));
    }

    /// <summary>The strongest that reach these bounds, as two numbers of four places each; see surface.vert.</summary>
    public Vector2 Near(in Bounds bounds)
    {
        if (count == 0) return new(None4);
        Span<(float strength, int light)> best = stackalloc (float, int)[8];
        int most = Quality.Current.Lamps, found = 0;
        for (int i = 0; i < count; i++)
        {
            var place = rows[i * 3];
            var at = new Vector3(place.X, place.Y, place.Z);
            float range = place.W, distance = (Vector3.Clamp(at, bounds.Min, bounds.Max) - at).LengthSquared() / (range * range);
            if (distance >= 1) continue;
            float strength = strengths[i] * (1 - distance);     // on wide ground those near the eye count
            if (found < most) found++;
            else if (best[found - 1].strength >= strength) continue;
            int rank = found - 1;
            for (; rank > 0 && best[rank - 1].strength < strength; rank--) best[rank] = best[rank - 1];
            best[rank] = (strength, i);
        }
        int first = 0, second = 0;
        for (int i = 0; i < 4; i++)
        {
            first |= (i < found ? best[i].light : None) << 6 * i;
            second |= (i + 4 < found ? best[i + 4].light : None) << 6 * i;
        }
        return new(first, second);
    }

    int Weakest() => Array.IndexOf(strengths, strengths.Min());
}

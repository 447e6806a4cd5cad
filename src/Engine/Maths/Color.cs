/*
 * Holds a colour as four floats and takes it between the uses the game has for it: mixing, light
 * sums, hue input and hex text. Parse hands its work to TryParse and only adds the exception, and
 * ToString writes the form that both read. Text carries eight bits a channel, so a round trip may
 * move a value slightly and brings anything outside 0 to 1 back into it.
 */
using System.Globalization;
using System.Numerics;

namespace Pellan.Engine;

/// <summary>Red, green, blue and opacity, 0 to 1, as seen on the screen (sRGB). Written as #RRGGBB or #RRGGBBAA in data.</summary>
public record struct Color(float R, float G, float B, float A = 1) : IParsable<Color>
{
    public static readonly Color
        White = new(1, 1, 1), Black = new(0, 0, 0), Clear = new(0, 0, 0, 0), Gray = new(0.5f, 0.5f, 0.5f),
        Red = new(1, 0, 0), Green = new(0, 1, 0), Blue = new(0, 0, 1), Yellow = new(1, 235 / 255f, 4 / 255f);

    public readonly Color WithAlpha(float a) => this with { A = a };
    /// <summary>Amounts of light, for sums and products.</summary>
    public readonly Vector3 ToLight() => new(MathF.Pow(R, 2.2f), MathF.Pow(G, 2.2f), MathF.Pow(B, 2.2f));
    public readonly Vector4 ToVector() => new(R, G, B, A);
    public static Color Lerp(Color a, Color b, float t)
    {
        t = Math.Clamp(t, 0, 1);
        return new(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);
    }

    /// <summary>All in 0 to 1.</summary>
    public static Color FromHsv(float hue, float saturation, float value)
    {
        float Part(float n)
        {
            // Place on the six-part hue circle, shifted for each channel. For hue 0, red gets k =
            // 5 and keeps the full value, while green (3) and blue (1) drop to value * (1 -
            // saturation).
            float k = (n + hue * 6) % 6;
            return value - value * saturation * Math.Max(0, Math.Min(Math.Min(k, 4 - k), 1));
        }
        return new(Part(5), Part(3), Part(1));
    }

    public override readonly string ToString()
    {
        static int Byte(float x) => (int)MathF.Round(Math.Clamp(x, 0, 1) * 255);
        return $"#{Byte(R):X2}{Byte(G):X2}{Byte(B):X2}{(A >= 1 ? "" : Byte(A).ToString("X2"))}";
    }

    public static Color Parse(string text, IFormatProvider provider = null) =>
        TryParse(text, provider, out var color) ? color : throw new FormatException($"\"{text}\" is no color like #RRGGBB");

    public static bool TryParse(string text, IFormatProvider provider, out Color color)
    {
        color = default;
        if (text is not { Length: 7 or 9 } || text[0] != '#') return false;
        if (!uint.TryParse(text.AsSpan(1), NumberStyles.HexNumber, null, out uint bits)) return false;
        // Without opacity the digits move up one byte and opacity becomes full: #FF8000 is read as
        // FF8000FF.
        if (text.Length == 7) bits = bits << 8 | 255;
        color = new((bits >> 24) / 255f, (bits >> 16 & 255) / 255f, (bits >> 8 & 255) / 255f, (bits & 255) / 255f);
        return true;
    }
}

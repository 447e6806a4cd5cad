/*
 * Holds layers as bits of an int, converts to and from it without a cast, and parses text by
 * looking up each name in Layers.
 */
namespace Pellan.Engine;

/// <summary>A set of layers. Written in data as their names, "Default Vehicle", or as those left out, "not Viewmodel".</summary>
public readonly record struct LayerMask(int Bits) : IParsable<LayerMask>
{
    public static implicit operator int(LayerMask mask) => mask.Bits;
    public static implicit operator LayerMask(int bits) => new(bits);

    public static LayerMask Parse(string text, IFormatProvider provider) =>
        TryParse(text, provider, out var mask) ? mask : throw new FormatException($"\"{text}\" holds an unknown layer");

    public static bool TryParse(string text, IFormatProvider provider, out LayerMask mask)
    {
        mask = default;
        int bits = 0;
        var names = (text ?? "").Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        // Only a leading "not" inverts: with a layer numbered 3, its name gives 8 and "not" before
        // it gives ~8. Empty text gives no layers, "not" alone all 32.
        bool without = names is ["not", ..];
        foreach (string name in without ? names[1..] : names)
        {
            // One unknown name fails the whole text and leaves the mask at 0.
            if (Layers.Number(name) is not (>= 0 and int number)) return false;
            bits |= 1 << number;
        }
        mask = without ? ~bits : bits;
        return true;
    }
}

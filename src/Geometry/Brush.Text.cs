/*
 * Turns one line of text into a brush and back. TryParse splits off the shape word, lets
 * tryParseRows read the rest as rows of numbers, and picks a builder by the word and the count of
 * numbers. Parse only adds the exception. ToString works from the planes and, for boxes, from the
 * bounds of the windings, so createBrushWindings must have run after a change of planes.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Pellan.Geometry;

/// <summary>
/// A brush as text: "box 4 3 0.3" around the origin, "box 0 0 0 4 3 0.3" between two corners, "ramp 2 1 4" rising along z,
/// "sphere 1 5" with radius and facets, "planes 1 0 0 0, ..." with normal and distance of each side.
/// </summary>
public partial class Brush : IParsable<Brush>
{
    /// <summary>
    /// A sphere gets sides² planes and each is cut by the others: 24 gives 576 planes and up to
    /// 331,200 cuts.
    /// </summary>
    const int MAX_SPHERE_SIDES = 24;

    public static Brush Parse(string s, IFormatProvider? provider)
        => TryParse(s, provider, out Brush? brush) ? brush : throw new FormatException($"\"{s}\" is no brush.");

    public static bool TryParse([NotNullWhen(true)] string? s, IFormatProvider? provider, [MaybeNullWhen(false)] out Brush result)
    {
        result = null;
        string[] words = (s ?? "").Trim().Split(' ', 2);
        if (words.Length < 2 || !tryParseRows(words[1], out List<double[]> rows))
            return false;

        double[] first = rows[0];
        // Several rows count as 0 numbers, so only "planes" accepts them. The cast drops a
        // fraction: 5.7 facets become 5.
        result = (words[0], rows.Count == 1 ? first.Length : 0) switch
        {
            ("box", 3) => brushFromSizes(first[0], first[1], first[2]),
            ("box", 6) => brushFromBounds(new dVec3(first[0], first[1], first[2]), new dVec3(first[3], first[4], first[5])),
            ("ramp", 3) when first.All(x => x > 0) => ramp(first[0], first[1], first[2]),
            ("sphere", 2) when first[1] is >= 3 and <= MAX_SPHERE_SIDES => createBrushSphere(first[0], (int)first[1]),
            ("planes", _) when rows.TrueForAll(row => row.Length == 4) => fromPlanes([.. rows.Select(planeFromRow)]),
            _ => null
        };
        return result != null && result.isValidBrush();
    }

    public override string ToString()
    {
        dBounds bb = getBounds();
        bool bBox = sides.Count == 6 && sides.TrueForAll(s => Math.Abs(s.plane.normal[s.plane.normal.getLargestAxis()]) == 1);
        return bBox ? $"box {bb.mins} {bb.maxs}" : $"planes {string.Join(", ", sides.Select(s => $"{s.plane.normal} {s.plane.dist}"))}";
    }

    /// <summary>Half of the box of this size around the origin: it rises along z.</summary>
    static Brush ramp(double width, double height, double length)
    {
        // The last plane is the slope through the origin, y = z * height / length; for "ramp 2 1
        // 4" y climbs from -0.5 to 0.5.
        double[][] rows =
            [[1, 0, 0, -width / 2], [-1, 0, 0, -width / 2], [0, 1, 0, -height / 2], [0, 0, -1, -length / 2], [0, -length, height, 0]];
        return fromPlanes([.. rows.Select(planeFromRow)]);
    }

    static dPlane planeFromRow(double[] row)
    {
        var normal = new dVec3(row[0], row[1], row[2]);
        // The distance shrinks with the normal, so "0 2 0 3" becomes 0 1 0 at 1.5, the same plane.
        return new(normal / normal.len(), row[3] / normal.len());
    }

    static bool tryParseRows(string text, out List<double[]> rows)
    {
        rows = [];
        // Split yields at least one row, so rows[0] exists on success.
        foreach (string row in text.Split(','))
        {
            string[] words = row.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var numbers = new double[words.Length];
            for (int i = 0; i < words.Length; i++)
            {
                bool isNumber = double.TryParse(words[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]);
                // TryParse also accepts "NaN" and "Infinity".
                if (!isNumber || !double.IsFinite(numbers[i]))
                    return false;
            }
            rows.Add(numbers);
        }
        return true;
    }
}

using System.Runtime.CompilerServices;

namespace Pellan.Geometry;

// Cutting brushes by planes and by other brushes, and single faces by brushes.
public partial class Brush
{
    /// <summary>
    /// The parts of the brush on the side a plane points to and behind it. A part thinner than a centimetre is dropped.
    /// The new face gets the material <paramref name="m"/>.
    /// </summary>
    public void splitBrush(dPlane pl, object? m, out Brush? f, out Brush? b)
    {
        if (sides.Exists(s => s.winding == null))
            createBrushWindings();
        if (bNeverCopyMaterialFromCutter && sides.Count > 0)
            m = sides[0].material;
        f = cutOff(pl, m);
        b = cutOff(pl.getInversed(), m);
    }

    /// <summary>The pieces of a brush outside the cutter; the brush itself when the cutter does not reach into it.</summary>
    public static List<Brush> subtractBrush(Brush original, Brush cutter)
    {
        if (!cutter.getBounds().intersect(original.getBounds(), -dBSPSimple.CLIP_EPSILON))
            return [original];

        var result = new List<Brush>();
        Brush? inside = original;
        foreach (BrushSide s in cutter.sides)
        {
            inside.splitBrush(s.plane, s.material, out Brush? f, out Brush? b);
            if (b != null)
                result.Add(b);
            inside = f;
            if (inside == null)
                return [original];
        }
        return result;
    }

    public static List<Brush> cutBrushFromList(List<Brush> brushes, Brush cutter) => cutBrushListFromBrushList(brushes, [cutter]);

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static List<Brush> cutBrushListFromBrushList(List<Brush> walls, List<Brush> cutters)
    {
        // Most cutters miss most pieces, so each piece is measured only once.
        List<(Brush piece, dBounds bb)> pieces = walls.ConvertAll(b => (b, b.getBounds())), left = [];
        foreach (Brush cutter in cutters)
        {
            if (!cutter.isValidBrush())
            {
                GeometryLog.Warning("cutBrushFromList: the cutter is no solid, it cuts nothing.");
                continue;
            }
            dBounds reach = cutter.getBounds();
            foreach ((Brush piece, dBounds bb) in pieces)
            {
                if (reach.intersect(bb, -dBSPSimple.CLIP_EPSILON))
                    left.AddRange(subtractBrush(piece, cutter).ConvertAll(b => (b, b.getBounds())));
                else
                    left.Add((piece, bb));
            }
            (pieces, left) = (left, pieces);
            left.Clear();
        }
        return pieces.ConvertAll(x => x.piece);
    }

    /// <summary>The parts of a face outside a brush; the face itself when no part of it is inside.</summary>
    public static List<BrushSide> cutBrushFromSide(BrushSide original, Brush cutter)
    {
        var result = new List<BrushSide>();
        BrushSide inside = original;
        foreach (BrushSide s in cutter.sides)
        {
            inside.splitBrushSide(s.plane, dBSPSimple.CLIP_EPSILON, out BrushSide? b, out BrushSide? f);
            if (b != null)
                result.Add(b);
            if (f == null)
                return [original];
            inside = f;
        }
        return cutter.sides.Count == 0 ? [original] : result;
    }

    public static List<BrushSide> cutBrushFromSides(List<BrushSide> sides, Brush cutter)
    {
        var result = new List<BrushSide>(sides.Count);
        foreach (BrushSide s in sides)
            result.AddRange(cutBrushFromSide(s, cutter));
        return result;
    }

    /// <summary>The parts of a face outside all the brushes.</summary>
    public static List<BrushSide> cutBrushesFromSide(BrushSide bs, List<Brush> brushes)
    {
        List<BrushSide> rest = [bs];
        foreach (Brush b in brushes)
            rest = cutBrushFromSides(rest, b);
        return rest;
    }

    /// <summary>What lies in front of a plane, or null when that is no solid.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    Brush? cutOff(dPlane pl, object? m)
    {
        var part = new Brush { bNeverCopyMaterialFromCutter = bNeverCopyMaterialFromCutter };
        part.sides.EnsureCapacity(sides.Count + 1);
        bool bNewPlane = !hasCutSide(pl);
        foreach (BrushSide s in sides)
        {
            if (s.winding == null)
                continue;
            BrushSide rest = s.cloneSide();
            if (bNewPlane)
                rest.winding!.chopWindingInPlace(pl, 0);
            if (!rest.isEmpty())
                part.sides.Add(rest);
        }
        if (bNewPlane && part.faceOnPlane(pl, part.sides.Count) is { } face)
            part.sides.Add(new BrushSide(pl, m) { winding = face });
        return part.isValidBrush() ? part : null;
    }
}

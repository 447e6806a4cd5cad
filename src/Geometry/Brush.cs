using System.Numerics;
using System.Runtime.CompilerServices;

namespace Pellan.Geometry;

/// <summary>
/// A convex solid: what lies in front of the planes of all its sides. The windings follow from the planes; after planes were
/// added or changed <see cref="createBrushWindings"/> makes them anew.
/// </summary>
public partial class Brush
{
    /// <summary>Bounds as they were at the last <see cref="recalcMyBounds"/>.</summary>
    public dBounds myBB;
    public List<BrushSide> sides = [];
    /// <summary>Faces made by a cut look like this brush, not like the cutter.</summary>
    public bool bNeverCopyMaterialFromCutter;
    public int floorIndex, floodIndex, roomIndex = -1;
    public bool bWindowPart, bLadder;
    /// <summary>Gap that <see cref="internalCast"/> leaves in front of the surface.</summary>
    public double raycastEpsilon = 1e-6;
    /// <summary>What the house builder made the brush from.</summary>
    public object? stairsTag, roomTag, gridTag;

    public static Brush brushFromBounds(dVec3 _mins, dVec3 _maxs)
    {
        var bb = new dBounds(_mins, _maxs);
        dVec3 sizes = bb.getSizes();
        for (int axis = 0; axis < 3; axis++)
        {
            if (sizes[axis] < 0.001)
                GeometryLog.Info($"brushFromBounds: size.{"xyz"[axis]} is almost zero!");
        }

        var brush = new Brush();
        brush.addSide(new dVec3(1, 0, 0), bb.mins.x);
        brush.addSide(new dVec3(0, 1, 0), bb.mins.y);
        brush.addSide(new dVec3(0, 0, 1), bb.mins.z);
        brush.addSide(new dVec3(-1, 0, 0), -bb.maxs.x);
        brush.addSide(new dVec3(0, -1, 0), -bb.maxs.y);
        brush.addSide(new dVec3(0, 0, -1), -bb.maxs.z);
        brush.createBrushWindings();
        return brush;
    }

    public static Brush brushFromBounds(dBounds bb) => brushFromBounds(bb.mins, bb.maxs);

    public static Brush brushFromBounds(float minX, float minY, float minZ, float maxX, float maxY, float maxZ)
        => brushFromBounds(new dVec3(minX, minY, minZ), new dVec3(maxX, maxY, maxZ));

    /// <summary>A box around the origin.</summary>
    public static Brush brushFromSizes(double x, double y, double z)
    {
        var half = new dVec3(x, y, z) / 2;
        return brushFromBounds(-half, half);
    }

    public static Brush brushFromSizes(dVec3 s) => brushFromSizes(s.x, s.y, s.z);

    /// <summary>A brush with copies of the sides and nothing else.</summary>
    public Brush cloneBrush()
    {
        var clone = new Brush();
        clone.sides.EnsureCapacity(sides.Count + 1);
        foreach (BrushSide s in sides)
            clone.sides.Add(s.cloneSide());
        return clone;
    }

    public static List<Brush> cloneBrushList(List<Brush> walls) => walls.ConvertAll(b => b.cloneBrush());

    public void addSide(dVec3 normal, double dist) => addSide(new dPlane(normal, dist));

    public void addSide(dPlane plane, object? mat = null) => sides.Add(new BrushSide(plane, mat));

    public void addSide(BrushSide s) => sides.Add(s);

    public void addSide(dVec3 a, dVec3 b, dVec3 c) => addSide(new dPlane(a, b, c));

    public void addSideInv(dVec3 a, dVec3 b, dVec3 c) => addSide(c, b, a);

    /// <summary>Adds a side unless there is one on that plane already.</summary>
    public void addCutSide(dPlane pl, object? mat)
    {
        if (!hasCutSide(pl))
            addSide(pl, mat);
    }

    /// <summary>Makes the face of every side from the planes; returns how many sides got one.</summary>
    public int createBrushWindings()
    {
        int count = 0;
        for (int i = 0; i < sides.Count; i++)
        {
            sides[i].winding = faceOnPlane(sides[i].plane, i);
            if (sides[i].winding != null)
                count++;
        }
        return count;
    }

    public void removeEmptyFaces() => sides.RemoveAll(s => s.isEmpty());

    /// <summary>False for what is too thin or too open to be a solid.</summary>
    public bool isValidBrush() => sides.Count >= 4 && !hasBoundsSizeSmallerThan(dBSPSimple.CLIP_EPSILON);

    public dBounds getBounds()
    {
        var bb = new dBounds();
        bb.resetBounds();
        addWindingPointsToBounds(ref bb);
        return bb;
    }

    public void recalcMyBounds() => myBB = getBounds();

    public bool hasBoundsSizeSmallerThan(double f) => getBounds().hasBoundsSizeSmallerThan(f);

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void addWindingPointsToBounds(ref dBounds bb)
    {
        foreach (BrushSide s in sides)
            s.addPointsTo(ref bb);
    }

    /// <summary>True when the point lies deeper than <paramref name="margin"/> below every side.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public bool isInside(dVec3 p, double margin)
    {
        foreach (BrushSide s in sides)
        {
            if (!(s.plane.distanceTo(p) > margin))
                return false;
        }
        return true;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static bool isInsideAnyOf(List<Brush> brushes, dVec3 p, double margin)
    {
        foreach (Brush b in brushes)
        {
            if (b.isInside(p, margin))
                return true;
        }
        return false;
    }

    public static bool listContainsPoint(List<Brush>? l, dVec3 p) => l != null && isInsideAnyOf(l, p, 0);

    public static bool listContainsAnyBBCorner(List<Brush>? l, dBounds bb)
    {
        for (int corner = 0; corner < 8; corner++)
        {
            if (listContainsPoint(l, bb.getCorner(corner)))
                return true;
        }
        return false;
    }

    public BrushSide? findFirstSideWithNormal(dVec3 n) => sides.Find(s => s.plane.normal.dotProduct(n) > 0.99);

    public List<BrushSide> getWallSides() => sides.FindAll(s => s.plane.isWallPlane());

    public static List<BrushSide> getAllSides(List<Brush> brushes)
    {
        var all = new List<BrushSide>(brushes.Count * 6);
        foreach (Brush b in brushes)
            all.AddRange(b.sides);
        return all;
    }

    /// <summary>Moves a sphere along a segment against the brush; true when it hits or starts inside.</summary>
    public bool internalCast(dRaycastHit tr)
    {
        double enter = -1, leave = 1;
        bool startOut = false;
        foreach (BrushSide s in sides)
        {
            double d1 = -s.plane.distanceTo(tr.from) - tr.radius, d2 = -s.plane.distanceTo(tr.to) - tr.radius;
            startOut |= d1 > 0;
            if (d1 > 0 && d2 > 0)
                return false;
            if (d1 <= 0 && d2 <= 0)
                continue;
            if (d1 > d2)
                enter = Math.Max(enter, (d1 - raycastEpsilon) / (d1 - d2));
            else
                leave = Math.Min(leave, (d1 + raycastEpsilon) / (d1 - d2));
        }
        if (!startOut)
        {
            tr.fraction = 0;
            return true;
        }
        if (!(enter < 1 && leave > enter && enter > -1))
            return false;
        tr.setFractionIfSmaller(Math.Max(enter, 0));
        return true;
    }

    public void setAllSidesMaterial(object? m) => setMaterialWhere(_ => true, m);

    public void setWallSidesMaterial(object? m) => setMaterialWhere(s => s.plane.isWallPlane(), m);

    public void setUpFacingSidesMat(object? m) => setMaterialWhere(s => s.plane.isUpFacing(), m);

    public void setDownFacingSidesMat(object? m) => setMaterialWhere(s => s.plane.isDownFacing(), m);

    /// <summary>Changes the faces that the point sees from outside.</summary>
    public void setFacingSidesMaterial(dVec3 p, object? m) => setMaterialWhere(s => s.plane.distanceTo(p) < 0, m);

    public void setWindowFlag()
    {
        bWindowPart = true;
        foreach (BrushSide s in sides)
            s.bWindowPart = true;
    }

    public void transformBrush(Matrix4x4 localToWorld)
    {
        foreach (BrushSide s in sides)
            s.transformSide(localToWorld);
        createBrushWindings();
    }

    public int transformBrushInverse(Matrix4x4 localToWorld)
    {
        foreach (BrushSide s in sides)
            s.transformSideInverse(localToWorld);
        return createBrushWindings();
    }

    public void translate(dVec3 v)
    {
        foreach (BrushSide s in sides)
            s.translate(v);
    }

    public void translate(double x, double y, double z) => translate(new dVec3(x, y, z));

    public void rotateAround(dVec3 r, dVec3 center)
    {
        foreach (BrushSide s in sides)
            s.rotateAround(r, center);
    }

    public void rotateAroundBBoxCenter(double ra, double rb, double rc) => rotateAround(new dVec3(ra, rb, rc), getBounds().getCenter());

    /// <summary>Moves one face and pulls its neighbours along; false when no solid is left.</summary>
    public bool translateSide(BrushSide bs, dVec3 delta)
    {
        if (bs.winding == null)
            return false;
        List<dVec3> corners = bs.winding.cloneWinding().p;
        foreach (BrushSide s in sides)
        {
            s.moveVertices(corners, delta);
            s.recalcPlane();
        }
        return createBrushWindings() > 3;
    }

    public void swapSidePlanes()
    {
        foreach (BrushSide s in sides)
            s.swapPlane();
    }

    void setMaterialWhere(Predicate<BrushSide> filter, object? m)
    {
        foreach (BrushSide s in sides)
        {
            if (filter(s))
                s.material = m;
        }
    }

    bool hasCutSide(dPlane pl)
    {
        foreach (BrushSide s in sides)
        {
            if (Math.Abs(s.plane.dist - pl.dist) < 0.01 && s.plane.normal.distance(pl.normal) < 0.001)
                return true;
        }
        return false;
    }

    /// <summary>
    /// The part of a plane that lies on the solid, or null. <paramref name="own"/> is the place of the plane among the sides:
    /// of several sides on one plane the first gets the face.
    /// </summary>
    dWinding? faceOnPlane(dPlane plane, int own)
    {
        dWinding w = dWinding.baseWindingForPlane(plane);
        for (int j = 0; j < sides.Count && !w.isEmpty(); j++)
        {
            if (j == own)
                continue;
            dPlane other = sides[j].plane;
            if (!isSamePlane(plane, other))
                w.chopWindingInPlace(other, 0);
            else if (j < own)
                return null;
        }
        return w.isEmpty() || w.isHuge() ? null : w;
    }

    /// <summary>As far as it can be told of planes that were calculated from different points.</summary>
    static bool isSamePlane(dPlane a, dPlane b) => Math.Abs(a.dist - b.dist) < 1e-5 && a.normal.distanceSq(b.normal) < 1e-12;
}

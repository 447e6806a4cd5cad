using System.Numerics;
using System.Runtime.InteropServices;

namespace Pellan.Geometry;

/// <summary>One face of a brush: its plane, which points into the solid, and the polygon on it.</summary>
public class BrushSide
{
    public dPlane plane;
    /// <summary>None when the plane does not touch the solid.</summary>
    public dWinding? winding;
    public object? material;
    /// <summary>The leaf of the tree that holds this face.</summary>
    public dBSPSimpleNode? ownerNode;
    public IBrushRoom? roomRef;
    /// <summary>One for each point of the winding, when the face brings its own.</summary>
    public Vector2[]? externalTexCoords;
    public bool bWindowPart;
    public TexCoordsDef? savedTexCoordsDef;

    public BrushSide(dPlane dPl, object? mat = null, IBrushRoom? rr = null)
    {
        plane = dPl;
        material = mat;
        roomRef = rr;
    }

    public BrushSide(dWinding nw, object? m = null, IBrushRoom? rr = null, bool bWinPart = false) : this(nw.getPlane(), m, rr)
    {
        winding = nw;
        bWindowPart = bWinPart;
    }

    public BrushSide(List<Vector3> poly) : this(new dWinding(poly)) { }

    public BrushSide cloneSide() => new(plane, material) { winding = winding?.cloneWinding() };

    /// <summary>A part of this face: same plane, material, room and window flag, but no texture mapping.</summary>
    internal BrushSide withWinding(dWinding part) => new(plane, material, roomRef) { winding = part, bWindowPart = bWindowPart };

    public bool isEmpty() => winding == null || winding.isEmpty();

    public void swapPlane() => plane.swapPlane();

    public void recalcPlane()
    {
        if (winding != null)
            plane = winding.getPlane();
    }

    public void transformSide(Matrix4x4 localToWorld)
    {
        winding?.transformWinding(localToWorld);
        recalcPlane();
    }

    public void transformSideInverse(Matrix4x4 localToWorld)
    {
        winding?.transformWindingInverse(localToWorld);
        recalcPlane();
    }

    public void translate(dVec3 v)
    {
        if (winding == null)
        {
            GeometryLog.Error("Tried to translate side without winding!");
            return;
        }
        winding.translate(v);
        recalcPlane();
    }

    public void rotateAround(dVec3 r, dVec3 center)
    {
        winding?.rotateAround(r, center);
        recalcPlane();
    }

    public void moveVertices(List<dVec3> p, dVec3 delta) => winding?.moveVertices(p, delta);

    public void addPointsTo(ref dBounds bb) => winding?.addPointsTo(ref bb);

    public void setAllTexVsTo(float v)
    {
        foreach (ref Vector2 uv in externalTexCoords.AsSpan())
            uv.Y = v;
    }

    /// <summary>The parts of the face behind and in front of a plane, or none.</summary>
    public void splitBrushSide(dPlane cutPlane, double epsilon, out BrushSide? b, out BrushSide? f)
    {
        b = f = null;
        if (winding == null)
            return;
        winding.splitWinding(cutPlane, epsilon, out dWinding? wf, out dWinding? wb);
        if (wf != null)
            f = new(plane, material) { winding = wf };
        if (wb != null)
            b = new(plane, material) { winding = wb };
    }
}

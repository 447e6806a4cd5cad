using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Pellan.Geometry;

/// <summary>
/// Merges overlapping brushes: space is cut along their faces until every cell is all solid or all air; the faces seen from
/// air are the surface of the union.
/// </summary>
public class dBSPSimple
{
    /// <summary>What is thinner than this is no solid.</summary>
    public const double CLIP_EPSILON = 0.01;

    /// <summary>Planes that are closer than this count as one. More would leave cracks where slanted brushes meet.</summary>
    const double SAME_PLANE = 1e-4;

    /// <summary>Faces this near to a cut are used up by it.</summary>
    const double ON_SPLITTER = 1e-5;

    /// <summary>Square of the difference between the normals of planes that stay together over a hundred metres.</summary>
    const double PARALLEL = 1e-12;

    /// <summary>Up to this many faces the best splitter is searched; above, a plane through the middle will do.</summary>
    const int MAX_SCORED_FACES = 60;

    public dBSPSimpleNode? root;
    /// <summary>Only copies of the brushes' faces are stored, never the faces themselves.</summary>
    public bool bAlwaysSplitWinding;
    public int nodesCount, leafCount;

    readonly List<Brush> brushes;
    readonly bool[] scored = new bool[MAX_SCORED_FACES];
    /// <summary>For each brush, the last search that met a face of it; one more for all rooms.</summary>
    readonly int[] lastLook;
    int lookNumber;

    dBSPSimple(List<Brush> brushes)
    {
        this.brushes = brushes;
        lastLook = new int[brushes.Count + 1];
    }

    /// <summary>
    /// The faces of <paramref name="rooms"/> cut space as well, without being solid: so no leaf reaches from one room through a
    /// doorway into the next, and each room paints and collects only its own faces.
    /// </summary>
    public static dBSPSimple buildBSP(List<Brush> brushes, bool flag, List<Brush>? rooms = null)
    {
        var tree = new dBSPSimple(withCommonPlanes(withoutDegenerate(brushes))) { bAlwaysSplitWinding = flag };
        var faces = new List<Face>();
        for (int i = 0; i < tree.brushes.Count; i++)
        {
            foreach (BrushSide s in tree.brushes[i].sides)
            {
                if (isFace(s))
                    faces.Add(new Face(s.plane, [.. s.winding!.p], i));
            }
        }
        foreach (BrushSide s in Brush.getAllSides(rooms ?? []))
            faces.Add(new Face(s.plane, [.. s.winding!.p], tree.brushes.Count));
        tree.root = tree.buildBSP_r(faces, null);
        tree.addSurfaces(Brush.getAllSides(tree.brushes), AddSurfaceMode.AddToGeometry);
        GeometryLog.Info($"buildBSP: {tree.nodesCount} nodes, {tree.leafCount} leafs");
        return tree;
    }

    /// <summary>All nodes and leaves, what lies in front before what lies behind.</summary>
    public IEnumerable<dBSPSimpleNode> nodes
    {
        get
        {
            var waiting = new Stack<dBSPSimpleNode>();
            for (dBSPSimpleNode? n = root; n != null || waiting.TryPop(out n); n = n.front)
            {
                yield return n;
                if (n.back != null)
                    waiting.Push(n.back);
            }
        }
    }

    /// <summary>The surface of the union.</summary>
    public List<BrushSide> getAllGeometry()
    {
        var all = new List<BrushSide>();
        foreach (dBSPSimpleNode n in nodes)
        {
            if (n.isLeaf && !n.isSolid)
                all.AddRange(n.geometry);
        }
        return all;
    }

    /// <summary>Gives the surface the materials of brushes whose faces lie on it.</summary>
    public void paintMaterialsFrom(List<Brush> list)
    {
        foreach (Brush b in list)
        {
            foreach (BrushSide s in b.sides)
                addSurface(s, AddSurfaceMode.OnlyCopyMaterial);
        }
    }

    /// <summary>Hands every room the faces around its brushes, each once.</summary>
    public void filterRooms(IReadOnlyList<IBrushRoom> hRooms)
    {
        foreach (IBrushRoom room in hRooms)
        {
            foreach (Brush b in room.brushes)
            {
                foreach (BrushSide s in b.sides)
                {
                    s.roomRef = room;
                    addSurface(s, AddSurfaceMode.FilterRoom);
                }
            }
            var known = new HashSet<BrushSide>();
            room.geometry.RemoveAll(face => !known.Add(face));
        }
    }

    public void addSurfaces(List<BrushSide> sides, AddSurfaceMode mode)
    {
        int fragments = 0;
        foreach (BrushSide s in sides)
            fragments += addSurface(s, mode);
        GeometryLog.Info($"{sides.Count} added as {fragments} fragments!");
    }

    /// <summary>Lets a face sink into the tree; returns how many leaves it reached.</summary>
    public int addSurface(BrushSide s, AddSurfaceMode mode)
    {
        if (root == null || !isFace(s))
            return 0;
        if (s.plane.isZero())
        {
            GeometryLog.Info("dBSPSimple::addSurface: skipping surface with zero plane");
            return 0;
        }
        return addSurface_r(root, s, CollectionsMarshal.AsSpan(s.winding!.p), mode);
    }

    public bool isInSolid(dVec3 p) => pointInLeaf(p) is { isSolid: true };

    public dBSPSimpleNode? pointInLeaf(dVec3 p)
    {
        dBSPSimpleNode? n = root;
        while (n is { isLeaf: false })
            n = n.plane.distanceTo(p) >= 0 ? n.front : n.back;
        return n;
    }

    public int getNodesCount() => nodesCount;

    public int getLeafCount() => leafCount;

    /// <summary>Takes repeated points out of a side's polygon; false when nothing is left of it.</summary>
    static bool isFace(BrushSide s)
    {
        if (s.winding == null)
            return false;
        int removed = s.winding.removeDoubles(1e-6), left = s.winding.p.Count;
        if (removed > 0)
            GeometryLog.Info($"dBSPSimple::addSurface: removed {removed} doubles points in winding, {left} points left.");
        return left >= 3;
    }

    static List<Brush> withoutDegenerate(List<Brush> brushes)
    {
        List<Brush> valid = brushes.FindAll(b => b.isValidBrush());
        if (valid.Count < brushes.Count)
            GeometryLog.Warning($"buildBSP: left out {brushes.Count - valid.Count} brushes that are no solids.");
        return valid;
    }

    /// <summary>
    /// Parallel faces that are nearly on one plane are put on it, in copies of their brushes. Three such side by side would be on the
    /// planes of each other but on either side of them, and get lost or doubled.
    /// </summary>
    static List<Brush> withCommonPlanes(List<Brush> brushes)
    {
        var sides = new List<(dPlane Plane, int Brush, int Side)>();
        for (int i = 0; i < brushes.Count; i++)
        {
            for (int j = 0; j < brushes[i].sides.Count; j++)
                sides.Add((withoutDirection(brushes[i].sides[j].plane), i, j));
        }
        sides.Sort((a, b) => a.Plane.dist.CompareTo(b.Plane.dist));

        var moved = new Dictionary<int, Brush>();
        var near = new List<dPlane>();
        foreach ((dPlane plane, int brush, int side) in sides)
        {
            near.RemoveAll(p => plane.dist - p.dist > 1.5 * SAME_PLANE);
            int common = near.FindIndex(p => (p.normal - plane.normal).lenSq() < PARALLEL);
            if (common < 0)
                near.Add(plane);
            else if (plane.dist - near[common].dist > ON_SPLITTER * 0.9)       // at the full distance rounding would decide
            {
                if (!moved.TryGetValue(brush, out Brush? copy))
                    moved[brush] = copy = brushes[brush].cloneBrush();
                double shift = near[common].dist - plane.dist;
                copy.sides[side].plane.dist += copy.sides[side].plane.normal.dotProduct(plane.normal) > 0 ? shift : -shift;
            }
        }
        foreach (Brush copy in moved.Values)
            copy.createBrushWindings();
        return moved.Count == 0 ? brushes : [.. brushes.Select((b, i) => moved.GetValueOrDefault(i, b))];
    }

    /// <summary>The same for both sides of a plane.</summary>
    static dPlane withoutDirection(dPlane plane)
    {
        for (int axis = 0; axis < 3; axis++)
        {
            if (Math.Abs(plane.normal[axis]) > 1e-6)
                return plane.normal[axis] > 0 ? plane : plane.getInversed();
        }
        return plane;
    }

    /// <summary>A part of a brush's face inside the cell that is being divided.</summary>
    sealed class Face(dPlane plane, dVec3[] points, int brush)
    {
        public readonly dPlane Plane = plane;
        public readonly dVec3[] Points = points;
        public readonly int Brush = brush;

        public Face PartInFront(dPlane cut) => new(Plane, dWinding.partInFront(Points, cut, SAME_PLANE), Brush);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    dBSPSimpleNode buildBSP_r(List<Face> faces, Brush? filling)
    {
        var node = new dBSPSimpleNode();
        if (faces.Count == 0 || filling != null)
        {
            leafCount++;
            if (filling != null)
                node.solidBrushes = [filling];
            return node;
        }
        nodesCount++;
        Face splitter = faces[faces.Count > MAX_SCORED_FACES ? findMiddleSplitter(faces) : findBestSplitter(faces)];
        node.plane = splitter.Plane;

        var front = new List<Face>();
        var back = new List<Face>();
        foreach (Face f in faces)
        {
            if (f == splitter)
                continue;
            switch (sideOfFace(f, node.plane))
            {
                case dWinding.SIDE_FRONT:
                    front.Add(f);
                    break;
                case dWinding.SIDE_BACK:
                    back.Add(f);
                    break;
                case dWinding.SIDE_CROSS:
                    front.Add(f.PartInFront(node.plane));
                    back.Add(f.PartInFront(node.plane.getInversed()));
                    break;
            }
        }
        dVec3 middle = dVec3.pointCenter(splitter.Points);
        node.front = buildBSP_r(front, findFilling(faces, front, middle, node.plane.normal));
        node.back = buildBSP_r(back, findFilling(faces, back, middle, -node.plane.normal));
        return node;
    }

    /// <summary>Faces that hardly reach across a cut are not cut.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static int sideOfFace(Face f, dPlane plane)
    {
        int side = dWinding.sideOf(f.Points, plane, ON_SPLITTER);
        if (side != dWinding.SIDE_CROSS)
            return side;
        side = dWinding.sideOf(f.Points, plane, SAME_PLANE);
        return side == dWinding.SIDE_ON ? dWinding.SIDE_BACK : side;
    }

    /// <summary>
    /// A brush that fills one half of a cell. Of brushes that have faces in the cell but none in the half, the half is either
    /// all inside or all outside, which a look to both ends of the tolerance tells. Halves just thicker than that count.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    Brush? findFilling(List<Face> cell, List<Face> half, dVec3 middle, dVec3 towardsHalf)
    {
        lastLook[^1] = ++lookNumber;
        foreach (Face f in half)
            lastLook[f.Brush] = lookNumber;
        foreach (Face f in cell)
        {
            if (lastLook[f.Brush] == lookNumber)
                continue;
            lastLook[f.Brush] = lookNumber;
            Brush b = brushes[f.Brush];
            if (b.isInside(middle + towardsHalf * (SAME_PLANE * 0.1), 0) && b.isInside(middle + towardsHalf * (SAME_PLANE * 0.99), 0))
                return b;
        }
        return null;
    }

    /// <summary>The face with many others on its plane and few across it. Of faces on one plane only the first is tried.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    int findBestSplitter(List<Face> faces)
    {
        Array.Clear(scored);
        int best = 0, bestScore = int.MinValue;
        for (int i = 0; i < faces.Count; i++)
        {
            if (scored[i])
                continue;
            int score = 0;
            for (int j = 0; j < faces.Count; j++)
            {
                if (j == i)
                    continue;
                int side = dWinding.sideOf(faces[j].Points, faces[i].Plane, ON_SPLITTER);
                if (side == dWinding.SIDE_CROSS)
                    score--;
                if (side != dWinding.SIDE_ON)
                    continue;
                score++;
                scored[j] = true;
            }
            if (score > bestScore)
            {
                bestScore = score;
                best = i;
            }
        }
        return best;
    }

    /// <summary>The face whose plane, across the longest axis of the cell, comes nearest to the middle.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static int findMiddleSplitter(List<Face> faces)
    {
        var bb = new dBounds();
        bb.resetBounds();
        foreach (Face f in faces)
            bb.addPoints(f.Points);
        int axis = bb.getLargestAxis(), best = 0;
        dVec3 center = bb.getCenter();
        double nearest = double.MaxValue;
        for (int i = 0; i < faces.Count; i++)
        {
            double across = Math.Abs(faces[i].Plane.normal[axis]);
            double distance = across > 0.01 ? Math.Abs(faces[i].Plane.distanceTo(center)) / across : double.MaxValue;
            if (distance < nearest)
            {
                nearest = distance;
                best = i;
            }
        }
        return best;
    }

    /// <summary>Lets a part of a face sink into a part of the tree.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    int addSurface_r(dBSPSimpleNode n, BrushSide s, ReadOnlySpan<dVec3> part, AddSurfaceMode mode)
    {
        while (!n.isLeaf)
        {
            int side = dWinding.sideOf(part, n.plane, SAME_PLANE);
            if (side == dWinding.SIDE_CROSS)
            {
                return addSurface_r(n.front!, s, dWinding.partInFront(part, n.plane, SAME_PLANE), mode)
                    + addSurface_r(n.back!, s, dWinding.partInFront(part, n.plane.getInversed(), SAME_PLANE), mode);
            }
            if (side == dWinding.SIDE_ON)
                side = sideOfFaceOnNode(s.plane, n.plane, mode);
            n = (side == dWinding.SIDE_FRONT ? n.front : n.back)!;
        }

        switch (mode)
        {
            case AddSurfaceMode.AddToGeometry when !n.isSolid:      // nobody sees it there, and no room may take it for a wall
                bool bWhole = part == CollectionsMarshal.AsSpan(s.winding!.p);
                storeFace(n, bWhole && !bAlwaysSplitWinding ? s : s.withWinding(new dWinding(part)));
                break;
            case AddSurfaceMode.OnlyCopyMaterial:
                n.setGeometryMaterialIfOnPlane(s.material, s.plane);
                break;
            case AddSurfaceMode.FilterRoom:
                s.roomRef?.geometry.AddRange(n.geometry.FindAll(face => !face.bWindowPart));
                break;
        }
        return 1;
    }

    /// <summary>A stored face belongs where it is seen from, a room's face where the room is.</summary>
    static int sideOfFaceOnNode(dPlane face, dPlane node, AddSurfaceMode mode)
    {
        bool bSameDirection = face.normal.dotProduct(node.normal) > 0;
        return bSameDirection == (mode != AddSurfaceMode.AddToGeometry) ? dWinding.SIDE_FRONT : dWinding.SIDE_BACK;
    }

    /// <summary>Stores what no other face of the same plane and direction covers in this leaf.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void storeFace(dBSPSimpleNode leaf, BrushSide s)
    {
        int before = leaf.geometry.Count;
        List<BrushSide>? rest = null;
        for (int i = 0; i < before; i++)
        {
            if (leaf.geometry[i].plane.comparePlaneTo(s.plane))
                rest = cutOutFace(rest ?? [s], leaf.geometry[i]);
        }
        if (rest == null)
            leaf.geometry.Add(s);
        else
            leaf.geometry.AddRange(rest);
        for (int i = before; i < leaf.geometry.Count; i++)
            leaf.geometry[i].ownerNode = leaf;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static List<BrushSide> cutOutFace(List<BrushSide> faces, BrushSide cover)
    {
        var result = new List<BrushSide>(faces.Count);
        foreach (BrushSide face in faces)
        {
            int before = result.Count;
            dWinding? inside = face.winding;
            List<dVec3> edge = cover.winding!.p;
            for (int i = 0; i < edge.Count && inside != null; i++)
            {
                dVec3 inwards = (edge[(i + 1) % edge.Count] - edge[i]).crossProduct(cover.plane.normal).getNormalized();
                inside.splitWinding(new dPlane(inwards, inwards.dotProduct(edge[i])), SAME_PLANE, out inside, out dWinding? outside);
                if (outside != null)
                    result.Add(face.withWinding(outside));
            }
            if (inside != null)
                continue;
            result.RemoveRange(before, result.Count - before);
            result.Add(face);
        }
        return result;
    }
}

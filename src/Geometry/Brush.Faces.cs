using System.Numerics;

namespace Pellan.Geometry;

// From the faces of brushes to a textured mesh.
public partial class Brush
{
    const double METRES_PER_TEXTURE = 2.8, STOREY_HEIGHT = 3.2;

    /// <summary>Joins faces of one plane that share an edge, whatever their materials; the first one's material stays.</summary>
    public static List<BrushSide> mergeBrushSides(List<BrushSide> sides)
    {
        int before = sides.Count;
        var gone = new HashSet<BrushSide>(ReferenceEqualityComparer.Instance);
        foreach (List<BrushSide> group in groupByPlane(sides))
            mergeGroup(group, gone);
        sides.RemoveAll(gone.Contains);
        GeometryLog.Info($"Merged {before - sides.Count} windings!");
        return sides;
    }

    /// <summary>The faces as one mesh with a submesh for each material. Sorts the list by the names of the materials.</summary>
    public static FaceMesh convertBrushSidesToMesh(List<BrushSide> sides, Func<object?, string> materialName)
    {
        int corners = sides.Sum(s => s.winding?.p.Count ?? 0);
        var mesh = new FaceMesh { points = new(corners), normals = new(corners), texCoords = new(corners) };
        sortByMaterial(sides, materialName);
        foreach (BrushSide s in sides)
        {
            if (mesh.submeshes.Count == 0 || !ReferenceEquals(s.material, mesh.materials[^1]))
            {
                mesh.materials.Add(s.material);
                mesh.submeshes.Add([]);
            }
            if (!s.isEmpty())
                mesh.addFace(s, s.externalTexCoords is { Length: > 0 } tex ? tex : computeSideTexCoords(s));
        }
        // A material at the end that no face shows stays on the list, but gets no submesh.
        if (mesh.submeshes is [.., []])
            mesh.submeshes.RemoveAt(mesh.submeshes.Count - 1);
        return mesh;
    }

    /// <summary>Texture coordinates that follow the world, so that neighbouring faces fit together.</summary>
    public static Vector2[] computeSideTexCoords(BrushSide bs)
    {
        List<dVec3> p = bs.winding!.p;
        var td = new TexCoordsDef { scale = METRES_PER_TEXTURE };
        if (bs.plane.isWallPlane())
        {
            td.axis1 = dVec3.up;
            td.corner = bs.plane.getCenterPoint();
            td.corner.y = Math.Floor(p[0].y / STOREY_HEIGHT) * STOREY_HEIGHT;
        }
        else if (bs.plane.isUpFacing())
        {
            td.axis1 = dVec3.const001;
        }
        else
        {
            td.axis1 = firstEdge(p);
            td.corner = p[0];
        }
        td.axis2 = td.axis1.crossProduct(bs.plane.normal);
        return layTexture(p, td);
    }

    /// <summary>Lays the texture of a face from a corner of its room and saves that with the face.</summary>
    public static void calcTexCoords2(BrushSide bs, dVec3 corner, double traveled)
    {
        var td = new TexCoordsDef { corner = corner, traveled = traveled, scale = METRES_PER_TEXTURE };
        td.axis1 = bs.plane.isWallPlane() ? dVec3.up : firstEdge(bs.winding!.p);
        td.axis2 = td.axis1.crossProduct(bs.plane.normal);
        bs.savedTexCoordsDef = td;
        calcSideTexCoordsForTexDef(bs, td);
    }

    public static void calcSideTexCoordsForTexDef(BrushSide bs, TexCoordsDef td) => bs.externalTexCoords = layTexture(bs.winding!.p, td);

    static dVec3 firstEdge(List<dVec3> p) => p.Count < 2 ? dVec3.zero : (p[0] - p[1]).getNormalized();

    static Vector2[] layTexture(List<dVec3> p, TexCoordsDef td)
    {
        var tex = new Vector2[p.Count];
        for (int i = 0; i < tex.Length; i++)
        {
            dVec3 d = p[i] - td.corner;
            tex[i] = new((float)(d.dotProduct(td.axis2) / td.scale), (float)(d.dotProduct(td.axis1) / td.scale));
        }
        return tex;
    }

    /// <summary>Materials of one name stay apart, or they would alternate in the list.</summary>
    static void sortByMaterial(List<BrushSide> sides, Func<object?, string> materialName)
    {
        List<BrushSide> sorted = [.. sides.GroupBy(s => s.material, ReferenceEqualityComparer.Instance)
            .OrderBy(group => materialName(group.Key), StringComparer.CurrentCulture).SelectMany(group => group)];
        sides.Clear();
        sides.AddRange(sorted);
    }

    /// <summary>Merges until nothing fits any more, always the first pair that does.</summary>
    static void mergeGroup(List<BrushSide> group, HashSet<BrushSide> gone)
    {
        for (int j = 0; j < group.Count; j++)
        {
            for (int k = j + 1; k < group.Count;)
            {
                if (tryToMerge(group[j], group[k]))
                {
                    removeFrom(group, k, gone);
                    j = mergeWithEarlier(group, j, gone);
                    k = j + 1;
                }
                else
                {
                    k++;
                }
            }
        }
    }

    /// <summary>A face that has changed may now fit one that was tried before it. Returns where the face is afterwards.</summary>
    static int mergeWithEarlier(List<BrushSide> group, int changed, HashSet<BrushSide> gone)
    {
        for (int i = 0; i < changed; i++)
        {
            if (!tryToMerge(group[i], group[changed]))
                continue;
            removeFrom(group, changed, gone);
            changed = i;
            i = -1;
        }
        return changed;
    }

    static void removeFrom(List<BrushSide> group, int index, HashSet<BrushSide> gone)
    {
        gone.Add(group[index]);
        group.RemoveAt(index);
    }

    static bool tryToMerge(BrushSide a, BrushSide b)
    {
        if (!a.plane.comparePlaneTo(b.plane) || a.winding!.tryToMergeWith(b.winding!, a.plane) is not { } merged)
            return false;
        a.winding = merged;
        if (a.savedTexCoordsDef != null)
            calcSideTexCoordsForTexDef(a, a.savedTexCoordsDef);
        return true;
    }

    /// <summary>Lists in which all faces that may lie on one plane are together, in the order of the given list.</summary>
    static IEnumerable<List<BrushSide>> groupByPlane(List<BrushSide> sides)
    {
        List<List<int>> groups = [[.. Enumerable.Range(0, sides.Count).Where(i => !sides[i].isEmpty())]];
        groups = separate(groups, i => sides[i].plane.dist);
        for (int axis = 0; axis < 3; axis++)
            groups = separate(groups, i => sides[i].plane.normal[axis]);
        return groups.Select(group => group.Order().Select(i => sides[i]).ToList());
    }

    /// <summary>Divides the lists wherever a value leaves a gap that planes taken as equal cannot have.</summary>
    static List<List<int>> separate(List<List<int>> groups, Func<int, double> value)
    {
        var result = new List<List<int>>();
        foreach (List<int> group in groups)
        {
            double last = double.NegativeInfinity;
            foreach (int i in group.OrderBy(value))
            {
                if (value(i) - last > 0.01)
                    result.Add([]);
                result[^1].Add(i);
                last = value(i);
            }
        }
        return result;
    }
}

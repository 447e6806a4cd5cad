using System.Numerics;
using Pellan.Geometry;

namespace Pellan.Game;

/// <summary>Beams, tubes and walls for meshes made by code, and the step from there to an object in the scene.</summary>
public partial class ProceduralGeneratorLibrary : MeshData
{
    /// <summary>Corners of a square tube.</summary>
    static readonly Vector2[] fourQuad_signs = [new(1, 1), new(-1, 1), new(-1, -1), new(1, -1)];

    const float TextureOfWall = 0.15f;          // repetitions a metre

    /// <summary>For the generators of arenas and tracks: their invisible walls, and what they are dressed in.</summary>
    public readonly MeshData colData = new();
    public Material mainMaterial;
    public Texture mainTexture;
    public Color[] randomColors;

    /// <summary>Null, with a line about each fault, when what was collected makes no mesh. Empties the collection otherwise.</summary>
    public SceneObject GenerateObject(string objName, string meshName, Material material, bool bWantscollision) =>
        generate(objName, meshName, [material], bWantscollision);

    public SceneObject GenerateObject(string name, Material[] materials, bool bWantscollision) =>
        generate(name, name, materials, bWantscollision);

    SceneObject generate(string objName, string meshName, Material[] materials, bool bWantscollision)
    {
        if (validateAll()) return null;
        var made = new SceneObject(objName);
        var renderer = made.Add<MeshRenderer>();
        renderer.Mesh = generateVexaMesh(meshName);
        renderer.Materials = materials;
        if (bWantscollision) made.Add<MeshCollider>().Mesh = renderer.Mesh;
        return made;
    }

    /// <summary>A round or many-sided beam. Its texture goes once around and on along the way, in metres.</summary>
    public void addBeamFromTo(dVec3 a, dVec3 b, int corners, float radius, bool bEndCaps)
    {
        dVec3 dir = (b - a).getNormalized(), p = dir.getPerpendicular(), q = dir.crossProduct(p);
        float length = (float)a.distance(b), step = radius * MathF.Tau / Math.Max(1, corners);
        var offsets = new dVec3[Math.Max(0, corners)];
        for (int i = 0; i < corners; i++)
        {
            var (sin, cos) = Math.SinCos((360 / corners * i + 45) * Math.PI / 180);
            offsets[i] = (p * sin + q * cos) * radius;
        }
        for (int i = 0; i < corners; i++)
        {
            dVec3 here = offsets[i], next = offsets[(i + 1) % corners];
            float u = (i + 1) * step;
            addQuad(a + here, b + here, b + next, a + next, new(u, 0), new(u, length), new(u + step, length), new(u + step, 0));
        }
        for (int j = 2; bEndCaps && j < corners; j++)
        {
            addTriangleInv(a + offsets[j], a + offsets[j - 1], a + offsets[0]);
            addTriangle(b + offsets[j], b + offsets[j - 1], b + offsets[0]);
        }
    }

    /// <summary>A square tube, open at both ends.</summary>
    public void addFourQuadTube(Vector3 a, Vector3 b, float thickness)
    {
        Vector3 dir = (b - a).Normalized(), p = getPerpendicular(dir), q = Vector3.Cross(dir, p);
        for (int i = 0; i < 4; i++)
        {
            Vector3 here = offset(fourQuad_signs[i]), next = offset(fourQuad_signs[(i + 1) % 4]);
            addQuad(a + here, a + next, b + next, b + here);
        }

        Vector3 offset(Vector2 signs) => (p * signs.X + q * signs.Y) * thickness / 2;
    }

    public void addQuadUVMirrorY(Vector3 a, Vector3 b, Vector3 c, Vector3 d) =>
        addQuad(a, b, c, d, new(0, 1), new(0, 0), new(1, 0), new(1, 1));

    public void addQuadUVMirrorY(bool bSwap, Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        if (bSwap) addQuadUVMirrorY(d, c, b, a);
        else addQuadUVMirrorY(a, b, c, d);
    }

    /// <summary>A convex polygon at one depth.</summary>
    public void addPolyZ(IReadOnlyList<Vector2> poly, float z, bool bSwapTris)
    {
        for (int i = 2; i < poly.Count; i++) addTriangle(bSwapTris, new(poly[0], z), new(poly[i - 1], z), new(poly[i], z));
    }

    public void addPolyListZ(IReadOnlyList<IReadOnlyList<Vector2>> hulls, float z, bool bSwapTris)
    {
        foreach (var hull in hulls) addPolyZ(hull, z, bSwapTris);
    }

    /// <summary>A convex polygon, laid level at one height.</summary>
    public void addPolyY(IReadOnlyList<Vector3> poly, float y, bool bSwapTris)
    {
        for (int i = 2; i < poly.Count; i++)
            addTriangle(bSwapTris, poly[0] with { Y = y }, poly[i - 1] with { Y = y }, poly[i] with { Y = y });
    }

    /// <summary>The walls between two depths along a closed polygon.</summary>
    public void addPolyZ_OnlyEdges(IReadOnlyList<Vector2> poly, float minZ, float maxZ, bool bSwapTris)
    {
        float traveled = 0;
        for (int i = 0; i < poly.Count; i++)
        {
            Vector2 p = poly[i], next = poly[(i + 1) % poly.Count];
            float from = traveled * TextureOfWall;
            traveled += Vector2.Distance(p, next);
            float to = traveled * TextureOfWall;
            addQuad(bSwapTris,
                new(p, minZ), new(next, minZ), new(next, maxZ), new(p, maxZ),
                new(from, 0), new(to, 0), new(to, 1), new(from, 1));
        }
    }

    public void addPolyListZ_OnlyEdges(IReadOnlyList<IReadOnlyList<Vector2>> hulls, float minZ, float maxZ, bool bSwapTris)
    {
        foreach (var hull in hulls) addPolyZ_OnlyEdges(hull, minZ, maxZ, bSwapTris);
    }

    public void translate(Vector3 p)
    {
        for (int i = 0; i < points.Count; i++) points[i] += p;
    }

    /// <summary>Lays a texture flat on a range of points, in metres. Does nothing when they do not lie in one plane.</summary>
    public void calcPlaneTexCoords(int firstVert, int stopVert)
    {
        stopVert = Math.Min(stopVert, points.Count);
        var plane = dPlane.zero;
        for (int i = firstVert; i + 2 < stopVert && !plane.fromThreePoints(points[i + 2], points[i + 1], points[i]); i++) { }
        for (int i = firstVert; i < stopVert; i++)
            if (plane.distanceTo(points[i]) > 0.1) return;

        dVec3 u = plane.isWallPlane() ? dVec3.up : plane.normal.getPerpendicular(), v = u.crossProduct(plane.normal);
        for (int i = firstVert; i < stopVert; i++) uvs[i] = new((float)u.dotProduct(points[i]), (float)v.dotProduct(points[i]));
    }

    public void calcSubmeshTexCoordsXY(int sm)
    {
        if (sm < 0 || sm >= mats.Count) return;
        foreach (int i in mats[sm]) uvs[i] = new(points[i].X, points[i].Y);
    }

    /// <summary>Despite its name the same as <see cref="calcSubmeshTexCoordsXY"/>.</summary>
    public void calcSubmeshTexCoordsXZ(int sm) => calcSubmeshTexCoordsXY(sm);

    public void calcAllTexCoordsXY()
    {
        for (int i = 0; i < points.Count; i++) uvs[i] = new(points[i].X, points[i].Y);
    }

    /// <summary>A unit vector at right angles to a direction.</summary>
    public static Vector3 getPerpendicular(Vector3 a) => new dVec3(a).getPerpendicular();

    /// <summary>Turns a point by degrees about an axis of length 1 through the origin; about the vertical, x goes towards -z.</summary>
    public static Vector3 RotatePointAroundVector(Vector3 dir, Vector3 point, float degrees) =>
        Vector3.Transform(point, Quaternion.CreateFromAxisAngle(dir, degrees * Maths.Radians));

    /// <summary>Of two 3 x 3 matrices, into a third.</summary>
    public static void MatrixMultiply(float[,] in1, float[,] in2, float[,] result)
    {
        for (int i = 0; i < 3; i++)
            for (int j = 0; j < 3; j++) result[i, j] = in1[i, 0] * in2[0, j] + in1[i, 1] * in2[1, j] + in1[i, 2] * in2[2, j];
    }

    /// <summary>Seen from above.</summary>
    public static bool isPolyYConvex(IReadOnlyList<Vector3> poly)
    {
        bool left = false, right = false;
        for (int i = 0; i < poly.Count; i++)
        {
            Vector3 a = poly[i], b = poly[(i + 1) % poly.Count], c = poly[(i + 2) % poly.Count];
            float turn = Polyline.CrossProductLength(a.X, a.Z, b.X, b.Z, c.X, c.Z);
            left |= turn < 0;
            right |= turn > 0;
        }
        return !(left && right);
    }

    /// <summary>True when something is wrong, like the next two.</summary>
    public bool validateAll() => tellFaults(points, ids.Count);
    public bool validateVerticesData() => points.Exists(hasNaN);
    public bool validateIndicesData() => ids.Count % 3 != 0;

    static bool hasNaN(Vector3 p) => Vector3.AnyWhereAllBitsSet(Vector3.IsNaN(p));

    static bool tellFaults(IReadOnlyList<Vector3> points, int corners)
    {
        return tell(points.Any(hasNaN), "ProcGenLib: ValidateAll - VERTICES HAVE INVALID FLOATS!")
            | tell(corners % 3 != 0, "ProcGenLib: ValidateAll - INDICES HAVE INVALID COUNt!")
            | tell(points.Count == 0, "ProcGenLib: ValidateAll - There are no points!")
            | tell(corners == 0, "ProcGenLib: ValidateAll - There are no indices!");

        static bool tell(bool wrong, string fault)
        {
            if (wrong) Log.Info(fault);
            return wrong;
        }
    }
}

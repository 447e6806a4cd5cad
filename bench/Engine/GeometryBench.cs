/*
 * Times geometry code on data made here: merging boxes through a BSP tree, joining faces, turning
 * a cut wall into a mesh and testing points against a ball. Run prepares boxes, faces, ball and
 * points beforehand, so that making them stays out of the times. The faces to be joined are the
 * merged output of the same boxes. Merge and Join work on clones, since one input serves many
 * calls.
 */
using System.Numerics;
using Pellan.Engine;
using Pellan.Game;
using Pellan.Geometry;

/// <summary>Merging boxes, a wall from brush to mesh, and points inside a mesh.</summary>
static class GeometryBench
{
    public static void Run()
    {
        int[] counts = [100, 300, 1000];
        List<Brush>[] boxes = [.. counts.Select(ScatteredBoxes)];
        List<BrushSide>[] faces = [.. boxes.Select(Merge)];
        Contest.Run("Boxes merged to one surface", [.. boxes.Select(b => ($"{b.Count} boxes", (Action)(() => Merge(b))))]);
        Contest.Run("Faces of one plane joined", [.. faces.Select(f => ($"{f.Count} faces", (Action)(() => Join(f))))]);
        Contest.Run("From brush to mesh", ("wall with 8 openings", () => MakeWall(8)), ("wall with 32 openings", () => MakeWall(32)));

        Mesh ball = MakeBall(3000);
        // The points reach up to 1.2 from the middle of a ball of radius 1, so that they can fall
        // on both sides of its surface.
        Vector3[] points = [.. Enumerable.Range(0, 5000).Select(_ => Rng.InUnitSphere * 1.2f)];
        Contest.Run($"5,000 points in {ball.Triangles.Length / 3} triangles",
            ("taking the mesh", () => FastMeshFixer.addMesh(ball)), ("taking it and testing all points", () => Test(ball, points)));
    }

    static List<BrushSide> Merge(List<Brush> boxes) => dBSPSimple.buildBSP(Brush.cloneBrushList(boxes), true).getAllGeometry();

    static void Join(List<BrushSide> faces) => Brush.mergeBrushSides([.. faces.Select(f => f.cloneSide())]);

    static void Test(Mesh mesh, Vector3[] points)
    {
        // isPointInside is given no mesh and relies on the one taken here, so this call must come
        // first.
        FastMeshFixer.addMesh(mesh);
        foreach (Vector3 point in points)
            FastMeshFixer.isPointInside(point);
    }

    static Mesh MakeWall(int openings)
    {
        Brush wall = Brush.brushFromBounds(0, 0, 0, 2 * openings, 3, 0.3f);
        List<Brush> cutters = [];
        // Opening 4 spans x from 8.5 to 9.3 and y from 4 % 3 * 0.4 = 0.4 to 2.2. In z the cutters
        // run from -1 to 1, well past both faces of a wall 0.3 thick, so that they cut right
        // through.
        for (int i = 0; i < openings; i++)
            cutters.Add(Brush.brushFromBounds(2 * i + 0.5f, i % 3 * 0.4f, -1, 2 * i + 1.3f, 2.2f, 1));
        List<Material> materials = [];
        List<BrushSide> faces = dBSPSimple.buildBSP(Brush.cutBrushListFromBrushList([wall], cutters), true).getAllGeometry();
        return MeshTJunctionFixer.fixTJunctions(Brush.convertBrushSidesToMesh(faces, ref materials), -1, out _);
    }

    /// <summary>A ball of about so many triangles, with points of their own as garments have them at seams.</summary>
    static Mesh MakeBall(int triangles)
    {
        var made = new ProceduralGeneratorLibrary();
        // There are rings * rings quads of two triangles: for 3,000 the root of 1,500 is cut to
        // 38, which makes 38 * 38 * 2 = 2,888.
        int rings = (int)Math.Sqrt(triangles / 2);
        for (int i = 0; i < rings; i++)
        {
            for (int j = 0; j < rings; j++)
                made.addQuad(At(i, j), At(i + 1, j), At(i + 1, j + 1), At(i, j + 1));
        }
        return made.generateVexaMesh("Ball");

        Vector3 At(int i, int j) => dVec3.polar(1, Math.Tau * i / rings, Math.PI * (j / (double)rings - 0.5));
    }

    /// <summary>Boxes of 1 to 6 m in a field that grows with their number, so that each meets a few others.</summary>
    static List<Brush> ScatteredBoxes(int count)
    {
        var random = new Random(1);
        // The side grows with the cube root of the count, so the boxes stay equally dense: 100
        // boxes get 371 steps of 0.05, or 18.55 m.
        int field = (int)(Math.Cbrt(count) * 80);
        var boxes = new List<Brush>();
        for (int i = 0; i < count; i++)
        {
            // Whole steps of 0.05 keep corners and sizes on one grid, so that faces of different
            // boxes can fall into the same plane.
            dVec3 corner = new dVec3(random.Next(field), random.Next(field), random.Next(field)) * 0.05;
            dVec3 size = new dVec3(random.Next(20, 120), random.Next(20, 120), random.Next(20, 120)) * 0.05;
            boxes.Add(Brush.brushFromBounds(corner, corner + size));
        }
        return boxes;
    }
}

using System.Numerics;

namespace Pellan.Game;

/// <summary>Cuts a large mesh into boxes that are culled, collided with and reduced each by itself. They replace all children.</summary>
[Needs<MeshRenderer>]
public class SubmeshedMeshDivider : Component
{
    const int MostZones = 10_000, TestZone = 2018;

    /// <summary>Each zone gets a collider, and the object's own goes off.</summary>
    public bool bAlsoUseDividedColliders = true;
    /// <summary>Metres along each axis of the mesh, at most.</summary>
    public float zoneSize = 500;
    /// <summary>Each zone gets one coarse level.</summary>
    public bool useNewLodGen = true;

    record SubmeshDef(Material mat, int[] tris);

    [EditorAction]
    public void DoFullDivide()
    {
        var own = Get<MeshRenderer>();
        var whole = own.Mesh.Bounds;
        var counts = Vector3.Round(whole.Size / zoneSize, MidpointRounding.ToPositiveInfinity);
        if (zoneSize <= 0 || Math.Max(1, counts.X) * Math.Max(1, counts.Y) * Math.Max(1, counts.Z) > MostZones)
            throw new ArgumentException($"a zoneSize of {zoneSize} is too small for {Name}");
        clearChildren();
        own.Enabled = false;
        Log.Info("DoFullDivide");
        int index = 0;
        for (int i = 0; i < counts.X; i++)
            for (int j = 0; j < counts.Y; j++)
                for (int k = 0; k < counts.Z; k++) generateZone(index++, new(cornerAt(new(i, j, k)), cornerAt(new(i + 1, j + 1, k + 1))));
        var collider = Get<Collider>();
        if (bAlsoUseDividedColliders && collider) collider.Enabled = false;

        // The outermost boxes reach a little farther: rounding must not lose faces that lie in the very bounds.
        Vector3 cornerAt(Vector3 cell) => Vector3.Lerp(whole.Min - new Vector3(0.001f), whole.Max + new Vector3(0.001f), cell / counts);
    }

    /// <summary>One zone around the origin of the mesh.</summary>
    [EditorAction]
    public void DoTestDivide()
    {
        clearChildren();
        Log.Info("DoTestDivide");
        generateZone(TestZone, Bounds.FromCenter(Vector3.Zero, new(100)));
        Get<MeshRenderer>().Enabled = false;
    }

    [EditorAction]
    public void DoClear()
    {
        clearChildren();
        Get<MeshRenderer>().Enabled = true;
        var collider = Get<Collider>();
        if (collider) collider.Enabled = true;
    }

    public void clearChildren() => Object.DestroyChildrenNow();

    /// <summary>Null when no triangle has its middle in the box.</summary>
    public SceneObject generateZone(int zoneIndes, Bounds b)
    {
        var own = Get<MeshRenderer>();
        var zone = new SceneObject($"Zone{zoneIndes}", Object) { IsStatic = true, Layer = Object.Layer };
        var mesh = generateBoundsMesh(zone, zoneIndes, own, own.Mesh, b);
        if (!mesh)
        {
            DestroyNow(zone);
            return null;
        }
        zone.Add<GrassableMesh>();
        if (bAlsoUseDividedColliders) zone.Add<MeshCollider>().Mesh = mesh;
        if (!useNewLodGen) return zone;
        Log.Info($"Base triangle count of zone {zoneIndes} - {ExtraCollaper.getMeshFilterTrisCount(zone)}");
        var tool = zone.Add<NewLODTool>();
        (tool.screenRelativeTransitionHeightMult, tool.bUseExtraCollapser) = (0.5f, true);
        tool.buildSingleLowestLOD();
        return zone;
    }

    /// <summary>The part of a mesh within a box, which the given object then shows. Null when there is none.</summary>
    public static Mesh generateBoundsMesh(SceneObject no, int zoneIndex, Renderer mr, Mesh m, Bounds b)
    {
        List<SubmeshDef> parts = [];
        for (int s = 0; s < m.SubmeshCount; s++)
        {
            int[] all = m.GetTriangles(s);
            var centroids = calcCentroids(m, all);
            int[] inside = [.. all.Where((_, i) => b.Contains(centroids[i / 3]))];
            if (inside.Length > 0) parts.Add(new(mr.Materials.ElementAtOrDefault(s), inside));
        }
        if (parts.Count == 0) return null;

        int[] used = [.. parts.SelectMany(part => part.tris).Distinct().Order()];
        var mesh = m.Copy();
        (mesh.Name, mesh.SubmeshCount) = ($"{m.Name}_zone{zoneIndex}", parts.Count);
        mesh.PickPoints(used);
        for (int s = 0; s < parts.Count; s++) mesh.SetTriangles(s, Array.ConvertAll(parts[s].tris, old => Array.BinarySearch(used, old)));
        var renderer = no.Add<MeshRenderer>();
        (renderer.Mesh, renderer.Materials) = (mesh, [.. parts.Select(part => part.mat)]);
        return mesh;
    }

    public static Vector3[] calcCentroids(Mesh m) => calcCentroids(m, m.Triangles);

    public static Vector3[] calcCentroids(Mesh m, int[] tris) =>
        [.. tris.Chunk(3).Select(t => (m.Positions[t[0]] + m.Positions[t[1]] + m.Positions[t[2]]) / 3)];

    /// <summary>All light is worked out while drawing: there is no map to take a share of.</summary>
    public static void setSceneObjectScaleInLightmap(SceneObject go, float f) { }
}

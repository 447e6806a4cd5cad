/*
 * Answers whether a triangle that a ray has hit counts as grass. setupGrassable turns the mesh's
 * triangles, colours and submeshes into lookup tables, and isTriangleGrass reads them, calling for
 * the setup itself when they are missing. On a terrain only myTerrain is set, and the generator
 * judges the ground by its main texture through isGrassTexture instead.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>Lets grass grow on a mesh: on all of it, on one submesh, or where its points are red. Terrains need none.</summary>
public class GrassableMesh : Component
{
    /// <summary>The submesh that is grass.</summary>
    public int grassMatIndex;
    public bool bAlwaysIsGrass;
    /// <summary>Grass is where all three corners of a triangle are red, whatever the submesh.</summary>
    public bool bUseMeshColors;

    [NotStored] public Terrain myTerrain;
    [NotStored] public Mesh m;
    [NotStored] public int[] meshTris;
    [NotStored] public int[][] meshSubmeshes;
    /// <summary>
    /// Null when colours are not in use or the mesh has none; in colour mode isTriangleGrass then
    /// finds no grass.
    /// </summary>
    [NotStored] public bool[] isGrasVert;

    /// <summary>For the triangles beyond the first submesh. One that stands in two belongs to the later.</summary>
    readonly Dictionary<(int, int, int), int> submeshOf = [];

    public void setupGrassable()
    {
        myTerrain = Get<Terrain>();
        if (myTerrain) return;
        var (uncombined, renderer) = (Get<UncombinedMeshRef>(), Get<MeshRenderer>());
        if (uncombined && uncombined.originalMesh) setUpFor(uncombined.originalMesh);
        else if (renderer) setUpFor(renderer.Mesh);
        else
        {
            Log.Error($"GrassableMesh.setupGrassable: no mesh filter (MeshRenderer) on {Object.Name}");
            setUpFor(null);
        }
    }

    public bool isTriangleGrass(int triangleIndex)
    {
        if (bAlwaysIsGrass) return true;
        if (meshTris == null) setupGrassable();
        // Each triangle takes three entries, so number 4 starts at 12. An index of -1 gives -3 and
        // counts as no grass.
        int first = triangleIndex * 3;
        if (meshTris == null || first < 0 || first >= meshTris.Length) return false;        // boxes tell no triangle
        var (a, b, c) = (meshTris[first], meshTris[first + 1], meshTris[first + 2]);
        if (bUseMeshColors) return isGrasVert != null && isGrasVert[a] && isGrasVert[b] && isGrasVert[c];
        // Triangles of submesh 0 are not in the table; the default of 0 stands for them, so a
        // grassMatIndex of 0 matches them.
        return submeshOf.GetValueOrDefault((a, b, c)) == grassMatIndex;
    }

    public static bool isGrassColor(Vector4 c) => c is { X: > 0.5f, Y: < 0.5f, Z: < 0.5f };

    public static bool isGrassTexture(Texture texture) => texture && texture.Name.Contains("grass", StringComparison.OrdinalIgnoreCase);

    [EditorAction] public void fDebugPrintGrassMeshInfo() => Log.Info($"GrasMatIndex is {grassMatIndex}");
    [EditorAction] public void autoAddForChildren() => addBelow(Object);

    [EditorAction]
    public void detectGrassMatOnTargetMesh()
    {
        var renderer = Get<MeshRenderer>();
        // FindIndex gives -1 when no texture has grass in its name, and Max turns that into the
        // first submesh.
        if (renderer) grassMatIndex = Math.Max(0, Array.FindIndex(renderer.Materials, x => x && isGrassTexture(x.Texture)));
    }

    static void addBelow(SceneObject parent)
    {
        foreach (var child in parent.Children)
        {
            addBelow(child);
            if (!child.Get<GrassableMesh>()) child.Add<GrassableMesh>();
        }
    }

    void setUpFor(Mesh mesh)
    {
        (m, meshTris, meshSubmeshes, isGrasVert) = (mesh, null, null, null);
        // Must come before the early return, or triangles of the former mesh would remain when
        // there is no new one.
        submeshOf.Clear();
        if (!mesh) return;
        meshTris = mesh.Triangles;
        meshSubmeshes = [.. Enumerable.Range(0, mesh.SubmeshCount).Select(mesh.GetTriangles)];
        if (bUseMeshColors && mesh.Colors.Length > 0) isGrasVert = Array.ConvertAll(mesh.Colors, isGrassColor);
        for (int submesh = 1; submesh < meshSubmeshes.Length; submesh++)
        {
            var corners = meshSubmeshes[submesh];
            // The key keeps the order of the corners: (1, 2, 3) and (2, 3, 1) are different
            // entries.
            for (int i = 0; i < corners.Length; i += 3) submeshOf[(corners[i], corners[i + 1], corners[i + 2])] = submesh;
        }
    }
}

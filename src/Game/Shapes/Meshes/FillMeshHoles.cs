namespace Pellan.Game;

/// <summary>Closes the holes of a mesh one triangle at a time, always at the sharpest corner between two open edges.</summary>
public static class FillMeshHoles
{
    const float OnePoint = 0.03162f;        // metres

    /// <summary>A new, welded mesh of positions and triangles only.</summary>
    public static Mesh fillMeshHoles(Mesh mesh, int maxTrisToAdd)
    {
        var graph = new MeshGraph(mesh, OnePoint);
        graph.tellEdges("BEFORE", mesh);
        for (int i = 0; i < maxTrisToAdd && graph.addNextTri(); i++) { }
        graph.tellEdges("AFTER", mesh);
        return graph.toMesh();
    }

    /// <summary>Gives all that shows below an object its filled mesh, with normals to be lit by.</summary>
    public static void fillAllBelow(SceneObject o, int maxTrisToAdd)
    {
        foreach (var renderer in o.GetAllBelow<MeshRenderer>(inactive: false))
            if (renderer.Mesh) (renderer.Mesh = fillMeshHoles(renderer.Mesh, maxTrisToAdd)).SmoothNormals();
    }
}

using System.Numerics;

namespace Pellan.Geometry;

/// <summary>A drawable surface: points with normals and texture coordinates, and the triangles of each material.</summary>
public class FaceMesh
{
    public List<Vector3> points = [], normals = [];
    public List<Vector2> texCoords = [];
    /// <summary>Three indices a triangle, one list for each entry of <see cref="materials"/>; the last entry may have none.</summary>
    public List<List<int>> submeshes = [];
    public List<object?> materials = [];

    /// <summary>Adds a face as a fan of triangles to the last submesh. Its visible side looks along minus the plane's normal.</summary>
    internal void addFace(BrushSide face, Vector2[] tex)
    {
        int first = points.Count;
        dWinding winding = face.winding!;
        Vector3 normal = -(winding.findPlane() ?? face.plane).normal;
        for (int j = 0; j < winding.p.Count; j++)
        {
            points.Add(winding.p[j]);
            normals.Add(normal);
            texCoords.Add(j < tex.Length ? tex[j] : Vector2.Zero);
        }
        for (int j = 2; j < winding.p.Count; j++)
            submeshes[^1].AddRange([first, first + j - 1, first + j]);
    }
}

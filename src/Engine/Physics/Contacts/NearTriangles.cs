using System.Runtime.CompilerServices;

namespace Pellan.Engine;

/// <summary>The few triangles around a shape, kept while it stays among them: the way down a large mesh's tree is long.</summary>
struct NearTriangles
{
    const int Most = 10;
    const float Leeway = 0.1f;          // of the shape's size

    MeshTree tree;
    Bounds reach;
    InlineArray10<int> places;
    int count;

    /// <summary>The box is in the mesh's own space. The triangles come in the tree's order.</summary>
    public void Collect(MeshTree from, Bounds box, List<MeshTriangle> found)
    {
        found.Clear();
        if (tree != from || !reach.Contains(box.Min) || !reach.Contains(box.Max)) Remember(from, box);
        if (count > Most)
            foreach (var triangle in from.Touching(box)) found.Add(triangle);
        else
            foreach (int place in places[..count])
                if (from.TriangleAt(place) is var triangle && triangle.MayTouch(box)) found.Add(triangle);
    }

    void Remember(MeshTree from, Bounds box)
    {
        (tree, reach, count) = (from, new(box.Min - box.Size * Leeway, box.Max + box.Size * Leeway), 0);
        for (var walk = from.Touching(reach); count <= Most && walk.MoveNext(); count++)
            if (count < Most) places[count] = walk.Place;
    }
}

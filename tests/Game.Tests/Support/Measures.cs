/*
 * Sums a mesh's volume from its triangles, and asserts that ways on the navigation mesh are
 * complete and shorter than a given limit.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>What tests want to know of meshes and maps.</summary>
public static class Measures
{
    /// <summary>What a closed mesh encloses.</summary>
    public static float Volume(Mesh mesh)
    {
        float sum = 0;
        // Each triangle spans a signed tetrahedron with the origin. What lies outside the mesh
        // cancels out, so the winding must be consistent; reversing it flips the sign.
        foreach (int[] t in mesh.Triangles.Chunk(3))
            sum += Vector3.Dot(mesh.Positions[t[0]], Vector3.Cross(mesh.Positions[t[1]], mesh.Positions[t[2]])) / 6;
        return sum;
    }

    public static void AssertShortWays((string name, Vector3 from, Vector3 to, float metres)[] ways)
    {
        var path = new NavPath();
        Assert.All(ways, way =>
        {
            Assert.True(Navigation.FindPath(way.from, way.to, path) && path.Status == NavPathStatus.Complete, $"no way {way.name}");
            Assert.True(path.Length < way.metres, $"the way {way.name} is {path.Length:0} m long");
        });
    }
}

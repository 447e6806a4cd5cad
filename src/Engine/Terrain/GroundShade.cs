using System.Numerics;
using System.Runtime.CompilerServices;

namespace Pellan.Engine;

/// <summary>
/// Darkens a terrain where less of the sky reaches it: in hollows, under plants, and at the foot of whatever is static. Far
/// trees, which throw no shadow any more, still stand on the ground by it.
/// </summary>
sealed class GroundShade(Terrain terrain)
{
    /// <summary>Metres above the ground at which things are cut to find their foot.</summary>
    const float Ankle = 0.2f;
    /// <summary>Metres to each side at which the land is compared with a spot.</summary>
    const float HollowReach = 3;

    readonly GroundCover cover = terrain.Cover;
    readonly List<float> above = [];
    readonly List<Vector3> points = [];

    public void Bake()
    {
        Parallel.For(0, cover.Height, DarkenHollows);
        foreach (var root in terrain.Object.Scene.Roots) DarkenUnder(root, false);
        cover.Changed();
    }

    void DarkenHollows(int row)
    {
        var heights = terrain.Heights;
        for (int column = 0; column < cover.Width; column++)
        {
            float x = (column + 0.5f) * cover.Spot.X, z = (row + 0.5f) * cover.Spot.Y;
            float around = heights.At(x - HollowReach, z) + heights.At(x + HollowReach, z)
                + heights.At(x, z - HollowReach) + heights.At(x, z + HollowReach);
            cover.Darken(column, row, 1 - Math.Min(0.5f, 0.45f * (around / 4 - heights.At(x, z))));
        }
    }

    void DarkenUnder(SceneObject o, bool isStatic)
    {
        if (!o.Active || o == terrain.Object || o.Name.Contains("_LOD", StringComparison.Ordinal)) return;
        isStatic |= o.IsStatic;
        if (isStatic && o.Get<MeshRenderer>() is var renderer && renderer && renderer.Mesh && renderer.CastsShadow)
        {
            if (renderer.Mesh.Sway.Length > 0) UnderPlant(renderer.Bounds);
            else AtFoot(renderer);
        }
        for (int i = 0; i < o.Children.Count; i++) DarkenUnder(o.Children[i], isStatic);
    }

    void UnderPlant(Bounds plant)
    {
        if (plant.Size.Y > 0.5f) Blot(plant.Center, Math.Min(plant.Size.X, plant.Size.Z) * 0.6f + 0.4f, 0.5f);
    }

    /// <summary>Along the lines in which its triangles pass the height of an ankle.</summary>
    void AtFoot(MeshRenderer renderer)
    {
        var (mesh, toWorld) = (renderer.Mesh, renderer.Object.LocalToWorld);
        points.Clear();
        above.Clear();
        foreach (var local in mesh.Positions)
        {
            points.Add(Vector3.Transform(local, toWorld));
            above.Add(points[^1].Y - terrain.HeightAt(points[^1]) - Ankle);
        }
        float reach = Math.Clamp(renderer.Bounds.Size.Y * 0.7f, 0.6f, 1.5f);
        Span<Vector3> ends = stackalloc Vector3[2];
        int[] corners = mesh.Triangles;
        for (int first = 0; first < corners.Length; first += 3)
        {
            if (IsGentle(points[corners[first]], points[corners[first + 1]], points[corners[first + 2]])) continue;
            int found = 0;
            for (int i = 0; i < 3; i++)
            {
                int a = corners[first + i], b = corners[first + (i + 1) % 3];
                if (above[a] < 0 != above[b] < 0) ends[found++] = Vector3.Lerp(points[a], points[b], above[a] / (above[a] - above[b]));
            }
            if (found == 2) Stroke(ends[0], ends[1], reach);
        }
    }

    /// <summary>Heaped earth hides nothing of the sky.</summary>
    static bool IsGentle(Vector3 a, Vector3 b, Vector3 c)
    {
        var normal = Vector3.Cross(b - a, c - a);
        return normal.Y > 0.75f * normal.Length();
    }

    /// <summary>The legs of a bench take less light than a wall.</summary>
    void Stroke(Vector3 from, Vector3 to, float reach)
    {
        float length = Math.Min(Vector3.Distance(from, to), terrain.Size.Length());
        int steps = 1 + (int)(length / cover.Spot.X);
        float weight = Maths.Lerp(0.45f, 1, length * 3);
        for (int i = 0; i < steps; i++) Blot(Vector3.Lerp(from, to, (i + 0.5f) / steps), reach * weight, 0.6f * weight);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Blot(Vector3 center, float radius, float darkness)
    {
        var at = new Vector2(center.X - terrain.Corner.X, center.Z - terrain.Corner.Z);
        Vector2 first = (at - new Vector2(radius)) / cover.Spot, last = (at + new Vector2(radius)) / cover.Spot;
        for (int z = Math.Max(0, (int)first.Y); z <= Math.Min(cover.Height - 1, (int)last.Y); z++)
            for (int x = Math.Max(0, (int)first.X); x <= Math.Min(cover.Width - 1, (int)last.X); x++)
            {
                float distance = Vector2.Distance(new Vector2(x + 0.5f, z + 0.5f) * cover.Spot, at);
                cover.Darken(x, z, 1 - darkness * Maths.SmoothStep(radius, 0, distance));
            }
    }
}

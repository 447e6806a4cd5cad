using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// Plants the wood of its outline when the level comes up, the same one every time: only on the terrain, off paint, pads, water and
/// steep slopes, and each tree turned anyhow. It makes way for what stands above it in the file.
/// </summary>
[Needs<PolylineForestGen>]
public class PlantOnStart : Component
{
    const int MostTrees = 20_000;

    public int seed;
    /// <summary>Metres that a trunk keeps from paint, pads and walls.</summary>
    public float clearance = 1;
    /// <summary>The slopes that it grows on, from and to in degrees. Rocks for a cliff want the steep ones.</summary>
    public Vector2 slopes = new(0, 33);
    /// <summary>Above 0 the trees stand in groves about so many metres wide, with glades between them.</summary>
    public float groves;

    Terrain terrain;

    public override void OnCreate()
    {
        var forest = Get<PolylineForestGen>();
        if (!forest || forest.kinds.Exists(x => !x) || Course.of(this, 3) == null) return;          // all have been reported
        if (forest.kinds.Count == 0) { forest.Report("a wood needs templates"); return; }
        if (forest.treesCount > MostTrees) { forest.Report($"a wood has {MostTrees} trees at most"); return; }
        terrain = Terrain.Around(Object);
        if (!terrain) return;
        using (Rng.Seeded(seed)) forest.plant(suits, findGround, turned: true);
    }

    bool suits(Vector3 spot)
    {
        if (!Get<Polyline>().isInsideXZ(spot)) return false;            // the middle of a narrow outline's bounds, when luck fails it
        if (groves > 0 && Noise.Layered(spot.X / groves, spot.Z / groves, seed, 2) < Rng.Range(-0.1f, 0.25f)) return false;
        float slope = Maths.Angle(terrain.NormalAt(spot), Vector3.UnitY);
        return slope >= slopes.X && slope <= slopes.Y && !isNearCleared(spot);
    }

    bool findGround(Vector3 spot, out Vector3 ground)
    {
        const float above = 200;
        ground = spot with { Y = terrain.HeightAt(spot) };
        return Physics.Ray(ground + Vector3.UnitY * above, -Vector3.UnitY, out var hit, above + 1, Layers.Default)
            && hit.Object.Parent == terrain.Object;
    }

    bool isNearCleared(Vector3 point)
    {
        var cover = terrain.Cover;
        var at = new Vector2(point.X - terrain.Corner.X, point.Z - terrain.Corner.Z) / cover.Spot;
        int reach = (int)Math.Clamp(clearance / cover.Spot.X, 0, 40);
        for (int z = -reach; z <= reach; z++)
            for (int x = -reach; x <= reach; x++)
                if (x * x + z * z <= reach * reach && cover.IsCleared((int)at.X + x, (int)at.Y + z)) return true;
        return false;
    }
}

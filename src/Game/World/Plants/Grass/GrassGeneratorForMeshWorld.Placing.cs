using System.Numerics;

namespace Pellan.Game;

// Where a tuft may stand, and of which kind it is.
public partial class GrassGeneratorForMeshWorld
{
    const float RayHeight = 5000, SteepestNormal = 0.7f;

    static readonly Vector2[] wholeTexture = [new(0, 0), new(1, 0), new(0.75f, 1), new(0.25f, 1)];

    /// <summary>Around everything grassable below the generator and its grassablesParent.</summary>
    [NotStored] public Bounds bb;
    [NotStored] public bool bHasBounds;
    [NotStored] public SkipGrassZoneXZ[] skipGrassZones = [];

    public void startGeneration()
    {
        if (!Get<GrassableMesh>()) Add<GrassableMesh>();
        (bb, bHasBounds) = (default, false);
        foreach (var terrain in Object.GetAllBelow<Terrain>(inactive: false))
            if (terrain.Heights != null) cover(terrain.Bounds);
        if (grassablesParent) setUpGrassables(grassablesParent);
        setUpGrassables(Object);
        (curX, curZ, progressPercent, totalDone) = (bb.Min.X, bb.Min.Z, 0, 0);
        expectedToDo = (int)MathF.Round(bb.Size.X / step) * (int)MathF.Round(bb.Size.Z / step);
        skipGrassZones = [.. World.All<SkipGrassZoneXZ>()];
        foreach (var zone in skipGrassZones) zone.pl = zone.Get<Polyline>();
    }

    /// <summary>The tuft goes to that cell even when it has strayed into the next one's square.</summary>
    public void tryToPlaceGrass2(float x, float z, GrassCell gc)
    {
        if (isInSkipGrassZone(x, z)) return;
        var point = samplePoint(x, z, out bool bOverGrass, out var normal);
        if (bOverGrass && normal.Y >= SteepestNormal && GrassGenPlugin.canPlaceGrassSafe(point)) gc.addSimpleGrass(point);
    }

    /// <summary>What is on top at that place, as seen from the sky: so no grass grows under floors and roofs.</summary>
    public Vector3 samplePoint(float x, float z, out bool bOverGrass, out Vector3 normal)
    {
        (bOverGrass, normal) = (false, Vector3.UnitY);
        if (!Physics.Ray(new(x, RayHeight, z), -Vector3.UnitY, out var hit, 2 * RayHeight, rayFlags)) return Vector3.Zero;
        (bOverGrass, normal) = (isGrass(hit), hit.Normal);
        return hit.Point;
    }

    public bool isInSkipGrassZone(float x, float z)
    {
        foreach (var zone in skipGrassZones)
            if (zone && zone.isInsideXZ(x, z)) return true;
        return false;
    }

    public int getRandomAtlasUVIndex()
    {
        if (savedChances.Length == 0) return 0;
        for (int draws = 0; draws < 2 * savedChances.Length; draws++)
        {
            int kind = Rng.Range(0, uvRects.Length);
            if (kind < savedChances.Length && savedChances[kind] > Rng.Value) return kind;
        }
        return Rng.Range(0, uvRects.Length);
    }

    public Vector2[] getAtlasUV(int ri) => ri < uvRects.Length && uvRects[ri].uvs.Length == 4 ? uvRects[ri].uvs : wholeTexture;

    public float getTypeScale(int ri) => ri < grassTypes.Count ? grassTypes[ri].scale : 1;

    /// <summary>How far a tuft strays along one axis.</summary>
    public float drawJitter() => Rng.Range(-step * randomOffsetStepMult, step * randomOffsetStepMult);

    static bool isGrass(in Hit hit)
    {
        var grassable = hit.Object.Get<GrassableMesh>();
        if (grassable && !grassable.myTerrain) return grassable.isTriangleGrass(hit.Triangle);
        var terrain = grassable ? grassable.myTerrain : terrainOfTile(hit.Object);
        return terrain && GrassableMesh.isGrassTexture(TerrainInspectorTools.GetMainTextureTex(terrain, hit.Point));
    }

    /// <summary>What an author has merely hung below a terrain is not its ground.</summary>
    static Terrain terrainOfTile(SceneObject o) => o.Tag == "Terrain" && o.Parent ? o.Parent.Get<Terrain>() : null;

    void setUpGrassables(SceneObject root)
    {
        foreach (var grassable in root.GetAllBelow<GrassableMesh>(inactive: false))
        {
            grassable.setupGrassable();
            var renderer = grassable.Get<MeshRenderer>();
            if (renderer && renderer.Mesh) cover(renderer.Bounds);
        }
    }

    void cover(Bounds box) => (bb, bHasBounds) = (bHasBounds ? bb.With(box) : box, true);
}

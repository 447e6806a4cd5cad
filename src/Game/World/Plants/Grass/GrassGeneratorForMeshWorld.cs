using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// Grows grass in square cells around the camera: a few cells at a time, which are then kept, shown while the camera is near
/// and hidden when it is not. Maps place one of the templates Grass_Meadow and Grass_Dry.
/// </summary>
public partial class GrassGeneratorForMeshWorld : Published<GrassGeneratorForMeshWorld>
{
    const float PassEvery = 0.25f, SmallestStep = 0.05f;
    const float Leap = 8;                       // metres in one frame: the camera cuts to another place
    const int NoCellYet = -9999999, ForcedPass = -99999, LeastBudget = 3;

    /// <summary>So many cells of a scene grow at once, behind the loading screen.</summary>
    public static int INSTANT_LOAD_PATCHES = 36;
    public static int remainingInstantLoadPatches;
    /// <summary>0 hides the grass.</summary>
    public static int settings_drawGrass = 1;

    /// <summary>Where each kind lies in the material's texture.</summary>
    public UVRect[] uvRects = [];
    public Material atlasMat;
    /// <summary>Edge of a cell in metres.</summary>
    public float cellSize = 32;
    /// <summary>How far a tuft strays from its place in the grid, in steps.</summary>
    public float randomOffsetStepMult = 1;
    /// <summary>For each kind, 0 to 1. Without them all tufts are of the first kind.</summary>
    public float[] savedChances = [];
    /// <summary>New cells grow during play.</summary>
    public bool bRealtimeGeneration;
    /// <summary>In cells: how far grass is shown.</summary>
    public int maxRadius = 3;
    /// <summary>In cells: how far it is grown in advance.</summary>
    public int maxCacheRadius = 6;
    /// <summary>Layers of the ground and of what covers it. None means Default.</summary>
    public string[] rayLayers = [];
    public List<GrassTypeDef> grassTypes = [];
    /// <summary>Metres between two tufts.</summary>
    public float step = 5;
    /// <summary>Multiplies the size of all tufts.</summary>
    public float globalScale = 1;
    /// <summary>Pixels along the texture, for authors to know.</summary>
    public int atlasSize = 2048;
    /// <summary>Grassable meshes below it count like those below the generator.</summary>
    public SceneObject grassablesParent;
    /// <summary>Nothing grows before. The map's controller says when; a scene without one sets it itself.</summary>
    public bool bGameReady;

    /// <summary>In the order in which they were made.</summary>
    [NotStored] public readonly List<GrassCell> cells = [];
    /// <summary>The camera's cell at the last pass.</summary>
    [NotStored] public int lastX = NoCellYet, lastZ = NoCellYet;
    /// <summary>Seconds until the next pass.</summary>
    [NotStored] public float updateDelay = PassEvery;
    [NotStored] public int rayFlags;

    Vector3 lastEye;
    readonly Dictionary<(int x, int z), GrassCell> cellsByKey = [];
    readonly List<(Vector3 middle, float radius)> clearings = [];

    public override void OnCreate()
    {
        base.OnCreate();
        rayFlags = rayLayers.Length > 0 ? Layers.Mask(rayLayers) : Layers.Default;
        remainingInstantLoadPatches = INSTANT_LOAD_PATCHES;
        if (step >= SmallestStep && cellSize >= SmallestStep) return;
        Report($"the step and the cells of grass are at least {SmallestStep} m");
        Destroy(this);
    }

    public override void OnFirstFrame()
    {
        settings_drawGrass = Preferences.Get(Preferences.Has("grass") ? "grass" : "Grass", 0);
        if (!bRealtimeGeneration) return;
        startGeneration();
        if (settings_drawGrass != 0 && cells.Count == 0) rehearse();
    }

    public override void OnFrame()
    {
        var camera = Camera.Main;
        if (!camera) return;
        var (eye, was) = (camera.Object.Position, lastEye);
        lastEye = eye;
        if (!bGameReady) return;
        if (Vector3.DistanceSquared(eye, was) > Leap * Leap) growAtOnce(eye);
        if (updateDelay > 0)
        {
            updateDelay -= Time.Delta;
            return;
        }
        updateDelay = PassEvery;
        var (x, z) = keyOf(eye);
        if (x == lastX && z == lastZ) return;
        int busy = hideIdleCells();
        if (settings_drawGrass == 0) return;
        int budget = Math.Max(remainingInstantLoadPatches, LeastBudget);
        busy = showDisc(x, z, busy, budget);
        if (bRealtimeGeneration) growInAdvance(x, z, busy, budget);
        (lastX, lastZ) = (x, z);
    }

    public void onGameReady()
    {
        forceGrassRefresh();
        bGameReady = true;
    }

    public static void onGrassDrawSettingChanged(int iDrawGrass)
    {
        if (Singleton) Singleton.forceGrassRefreshOnSettingChange(iDrawGrass);
    }

    public void forceGrassRefreshOnSettingChange(int iDrawGrass)
    {
        settings_drawGrass = iDrawGrass;
        forceGrassRefresh();
    }

    /// <summary>The next pass runs although the camera has stayed in its cell.</summary>
    public void forceGrassRefresh() => lastX = lastZ = ForcedPass;

    public GrassCell findCell(int cellX, int cellZ) => cellsByKey.GetValueOrDefault((cellX, cellZ));

    /// <summary>The cell of that key, made if need be. It stands at the origin of the world.</summary>
    public GrassCell registerCell(int cellX, int cellZ)
    {
        var cell = findCell(cellX, cellZ);
        if (cell) return cell;
        var made = new SceneObject($"Cell_{cellX}_{cellZ}") { IsStatic = true };
        made.SetParent(Object);
        cell = made.Add<GrassCell>();
        (cell.grassGen, cell.cellX, cell.cellZ, cell.globalScale) = (this, cellX, cellZ, globalScale);
        cells.Add(cell);
        return cellsByKey[(cellX, cellZ)] = cell;
    }

    /// <summary>True when the cell had yet to be grown, whether it was begun or not.</summary>
    public bool showCell(int cellX, int cellZ, bool bCanGenerateNew)
    {
        var cell = findCell(cellX, cellZ);
        if (!cell)
        {
            if (bRealtimeGeneration && bCanGenerateNew) registerCell(cellX, cellZ).startInGameGeneration();
            return bRealtimeGeneration;
        }
        cell.instantiateMeshIfNeeded();
        cell.Object.SetActive(true);
        if (cell.myMr) cell.myMr.Enabled = true;
        return false;
    }

    /// <summary>Cuts the nearest tuft within 0.7 m and tells its kind.</summary>
    public bool cutNearestGrass(Vector3 hit, out int cutGrassTypeIndex)
    {
        cutGrassTypeIndex = -1;
        var (x, z) = keyOf(hit);
        float bestDist = 0.49f;
        int bestIndex = -1;
        GrassCell best = null;
        for (int dx = -1; dx <= 1; dx++)
            for (int dz = -1; dz <= 1; dz++)
            {
                var cell = findCell(x + dx, z + dz);
                if (cell && cell.findNearestGrass(hit, ref bestDist, ref bestIndex)) best = cell;
            }
        if (best) best.cutGrass(bestIndex, out cutGrassTypeIndex);
        return best;
    }

    /// <summary>Cuts all tufts that are nearer to a place than this, those too that have yet to grow.</summary>
    public void cutGrassAround(Vector3 middle, float radius)
    {
        clearings.Add((middle, radius));
        foreach (var cell in cells)
            if (cell) cell.cutGrassAround(middle, radius);
    }

    public void cutClearings(GrassCell cell)
    {
        foreach (var (middle, radius) in clearings) cell.cutGrassAround(middle, radius);
    }

    /// <summary>Grows a cell that is thrown away: its code is compiled while the map loads, not in the frames of the first disc.</summary>
    void rehearse()
    {
        var cell = registerCell(0, 0);
        using var ownChance = Rng.Seeded(0);
        cell.startInGameGeneration();
        cell.addSimpleGrass(default);
        cell.RebuildMesh();
        showDisc(0, 0, busy: 0, budget: 0);
        growInAdvance(0, 0, busy: 1, budget: 0);
        hideIdleCells();
        ClearEverything();
        remainingInstantLoadPatches = INSTANT_LOAD_PATCHES;
    }

    (int x, int z) keyOf(Vector3 p) => ((int)MathF.Round(p.X / cellSize), (int)MathF.Round(p.Z / cellSize));

    /// <summary>Answers how many still grow. Those stay active, or their routines would stand still.</summary>
    int hideIdleCells()
    {
        int busy = 0;
        foreach (var cell in cells)
        {
            if (!cell) continue;
            if (cell.bRuntimeGenerationInProgress) busy++;
            else cell.Object.SetActive(false);
        }
        return busy;
    }

    /// <summary>All that the next pass shows, which follows at once. For films: behind a cut nobody may see it grow.</summary>
    void growAtOnce(Vector3 eye)
    {
        updateDelay = 0;
        if (!bRealtimeGeneration || settings_drawGrass == 0) return;
        var (x, z) = keyOf(eye);
        for (int dx = -maxRadius; dx <= maxRadius; dx++)
            for (int dz = -maxRadius; dz <= maxRadius; dz++)
                if (dx * dx + dz * dz <= maxRadius * maxRadius && !findCell(x + dx, z + dz)) registerCell(x + dx, z + dz).growAtOnce();
    }

    /// <summary>In growing discs, so that the nearest cells get the budget first.</summary>
    int showDisc(int x, int z, int busy, int budget)
    {
        for (int r = 0; r <= maxRadius; r++)
            for (int dx = -r; dx <= r; dx++)
                for (int dz = -r; dz <= r; dz++)
                    if (dx * dx + dz * dz <= r * r && showCell(x + dx, z + dz, busy < budget)) busy++;
        return busy;
    }

    void growInAdvance(int x, int z, int busy, int budget)
    {
        for (int r = 0; r <= maxCacheRadius; r++)
            for (int dx = -r; dx <= r; dx++)
                for (int dz = -r; dz <= r && busy <= budget; dz++)
                {
                    if (dx * dx + dz * dz > r * r || findCell(x + dx, z + dz)) continue;
                    registerCell(x + dx, z + dz).startInGameGeneration();
                    busy++;
                }
    }
}

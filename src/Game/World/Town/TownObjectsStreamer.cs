/*
 * Keeps a record of each small thing in the street and clones it from the template of its type
 * when the player's grid cell comes near. OnCreate gathers the things, records them and then
 * destroys them, in that order. After that each frame moves currentSpawnIndex on through the
 * cache, comparing cells with camX and camZ, which are looked up again only when the player has
 * moved. The inst of a record tells that its thing is back already.
 */
using System.Numerics;

namespace Pellan.Game;

public enum TownObjectType
{
    Unknown, Hydrant, Tree, TrafficLightsAndSigns, TrafficLights, SmallTresspasserLight, SignSimpleHydrant, LampDouble, Lamp, UmbrellaRed,
    UmbrellaGreen, UmbrellaBlue, RoadSign,
}

/// <summary>A small thing in the street, which is not there until the player comes near.</summary>
public class TownObject : Component
{
    public TownObjectType type;
}

/// <summary>What is kept of one meanwhile.</summary>
public class TownObjectCache
{
    /// <summary>
    /// Cells are centred on multiples of 32 and numbered one higher: X from just above -16 up to 16
    /// is cell 1, and 16.1 is in cell 2. Only differences between cells count, so things and player
    /// must both go through toGrid.
    /// </summary>
    public const float GRID_SIZE = 32;      // metres

    public short gridX, gridZ;
    public Vector3 position, angles, scale;
    public TownObjectType type;
    public TownObject inst;

    /// <summary>
    /// Serves only the log line in saveTownObjects; no memory is set aside by it.
    /// </summary>
    public static int getEstimatedBytesSize() => 29;

    public static void toGrid(Vector3 position, out short gridX, out short gridZ) =>
        (gridX, gridZ) = ((short)MathF.Ceiling(position.X / GRID_SIZE + 0.5f), (short)MathF.Ceiling(position.Z / GRID_SIZE + 0.5f));

    public TownObjectCache createFrom(TownObject t)
    {
        (position, angles, scale, type) = (t.Object.Position, t.Object.EulerAngles, t.Object.LocalScale, t.type);
        toGrid(position, out gridX, out gridZ);
        return this;
    }
}

/// <summary>
/// Takes the street's small things away when the map starts, and brings them back around the player, one a frame at most.
/// What has come back stays.
/// </summary>
public class TownObjectsStreamer : Published<TownObjectsStreamer>
{
    public const int OBJECT_UPDATE_CHECKS_PER_FRAME = 64;
    const float BeyondFog = 10;     // metres

    /// <summary>One of each type.</summary>
    public List<TownObject> templates = [];

    [NotStored] public List<TownObjectCache> cache;
    /// <summary>Where the player was when his cell was last looked up.</summary>
    [NotStored] public Vector3 lp;
    [NotStored] public short camX, camZ, spawnGridRadius;
    [NotStored] public int spawnGridRadiusSquare, currentSpawnIndex;

    /// <summary>Brings back all that is near at once.</summary>
    public static void onMapStart()
    {
        if (!Singleton) return;
        // Forced, as the player may stand within a metre of lp, and the full pass needs his cell.
        // doUpdate looks the cell up only after its own spawning step.
        Singleton.doUpdate(true);
        Singleton.doUpdate(true);
        Singleton.doFullSpawnIndexUpdate();
    }

    /// <summary>It must stand behind the rows and woods that place such things.</summary>
    public override void OnCreate()
    {
        base.OnCreate();
        // Brought below this object first, because saveTownObjects looks only there, and
        // LocalScale is then relative to the parent that the clones will have.
        foreach (var placed in World.All<TownObject>()) placed.Object.SetParent(Object);
        saveTownObjects();
        destroyAllChildren();
    }

    public override void OnFrame() => doUpdate(false);

    public void saveTownObjects()
    {
        // Records only what is active below this object now, and replaces the former list; it has
        // to run before the children are destroyed.
        cache = Object.GetAllBelow<TownObject>(inactive: false).ConvertAll(x => new TownObjectCache().createFrom(x));
        int bytes = cache.Count * TownObjectCache.getEstimatedBytesSize();
        Log.Info($"Total cached town objects: {cache.Count}, in bytes {bytes}, in KB {bytes / 1024}");
    }

    public void destroyAllChildren()
    {
        // Goes through a copy, as the list of children may change meanwhile. A template kept below
        // this object would be destroyed as well.
        foreach (var child in Object.Children.ToArray())
        {
            child.SetActive(false);
            Destroy(child);
        }
    }

    public void doUpdate(bool bForce)
    {
        if (!MovementControllerTarnwick.Singleton || MapDef.isPlayerUnplacedSafe() || cache == null) return;
        // Comes before the check of distance, so that things go on appearing while the player
        // stands still.
        bumpSpawnIndex();
        var here = MovementControllerTarnwick.getPositionSafe();
        if (!bForce && Vector3.DistanceSquared(here, lp) < 1) return;
        // Rounded up to whole cells. Were Fog.End 60, 70 / 32 would give 3 and a square of 9: a
        // thing 2 cells off both ways (8) comes back, one at 3 and 1 (10) does not.
        spawnGridRadius = (short)MathF.Ceiling((Fog.End + BeyondFog) / TownObjectCache.GRID_SIZE);
        (spawnGridRadiusSquare, lp) = (spawnGridRadius * spawnGridRadius, here);
        TownObjectCache.toGrid(here, out camX, out camZ);
    }

    public void bumpSpawnIndex()
    {
        // Ends at the first of three: 64 entries looked at, one entry handed to spawnTownObject,
        // or the end of the cache, where the index returns to 0 for the next pass.
        for (int i = 0; i < OBJECT_UPDATE_CHECKS_PER_FRAME; i++)
        {
            if (currentSpawnIndex >= cache.Count)
            {
                currentSpawnIndex = 0;
                return;
            }
            var entry = cache[currentSpawnIndex++];
            int x = entry.gridX - camX, z = entry.gridZ - camZ;
            if (x * x + z * z > spawnGridRadiusSquare || entry.inst) continue;
            spawnTownObject(entry);
            return;
        }
    }

    public void doFullSpawnIndexUpdate()
    {
        currentSpawnIndex = 0;
        // Index 0 marks the end of one whole pass, so the test must come after the first step.
        // With 100 entries and none near, the first call stops at 64 and the second wraps to 0. An
        // empty cache ends at once.
        do bumpSpawnIndex();
        while (currentSpawnIndex != 0);
    }

    /// <summary>
    /// The first match counts; empty or destroyed templates are passed over.
    /// </summary>
    public TownObject findTemplateForType(TownObjectType type) => templates.Find(x => x && x.type == type);
    public TownObject instantiateForType(TownObjectType type) => findTemplateForType(type) is var x && x ? x.Clone() : null;

    public void spawnTownObject(TownObjectCache entry)
    {
        var template = findTemplateForType(entry.type);
        // Without a template inst stays unset, so the entry is tried again in the next pass.
        if (!template) return;
        var made = template.Object.Clone(entry.position, Maths.Euler(entry.angles), Object);         // in its place before it is solid
        made.LocalScale = entry.scale;
        // The template may be inactive, and its clone would be so too.
        made.SetActive(true);
        entry.inst = made.Get<TownObject>();
    }

    [EditorAction] public void fCacheTownObjectsToArray() => saveTownObjects();

    [EditorAction]
    public void fPrintStats()
    {
        Log.Info($"Town objects present: {Object.Children.Count}");
        Log.Info($"Town objects cached: {cache.Count}");
        // Max avoids dividing by zero when nothing is cached; 5 present of 40 give 12.5%.
        Log.Info($"Present: {100f * Object.Children.Count / Math.Max(1, cache.Count):0.#}%");
        Log.Info($"Templates: {templates.Count}");
    }
}

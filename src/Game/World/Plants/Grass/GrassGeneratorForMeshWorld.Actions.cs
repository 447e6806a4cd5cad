/*
 * Grows the grass of a whole map in one blocking sweep, and lets authors measure, clear and remesh
 * it. genereteGrass has generateInBackground drop the old cells and set bounds, start and counters
 * through startGeneration, then hands each jittered grid point to tryToPlaceGrass, which makes
 * cells on demand. Meshes are a separate, later pass over the cells in RebuildMeshInstances.
 */
using System.IO.Compression;
using System.Runtime.CompilerServices;

namespace Pellan.Game;

// For authors: all the grass of a map at once, and figures about it.
public partial class GrassGeneratorForMeshWorld
{
    const float HalfFoot = 0.3f, GreatestBump = 0.4f;

    // How far the growing of the whole map has come.
    [NotStored] public float progressPercent, curX, curZ;
    /// <summary>
    /// Grid steps along X times those along Z: 100 by 60 m at a step of 5 gives 20 * 12 = 240.
    /// totalDone counts the points tried, rejected ones too.
    /// </summary>
    [NotStored] public int expectedToDo, totalDone;
    [NotStored] public bool bDone;

    [EditorAction]
    public void TestCompressData()
    {
        MemoryStream plain = new(), packed = new();
        var writer = new BinaryWriter(plain);
        writer.Write(cells.Count);
        foreach (var cell in cells)
        {
            writer.Write(cell.cellX);
            writer.Write(cell.cellZ);
            cell.WriteGrassTo(writer);
        }
        Log.Info($"TestCompressData: uncompressed: {plain.Length} b, {plain.Length / 1024} KB");
        // Disposing the packer writes out its last block, so packed.Length is read only
        // afterwards; leaveOpen keeps packed readable until then.
        using (var packer = new ZLibStream(packed, CompressionMode.Compress, leaveOpen: true)) plain.WriteTo(packer);
        Log.Info($"TestCompressData: compressed: {packed.Length} b, {packed.Length / 1024} KB");
    }

    [EditorAction]
    public void ShowCurrentStats()
    {
        long tufts = cells.Sum(x => x.grass.Count), size = Unsafe.SizeOf<GrassDef>(), bytes = tufts * size;
        Log.Info($"Cells: {cells.Count}");
        Log.Info($"Grass instances: {tufts}");
        Log.Info($"Instances memory: {bytes}b, {bytes / 1024}KB, {bytes / 1048576}MB");
        Log.Info($"Size of GrassDef: {size}");
    }

    [EditorAction] public void DisableGrassSettingsInOptions() => Settings.setGrass(0);
    [EditorAction] public void EnableGrassSettingsInOptions() => Settings.setGrass(1);
    [EditorAction] public void PrintGrassSettings() => Log.Info($"settings_drawGrass is {settings_drawGrass}");

    [EditorAction]
    public void ClearEverything()
    {
        cells.Clear();
        cellsByKey.Clear();
        // Inactive ones are included because hideIdleCells switches off cells that are out of
        // sight.
        foreach (var cell in Object.GetAllBelow<GrassCell>(inactive: true)) DestroyNow(cell.Object);
    }

    [EditorAction] public void ClearMeshInstances() => cells.ForEach(x => x.deleteMesh());
    [EditorAction] public void RebuildMeshInstances() => cells.ForEach(x => x.RebuildMesh());
    [EditorAction] public void RegenerateGrassWithoutMeshes() => genereteGrass();

    [EditorAction]
    public void RegenerateGrassAndBuildMeshes()
    {
        genereteGrass();
        RebuildMeshInstances();
    }

    public void genereteGrass()
    {
        if (!generateInBackground()) return;
        progressPercent = 100f * totalDone / Math.Max(1, expectedToDo);
        // curX goes on from where startGeneration put it, while curZ begins anew for each column.
        // With step 5 and randomOffsetStepMult 1, the point at 10 lands between 5 and 15.
        for (; curX < bb.Max.X; curX += step)
            for (curZ = bb.Min.Z; curZ < bb.Max.Z; curZ += step)
            {
                totalDone++;
                tryToPlaceGrass(curX + drawJitter(), curZ + drawJitter());
            }
        bDone = true;
    }

    /// <summary>Makes ready for growing the whole map. False when there is nothing to grow.</summary>
    public bool generateInBackground()
    {
        if (grassTypes.Count == 0)
        {
            Log.Info("No grass types set!");
            return false;
        }
        ClearEverything();
        startGeneration();
        bDone = false;
        return true;
    }

    /// <summary>More careful than in play: both ends of the tuft must stand on grass too, and at about its height.</summary>
    public void tryToPlaceGrass(float x, float z)
    {
        if (isInSkipGrassZone(x, z)) return;
        float left = samplePoint(x - HalfFoot, z, out bool bLeft, out _).Y, right = samplePoint(x + HalfFoot, z, out bool bRight, out _).Y;
        var middle = samplePoint(x, z, out bool bMiddle, out _);
        float bump = Math.Max(middle.Y, Math.Max(left, right)) - Math.Min(middle.Y, Math.Min(left, right));
        // A ray that misses gives height 0, but its false flag rejects the point whatever the
        // bump. Heights of 10, 10.1 and 10.5 differ by 0.5 and fail.
        if (!bLeft || !bRight || !bMiddle || bump > GreatestBump) return;
        // Rounding centres the cells on multiples of cellSize: with 32, x = 40 gives 1.25 and so
        // cell 1, which reaches from 16 to 48.
        var (cellX, cellZ) = keyOf(middle);
        registerCell(cellX, cellZ).addSimpleGrass(middle);
    }
}

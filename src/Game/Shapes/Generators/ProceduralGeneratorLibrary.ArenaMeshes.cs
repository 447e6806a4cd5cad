/*
 * Turns the arena generators into finished meshes and puts sample arenas into the scene. Each
 * CreateMeshArena method wraps its generator in a lambda for meshOf, which clears the mesh data,
 * runs the generator and makes a mesh from what it added. CreateTestMesh chooses one of these
 * methods by ArenaType and fills in sizes that work, and CreateTestArena gives the result a look
 * and then its walls. The generators write to data shared by the whole instance, so one mesh must
 * be finished before the next begins.
 */
using System.Numerics;

namespace Pellan.Game;

// Each arena as a mesh of its own. The marks for its walls wait for buildInvisibleWalls.
public partial class ProceduralGeneratorLibrary
{
    public Mesh CreateMeshArena_Round(Vector3 up, Vector3 f, Vector3 center, float otherRadius, float otherHeightDelta, int segments,
        float thickness) =>
        meshOf("MeshArena_Round", () => generateArena_round(up, f, center, otherRadius, otherHeightDelta, segments, thickness));

    /// <summary>
    /// The edge of the hole lies at the height of center and the floor climbs by otherHeightDelta
    /// on its way out to otherRadius. innerRadius has to be the smaller one, since swapped radii
    /// would reverse the corner order of the faces.
    /// </summary>
    public Mesh CreateMeshArena_RoundWithHole(Vector3 up, Vector3 f, Vector3 center, float innerRadius, float otherRadius,
        float otherHeightDelta, int segments, float thickness) =>
        meshOf("MeshArena_RoundWithHole", () => generateArena_roundWithHole(up, f, center, innerRadius, otherRadius, otherHeightDelta,
            segments, thickness));

    /// <summary>
    /// The radii run outwards as hole, end of the slope and end of the margin. The test values 8,
    /// 55 and 85 give a floor that climbs 20 m between 8 and 55 and then stays level up to 85.
    /// </summary>
    public Mesh CreateMeshArena_RoundWithHoleWithMargin(Vector3 up, Vector3 f, Vector3 center, float innerRadius, float otherRadius,
        float marginRadius, float otherHeightDelta, int segments, float thickness) =>
        meshOf("MeshArena_RoundWithHoleWithMargin", () => generateArena_roundWithHoleWithMargin(up, f, center, innerRadius, otherRadius,
            marginRadius, otherHeightDelta, segments, thickness));

    public Mesh CreateMeshArena_RoundWithFlat(Vector3 up, Vector3 f, Vector3 center, float innerRadius, float otherRadius,
        float otherHeightDelta, int segments, float thickness) =>
        meshOf("MeshArena_RoundWithFlat", () => generateArena_roundWithFlat(up, f, center, innerRadius, otherRadius, otherHeightDelta,
            segments, thickness));

    /// <summary>
    /// radiuses run from the inside out, and heights[m] belongs to radiuses[m]. heights needs at
    /// least as many entries, or the generator reads past its end; extra entries are not read.
    /// </summary>
    public Mesh CreateMeshArena_MultiRings(Vector3 up, Vector3 f, Vector3 center, float[] radiuses, float[] heights, int segments,
        float thickness) =>
        meshOf("MeshArena_MultiRings", () => generateArena_mutiRings(up, f, center, radiuses, heights, segments, thickness));

    public Mesh CreateMeshArena_Star(Vector3 up, Vector3 f, Vector3 center, float innerRadius, float otherRadius, float otherHeightDelta,
        int segments, float thickness) =>
        meshOf("MeshArena_Star", () => generateArena_star(up, f, center, innerRadius, otherRadius, otherHeightDelta, segments, thickness));

    public Mesh CreateMeshArena_Fan(Vector3 up, Vector3 f, Vector3 center, float innerRadius, float otherRadius, float otherHeightDelta,
        int segments, float thickness) =>
        meshOf("MeshArena_Fan", () => generateArena_fan(up, f, center, innerRadius, otherRadius, otherHeightDelta, segments, thickness));

    /// <summary>
    /// With gapInterval 0 each segment gets an arm. With 2 and six segments, arms stand on segments
    /// 1, 3 and 5; with 1 there are none.
    /// </summary>
    public Mesh CreateMeshArena_Fan2(Vector3 up, Vector3 f, Vector3 center, float innerRadius, float armLen, float otherHeightDelta,
        int segments, float thickness, int gapInterval) =>
        meshOf("MeshArena_Fan2", () => generateArena_fan2(up, f, center, innerRadius, armLen, 0, segments, thickness, gapInterval));

    /// <summary>
    /// sizeX is measured along f and sizeZ across it. The test call with f along Z, 80 and 160
    /// therefore gives a floor 80 m long in Z and 160 m wide in X.
    /// </summary>
    public Mesh CreateMeshArena_Rect(Vector3 up, Vector3 f, Vector3 center, float sizeX, float sizeZ, float thickness) =>
        meshOf("MeshArena_Rect", () => generateArena_rect(up, f, center, sizeX, sizeZ, thickness));

    public Mesh CreateMeshArena_Triangle(Vector3 up, Vector3 f, Vector3 center, float size, float thickness) =>
        meshOf("MeshArena_Triangle", () => generateArena_triangle(up, f, center, size, thickness));

    /// <summary>
    /// center is not on the floor here but borderRadius above it: a center at height 10 with a
    /// borderRadius of 10 puts the floor at 0. midPointUpOfs raises just the middle point, which
    /// makes the floor a shallow cone.
    /// </summary>
    public Mesh CreateMeshArena_RoundWithRoundBand(Vector3 up, Vector3 f, Vector3 center, float innerRadius, float otherRadius,
        float otherHeightDelta, int segments, float thickness, float borderRadius, int borderSegments, float midPointUpOfs) =>
        meshOf("MeshArena_RoundWithRoundBand", () => generateArena_roundWithRoundBand(up, f, center, innerRadius, otherRadius,
            otherHeightDelta, segments, thickness, borderRadius, borderSegments, midPointUpOfs));

    public Mesh CreateMeshArena_RoundWithRoundBandAndHole(Vector3 up, Vector3 f, Vector3 center, float innerRadius, float otherRadius,
        float otherHeightDelta, int segments, float thickness, float borderRadius, int borderSegments, float midPointUpOfs) =>
        meshOf("MeshArena_RoundWithRoundBandAndHole", () => generateArena_roundWithRoundBandAndHole(up, f, center, innerRadius, otherRadius,
            otherHeightDelta, segments, thickness, borderRadius, borderSegments, midPointUpOfs));

    public Mesh CreateMeshArena_Quadraholes(Vector3 up, Vector3 f, Vector3 center) =>
        meshOf("ArenaMesh_Quadraholes", () => generateArena_quadraholes(up, f, center));

    public Mesh CreateMeshArena_QuadraholesAndJumps(Vector3 up, Vector3 f, Vector3 center) =>
        meshOf("MeshArena_QuadraholesAndJumps", () => generateArena_quadraholesAndJumps(up, f, center));

    /// <summary>An example of a kind, a hundred metres across or more. The middle of the round ones is 10 m up.</summary>
    public Mesh CreateTestMesh(ArenaType type)
    {
        Vector3 up = Vector3.UnitY, f = Vector3.UnitZ, center = new(0, 10, 0);
        // The two tracks take only a position and do not use up, f or center. A kind without a
        // case throws, so a new ArenaType needs its own line here before CreateTestArena can show
        // it.
        return type switch
        {
            ArenaType.ARENA_ROUND => CreateMeshArena_Round(up, f, center, 55, 20, 16, 3),
            ArenaType.ARENA_ROUND_WITH_HOLE => CreateMeshArena_RoundWithHole(up, f, center, 8, 55, 20, 32, 3),
            ArenaType.ARENA_ROUND_WITH_HOLE_WITH_MARGIN => CreateMeshArena_RoundWithHoleWithMargin(up, f, center, 8, 55, 85, 20, 32, 3),
            ArenaType.ARENA_ROUND_WITH_ROUND_BAND => CreateMeshArena_RoundWithRoundBand(up, f, center, 0, 55, 0, 32, 3, 10, 8, 0),
            ArenaType.ARENA_ROUND_WITH_ROUND_BAND_AND_HOLE =>
                CreateMeshArena_RoundWithRoundBandAndHole(up, f, center, 35, 55, 0, 32, 3, 10, 8, 0),
            ArenaType.ARENA_ROUND_WITH_FLAT => CreateMeshArena_RoundWithFlat(up, f, center, 28, 55, 4, 16, 3),
            ArenaType.ARENA_MULTIRING =>
                CreateMeshArena_MultiRings(up, f, center, [20, 60, 120, 150, 180, 230], [0, 0, 10, 10, 15, 15, 15], 6, 3),
            ArenaType.ARENA_ROUND_FAN2 => CreateMeshArena_Fan2(up, f, center, 25, 35, 0, 6, 3, 2),
            ArenaType.ARENA_RECT => CreateMeshArena_Rect(up, f, center, 80, 160, 4),
            ArenaType.ARENA_TRIANGLE => CreateMeshArena_Triangle(up, f, center, 180, 4),
            ArenaType.ARENA_ROUND_STAR => CreateMeshArena_Star(up, f, center, 25, 60, 5, 6, 3),
            ArenaType.ARENA_ROUND_FAN => CreateMeshArena_Fan(up, f, center, 25, 60, 5, 12, 3),
            ArenaType.ARENA_ROUND_FAN2_NOGAPS => CreateMeshArena_Fan2(up, f, center, 25, 35, 0, 6, 3, 0),
            ArenaType.ARENA_QUADRAHOLES => CreateMeshArena_Quadraholes(up, f, center),
            ArenaType.ARENA_QUADRAHOLESANDJUMPS => CreateMeshArena_QuadraholesAndJumps(up, f, center),
            ArenaType.TRACK_SINGLETRACK => CreateMeshTrack_TestSingle(Vector3.Zero),
            ArenaType.TRACK_MULTITRACK => CreateMeshTrack_TestMulti(Vector3.Zero),
            _ => throw new ArgumentOutOfRangeException(nameof(type)),
        };
    }

    /// <summary>One of the round kinds by chance.</summary>
    public void CreateTestArena() => CreateTestArena((ArenaType)Rng.Range(0, (int)ArenaType.ARENA_MULTIRING + 1));

    /// <summary>
    /// Builds the mesh, then places it on GroundLayer as "MyArena", then adds walls.
    /// </summary>
    public void CreateTestArena(ArenaType type)
    {
        var mesh = CreateTestMesh(type);
        var color = getRandomCOlor();
        // A material wins over a texture, and the random colour is used only when neither is set.
        if (mainMaterial) createSceneObjectForMeshAndMaterial(mesh, "MyArena", mainMaterial, GroundLayer);
        else if (mainTexture) createSceneObjectForMeshAndTexture(mesh, "MyArena", mainTexture, GroundLayer);
        else createSceneObjectForMeshAndColor(mesh, "MyArena", color, GroundLayer);
        // This has to follow CreateTestMesh, because the generators mark their edges while the
        // mesh is being built. Without points there is nothing to build walls from.
        if (colData.points.Count > 0) buildInvisibleWalls(false);
    }

    /// <summary>
    /// The common frame of the arena methods. generate runs at once and returns nothing; its result
    /// is what it leaves in the shared mesh data, so it must not call meshOf itself, which would
    /// clear the half-built shape.
    /// </summary>
    Mesh meshOf(string name, Action generate)
    {
        // Without this the faces of the mesh built before would end up in this one too.
        clearMeshData();
        generate();
        return generateVexaMesh(name);
    }
}

/*
 * Turns the two edge lists of a SingleTrack into faces. The track must be laid completely before
 * generateTrack reads it, as each pair of neighbouring steps becomes one stretch of road and
 * skirts. The test meshes lay their own tracks first, then build.
 */
using System.Numerics;

namespace Pellan.Game;

// Tracks: a road with a skirt on each side.
public partial class ProceduralGeneratorLibrary
{
    const float FootOfSkirts = -50, TestTrackWidth = 40;

    public void generateTrack(SingleTrack t)
    {
        // Starts at the second step, so a track of one step or none adds nothing. Both lists must
        // be equally long.
        for (int i = 1; i < t.verticesA.Count; i++)
        {
            Vector3 a0 = t.verticesA[i - 1], a1 = t.verticesA[i], b0 = t.verticesB[i - 1], b1 = t.verticesB[i];
            addQuadInv(a0, a1, b1, b0);
            // The foot is a fixed height, not a depth below the road.
            addQuad(a0, a1, getWithY(a1, FootOfSkirts), getWithY(a0, FootOfSkirts));
            addQuadInv(b0, b1, getWithY(b1, FootOfSkirts), getWithY(b0, FootOfSkirts));
        }
    }

    public Mesh CreateMeshTrack_TestSingle(Vector3 v) => meshOf("TrackMesh", () =>
    {
        var track = new SingleTrack(v, TestTrackWidth);
        track.createExampleTrack();
        generateTrack(track);
    });

    /// <summary>Four tracks side by side.</summary>
    public Mesh CreateMeshTrack_TestMulti(Vector3 v) => meshOf("TrackMesh", () =>
    {
        for (int i = 0; i < 4; i++)
        {
            // Shifted by exactly one width, so the roads meet edge to edge: z from -20 to 20, then
            // 20 to 60. These tracks never turn, so they stay parallel.
            var track = new SingleTrack(v + Vector3.UnitZ * TestTrackWidth * i, TestTrackWidth);
            track.createExampleTrackRandomJaws();
            generateTrack(track);
        }
    });

    public void CreateTestTrack(Vector3 v) =>
        createSceneObjectForMeshAndColor(CreateMeshTrack_TestMulti(v), "TrackTest", Color.Green, GroundLayer);
}

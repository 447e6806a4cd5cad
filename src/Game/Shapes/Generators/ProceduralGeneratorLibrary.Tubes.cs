/*
 * Builds boxes and straight tubes as meshes and puts them into the scene. A board is a grid of
 * separate tile objects, with walls marked around it and then built in one go. Tunnels, caves and
 * pipes share one path: a Tube gives the axes, a profile of points around the axis is copied into
 * rings from end to end, and joinRings spans faces between them. The order of the points in a
 * profile decides which way those faces look.
 */
using System.Numerics;

namespace Pellan.Game;

// Tiles, tunnels and pipes.
public partial class ProceduralGeneratorLibrary
{
    /// <summary>A flat box around the origin.</summary>
    public Mesh CreateTile(float size, float thickness)
    {
        // The box is modelled with its thickness along z, and swapYZ lays it flat, which has to
        // happen before the mesh is generated.
        float s = size / 2, h = thickness / 2;
        Vector3[] top = [new(-s, -s, h), new(s, -s, h), new(s, s, h), new(-s, s, h)];
        Vector3[] bottom = Array.ConvertAll(top, p => p with { Z = -h });
        addQuadInv(top[0], top[1], top[2], top[3]);
        addQuad(bottom[0], bottom[1], bottom[2], bottom[3]);
        for (int k = 0; k < 4; k++) addQuad(top[k], top[(k + 1) % 4], bottom[(k + 1) % 4], bottom[k]);
        swapYZ();
        return generateVexaMesh("ScriptedTileMesh");
    }

    /// <summary>Green without a material. Null when the sizes are no numbers.</summary>
    public SceneObject CreateTileObject(float size, float thickness, Material mat = null)
    {
        var mesh = CreateTile(size, thickness);
        if (isFaulty(mesh)) return null;
        var tile = shown(mesh, "SingleTile", [mat ? mat : painted(Color.Green)], GroundLayer);
        tile.Get<MeshCollider>().Convex = true;
        return tile;
    }

    /// <summary>One tile more each way than the counts say, around the origin and fenced in.</summary>
    public void CreateTilesBoard(int tilesX, int tilesY, float tileSize, float tileMargin, float thickness, bool bDebugDrawWalls,
        Material mat)
    {
        // From centre to centre. With 2 steps, size 10 and margin 1, the tiles stand at -11, 0 and
        // 11.
        float step = tileSize + tileMargin;
        for (int i = 0; i <= tilesX; i++)
            for (int j = 0; j <= tilesY; j++)
            {
                var tile = CreateTileObject(tileSize, thickness, mat);
                // All tiles have the same sizes, so a bad one shows at the first, before anything
                // is placed or fenced.
                if (!tile) return;
                tile.LocalPosition = new Vector3(i - tilesX / 2f, 0, j - tilesY / 2f) * step;
                tile.Add<Body>().Kinematic = true;
            }
        // Half the board up to the outer edges of the last tiles: in the example above (11 * 2 +
        // 10) / 2 = 16, which is 11 + 5.
        float hx = (step * tilesX + tileSize) / 2, hz = (step * tilesY + tileSize) / 2;
        markAround([new(hx, 0, -hz), new(-hx, 0, -hz), new(-hx, 0, hz), new(hx, 0, hz)]);
        buildInvisibleWalls(bDebugDrawWalls);
    }

    /// <summary>A flat floor, low walls and a round roof, seen from inside.</summary>
    public SceneObject createSceneObjectForTunnelStraight(Vector3 f, Vector3 t, Color c)
    {
        var tube = new Tube(f, t);
        // Two floor corners, then six points from -90 to 90 degrees over the top. The walls come
        // from joining the ends of the arc to the corners one Up below them.
        Vector3[] profile = [tube.Right - tube.Up, -tube.Right - tube.Up, .. tube.Arc(-90, 36, 6)];
        joinRings(tube.Rings(10, profile), bothSides: false);
        return createSceneObjectForMeshAndColor(generateVexaMesh("TunnelMesh"), "Tunnel", c, 0);
    }

    /// <summary>A rough cave, seen from both sides.</summary>
    public SceneObject createSceneObjectForTunnel2Straight(Vector3 f, Vector3 t, Color c)
    {
        const int ringCount = 10;
        const float roughness = 5;
        var tube = new Tube(f, t);
        // The lower half, from 90 round to 270 degrees, moved down by one Up so that walls remain
        // between it and the roof.
        Vector3[] floor = [.. tube.Arc(90, 36, 6).Select(p => p - tube.Up)];
        float mean = floor.Average(p => p.Y);
        // Halving each point's distance to the mean height flattens the floor but leaves it
        // slightly hollow. The roof goes on from where the floor ends, so the ring has 16 points
        // in one direction.
        Vector3[] profile = [.. floor.Select(p => p with { Y = (p.Y + mean) / 2 }), .. tube.Arc(-90, 20, 10)];
        var rings = tube.Rings(ringCount, profile);
        for (int j = 0; j < ringCount; j++)
            for (int k = 0; k < profile.Length; k++)
                rings[j][k] += profile[k].Normalized() * (0.5f + 0.5f * Noise.At(k * 0.0625f, j * 0.1f, 0)) * roughness;
        joinRings(rings, bothSides: true);
        return createSceneObjectForMeshAndColor(generateVexaMesh("TunnelMesh"), "Tunnel", c, 0);
    }

    public SceneObject createSceneObjectForPipeStraight(Vector3 f, Vector3 t, Color c)
    {
        var tube = new Tube(f, t);
        // Eight points from 0 to 315 degrees. The first is not repeated, since joinRings closes
        // the circle.
        joinRings(tube.Rings(20, tube.Arc(0, 45, 8)), bothSides: false);
        return createSceneObjectForMeshAndColor(generateVexaMesh("PipeMesh"), "Pipe", c, 0);
    }

    /// <summary>
    /// Rings must have equally many points in the same order. Ten rings of 8 points give 9 * 8 = 72
    /// quads.
    /// </summary>
    void joinRings(Vector3[][] rings, bool bothSides)
    {
        foreach (var (before, ring) in rings.Zip(rings.Skip(1)))
            for (int k = 0; k < ring.Length; k++)
            {
                int next = (k + 1) % ring.Length;
                addQuad(before[k], before[next], ring[next], ring[k]);
                // The same four corners in reverse order, so this one faces the other way.
                if (bothSides) addQuad(ring[k], ring[next], before[next], before[k]);
            }
    }

    /// <summary>The axes of a tube between two points. A level one has a radius of 1, steeper ones are thinner.</summary>
    readonly record struct Tube(Vector3 From, Vector3 To)
    {
        Vector3 Along => (To - From).Normalized();
        /// <summary>
        /// Not normalized: its length is the cosine of the slope, so a tube climbing at 60 degrees
        /// has a radius of 0.5. Up takes over that length.
        /// </summary>
        public Vector3 Right => Vector3.Cross(Along, Vector3.UnitY);
        public Vector3 Up => Vector3.Cross(Right, Along);

        /// <summary>Points around the axis, in degrees from the top.</summary>
        public Vector3[] Arc(float first, float step, int count)
        {
            var arc = new Vector3[count];
            for (int i = 0; i < count; i++) arc[i] = RotatePointAroundVector(Along, Up, first + step * i);
            return arc;
        }

        public Vector3[][] Rings(int count, Vector3[] profile)
        {
            var rings = new Vector3[count][];
            for (int i = 0; i < count; i++)
            {
                // The first ring lies on From and the last on To, so it takes at least two. The
                // float keeps the division from dropping the fraction.
                var middle = Vector3.Lerp(From, To, i / (count - 1f));
                rings[i] = Array.ConvertAll(profile, p => middle + p);
            }
            return rings;
        }
    }
}

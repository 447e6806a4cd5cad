/*
 * Builds a small scene from text, adds the scenes of the player and the base game, and then
 * measures reading the item definitions, shooting, and rays against a fine mesh. Armoury comes
 * before Shots, because Shots fetches a weapon template and Armoury counts which ones have been
 * read. Wall makes the mesh that Impacts aims at. The parts print their own figures, and Run
 * destroys the scene's roots at the end.
 */
using System.Diagnostics;
using System.Numerics;
using Pellan.Engine;
using Pellan.Game;
using static Pellan.Engine.Lifetime;

/// <summary>What the armoury costs a map's start, half a minute of 200 shots a second, and hits on a mesh of 50,000 triangles.</summary>
public static class WeaponsBench
{
    const int ShotsASecond = 200, Seconds = 30, Frames = 60;

    public static void Run()
    {
        SceneFiles.Add("Weapons bench", """
            objects:
            - name: Floor
              position: [0, -0.5, 0]
              scale: [200, 1, 200]
              components: [BoxCollider]
            """);
        Loop.Start("Weapons bench");
        Scenes.Add("Module_Player");
        Scenes.Add("BaseGame");
        Loop.Frame(1.0 / Frames);
        Armoury();
        var wall = Wall();
        for (int i = 0; i < 5; i++) Loop.Frame(1.0 / Frames);
        Shots();
        Impacts(wall);
        // The roots are copied first, because destroying them changes the collection that is being
        // walked.
        foreach (var root in Scenes.Active.Roots.ToArray()) DestroyNow(root);
    }

    /// <summary>In a process that has read none of it before.</summary>
    static void Armoury()
    {
        double start = ThreadClock.Now;
        Scenes.Add("Module_ItemDefs_Pellan");
        Loop.Frame(1.0 / Frames);
        // Counted before the loop below, which fetches the weapons' templates itself and would
        // spoil the number.
        int loaded = ItemDef.itemDefWeapons.Count(x => Templates.Loaded.Contains(x.pfb_weapon.Name));
        Console.WriteLine($"{ItemDef.itemDefs.Count} definitions with icons {ThreadClock.Now - start,8:0} ms   (target: under 200)");
        Console.WriteLine($"weapons read with them {loaded,11}      (target: 0)");
        // One call for each weapon, in the order of the list. What several weapons share is
        // charged to the first that needs it, so the sum says more than a single time.
        var times = ItemDef.itemDefWeapons.ConvertAll(def =>
        {
            double before = ThreadClock.Now;
            ItemDef.findTemplateWeaponFor(def.type);
            return ThreadClock.Now - before;
        });
        Console.WriteLine($"a weapon at its first use {times.Average(),8:0.0} ms   all {times.Count}: {times.Sum():0} ms");
    }

    /// <summary>10 x 10 m of gentle waves, 158 x 158 squares of two triangles.</summary>
    static SceneObject Wall()
    {
        // 158 x 158 x 2 makes 49,928 triangles, on 159 x 159 = 25,281 points.
        const int Side = 158;
        var points = new Vector3[(Side + 1) * (Side + 1)];
        var normals = new Vector3[points.Length];
        var corners = new List<int>();
        for (int y = 0; y <= Side; y++)
            for (int x = 0; x <= Side; x++)
            {
                // Points are numbered row by row, 159 to a row: x = 2, y = 1 is number 161. The
                // neighbour to the right is i + 1, the one above i + 159.
                int i = y * (Side + 1) + x;
                points[i] = new(10f * x / Side - 5, 10f * y / Side, 0.05f * MathF.Sin(x) * MathF.Sin(y));
                normals[i] = -Vector3.UnitZ;
                // The last row and column begin no square. Both triangles go round in the same
                // direction, so they face the same way.
                if (x < Side && y < Side) corners.AddRange([i, i + Side + 1, i + Side + 2, i, i + Side + 2, i + 1]);
            }
        var wall = new SceneObject("Wall") { Position = new(0, 0, 10), IsStatic = true };
        var renderer = wall.Add<MeshRenderer>();
        renderer.Mesh = new Mesh("Wall") { Positions = points, Normals = normals, Triangles = [.. corners] };
        renderer.SharedMaterial = new Material(Shader.Standard, "Plaster");
        wall.Add<MeshCollider>();
        return wall;
    }

    static void Shots()
    {
        var weapon = Templates.Get("WP_Assault").Clone(new(0, 3, 0), Quaternion.Identity).Get<Weapon>();
        // The part of a shot left over is carried into the next frame. At 200 shots in 60 frames
        // 3.33 are due each time: three are fired, then three, then about four.
        double owed = 0;
        Console.WriteLine($"{ShotsASecond} shots a second        ms a frame   bytes a shot   live memory   objects   bodies");
        for (int second = 1; second <= Seconds; second++)
        {
            // Both counters start afresh each second, so a printed row describes that one second
            // and not the five since the last row.
            long bytes = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
            for (int frame = 0; frame < Frames; frame++)
            {
                for (owed += (double)ShotsASecond / Frames; owed >= 1; owed--)
                {
                    weapon.Object.Rotation = Maths.Euler(Rng.Range(-10f, 10f), Rng.Range(-20f, 20f), 0);
                    weapon.doShot();
                }
                Loop.Frame(1.0 / Frames);
            }
            if (second % 5 != 0) continue;
            // Taken before the forced collection below, which would otherwise count as frame time.
            double ms = Stopwatch.GetElapsedTime(start).TotalMilliseconds / Frames;
            // The frames' own allocations are in this figure as well, shared out among the 200
            // shots.
            bytes = (GC.GetAllocatedBytesForCurrentThread() - bytes) / ShotsASecond;
            long memory = GC.GetTotalMemory(true) / 1024;
            int bodies = World.All<Body>().Count;
            Console.WriteLine($"  after {second,2} s {ms,24:0.000} {bytes,14} {memory,10} KB {World.ObjectCount,9} {bodies,8}");
        }
        Destroy(weapon.Object);
    }

    static void Impacts(SceneObject wall)
    {
        var decals = DecalManager.Singleton;
        void Hit(int count, bool mark)
        {
            for (int i = 0; i < count; i++)
            {
                // The wall spans -5 to 5 across and 0 to 10 upwards at a depth of about 10, so a
                // ray from here meets it at least a metre from its edges.
                var from = new Vector3(Rng.Range(-4f, 4f), Rng.Range(1f, 9f), 5);
                bool isMet = Physics.Ray(from, Vector3.UnitZ, out var hit) && hit.Object == wall;
                // A miss would be cheaper than a hit and falsify the time, so it ends the bench.
                if (!isMet) throw new InvalidOperationException("The wall was missed");
                var matter = RayMeshFast.getMatterTypeForRaycastHit(hit);
                if (mark) decals.applyDecal(hit, matter);
            }
            Loop.Frame(1.0 / Frames);
        }
        // Both contestants include one frame for each hundred hits. The difference between them is
        // what the marks cost.
        Contest.Run("100 hits on 50,000 triangles", ("ray and matter", () => Hit(100, false)), ("with a mark", () => Hit(100, true)));
    }
}

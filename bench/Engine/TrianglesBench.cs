/*
 * Loads a wooded map, looks around from 16 places and prints, for each quality level, the largest
 * number of triangles that one view drew. Run makes the scene and owns the array of maxima, which
 * LookAround raises place by place. Frames let the grass grow while graphics are off; the views
 * are then drawn without a frame between them, so the scene stands still while they are compared.
 */
using System.Numerics;
using Pellan.Engine;
using Pellan.Game;

/// <summary>
/// The most triangles that a frame of a large wooded map has, out of many views. Quick with GALLIUM_NOOP=1, see DrawingBench.
/// </summary>
static class TrianglesBench
{
    public static void Run()
    {
        // Without a window nothing can be drawn, so the bench ends without a result.
        if (!Window.Open("Bench", 320, 180, offscreen: true)) return;
        Preferences.Set("Grass", 1);
        SceneFiles.Add("Woods", """
            sky: Evening
            fog: {start: 60, end: 420}
            objects:
            - {name: Land, components: [Terrain: {size: [450, 450], layers: [Grass, Dirt], steep: Stone, hills: {height: 18, width: 90}}]}
            - {template: Grass_Meadow, set: {GrassGeneratorForMeshWorld.bGameReady: true}}
            - name: Wood
              components:
              - Polyline: {bCloseLoop: true, nodes: [[-224, 0, -224], [224, 0, -224], [224, 0, 224], [-224, 0, 224]]}
              - PolylineForestGen:
                  {templates: [Tree_Spruce, Tree_RedPine, Tree_Beech, Tree_Oak, Tree_Birch], treesCount: 5000, scaleMin: 0.8, scaleMax: 1.3}
              - PlantOnStart: {seed: 7}
            - {name: Eye, tag: MainCamera, components: [Camera]}
            """);
        Scenes.Load("Woods");
        var most = new int[Quality.Levels.Count];
        // A grid of four by four, at -195, -65, 65 and 195 m both ways. Every third place is 25 m
        // up, the others at 1.7 m.
        for (int i = 0; i < 16; i++) LookAround(new(i % 4 * 130 - 195, i % 3 == 0 ? 25 : 1.7f, i / 4 * 130 - 195), most);
        Console.WriteLine($"{$"450 x 450 m, {World.Find("Wood").Children.Count} trees, grass",-40} {"triangles",10} {"target",10}");
        for (int i = 0; i < most.Length; i++)
        {
            string name = Quality.Levels[i].Name;
            // Levels other than Low and High have no target and leave the column empty.
            Console.WriteLine($"  {name,-38} {most[i],10} {name switch { "Low" => "200000", "High" => "500000", _ => "" },10}");
        }
        Window.Close();
    }

    /// <param name="place">Its height counts from the ground.</param>
    static void LookAround(Vector3 place, int[] most)
    {
        Graphics.On = false;
        // One frame has to pass after loading before the camera and the terrain are looked up.
        Loop.Frame(0.02);
        var eye = Camera.Main.Object;
        eye.Position = place + Vector3.UnitY * World.First<Terrain>().HeightAt(place);
        for (int i = 0; i < 1000; i++) Loop.Frame(0.02);        // until all the grass has grown
        Graphics.On = true;
        // Eight directions for each level, which makes 128 views a level over the 16 places.
        for (int level = 0; level < most.Length; level++)
            for (int yaw = 0; yaw < 360; yaw += 45)
            {
                (Quality.Current, eye.EulerAngles) = (Quality.Levels[level], new(5, yaw, 0));
                Graphics.Draw();
                most[level] = Math.Max(most[level], Graphics.Triangles);
            }
    }
}

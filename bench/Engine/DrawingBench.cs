/*
 * Builds one scene with a different set of objects on each of layers 1 to 4 and times a drawn
 * frame layer by layer. Run fills the scene through Put, and the contestants given to Contest.Run
 * call Draw, which narrows the shared camera to one layer. The camera and all objects must exist
 * before the first Draw, and the window closes only after the contest.
 */
using Pellan.Engine;

/// <summary>
/// What a frame costs the game, without the drawing itself: set GALLIUM_NOOP=1, then Mesa throws away what it is told to draw.
/// </summary>
static class DrawingBench
{
    static Camera camera;

    public static void Run()
    {
        if (!Window.Open("Bench", 1280, 720, offscreen: true)) return;
        if (Environment.GetEnvironmentVariable("GALLIUM_NOOP") != "1")
            Console.WriteLine("With GALLIUM_NOOP=1 these are the costs without a graphics card's work.");
        camera = new SceneObject("Eye") { Tag = "MainCamera", Position = new(0, 3, -20) }.Add<Camera>();

        string[] models = ["Crate", "Barrel", "Barrier", "Rock", "Sandbags", "Bush", "Tree_Pine", "Tree_Oak"];
        for (int i = 0; i < 2000; i++)
        {
            // Fifty props to a row, 3 apart: i = 120 gives x = 20 * 3 - 75 = -15 and z = 2 * 3 =
            // 6.
            float x = i % 50 * 3 - 75, z = i / 50 * 3;
            Put(models[i % models.Length], 1, x, z);
            foreach (var part in Put("Crate", 2, x, z).GetAllBelow<Renderer>(true)) part.OwnMaterial.Color = new(i / 2000f, 1, 1);
            foreach (var part in Put("Crate", 3, x, z).GetAllBelow<Renderer>(true)) part.OwnMaterial.Gloss = i / 2000f;
        }
        for (int i = 0; i < 40; i++)
        {
            var player = Put("Soldier", 4, i % 10 * 2 - 10, i / 10 * 2 - 12).Add<ClipPlayer>();
            (player.Clips, player.End) = (Resources.Get<ClipSet>("People_Clips"), ClipEnd.Loop);
            player.Play("Run");
        }
        Contest.Run("A frame, three views of the scene each", ("nothing but sky", () => Draw(0)), ("2,000 props of 8 kinds", () => Draw(1)),
            ("2,000 crates in 2,000 colors", () => Draw(2)), ("2,000 crates, each with a call of its own", () => Draw(3)),
            ("40 figures that run", () => { Animation.Update(); Draw(4); }));
        Window.Close();
    }

    static void Draw(int layer)
    {
        // A bit mask, so layer 3 gives 1 << 3 = 8 and hides what Put placed on the other layers.
        camera.Layers = 1 << layer;
        Graphics.Draw();
    }

    static SceneObject Put(string model, int layer, float x, float z)
    {
        var made = new SceneObject(model) { Position = new(x, 0, z) };
        Model.Get(model).AddTo(made);
        // A model may bring objects below its root, so each one with a renderer needs the layer,
        // or the camera's mask would miss it.
        foreach (var renderer in made.GetAllBelow<Renderer>(true)) renderer.Object.Layer = layer;
        return made;
    }
}

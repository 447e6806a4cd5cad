/*
 * Puts a camera at 300 random places and compares what is drawn there under VisType.None with what
 * is drawn under OnlyCurrentHouse. OpenStreet prepares the still scene; Draw takes one picture and
 * adds its triangles to the sum for its mode. Matching pairs of pictures are deleted, while
 * differing ones stay in a temporary folder for a look. Without a window the run ends at once.
 */
using Pellan.Engine;
using Pellan.Game;
using Pellan.Game.Tests;
using StbImageSharp;

/// <summary>
/// Draws random views in and around all houses twice, with and without portal visibility, and compares the pictures. Lamps and shadows
/// are off: those of hidden things may differ.
/// </summary>
static class SightBench
{
    const int Views = 300, FewPixels = 4, NoticedStep = 12;

    public static void Run()
    {
        if (!Window.Open("Bench", 320, 180, offscreen: true)) return;
        var manager = OpenStreet();
        string folder = Directory.CreateTempSubdirectory("sight").FullName;
        long with = 0, without = 0;
        int differing = 0;
        for (int view = 0; view < Views; view++)
        {
            var house = HouseGrid.allHouseGrids[view % HouseGrid.allHouseGrids.Count];
            do
            {
                Camera.Main.Object.SetPose(HouseViews.PlaceToStand(house), Maths.Euler(Rng.Range(-40f, 40f), Rng.Range(0, 360f), 0));
                // camHouse is read in the loop's condition, so the manager has to be updated for
                // the new place first.
                manager.update();
            }
            while (view % 5 > 0 && !manager.camHouse);           // four of five from indoors
            string[] files = [Path.Combine(folder, $"{view}-all.png"), Path.Combine(folder, $"{view}-portals.png")];
            byte[] all = Draw(VisType.None, files[0], ref without), seen = Draw(VisType.OnlyCurrentHouse, files[1], ref with);
            // Three bytes are one pixel, and its most different channel decides: differences of
            // (0, 0, 13) count, (12, 12, 12) don't.
            int pixels = all.Zip(seen, (a, b) => Math.Abs(a - b)).Chunk(3).Count(x => x.Max() > NoticedStep);
            if (pixels <= FewPixels) Array.ForEach(files, File.Delete);
            else Console.WriteLine($"  {++differing}. {house.Object.Parent.Name}: {pixels} pixels differ in {files[1]}");
        }
        // Multiplying first matters in whole numbers: 100 * 30 / 80 gives 37, while 30 / 80 would
        // give 0.
        Console.WriteLine($"{Views} views: {differing} differ (target 0); the portals leave {100 * with / without} % of the triangles");
        // This deletes only an empty folder, which it is when no pair was kept.
        if (differing == 0) Directory.Delete(folder);
        Window.Close();

        byte[] Draw(VisType mode, string file, ref long triangles)
        {
            manager.visType = mode;
            manager.update();
            Graphics.Screenshot(file);
            Graphics.Draw();
            triangles += Graphics.Triangles;
            return ImageResult.FromMemory(File.ReadAllBytes(file), ColorComponents.RedGreenBlue).Data;
        }
    }

    static HouseVisManager OpenStreet()
    {
        Graphics.On = false;
        Rng.Seed(3);
        Scenes.Load("Test_Houses");
        for (int i = 0; i < 200; i++) Loop.Frame(0.02);
        // Done before the new camera is made, so that one alone stays enabled.
        foreach (var camera in World.All<Camera>()) camera.Enabled = false;
        foreach (var canvas in World.All<Canvas>()) canvas.Object.SetActive(false);
        foreach (var light in World.All<Light>()) light.Enabled = false;
        // About half of the doors are shut, the others stand open by up to 88 degrees to either
        // side.
        foreach (var house in HouseGrid.allHouseGrids) HouseViews.TurnDoors(house, () => Rng.Percent(50) ? 0 : Rng.Range(-88f, 88f));
        new SceneObject("Eye") { Tag = "MainCamera" }.Add<Camera>();
        Graphics.On = true;
        return World.First<HouseVisManager>();
    }
}

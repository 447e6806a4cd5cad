using System.Numerics;

namespace Pellan.Engine;

/// <summary>Draws what the cameras see: shadow maps, then for each camera opaque things, the sky, and what shines through.</summary>
sealed class SceneDrawer
{
    readonly BoneTable bones = new();
    readonly Lamps lamps = new();
    readonly View view = new();
    readonly ShadowMaps shadows = new();
    readonly FrameTarget target = new();
    readonly SurfacePrograms surfaces = new();
    readonly Dust dust = new();
    readonly SkyDrawer sky = new();
    readonly SightMap sight = new();
    readonly CanvasDrawer canvases = new();
    readonly DrawList list;
    readonly List<Camera> cameras = [];

    public SceneDrawer() => list = new DrawList(bones, lamps, shadows, dust, sight);

    public void Draw()
    {
        bones.Clear();
        SortCameras();
        if (cameras.Count > 0)
        {
            var first = cameras[0];
            LevelOfDetail.ChooseAll(Camera.Main ? Camera.Main : first);
            list.BeginFrame();
            Graphics.Show();
            sight.Read(first);
            shadows.Draw(list, surfaces, first);
            if (first.Clear == CameraClear.Sky) sky.PaintClouds(first);
        }
        Graphics.Show();
        target.Begin();
        if (cameras.Count == 0) Gpu.Clear(new(0, 0, 0, 1), true);
        foreach (var camera in cameras) Draw(camera);
        target.End();
        canvases.DrawOverlays();
    }

    void Draw(Camera camera)
    {
        bool isFirst = camera == cameras[0];
        view.Set(camera);
        Gpu.Clear(BackgroundOf(camera), true);
        list.Collect(view, isFirst);
        dust.Upload(view);
        list.Draw(surfaces, false);
        if (isFirst && Gpu.IsSoftware) sight.Draw(view, camera, target);
        if (camera.Clear == CameraClear.Sky) sky.Draw(view, camera);
        if (dust.Count > 0) dust.SetSolid(target.CopyDepth(), camera.Projection);
        list.Draw(surfaces, true);
        canvases.DrawWorld(view);
    }

    /// <summary>The sky fills what is left clear.</summary>
    static Vector4? BackgroundOf(Camera camera) => camera.Clear switch
    {
        CameraClear.Color => camera.Background.ToVector(),
        CameraClear.Sky => Vector4.Zero,
        _ => null,
    };

    void SortCameras()
    {
        cameras.Clear();
        foreach (var camera in Camera.Running)
        {
            int place = cameras.Count;
            while (place > 0 && cameras[place - 1].Depth > camera.Depth) place--;
            cameras.Insert(place, camera);
        }
    }
}

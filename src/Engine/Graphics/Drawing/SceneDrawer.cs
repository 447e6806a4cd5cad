using System.Numerics;

namespace Pellan.Engine;

/// <summary>Draws what the cameras see: shadow maps, the solid things of all, then for each the sky and what shines through.</summary>
sealed class SceneDrawer
{
    const float LaidOver = 0.02f;           // of all depths

    /// <summary>Tells a shader which depths those are.</summary>
    public static string Over => $"OVER {LaidOver}";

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
    readonly Rehearsal rehearsal = new();
    readonly List<Camera> cameras = [];

    public SceneDrawer() => list = new DrawList(bones, lamps, shadows, dust, sight);

    public void Rehearse() => rehearsal.Begin();

    public void Draw()
    {
        bones.Clear();
        SortCameras();
        if (cameras.Count > 0) Prepare(cameras[0]);
        else Graphics.Show();
        target.Begin();
        if (cameras.Count > 0) DrawWorld();
        else Gpu.Clear(new(0, 0, 0, 1), true);
        target.End();
        canvases.DrawOverlays();
    }

    /// <summary>What comes before the picture. The last one is shown in the midst of it: until then software OpenGL may fill it.</summary>
    void Prepare(Camera first)
    {
        LevelOfDetail.ChooseAll(Camera.Main ? Camera.Main : first);
        list.BeginFrame();
        Graphics.Show();
        sight.Read(first);
        shadows.Draw(list, surfaces, first);
        if (first.Clear == CameraClear.Sky) sky.PaintClouds(first);
    }

    void DrawWorld()
    {
        Gpu.Clear(BackgroundOf(cameras[0]), true);
        for (int i = cameras.Count - 1; i >= 0; i--) DrawSolid(i);
        dust.SetSolid(Gpu.IsSoftware ? sight.Seen : target.CopyDepth(), cameras[0].Projection);
        for (int i = 0; i < cameras.Count; i++) DrawRest(i);
        Gpu.GL.DepthRange(0, 1);
        if (Gpu.IsSoftware) sight.Draw(target);
    }

    /// <summary>Those of the last camera first: they lie over all others, and what they hide need not be drawn.</summary>
    void DrawSolid(int number)
    {
        Look(number);
        list.Draw(surfaces, false);
    }

    /// <summary>The first camera was the last to draw its solid things: the list still holds what it sees.</summary>
    void DrawRest(int number)
    {
        if (number > 0) Look(number);
        else if (cameras[0].Clear == CameraClear.Sky) sky.Draw(view, cameras[0]);
        dust.Upload(view, number == 0 ? sight.SeenFrom : view.Matrix);
        list.Draw(surfaces, true);
        if (number == 0) rehearsal.GoOn(list, surfaces);
        canvases.DrawWorld(view);
    }

    void Look(int number)
    {
        var camera = cameras[number];
        view.Set(camera);
        SetDepths(number);
        list.Collect(view, number == 0);
        if (number == 0) sight.Remember(view, camera);
    }

    /// <summary>Each camera's things are nearer than all of those before it. Hardly anything of the first is as near as that.</summary>
    void SetDepths(int number)
    {
        float layer = LaidOver / Math.Max(1, cameras.Count - 1), near = (cameras.Count - 1 - number) * layer;
        if (number > 0) Gpu.GL.DepthRange(near, near + layer);
        else Gpu.GL.DepthRange(0, 1);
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
        // What those below it draw would be wiped away.
        int lowest = cameras.FindLastIndex(static x => x.Clear != CameraClear.Depth);
        if (lowest > 0) cameras.RemoveRange(0, lowest);
    }
}

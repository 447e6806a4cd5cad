namespace Pellan.Game;

/// <summary>Takes the picture away from the game, which plays on unseen: no hands, no HUD, no windows.</summary>
public abstract class AuthorsCamera : Component
{
    const string MainTag = "MainCamera";

    protected Camera camera;

    public static T Make<T>() where T : AuthorsCamera, new()
    {
        var o = new SceneObject(typeof(T).Name) { Tag = MainTag };
        Scenes.Keep(o);
        return o.Add<T>();
    }

    public override void OnCreate()
    {
        camera = Add<Camera>();
        camera.Layers = ~Layers.Mask("Viewmodel");
    }

    public override void OnLateFrame()
    {
        foreach (var other in World.All<Camera>()) other.Enabled = other == camera;
        if (!Graphics.On) return;           // replayed clicks still need their buttons
        foreach (var canvas in World.All<Canvas>()) canvas.Enabled = canvas.InWorld || canvas.Get<DebugText>();
    }
}

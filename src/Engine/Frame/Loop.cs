namespace Pellan.Engine;

/// <summary>One frame of the game, from the clocks to the picture.</summary>
public static class Loop
{
    /// <summary>Set when the game asks to end.</summary>
    public static bool Quitting { get; private set; }
    public static void Quit() => Quitting = true;

    /// <summary>Opens the first scene, complete and created before the first frame. False when there is none of that name.</summary>
    public static bool Start(string scene)
    {
        if (!Scenes.Load(scene)) return false;
        ChangeScenes();
        return true;
    }

    public static void Frame(double seconds)
    {
        Time.Advance(seconds);
        Background.Deliver();
        Input.BeginFrame();
        LifeCycle.RunFirstFrames();
        Navigation.AfterFirstFrames();
        Interface.TakeInput();
        while (Time.BeginStep())
        {
            Input.BeginStep();
            LifeCycle.RunPhysicsSteps();
            Physics.Step();
            Time.EndStep();
        }
        LifeCycle.RunFrames();
        DelayedCalls.RunDue();
        Routines.Run();
        Physics.Animating = true;
        Navigation.Update();
        Animation.Update();
        Physics.Animating = false;
        LifeCycle.RunLateFrames();
        Lifetime.RemoveDestroyed();
        Interface.Update();
        Particles.Update();
        Audio.Update();
        Graphics.Draw();
        ChangeScenes();
        Preferences.SaveChanges();
    }

    static void ChangeScenes()
    {
        if (Scenes.AreRequested) Graphics.Show();
        do
        {
            Scenes.WorkOff();
            Lifetime.RemoveDestroyed();
        }
        while (Scenes.AreRequested);        // by the last calls of what was removed
    }
}

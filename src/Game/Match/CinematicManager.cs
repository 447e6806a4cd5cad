namespace Pellan.Game;

/// <summary>Runs a script's short films: another camera takes over, and a bar with a caption stands in for the play interface.</summary>
public class CinematicManager : Published<CinematicManager>
{
    Camera current;
    /// <summary>Seconds until the bar shows its button; -1 while nothing is counted.</summary>
    float curDelaytoShowButton = -1;

    public static void ensureAllocated()
    {
        if (!Singleton) new SceneObject("CinematicManager").Add<CinematicManager>();
    }

    public override void OnFrame()
    {
        if (curDelaytoShowButton >= 0) setCinematicSkipButtonDelay(curDelaytoShowButton - Time.Delta);
    }

    public void activateCamera(SceneObject go) => activateCamera(go.Get<Camera>());

    public void activateCamera(Camera c)
    {
        if (c) cutTo(c);
    }

    public void disableCinematic() => cutTo(null);
    public void setCinematicText(string s) => UICanvasCinematicBotBar.setTextSafe(s);

    public void setCinematicSkipButtonDelay(float del_sec)
    {
        curDelaytoShowButton = del_sec > 0 ? del_sec : -1;
        UICanvasCinematicBotBar.setSkipButtonVisibleSafe(del_sec <= 0);
    }

    /// <summary>True is the interface for playing, false the one for films.</summary>
    public void setUIMode(bool b)
    {
        UICanvasGold.setActiveSafe(b);
        UICanvasCrosshair.setActiveSafe(b);
        UIInnerGUIParent.setActiveSafe(b);
        UICanvasCinematicBotBar.setActiveSafe(!b);
    }

    /// <summary>No camera means back to the player.</summary>
    void cutTo(Camera next)
    {
        if (current) current.Enabled = false;
        current = next;
        if (next) next.Enabled = true;
        setUIMode(!next);
        MovementControllerTarnwick.Singleton.setVisibleSafe(!next);
        Graphics.Hold();
    }
}

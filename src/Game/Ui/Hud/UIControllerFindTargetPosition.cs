/*
 * Keeps the chosen soldier and a marker that follows the middle of the view. begin turns marker,
 * line and confirm buttons on, updateTargeting has to be called with the camera to move them, and
 * stopTargeting turns them off. addCommandGoToSelectedPos sends the soldier to the marker but does
 * not end the targeting.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>Lets the player choose with his eyes where a team mate is to go. The game stands still meanwhile.</summary>
public class UIControllerFindTargetPosition : Published<UIControllerFindTargetPosition>
{
    const float Reach = 100;
    static readonly Vector3 above = new(0, 0.5f, 0);

    /// <summary>Marks the place.</summary>
    public SceneObject targeter;

    [NotStored] public AITargetBase source;
    [NotStored] public bool bTargeting;

    LineRenderer lr;

    public override void OnCreate()
    {
        // Fetched before stopTargeting, which switches the line off through this field.
        lr = Get<LineRenderer>();
        base.OnCreate();
        stopTargeting();
    }

    public static void safeBegin(AITargetBase soldier)
    {
        if (Singleton) Singleton.begin(soldier);
    }

    public void begin(AITargetBase soldier)
    {
        source = soldier;
        show(true);
    }

    public void stopTargeting() => show(false);

    public void updateTargeting(Camera camera)
    {
        if (!bTargeting || !camera || !source) return;
        // If the ray hits nothing within Reach, the marker stays at its last place.
        if (Physics.Ray(camera.ViewRay(new(0.5f)), out var hit, Reach, Layers.Default)) targeter.Position = hit.Point;
        var (from, to) = (source.getChestPosOrOrigin(), targeter.Position);
        // Half a metre up from the chest, across, and down to the marker.
        if (lr) lr.Points = [from, from + above, to + above, to];
    }

    public void addCommandGoToSelectedPos()
    {
        if (source) source.addBehaviourGoToPos(targeter.Position, true);
    }

    void show(bool targeting)
    {
        bTargeting = targeting;
        targeter.setVisibleSafe(targeting);
        if (lr) lr.Enabled = targeting;
        if (UICanvasMobile.Singleton) UICanvasMobile.Singleton.setTeammateConfirmVisible(targeting);
    }
}

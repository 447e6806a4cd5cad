/*
 * Casts a ray through the middle of the screen ten times a second and remembers the target,
 * vehicle and weapon it meets. A changed target, or a forced refresh, repaints the crosshair and
 * the name display. The spread is independent of this: it follows the player's unsteadiness in
 * each frame that has a camera and a player. The static methods do nothing or return null until
 * the first frame has set Singleton.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>Spreads the crosshair by how steady the player stands, and tells by color and name who is in its middle.</summary>
[Needs<DynamicCrosshair>]
public class DynamicCrosshairController : Component
{
    const float ProbeEvery = 0.1f, Reach = 4000;

    public static DynamicCrosshairController Singleton;
    /// <summary>How far the lines are to spread.</summary>
    public static float lastStanceMult_ExceptViewKick;

    static readonly int shootMask = Layers.Mask("Default", "Vehicle", "Hitbox", "Zombie", "Human", "Weapon", "WeaponAttachedToRagdoll");

    [NotStored] public AITargetBase lastTarget;
    [NotStored] public Tank lastVehicle;
    [NotStored] public Weapon lastWeapon;

    DynamicCrosshair dc;
    /// <summary>
    /// True at the start so that the first probe paints even when it finds nobody, which would
    /// otherwise equal the empty lastTarget.
    /// </summary>
    bool bDirty = true;
    float timeUntilNextCrosshairUpdate;

    public override void OnFirstFrame()
    {
        Singleton = this;
        dc = Get<DynamicCrosshair>();
    }

    public override void OnFrame()
    {
        var camera = Camera.Main;
        if (!camera) return;
        timeUntilNextCrosshairUpdate -= Time.Delta;
        // A forced refresh sets the time to 0 and so gets its probe in the next frame instead of
        // up to 0.1 seconds later.
        if (timeUntilNextCrosshairUpdate <= 0) probe(camera);
        var player = MovementControllerTarnwick.Singleton;
        if (player) dc.moveCrosshairFracTowards(lastStanceMult_ExceptViewKick = player.getUnsteadiness());
    }

    public static void setCrosshairLinesVisible(bool visible) { if (Singleton) Singleton.dc.setCrosshairLinesVisible(visible); }
    public static AITargetBase getLastCrosshairTarget() => Singleton ? Singleton.lastTarget : null;
    public static Weapon getLastCrosshairWeapon() => Singleton ? Singleton.lastWeapon : null;

    /// <summary>Somebody's state has changed: color and name follow in the next frame.</summary>
    public static void forceRefreshSafe() { if (Singleton) Singleton.forceRefresh(); }

    public void forceRefresh()
    {
        bDirty = true;
        timeUntilNextCrosshairUpdate = 0;
    }

    void probe(Camera camera)
    {
        timeUntilNextCrosshairUpdate = ProbeEvery;
        if (!Physics.Ray(camera.ViewRay(new Vector2(0.5f)), out var hit, Reach, shootMask))
        {
            processCrosshairOnTarget(null);
            return;
        }
        // The ray may meet a part of a body, so the target is sought upward through the parents;
        // vehicle and weapon must sit on the very object that was hit.
        processCrosshairOnTarget(hit.Object.GetAbove<AITargetBase>());
        lastVehicle = hit.Object.Get<Tank>();
        lastWeapon = hit.Object.Get<Weapon>();
    }

    void processCrosshairOnTarget(AITargetBase target)
    {
        if (ReferenceEquals(target, lastTarget) && !bDirty) return;         // one who is gone would equal nobody
        bDirty = false;
        lastTarget = target;
        var color = target ? colorOf(target) : Color.White;
        dc.setColor(color);
        if (!target)
        {
            UnderCrosshairNameDisplay.hide();
            return;
        }
        string team = target.team.ToString();
        UnderCrosshairNameDisplay.show();
        UnderCrosshairNameDisplay.setValues(target.uiName, target.bIsAlive ? team : $"Dead ({team})");
        UnderCrosshairNameDisplay.setColors(color);
    }

    static Color colorOf(AITargetBase target)
    {
        // The order decides: the dead are gray whatever their team, and whoever has the player as
        // his enemy is red even if the teams are friendly.
        if (!target.bIsAlive) return Color.Gray;
        if (AITargetBase.isPlayerSafe(target.getMyEnemy())) return Color.Red;
        var own = (AI_Team)MovementControllerTarnwick.getPlayerTeamSafe();
        if (TeamRelations.isFriendly(target.team, own)) return Color.Green;
        return TeamRelations.isNeutral(target.team, own) ? Color.White : Color.Red;
    }
}

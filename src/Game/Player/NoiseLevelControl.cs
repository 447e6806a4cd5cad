/*
 * Keeps one noise level, cur, which the player's actions raise and time drains. Movement and shots
 * go through onGenericPlayerMove, which sets a level and holds it briefly; jumps, landings, doors
 * and melee hits add to what is there. OnFrame then drains the level, shows it on the HUD and
 * alerts living enemies within a radius that grows with it. The static methods ending in Safe do
 * nothing without a Singleton.
 */
using System.Numerics;

namespace Pellan.Game;

public enum NoiseStatusEnum { NotSet, None, Small, Medium, Big }

/// <summary>How loud the player is. The noise fades within seconds; while it lasts, enemies near enough hear him.</summary>
public class NoiseLevelControl : Published<NoiseLevelControl>
{
    /// <summary>
    /// A shot sets level 1, which is heard within 7 metres and takes 4 seconds to fade. Additions
    /// are not capped: a jump right after it gives 1.3 and 9.1 metres.
    /// </summary>
    const float FadePerSecond = 0.25f, MetresPerLevel = 7;

    /// <summary>
    /// Indexed by the number of a NoiseStatusEnum value, so both must keep the same order.
    /// </summary>
    static readonly string[] names = ["", "NOISE LEVEL: NONE", "NOISE LEVEL: SMALL", "NOISE LEVEL: MEDIUM", "NOISE LEVEL: BIG"];

    [NotStored] public float cur;
    /// <summary>
    /// Starts as NotSet, which show never computes, so the first call always counts as a change.
    /// </summary>
    [NotStored] public NoiseStatusEnum curState;

    double heldUntil;

    public void onPlayerWalking(float speed) => onGenericPlayerMove(0.08f * speed);
    public void onPlayerStealthMove() => onGenericPlayerMove(0.1f);
    public void onPlayerSprint() => onGenericPlayerMove(0.7f);
    public void onPlayerWeaponShot() => onGenericPlayerMove(1);
    /// <summary>
    /// Additions leave heldUntil alone, so they begin to fade at once unless an earlier hold still
    /// runs.
    /// </summary>
    public void onPlayerJumpStart() => cur += 0.3f;
    public void onPlayerLand() => cur += 0.05f;
    public void onDoorOpenByPlayer() => cur += 0.2f;
    public void onPlayerMeleeHitObject(MatterType matter) => cur += 0.1f;

    // The same for callers that cannot know whether the map has a meter.
    public static void onPlayerWalkingSafe(float speed) { if (Singleton) Singleton.onPlayerWalking(speed); }
    public static void onPlayerStealthMoveSafe() { if (Singleton) Singleton.onPlayerStealthMove(); }
    public static void onPlayerSprintSafe() { if (Singleton) Singleton.onPlayerSprint(); }
    public static void onPlayerWeaponShotSafe() { if (Singleton) Singleton.onPlayerWeaponShot(); }
    public static void onPlayerJumpStartSafe() { if (Singleton) Singleton.onPlayerJumpStart(); }
    public static void onPlayerLandSafe() { if (Singleton) Singleton.onPlayerLand(); }
    public static void onDoorOpenByPlayerSafe() { if (Singleton) Singleton.onDoorOpenByPlayer(); }
    public static void onPlayerMeleeHitObjectSafe(MatterType matter) { if (Singleton) Singleton.onPlayerMeleeHitObject(matter); }

    public override void OnFrame()
    {
        var player = MovementControllerTarnwick.Singleton;
        if (!player || PauseState.bPaused) return;
        if (Time.ExactNow >= heldUntil) cur = Maths.MoveTowards(cur, 0, FadePerSecond * Time.Delta);
        show();
        // Such a player still sees his meter move, but alerts nobody.
        if (player.bNoTarget) return;
        var from = player.getChestPosOrOrigin();
        float reach = MetresPerLevel * cur;
        foreach (var x in AITargetBase.ai_targets)
        {
            if (!x.bIsAlive || !TeamRelations.isEnemy(x.team, AI_Team.Player)) continue;
            // Squared distances spare a root. The comparison is strict, so at level 0 nobody hears
            // him, even at no distance.
            if (Vector3.DistanceSquared(from, x.getChestPosOrOrigin()) < reach * reach) x.alertAboutPlayer();
        }
    }

    /// <summary>The level lasts until the next physics step can renew it: a steady noise is steady at any frame rate.</summary>
    public void onGenericPlayerMove(float level)
    {
        // An equal level renews the hold; a quieter one is ignored, so sneaking at 0.1 does not
        // cut short a shot that has faded to 0.6.
        if (level >= cur) (cur, heldUntil) = (level, Time.ExactNow + Time.Step);
    }

    void show()
    {
        var hud = UICanvasMobile.Singleton;
        if (hud)
        {
            hud.setNoiseLevelFrac(cur);
            hud.setNoiseLevelColor(Color.Lerp(Color.Green, Color.Red, cur));
        }
        // Each bound belongs to the louder state: a sprint held at 0.7 is Big, and turns Medium as
        // soon as it fades.
        var state = cur switch
        {
            < 0.1f => NoiseStatusEnum.None,
            < 0.5f => NoiseStatusEnum.Small,
            < 0.7f => NoiseStatusEnum.Medium,
            _ => NoiseStatusEnum.Big,
        };
        if (state == curState) return;
        curState = state;
        if (hud) hud.setNoiseLevelText(names[(int)state]);
    }
}

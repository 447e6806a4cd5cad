using System.Numerics;

namespace Pellan.Game;

public enum NoiseStatusEnum { NotSet, None, Small, Medium, Big }

/// <summary>How loud the player is. The noise fades within seconds; while it lasts, enemies near enough hear him.</summary>
public class NoiseLevelControl : Published<NoiseLevelControl>
{
    const float FadePerSecond = 0.25f, MetresPerLevel = 7;

    static readonly string[] names = ["", "NOISE LEVEL: NONE", "NOISE LEVEL: SMALL", "NOISE LEVEL: MEDIUM", "NOISE LEVEL: BIG"];

    [NotStored] public float cur;
    [NotStored] public NoiseStatusEnum curState;

    double heldUntil;

    public static void onPlayerWalkingSafe(float speed) => raiseTo(0.08f * speed);
    public static void onPlayerStealthMoveSafe() => raiseTo(0.1f);
    public static void onPlayerSprintSafe() => raiseTo(0.7f);
    public static void onPlayerWeaponShotSafe() => raiseTo(1);
    public static void onPlayerJumpStartSafe() => add(0.3f);
    public static void onPlayerLandSafe() => add(0.05f);
    public static void onDoorOpenByPlayerSafe() => add(0.2f);
    public static void onPlayerMeleeHitObjectSafe(MatterType matter) => add(0.1f);

    public override void OnFrame()
    {
        var player = MovementControllerTarnwick.Singleton;
        if (!player) return;
        if (Time.ExactNow >= heldUntil) cur = Maths.MoveTowards(cur, 0, FadePerSecond * Time.Delta);
        show();
        if (player.bNoTarget) return;
        var from = player.getChestPosOrOrigin();
        float reach = MetresPerLevel * cur;
        foreach (var x in AITargetBase.ai_targets)
        {
            if (!x.bIsAlive || !TeamRelations.isEnemy(x.team, AI_Team.Player)) continue;
            if (Vector3.DistanceSquared(from, x.getChestPosOrOrigin()) < reach * reach) x.alertAboutPlayer();
        }
    }

    /// <summary>The level lasts until the next physics step can renew it: a steady noise is steady at any frame rate.</summary>
    public void onGenericPlayerMove(float level)
    {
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

    static void raiseTo(float level)
    {
        if (Singleton) Singleton.onGenericPlayerMove(level);
    }

    static void add(float noise)
    {
        if (Singleton) Singleton.cur += noise;
    }
}

using System.Numerics;

namespace Pellan.Game;

/// <summary>The menu's camera. It glides to wherever a window wants to look from, and back.</summary>
public class UICameraControl : Published<UICameraControl>
{
    const float Speed = 3;          // share of the way a second

    public static SceneObject startCamPos;

    [NotStored] public SceneObject lerpTarget;

    public override void OnCreate()
    {
        base.OnCreate();
        startCamPos = new SceneObject("StartCamPos")
        {
            Position = Object.Position, Rotation = Object.Rotation, LocalScale = Object.LocalScale,
        };
    }

    public static void setLerpTargetSafe(SceneObject target)
    {
        if (Singleton) Singleton.lerpTarget = target;
    }

    public static void lerpToStartSafe() => setLerpTargetSafe(startCamPos);

    public override void OnPhysicsStep()
    {
        if (!lerpTarget) return;
        float share = Speed * Time.Delta;
        Object.Rotation = Quaternion.Slerp(Object.Rotation, lerpTarget.Rotation, share);
        Object.Position = Maths.Lerp(Object.Position, lerpTarget.Position, share);
    }
}

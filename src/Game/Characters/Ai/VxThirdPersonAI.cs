using System.Numerics;

namespace Pellan.Game;

/// <summary>A person controlled by the computer.</summary>
public class VxThirdPersonAI : AITargetBaseExt
{
    public int startHealthMin = 25, startHealthMax = 100;

    [NotStored] public bool bRunning, bThrowingGrenade, bWantsGrenade, bHasLegsDamage;
    [NotStored] public Vector3 rootMoveTarget;

    public virtual string getDefaultStateName() => "Grounded";
    public RootMoveMode getRootMoveEnabled() => RootMoveMode.Disabled;
    public float rotateTowards(Vector3 p, float speedMult) => 0;
    public void onRagdollGetUpEntirelyFinished() { }
}

namespace Pellan.Game;

/// <summary>Stands frozen in a pose until the player comes near, he is hurt, or a statue beside him wakes.</summary>
public class VxBehaviourFakeStatue : VxBehaviourBase
{
    const float WakesOthersWithin = 8;

    public string animName;
    /// <summary>Metres.</summary>
    public float alertDistance;

    bool bDisabling;

    public override bool canAddBehaviourOnTopOfThat() => false;
    public override bool canBeAutoAimTarget() => false;
    public override void onApplyDamage(int f, AITargetBase attacker, DamageType dt) => disableStatueBehaviour();

    public override bool updateBehaviour()
    {
        if (ai.calcDistSquareToPlayer() < alertDistance * alertDistance) disableStatueBehaviour();
        if (!bDisabling) ai.playFullBody(animName, true);
        return bDisabling;
    }

    public override bool lateUpdateBehaviour()
    {
        ai.StopSafe();
        return false;
    }

    public void disableStatueBehaviour()
    {
        if (!bDisabling)
        {
            bDisabling = true;          // first, since the others wake him in turn
            AITargetBase.wakeNearbyStatues(ai.Object.Position, WakesOthersWithin);
        }
        ai.stopFullBody();
    }
}

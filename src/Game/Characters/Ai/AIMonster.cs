/*
 * Drives a biting creature frame by frame: OnFrame runs the inherited enemy search, and hunt
 * either sends the navigation agent after the enemy or, within meleeRange, stops, turns and bites.
 * A bite is a clip plus a delayed blow, and the base class measures distance and facing again when
 * the blow lands. Bullets lower health until die ends the hunt. OnCreate has to fetch the agent
 * and clip player before the rest can run.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>A creature that runs at its enemy and bites. Blasts and falls do nothing to it, and its death counts for nobody.</summary>
[Needs<ClipPlayer>]
[Needs<NavAgent>]
public class AIMonster : AITargetBaseExt
{
    const float FadeTime = 0.3f, ShortestAnim = 0.25f, BiteLandsAfter = 0.2f, SolidAfterDeath = 1;         // seconds
    const float PlayedThrough = 1.01f;

    /// <summary>It dies when this falls below 0.</summary>
    public int health = 10;
    public string runAnimName = "Run";
    public string deathAnimName = "Death";
    /// <summary>Clips; one is drawn for each bite.</summary>
    public string[] attackAnims = [];

    [NotStored] public ClipPlayer an;
    [NotStored] public string curAnim = "";
    [NotStored] public float lastDistToEnemy, timeSpentCurAnim;
    [NotStored] public bool bDoingAttack;
    [NotStored] public int curAttack, damageAppliedToDeadBody;

    public override void OnCreate()
    {
        base.OnCreate();
        (nma, an) = (Get<NavAgent>(), Get<ClipPlayer>());       // a bullet may come before its first frame
        loop(runAnimName);
        loop(an.PlayOnCreate);
    }

    public override void OnFrame()
    {
        an.Enabled = !PauseState.bPaused;
        if (PauseState.bPaused)
        {
            standStill();
            return;
        }
        if (!MovementControllerTarnwick.Singleton) return;
        // Comes before the test for life, so a creature shot in the air still lands; until then it
        // neither searches nor bites.
        if (bFallingFromAbove)
        {
            updateFallingFromAbove();
            return;
        }
        timeSpentCurAnim += Time.Delta;
        if (timeUntilNextPlayerMeleeDmg >= 0) timeUntilNextPlayerMeleeDmg -= Time.Delta;
        if (!bIsAlive) return;
        doFindEnemyInFOVIfNeeded(1);
        if (myEnemy) hunt();
        else StopSafe();
    }

    public override bool canBeAutoAimTarget() => true;

    public override void onBulletHit(AITargetBase attacker, SceneObject hitObject, BulletScript bullet, int baseDamage)
    {
        // With the default 10, two hits of 5 leave 0 and it lives on; the next hit kills. Hits on
        // the dead are only summed and do not call die again.
        if (!bIsAlive) damageAppliedToDeadBody += baseDamage;
        else if ((health -= baseDamage) < 0) die();
    }

    public void playAnim(string s, bool bForce)
    {
        if (s == curAnim && !bForce) return;
        (curAnim, timeSpentCurAnim) = (s, 0);
        an.Play(s, FadeTime);
    }

    /// <summary>
    /// A clip that the player lacks gives null, which makes the comparison false, so it never
    /// counts as finished.
    /// </summary>
    public bool isCurAnimFinished() => timeSpentCurAnim > ShortestAnim && an[curAnim]?.NormalizedTime >= PlayedThrough;

    public void playNextAttackAnim()
    {
        curAttack = Rng.Range(0, attackAnims.Length);
        playAnim(attackAnims[curAttack], true);
        playSoundSpiderBit();
        invokeDoMeleeDamage(BiteLandsAfter);
    }

    public void updateAttack(bool b)
    {
        bool begins = b && !bDoingAttack;
        bDoingAttack = b;
        // A bite starts on the first frame in reach and again whenever the last clip has played
        // out; passing false rearms the first case.
        if (begins || b && isCurAnimFinished()) playNextAttackAnim();
    }

    public void disableColliders()
    {
        var first = Get<Collider>();
        if (bFallingFromAbove) After(SolidAfterDeath, disableColliders);        // or it would go on through the floor
        else if (first) first.Enabled = false;
    }

    void hunt()
    {
        lastDistToEnemy = Vector3.Distance(myEnemy.getChestPosOrOrigin(), getChestPosOrOrigin());
        if (lastDistToEnemy < meleeRange)
        {
            StopSafe();
            updateAttack(true);
            var way = Object.InverseDirection(myEnemy.Object.Position - Object.Position);
            // The blow needs a facing cosine above 0.75, so the creature turns the whole way at
            // once: an enemy 30 degrees aside changes the yaw by 30.
            Object.EulerAngles += new Vector3(0, way.Yaw(), 0);
        }
        else
        {
            updateAttack(false);
            playAnim(runAnimName, false);
            SetDestinationSafe(myEnemy.Object.Position);
        }
    }

    void die()
    {
        // Once this is false, a bite already begun no longer lands, because the delayed blow
        // checks it.
        bIsAlive = false;
        playAnim(deathAnimName, true);
        standStill();
        After(SolidAfterDeath, disableColliders);
        DynamicCrosshairController.forceRefreshSafe();
    }

    void loop(string clip)
    {
        if (an[clip] is { } state) state.End = ClipEnd.Loop;
    }
}

/*
 * Drives the character's two animator layers. The public methods start a move by raising a flag,
 * noting the state's name and fading the animator to it; animate then watches the animator and
 * drops the flag once that state has finished. Going limp outranks a full-body move, which
 * outranks everything the torso does. The end of a full-body move is reported to the top
 * behaviour, which can start the next one from there.
 */
using System.Numerics;

namespace Pellan.Game;

// What his body plays: a move of the whole body, a move of the torso that is played once, or the pose that goes with his weapon.
public partial class VxThirdPersonAI
{
    const int BodyLayer = 0, TorsoLayer = 1;
    const float FadeTime = 0.1f;
    const string TorsoNone = "TorsoNone";

    /// <summary>Logs every change of the torso's pose.</summary>
    public bool bDebugAnimsForThisObject;

    [NotStored] public bool bPlayingOnce, bPlayFullBody, bPlayFullBodyForever, bForceTorsoNone;
    [NotStored] public string sPlayingOnce, sPlayingFullBody;

    bool bInside_stopFullBody;

    /// <summary>Standing, walking and running.</summary>
    public virtual string getDefaultStateName() => "Grounded";
    /// <summary>His guard when he fights with bare hands.</summary>
    public virtual string getDefaultTorsoAnim() => "TorsoSwordIdle";

    /// <summary>He stands still for it.</summary>
    public void playFullBody(string s, bool bForever)
    {
        (bPlayFullBody, sPlayingFullBody, bPlayFullBodyForever) = (true, s, bForever);
        an.CrossFade(s, FadeTime);
        StopSafe();
        nma.Velocity = Vector3.Zero;
    }

    /// <summary>
    /// For callers that ask again and again: the same move, while under way, is not started afresh.
    /// </summary>
    public void playFullBody_startOnce(string s, bool bForever)
    {
        if (!bPlayFullBody || sPlayingFullBody != s) playFullBody(s, bForever);
    }

    public void stopFullBody()
    {
        // onFullBodyAnimDone may call back into this method; the nested call ends here instead of
        // reporting twice.
        if (bInside_stopFullBody) return;
        bInside_stopFullBody = true;
        // Kept aside because the fields are cleared before the behaviour hears of the end; a new
        // full-body move that it starts from there is therefore not wiped out.
        string played = sPlayingFullBody;
        (bPlayFullBody, bPlayFullBodyForever, sPlayingFullBody) = (false, false, null);
        an.CrossFade(getDefaultStateName(), FadeTime);
        getTopBeh()?.onFullBodyAnimDone(played);
        bInside_stopFullBody = false;
    }

    [Operation]
    public void playAnimOnce(string s)
    {
        // Has to precede the assignment, since it drops bPlayingOnce as well.
        forgetTorsoMove();
        (bPlayingOnce, sPlayingOnce) = (true, s);
        an.CrossFade(s, FadeTime);
    }

    public void stopPlayOnce()
    {
        if (!bPlayingOnce) return;
        an.CrossFade(getDefaultStateName(), FadeTime);
        crossFadeTorsoTo(TorsoNone, FadeTime);
        (bPlayingOnce, sPlayingOnce) = (false, null);
    }

    public void crossFadeTorsoTo(string s, float t)
    {
        // holdWeapon asks for its pose over and over; without this check a call could begin the
        // blend afresh before it is complete.
        bool underWay = an.Next(TorsoLayer).Is(s);
        if (bDebugAnimsForThisObject) Log.Info($"[{Name}] {(underWay ? "already" : "starting")} blending to {s}");
        if (!underWay) an.CrossFade(s, t);
    }

    public void forceSetState(string s) => an.Play(s);

    public void setForceTorsoNone()
    {
        forgetTorsoMove();
        an.SetBool(nameof(bForceTorsoNone), bForceTorsoNone = true);
    }

    public bool isSoonTorsoAnim(string s) =>
        an.Current(TorsoLayer).Is(s) || an.Next(TorsoLayer).Is(s) || an.IsTransitionNamed(TorsoLayer, s);

    void animate()
    {
        if (isRagdolled()) lieDown();
        else if (bPlayFullBody) runFullBody();
        else
        {
            if (ridingAnimal) an.CrossFade("Sitting_Idle2", FadeTime);
            if (!continueTorsoMove() && !beginTorsoMove()) holdWeapon();
        }
    }

    void runFullBody()
    {
        // The torso is cleared on every pass, so a grenade asked for meanwhile is dropped, and a
        // throw already scheduled finds bThrowingGrenade down and does nothing.
        relaxTorso();
        if (!bPlayFullBodyForever && isFinished(sPlayingFullBody, BodyLayer)) stopFullBody();
    }

    void relaxTorso()
    {
        crossFadeTorsoTo(TorsoNone, FadeTime);
        forgetTorsoMove();
        bWantsGrenade = false;
    }

    /// <summary>A move that is cut short never finishes, and he would wait for it for ever.</summary>
    void forgetTorsoMove() => bPlayingOnce = bThrowingGrenade = _tps.bDoingReload = _tps.bDoingMeleeBlock = false;

    bool isFinished(string state, int layer) => _tps.AnimatorIsFinished(Animator.Hash(state), layer);

    void endForcedTorsoNone()
    {
        // The bool stays up until the animator is seen blending to TorsoNone, which shows that it
        // has taken the request.
        if (bForceTorsoNone && an.IsTransitionNamed(TorsoLayer, TorsoNone)) an.SetBool(nameof(bForceTorsoNone), bForceTorsoNone = false);
    }

    /// <summary>A mummy stares ahead, whatever its body does.</summary>
    void straightenMummyHead()
    {
        if (charType is CharType.Mummy1 or CharType.Mummy2 or CharType.Mummy3 && tag_head && !isRagdolled())
            tag_head.LookAt(tag_head.Position + Object.Forward * 2, Object.Up);
    }
}

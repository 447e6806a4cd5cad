/*
 * Runs phone calls and chats, both moved on by the ends of torso animations. A call swaps the hand
 * weapon for a phone, plays its loop and its end, and gives the weapon back. For a chat two
 * passers-by in the Normal state name each other as partner; each then walks up, turns and
 * gestures in his own updates. Both specials finish in endSpecial, which sets him walking again
 * and starts the pause before the next one.
 */
using System.Numerics;

namespace Pellan.Game;

// A call while he walks, and a chat with another passer-by. The chat goes on until one of them is gone or something happens.
public partial class VxBehaviourPed
{
    const string PhoneLoop = "TorsoPhoneLoop", PhoneEnd = "TorsoPhoneEnd";
    const float PartnerRadius = 30, TalkDistance = 1;           // metres
    const float ApproachesAtLeast = 1;                          // seconds

    static readonly string[] gestures = ["TorsoTalking1", "TorsoTalking2", "TorsoTalking3", "TorsoTalking4", "TorsoTalking5"];

    public VxBehaviourPed talkPartner;

    /// <summary>
    /// Number of the last gesture, counted from 1; 0 before the first.
    /// </summary>
    int prevTorsoTalk;
    float talkAproachTimePassed;

    public VxThirdPersonAI getTalkPartnerAI() => talkPartner != null && talkPartner.ai ? talkPartner.ai : null;

    public override void onTransitionTo(VxBehaviourBase b)
    {
        removePhoneVisual();
        if (isOnSeat) leaveSeat();          // an order waits for nobody to get up
    }

    public override void onTorsoAnimDone(string animName)
    {
        switch (state)
        {
            case PedState.Phone_Start: playPhone(PedState.Phone_Loop, PhoneLoop); break;
            // The name is checked so that the end of some other torso animation does not cut the
            // call short.
            case PedState.Phone_Loop when animName == PhoneLoop: playPhone(PedState.Phone_Stop, PhoneEnd); break;
            case PedState.Talk_Talking: playRandomTorsoTalk(); break;
            case PedState.Phone_Stop: endPhoneCall(); break;
        }
    }

    public void startTorsoPhone()
    {
        // Must come before the phone takes the weapon's place in his hand.
        ai.rememberHandWeapon();
        ai.setWeaponFromTemplate(AssetRef_MobilePhone.getMobilePhoneWeaponSafe());
        playPhone(PedState.Phone_Loop, PhoneLoop);
    }

    public void tryToStartTalk()
    {
        var here = ai.Object.Position;
        var near = AITargetBase.getAliveInRadius(here, PartnerRadius);
        AITargetBase.sortByDistanceTo(near, here);
        foreach (var each in near)
        {
            // Requiring Normal leaves out those who phone, sit or chat already. The path is tested
            // last, so it is searched only for people who are otherwise suitable.
            if (each == ai || each is not VxThirdPersonAI { isAround: true } person
                || person.getTopBeh() is not VxBehaviourPed { state: PedState.Normal } other
                || !NavDistanceUtil.IsNavReachable(person.Object.Position, here, NavDistanceUtil.MASK_PEDWALK)) continue;
            other.startWalkToAndTalkTo(this);
            startWalkToAndTalkTo(other);
            return;
        }
    }

    void playPhone(PedState next, string anim)
    {
        state = next;
        ai.playAnimOnce(anim);
    }

    void endPhoneCall()
    {
        removePhoneVisual();
        endSpecial();
    }

    void removePhoneVisual()
    {
        // The weapon is restored only if a phone was removed, so this may be called when he is not
        // phoning.
        if (ai.removeWeaponIfActive(ItemType.WP_MobilePhone)) ai.restoreHandWeapon();
    }

    void startWalkToAndTalkTo(VxBehaviourPed other)
    {
        (talkPartner, state, talkAproachTimePassed) = (other, PedState.Talk_Approach, 0);
        ai.SetDestinationSafe(other.ai.Object.Position);
    }

    void approachTalkPartner()
    {
        // The minimum time keeps them from chatting in the moment they choose each other, even if
        // they stand close.
        if (ai.hasAgentReachedTarget() && talkAproachTimePassed > ApproachesAtLeast && isWithinGoodDistToTalkPartner())
        {
            state = PedState.Talk_Talking;
            ai.StopSafe();
            playRandomTorsoTalk();
            return;
        }
        talkAproachTimePassed += Time.Delta;
        // The partner moves too, so the goal is renewed on each update. The stopping distance
        // outlasts the chat, which is why startWalkingToSitBench resets it.
        ai.SetDestinationSafe(talkPartner.ai.Object.Position);
        ai.nma.StoppingDistance = TalkDistance;
        rotateTorsoTowardsMovingDirection();
    }

    /// <summary>They may have met side by side, or in the middle of another chat.</summary>
    void faceTalkPartner()
    {
        ai.keepApart();
        ai.rotateTowards(talkPartner.ai.Object.Position, 1);
    }

    bool isWithinGoodDistToTalkPartner() => Vector3.Distance(ai.Object.Position, talkPartner.ai.Object.Position) < TalkDistance;

    /// <summary>
    /// updateBehaviour asks this before the talk steps, which use the partner's ai without a check.
    /// </summary>
    bool wasTalkPartnerRemoved() => !getTalkPartnerAI() || !talkPartner.ai.isAround;

    void playRandomTorsoTalk()
    {
        // Draws until the number changes: after 3 it may be 1, 2, 4 or 5. With a single gesture
        // the loop would not end.
        int before = prevTorsoTalk;
        while (prevTorsoTalk == before) prevTorsoTalk = Rng.Range(1, gestures.Length + 1);
        ai.playAnimOnce(gestures[prevTorsoTalk - 1]);
    }

    /// <summary>The animator forgets the gesture, so he must set off again without waiting for its end, or he stands for good.</summary>
    void handleTalkInterrupted()
    {
        ai.stopPlayOnce();
        target = null;
        endSpecial();
    }
}

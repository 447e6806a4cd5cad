using System.Numerics;
using Pellan.Engine;

namespace Pellan.Game.Tests;

// His errands in the town.
public sealed partial class TestPlayer
{
    /// <summary>Steps onto the mat from a little way off, as a door that he has come by requires, and waits until he is through.</summary>
    public bool GoThrough(TriggerInteriorEntrance door, float seconds = 180)
    {
        const float StepsAway = 2, DoorsDelay = 2.2f;
        var (scene, mat) = (Scenes.Active, door.Object.Position - Vector3.UnitY * 0.5f);
        WalkTo(mat + door.Object.Forward * StepsAway, 0.5f, seconds);
        WaitUntil(() => !MovementControllerTarnwick.hasPlayerJustTeleported(), DoorsDelay);
        return WalkTo(mat, 0.3f, 10) && WaitUntil(() => Scenes.Active != scene, 5);
    }

    /// <summary>Goes to somebody who lies ill, and uses the medkit on him.</summary>
    public bool Treat(VxThirdPersonAI patient, Func<bool> until, float seconds = 120) => Play(until, seconds, () =>
    {
        if (!patient) return;
        var way = patient.getChestPosOrSpineOrOrigin() - Eyes.Position;
        if (way.Flat().Length() > ArmsReach && legs.WalkTo(patient.Object.Position, 0.8f) > 0.8f) return;
        if (Player.getActiveWeapon() != ItemType.WP_MedKit) controls.Tap("WheelDown", 0.8f);
        else if (controls.TurnTo(way) < 3) controls.Tap("MouseLeft", 1);
    });
}

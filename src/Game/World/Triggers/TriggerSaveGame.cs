/*
 * Opens the save screen when the player or his car comes in, as the two flags of the base class
 * allow. The base's visitor list makes a car with many colliders count once, and a countdown
 * spaces the requests.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>A turning sign where the game can be saved.</summary>
public class TriggerSaveGame : TriggerBaseExt
{
    const float AsksAgainAfter = 5, HoldsCarFor = 0.25f, DegreesPerSecond = 45;

    [NotStored] public float timeUntilNextTrigger;

    public override void OnFrame()
    {
        if (PauseState.bPaused) return;
        // Stands still during a pause, as the return above comes first.
        if (timeUntilNextTrigger >= 0) timeUntilNextTrigger -= Time.Delta;
        Object.Turn(Vector3.UnitY, DegreesPerSecond * Time.Delta);
    }

    public override void OnTriggerBegin(Collider other)
    {
        // The order matters: isNewVisitor also notes the collider, so only those that qualify get
        // onto the list.
        if (!canBeTriggeredBy(other) || !isNewVisitor(other)) return;
        var car = bReactToPlayerVehicle ? getPlayerCar(other) : null;
        if (car) car.resetForcesEventTimeLeft = HoldsCarFor;
        save();
    }

    public override void OnTriggerEnd(Collider other) => forgetVisitor(other);

    /// <summary>Not for somebody whom a loaded game has just put here.</summary>
    void save()
    {
        // A visitor turned down here stays noted, so he must leave completely and return to be
        // asked.
        if (timeUntilNextTrigger > 0 || MovementControllerTarnwick.hasPlayerJustTeleported()) return;
        timeUntilNextTrigger = AsksAgainAfter;
        UISaveSlots.showSaveSlots_Save();
    }
}

namespace Pellan.Game;

/// <summary>A button on a wall. Each press moves it in or out, and with it the sliding doors that name it and its own furniture.</summary>
public class FuncButton : UsableMover
{
    /// <summary>Doors, drawers and valves that it moves.</summary>
    public List<InteractionableFurnitureBase> newDoors = [];
    /// <summary>It has power while all of these hold their items.</summary>
    public List<InteractionableItemSlot> requiredSlots = [];
    /// <summary>Told as if the player had entered them.</summary>
    public List<TriggerBase> triggerOnceOnFirstUse = [];
    public List<SceneObject> activateOnFirstUse = [];
    public bool bCanBeOnlyUsedOnce;

    [NotStored] public readonly List<FuncDoor> doors = [];
    [NotStored] public int useCounter;

    public override bool isInteractionableActive() => !isBusy() && !isAnyDoorBusy();

    public void registerDoor(FuncDoor door) => doors.Add(door);

    public bool isAnyDoorBusy() => doors.Exists(static x => x && x.isBusy()) || newDoors.Exists(static x => x && x.isBusy());

    public bool areAllRequiredSlotsMet() => requiredSlots == null || requiredSlots.TrueForAll(static x => !x || x.bHasItemInSlot);

    public override void onPlayerInteraction(MovementControllerTarnwick player) => onPressedByPlayer();

    public void onPressedByPlayer()
    {
        if (!isInteractionableActive()) return;
        if (!areAllRequiredSlotsMet())
        {
            AddNotification("It seems that electricity is out.", Color.White, FontStyle.Italic);
            startMovement();
            bReturnFromPosBOnceNow = true;
        }
        else if (bCanBeOnlyUsedOnce && useCounter > 0)
            AddNotification("You have already pushed this button.", Color.White, FontStyle.Italic);
        else accept();
    }

    void accept()
    {
        useCounter++;
        runFirstUse();
        foreach (var door in doors)
            if (door) door.startMovement();
        foreach (var part in newDoors)
            if (part) part.onPlayerInteraction(null);
        startMovement();
        PlayerAudio.playOpenDoorSoundSafe();
    }

    void runFirstUse()
    {
        foreach (var o in activateOnFirstUse ?? [])
            if (o) o.SetActive(true);
        foreach (var trigger in triggerOnceOnFirstUse ?? [])
            if (trigger) trigger.onPlayerEnter(MovementControllerTarnwick.Singleton);
        (activateOnFirstUse, triggerOnceOnFirstUse) = ([], []);
    }
}

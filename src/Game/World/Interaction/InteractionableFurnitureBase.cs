using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// A door, a drawer, a valve: opens and closes by the use button, unless something keeps it shut. The kinds derived from it do the moving.
/// Whatever keeps it shut may be gone one day: water, a rope, stuck hinges, pipes that lead nowhere, an electric lock, a missing key.
/// </summary>
public class InteractionableFurnitureBase : Component, Interactionable, PlayerUsable, PlayerMeleeTarget
{
    const int SoapNeeded = 3;

    /// <summary>Water before the door.</summary>
    public WaterBlock mustBeRemovedBeforeOpen;
    public InteractionableDestroyableRope blockingRope;
    public bool bRequiresHingesSoaping;
    public InteractionableRotatingPuzzleParent mustBeSolvedBeforeUse;
    /// <summary>Off: an electric lock holds it, which only a keypad or a button opens.</summary>
    public bool bEnabled = true;
    /// <summary>What the player is told while it is disabled.</summary>
    public DisabledFurInteractionHint disabledHint;
    /// <summary>The player must carry it and keeps it.</summary>
    public ItemType requiredKey;
    public bool bCanNotBeUsedDirectlyByPlayer;

    /// <summary>Off: it moves only once an item is in its slot.</summary>
    public bool bCanMoveWithoutSlotFilling = true;
    public bool bPuttingItemInSlotMoves = true;
    /// <summary>What fits into its slot. The player puts it there with a blow.</summary>
    public List<ItemType> specialSlotHolderOption = [];
    /// <summary>Where an item of the special list sits in the slot.</summary>
    public Vector3 specialSlotHoldereOfs;
    /// <summary>How it is turned there, in degrees.</summary>
    public Vector3 specialHolderAngles;
    /// <summary>Moves when an item is put into this one's slot.</summary>
    public InteractionableFurnitureBase moveOnItemInserted;

    /// <summary>Open, closed or on the way.</summary>
    public FurniturePartMoveStage stage;
    /// <summary>Seconds until an open one closes by itself; never below 0.</summary>
    public float autoReturnTime = -1;
    /// <summary>Both leaves of a gate, for example.</summary>
    public List<InteractionableFurnitureBase> triggerAlongWithMe = [];
    public SceneObject activateMeOnFirstUse;
    public string firstTimeUseMessage = "";
    public InteractionSoundStyle soundStyle;
    /// <summary>Where the player reaches for it: the middle of this box.</summary>
    public BoxCollider bc;

    [NotStored] public int statActivationCount, soapSteps;
    [NotStored] public ItemType itemInSlot;
    [NotStored] public SceneObject itemRender;
    [NotStored] public float curAutoReturnTime;

    InteractionAddon addn;

    public override void OnFirstFrame()
    {
        addn = Get<InteractionAddon>();
        Interactionables.registerInteractionableSafe(this);
    }

    public override void OnDestroy() => Interactionables.removeInteractionableSafe(this);

    public bool isInteractionableActive() => bEnabled || disabledHint != DisabledFurInteractionHint.None;
    public Vector3 getInteractionablePosition() => bc ? Object.Point(bc.Center) : Object.Position;
    public SceneObject getSceneObject() => Object;
    public float getInteractionableUseDistanceHackMult() => 1;

    public bool isClosed() => stage == FurniturePartMoveStage.Closed;
    public bool isBusy() => stage is FurniturePartMoveStage.Opening or FurniturePartMoveStage.Closing;
    public bool isOnSpecialSlotList(ItemType t) => specialSlotHolderOption.Contains(t);

    // At once, whatever holds it: for characters and level triggers.
    public void startOpening() => stage = FurniturePartMoveStage.Opening;
    [Operation] public void startClosing() => stage = FurniturePartMoveStage.Closing;

    /// <summary>Without a player a keypad or a button does it: they need no key and know no electric lock.</summary>
    public void onPlayerInteraction(MovementControllerTarnwick player)
    {
        if (!bCanMoveWithoutSlotFilling && itemInSlot == ItemType.None) return;
        if (player && bCanNotBeUsedDirectlyByPlayer || isBlocked(player)) return;
        if (player) NoiseLevelControl.onDoorOpenByPlayerSafe();
        foreach (var part in triggerAlongWithMe)
            if (part) part.onInteractionInternal();
        if (player && requiredKey != ItemType.None && !useKey(player)) return;
        onInteractionInternal();
        if (soundStyle == InteractionSoundStyle.BathroomFlush) PlayerAudio.playBathroomFlushSoundSafe();
        else PlayerAudio.playOpenDoorSoundSafe();
        if (player) notifyAIAboutDoorChangeByPlayer();
    }

    /// <summary>Opens what is closed and closes what is open. What moves goes on moving.</summary>
    public void onInteractionInternal()
    {
        if (statActivationCount++ == 0 && firstTimeUseMessage != "") AddNotification(firstTimeUseMessage, Color.White, FontStyle.Italic);
        if (activateMeOnFirstUse) activateMeOnFirstUse.SetActive(true);
        if (isBusy()) return;
        stage = isClosed() ? FurniturePartMoveStage.Opening : FurniturePartMoveStage.Closing;
        if (addn) addn.onStateChangeTo(stage);
    }

    public void onPlayerMeleeHit(MovementControllerTarnwick player, Weapon weapon, in Hit hit)
    {
        if (!weapon) return;
        if (bRequiresHingesSoaping && weapon.itemType == ItemType.Soap) soapHinges(player);
        if (itemInSlot == ItemType.None && isOnSpecialSlotList(weapon.itemType)) putIntoSlot(weapon.itemType, player);
    }

    public void notifyAIAboutDoorChangeByPlayer()
    {
        if (AIAttentionObjects.Singleton) AIAttentionObjects.Singleton.onDoorStateByPlayerChange(this);
    }

    /// <summary>For authors: where the key to this door lies.</summary>
    [EditorAction] public void CheckIsTheKeyForThisDoorOnMap()
    {
        if (requiredKey == ItemType.None)
        {
            Log.Info($"There is no key required for this door ({Object.Name})");
            return;
        }
        var keys = World.AllLoaded<PickupSimple>().FindAll(x => x.Object.Scene != null && x.type == requiredKey);
        foreach (var key in keys) Log.Info($"Key for {Object.Name} is present, it's  {key.Object.Name} at {key.Object.Position}");
        Log.Info($"Found {keys.Count} keys for this door ({Object.Name})");
    }

    /// <summary>Says what holds it, if anything does.</summary>
    bool isBlocked(MovementControllerTarnwick player)
    {
        if (mustBeRemovedBeforeOpen)
            AddNotification("This door is flooded. First you should get rid of the water.", Color.White, FontStyle.Italic);
        else if (blockingRope) AddNotification("This door is locked by rope.", Color.White, FontStyle.Italic);
        else if (bRequiresHingesSoaping)
        {
            AddNotification("The hinges seems to be stuck.", Color.White, FontStyle.Italic);
            AddNotification("Find some way to oil them.", Color.White, FontStyle.Italic);
        }
        else if (mustBeSolvedBeforeUse && !mustBeSolvedBeforeUse.bNowSolved)
            AddNotification("First you must enable water in the house.", Color.Yellow, FontStyle.Italic);
        else if (player && !bEnabled)
        {
            if (disabledHint == DisabledFurInteractionHint.ThisDoorRequiresElectricLock)
            {
                AddNotification("It seems that this door has electric lock.", Color.Gray, FontStyle.Italic);
                AddNotification("You should enter it's password on the keypad.", Color.Gray, FontStyle.Italic);
            }
            PlayerAudio.playLockedDoorSoundSafe();
        }
        else return false;
        return true;
    }

    bool useKey(MovementControllerTarnwick player)
    {
        string name = ItemDef.getNameSafe(requiredKey);
        if (!player.hasAny(requiredKey))
        {
            AddNotification($"You need {name} in order to open or close this door.", Color.Yellow, FontStyle.Normal);
            AddNotification($"{name} won't be taken from you when opening or closing.", Color.Yellow, FontStyle.Italic);
            PlayerAudio.playLockedDoorSoundSafe();
            return false;
        }
        string does = stage == FurniturePartMoveStage.Open ? "close" : "open";
        AddNotification($"You have used key {name} to {does} the door.", Color.White, FontStyle.Italic);
        AddNotification("(You still have key in the inventory.)", Color.White, FontStyle.Italic);
        return true;
    }

    void soapHinges(MovementControllerTarnwick player)
    {
        if (++soapSteps < SoapNeeded)
        {
            AddNotification("You have partially oiled hinges with the soap.", Color.Green, FontStyle.Normal);
            return;
        }
        AddNotification("You have oiled hinges with the soap.", Color.Green, FontStyle.Normal);
        AddNotification("The door can be opened now.", Color.Green);
        AddNotification("Soap has been used up entirely.", Color.White, FontStyle.Italic);
        bRequiresHingesSoaping = false;
        player.takeAmmo(ItemType.Soap, 1);
    }

    void putIntoSlot(ItemType item, MovementControllerTarnwick player)
    {
        itemInSlot = item;
        itemRender = InteractionableItemSlot.makeVisual(item);
        if (itemRender)
        {
            itemRender.SetParentLocal(Object);
            (itemRender.LocalPosition, itemRender.LocalEulerAngles) = (specialSlotHoldereOfs, specialHolderAngles);
        }
        AddNotification($"You have put {ItemDef.getNameSafe(item)} in the slot.", Color.Green);
        player.takeAmmo(item, 1);
        if (bPuttingItemInSlotMoves) stage = FurniturePartMoveStage.Opening;
        autoReturnTime = -1;
        if (moveOnItemInserted) moveOnItemInserted.onInteractionInternal();
    }
}

/*
 * Turns what the player presses and touches into effects on him and the world. A button goes from
 * onKeyDown to a vehicle, the weapons, an order or the use key, which leaves a mount, boards a
 * vehicle or hands an object to handleInteraction. That method passes the object on by the
 * components it carries. Contacts come separately through OnTriggerBegin and OnTriggerEnd, which
 * apply bonuses and keep triggers, ground and bombsites informed. Both ways share the helpers that
 * add items and raise weapons.
 */
namespace Pellan.Game;

// The use button, buttons that are his alone, and what he walks into.
public partial class MovementControllerTarnwick
{
    const float UseReach = 2;

    /// <summary>
    /// A list and not a flag, since sites may overlap: with two entered and one left, the count is
    /// 1 and he is still in a bombsite.
    /// </summary>
    [NotStored] public readonly List<TriggerBombsite> inBombsites = [];

    public override void onKeyDown(ButtonAction c)
    {
        // The base gets each button afterwards, handled here or not, and so sees the state that
        // this switch has left, such as a vehicle just boarded.
        switch (c)
        {
            case ButtonAction.Attack: if (curVeh) curVeh.onAttackKeyDown(); break;
            case ButtonAction.NextWeapon: scrollWeapons(1); break;
            case ButtonAction.PrevWeapon: scrollWeapons(-1); break;
            case ButtonAction.Use: onUseKey(); break;
            case ButtonAction.Order: onOrderKey(); break;
            case ButtonAction.OrderAccept: onActionCommandConfirm(); break;
            case ButtonAction.OrderDeny: onActionCommandDiscard(); break;
            case ButtonAction.Heal: onHealKey(); break;
            // The guarded case has to stand before the plain one, which takes the same button when
            // he is in no vehicle.
            case ButtonAction.Mission when curVeh: curVeh.onMissionKeyDown(); break;
            case ButtonAction.Mission: VehicleMissionsController.startJobOnFootSafe(); break;
        }
        base.onKeyDown(c);
    }

    public override void onFlyModeChange() => UICanvasMobile.setFlyButtonHighlightSafe(bFlyingActive);

    /// <summary>A vehicle straight ahead comes first, then whatever the registry has picked.</summary>
    public void onUseKey()
    {
        if (!bIsAlive) return;
        // Both exits can be called whichever he sits on, as each returns at once when there is
        // nothing to leave. The return keeps the same press from boarding again what he has just
        // left.
        if (ridingAnimal || curVeh)
        {
            exitCurrentAnimal();
            exitCurrentVehicle();
            return;
        }
        var vehicle = vehicleAhead();
        // A wreck or a locked vehicle ahead also takes this branch, so the registry's choice is
        // not used in its place.
        if (vehicle) onPlayerInteractionBaseVehicle(vehicle);
        else if (Exists(Interactionables.best) && Interactionables.best.isInteractionableActive())
        {
            Log.Info("Picking nearest item");
            handleInteraction(Interactionables.best.getSceneObject());
        }
    }

    /// <summary>Not one that somebody drives. Of a wreck he shall hear that it is one.</summary>
    BaseVehicle vehicleAhead()
    {
        // Without a gun camera the ray follows the body, which turns only by yaw, so looking up or
        // down does not move it. The first hit within reach decides: a wall in front hides the
        // vehicle behind it.
        var eye = gunCamera ? gunCamera.Object : Object;
        if (!Physics.Ray(eye.Position, eye.Forward, out var hit, UseReach, mask_playerUse)) return null;
        var vehicle = hit.Object.GetAbove<BaseVehicle>();
        // Only a driver in a living vehicle blocks it. A wreck is returned even with a driver
        // still set, and a hit on something else gives null.
        return vehicle && vehicle.driver && vehicle.isAlive() ? null : vehicle;
    }

    /// <summary>Everything usable on the object gets its turn, in the order of its components; scripts come last.</summary>
    public void handleInteraction(SceneObject go)
    {
        // No step returns, so an object with a weapon and a use trigger gets both: weapon, simple
        // pickup, usables, use trigger, vehicle.
        var weapon = go.Get<Weapon>();
        if (weapon) handleInteractionWeapon(weapon);
        var pickup = go.Get<PickupSimple>();
        if (pickup) handleInteractionPickupSimple(pickup);
        foreach (var usable in allOn<PlayerUsable>(go)) usable.onPlayerInteraction(this);
        var trigger = go.Get<TriggerUse>();
        if (trigger) onPlayerInteractionTriggerUse(trigger);
        var vehicle = go.Get<BaseVehicle>();
        if (vehicle) onPlayerInteractionBaseVehicle(vehicle);
    }

    public void handleInteractionButton(FuncButton button) => button.onPressedByPlayer();
    public void handleInteractionDoor(FuncDoor door) => door.onPlayerUse();
    public void handleInteractionText(ReadableText text) => text.onPlayerUse();
    public void handleInteractionWoodSacrifice(WoodSacrificeStand altar) => altar.onPlayerUse();
    public void handleInteractionRequireItemToActivateObject(InteractionableRequireItemToActivateObject x) => x.onPlayerInteraction(this);
    public void handleInteractionTV(InteractionableTV tv) => tv.onPlayerInteraction(this);
    public void handleInteractionFurniture(InteractionableFurnitureBase furniture) => furniture.onPlayerInteraction(this);
    public void onPlayerInteractionTriggerUse(TriggerUse trigger) => trigger.onPlayerUse(this);

    public void handleInteractionWeapon(Weapon w)
    {
        // A clip with 12 left gives 12. An empty one gives a random number up to the clip size,
        // and Max holds it at 1 or more even where that size is 0.
        int rounds = w.curClipSize > 0 ? w.curClipSize : Math.Max(1, Rng.Range(1, w.totalClipSize));
        // The word is cut here because the message adds it again: "shotgun rounds" would otherwise
        // read "8 shotgun rounds rounds".
        string ammunition = ItemDef.getNameSafe(w.ammoType).Replace(" rounds", "");      // which is most often a part of its name
        string loaded = w.ammoType == ItemType.None ? "" : $" with {rounds} {ammunition} rounds";
        AddNotification($"Picked up {ItemDef.getNameSafe(w.itemType)}{loaded}.", Color.Green);
        // Has to be asked before anything is added, or a new weapon would count as owned. For an
        // owned one the rounds go to its ammunition type; for a new one they go in with the
        // weapon's own type, and it is raised.
        if (hasAny(w.itemType))
        {
            PlayerAudio.playItemPickupSafe();
            addItem(w.ammoType, rounds);
        }
        else
        {
            addItem(w.itemType, rounds);
            activateWeapon(w.itemType);
            PlayerAudio.playWeaponPickupSafe();
        }
        if (w.extraAmmoCountToGiveOnPickup > 0) addItem(w.ammoType, w.extraAmmoCountToGiveOnPickup);
        // Cleared before the callbacks, so that handling the same weapon again adds no second
        // bonus.
        w.extraAmmoCountToGiveOnPickup = 0;
        w.callOnPickupCallbacks(this);
        Destroy(w.Object);
        if (NewHandsTarnwick.Singleton) NewHandsTarnwick.Singleton.onInvModified();
    }

    public void handleInteractionPickupSimple(PickupSimple p)
    {
        addItem(p.type, p.itemCount);
        p.callOnPickupCallbacks(Object);
        string count = p.itemCount == 1 ? "" : $" ({p.itemCount} rounds)";
        AddNotification($"Picked up {ItemDef.getNameSafe(p.type)}{count}.", Color.Green);
        // Picking it up counts as walking into each listed trigger. The item is already in the
        // inventory by then, empty entries are skipped, and the list is dropped so that it cannot
        // fire twice.
        if (p.triggerOnPickedUp != null)
            foreach (var trigger in p.triggerOnPickedUp)
                if (trigger) trigger.onPlayerEnter(this);
        p.triggerOnPickedUp = null;
        Destroy(p.Object);
        PlayerAudio.playItemPickupSafe();
    }

    /// <summary>
    /// The first call gives the weapon with a full clip and the ammunition on top; later ones,
    /// while he owns it, give only the ammunition.
    /// </summary>
    public void giveWeaponOnceButAmmo(ItemType w, ItemType am, int amCnt)
    {
        if (hasAny(w)) PlayerAudio.playItemPickupSafe();
        else
        {
            addWeaponWithFullClip(w);
            activateWeapon(w);
            PlayerAudio.playWeaponPickupSafe();
        }
        addItem(am, amCnt);
    }

    public override void OnTriggerBegin(Collider other)
    {
        if (!MapDef.bGameReady) return;
        var go = other.Object;
        // Water ends here: its splash is played, and no trigger on that object hears of his entry.
        if (go.Layer == layer_water)
        {
            OnWaterEnter(other);
            return;
        }
        var pickup = go.Get<Pickup>();
        // There is no return after a pickup, so triggers on the same object still hear that he
        // entered.
        if (pickup)
        {
            handlePickupTriggerEnter(pickup);
            Destroy(go);
        }
        foreach (var trigger in allOn<TriggerBase>(go)) trigger.onPlayerEnter(this);
        var field = go.Get<TriggerMinefield>();
        if (field) ground.onEnterMineField(field);
        var finish = go.Get<TriggerLevelFinish>();
        if (finish) onEnterLevelFinish(finish);
    }

    public override void OnTriggerEnd(Collider other)
    {
        if (!MapDef.bGameReady) return;
        var go = other.Object;
        // Compared first, so that leaving one finish does not clear another that he has entered
        // since.
        if (curLevelFinish && go == curLevelFinish.Object) curLevelFinish = null;
        ground.onLeave(go);
        foreach (var trigger in allOn<TriggerBase>(go)) trigger.onPlayerExit(this);
    }

    public void OnWaterEnter(Collider water) => PlayerAudio.playWaterSplashSoundSafe();

    /// <summary>A list of its own for each call: whoever is told may switch off another volume, whose end comes at once.</summary>
    static List<T> allOn<T>(SceneObject go) where T : class
    {
        var found = new List<T>();
        go.GetAll(found);
        return found;
    }

    /// <summary>A bonus with an item names that item, and gives a coin at most.</summary>
    public void handlePickupTriggerEnter(Pickup p)
    {
        // A coin with an item goes the item way where the project prefers items, and the bonus way
        // otherwise. Without an item it is a bonus in both.
        if (p.type == BonusPickupType.None || p.itemType != ItemType.None && PROJECT_PrefersItemTypeFieldForPickup())
            handlePickupTriggerEnter_EnumItem(p);
        else handlePickupTriggerEnter_EnumPickup(p);
    }

    /// <summary>What counts on a pickup that names both an item and a bonus.</summary>
    public static bool PROJECT_PrefersItemTypeFieldForPickup() => !CurrentProjectName.prefersBonusOfPickup();

    public void handlePickupTriggerEnter_EnumItem(Pickup p)
    {
        if (p.type == BonusPickupType.Coin) CoinsSystem.addCoins(1);
        PlayerAudio.playItemPickupSafe();
        tellPickedUp(ItemDef.getNameSafe(p.itemType));
    }

    public void handlePickupTriggerEnter_EnumPickup(Pickup p)
    {
        // A type without a case gives nothing and says nothing, though OnTriggerBegin still
        // destroys the pickup.
        switch (p.type)
        {
            case BonusPickupType.Health:
                fullHeal();
                PlayerAudio.playHealthPickupSafe();
                tellPickedUp("health");
                break;
            case BonusPickupType.Coin:
                CoinsSystem.addCoins(1);
                PlayerAudio.playCoinPickupSafe();
                tellPickedUp("coin");
                break;
            case BonusPickupType.Rocket:
                // Plays the pickup sound itself, which is why this case, unlike its neighbours,
                // has none.
                giveWeaponOnceButAmmo(ItemType.WP_SciFiRocketLauncher, ItemType.AmmoRocket, 5);
                tellPickedUp("rocket launcher");
                break;
            case BonusPickupType.Armor:
                fullHeal();
                PlayerAudio.playItemPickupSafe();
                tellPickedUp("armor/health");
                break;
        }
    }

    /// <summary>
    /// Kept once however often he enters, so a single exit is enough to remove it.
    /// </summary>
    public void onBombsiteEnter(TriggerBombsite site) => inBombsites.AddUnique(site);
    public void onBombsiteExit(TriggerBombsite site) => inBombsites.Remove(site);
    public bool isInBombsite() => inBombsites.Count > 0;

    static void tellPickedUp(string what) => AddNotification($"Picked up {what}.", Color.Green, FontStyle.Italic);
}

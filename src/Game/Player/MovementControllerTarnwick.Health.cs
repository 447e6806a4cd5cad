/*
 * Takes the player through harm, death and recovery. A bullet is scaled in onBulletHit and handed
 * to applyDamage, which subtracts it and calls die once health reaches zero. fullHeal undoes that
 * state, for a bandage as well as for a revival. respawnPlayer empties and places him first, then
 * relies on fullHeal to make him alive before a weapon can be shown. The check for the end of the
 * level keeps its own two fields and pays out once.
 */
using System.Numerics;

namespace Pellan.Game;

// Harm, death, healing and coming back.
public partial class MovementControllerTarnwick
{
    public int startHealth = 100;

    [NotStored, Operation] public int curHealth = 100;
    [NotStored, Operation] public int localRespawnCounter;
    public readonly DangerousGround ground;

    bool bLevelFinishTriggerReached;
    TriggerLevelFinish curLevelFinish;

    /// <summary>
    /// Set here because a field initializer cannot refer to this.
    /// </summary>
    public MovementControllerTarnwick() => ground = new(this);

    public override void onBulletHit(AITargetBase attacker, SceneObject hitObject, BulletScript bullet, int baseDamage)
    {
        // His own bullets and those the accuracy simulation rejects are dropped before they count
        // as hits taken.
        if (attacker == this || !AccuracySimulation.shouldHit(this, attacker)) return;
        stat_bulletHitsTaken++;
        int damage = baseDamage;
        // The draws 51 to 99 halve the damage. A base of 30 becomes 15; difficulty 0 then makes it
        // 7, difficulty 1 leaves 15, and any other adds 5 for 20.
        if (Rng.Range(0, 100) > 50) damage = halved(damage);
        int difficulty = Settings.getDifficulty();
        if (difficulty == 0) damage = halved(damage);
        else if (difficulty != 1) damage += 5;
        applyDamage(damage, hitObject, attacker, DamageType.Bullet);
    }

    /// <summary>
    /// Rounds down but never goes below 1: 5 gives 2, and both 1 and 0 give 1.
    /// </summary>
    static int halved(int damage) => damage < 2 ? 1 : damage / 2;

    public override void applyDamage(int damage, SceneObject hitObject, AITargetBase attacker, DamageType type)
    {
        // The && binds first: a dead player takes no harm of any type, while a tank stops bullets
        // alone. In a car bullets still hurt him.
        if (!bIsAlive || type == DamageType.Bullet && curVeh && curVeh.isTank()) return;
        curHealth -= damage;
        if (type is DamageType.Bullet or DamageType.Biting or DamageType.Melee) PlayerAudio.playFleshHitSafe();
        if (BloodScreenOverlay.Singleton) BloodScreenOverlay.Singleton.onPlayerDamage(0.5f);
        // Before the bar is redrawn, since die sets an overshoot such as 10 - 30 = -20 back to 0.
        if (curHealth <= 0) die(damage, attacker, type);
        refreshHealthBar();
    }

    /// <summary>
    /// Goes round onBulletHit, so neither chance nor difficulty changes the amount, and with no
    /// attacker nobody is credited with a kill. As bullet damage it has no effect inside a tank.
    /// </summary>
    public static void applyDamageSafe(int v) { if (Singleton) Singleton.applyDamage(v, null, null, DamageType.Bullet); }

    void die(int damage, AITargetBase attacker, DamageType type)
    {
        curHealth = 0;
        deaths++;
        if (attacker) attacker.kills++;
        // Told while bIsAlive is still true; MapDef hears of the death last, when the player's own
        // state is complete.
        if (VehicleMissionsController.Singleton) VehicleMissionsController.Singleton.onPlayerDeath(damage, attacker, type);
        if (curGun)
        {
            curGun.onPlayerDeath();
            curGun.setVisualVisible(false);
        }
        bIsAlive = false;
        UICanvasMobile.setCenterTextSafe("YOU ARE DEAD", 60);
        // Shrinks the body to drop him to the ground. getUp gives the height back through
        // setCrouched.
        setBodyHeight(0.1f);
        rb.Gravity = true;                  // he may have been flying
        if (MapDef.Singleton) MapDef.Singleton.onPlayerDeath(this, attacker, type);
    }

    public void refreshHealthBar()
    {
        UIPlayerBars.setHealthName(!curVeh ? "" : curVeh.isTank() ? "TANK" : "CAR");
        // In a vehicle the bar shows the vehicle's health. The cast matters: 50 / 100 in whole
        // numbers would give 0.
        UIPlayerBars.setHealthFracSafe(curVeh ? curVeh.getHealthFrac() : (float)curHealth / startHealth);
    }

    public void fullHeal()
    {
        // Remembered before bIsAlive is overwritten. Only a revival gets him up and informs the
        // map, so healing a living player who crouches leaves him crouched, and calling this every
        // frame does not repeat those steps.
        bool wasDead = !bIsAlive;
        bIsAlive = true;
        curHealth = startHealth;
        if (wasDead) getUp();
        if (curGun) curGun.setVisualVisible(true);
        UICanvasMobile.clearCenterTextSafe();
        refreshHealthBar();
        if (wasDead && MapDef.Singleton) MapDef.Singleton.onPlayerAliveAgain();
    }

    void getUp()
    {
        setCrouched(false);
        if (camAnim) camAnim.getUp();
        ground.countAnew();
        releaseFromGuard();
    }

    public void revivePlayer() => fullHeal();
    public static void reviveSave() { if (Singleton) Singleton.fullHeal(); }

    /// <summary>One bandage heals everything.</summary>
    public void onHealKey()
    {
        // fullHeal would bring a dead player back to life, so the key must stop here.
        if (!bIsAlive) return;
        // The bandage is used up even at full health.
        if (takeAmmo(ItemType.Bandage, 1) != 1)
        {
            AddNotification("You have no medical items! Can't heal.", Color.Yellow);
            return;
        }
        PlayerAudio.playHealthPickupSafe();
        fullHeal();
        AddNotification("You healed yourself.", Color.Green);
    }

    public void onPlayerKilledAI(VxThirdPersonAI killed)
    {
        CoinsSystem.addCoins(1);
        // An unarmed victim is shown in red only in projects that have innocents; the coin is paid
        // in either case.
        bool innocent = CurrentProjectName.hasInnocents() && !killed.hasWeapon();
        AddNotification($"You killed {killed.getNickName()}!", innocent ? Color.Red : TeamRelations.chooseKillColor(this, killed));
    }

    /// <summary>Enters the game: at a spawn point, healed, with what everybody starts with.</summary>
    public void respawnPlayer()
    {
        // First, because activateWeapon below refuses to work while curVeh is set.
        exitCurrentVehicle();
        exitCurrentAnimal();
        bFlyingActive = bGrenadeOnceFlag = false;
        onFlyModeChange();
        clearInventory();
        deactivateAllWeapons();
        ReskinArmsMaterial_SciFi.onPlayerRespawn();
        Settings.cacheSettingsVars();
        // SpecialTeamSkip leaves him in the team he already has.
        if (MapDef.chosenTeam != AI_Team.SpecialTeamSkip) team = MapDef.chosenTeam;
        getUp();                            // before he is placed: a body that grows lifts itself
        var point = chooseSpawnPoint();
        if (point)
        {
            Object.Position = point.Object.Position;
            // Only the heading comes from the point; the pitch stays as it was.
            rotation.Y = point.Object.EulerAngles.Y;
        }
        rb.Velocity = Vector3.Zero;
        MapWeatherController.applyWeatherToCameraNow(null);
        addWeaponWithFullClip(ItemType.WP_Pistol);
        addItem(ItemType.AmmoPistol, 64);
        addItem(ItemType.Bandage, 2);
        // Must precede activateWeapon, which ignores a dead player. If he was dead, getUp runs
        // again here, but the body already has its full height and is not lifted off the spawn
        // point.
        fullHeal();
        activateWeapon(0);
        doRotationFromRotationValue();      // the game may begin paused
        if (point) point.executePostSpawnCommands(this);
        localRespawnCounter++;
    }

    /// <summary>
    /// Goes from the particular to the general: the free roam role, then the kind for the match,
    /// then any point. respawnPlayer accepts null and leaves him where he stands.
    /// </summary>
    static Spawn chooseSpawnPoint()
    {
        if (MapDef.freeRoamStartingRole != FreeRoamStartingRole.NotSet)
        {
            var own = Spawn.getRandomSpawnOfType(startingPointOf(MapDef.freeRoamStartingRole));
            if (own) return own;
        }
        var point = Spawn.getRandomSpawnOfType(spawnTypeOfMatch());
        return point ? point : Spawn.getRandomAnySpawn();
    }

    /// <summary>Attackers and defenders begin at their own side's, unless the mode has a kind of points for him alone.</summary>
    static SpawnType spawnTypeOfMatch()
    {
        var ofMode = MapDef.rules.playerStart;
        // Only the three common kinds give way to the team. With DefaultSpawn and the team
        // Defenders the result is the defenders' kind; with a team that is neither side it stays
        // DefaultSpawn.
        if (ofMode is not (SpawnType.DefaultSpawn or SpawnType.AttackerSpawn or SpawnType.DefenderSpawn)) return ofMode;
        return MapDef.chosenTeam is AI_Team.Attackers or AI_Team.Defenders ? Spawn.typeOf(MapDef.chosenTeam) : ofMode;
    }

    /// <summary>
    /// NotSet is filtered out by chooseSpawnPoint; a role without a line of its own starts as a
    /// citizen.
    /// </summary>
    static SpawnType startingPointOf(FreeRoamStartingRole role) => role switch
    {
        FreeRoamStartingRole.Police => SpawnType.StartingPoint_Police,
        FreeRoamStartingRole.Medic => SpawnType.StartingPoint_Medic,
        FreeRoamStartingRole.Driver => SpawnType.StartingPoint_Driver,
        FreeRoamStartingRole.Taxi => SpawnType.StartingPoint_Taxi,
        FreeRoamStartingRole.Bomber => SpawnType.StartingPoint_Bomber,
        FreeRoamStartingRole.Tanker => SpawnType.StartingPoint_Tanker,
        FreeRoamStartingRole.FlyingHero_PlasmaGun => SpawnType.StartingPoint_FlyingHero_PlasmaGun,
        FreeRoamStartingRole.FlyingHero_Rocketeer => SpawnType.StartingPoint_FlyingHero_Rocketeer,
        FreeRoamStartingRole.FlyingHero_AK47 => SpawnType.StartingPoint_FlyingHero_AK47,
        _ => SpawnType.StartingPoint_Citizen,
    };

    void onEnterLevelFinish(TriggerLevelFinish zone)
    {
        // Announced only while no zone is remembered. A later zone replaces the first without a
        // message.
        if (!curLevelFinish) AddNotification("You have entered level finish zone. Proceed futher to finish level!", Color.Green);
        curLevelFinish = zone;
    }

    void checkLevelFinish()
    {
        // The flag lets the win, the coins and the message box happen once, although he may go on
        // standing in the zone.
        if (!curLevelFinish || bLevelFinishTriggerReached) return;
        // Measured from the chest and not the feet, so distanceToTrigger has to allow for that
        // height.
        if (Vector3.Distance(curLevelFinish.Object.Position, getChestPosOrSpineOrOrigin()) >= curLevelFinish.distanceToTrigger) return;
        bLevelFinishTriggerReached = bLockMovement = true;
        if (MapDef.Singleton) MapDef.Singleton.bWon = true;
        AddNotification("Level complete!", Color.Green);
        PlayerAudio.playCoinPickupSafe();
        CoinsSystem.addCoins(5);
        MessageBoxYesNoAd.showMessageBox(MsgBoxType.LevelCompleteGoodJob, "Level complete! Gold bonus awarded!", "Well done!");
    }
}

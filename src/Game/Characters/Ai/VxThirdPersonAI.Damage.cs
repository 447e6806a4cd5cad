/*
 * Turns hits into falls, lost health and death, and brings him back from them. onBulletHit rolls
 * for a miss, a block and a knock-down before it passes damage on, while onMeleeHit passes it on
 * at once; both go through applyDamage, which calls die when no health is left. A fall switches
 * the navigation agent off and the ragdoll on, and lieDown lets the living up again after a while.
 * bIsAlive and curHealth are shared with the life cycle code, whose restoreHealth undoes what die
 * has set.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Pellan.Game;

// Hits, falls, death, and getting up again.
public partial class VxThirdPersonAI
{
    const int HeadShotFactor = 5;
    const float BulletPush = 1000;                  // newtons
    const float LiesAtLeast = 1, CarHoldsDown = 0.5f;           // seconds
    const float CarKnocksDownAbove = 0.5f;          // metres a second

    /// <summary>
    /// Starting at LongAgo keeps somebody whom no car has touched from counting as held down in
    /// lieDown.
    /// </summary>
    [NotStored] public float timeSpentRagdolled, timeSinceLastHitByCar = LongAgo;
    [NotStored] public int stat_timesRagdollGotUp;
    /// <summary>What is left of a zombie.</summary>
    public BodyState bs;

    bool losesLimbs => charType == CharType.ZombieWithDetachableLimbs;

    public virtual SceneObject selectRandomlyDetachableLimb() => null;
    public override bool isRagdolled() => _ragdoll && _ragdoll.IsRagdolled;
    public override void addForce(Vector3 force) => _ragdoll.applyForce(force);
    public void setHitboxLayer(int newLayer) => _ragdoll.setHitboxLayer(newLayer);

    /// <summary>Dead or knocked down.</summary>
    public bool isDown() => !bIsAlive || isRagdolled();

    public override void startRagdoll()
    {
        if (isRagdolled()) return;
        // The agent is stopped before fall() switches it off.
        StopSafe();
        fall();
    }

    /// <summary>Without a bullet it is the player's blow or beam.</summary>
    public override void onBulletHit(AITargetBase attacker, SceneObject hitObject, BulletScript bullet, int baseDamage)
    {
        var player = attacker as MovementControllerTarnwick;
        // Only shots that are not the player's are put to the accuracy roll; his own hit wherever
        // they land.
        if (!player && !AccuracySimulation.shouldHit(this, attacker)) return;
        if (player && bIsAlive) player.stat_bulletHitEnemies++;
        // && binds before ||: a block is rolled only when there is no bullet, but the grace after
        // getting up covers bullets as well.
        if (!bullet && blocksBlow() || isSparedAfterGettingUp()) return;
        // The chance is 20 in 100 only when somebody other than the player hits a zombie that
        // loses limbs, otherwise 80. The fall comes before the damage, so the behaviour hears of
        // it while he still lives.
        if (Rng.Percent(losesLimbs && !player ? 20 : 80) && !isInVehicle() && canBeAliveRagdolled())
            knockDown(attacker, hitObject, bullet, baseDamage);
        // knockDown calls into the top behaviour, which may have ended his life.
        if (!bIsAlive) return;

        // The head is known only by the name of the object hit, upper and lower case mattering;
        // without an object it counts as the body. If popHelmet answers true, the helmet takes the
        // whole hit and no health is lost. Otherwise a base damage of 20 becomes 100, as much as
        // the default upper bound of his health.
        bool head = hitObject && (hitObject.Name.Contains("Head") || hitObject.Name.Contains("Helmet"));
        if (!head) applyDamage(baseDamage, hitObject, attacker, DamageType.Bullet);
        else if (!_tps.popHelmet())
        {
            if (player) praiseHeadShot(player);
            applyDamage(baseDamage * HeadShotFactor, hitObject, attacker, DamageType.Bullet);
        }
        if (!attacker || !TeamRelations.isFriendly(team, attacker)) setMyEnemy(attacker);       // a comrade's stray bullet is forgiven
    }

    public override void onMeleeHit(int damage, SceneObject hitObject, AITargetBase attacker, DamageType type)
    {
        applyDamage(damage, hitObject, attacker, type);
        // Who died of the blow has already fallen in die. The top behaviour gets no
        // onAliveRagdolled here, since this is fall and not knockDown.
        if (bIsAlive && !losesLimbs && canBeAliveRagdolled()) fall();
    }

    /// <summary>
    /// The order matters: first what the hit means for the player, then behaviour and callbacks,
    /// and only then the health, so all of these still see the health from before the hit.
    /// </summary>
    public override void applyDamage(int damage, SceneObject hitObject, AITargetBase attacker, DamageType type)
    {
        if (!bIsAlive) return;
        if (isPlayerSafe(attacker))
        {
            markAsHurtByPlayer();
            if (VehicleMissionsController.Singleton) VehicleMissionsController.Singleton.onPlayerDamagedPerson(this, damage, type);
            if (CurrentProjectName.protectsPassersBy() && team == AI_Team.Peds) WantedLevel.setWantedLevelIfLower(1);
            if (CurrentProjectName.hasInnocents() && team == AI_Team.Peds && MapDef.Singleton)
                MapDef.Singleton.onSniperGameInnocentVictimKilled(this);
            if (isPolice()) WantedLevel.onPlayerShotHitPolice(this, attacker, type);
        }
        getTopBeh()?.onApplyDamage(damage, attacker, type);
        callOnDamageTakenCallbacks(attacker ? attacker.Object : null);
        if (!bIsAlive) return;              // by a script that was just told
        // This may go below zero: 30 less 50 is -20. die then sets it to 0, which is why the bar
        // is refreshed last.
        curHealth -= damage;
        if (curHealth <= 0) die(attacker, type);
        refreshHealthBar();
    }

    public override void onCarCollisionEvent(CarCollisionEvent type, VehiclePartType part, Contact contact, AITargetBase attacker) =>
        getTopBeh()?.onCarCollisionEvent(type, part, contact, attacker);

    /// <summary>A car that moves knocks him down and holds him there. It does no damage.</summary>
    public void onCarHit(Contact cc, BaseVehicle oVeh, VehiclePartType part)
    {
        // The car that he himself drove last does not count.
        if (!oVeh || oVeh.lastNonNullDriver == this) return;
        // Set before the speed is tested, so even a car that stands on him keeps him down as long
        // as it reports contacts.
        timeSinceLastHitByCar = 0;
        var body = oVeh.Get<Body>();
        if (body && body.Velocity.Length() > CarKnocksDownAbove && canBeAliveRagdolled()) fall();
    }

    /// <summary>
    /// The parameter bs is the bullet and hides the field of that name. The behaviour is told while
    /// ridingAnimal is still set.
    /// </summary>
    public void onAliveRagdolled(AITargetBase attacker, SceneObject go, BulletScript bs, int baseDamage)
    {
        getTopBeh()?.onAliveRagdolled(attacker, go, bs, baseDamage);
        fallOffAnimal();
    }

    public void onRagdollGetUpEntirelyFinished()
    {
        if (!bPlayFullBody) an.CrossFade(getDefaultStateName(), 0.2f);          // a kick that is cut short would never end
        getTopBeh()?.onRagdollGetUpEntirelyFinished();
        // The fall may have cut these short; a block flag left on would let blocksBlow go on
        // parrying.
        _tps.bDoingReload = _tps.bDoingMeleeBlock = false;
    }

    /// <summary>The dead and the sick; in the editions with a medic's job only the sick.</summary>
    public override bool canBeRevivedByMedkit()
    {
        bool patient = getTopBeh()?.canBeRevivedByMedkit() ?? false;
        return patient || !bIsAlive && !CurrentProjectName.isTownEdition();
    }

    public override bool reviveByPlayer(NewHandsTarnwick hands)
    {
        // A sick man is left to his behaviour, and somebody healthy needs nothing, so the listener
        // is not told of him. The dead get their health back first, so that onRevived and the new
        // count find him alive.
        if (getTopBeh() is VxBehaviourSick sick) sick.doBehaviourRevive();
        else if (bIsAlive) return true;
        else
        {
            restoreHealth();
            _ragdoll.RagdollOut();          // which switches animator and agent on, each at its time
            getTopBeh()?.onRevived(MovementControllerTarnwick.Singleton);
            if (MapDef.Singleton) MapDef.Singleton.refreshAliveDeadCounts();
        }
        if (Exists(missionEventsListener)) missionEventsListener.onPedRevived(this);
        return true;
    }

    bool blocksBlow()
    {
        // Higher difficulty means more blocks, but only while the blocking move is on.
        int chance = Settings.isDifficultyEasy() ? 50 : Settings.isDifficultyMedium() ? 80 : 90;
        if (!_tps.bDoingMeleeBlock || !Rng.Percent(chance)) return false;
        Log.Info("Melee blocked!");
        return true;
    }

    /// <summary>
    /// For 0.4 s after he got up, about one hit in four is ignored altogether.
    /// </summary>
    bool isSparedAfterGettingUp() =>
        CurrentProjectName.isSwordEdition() && _ragdoll.timeSinceLastGetUp < 0.4f && Rng.Range(0, 100) > 75;

    void knockDown(AITargetBase attacker, SceneObject hitObject, BulletScript bullet, int baseDamage)
    {
        disableAgent();
        onAliveRagdolled(attacker, hitObject, bullet, baseDamage);
        _ragdoll.RagdollIn();
        var limb = hitObject ? hitObject.Get<Body>() : null;
        // The push follows the bullet's flight and goes to the limb that was hit, once the ragdoll
        // has been switched on.
        if (limb && bullet) limb.AddForce(bullet.Object.Forward * BulletPush);
    }

    /// <summary>
    /// This may come to one who lies already, as when the damage after knockDown kills him.
    /// </summary>
    void fall()
    {
        disableAgent();
        fallOffAnimal();
        _ragdoll.RagdollIn();
    }

    /// <summary>Or it would drag him along.</summary>
    void fallOffAnimal()
    {
        // Without an animal his parent is left alone, for a passenger hangs on his vehicle.
        if (!ridingAnimal) return;
        Object.SetParent(null);
        ridingAnimal = null;
    }

    void praiseHeadShot(MovementControllerTarnwick player)
    {
        // In the editions with innocents, shooting somebody unarmed brings neither praise nor a
        // point in the count.
        if (CurrentProjectName.hasInnocents() && !hasWeapon()) return;
        AddNotification("Headshot! Good job!", new Color(0, 1, 1));
        player.stat_headshots++;
    }

    void die(AITargetBase attacker, DamageType type)
    {
        // The listener hears of it while bIsAlive is still true; the behaviour and the map are
        // told below, when he is dead and down.
        if (Exists(missionEventsListener)) missionEventsListener.onPedKilled(this, attacker);
        DynamicCrosshairController.forceRefreshSafe();
        // Whoever falls out of the map is nobody's kill, even if an attacker is given.
        if (type == DamageType.TriggerFallOutOfMap) announce($"{getNickName()} has fallen out of map!", attacker);
        else if (attacker)
        {
            if (attacker is MovementControllerTarnwick player) player.onPlayerKilledAI(this);
            else announce($"{attacker.getNickName()} killed {getNickName()}!", attacker);
            attacker.kills++;
        }
        (curHealth, bIsAlive) = (0, false);
        deaths++;
        fall();
        getTopBeh()?.onKilled(attacker);
        if (MapDef.Singleton) MapDef.Singleton.onAIDeath(this, attacker, type);
        if (isPolice()) WantedLevel.onPlayerKilledPolice(this, attacker, type);
    }

    /// <summary>In a battle somebody falls every second, so no string is made of the line.</summary>
    void announce(ref DefaultInterpolatedStringHandler death, AITargetBase attacker)
    {
        AddNotification(death.Text, TeamRelations.chooseKillColor(attacker, this), FontStyle.BoldAndItalic);
        // Text only borrows the handler's buffer, which this gives back, so it must come last.
        death.Clear();
    }

    /// <summary>Each frame on the ground. The living get up after a while, unless a car is on them.</summary>
    void lieDown()
    {
        if (bPlayFullBody) stopFullBody();
        relaxTorso();
        // Each contact with a car starts the wait again: he rises at the earliest 0.5 + 1 = 1.5 s
        // after the last one. For the dead the time runs on, but they stay down.
        timeSpentRagdolled = timeSinceLastHitByCar < CarHoldsDown ? 0 : timeSpentRagdolled + Time.Delta;
        if (timeSpentRagdolled <= LiesAtLeast || !isAlive()) return;
        timeSpentRagdolled = 0;
        stat_timesRagdollGotUp++;
        _ragdoll.RagdollOut();
    }
}

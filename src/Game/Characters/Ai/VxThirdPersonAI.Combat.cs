using System.Numerics;

namespace Pellan.Game;

// His weapons, and how a behaviour's wish to attack becomes a shot, a blow or a throw.
public partial class VxThirdPersonAI
{
    const string TorsoReload = "TorsoRifleReloadAim", TorsoToss = "TorsoTossGrenade", TorsoBlock = "TorsoBlock_FistHands";
    const float BlowLandsAfter = 0.2f, PauseBetweenBlows = 0.2f, GrenadeLeavesAfter = 0.5f;
    const float FriendsAlarmRadius = 20;
    const float BlockReach = 5, PauseBetweenBlocks = 2;
    const float FreshSight = 0.25f;                 // seconds
    const float FriendlyFireWithin = 3.8f, ShoulderWidth = 0.5f;    // metres ahead of him, 3 of them before the muzzle, and to either side
    const float ThrowHurtsWithin = 10, GrenadeBurstsAfter = 5;      // metres, seconds
    const float HandLength = 0.2f, GrenadeBreadth = 0.1f;           // metres
    const float CreepingSpeed = 1;                  // metres a second

    /// <summary>Attack with whatever he holds. A behaviour asks anew in every frame.</summary>
    [NotStored] public bool bWantsFire;
    [NotStored] public bool bWantsGrenade, bThrowingGrenade;
    [NotStored] public float timeUntilNextGrenadeThrow;
    [NotStored] public GrenadeScript gs_pfb;
    [NotStored] public int shotsFired;
    /// <summary>He cannot kick.</summary>
    [NotStored] public bool bHasLegsDamage;
    [NotStored] public ItemType rememberedHandItem;

    float delayBeforeNextPlayAnimOnce, timeSinceLastMeleeBlock, timeSinceLateAimTargetSet = LongAgo;
    Vector3 lateAimTarget;

    static readonly List<GrenadeScript> grenades = [];

    bool wantsToStrike => bWantsFire && delayBeforeNextPlayAnimOnce <= 0;

    public void setWeapon(ItemType t) => _tps.setWeaponFromItemType(t);
    public void setWeapon(ItemType[] oneOf) => _tps.setWeaponFromItemType(oneOf);
    public void setWeaponFromTemplate(Weapon w) => _tps.setWeaponFromTemplate(w);
    public void setShieldFromTemplate(Shield s) => _tps.setShieldFromTemplate(s);
    public void removeAnyWeapon() => setWeapon(ItemType.None);
    public bool removeWeaponIfActive(ItemType t) => _tps.removeWeaponIfActive(t);
    public void rememberHandWeapon() => rememberedHandItem = _tps.getWeaponItemType();
    public void restoreHandWeapon() => setWeapon(rememberedHandItem);

    /// <summary>For whoever arms a new character himself: otherwise the template's weapon follows on the first frame.</summary>
    public void removeComponentSetWeapon()
    {
        var setUp = Get<SetAIWeapon>();
        if (setUp) setUp.remove();
    }

    public override Weapon getWeapon() => _tps ? _tps.curWeapon : null;
    public bool hasWeapon() => getWeapon();
    public bool hasWeapon(ItemType w) => _tps && _tps.hasWeapon(w);
    public override bool hasGun() => _tps && _tps.hasGun();
    public override bool hasMeleeWeapon() => _tps && _tps.hasMeleeWeapon();
    public bool hasShield() => _tps && _tps.hasShield();
    public bool hasWeaponClassPistol() => _tps && _tps.hasWeaponClassPistol();
    public bool isDoingReload() => _tps.bDoingReload;

    public void setGrenadesCount(int c) => _tps.setGrenadesCount(c);
    public bool hasGrenadesAmmoLeft() => _tps.grenadesCount_forAI > 0;
    public bool tryToFindGrenadeTemplate() => gs_pfb = ItemDef.findTemplateGrenadeFor(ItemType.Grenade);

    public override AITargetBase getMyEnemy() => myEnemy;
    public float calcDistToMyEnemy() => distanceTo(myEnemy);
    public bool isPlayerEnemyButWithoutGun() => isPlayerSafe(myEnemy) && !myEnemy.hasGun();

    public void shareMyEnemyWithIfNeeded(VxThirdPersonAI ai) => ai.takeEnemyIfNone(myEnemy);

    /// <summary>A friend does not become one.</summary>
    public void takeEnemyIfNone(AITargetBase enemy)
    {
        if (enemy && !myEnemy && !TeamRelations.isFriendly(team, enemy)) setMyEnemy(enemy);
    }

    public Vector3 getEyes() => Object.Position + Vector3.UnitY;
    public Ray getMuzzleRay(SceneObject m) => new(m.Position, m.Forward);
    public float getSmoothScale(float delta) => delta > 8 ? 1 : Math.Clamp(1 - delta / 8, 0, 1);

    /// <summary>He turns and aims late in the frame. Answers the degrees that he is off: none, or 999 when he is down.</summary>
    public float aimTowards(Vector3 p)
    {
        if (isDown()) return 999;
        setLateAimTarget(p);
        return 0;
    }

    public void setLateAimTarget(Vector3 v) => (lateAimTarget, timeSinceLateAimTargetSet) = (v, 0);

    /// <summary>Bends his upper body so that the weapon points there. It lasts until the next animation step.</summary>
    public void pointWeaponAt(Vector3 p)
    {
        if (!isDown() && !bThrowingGrenade && !bWantsGrenade) _tps.aimAt(p);
    }

    public void doMeleeAttack(string anim)
    {
        playAnimOnce(anim);
        invokeDoMeleeDamage(BlowLandsAfter);
    }

    public virtual void runTorsoWeaponless()
    {
        crossFadeTorsoTo(getDefaultTorsoAnim(), FadeTime);
        if (myEnemy) rotateTowards(myEnemy.Object.Position, 1);
        if (!wantsToStrike) return;
        switch (Rng.Range(0, 6))
        {
            case 0: strike("PunchLeftMirr"); break;
            case 1: strike("PunchLeft"); break;
            case 3 when !bHasLegsDamage: kick("KickAttack"); break;
            case 4 when !bHasLegsDamage: kick("StandingKick2"); break;
            case 5: strike("PunchRight2"); break;
            default: strike("PunchRight3"); break;
        }
    }

    /// <summary>Beside the bullet that really flies, chance decides whether the shot hurts: one shot can hurt twice.</summary>
    public override void onWeaponFired(Weapon weapon)
    {
        if (!myEnemy) return;
        if (shotsFired++ == 0) alertFriends();
        AISoundEvents.onAIShoot(this, myEnemy, weapon);
        if (timeSinceSeenEnemy < FreshSight && rollHit(weapon)) myEnemy.onShotByAI(this, weapon);
    }

    /// <summary>Not if he was struck down in the middle of it, or somebody has run into his throw.</summary>
    public void throwGrenade()
    {
        if (!gs_pfb || !bThrowingGrenade || myEnemy && !isThrowClear()) return;
        var direction = myEnemy ? (myEnemy.Object.Position - Object.Position).Normalized() : Object.Forward;
        var wrist = _throwingHand ? _throwingHand.Position : getEyes();
        var grenade = gs_pfb.Object.Clone(wrist + direction * HandLength, Maths.LookRotation(direction));
        var script = grenade.Get<GrenadeScript>();
        script.minimumForce = script.maximumForce = myEnemy ? calcDistToMyEnemy() * 100 : 1000;
        grenade.SetActive(true);
        linkBulletToOwner(grenade);
    }

    /// <summary>One at a time, because the burst of one hurls the others about.</summary>
    public bool canThrowSafely() => !isGrenadeOnItsWay(myEnemy.Object.Position) && isThrowClear();

    /// <summary>
    /// No friend is in the grenade's way or will be in a second, and none is where it may hurt him: it flies too far to harm those beside
    /// the thrower, unless it bounces off something there, and may burst anywhere after that. From afar he also minds those who run
    /// there. A vehicle on the move is far away when it bursts, and his friends are there.
    /// </summary>
    bool isThrowClear()
    {
        if (myEnemy.curVeh && myEnemy.curVeh.getVelocity().Length() > CreepingSpeed) return false;
        Vector3 from = getEyes(), goal = myEnemy.Object.Position;
        float seconds = calcDistToMyEnemy() > 2 * ThrowHurtsWithin ? GrenadeBurstsAfter : 0;
        return !isFriendNearLine(from, goal, ShoulderWidth, seconds: 1)
            && !isFriendNearLine(Maths.MoveTowards(from, goal, ThrowHurtsWithin + 1), goal, ThrowHurtsWithin, seconds)
            && !Physics.SphereCast(from, GrenadeBreadth, goal - from, out _, ThrowHurtsWithin, Layers.Default);
    }

    /// <summary>Somebody's, from no farther away than he is himself; or one that somebody is about to throw there.</summary>
    bool isGrenadeOnItsWay(Vector3 goal)
    {
        foreach (var other in ai_targets)
            if (other is VxThirdPersonAI { isAround: true } ai && (ai.bWantsGrenade || ai.bThrowingGrenade) && ai.myEnemy == myEnemy) return true;
        float near = Vector3.Distance(Object.Position, goal) + ThrowHurtsWithin;
        grenades.Clear();
        World.All(grenades);
        foreach (var grenade in grenades)
            if (Vector3.Distance(grenade.Object.Position, goal) < near) return true;
        return false;
    }

    public void onGrenadeAnimDone() => timeUntilNextGrenadeThrow = Rng.Range(3, 15);

    /// <summary>False when no blow, throw, block or reload is under way.</summary>
    bool continueTorsoMove()
    {
        if (bPlayingOnce)
        {
            bPlayingOnce = !isFinished(sPlayingOnce, TorsoLayer);
            if (!bPlayingOnce) getTopBeh()?.onTorsoAnimDone(sPlayingOnce);
        }
        else if (bThrowingGrenade)
        {
            bThrowingGrenade = !isFinished(TorsoToss, TorsoLayer);
            if (!bThrowingGrenade) onGrenadeAnimDone();
        }
        else if (_tps.bDoingMeleeBlock) _tps.bDoingMeleeBlock = !isFinished(_tps.selectedMeleeBlockAnim, TorsoLayer);
        else if (_tps.bDoingReload)
        {
            _tps.bDoingReload = !isFinished(TorsoReload, TorsoLayer);
            if (!_tps.bDoingReload) _tps.onReloadAnimDone();
        }
        else return false;
        return true;
    }

    /// <summary>False when no throw, block or reload is due.</summary>
    bool beginTorsoMove()
    {
        if (bWantsGrenade)
        {
            (bWantsGrenade, bThrowingGrenade) = (false, true);
            crossFadeTorsoTo(TorsoToss, FadeTime);
            After(GrenadeLeavesAfter, throwGrenade);
        }
        else if (_tps.bWantsMeleeBlock)
        {
            (_tps.bWantsMeleeBlock, _tps.bDoingMeleeBlock, _tps.selectedMeleeBlockAnim) = (false, true, TorsoBlock);
            crossFadeTorsoTo(TorsoBlock, FadeTime);
        }
        else if (_tps.shouldReload())
        {
            _tps.bDoingReload = true;
            crossFadeTorsoTo(TorsoReload, FadeTime);
        }
        else return false;
        return true;
    }

    void holdWeapon()
    {
        if (!isAlert()) crossFadeTorsoTo(TorsoNone, FadeTime);
        else if (!hasWeapon()) runTorsoWeaponless();
        else if (hasGun())
        {
            crossFadeTorsoTo(hasWeaponClassPistol() ? "TorsoPistolAim" : "TorsoRifleAim", FadeTime);
            if (bWantsFire && pointsAtEnemy() && !isFriendInLineOfFire()) getWeapon().onFireHeld_thirdPerson();
        }
        else if (hasShield())
        {
            crossFadeTorsoTo("TorsoSwordIdle", FadeTime);
            if (wantsToStrike) strike("TorsoSwordOneHandCombo");
        }
        else
        {
            crossFadeTorsoTo("TorsoTwoHandedSwordIdle", FadeTime);
            if (wantsToStrike) strike(Rng.Range(0, 2) == 0 ? "TorsoTwoHandedSwordAttack" : "TorsoTwoHandedSwordSlash2");
        }
    }

    bool isAlert() => hasAnyAttackBeh() || hasAnyInspectBeh() || hasAnyArenaBeh() || hasAnyAimAtBeh();

    void strike(string anim)
    {
        doMeleeAttack(anim);
        delayBeforeNextPlayAnimOnce = PauseBetweenBlows;
    }

    /// <summary>For show: kicks do not hurt.</summary>
    void kick(string anim)
    {
        playFullBody(anim, false);
        delayBeforeNextPlayAnimOnce = PauseBetweenBlows;
    }

    void considerMeleeBlock()
    {
        if (!_tps.bDoingMeleeBlock && timeSinceLastMeleeBlock > PauseBetweenBlocks && bIsAlive && isEnemySwinging() && !hasGun())
        {
            Log.Info($"[{Name}] will do melee block!");
            _tps.bWantsMeleeBlock = true;
        }
        timeSinceLastMeleeBlock = _tps.bDoingMeleeBlock ? 0 : timeSinceLastMeleeBlock + Time.Delta;
    }

    bool isEnemySwinging() => myEnemy && myEnemy.timeSinceLastAttack < 0.25f && myEnemy.hasMeleeWeapon()
        && Vector3.Distance(myEnemy.getChestPosOrOrigin(), getChestPosOrSpineOrOrigin()) < BlockReach;

    void alertFriends()
    {
        var chest = getChestPosOrOrigin();
        foreach (var other in getAllInRadius(chest, FriendsAlarmRadius))
            if (other != this && TeamRelations.isFriendly(team, other)) other.addInspectIfNotAlert(chest);
    }

    /// <summary>Nobody fires while his barrel is still on its way.</summary>
    bool pointsAtEnemy() => !myEnemy || _tps.isAimedAt(myEnemy.getHeadPosOrOrigin());

    /// <summary>
    /// Vehicles draw a crowd: there he minds all who stand before him. At the firing range he has no enemy, and minds nobody.
    /// </summary>
    bool isFriendInLineOfFire()
    {
        if (!myEnemy) return false;
        Vector3 eyes = getEyes(), head = myEnemy.getHeadPosOrOrigin();
        return isFriendNearLine(eyes, myEnemy.isInVehicle() ? head : Maths.MoveTowards(eyes, head, FriendlyFireWithin), ShoulderWidth);
    }

    /// <summary>Somebody of a friendly team, on foot and alive, who is there or may run there in so many seconds.</summary>
    bool isFriendNearLine(Vector3 from, Vector3 to, float within, float seconds = 0)
    {
        var way = to - from;
        foreach (var other in ai_targets)
        {
            if (other == this || !other.isAround || !TeamRelations.isFriendly(team, other) || other.isInVehicle()) continue;
            var head = other.getHeadPosOrOrigin();
            float along = way == Vector3.Zero ? 0 : Math.Clamp(Vector3.Dot(head - from, way) / way.LengthSquared(), 0, 1);
            float reach = within + (other is VxThirdPersonAI runner ? runner.nma.Velocity.Length() * seconds : 0);
            var off = from + way * along - head;
            if (off.Flat().Length() < reach && off.Y < reach && off.Y > -2) return true;        // down to his feet
        }
        return false;
    }

    bool rollHit(Weapon weapon)
    {
        int byDistance = Math.Max(100 - 5 * (int)Vector3.Distance(weapon.tagBarrel.Position, myEnemy.getHeadPosOrOrigin()), 5);
        if (CurrentProjectName.enemiesHitFromAfar()) byDistance *= 10;
        return Rng.Percent(myEnemy.isPlayer() ? 50 : 83) & Rng.Percent(byDistance);
    }

    void aimLate()
    {
        if (timeSinceLateAimTargetSet < 1)
        {
            rotateTowards(lateAimTarget, 1);
            pointWeaponAt(lateAimTarget);
        }
        timeSinceLateAimTargetSet += Time.Delta;
    }
}

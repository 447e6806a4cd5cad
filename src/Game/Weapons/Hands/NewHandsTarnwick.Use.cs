using System.Numerics;

namespace Pellan.Game;

// Blows, grenades, medkit and bomb.
public partial class NewHandsTarnwick
{
    const float MeleeReach = 3.2f, BlowLands = 1.1f;
    const float ThrowReleases = 0.2f, ThrownFrom = 0.6f;                // seconds into the throw; metres ahead of the eyes
    const float MedkitPause = 0.5f, MedkitHeldOut = 0.28f;
    const float BombTime = 5, BombTimeOnSite = 30;

    /// <summary>Seen in the right hand until it flies.</summary>
    public SceneObject grenadeInHand;
    /// <summary>Heard when a throw begins.</summary>
    public SoundClip soundPin;
    /// <summary>Heard when he draws back for a blow.</summary>
    public SoundClip soundWindUp;

    float medkitCooldown;
    Weapon lastMedkit;                  // used up already, but seen until it has been held out
    bool throwsOwnGrenade;              // the button's, which has left the inventory already

    public void playSwingSound() => PlayerAudio.playSwingSafe();

    /// <summary>A swing tests once what it hits, at the moment when the blow lands. One that he has broken off hits nothing.</summary>
    IEnumerator<Wait> axeAttackCoro(int type)
    {
        if (!isAlive()) yield break;
        (curAtkType, float comesDown) = type == 0 ? (AttackType.Melee, 0.8f) : (AttackType.Melee_LeftToRight, 1);
        (melee_maxDist, melee_bDidHitEffectDuringSwing) = (MeleeReach, false);
        PlayerAudio.play(soundWindUp);
        var swung = wpn;
        yield return Wait.Seconds(comesDown);
        if (!isSwinging(swung)) yield break;
        playSwingSound();
        yield return Wait.Seconds(BlowLands - comesDown);
        if (isSwinging(swung)) doExtraPlayerMeleeCheck();
    }

    /// <summary>Still: whoever has chosen it anew may swing again already, but with another copy.</summary>
    bool isSwinging(Weapon weapon) => wpState == WeaponState.MeleePrimary && wpn == weapon && !pmove.curVeh;

    bool isThrowing() => wpState is WeaponState.Charging or WeaponState.Throwing;

    /// <summary>The grenade button: whatever is in the hands is put away for the throw. It waits until they are free.</summary>
    void updateGrenadeRequest()
    {
        if (!PlayerInputListener.bGrenadeOnceFlag || !isAlive()) return;
        if (wpState == WeaponState.Aim) PlayerInputListener.bAim = false;
        if (wpState is not (WeaponState.Idle or WeaponState.None)) return;
        startCharging(ownGrenade: true);
    }

    void startCharging(bool ownGrenade)
    {
        throwsOwnGrenade = ownGrenade;
        PlayerAudio.play(soundPin);
        wpState = WeaponState.Charging;
        myPlay("Grenade_Prethrow", Blend);
    }

    /// <summary>It takes the weapon's place as soon as the hands have left the picture with that.</summary>
    void showGrenade()
    {
        bool holdsIt = throwsOwnGrenade && (wpState == WeaponState.Throwing || wpState == WeaponState.Charging && an[curAnim].Time > Blend);
        if (grenadeInHand) grenadeInHand.SetActive(holdsIt);
        if (wpn && holdsIt) wpn.Object.SetActive(false);
    }

    void startThrowing()
    {
        wpState = WeaponState.Throwing;
        myPlay("Grenade_Throw");
        After(ThrowReleases, doGrenadeThrow);
    }

    /// <summary>For whoever dies or gets into a vehicle: he keeps the grenade.</summary>
    public void breakOffThrow()
    {
        if (PlayerInputListener.bGrenadeOnceFlag) pmove.addItem(ItemType.Grenade, 1);
        throwsOwnGrenade = PlayerInputListener.bGrenadeOnceFlag = false;
        if (isThrowing()) onThrowEnd();
    }

    void doGrenadeThrow()
    {
        if (wpState != WeaponState.Throwing || !isAlive() || pmove.curVeh) return;
        if (throwsOwnGrenade) throwsOwnGrenade = PlayerInputListener.bGrenadeOnceFlag = false;
        else if (pmove.takeAmmo(ItemType.Grenade, 1) == 0) return;
        var template = ItemDef.findTemplateGrenadeFor(ItemType.Grenade);
        if (!template) return;
        var eyes = camMain.Object;
        float free = Physics.Ray(eyes.Position, eyes.Forward, out var wall, ThrownFrom, Layers.Default) ? wall.Distance / 2 : ThrownFrom;
        var made = template.Clone(eyes.Position + eyes.Forward * free, eyes.Rotation);
        made.Object.SetActive(true);
        pmove.linkBulletToOwner(made.Object);
    }

    void onThrowEnd()
    {
        if (wpn) setupRaiseWeapon(wpn);
        else wpState = WeaponState.None;
    }

    /// <summary>Brings a fallen friend before the player back to life, or cures a sick stranger.</summary>
    void tryToUseMedkit()
    {
        if (medkitCooldown > 0) return;
        var fallen = findFallenFriend();
        if (!fallen) return;
        Log.Info($"Decided to revive: {fallen.Object.Name}");
        if (!fallen.reviveByPlayer(this)) return;
        medkitCooldown = MedkitPause;
        if (!isAiming) holdOutMedkit();
        pmove.takeAmmo(ItemType.WP_MedKit, 1);
        AddNotification("You revived friend soldier.", Color.Green);
    }

    /// <summary>He goes on with the next. After the last his hand leaves the picture.</summary>
    void holdOutMedkit()
    {
        playFire();
        if (pmove.getTotalAmmo(ItemType.WP_MedKit) > 1) return;
        (lastMedkit, wpn, wpState) = (wpn, null, WeaponState.Stopping);
        After(MedkitHeldOut, () => { if (lastMedkit) myPlay("Grenade_Stop", Blend); });
    }

    AITargetBase findFallenFriend()
    {
        var eyes = pmove.eyes.Object;
        AITargetBase found = null;
        foreach (var x in AITargetBase.ai_targets)
        {
            bool strangersToo = x.bIsAlive || CurrentProjectName.isTownEdition();
            bool helped = TeamRelations.isFriendly(x.team, pmove.team) || strangersToo && TeamRelations.isNeutral(x.team, pmove.team);
            if (x == pmove || !helped || !x.canBeRevivedByMedkit()) continue;
            if (MovementControllerTarnwick.isCloseAhead(eyes, x)) found = x;
        }
        return found;
    }

    static bool isGameRequiringBeingAtBombsiteForBomb() => CurrentProjectName.needsSiteForBomb();

    /// <summary>Tells him when it is the wrong place.</summary>
    bool isCurrentWeaponPlantableBomb()
    {
        if (!wpn || !wpn.isPlantableBomb()) return false;
        if (!isGameRequiringBeingAtBombsiteForBomb() || pmove.isInBombsite()) return true;
        AddNotification("You must be in bombsite to plant the bomb.", Color.White, FontStyle.Italic);
        return false;
    }

    /// <summary>Leaves the bomb in the hands where it is: it drops, ticks and bursts.</summary>
    void plantCurrentWeaponBomb()
    {
        wpn.setShotDelay();
        var bomb = wpn.Object.Clone();
        bomb.SetLayer(Layers.Number("CollideWorldButNotPlayer"), true);
        var collider = bomb.Get<MeshCollider>();
        if (collider) collider.Enabled = true;
        var planted = bomb.Get<Weapon>();
        planted.owner = pmove;
        planted.makeSureHasAudioSource();
        planted.setAndStartLoopSound(AudioRef_Ticking.getClipSafe());
        bool onSite = isGameRequiringBeingAtBombsiteForBomb();
        var countdown = onSite ? bomb.Add<GlobalBombCountdown>() : bomb.Add<SimpleBombCountdown>();
        (countdown.remSeconds, countdown.owner) = (onSite ? BombTimeOnSite : BombTime, pmove);
        if (onSite) UICanvasMobile.setCenterTextSafe("Bomb has been planted!", 3);
        planted.makeSureHasRigidBody();
        AddNotification("You have planted bomb!", Color.Green);
        AddNotification("Get away from explosion site!", Color.Green);
        pmove.takeAmmo(ItemType.WP_Bomb_OldTimer, 1);
    }
}

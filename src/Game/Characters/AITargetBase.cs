using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// Everybody who takes part in a fight: the player, soldiers, zombies, animals. Holds what the rest of the game needs to know of them
/// and the operations through which weapons, vehicles, sounds and scripts act on them. The list of all is in AITargetBase.Registry.cs.
/// </summary>
public abstract partial class AITargetBase : Component
{
    [NotStored] public float timeSinceEnemyChange;
    /// <summary>The player's next melee hit lands only once this has run out.</summary>
    [NotStored] public float timeUntilNextPlayerMeleeDmg = -1;
    public AI_Team team;
    [NotStored] public int kills, deaths;
    [NotStored] public float timeSinceLastAttack = 110;
    /// <summary>Nobody sees this one.</summary>
    public bool bNoTarget;
    [NotStored] public BaseVehicle curVeh;
    public bool bDisabledAI;
    public AudioSource audioSrc;
    [NotStored] public bool bIsAlive = true;
    public string uiName = "";
    public SceneObject tag_head;
    public SceneObject tag_chest;
    public SceneObject tag_spine;
    [NotStored] public float sortValue;
    [NotStored] public SVMCallbackList svm_onDamageTaken;

    public override void OnCreate()
    {
        if (uiName == "") uiName = SystemNickNames.getRandomNickName();
        ai_targets.Add(this);
    }

    public override void OnDestroy() => ai_targets.Remove(this);

    /// <summary>Alive and switched on: others see, meet and shoot only such.</summary>
    public bool isAround => bIsAlive && Object.Active;

    // What the kinds of combatants answer and do, each as far as it applies to them.
    public virtual float getTimeSinceSeenEnemy() => 999999;
    public virtual void looseRandomLimb(DamageType damageType, AITargetBase attacker, int damage) { }
    public virtual void switchMyEnemyToIfNearer(AITargetBase attacker) { }
    public virtual bool isRagdolled() => false;
    public virtual void startRagdoll() { }
    public virtual void warpToAnimalAndStartRiding(AnimalAI animal) { }
    public virtual bool isZombie() => false;
    public virtual void disableForScreenshot() => Enabled = false;
    public virtual void resetTimeSinceTeleportCounter() { }
    public virtual string getTopBehName() => "not_using_behs";
    public virtual void onRidedAnimalDied(AnimalAI animal) { }
    public virtual bool hasMeleeWeapon() => false;
    public virtual void stopAttackingPlayer() { }
    public virtual bool hasGun() => false;
    public virtual void addInspectIfNotAlert(Vector3 at) { }
    public virtual void addBehaviourFollowPlayer(bool bDebugDrawOrder) { }
    public virtual void addBehaviourPedDriver(bool bDebugDrawOrder) { }
    public virtual void addBehaviourAnimalRider(bool bDebugDrawOrder) { }
    public virtual VxBehaviourSick addBehaviourSick(bool bDebugDrawOrder) => null;
    public virtual VxBehaviourPed addBehaviourPed(bool bDebugDrawOrder) => null;
    public virtual void addBehaviourStayHere(bool bDebugDrawOrder) { }
    public virtual void addBehaviourGoToPos(Vector3 p, bool bDebugDrawOrder) { }
    public virtual void wakeStatue() { }
    public virtual bool canBeAutoAimTarget() => false;
    public virtual void alertAboutPlayer() { }
    public virtual Weapon getWeapon() => null;
    public virtual void setupFallFromAbove() { }
    public virtual void setPosition(Vector3 p, bool dropToFloor) { }
    public virtual void forceUpdateCanSeeOpenDoor(InteractionableFurnitureBase door) { }
    public virtual string getNickName() => uiName;
    public virtual AITargetBase getMyEnemy() => null;
    public virtual void onBulletHit(AITargetBase attacker, SceneObject hitObject, BulletScript bullet, int baseDamage) { }
    public virtual void onSoundEvent(AITargetBase source, SceneObject where, SoundEventType type) { }
    public virtual Vector3 getChestPosOrSpineOrOrigin() =>
        tag_chest ? tag_chest.Position : tag_spine ? tag_spine.Position + new Vector3(0, 0.2f, 0) : Object.Position;
    public virtual Vector3 getChestPosOrOrigin() => getChestPosOrOriginTransform().Position;
    public virtual SceneObject getChestPosOrOriginTransform() => tag_chest ? tag_chest : Object;
    public virtual Vector3 getHeadPosOrOrigin() => tag_head ? tag_head.Position : Object.Position;
    public virtual void onMeleeHit(int damage, SceneObject hitObject, AITargetBase attacker, DamageType type) =>
        applyDamage(damage, hitObject, attacker, type);
    public virtual void applyDamage(int damage, SceneObject hitObject, AITargetBase attacker, DamageType type) { }
    public virtual bool isCrouched() => false;
    public virtual bool isPlayer() => false;
    public virtual bool isInVehicle() => curVeh;
    public virtual void onWeaponFired(Weapon weapon) { }
    public virtual void addForce(Vector3 force) { }
    public virtual void onCarCollisionEvent(CarCollisionEvent type, VehiclePartType part, Contact contact, AITargetBase attacker) { }
    public virtual bool reviveByPlayer(NewHandsTarnwick hands) => false;
    public virtual bool canBeRevivedByMedkit() => false;

    public void setNoTarget(bool b) => bNoTarget = b;
    public void setNickName(string name) => uiName = name;
    public void setTeam(AI_Team t) => team = t;

    /// <summary>The scripts' way to set a team. They know only civilians and the military; everybody else is a pedestrian.</summary>
    public void setTeam(string name)
    {
        name = name.ToLowerInvariant();
        if (name.Contains("civi")) team = AI_Team.Civilian;
        else if (name.Contains("milit")) team = AI_Team.Military;
        else
        {
            Log.Error($"unwknoen team {name}!");
            team = AI_Team.Peds;
        }
    }

    public void applyDamageIfUnderY(float y)
    {
        if (getChestPosOrSpineOrOrigin().Y < y) applyDamage(100, null, null, DamageType.TriggerFallOutOfMap);
    }

    public void playOneShotSafe(SoundClip clip)
    {
        if (clip && audioSrc) audioSrc.PlayOnce(clip);
    }

    public void playSoundCuttingPliersCut() => playOneShotSafe(AudioRef_CuttingPliersCut.getClipSafe());
    public void playSoundBulletHitFlesh() => playOneShotSafe(AudioRef_FleshHit.getClipSafe());
    public void playSoundSpiderBit() => playOneShotSafe(AudioRef_SpiderBit.getClipSafe());

    /// <summary>What he shoots or throws never touches him.</summary>
    public void linkBulletToOwner(SceneObject bullet)
    {
        var script = bullet.Get<ExplodableBase>();
        if (script) script.bulletOwner = this;
        var body = bullet.Get<Body>();
        if (body) body.Ignore(Object);
    }

    /// <summary>A shot of a character has hit this combatant; whether it does is the shooter's business.</summary>
    public void onShotByAI(VxThirdPersonAI shooter, Weapon weapon) =>
        applyDamage(shooter.charType == CharType.ZombieWithDetachableLimbs ? 1 : isPlayer() ? 5 : 25, null, shooter, DamageType.Bullet);

    public void addBehaviour(BehaviourCode code)
    {
        if (code == BehaviourCode.AnimalRider) addBehaviourAnimalRider(false);
    }

    /// <summary>Runs one script function, "file::function", whenever this combatant takes damage.</summary>
    public void setOnDamageTaken(string function)
    {
        if (svm_onDamageTaken == null) svm_onDamageTaken = new SVMCallbackList();
        svm_onDamageTaken.setSingle(function);
    }

    public void callOnDamageTakenCallbacks(SceneObject attacker) => svm_onDamageTaken?.executeAllGo(Object, attacker);
}

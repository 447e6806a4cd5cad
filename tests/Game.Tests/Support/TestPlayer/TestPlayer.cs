using System.Numerics;
using Pellan.Engine;

namespace Pellan.Game.Tests;

/// <summary>
/// Plays the open map by keys and mouse alone. Each errand runs frames until it is done, which gives true, or until its seconds are
/// over or a window has stopped the game. On every errand he fights the enemies that he notices, and heals when he is badly hurt.
/// </summary>
public sealed partial class TestPlayer
{
    /// <summary>Seconds that he keeps looking where an enemy has just been.</summary>
    const float Memory = 0.7f;

    /// <summary>Metres: he goes nearer to an enemy who is further away than this, with a gun and without.</summary>
    const float GunRange = 45, ArmsReach = 1.3f;

    const int HealsBelow = 40;

    /// <summary>Longer than any real way.</summary>
    const float NoWay = 10_000;

    readonly Controls controls = new();
    readonly Legs legs;
    readonly GunHand hand;
    readonly NavPath path = new();
    AITargetBase enemy;
    Vector3 enemyAt;
    float forgetsAt;

    /// <param name="seed">Of his errors and delays. He does not draw from the game's chance.</param>
    public TestPlayer(int seed = 1) =>
        (legs, hand, driver, gunner) = (new(controls), new(controls, new(seed)), new(controls), new(controls));

    public double FrameSeconds { get; init; } = 0.02;

    /// <summary>Off: he lets enemies be, except when he is told to hunt them.</summary>
    public bool FightsBack { get; set; } = true;

    /// <summary>Runs in place of a bare frame, for whoever wants to measure or watch.</summary>
    public Action<double> Frame { get; init; } = Loop.Frame;

    public Vector3 Feet => Legs.Feet;

    static MovementControllerTarnwick Player => MovementControllerTarnwick.Singleton;

    /// <summary>Stands his ground.</summary>
    public bool WaitUntil(Func<bool> done, float seconds) => Play(done, seconds, Player && Player.curVeh ? driver.Brake : hand.Rest);

    /// <summary>False also when the way ends short of the place.</summary>
    public bool WalkTo(Vector3 place, float within = 0.5f, float seconds = 120)
    {
        float left = float.MaxValue;
        return Play(() => left <= within, seconds, () => left = Walk(place, within)) && Vector3.Distance(Feet, place) < within + 1.5f;
    }

    /// <summary>Goes straight towards a place, as one who does not know the way. False when a door has kept him busy.</summary>
    public bool GoStraight(Vector3 place, float seconds)
    {
        bool walks = true;
        Play(static () => false, seconds, () => walks &= legs.GoStraight((place - Feet).Flat()));
        return walks;
    }

    /// <summary>Runs and jumps straight on, whatever is in the way.</summary>
    public bool Storm(Vector3 direction, float seconds, Func<bool> until) => Play(until, seconds, () =>
    {
        controls.TurnTo(direction.Flat());
        controls.Go(direction);
        controls.Hold("Shift");
        controls.Tap("Space", 0.5f);
    });

    /// <summary>Goes to a thing, looks at it until the use button is for it, and presses that.</summary>
    public bool Use(SceneObject thing, float seconds = 120)
    {
        bool pressed = false;
        var usable = thing.GetBelow<Interactionable>(inactive: false);
        Play(() => pressed || !Lifetime.Exists(usable), seconds, () => pressed = Reach(usable));
        Pass(0.1f);
        return pressed;
    }

    /// <summary>
    /// Takes the gun that lies nearest, with the rounds and bandages beside it, before he thinks of any enemy. False when none is so near.
    /// </summary>
    public bool TakeArms(float within = 20)
    {
        var gun = NearestGun();
        if (!gun || WayTo(gun.Object.Position) > within) return false;
        var (place, foughtBack) = (gun.Object.Position, FightsBack);
        FightsBack = false;
        bool taken = Use(gun.Object, 20);
        foreach (var thing in World.All<PickupSimple>().Where(x => Vector3.Distance(x.Object.Position, place) < 1.5f).ToList()) Use(thing.Object, 5);
        FightsBack = foughtBack;
        return taken;
    }

    /// <summary>Attacks a thing from where he stands, or goes towards it until he can.</summary>
    public bool Shoot(SceneObject thing, Func<bool> until, float seconds = 30) => Play(until, seconds, () =>
    {
        if (!thing) return;
        var middle = MiddleOf(thing);
        bool inReach = GunHand.HasRounds || Vector3.Distance(middle, Eyes.Position) < ArmsReach;
        if (inReach && Eyes.IsInTheOpen(middle, thing)) hand.Attack(thing, middle);
        else Walk(middle, 0.2f);
    });

    /// <summary>Goes up to a thing and swings a tool at it until it is gone.</summary>
    public bool Strike(SceneObject thing, ItemType tool, float seconds = 60) => Play(() => !thing || !thing.Active, seconds, () =>
    {
        var way = MiddleOf(thing) - Eyes.Position;
        if (Player.getActiveWeapon() != tool) controls.Tap("WheelDown", 0.5f);
        else if (way.Length() > ArmsReach) legs.WalkTo(MiddleOf(thing), 0);
        else if (controls.TurnTo(way) < 3) controls.Tap("MouseLeft");
    });

    /// <summary>
    /// Until no enemy lives, or something else holds. He knows where to search, as one who knows the map would,
    /// but attacks only whom he notices there.
    /// </summary>
    public bool HuntDown(float seconds = 600, Func<bool> until = null)
    {
        bool foughtBack = FightsBack;
        var (prey, choosesAt) = (default(AITargetBase), 0f);
        FightsBack = true;
        bool done = Play(until ?? (() => !AITargetBase.ai_targets.Exists(Eyes.IsEnemy)), seconds, () =>
        {
            if (!Eyes.IsEnemy(prey) || Time.Now > choosesAt)
                (prey, choosesAt) = (AITargetBase.ai_targets.Where(Eyes.IsEnemy).MinBy(x => WayTo(x.Object.Position)), Time.Now + 3);
            if (Rearms() || !prey) return;
            Walk(prey.Object.Position, 0);          // until he notices him: a step away there may still be a door between them
        });
        FightsBack = foughtBack;
        return done;
    }

    /// <summary>From where he stands, with the scoped rifle if he has one. At a captor he aims for the head.</summary>
    public bool Snipe(Func<bool> until, float seconds)
    {
        var rifle = Player.activeWeapons.Find(x => ItemDef.findTemplateWeaponFor(x.type).ammoType == ItemType.AmmoRifle);
        if (rifle != null) Player.activateWeapon(rifle.type);
        bool foughtBack = FightsBack;
        FightsBack = false;
        bool done = Play(until, seconds, () =>
        {
            if (!Eyes.IsEnemy(enemy) || MarkOn(enemy) == null)
                enemy = AITargetBase.ai_targets.Find(x => Eyes.IsEnemy(x) && MarkOn(x) != null);
            if (enemy) hand.Attack(enemy.Object, MarkOn(enemy).Value);
            else hand.Rest();
        });
        FightsBack = foughtBack;
        return done;
    }

    static Vector3? MarkOn(AITargetBase target)
    {
        Vector3 chest = target.getChestPosOrSpineOrOrigin(), head = target.getHeadPosOrOrigin() + Vector3.UnitY * 0.12f;
        bool shielded = target is VxThirdPersonAI captor && captor.getTopBeh() is VxBehaviourHostageVillain;
        return !shielded && Eyes.IsInTheOpen(chest, target.Object) ? chest : Eyes.IsInTheOpen(head, target.Object) ? head : null;
    }

    bool Play(Func<bool> done, float seconds, Action act)
    {
        for (double time = 0; time < seconds && !done() && !PauseState.isAnyWindowVisible(); time += FrameSeconds)
        {
            if (Player && Player.bIsAlive && Player.mainCamera)
            {
                if (Player.curHealth < HealsBelow && Player.hasAny(ItemType.Bandage)) controls.Tap("H", 1);
                ShellEnemies();
                if (Player.curVeh || !FightsBack || !Fights()) act();
            }
            controls.Post();
            Frame(FrameSeconds);
        }
        controls.Post();
        return done();
    }

    void Pass(float seconds) => Play(static () => false, seconds, static () => { });

    float Walk(Vector3 place, float within)
    {
        hand.Rest();
        return legs.WalkTo(place, within);
    }

    /// <summary>One frame of going for a thing. True when he presses the button.</summary>
    bool Reach(Interactionable usable)
    {
        var at = usable.getInteractionablePosition();
        bool near = Vector3.Distance(at, Eyes.Position) < 1.7f && Eyes.IsInTheOpen(at + Vector3.UnitY * 0.1f, usable.getSceneObject());
        if (!near && Walk(at, 0.3f) > 0.3f) return false;
        float off = controls.TurnTo(at - Eyes.Position);
        if (Interactionables.best != usable)
        {
            if (off > 20) return false;
            if (Interactionables.best is PickupSimple or Weapon) controls.Tap("E", 0.5f);           // it lies in the way
            else controls.Go(at - Feet);
            return false;
        }
        return controls.Tap("E");
    }

    /// <summary>He stays with one enemy until that one falls or is lost. False when there is none.</summary>
    bool Fights()
    {
        if (!Eyes.IsEnemy(enemy) || Time.Now > forgetsAt) enemy = Eyes.NearestEnemy();
        if (!enemy) return false;
        if (Rearms()) return true;
        if (!GunHand.IsArmed) return false;         // he can only run
        if (Eyes.Notice(enemy) is not { } seen)
        {
            controls.TurnTo(enemyAt - Eyes.Position);
            return true;
        }
        (enemyAt, forgetsAt) = (seen, Time.Now + Memory);
        if (Vector3.Distance(seen, Eyes.Position) < (GunHand.HasRounds ? GunRange : ArmsReach)) hand.Attack(enemy.Object, seen);
        else if (Walk(enemy.Object.Position, 0.5f) <= 0.5f) hand.Attack(enemy.Object, seen);
        return true;
    }

    /// <summary>Without rounds he goes for the nearest gun on the ground. False when there is no need or no gun.</summary>
    bool Rearms()
    {
        if (GunHand.HasRounds) return false;
        var gun = NearestGun();
        if (!gun || WayTo(gun.Object.Position) >= NoWay) return false;
        Reach(gun);
        return true;
    }

    Weapon NearestGun() => Weapon.allWeaponInsts
        .Where(x => x.Object.Active && x.isInteractionableActive() && GunHand.IsFirearm(x) && x.curClipSize > 0)
        .MinBy(x => WayTo(x.Object.Position));

    float WayTo(Vector3 place) => Navigation.FindPath(Feet, place, path) && path.Status == NavPathStatus.Complete
        ? path.Length
        : NoWay + Vector3.Distance(Feet, place);

    static Vector3 MiddleOf(SceneObject thing)
    {
        if (thing.Get<AITargetBase>() is var figure && figure) return figure.getChestPosOrSpineOrOrigin();
        var solid = thing.GetBelow<Collider>(inactive: false);
        return solid ? solid.Bounds.Center : thing.Position;
    }
}

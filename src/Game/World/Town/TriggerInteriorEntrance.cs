using System.Numerics;

namespace Pellan.Game;

public enum InteriorID
{
    None, GunShop1, ShopSmall1, ShopTinySingleRoom, LibraryTiny, PharmacyTiny, Laundry, Gaming, TuningGarage1, TuningGarage2, Hospital,
}

public enum InteriorSceneState { Unloaded, Loading, Ready }

public enum SpecialActionToPerformOnEntry { None, StartCarTuning }

/// <summary>One of the two doors between the town and an interior. Who stands still in it for a second comes out at the other.</summary>
public class TriggerInteriorEntrance : TriggerBaseExt
{
    const float StayFor = 1, StillSpeedSq = 0.1f, IconHeight = 5;
    const float HoldsCarInside = 0.25f, HoldsCarOutside = 5;        // seconds
    const int PassesWhileLoading = 10;

    public static readonly List<TriggerInteriorEntrance> entrances = [];

    /// <summary>The same on both doors.</summary>
    public InteriorID targetInterior;
    /// <summary>This is the one in the town.</summary>
    public bool bEntrance;
    /// <summary>Its kind chooses the sign above the door.</summary>
    public WorldMarker myWorldMarker;
    /// <summary>Added on first use; empty when the interior is part of the map.</summary>
    public string targetSceneName = "";
    /// <summary>What begins when a car arrives here.</summary>
    public SpecialActionToPerformOnEntry entryAction;

    [NotStored] public InteriorSceneState targetSceneState;
    [NotStored] public TriggerInteriorEntrance pair;
    [NotStored] public Interior myInterior;
    [NotStored] public Icon3DCanvas my3Dico;

    float playerStayTime;
    int framesExtraToSkipBeforeTeleport;
    bool bIgnoreThisTimeTrigger;            // he has arrived through this door, and not left it since

    public override void OnCreate()
    {
        entrances.Add(this);
        myInterior = Object.GetAbove<Interior>();
        if (myInterior) myInterior.myPassages.Add(this);
        pair = findPair(targetInterior, this);
        if (pair) pair.pair = this;
    }

    public override void OnFirstFrame() => After(1, setupIcon3DIfNeeded);
    public override void OnDestroy() => entrances.Remove(this);

    public override void OnTriggerBegin(Collider other)
    {
        if (!canBeTriggeredBy(other)) return;
        // A window that is mended on a car that stands here does not make it a new visitor.
        if (isNewVisitor(other)) bIgnoreThisTimeTrigger = MovementControllerTarnwick.hasPlayerJustTeleported();
    }

    public override void OnTriggerEnd(Collider other)
    {
        forgetVisitor(other);
        if (canBeTriggeredBy(other)) playerStayTime = 0;
    }

    public override void OnTriggerStay(Collider other)
    {
        if (bIgnoreThisTimeTrigger || PauseState.bPaused) return;
        var car = bReactToPlayerVehicle ? getPlayerCar(other) : null;
        var player = bReactToPlayer ? other.Get<MovementControllerTarnwick>() : null;
        if (car)
        {
            if (isStill(car.getVelocity()) && hasStayed()) teleportPlayerCarOut(car);
        }
        else if (player && player.bIsAlive && isStill(player.getVelocity()) && isStill(player.getFakeVelocity()) && hasStayed())
            doPlayerWarp(player);
    }

    public static TriggerInteriorEntrance findPair(InteriorID id, TriggerInteriorEntrance skip) =>
        entrances.Find(x => x.targetInterior == id && x != skip);

    public static TriggerInteriorEntrance findEntrance(InteriorID id) => entrances.Find(x => x.targetInterior == id && x.bEntrance);

    /// <summary>For the content check, which opens a map together with its interiors.</summary>
    public static void reportUnpaired()
    {
        foreach (var doors in entrances.GroupBy(x => x.targetInterior))
            if (doors.Count() != 2 || doors.Count(x => x.bEntrance) != 1)
                doors.First().Report($"{doors.Key} needs one door in the town and one inside");
    }

    public void doPlayerWarp(MovementControllerTarnwick player)
    {
        if (!pair) return;
        pair.receive(player);
        pair.onEntryByTeleport(player);
    }

    /// <summary>Puts him here, in this door's scene and under its lights.</summary>
    public void receive(MovementControllerTarnwick player)
    {
        player.setPosition(Object.Position + Vector3.UnitY, false);
        activateScene();
    }

    public void teleportPlayerCarOut(CarNew car)
    {
        if (!pair) return;
        car.setPosition((pair.bEntrance ? pair.findRoomForCar() : pair.Object.Position) + Vector3.UnitY);
        (car.Object.Rotation, car.lastTeleporterDestinationReached) = (pair.Object.Rotation, pair);
        (car.sideMove, car.forwardMove, car.bBrakePressed) = (0, 0, true);
        car.resetForcesEventTimeLeft = bEntrance ? HoldsCarInside : HoldsCarOutside;
        pair.activateScene();
        pair.onEntryByTeleport(car);
    }

    public void onEntryByTeleport(MovementControllerTarnwick player)
    {
        if (pair) pair.onExitByTeleport(player);
        if (myInterior) myInterior.onPlayerEntered(player);
    }

    public void onExitByTeleport(MovementControllerTarnwick player)
    {
        if (myInterior) myInterior.onPlayerLeave(player);
    }

    public void onEntryByTeleport(CarNew car)
    {
        if (entryAction == SpecialActionToPerformOnEntry.StartCarTuning) CarTuningManager.startFor(car, this);
    }

    [EditorAction]
    public void fWarpPlayerHere()
    {
        if (MovementControllerTarnwick.Singleton) doPlayerWarp(MovementControllerTarnwick.Singleton);
    }

    public void setupIcon3DIfNeeded()
    {
        if (bEntrance) ensureHas3DIcon();
        else remove3DIconIfPresent();
    }

    public void ensureHas3DIcon()
    {
        if (my3Dico) return;
        my3Dico = AssetRef_Canvas3DIcon.getInstanceSafe();
        if (!my3Dico) return;
        my3Dico.setBillboardMode(BillboardMode.KeepYaw);
        my3Dico.Object.SetParent(Object);
        my3Dico.Object.Position = Object.Position + Vector3.UnitY * IconHeight;
        if (myWorldMarker) my3Dico.setSprite(MapMarkerSprite_Cache.findSprite(myWorldMarker.type));
        my3Dico.Object.SetActive(true);
    }

    public void remove3DIconIfPresent()
    {
        if (my3Dico) Destroy(my3Dico.Object);
        my3Dico = null;
    }

    /// <summary>Here, or in front of whoever and whatever stands here.</summary>
    Vector3 findRoomForCar()
    {
        const float Furthest = 15, Step = 0.5f;
        int movable = Layers.Mask("Vehicle", "Hitbox");
        var found = new Collider[1];
        for (float ahead = 0; ahead < Furthest; ahead += Step)
        {
            var room = Bounds.FromCenter(new(0, 1.5f, ahead), new(2.4f, 2, 5.5f)).Transformed(Object.LocalToWorld);
            if (Physics.OverlapBox(room, found, movable, triggers: false) == 0) return Object.Point(new(0, 0, ahead));
        }
        return Object.Position;
    }

    static bool isStill(Vector3 velocity) => velocity.LengthSquared() < StillSpeedSq;

    bool hasStayed()
    {
        playerStayTime += Time.Delta;
        return checkPlayerStayTimeAndSceneLoad();
    }

    /// <summary>The first use only asks for the interior: its door needs a few steps to come and pair itself.</summary>
    bool checkPlayerStayTimeAndSceneLoad()
    {
        if (playerStayTime < StayFor) return false;
        if (framesExtraToSkipBeforeTeleport > 0)
        {
            framesExtraToSkipBeforeTeleport--;
            return false;
        }
        if (targetSceneName == "" || targetSceneState != InteriorSceneState.Unloaded) return true;
        framesExtraToSkipBeforeTeleport = PassesWhileLoading;
        if (BundlesManager.Singleton) BundlesManager.Singleton.precacheMap(targetSceneName);
        Scenes.Add(targetSceneName);
        targetSceneState = InteriorSceneState.Loading;
        return true;
    }

    void activateScene()
    {
        Scenes.Active = Object.Scene;
        WorldLight.enableLightsForScene(Object.Scene);
        Graphics.Hold();                    // until the people here have found their clothes and places
    }
}

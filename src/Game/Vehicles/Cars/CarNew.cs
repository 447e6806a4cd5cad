/*
 * Sets up a car from its template, then answers for its doors, siren and lost parts. Setup runs
 * once, on the first frame or when a player gets in, whichever comes first, with bCarNewReady as
 * the guard. It finds objects by name, gives them their part components and gathers them in
 * glasses and allParts. Doors, lids, bumpers and lamps then handle their own hits through those
 * components, reaching the car by ownerVehicle. The two lists outlive the hierarchy, so OnDestroy
 * can still find what has come off.
 */
namespace Pellan.Game;

/// <summary>A car. It finds the named objects of its template once, and makes parts of them that it can lose.</summary>
public partial class CarNew : Car
{
    public static readonly int layer_vehicleParts = Layers.Number("VehicleParts"), layer_vehicle = Layers.Number("Vehicle");

    [NotStored] public bool bCarNewReady;
    /// <summary>The parking place that has made it. It rests there without wheel physics until the player gets in.</summary>
    [NotStored] public ParkedTrafficCarSpawn parkSpot;
    [NotStored] public BoxCollider boxColliderToUseInsteadOfWheels;
    /// <summary>Where smoke and flames come from.</summary>
    [NotStored] public SceneObject tag_engineFire;
    [NotStored] public List<CarGlass> glasses = [];
    [NotStored] public List<CarPart> allParts = [];
    [NotStored] public CarBumper bump_front, bump_rear;
    [NotStored] public CarDoor door_left, door_right;
    [NotStored] public CarHood hood, boot;
    [NotStored] public CarEmergencyLight emergencyLight;
    [NotStored] public TriggerInteriorEntrance lastTeleporterDestinationReached;

    public override void OnCreate()
    {
        base.OnCreate();
        ensureVehicleHasAudioSource();
    }

    public override void OnFirstFrame() => initCarNewIfNeeded();

    public override void OnFrame()
    {
        timeAfterLastHardHit += Time.Delta;
        base.OnFrame();
        removeFarParts();
    }

    /// <summary>What it has lost goes with it.</summary>
    public override void OnDestroy()
    {
        base.OnDestroy();
        // leaveCar takes a part out of the car's hierarchy, so it would stay behind in the world
        // if it were not destroyed by way of these lists.
        foreach (var lost in glasses.Concat<Component>(allParts).Concat(physLeftWheelsInfos).Concat(physRightWheelsInfos))
            if (lost) Destroy(lost.Object);
        freeOwnPlate();
    }

    public void initCarNewIfNeeded()
    {
        if (!bCarNewReady) initCarNew();
    }

    /// <summary>
    /// Works on a car that is not active yet, too. The copy of a car in use has all its parts already, and people in it who belong to
    /// the other one.
    /// </summary>
    public void initCarNew()
    {
        bCarNewReady = true;
        // A person whose curVeh is set is kept.
        foreach (var person in Object.GetAllBelow<VxThirdPersonAI>(inactive: true))
            if (!person.curVeh && person.Object.Layer == Interactionables.layer_hitiBoxOfVehiclePassenger) DestroyNow(person.Object);
        boxColliderToUseInsteadOfWheels = Get<BoxCollider>();
        tag_engineFire = Object.FindDeepChild("tag_engineFire");
        var renderers = Object.GetAllBelow<MeshRenderer>(inactive: true);
        ownPaint(renderers);
        foreach (var renderer in renderers)
            if (renderer.Name.Contains("glass")) setupGlass(renderer);
        setupRandomWheels();
        chooseLooks();
        // The override of OnFirstFrame does not call its base, so that the base's part runs here,
        // in its place within the setup, even if a player gets in before the first frame.
        base.OnFirstFrame();
        setupParts();
        setRandomPlateText();
        // parkSpot must be set before the setup runs, or a parked car starts with its wheels on.
        setWheelsState(!parkSpot);
    }

    public override bool hasMissionAvailable() =>
        vehicleKind is VehicleKind.Car_Police or VehicleKind.Car_Ambulance or VehicleKind.Car_Taxi;

    public override void onMissionKeyDown()
    {
        if (VehicleMissionsController.Singleton) VehicleMissionsController.Singleton.onMissionKeyDown(this);
    }

    public override void setSirenState(bool on)
    {
        // A car without health counts as alive. A dead one can still have its siren turned off,
        // but not on.
        if (emergencyLight) emergencyLight.setSirenState(on && (!health || health.isAlive()));
    }

    public override SceneObject getDoorObjectForSeat(VehicleSeat seat)
    {
        var door = seat switch { VehicleSeat.Passenger => door_left, VehicleSeat.Driver => door_right, _ => null };
        return door ? door.Object : null;
    }

    public override void openDoor(CarSide side) => openDoor(side == CarSide.Left ? door_left : door_right);

    public static void openDoor(CarDoor door)
    {
        if (door) door.openDoor();
    }

    public override void onPlayerEnteredVehicle(MovementControllerTarnwick player)
    {
        // The setup comes first, since for a parked car it turns the wheels off, and the call
        // below has to have the last word.
        initCarNewIfNeeded();
        base.onPlayerEnteredVehicle(player);
        setWheelsState(true);
        setSirenState(false);               // the police may have left it on
        if (door_left) door_left.letGo();
        if (door_right) door_right.letGo();
    }

    void setupGlass(MeshRenderer pane)
    {
        var glass = pane.Object.GetAbove<CarGlass>();
        // In a copied car the cracks are a child with the pane's name, so the search for renderers
        // finds them too. They must keep their own material. This relies on the pane being handled
        // before its child, as makeCracks sets destroyedVersion.
        if (glass && glass.destroyedVersion == pane.Object) return;
        AssetRef_GlassMat.applyMatTo(pane);
        pane.CastsShadow = false;
        if (!glass) Log.Error($"ERROR - You forget to add CarGlass to {pane.Name} of {Name}");
        if (!glass || glass.Object != pane.Object) return;          // or a coarser level of the same window
        glass.makeCracks(pane.Mesh);
        glasses.Add(glass);
    }

    void setupParts()
    {
        // The sign of the limits decides which way a part opens. The boot has a jointMax of 90, so
        // a knock flips it with a positive torque; the hood has 0 and gets a negative one. The
        // left door swings to its angleMax of 90, the right one to its angleMin of -90.
        boot = setupLid("boot_ok", 0, 90);
        if (boot && !boot.Get<MeshCollider>())
            Log.Error($"[{Name}] boot_ok has no collider! It should be added by car asset postprocess");
        door_right = setupDoor("door_r", -90, 0, CarSide.Right);
        door_left = setupDoor("door_l", 0, 90, CarSide.Left);
        initPoliceLights("policeCarTopLights");
        // Both calls write emergencyLight, so if a template has both lamps, this one gets the
        // siren.
        initAmbulanceLights("ambulance_lamp");
        bump_front = setupBump("bump_front");
        bump_rear = setupBump("bump_rear");
        hood = withBox(setupLid("hood_ok", -90, 0));
    }

    CarHood setupLid(string name, int min, int max)
    {
        var lid = setupPart<CarHood>(name);
        // The hinge is made only when a knock or bullet calls for it, and reads these limits then.
        if (lid) (lid.jointMin, lid.jointMax) = (min, max);
        return lid;
    }

    CarDoor setupDoor(string name, int min, int max, CarSide side)
    {
        var door = withBox(setupPart<CarDoor>(name));
        if (door) (door.angleMin, door.angleMax, door.side) = (min, max, side);
        return door;
    }

    CarBumper setupBump(string name) => withBox(setupPart<CarBumper>(name));

    void initPoliceLights(string name) => initEmergencyLight(Object.FindDeepChild(name));
    void initAmbulanceLights(string name) => initEmergencyLight(Object.FindDeepChild(name));

    void initEmergencyLight(SceneObject lamp)
    {
        if (!lamp) return;
        emergencyLight = addPart<CarEmergencyLight>(lamp);
        // mount needs ownerVehicle, which addPart has just set, to connect the joint to the car's
        // body.
        if (!lamp.Get<FixedJoint>()) emergencyLight.mount();
    }

    /// <summary>Null where the template has no such object.</summary>
    T setupPart<T>(string name) where T : CarPart, new()
    {
        var o = Object.FindDeepChild(name);
        if (!o) return null;
        // Set before the part is added, so that its OnCreate can record this layer as the one to
        // return to after a repair.
        o.Layer = layer_vehicleParts;
        return addPart<T>(o);
    }

    T addPart<T>(SceneObject o) where T : CarPart, new()
    {
        var part = o.GetOrAdd<T>();
        part.ownerVehicle = this;
        allParts.Add(part);
        return part;
    }

    static T withBox<T>(T part) where T : CarPart
    {
        if (part) part.Object.GetOrAdd<BoxCollider>();
        return part;
    }
}

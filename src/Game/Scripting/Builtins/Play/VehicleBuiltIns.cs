/*
 * Builds the table of script functions that spawn vehicles, drive them along waypoints, aim, fire
 * and link health bars. Driving and aiming both go through a VehicleSimpleSteering component that
 * is put on the vehicle on demand; the other handlers talk to the vehicle's own parts. The Inert
 * rows at the end only check arguments.
 */
using static Pellan.Game.BuiltIn;
using static Pellan.Game.Fault;
using static Pellan.Game.Words;

namespace Pellan.Game;

/// <summary>Vehicles put into the scene, sent along waypoints, aimed and fired.</summary>
static class VehicleBuiltIns
{
    /// <summary>
    /// spawnVehicle looks its template up twice, once in the check that reports an unknown name and
    /// once in the handler. Faults joined with | share one message, and NotExactly(2) also objects
    /// to a third argument, not only to a missing one.
    /// </summary>
    public static BuiltIn[] rows =>
    [
        Finds("spawnVehicle(template, place)", a => CharacterBuiltIns.spawn(AssetRef_Vehicle.findTemplateByName(a.text(0)), a))
            .Warns(new(a => !AssetRef_Vehicle.findTemplateByName(a.text(0))), Exactly("No such veghicle - ", a => a.text(0))).Makes(),
        Does("startDrivePath(vehicle, waypoint)", a => steering(a).beginFollowWaypoints(a.part<Waypoint>(1)))
            .NeedsPart<BaseWheeledVehicle>(0),
        AimAt("aimAt", AimAtType.Simple),
        AimAt("aimAtWithRaycast", AimAtType.WithRaycast),
        Does("doFire(vehicle)", a => a.withPart<BaseVehicle>(0, x => x.doFire()))
            .Warns(FewerThan(1), "requires argument!").Warns(NoObject(0), "NULL object given!"),
        Does("setPlayerUsageLocked(vehicle, locked)", a => a.withPart<BaseVehicle>(0, x => x.bPlayerUsageLocked = a.flag(1))).WantsObject(),
        Does("linkHealthBar3D(vehicle, bar)", a => a.withPart<VehicleHealth>(0, x => a.withPart<HealthBar3DCanvas>(1, x.linkHealthBar)))
            .Warns(NotExactly(2) | NoObject(0) | NoObject(1), "requires two non-null objects"),
        Does("destroyLinkedHealthBar(vehicle)", a => a.withPart<VehicleHealth>(0, x => x.destroyHealthBar()))
            .Warns(NotExactly(1) | NoObject(0), "requires object"),

        .. Each("getSubNodePositionLocal getSubNodePositionWorld getSubNodeDirectionLocal getSubNodeDirectionWorld getCarSit", name =>
            Inert(name).Warns(NoList, " requires argument").Warns(FewerThan(2), "requires at least 2 arguments")
                .Warns(NoObject(0), Spaced("first argument should be go"))),
        Inert("setVehicleDriver").Warns(FewerThan(2), "requires two arguments!")
            .Warns(Absent(0), "NULL first object given!").Warns(Absent(1), "NULL second object given!")
            .Warns(NoObject(0), "NULL first object given!").Warns(NoObject(1), "NULL second object given!"),
    ];

    /// <summary>
    /// Both aiming functions differ only in the AimAtType. An object without a BaseWheeledVehicle
    /// is skipped before the handler can put steering on it.
    /// </summary>
    static BuiltIn AimAt(string name, AimAtType type) => Does(name + "(tank, target)", a => steering(a).beginAimAt(a.sceneObject(1), type))
        .Warns(FewerThan(2), "requires two arguments!").Warns(NoObject(0), "NULL object given!")
        .Skips(NoPart<BaseWheeledVehicle>(0)).NeedsObject(1);

    /// <summary>
    /// Changes the object: the first order adds the component and later ones reuse it. Call it only
    /// behind a row's check for BaseWheeledVehicle.
    /// </summary>
    static VehicleSimpleSteering steering(Arguments a) => a.sceneObject(0).GetOrAdd<VehicleSimpleSteering>();
}

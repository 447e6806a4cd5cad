using static Pellan.Game.BuiltIn;
using static Pellan.Game.Fault;
using static Pellan.Game.Words;

namespace Pellan.Game;

/// <summary>Vehicles put into the scene.</summary>
static class VehicleBuiltIns
{
    public static BuiltIn[] rows =>
    [
        Finds("spawnVehicle(template, place)", a => CharacterBuiltIns.spawn(AssetRef_Vehicle.findTemplateByName(a.text(0)), a))
            .Warns(new(a => !AssetRef_Vehicle.findTemplateByName(a.text(0))), Exactly("No such veghicle - ", a => a.text(0))).Makes(),

        .. Each("getSubNodePositionLocal getSubNodePositionWorld getSubNodeDirectionLocal getSubNodeDirectionWorld getCarSit", name =>
            Inert(name).Warns(NoList, " requires argument").Warns(FewerThan(2), "requires at least 2 arguments")
                .Warns(NoObject(0), Spaced("first argument should be go"))),
        Inert("setVehicleDriver").Warns(FewerThan(2), "requires two arguments!")
            .Warns(Absent(0), "NULL first object given!").Warns(Absent(1), "NULL second object given!")
            .Warns(NoObject(0), "NULL first object given!").Warns(NoObject(1), "NULL second object given!"),
    ];
}

/*
 * Builds the table of script functions about the player, his items and pickups. The rows for the
 * local player, givePlayerItem and setPickUpHandler reach the game, the first two through the
 * MovementControllerTarnwick singleton. All other rows are Inert: they check arguments and at most
 * name a fixed result, so giving or taking gold changes nothing here.
 */
using static Pellan.Game.BuiltIn;
using static Pellan.Game.Fault;
using static Pellan.Game.Words;

namespace Pellan.Game;

/// <summary>The player, what he is given, and what he picks up. No script reaches his coins through these.</summary>
static class PlayerBuiltIns
{
    /// <summary>
    /// Holds the test, not its answer: the singleton is looked up whenever the fault is tried, so a
    /// player who appears or goes later is noticed. The arguments play no part.
    /// </summary>
    static readonly Fault NoPlayer = new(_ => !MovementControllerTarnwick.Singleton);

    /// <summary>
    /// Both lookups of the local player read player.Object, which needs a player, hence the
    /// NoPlayer check with Null as the answer. Absent and NoObject are separate checks: the first
    /// is for an argument that is missing, the second for one with no scene object behind it, and
    /// the messages differ accordingly.
    /// </summary>
    public static BuiltIn[] rows =>
    [
        .. Each("getLocalPlayer() getLocalPlayerCharacter()", signature => Finds(signature, _ => player.Object)
            .Warns(NoPlayer, Exactly("MovementControllerTarnwick is NULL"), Null)),
        Does("givePlayerItem(name, count?)", givePlayerItem).Needs(NoPlayer, "there is no player"),
        Does("setPickUpHandler(object, function)", setPickUpHandler).WantsObject().NeedsFunction(1),

        .. Each("getItemCount hasItem", name => Inert(name, Zero).Errs(AnyAbsent(2), "requires 2 arguments")),
        Inert("hasWeapon", Zero).WantsObject(),
        Inert("getCurPlayer").WantsList().Warns(EmptyList, "at least1 args needed").WantsObject(),
        Inert("takeFunds", Zero).WantsList().Warns(FewerThan(3), "at least 3 args needed").WantsObject(),
        Inert("giveItem").WantsList().Warns(FewerThan(2), "at least 2 args needed").Warns(Absent(0), "NULL object given"),
        .. Each("giveAmmoFor giveAmmo", name => Inert(name).WantsList().Warns(FewerThan(3), "requires 3 args")
            .Warns(Absent(0), "NULL object given").Warns(Absent(1), "NULL arg1 given").Warns(Absent(2), "NULL arg2 given").WantsObject()),
        Inert("spawnWeapon", Null).Warns(Absent(0), "NULL name given"),
        Inert("destroyPlayerCharacter").Warns(EmptyList, Named(": requires 1 arg")).Warns(NoObject(0), Named(": NULL object given")),
        Inert("detachPlayerCharacter").Warns(EmptyList, "requires 1 arg").WantsObject(),
        Inert("getPlayerItemCount").Warns(NoList, "got NULL arguments").Warns(EmptyList, "requires one argument")
            .Warns(Absent(0), "got NULL argument"),
        Inert("clearContainer").Warns(NoList, "got NULL arguments").Warns(EmptyList, "requires one argument (at least)")
            .Warns(NoObject(0), "got NULL SceneObject"),
        Inert("addItemToContainer").Warns(NoList, "got NULL arguments").Warns(FewerThan(2), "requires two arguments (at least)")
            .Warns(NoObject(0), "got NULL SceneObject"),
        .. Each("getControlledCharacter selectLocalPlayerCharacter giveAll", name => Inert(name)
            .Warns(NoList, "arguments given NULL !").Warns(EmptyList, "requires 1 argument !")
            .Warns(Absent(0), "[first argument] requires sceneobject, given NULL !").Warns(NoObject(0), "given sceneobject is null!")),
        Inert("selectPlayerCharacter").Warns(NoList, "arguments given NULL !").Warns(FewerThan(2), "requires 2 argument !")
            .Warns(Absent(0), "[first argument] requires sceneobject, given NULL !")
            .Warns(Absent(1), "[second argument] requires sceneobject, given NULL !")
            .Warns(NoObject(0) | NoObject(1), "given sceneobject is null!"),
        .. Each("getItemType getActiveItem getItemSprite getItemLabel", name => Inert(name).WantsObject()),
        Inert("setItemCount").Warns(FewerThan(2), "requires two arguments").WantsObject()
            .Warns(Absent(1), "second argument should be count"),
        Inert("findHotbarItemByName").Warns(Absent(0), "requires NON-null arg").Warns(NoText(0), "requires NON-null object"),
        Inert("getGold", Zero).Also("getGoldCount"),
        Inert("giveGold").Warns(Absent(0), Exactly("Requires one argument.")),
        Inert("tryTakeGold", Zero).Warns(Absent(0), Exactly("Requires one argument.")),
    ];

    /// <summary>
    /// Read from the singleton at each use and not kept, so it can be empty. Code that uses it
    /// relies on the NoPlayer check of its row.
    /// </summary>
    static MovementControllerTarnwick player => MovementControllerTarnwick.Singleton;

    static void givePlayerItem(Arguments a)
    {
        // An unknown name gives no item and only logs a warning. The count is argument 1 and falls
        // back to 1, so a call with just a name adds one item.
        var item = ItemDef.findDefForName(a.text(0));
        if (item) player.addItem(item.type, a.whole(1, 1));
        else Log.Warning($"Function_givePlayerItem: Failed to find item {a.text(0)}");
    }

    /// <summary>
    /// Sets the function on a Weapon and on a PickupSimple independently; an object with both parts
    /// gets it on both. The row has already asked for an object and for a function in argument 1.
    /// </summary>
    static void setPickUpHandler(Arguments a)
    {
        a.withPart<Weapon>(0, x => x.setOnPlayerPickup(a.function(1)));
        a.withPart<PickupSimple>(0, x => x.setOnPlayerPickup(a.function(1)));
    }
}

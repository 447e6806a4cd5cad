/*
 * Builds the table of script functions for leaving the map and for reacting to the player. The
 * three Does rows carry a handler; the Inert rows name only a result, where they have one, and the
 * checks on their arguments. Two helpers add the checks that several rows share, and a row may
 * chain more behind them. The table is an expression-bodied property, so each read builds new
 * rows.
 */
using static Pellan.Game.BuiltIn;
using static Pellan.Game.Fault;
using static Pellan.Game.Words;

namespace Pellan.Game;

/// <summary>The way out of the map, and the functions that run when the player enters or uses something.</summary>
static class MapBuiltIns
{
    const string NoFirst = "requires NON-null arg [0]";

    /// <summary>
    /// The names in one Each string share a lambda and so get the same result and checks.
    /// setOnPlayerUse takes its TriggerUse directly and therefore demands that part, while
    /// setOnPlayerEnter tries several kinds and demands only an object and a function.
    /// </summary>
    public static BuiltIn[] rows =>
    [
        Does("exitToMainMenu()", _ => UIPauseMenu.goToMainMenuINTERNAL()).Leaves(),
        Does("setOnPlayerEnter(object, function)", setOnPlayerEnter).WantsObject().NeedsFunction(1),
        Does("setOnPlayerUse(object, function)", a => a.part<TriggerUse>(0).setOnPlayerUse(a.function(1)))
            .WantsNonNullObject().NeedsPart<TriggerUse>(0).NeedsFunction(1),

        .. Each("isBackgroundMap getElapsedTimeSinceMapPostSpawn", name => Inert(name, Zero)),
        .. Each("getBundlesServerName getCurrentMapName", name => Inert(name, EmptyText)),
        .. Each("restartCurrentMap setRequestedSceneName setAutoGameEndingEnabled setRandomItemsSpawnShowerEnabled", name => Inert(name)),
        Inert("setGameMode").Errs(FewerThan(1), "requires one argument"),
        Inert("loadMap").WantsList().Warns(EmptyList, "req 1 arg").Warns(Absent(0), "NULL str given"),
        Inert("startControl").Warns(FewerThan(2), "requires at least 2 arguments")
            .Warns(new(a => a[0]?.type != ValueType.SVMObject), "first argument should be SVMObject")
            .Warns(NoObject(0), "first argument should be an existing object (CharacterControl)"),
        Inert("setGlobalInventorySystemType").WantsList().Warns(Absent(0), "NULL object given"),
        MenuBuiltIns.ObjectAndSecond(Inert("setMoveType")),
        .. Each("setOnPlayerBuild setOnPlayerActiveItemChange", name => Inert(name).Warns(Absent(0), "NULL object given")),
        ObjectAndTwo("setPlayerBind").Warns(NoText(1), "requires NON-null object [1]"),
        ObjectAndTwo("addCustomInteraction"),
        Inert("destroyCustomInteractionByInteractionStr").Warns(FewerThan(2), "requires 2 args").WantsArgument(0).WantsArgument(1)
            .Warns(NoObject(0), NoFirst),
        Inert("getRandomSpawnOfType").Warns(FewerThan(1), "requires 1 arg").WantsArgument(0),
        .. Each("setMaxAllowedAutoAimDist enableExamine", name => Inert(name).WantsNonNullObject()),
        TwoWithStack(Inert("setDisabledForPlayers")).Errs(NoObject(0), WithStack("requires GO, check ")),
        TwoWithStack(Inert("isObjectInsideAnyOfTeamBaseAreasXZ", Zero)).Errs(Absent(1), WithStack("requires name, check "))
            .Skips(NoObject(0)),
    ];

    /// <summary>
    /// Asks for the count before the single arguments. setPlayerBind adds its own check for text in
    /// argument 1 behind these.
    /// </summary>
    static BuiltIn ObjectAndTwo(string name) =>
        Inert(name).Warns(FewerThan(3), "requires 3 args").WantsArgument(0).WantsArgument(1).WantsArgument(2).Warns(NoObject(0), NoFirst);

    /// <summary>
    /// Takes a finished row, not a name, so the caller still chooses the result:
    /// isObjectInsideAnyOfTeamBaseAreasXZ passes one with Zero. What a missing scene object means
    /// is also left to the caller, as one row reports it and the other skips it.
    /// </summary>
    static BuiltIn TwoWithStack(BuiltIn row) => row.Errs(NoList, WithStack("requires GO, check "))
        .Errs(FewerThan(2), WithStack("requires two arguments, check ")).Errs(Absent(0), WithStack("requires GO, check "));

    /// <summary>
    /// The three calls don't exclude one another, so the function goes to each of these parts that
    /// the object has.
    /// </summary>
    static void setOnPlayerEnter(Arguments a)
    {
        a.withPart<TriggerBase>(0, x => x.setOnPlayerTriggerEnter(a.function(1)));
        a.withPart<TriggerVehicle>(0, x => x.setOnPlayerTriggerEnter(a.function(1)));
        a.withPart<BaseVehicle>(0, x => x.setOnPlayerEnter(a.function(1)));
    }
}

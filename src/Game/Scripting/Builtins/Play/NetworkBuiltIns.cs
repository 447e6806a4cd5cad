/*
 * Keeps scripts written for servers and crafting running by declaring the functions they call.
 * Only createRecipesList and createRecipe make something, a new scene object named after argument
 * 0; the other rows are Inert and hold just names and argument checks.
 */
using static Pellan.Game.BuiltIn;
using static Pellan.Game.Fault;

namespace Pellan.Game;

/// <summary>Servers and crafting. The game has neither; scripts that were written for them run on.</summary>
static class NetworkBuiltIns
{
    /// <summary>
    /// Where AnyAbsent follows FewerThan, both carry the same number, 2 for the server calls and 3
    /// for the history entry, so the count is asked for before the arguments within it. Change the
    /// two together.
    /// </summary>
    public static BuiltIn[] rows =>
    [
        Finds("createRecipesList(name)", a => new SceneObject(a.text(0))).Makes(),
        Finds("createRecipe(name, unused...)", a => new SceneObject(a.text(0))).Makes(),

        .. Each("runServerFunction runClientFunction", name =>
            Inert(name).WantsList().Warns(FewerThan(2), "ust have at least 2 args").Warns(AnyAbsent(2), "NULL arrg given").WantsObject()),
        .. Each("isServerRunning isClientSide isClientConnectedToServer createServer destroyServer disconnectFromGame",
            name => Inert(name)),
        Inert("addNetServerHistoryEntry_DaysAgo").WantsList().Warns(FewerThan(3), "requires 3 arguments")
            .Warns(AnyAbsent(3), "NULL arg given"),
        .. Each("registerConnectRequestUserInfo_Float registerConnectRequestUserInfo_String registerConnectRequestUserInfo_Integer",
            name => Inert(name).Warns(Absent(0), "requires NON-null object")),
        Inert("getNetworkedID").WantsNonNullObject(),
        .. Each("addRecipe buildRecipesListCategories setRecipeCategory setRequiredWorkBenchKind setIngredient setRequiredTool",
            name => Inert(name)),
        Inert("findCraftMenuItemEntry").Warns(Absent(0), "requires NON-null arg"),
    ];
}

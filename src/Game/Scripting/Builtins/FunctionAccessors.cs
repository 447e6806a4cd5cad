/*
 * Joins the rows of the families into one list and makes from it the lookup that maps a function's
 * name to the call method of its BuiltIn.
 */
namespace Pellan.Game;

/// <summary>The functions that scripts call besides their own. Each family is a table in a file of its own.</summary>
public static partial class FunctionAccessors
{
    /// <summary>
    /// Static fields are initialised in textual order, so this has to stay above api, which would
    /// otherwise read null and throw.
    /// </summary>
    public static readonly BuiltIn[] list =
    [
        .. FlowBuiltIns.rows, .. TextBuiltIns.rows, .. MathBuiltIns.rows, .. ArrayBuiltIns.rows, .. StreamBuiltIns.rows,
        .. StorageBuiltIns.rows, .. TimerBuiltIns.rows, .. MemberBuiltIns.rows, .. DownloadBuiltIns.rows, .. PlatformBuiltIns.rows,

        .. CreationBuiltIns.rows, .. SearchBuiltIns.rows, .. HierarchyBuiltIns.rows, .. PlacementBuiltIns.rows, .. MoverBuiltIns.rows,
        .. ComponentBuiltIns.rows, .. MaterialBuiltIns.rows,

        .. MessageBuiltIns.rows, .. MenuBuiltIns.rows, .. LayoutBuiltIns.rows, .. LookBuiltIns.rows, .. HintBuiltIns.rows,

        .. CharacterBuiltIns.rows, .. HealthBuiltIns.rows, .. PlayerBuiltIns.rows, .. MapBuiltIns.rows, .. VehicleBuiltIns.rows,
        .. EventBuiltIns.rows, .. CinematicBuiltIns.rows, .. AdBuiltIns.rows, .. NetworkBuiltIns.rows,
    ];

    /// <summary>
    /// An alias gets an accessor of its own but shares the row's call: setLayoutElementMinH runs
    /// the same checks as setLayoutElementMinHeight and reports under that longer name.
    /// </summary>
    public static readonly FunctionAccessorManager api =
        new(list.SelectMany(row => row.names.Select(name => new FunctionAccessor(name, row.call))));
}

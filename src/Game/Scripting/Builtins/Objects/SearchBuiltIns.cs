/*
 * Builds the table of script functions that look for objects by name, tag or component kind, in
 * the whole scene or below one object. Rows made with Finds give one object and rows made with
 * Lists give several. OneArgument, Deep and InChildren wrap a finished row with the checks its
 * family shares. Work is accounted for in two ways: walks below an object carry a fixed cost on
 * the row, while allNamed and allOfKind charge the script thread by the number of hits.
 */
using static Pellan.Game.BuiltIn;
using static Pellan.Game.Fault;
using static Pellan.Game.Words;

namespace Pellan.Game;

/// <summary>Objects by name, tag or kind of component: in the whole scene, or below an object.</summary>
static class SearchBuiltIns
{
    /// <summary>
    /// Flat cost given through Costs to the rows that walk below an object, whatever the number of
    /// objects found.
    /// </summary>
    const int WorkOfAWalk = 200;

    /// <summary>
    /// findSceneObjects gives an empty list when nothing matches, but findSceneObjectsByName gives
    /// null, so scripts can tell the two apart. findInActiveObjectByName takes the first match,
    /// active or not, and turns to Templates if the list is empty. getRandomObjectOfType tests for
    /// an empty list before it picks.
    /// </summary>
    public static BuiltIn[] rows =>
    [
        OneArgument(Finds("findSceneObjectByName(name)", a => World.Find(a.text(0)))),
        Lists("findSceneObjects(name)", a => activeNamed(a.text(0))),
        OneArgument(Lists("findSceneObjectsByName(name)", a => activeNamed(a.text(0)) is { Count: > 0 } found ? found : null)),
        Finds("findSceneObjectsWithTag(tag)", a => World.WithTag(a.text(0))),
        Finds("findInActiveObjectByName(name)", a => allNamed(a.text(0)) is [var first, ..] ? first : Templates.Find(a.text(0)))
            .WantsList().Warns(EmptyList, "not enough args").Warns(Absent(0), "NULL object given"),

        Finds("findChild(object, name)", a => a.sceneObject(0).Child(a.text(1)))
            .Errs(Absent(0), WithStack("requires GO, check ")).Errs(FewerThan(2), WithStack("requires two arguments, check "))
            .Errs(Absent(1), WithStack("requires name, check ")).Skips(NoObject(0)),
        Deep(Finds("findDeepChild(object, name)", a => a.sceneObject(0).FindDeepChild(a.text(1))), "requires name"),
        Deep(Lists("findDeepChildren(object, name, names...)", findDeepChildren), "requires  at least one name"),
        InChildren(Lists("getComponentsInChildren(object, kind, inactiveToo?)", withKindBelow)),
        InChildren(Finds("findFirstComponentSceneObjectInChildren(object, kind, inactiveToo?)", a => withKindBelow(a).FirstOrDefault())),

        Finds("findFirstWithComponent(kind)", a => GetTypeHelper.isOwn(kindOf(a)) && World.First(kindOf(a)) is var x && x ? x.Object : null)
            .Errs(NoType(0), Exactly("Type ", a => $"{a.text(0)} is not known.")),
        OneArgument(Lists("findSceneObjectsWithComponent(kind)", a => allOfKind(a).Select(x => x.Object))).WantsType(0),
        OneArgument(Finds("getRandomObjectOfType(kind)", a => allOfKind(a) is [_, ..] all ? Rng.Pick(all).Object : null))
            .WantsType(0),

        OneArgument(Inert("findFirstConstructableWithType")),
        OneArgument(Inert("findSceneObjectByNetworkEntityID")),
        OneArgument(Inert("findSceneObjectsWithSpecificGOD", () => ScriptValue.from(new List<ScriptValue>()))),
        Inert("findFirstCharacterGODNameHumanoidAbleToCarryWeapons", EmptyText),
    ];

    /// <summary>
    /// Puts the checks on a row that is already built and returns it, so more can be chained after
    /// it, as WantsType(0) is.
    /// </summary>
    public static BuiltIn OneArgument(BuiltIn row) =>
        row.Warns(NotExactly(1), "requires one argument").Warns(Absent(0), "given argument is NULL");

    /// <summary>
    /// The text for a missing name is passed in because findDeepChildren takes several names and
    /// words it differently.
    /// </summary>
    static BuiltIn Deep(BuiltIn row, string noName) => row.Costs(WorkOfAWalk)
        .Errs(Absent(0), "requires GO").Errs(FewerThan(2), "requires two arguments").Errs(Absent(1), noName).Skips(NoObject(0));

    /// <summary>
    /// WantsType(1) matters to withKindBelow, which uses the type found for argument 1 without
    /// testing it.
    /// </summary>
    static BuiltIn InChildren(BuiltIn row) => row.Costs(WorkOfAWalk)
        .Warns(NoList, "arguments given NULL !").Warns(FewerThan(2), "requires two arguments !")
        .Warns(Absent(0), "[first argument] requires go, given NULL !").Warns(Absent(1), "[second argument] requires string, given NULL !")
        .Warns(NoObject(0), "given sceneobject is null!").WantsType(1);

    /// <summary>
    /// Reads the kind from argument 0; the searches below an object have theirs in argument 1 and
    /// look it up themselves.
    /// </summary>
    static Type kindOf(Arguments a) => GetTypeHelper.GetType(a.text(0));
    /// <summary>
    /// The filter runs after allNamed has charged, so inactive matches cost the script as much as
    /// active ones.
    /// </summary>
    static List<SceneObject> activeNamed(string name) => allNamed(name).FindAll(x => x.Active);

    /// <summary>Inactive ones and templates included.</summary>
    public static List<SceneObject> allNamed(string name)
    {
        var all = World.AllNamed(name);
        // Charged after the search, since the count is known only then: 30 matches cost 300, none
        // cost nothing.
        ScriptThread.charge(all.Count * 10);
        return all;
    }

    static List<Component> allOfKind(Arguments a)
    {
        var all = World.All(kindOf(a));
        // Same rate as for names. findFirstWithComponent asks World.First directly and so does not
        // pass through this charge.
        ScriptThread.charge(all.Count * 10);
        return all;
    }

    /// <summary>
    /// Takes each name from argument 1 onward and joins the results in that order, leaving out null
    /// names. Nothing removes repeats, so a name given twice lists its objects twice.
    /// </summary>
    static IEnumerable<SceneObject> findDeepChildren(Arguments a) =>
        a.values[1..].Where(name => name != null).SelectMany(name => a.sceneObject(0).FindDeepChildren(name.getStringValue()));

    /// <summary>
    /// Subclasses of the kind count too. The result has one entry per matching component, so an
    /// object that carries two of them appears twice.
    /// </summary>
    static IEnumerable<SceneObject> withKindBelow(Arguments a) =>
        a.sceneObject(0).GetAllBelow<Component>(a.flag(2)).Where(GetTypeHelper.GetType(a.text(1)).IsInstanceOfType).Select(x => x.Object);
}

/*
 * Lets scripts walk and reorder the children of an object, switch and destroy objects, and hide or
 * show scenes by name. The rows that read children go through childrenOf, which sees direct
 * children only. Both destroying rows come from Destroys, which runs one loop over different
 * targets. The list of hidden scenes belongs to HiddenScenes; hideScene is turned down once that
 * list reaches its limit.
 */
using static Pellan.Game.BuiltIn;
using static Pellan.Game.Fault;
using static Pellan.Game.Words;

namespace Pellan.Game;

/// <summary>Children and their order; objects switched on, off and destroyed.</summary>
static class HierarchyBuiltIns
{
    /// <summary>
    /// In getChild the casts to uint let one comparison catch both ends of the range: -1 becomes
    /// 4,294,967,295, above any count, and with 3 children only 0 to 2 pass. That check reads the
    /// children itself, so it belongs after the one for a null object. getFirstChild and
    /// getLastChild need no such check, as they give null for an object without children.
    /// </summary>
    public static BuiltIn[] rows =>
    [
        Gives("getSibilingIndex(object)", a => a.sceneObject(0).SiblingIndex)
            .Errs(FewerThan(1), "requires one argument").Skips(NoObject(0)),
        Does("setSibilingIndex(object, index)", a => a.sceneObject(0).SiblingIndex = a.whole(1)).Errs(FewerThan(2), "requires 2 arguments")
            .Errs(Absent(0), "first argument is NULL").Errs(NoObject(0), "first argument should have a transform"),
        Does("setAsFirstSibling(object)", a => a.sceneObject(0).SetFirst()).Skips(NoObject(0)),
        Does("setAsLastSibling(object)", a => a.sceneObject(0).SetLast()).Skips(NoObject(0)),
        Gives("getChildCount(object)", a => childrenOf(a).Count).WantsNonNullObject(),
        Finds("getChild(object, index)", a => childrenOf(a)[a.whole(1)]).Warns(FewerThan(2), "requires NON-null object and indx")
            .WantsNonNullObject().Warns(Absent(1), "requires valid index")
            .Warns(new(a => (uint)a.whole(1) >= (uint)childrenOf(a).Count), "child index out of range"),
        Lists("getChildrenOf(object)", childrenOf).WantsNonNullObject(),
        Finds("getFirstChild(object)", a => childrenOf(a).FirstOrDefault()).Warns(NotExactly(1), "NULL args given").WantsObject(),
        Finds("getLastChild(object)", a => childrenOf(a).LastOrDefault()).Warns(NotExactly(1), "NULL args given").WantsObject(),
        Tells("isActiveInHierarchy(object?)", a => a.sceneObject(0) && a.sceneObject(0).Active),
        Does("setSceneObjectActive(object, on)", a => a.sceneObject(0).SetActive(a.flag(1))).Costs(200)
            .Errs(NoList, WithStack("requires GO, check ")).Errs(FewerThan(2), WithStack("requires two arguments, check "))
            .Errs(NoObject(0), WithStack("requires GO, check ")),
        Destroys("destroySceneObject", o => [o]),
        Destroys("destroyChildren", o => o.Children),
        Does("hideScene(name)", a => HiddenScenes.hideScene(a.text(0))).Warns(Absent(0), "requires 1 arguments!")
            .Needs(new(_ => HiddenScenes.list.Count >= ScriptLimits.Names), "too many scenes are hidden already").Costs(1_000),
        Does("showScene(name)", a => HiddenScenes.showScene(a.text(0))).Warns(Absent(0), "requires 1 arguments!").Costs(1_000),

        .. Each("setParent setParentAndSetIdentityPosRotScale", name => Inert(name).WantsList().Warns(FewerThan(2), "requires 2 arguments")
            .Warns(Absent(0), "NULL arg given").WantsObject()
            .Warns(Absent(1), "NULL arg 2 given").Warns(NoObject(1), "NULL object 2 given")),
    ];

    /// <summary>
    /// Fails on a missing object, so a row that uses it has to check argument 0 first.
    /// </summary>
    static IReadOnlyList<SceneObject> childrenOf(Arguments a) => a.sceneObject(0).Children;

    /// <summary>
    /// The name serves for both the signature and the log message, and targetsOf picks either the
    /// object itself or its children.
    /// </summary>
    static BuiltIn Destroys(string name, Func<SceneObject, IReadOnlyList<SceneObject>> targetsOf) => Does($"{name}(object, seconds?)", a =>
    {
        // Leaving the time out is fine, but passing null for it is logged. The objects are
        // destroyed in either case.
        if (a.count > 1 && !a.has(1)) Log.Error($"Function_{name}: time argument is NULL");
        var targets = targetsOf(a.sceneObject(0));
        // The whole batch is charged before the first object goes: 30 children cost 300, a single
        // object 10.
        ScriptThread.charge(targets.Count * 10);
        foreach (var o in targets) Destroy(o, a.number(1));
    }).Warns(Absent(0), "No sceneobject.").Errs(NoObject(0), "No sceneobject.");
}

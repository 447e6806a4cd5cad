/*
 * Lets scripts find, add and switch the components of an object. getComponent and addComponent
 * handle a few kinds by name through the object's handle; for other names addComponent looks up a
 * type and sends each target to add, which charges the script and holds the limit on components.
 * The checks on the rows matter to the methods below, which use handles and objects without
 * testing them again.
 */
using static Pellan.Game.BuiltIn;
using static Pellan.Game.Fault;
using static Pellan.Game.Words;

namespace Pellan.Game;

/// <summary>The components of an object: found, added, and switched on and off.</summary>
static class ComponentBuiltIns
{
    const string NotAnObject = "first argument should be an object";
    /// <summary>
    /// An object with 255 components can still get one from add; at 256 it is refused.
    /// </summary>
    const int MostComponents = 256;

    public static BuiltIn[] rows =>
    [
        Gives("getComponent(object, kind)", a => getComponent(a.handle(0), a.text(1))).Warns(FewerThan(2), "requires 2 arguments")
            .Errs(Absent(0), Named($" - {NotAnObject}")).Errs(NoHandle(0), Named($" - {NotAnObject}"), Null),
        Gives("addComponent(objectOrArray, kind)", addComponent).Errs(FewerThan(2), Named($" - {NotAnObject}, second type name"))
            .Errs(NoHandle(0), Named($" - {NotAnObject}")).Makes(),
        Does("ensureHasRigidBody(object)", a => a.handle(0).addRigidbody()).Errs(NoHandle(0), Dashed(NotAnObject)),
        Gives("addOrGetRigidbody(object)", a => ScriptValue.from(a.handle(0).addRigidbody())).Errs(NoHandle(0), Dashed(NotAnObject)),
        Does("setColliderEnabled(object, on)", a => a.withPart<Collider>(0, x => x.Enabled = a.flag(1))).WantsObject(),
        Does("disableColliders(object)", a => switchColliders(a.sceneObject(0), false)).WantsNonNullObject(),
        Does("enableColliders(object)", a => switchColliders(a.sceneObject(0), true)).WantsNonNullObject(),
        Does("setColliderTriggerFlag(object, on)", a => a.withPart<Collider>(0, x => x.Trigger = a.flag(1)))
            .Warns(NotExactly(2), "requires two arguments").Warns(AnyAbsent(2), "requires two non-null arguments")
            .Warns(NoObject(0), "requires SceneObject"),
        Does("setComponentEnabled(object, kind, on)", setComponentEnabled)
            .Warns(NotExactly(3), "requires three arguments").Warns(AnyAbsent(3), "requires three non-null arguments")
            .Warns(NoObject(0), "requires SceneObject").WantsType(1),

        Inert("makeSureHasConvexMeshCollider").WantsObject(),
    ];

    /// <summary>
    /// Names must match exactly, case included; any other kind is logged and answered with Null().
    /// </summary>
    static ScriptValue getComponent(SVMObjectAccessor handle, string kind)
    {
        switch (kind)
        {
            case "MeshRenderer": return ScriptValue.from(handle.getMeshRenderer());
            case "Text": return ScriptValue.from(handle.getText());
            case "Image": return ScriptValue.from(handle.getImage());
            case "Button": return ScriptValue.from(handle.getButton());
        }
        Log.Error($"Unknown component class {kind}");
        return Null();
    }

    /// <summary>
    /// The three kinds named here hand the new component back to the script. Any other kind ends in
    /// null, even when it was added.
    /// </summary>
    static ScriptValue addComponent(Arguments a)
    {
        switch (a.text(1))
        {
            case "MeshRenderer": return new(a.handle(0).addMeshRenderer());
            case "Rigidbody": return ScriptValue.from(a.handle(0).addRigidbody());
            case "Button": return ScriptValue.from(a.handle(0).addButton());
        }
        var kind = GetTypeHelper.GetType(a.text(1));
        // Abstract types are refused because Activator.CreateInstance cannot make them. The first
        // argument may be an array, which is copied before the loop so that the walk has a fixed
        // list; if it is none, a list with just that argument takes its place.
        if (kind is null or { IsAbstract: true }) Log.Error($"addComponent {a.text(1)} is not known.");
        else foreach (var target in a.array(0)?.ToArray() ?? [a[0]]) add(target?.getSceneObject(), kind);
        return null;
    }

    /// <summary>A further one, whether or not the object has one of this kind.</summary>
    public static void add(SceneObject o, Type kind)
    {
        // An array from a script can hold nulls or values without a scene object; they are passed
        // over at no charge.
        if (!o) return;
        // Charged before the limit is tested, so a refused attempt costs the same as a successful
        // one.
        ScriptThread.charge(50);
        if (o.Components.Count < MostComponents) o.Attach((Component)Activator.CreateInstance(kind));
        else Log.Error($"Script: {o.Name} has {MostComponents} components already");
    }

    /// <summary>
    /// Switches each collider on the object itself and leaves those of its children alone.
    /// </summary>
    static void switchColliders(SceneObject o, bool on)
    {
        for (int i = 0; i < o.Components.Count; i++)
            if (o.Components[i] is Collider collider) collider.Enabled = on;
    }

    static void setComponentEnabled(Arguments a)
    {
        var component = a.sceneObject(0).Get(GetTypeHelper.GetType(a.text(1)));
        // Renderers pass whatever their type, and other components only if GetTypeHelper counts
        // their type as its own. A component that is not on the object ends in the same warning.
        if (component && (component is Renderer || GetTypeHelper.isOwn(component.GetType()))) component.Enabled = a.flag(2);
        else Log.Warning($"Component {a.text(1)} + not supported");
    }
}

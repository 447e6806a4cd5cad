/*
 * Builds the one table of properties that every SVMObjectAccessor is asked for first, before the
 * table of its own kind. The entries hold no state: each call resolves the handle to its scene
 * object, or to a collider for the bounds. Small factories make the entries, and those for vectors
 * also add one entry per axis. Without an object, writes do nothing and reads give a zero, an
 * empty value or null.
 */
using System.Numerics;
using static Pellan.Game.ClassAccessor<Pellan.Game.SVMObjectAccessor>;
using Property = Pellan.Game.ClassAccessor<Pellan.Game.SVMObjectAccessor>;

namespace Pellan.Game;

/// <summary>The properties that every object of a script has. A write of o.position.x arrives as the property "position.x".</summary>
public static class CommonAccessors
{
    /// <summary>
    /// position and origin are the same value. Only eulerAngles is written through turn. The
    /// entries at the end without getter or setter still claim their names: they read as null and
    /// swallow writes, and the lookup does not go on to the object's own properties.
    /// </summary>
    public static readonly ClassAccessorManager<SVMObjectAccessor> api = new(
    [
        .. WithAxes("position", o => o.Position, (o, v) => o.Position = v),
        .. WithAxes("origin", o => o.Position, (o, v) => o.Position = v),
        .. WithAxes("localPosition", o => o.LocalPosition, (o, v) => o.LocalPosition = v),
        .. WithAxes("localScale", o => o.LocalScale, (o, v) => o.LocalScale = v),
        .. WithAxes("eulerAngles", o => o.EulerAngles, turn, zeroWithoutObject: true),
        .. WithAxes("localEulerAngles", o => o.LocalEulerAngles, (o, v) => o.LocalEulerAngles = v, zeroWithoutObject: true),
        OfObject("forward", o => o.Forward, (o, v) => o.Forward = v),
        OfObject("right", o => o.Right, (o, v) => o.Right = v),
        OfObject("up", o => o.Up, (o, v) => o.Up = v),

        Always("minX", Box(b => new(b.Min.X)), (_, _) => Log.Warning("This is read only.")),
        new("minY", Box(b => new(b.Min.Y))),
        new("minZ", Box(b => new(b.Min.Z))),
        new("maxX", Box(b => new(b.Max.X))),
        new("maxY", Box(b => new(b.Max.Y))),
        new("maxZ", Box(b => new(b.Max.Z))),
        new("min", Box(b => new(b.Min))),
        new("max", Box(b => new(b.Max))),

        Always("classname", x => new(x.getClassName()), (_, _) => Log.Warning("You can't set classname")),
        Always("name", x => new(x.getName()), setName),
        Value("layer", x => new(x.getSceneObject() is var o && o ? o.Layer : 0f), (x, value) => withObject(x, o =>
            o.Layer = value.type == ValueType.String ? Layers.Number(value.getStringValue()) : value.getIntValue())),
        Value("tag", x => new(x.getSceneObject() is var o && o ? o.Tag : ""),
            (x, value) => withObject(x, o => o.Tag = value.getStringValue())),

        Value("parent", x => valueOf(x.getSceneObject() is var o && o ? o.Parent : null), setParent),
        new("childCount", x => new(x.getSceneObject() is var o && o ? o.Children.Count : 0f)),
        Value("firstChild", x => valueOf(x.getSceneObject() is var o && o ? o.Children.FirstOrDefault() : null), setFirstChild),

        Contact("onCollisionEnter", (o, name) => o.setOnCollisionEnter(name)),
        Contact("onCollisionExit", (o, name) => o.setOnCollisionExit(name)),
        Contact("onTriggerEnter", (o, name) => o.setOnTriggerEnter(name)),
        Contact("onTriggerExit", (o, name) => o.setOnTriggerExit(name)),

        new("target", _ => new()),
        new("godPath"),
        new("leader"),
        new("bulletHitRagdollChancePercent"),
    ]);

    /// <summary>The player then looks straight ahead.</summary>
    public static void turn(SceneObject o, Vector3 angles)
    {
        // For a player only the turn about Y is kept: (30, 90, 10) becomes (0, 90, 0).
        var player = o.Get<MovementControllerTarnwick>();
        o.EulerAngles = player ? angles with { X = 0, Z = 0 } : angles;         // refuses what is no number
        // Reads the angle back from the object instead of using the argument, so that the player
        // faces the way the object really stands when the assignment was refused.
        if (player) player.face(o.EulerAngles.Y);
    }

    /// <summary>
    /// Reads as the zero vector without an object, unlike the single axes, which read as null
    /// unless zeroWithoutObject is set.
    /// </summary>
    static Property OfObject(string name, Func<SceneObject, Vector3> get, Action<SceneObject, Vector3> set) =>
        Vector(name, x => x.getSceneObject() is var o && o ? get(o) : Vector3.Zero, (x, v) =>
        {
            if (x.getSceneObject() is var o && o) set(o, v);
        });

    static IEnumerable<Property> WithAxes(
        string name, Func<SceneObject, Vector3> get, Action<SceneObject, Vector3> set, bool zeroWithoutObject = false)
    {
        // Four properties for one vector: "position" gives position, position.x, position.y and
        // position.z.
        return [OfObject(name, get, set), Axis(0), Axis(1), Axis(2)];

        Property Axis(int i) => Value($"{name}.{"xyz"[i]}",
            x => x.getSceneObject() is var o && o ? new(get(o)[i]) : zeroWithoutObject ? new(0f) : null,
            (x, value) =>
            {
                // Reads the whole vector, replaces one element and writes it back through the same
                // setter: 5 written to position.y of (1, 2, 3) gives (1, 5, 3). The rules of the
                // setter hold here too, so eulerAngles.x of a player stays 0 because turn clears
                // it.
                if (x.getSceneObject() is var o && o) set(o, get(o).WithElement(i, value.getFloatValue()));
            });
    }

    /// <summary>Around the object's first collider, in the world.</summary>
    static Func<SVMObjectAccessor, ScriptValue> Box(Func<Bounds, ScriptValue> read) =>
        x => x.getCollider() is var collider && collider ? read(collider.Bounds) : null;

    /// <summary>
    /// Has no getter, so it reads as null. The function is kept on the object's script component,
    /// which is fetched at the time of the write.
    /// </summary>
    static Property Contact(string name, Action<SVMObject, string> set) =>
        Callback(name, null, (x, function) => withObject(x, o => set(ScriptManager.getSVMObject(o), function)));

    static void withObject(SVMObjectAccessor x, Action<SceneObject> act)
    {
        if (x.getSceneObject() is var o && o) act(o);
    }

    /// <summary>No object is an empty handle here, not Null.</summary>
    static ScriptValue valueOf(SceneObject o) => ScriptValue.from(ScriptManager.getSVMObject(o));

    static void setName(SVMObjectAccessor x, ScriptValue value)
    {
        // The warning does not end the write; the name is still set, with an empty text as the
        // fallback. That is why this property uses Always, as Value would drop the null before it
        // came here.
        if (value == null) Log.Warning("Set_name: given NULL argument");
        x.setName(ScriptValue.getStringSafe(value, ""));
    }

    static void setParent(SVMObjectAccessor x, ScriptValue value)
    {
        // Decides by the type of the value, not by whether an object is behind it. A null scene
        // object is passed on, and SVMObjectAccessor.setParent accepts it as no parent.
        if (value.type == ValueType.SVMObject) x.setParent(value.getSceneObject());
        else Log.Warning($"parent can't be set to {value.type} because it is not an object (or is null)");
    }

    static void setFirstChild(SVMObjectAccessor x, ScriptValue value)
    {
        var (parent, child) = (x.getSceneObject(), value.getSceneObject());
        if (!parent || !child) return;
        // Goes through the handle's setParent, so the limit on depth applies and the move can be
        // refused.
        value.valueGo.setParent(parent);
        // After a refused move the child still has its old parent, and must not be moved to the
        // front there.
        if (child.Parent == parent) child.SetFirst();
    }
}

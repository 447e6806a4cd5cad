using System.Numerics;

namespace Pellan.Game;

/// <summary>The properties that every object of a script has. A write of o.position.x arrives as the property "position.x".</summary>
static class CommonAccessors
{
    static readonly ClassAccessor<SVMObjectAccessor>[] list =
    [
        new("position", x => new ScriptValue(PositionOf(x)), (x, value) => Move(x, value, (_, to) => to)),
        new("position.x", x => Coordinate(x, p => p.X), (x, value) => Move(x, value, (p, _) => p with { X = value.getFloatValue() })),
        new("position.y", x => Coordinate(x, p => p.Y), (x, value) => Move(x, value, (p, _) => p with { Y = value.getFloatValue() })),
        new("position.z", x => Coordinate(x, p => p.Z), (x, value) => Move(x, value, (p, _) => p with { Z = value.getFloatValue() })),
        Callback("onCollisionEnter", (o, name) => o.setOnCollisionEnter(name)),
        Callback("onCollisionExit", (o, name) => o.setOnCollisionExit(name)),
        Callback("onTriggerEnter", (o, name) => o.setOnTriggerEnter(name)),
        Callback("onTriggerExit", (o, name) => o.setOnTriggerExit(name)),
    ];

    public static readonly ClassAccessorManager<SVMObjectAccessor> api = new(list);

    static Vector3 PositionOf(SVMObjectAccessor x) => x.tryGetPosition(out var position) ? position : Vector3.Zero;

    static ScriptValue Coordinate(SVMObjectAccessor x, Func<Vector3, float> pick) =>
        x.tryGetPosition(out var position) ? new ScriptValue(pick(position)) : null;

    static ScriptValue Move(SVMObjectAccessor x, ScriptValue value, Func<Vector3, Vector3, Vector3> change)
    {
        var o = x.getSceneObject();
        if (o && value != null) o.Position = change(o.Position, value.vec3);
        return null;
    }

    /// <summary>Only for writing: the function that runs on an event. A bare name means the file of the running thread.</summary>
    static ClassAccessor<SVMObjectAccessor> Callback(string property, Action<SVMObject, string> set) =>
        new(property, _ => null, (x, value) =>
        {
            var o = ScriptManager.getSVMObject(x.getSceneObject());
            if (o && value != null && (ScriptManager.currentThread != null || value.getStringValue().Contains("::")))
                set(o, value.getFullFunctionName(ScriptManager.currentThread));
            return null;
        });
}

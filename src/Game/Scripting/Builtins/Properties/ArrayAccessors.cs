/*
 * Defines what scripts can read and write on an array as a whole: its size under five names, its
 * ends, and random picks.
 */
using System.Numerics;
using static Pellan.Game.ClassAccessor<System.Collections.Generic.List<Pellan.Script.ScriptValue>>;

namespace Pellan.Game;

/// <summary>The properties of an array.</summary>
public static class ArrayAccessors
{
    /// <summary>
    /// On an empty array first and last read as null and a write to them is dropped, since there is
    /// no element to replace.
    /// </summary>
    public static readonly ClassAccessorManager<List<ScriptValue>> api = new(
    [
        .. "size Count Length count length".Split(' ').Select(name =>
            Always(name, x => new((float)x.Count), (_, _) => Log.Error("Size is read only."))),
        Always("first", x => x.FirstOrDefault(), (x, value) => { if (x.Count > 0) x[0] = value; }),
        Always("last", x => x.LastOrDefault(), (x, value) => { if (x.Count > 0) x[^1] = value; }),
        Always("random", Rng.Pick, refuse),
        Always("randomOutsideCameraViewDistance", pickOutOfSight, refuse),
    ]);

    static void refuse(List<ScriptValue> array, ScriptValue value) => Log.Error("Random is read only.");

    /// <summary>
    /// Measures distance only, not direction: with Far at 100, an object at 101 qualifies and one
    /// at 100 does not, even behind the camera. Returns null without a camera or a match.
    /// </summary>
    static ScriptValue pickOutOfSight(List<ScriptValue> array)
    {
        var camera = Camera.Main;
        if (!camera) return null;
        ScriptThread.charge(array.Count);
        var beyond = array.FindAll(x =>
            x?.getSceneObject() is var o && o && Vector3.Distance(o.Position, camera.Object.Position) > camera.Far);
        return Rng.Pick(beyond) is { } chosen ? ScriptValue.from(chosen.getSceneObject()) : null;
    }
}

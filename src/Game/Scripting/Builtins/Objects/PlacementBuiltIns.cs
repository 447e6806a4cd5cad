/*
 * Builds the table of script functions that place, turn, scale and aim objects and convert points
 * between local and world space. Each row joins a signature to a lambda over the call's arguments,
 * and the chained Errs, Warns, Skips and NeedsObject calls attach the argument checks and their
 * wording. Set, Move, Turn and Convert hold the shared shape of a family of functions, so a row
 * passes in just the step that differs. Nothing is kept between calls; the lambdas write straight
 * to the scene object given as argument 0.
 */
using System.Numerics;
using static Pellan.Game.BuiltIn;
using static Pellan.Game.Fault;
using static Pellan.Game.Words;

namespace Pellan.Game;

/// <summary>Objects placed, turned and scaled at once; points and directions between an object's own space and the world.</summary>
static class PlacementBuiltIns
{
    /// <summary>
    /// Two also opens the longer message that Set builds, so a change of wording here shows up in
    /// the setters as well as in the movers and converters.
    /// </summary>
    const string Two = "requires two arguments", NotAnObject = "first argument should be an object";

    /// <summary>
    /// Builds a new array on each read. In setScale a count of 2 means one factor for all axes, so
    /// (object, 2) gives (2, 2, 2), while other counts go through numbers(1). In
    /// getTransformVectorMA the script order is ahead, up, right but the vector is x, y, z, so
    /// (object, 1, 2, 3) turns (3, 2, 1) into the world and adds it to the object's place.
    /// rotateSelf multiplies the new turn on the right, about the object's own axes, and
    /// rotateWorld on the left, about the world's.
    /// </summary>
    public static BuiltIn[] rows =>
    [
        Set("setPosition(object, place, y?, z?)", x => Named($" - {x}"), o => o.Position, (o, v) => o.Position = v)
            .Also("setElementPosition"),
        Set("setLocalPosition(object, place, y?, z?)", Dashed, o => o.LocalPosition, (o, v) => o.LocalPosition = v),
        Set("setEulerAngles(object, angles, y?, z?)", Dashed, o => o.EulerAngles, CommonAccessors.turn),
        Does("setScale(object, scale?, y?, z?)", a => a.sceneObject(0).LocalScale = a.count == 2 ? new Vector3(a.number(1)) : a.numbers(1))
            .Also("setElementScale").Errs(NoHandle(0), Named($" - {NotAnObject}")).Skips(NoObject(0)),
        Does("setTransformIdentity(object)", a => a.sceneObject(0).ResetLocal()).Skips(NoObject(0)),
        Does("setIdentityLocalTransform(object)", a => a.sceneObject(0).ResetLocal())
            .Warns(EmptyList, Named(": requires 1 arg")).Warns(NoObject(0), Named(": NULL object given")),

        Move("translate", (o, v) => o.Direction(v)).Warns(FewerThan(2), "requires at least 2 arguments").NeedsObject(0),
        Move("translateSelf", (o, v) => o.Direction(v)).Errs(FewerThan(2), Two).NeedsObject(0),
        Move("translateWorld", (_, v) => v).Errs(FewerThan(2), Two).NeedsObject(0),
        Turn("rotateSelf", (o, v) => o.LocalRotation = Quaternion.Normalize(o.LocalRotation * Maths.Euler(v))),
        Turn("rotateWorld", (o, v) => o.Rotation = Quaternion.Normalize(Maths.Euler(v) * o.Rotation)),
        Turn("addToEulerAngles", (o, v) => o.EulerAngles += v),
        Does("lookAt(object, target, up?)", a => a.sceneObject(0).LookAt(a.place(1), a.has(2) ? a.vector(2) : null))
            .Warns(FewerThan(2), "requires at least 2 arguments").Skips(new(a => a.count > 3)).NeedsObject(0),

        Convert("transformPoint", (o, v) => o.Point(v)).Errs(FewerThan(2), Two).NeedsObject(0),
        Convert("inverseTransformPoint", (o, v) => o.InversePoint(v)).Errs(FewerThan(2), Two).NeedsObject(0),
        Convert("transformDirection", (o, v) => o.Direction(v)).Errs(FewerThan(2), Two).NeedsObject(0),
        Convert("inverseTransformDirection", (o, v) => o.InverseDirection(v)).Errs(FewerThan(2), Two).NeedsObject(0),
        Convert("transformVector", (o, v) => o.Vector(v)).Warns(FewerThan(2), "requires 2 arguments").NeedsObject(0),
        Convert("inverseTransformVector", (o, v) => o.InverseVector(v)).Errs(FewerThan(2), Two).NeedsObject(0),
        Gives("getTransformVectorMA(object, ahead?, up?, right?)",
                a => a.place(0) + a.sceneObject(0).Direction(new(a.number(3), a.number(2), a.number(1))))
            .Warns(FewerThan(2), "requires 4 argsuments").Warns(NoObject(0), "first argument must be NOT-NULL"),
    ];

    /// <summary>Takes the value over from another object, or from a vector, or from three numbers.</summary>
    static BuiltIn Set(string signature, Func<string, Words> say, Func<SceneObject, Vector3> get, Action<SceneObject, Vector3> set) =>
        Does(signature, a => set(a.sceneObject(0), a.sceneObject(1) ? get(a.sceneObject(1)) : a.vectorOrNumbers(1)))
            .Errs(FewerThan(2), say($"{Two} - object and position (vec3, 3 floats or source sceneobject)"))
            .Errs(Absent(0), say("first argument is NULL")).Errs(Absent(1), say("second argument is NULL"))
            .Errs(NoHandle(0), say(NotAnObject)).Skips(NoObject(0));

    /// <summary>
    /// The sum is made in world space, so inWorld must hand back a world offset: translate and
    /// translateSelf turn it by the object's rotation first, while translateWorld passes it on as
    /// it is. With an object turned to face along x, an offset along its own z therefore moves it
    /// along x.
    /// </summary>
    static BuiltIn Move(string name, Func<SceneObject, Vector3, Vector3> inWorld) =>
        Does($"{name}(object, offset, y?, z?)", a => a.sceneObject(0).Position += inWorld(a.sceneObject(0), a.vectorOrNumbers(1)));

    /// <summary>
    /// The three angles come from numbers(1), and the given action decides how they combine with
    /// the present rotation. The quaternion rows normalise their product, which keeps rounding
    /// errors from building up over many small turns.
    /// </summary>
    static BuiltIn Turn(string name, Action<SceneObject, Vector3> turn) =>
        Does($"{name}(object, x, y, z)", a => turn(a.sceneObject(0), a.numbers(1))).Errs(NoObject(0), "No sceneobject.");

    /// <summary>
    /// Leaves the object as it is and gives the converted vector back to the script. The argument
    /// checks are chained on by each row, because their severity and wording differ.
    /// </summary>
    static BuiltIn Convert(string name, Func<SceneObject, Vector3, Vector3> convert) =>
        Gives($"{name}(object, vector)", a => convert(a.sceneObject(0), a.vector(1)));
}

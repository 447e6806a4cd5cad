/*
 * Starts gradual moves and turns by handing a target and a speed to a ScriptMover or ScriptRotater
 * on the object. GetOrAdd fetches that component, so a later call on the same object reuses it.
 * The progress of a motion is kept there, not here.
 */
using static Pellan.Game.BuiltIn;
using static Pellan.Game.Fault;

namespace Pellan.Game;

/// <summary>Motions that take their time. The call returns at once; waitForMoveDone and waitForRotationDone wait for the end.</summary>
static class MoverBuiltIns
{
    const string Endless = "the target or the speed is no finite number";

    /// <summary>
    /// moveTowardsWorldOffset adds the offset to the object's place once, at the call: from (1, 0,
    /// 0) with offset (2, 0, 0) the target is (3, 0, 0). lerpPosRotTowardsTransform passes the
    /// target object itself, not its place.
    /// </summary>
    public static BuiltIn[] rows =>
    [
        Move("moveTowardsPosition(object, vector, speed)", (mover, a) => mover.beginMovementTowards(a.vector(1), a.number(2))),
        Move("moveTowardsWorldOffset(object, vector, speed)",
            (mover, a) => mover.beginMovementTowards(a.place(0) + a.vector(1), a.number(2))),
        Move("lerpPosRotTowardsTransform(object, target, speed)", (mover, a) => mover.beginLerpPosRotTowards(a.sceneObject(1), a.number(2)))
            .ReportsAs("lerpPosRotTowardsTRansform").NeedsObject(1),
        Does("rotateTowardsLocalEulerAngles(object, vector, speed)",
                a => a.sceneObject(0).GetOrAdd<ScriptRotater>().beginRotationTowards(a.vector(1), a.number(2)))
            .Warns(NotExactly(3), "requires 3 arguments").NeedsObject(0).Needs(NotFinite(1) | NotFinite(2), Endless),

        Inert("snapToNavMesh").Warns(NoList, "arguments given NULL !").Warns(FewerThan(2), "requires two arguments !")
            .Warns(Absent(0), "[first argument] requires GO, given NULL !")
            .Warns(Absent(1), "[second argument] requires float, given NULL !"),
    ];

    static BuiltIn Move(string signature, Action<ScriptMover, Arguments> begin) =>
        Does(signature, a => begin(a.sceneObject(0).GetOrAdd<ScriptMover>(), a))
            .Warns(NotExactly(3), "requires 3 arguments").Warns(NoObject(0), "first arugment should be objevt, tranfsorm")
            .Needs(NotFinite(1) | NotFinite(2), Endless);
}

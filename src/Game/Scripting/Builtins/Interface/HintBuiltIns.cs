/*
 * Hands the arguments of a script's call on to the arrow classes and the health bar, once the
 * checks chained to the row have found no fault.
 */
using static Pellan.Game.BuiltIn;
using static Pellan.Game.Fault;

namespace Pellan.Game;

/// <summary>What guides the player: the arrow towards his goal, the arrow that explains the interface, bars in the world.</summary>
static class HintBuiltIns
{
    /// <summary>
    /// An Inert row has no parameter list, so no argument is required of it beyond the chained
    /// checks. Empty parentheses leave the list absent, which NoList catches and EmptyList does
    /// not.
    /// </summary>
    public static BuiltIn[] rows =>
    [
        Does("setUITargetVisible(on)", a => UITargetArrow.setArrowVisible(a.flag(0))).Warns(Absent(0), "requires argument"),
        Does("setUITarget(place)", a => UITargetArrow.target = a.place(0)).Warns(Absent(0), "requires NON-null object")
            .Needs(NotFinite(0), "the place is not finite"),
        Hint("setUIHintArrowText(text)", a => UICanvasHintArrow.setTextSafe(a.text(0))),
        Hint("setUIHintArrowPosition(element)", a => UICanvasHintArrow.setPositionSafe(a.sceneObject(0))),
        Hint("setUIHintArrowVisible(on)", a => UICanvasHintArrow.setVisibleSafe(a.flag(0))),
        Finds("createHealthBar3D()", _ => HealthBar3DAsset.getInstance() is var bar && bar ? bar.Object : null).Makes(),

        Inert("setBloodRed").Warns(Absent(0), "NULL object given"),
        Inert("create3DHintFor").WantsNonNullObject(),
        Inert("setCrosshairVisible").Errs(NoList, "requires argument").Errs(EmptyList, "requires one argument"),
    ];

    /// <summary>
    /// Only absence is looked for. An argument that is there but yields no object still reaches
    /// setPositionSafe, as null.
    /// </summary>
    static BuiltIn Hint(string signature, Action<Arguments> act) => Does(signature, act).Warns(Absent(0), "requires NON-null arg");
}

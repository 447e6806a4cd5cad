/*
 * Builds the table of script functions that put text or a question in front of the player. The
 * rows from Print show centred text through UICanvasMobile, and one Does row opens the yes/no box
 * after a failed mission. The Inert rows are given a name and argument checks but no action. A
 * check pairs a fault test with the message for it, so the wording belongs to the row and not to
 * the action.
 */
using static Pellan.Game.BuiltIn;
using static Pellan.Game.Fault;
using static Pellan.Game.Words;

namespace Pellan.Game;

/// <summary>Words for the player: a line in the middle of the screen, and the question after a failure.</summary>
static class MessageBuiltIns
{
    const string NoArgument = "Center print requires argument", NoPlayer = "Center print first argument should be player";

    /// <summary>
    /// The getter builds the whole array anew on each read. Colour channels run from 0 to 1, so the
    /// yellow row turns 235 of 255 into about 0.92 and 4 of 255 into about 0.016.
    /// </summary>
    public static BuiltIn[] rows =>
    [
        Print("centerPrint", Color.White).Also("centerPrintf").Warns(FewerThan(1), Exactly(NoArgument)),
        Print("centerPrintRed", new(1, 0, 0)).Warns(FewerThan(1), NoArgument),
        Print("centerPrintGreen", new(0, 1, 0)).Warns(FewerThan(1), NoArgument),
        Print("centerPrintYellow", new(1, 235 / 255f, 4 / 255f)).Warns(FewerThan(1), NoArgument),
        Does("showRestartOrExitDialogBox()", _ =>
            MessageBoxYesNoAd.showMessageBox(MsgBoxType.MissionFailedWannaRestart, "Mission failed. Do you want to try again?", "Failed!")),

        Inert("isUIPauseMenuVisible", Zero),
        Inert("isAnyWindowBlockingInput"),
        Inert("debugCenterPrint"),
        .. Each("addNotification addNotification_Stacking", name => Inert(name)
            .Warns(FewerThan(1), "requires at least 1 argument").Warns(Absent(0), "first arg must be STR")),
        Inert("sendCenterPrintToPlayer").Warns(NoList, NoArgument).Warns(FewerThan(2), "Center print requires at least 2 arguments")
            .Warns(Absent(0), "Center print requires non-null player object").Warns(NoObject(0), NoPlayer),
        Inert("broadcastGameLogPrint").Warns(NoList, NoArgument).Warns(EmptyList, "Center print requires at least 1 arguments"),
        Inert("sendGameLogPrintToPlayer").Warns(NoList, NoArgument).Warns(FewerThan(2), "Center print requires at least 2 arguments")
            .Warns(NoObject(0), NoPlayer),
        Inert("showExperienceAdded").Warns(Absent(0), Spaced("requires argument")),
        Inert("setDisplayMode").Warns(NoList, "requites two arguments").Warns(FewerThan(2), "requires two arguments")
            .Warns(Absent(0), "requires object").Warns(Absent(1), "requires name").Warns(NoObject(0), "requires object"),
        Inert("showInfoBox").Warns(FewerThan(2), WithStack("requites two arguments, check ")),
        Inert("showYesNoBox").Warns(FewerThan(4), "requites 4 arguments"),
        Inert("showChooseBox").Errs(FewerThan(4), "requires at least 4 arguments"),
    ];

    /// <summary>
    /// The name is joined to a fixed signature, so "centerPrint" becomes "centerPrint(text,
    /// seconds?)". Ten is the value for seconds when the script leaves them out.
    /// </summary>
    static BuiltIn Print(string name, Color color) =>
        Does($"{name}(text, seconds?)", a => UICanvasMobile.setCenterTextSafe(a.text(0), a.number(1, 10), color));
}

/*
 * Keeps scripts that call menu functions running: each row is Inert, so a call changes nothing and
 * gives nothing back. What remains is the chain of checks, of which BuiltIn.call reports the first
 * that finds a fault. The names carry no parameter list, so BuiltIn requires no arguments by
 * itself, and the chain alone decides what is reported. Each makes a separate row for every name,
 * so that a report bears the name of the function that was called.
 */
using static Pellan.Game.BuiltIn;
using static Pellan.Game.Fault;
using static Pellan.Game.Words;

namespace Pellan.Game;

/// <summary>Menus, their widgets and handlers. The game has no such menus: all of these only look at their arguments.</summary>
static class MenuBuiltIns
{
    /// <summary>
    /// Both are parts of longer messages too, so a change here shows in several reports.
    /// </summary>
    const string Two = "requires two arguments", NoThing = "NULL object given";

    /// <summary>
    /// Order matters where faults overlap. In setMenuHeader one argument alone is reported as too
    /// few; with 5 and "Shop" the call gets as far as NoObject, whose message quotes the second
    /// argument and so comes after the checks for it. EmptyList is not found when there is no list
    /// at all: getMenuHeader() is reported by WantsObject instead. Where two faults are joined by
    /// |, either gives the same message.
    /// </summary>
    public static BuiltIn[] rows =>
    [
        .. Each("popAllMenus popMenu hideTopStackMenuUntilTopPop", name => Inert(name)),
        Inert("pushMenu").WantsList().Warns(EmptyList, "not enough args").Warns(Absent(0), NoThing),
        .. Each("showMenu showMenuAtAbsoluteTop hideMenu findMenu startUIController", name =>
            Inert(name).WantsList().Warns(Absent(0), NoThing)),
        Inert("getCloseButton").WantsList().Warns(Absent(0), NoThing).Warns(NoObject(0), "NULL sceneobject given"),
        .. Each("findMenuGeneric cloneMenu", name => Inert(name).WantsList().Warns(FewerThan(2), Two).WantsObject()),
        Inert("findMenuGenericGlobal").WantsList().Warns(EmptyList, "requires 1 arguments").Warns(Absent(0), "NULL name given"),
        Inert("setMenuGenericActive").WantsList().Warns(FewerThan(3), Two).WantsObject(),
        Inert("applyUITemplateTo").WantsList().Warns(FewerThan(2), "at least 2 args needed").WantsObject(),
        Inert("runFunctionOnGenericMenuIfVisible").WantsList().Warns(FewerThan(2), "ust have at least 2 args")
            .Warns(AnyAbsent(2), "NULL arrg given"),
        Inert("setMenuHeader").Warns(NoList, NoThing).Warns(EmptyList, Two).Warns(Absent(0), WithStack($"{NoThing}, check "))
            .Warns(FewerThan(2), Two).Warns(Absent(1), "NULL second arg given")
            .Warns(NoObject(0), Ending($"{NoThing}, cannot set text to ", a => a.text(1))),
        .. Each("setMenuBody applyTeamsTextProcedural", name => ObjectAndSecond(Inert(name).Warns(EmptyList, Two))),
        Inert("getMenuHeader").Warns(EmptyList, "requires argument").WantsObject(),
        Inert("setGenericMenuHeaderText").Warns(AnyAbsent(2), $"{Two}, sceneovject and string"),
        Inert("getGenericMenuName").WantsNonNullObject(),
        .. Each("checkGenericMenuName checkUIControllerName", name =>
            Inert(name).Warns(FewerThan(2), "requires 2 args").Warns(Absent(1) | NoObject(0), "requires NON-null object")),
        Inert("addSmartButton").WantsObject(),
        Inert("deleteGlobalSmartButton").Warns(Absent(0), NoThing),
        .. Each("clearSmartUIChildren getSmartUIChildren", name => Inert(name).Warns(EmptyList, "requires object").WantsObject()),
        Inert("setSmartUICullingMode").Warns(FewerThan(2), Two).Warns(Absent(0), "NULL name given").Warns(Absent(1), "NULL type given"),
        .. Each("setPushMenuCallback setPopMenuCallback setShowMenuCallback", name => Inert(name)
            .Warns(NoList, "requires  arguments - uiName and function name").Warns(FewerThan(2), $"{Two} - uiName and function name")
            .Warns(Absent(0), "NULL uiName given")),

        .. Each("addTabControl addDummy addTab addSlider addCheckBox addLabel addButton addDropDown", name =>
            Inert(name).WantsList().Warns(EmptyList, Two).WantsObject()),
        Inert("linkLabelToSlider").WantsList().Warns(FewerThan(2), Two).Warns(NoObject(0) | NoObject(1), NoThing),
        Widget("setSliderRange", 3, "requires three arguments"),
        .. Each("setProgressBarFill setSliderValue linkPref", name => Widget(name, 2, "requires 2 arguments")),
        .. Each("getCheckboxValue getSliderValue getSliderValueInteger", name => Widget(name, 1, "requires 2 arguments")),

        .. Each("setButtonHandler setSliderHandler registerOnCursorDownHandler clearButtonHandler clearSliderHandler", name =>
            Inert(name).WantsList().WantsObject()),
        .. Each("setButtonActionHandler_OnDown setButtonActionHandler_OnHeld setButtonActionHandler_OnUp", name =>
            Inert(name).WantsList().Warns(FewerThan(2), Two).Warns(AnyAbsent(2), "NULL str given")),
    ];

    /// <summary>
    /// Appends to the checks that the row already has. The object's kind is tested last: for a
    /// first argument of 5, a call with nothing else is told that two arguments are needed, and
    /// only with a second one that there is no object. The first and the last check use the same
    /// words.
    /// </summary>
    public static BuiltIn ObjectAndSecond(BuiltIn row) =>
        row.Warns(Absent(0), NoThing).Warns(FewerThan(2), Two).Warns(Absent(1), "NULL second arg given").WantsObject();

    /// <summary>
    /// The message is passed separately and does not follow from count. Only the first argument has
    /// to hold something: setSliderRange is stopped with two arguments, but passes with three of
    /// which the last two yielded nothing.
    /// </summary>
    static BuiltIn Widget(string name, int count, string tooFew) =>
        Inert(name).WantsList().Warns(FewerThan(count), tooFew).Warns(Absent(0), "NULL arg given").WantsObject();
}

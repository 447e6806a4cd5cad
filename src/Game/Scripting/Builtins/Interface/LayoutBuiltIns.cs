/*
 * Makes the rows by which scripts create canvases and elements and set their rectangles and layout
 * components. Rect, Length, Group and Wish append checks to a row, and BuiltIn.call runs them in
 * the order of appending, before the work. The workers at the end therefore use the object or
 * component without a null test, and depend on their row keeping its check. Numbers read through
 * finite or pair are replaced when they are infinite or invalid: setRectTransformSize(e, 100,
 * infinity) sets (100, 0).
 */
using System.Numerics;
using static Pellan.Game.BuiltIn;
using static Pellan.Game.Fault;
using static Pellan.Game.Words;

namespace Pellan.Game;

/// <summary>Screens that a script builds: canvases, their elements, and where these stand.</summary>
static class LayoutBuiltIns
{
    /// <summary>
    /// NotNull is the tail of several messages, after "first", "2nd" or "3rd". These texts go to
    /// Warns and not to Needs, which is for words that no script can rely on, so changing them may
    /// matter to scripts.
    /// </summary>
    const string Two = "requires two argsuments", NotNull = "argument must be NOT-NULL";

    /// <summary>
    /// Also found when argument 0 is missing or is no object, so this one check is enough before
    /// rect is called.
    /// </summary>
    static readonly Fault NoRect = NoPart<UiRect>(0);

    /// <summary>
    /// The order of the checks decides the message, and later ones build on earlier ones. In
    /// setAnchor an unknown name is stopped last, so Convert only meets names that TryParse
    /// accepts. In the four-number rows pair(1) reads arguments 1 and 2, and pair(3) reads 3 and 4.
    /// </summary>
    public static BuiltIn[] rows =>
    [
        SearchBuiltIns.OneArgument(Gives("createCanvas(name)", a => ScriptValue.from(createCanvas(a.text(0))))).Makes(),
        Element("createImageInCanvas", "Image", o => ScriptValue.from(o.Add<Image>())),
        Element("createButtonInCanvas", "Button", o => ScriptValue.from(o.Add<Button>())),
        Element("createTextInCanvas", "Image", o => ScriptValue.from(o.Add<Text>())),
        Does("setOrCreateImageSliced(object, sprite?)", setOrCreateImage)
            .Warns(FewerThan(1), "requires two arguments (at least one)").Warns(NoObject(0), "first arg must be object"),

        Does("setAnchor(element, anchor, x?, y?)",
                a => rect(a).SetAnchor(EnumHelpers<AnchorPresets>.Convert(a.text(1)), a.whole(2), a.whole(3)))
            .Warns(NoList, "requites two arguments").Warns(FewerThan(2), "requires two arguments").Warns(Absent(0), "requires object")
            .Warns(Absent(1), "requires name").Warns(NoObject(0), "requires object").Warns(NoRect, "requires object with RectTransform")
            .Warns(new(a => !EnumHelpers<AnchorPresets>.TryParse(a.text(1), out _)), Ending("unknown anchor type ", a => $"{a.text(1)}!")),
        Rect(Does("setRectTransformXY(element, place, y?)", a => rect(a).AnchoredPosition = a.vectorOrPair(1))),
        Rect(Does("setRectTransformSize(element, width, height)", a => rect(a).SizeDelta = a.pair(1)), " "),
        Rect(Does("setRectTransformPivot(element, x, y)", a => rect(a).Pivot = a.pair(1))),
        Rect(Does("setRectTransformAnchors(element, left, bottom, right, top)",
            a => (rect(a).AnchorMin, rect(a).AnchorMax) = (a.pair(1), a.pair(3)))),
        Rect(Does("setRectTransformLeftTopRightBottom(element, left, bottom, right, top)",
                a => (rect(a).OffsetMin, rect(a).OffsetMax) = (a.pair(1), a.pair(3)))
            .Errs(FewerThan(5), Spaced("5 args")).Errs(NoHandle(0), Spaced("requires object"))),
        Length("setRectTransformDistancesFromEdge(element, distance)", (x, d) => (x.OffsetMax, x.OffsetMin) = (new(-d), new(d))),
        Length("setRectTransformWidth(element, width)", (x, width) => x.SetWidth(width)),
        Gives("screenPointToLocalPointInRectangle(element, vector)", toLocal).Warns(NotExactly(2), "requires two arguments")
            .Warns(Absent(0), "given argument is NULL").Errs(NoRect, Named(" requires RectTransform")),

        Group(Does("addVerticalLayout(object)", a => ComponentBuiltIns.add(a.sceneObject(0), typeof(VerticalLayout)))),
        Group(Does("addHorizontalLayout(object)", a => ComponentBuiltIns.add(a.sceneObject(0), typeof(HorizontalLayout)))),
        Does("addLayoutElement(object)", a => ComponentBuiltIns.add(a.sceneObject(0), typeof(LayoutElement))),
        Wish("setLayoutElementMinHeight", (x, n) => x.MinHeight = n).Also("setLayoutElementMinH"),
        Wish("setLayoutElementMinWidth", (x, n) => x.MinWidth = n).Also("setLayoutElementMinW"),
        Wish("setLayoutElementFlexibleHeight", (x, n) => x.FlexibleHeight = n),
        Wish("setLayoutElementFlexibleWidth", (x, n) => x.FlexibleWidth = n),
        Does("setLayoutSpacing(object, spacing, y?)", setLayoutSpacing).Warns(FewerThan(2), Two).Warns(NoObject(0), $"first {NotNull}")
            .Errs(NoPart<LayoutGroup>(0), Lacks("GridLayoutGroup or HorizontalOrVerticalLayoutGroup")),
        Does("setGridLayoutCellSize(object, width, height)", a => a.part<GridLayout>(0).CellSize = a.pair(1))
            .Warns(NoList, Two).Warns(FewerThan(3), "requires 3 argsuments").Warns(Absent(0), $"first {NotNull}")
            .Warns(Absent(1), $"2nd {NotNull}").Warns(Absent(2), $"3rd {NotNull}").Warns(NoObject(0), "first argument must be a transform")
            .Errs(NoPart<GridLayout>(0), Lacks("GridLayoutGroup")),

        Group(Inert("addGridLayout")),
    ];

    /// <summary>
    /// The canvas has to be on the given object itself. A missing name falls back to usualName, and
    /// Makes charges the thread for the new object, after refusing the call if the scene is full.
    /// </summary>
    static BuiltIn Element(string name, string usualName, Func<SceneObject, ScriptValue> dress) =>
        Gives($"{name}(canvas, name?)", a => dress(new SceneObject(a.text(1, usualName), a.sceneObject(0)))).NeedsPart<Canvas>(0).Makes();

    /// <summary>Some of these messages end in a blank.</summary>
    static BuiltIn Rect(BuiltIn row, string end = "") => row.Errs(NoRect, Spaced($"requires RectTransform{end}"));

    /// <summary>
    /// Rect comes outermost so that its check is appended last, after those for the count and the
    /// handle. With a distance of 10 the edge row sets OffsetMin to (10, 10) and OffsetMax to (-10,
    /// -10).
    /// </summary>
    static BuiltIn Length(string signature, Action<UiRect, float> set) =>
        Rect(Does(signature, a => set(rect(a), a.finite(1))).Warns(FewerThan(2), Two).Warns(NoHandle(0), $"first {NotNull}"), " ");

    static BuiltIn Group(BuiltIn row) => row.WantsList().Warns(EmptyList, "requires two arguments").WantsObject();

    /// <summary>
    /// The signature marks number as required, so leaving it out ends the call with a warning
    /// instead of setting 0.
    /// </summary>
    static BuiltIn Wish(string name, Action<LayoutElement, int> set) =>
        Does($"{name}(object, number)", a => set(a.part<LayoutElement>(0), a.whole(1)))
            .WantsList().WantsObject().Warns(NoPart<LayoutElement>(0), "given object has no LayoutElement");

    /// <summary>
    /// Reads the object's name when the fault is reported, so a check for the object must come
    /// earlier in the row.
    /// </summary>
    static Words Lacks(string what) => Ending(Spaced($"requires {what}, check object "), a => a.sceneObject(0).Name);

    /// <summary>
    /// Throws without an object; the rows that use it check NoRect first.
    /// </summary>
    static UiRect rect(Arguments a) => a.sceneObject(0).UiRect;

    static Canvas createCanvas(string name)
    {
        var canvas = new SceneObject(name).Add<Canvas>();
        canvas.Add<CanvasScaler>();
        return canvas;
    }

    static void setOrCreateImage(Arguments a)
    {
        var image = a.sceneObject(0).GetOrAdd<Image>();
        // With one argument the present sprite stays. A second argument that yielded nothing
        // counts as given and clears it.
        if (a.count > 1) image.Sprite = a[1]?.getSprite();
    }

    static Vector3 toLocal(Arguments a)
    {
        var canvas = a.sceneObject(0).GetAbove<Canvas>();
        // The camera is passed only for a canvas that stands in the world; for any other, or with
        // no canvas above, it is null. The vector's Z is dropped.
        rect(a).ToLocal(a.vector(1).AsVector2(), canvas && canvas.InWorld ? Camera.Main : null, out var local);
        return new(local, 0);
    }

    static void setLayoutSpacing(Arguments a)
    {
        // The row has made sure of a LayoutGroup, and one that is not linear is taken to be a
        // grid, so another kind would need a branch here. In a grid, y falls back to x: a spacing
        // of 8 gives (8, 8), while 8 and 3 give (8, 3).
        if (a.part<LinearLayout>(0)) a.part<LinearLayout>(0).Spacing = a.finite(1);
        else a.part<GridLayout>(0).Spacing = new(a.finite(1), a.finite(2, a.finite(1)));
    }
}

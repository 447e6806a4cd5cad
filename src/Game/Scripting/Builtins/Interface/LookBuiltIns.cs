/*
 * Makes the rows that change the sprite, colour, font and alignment of interface elements. AtLeast
 * and OfText put the common checks on a row, and BuiltIn.call runs those before the work, followed
 * by the test for required arguments. That is why the work may use a[1] directly where the
 * signature has no question mark. The button rows reach their text through withCaption, which
 * passes over a button without a caption in silence.
 */
using System.Numerics;
using static Pellan.Game.BuiltIn;
using static Pellan.Game.Fault;
using static Pellan.Game.Words;

namespace Pellan.Game;

/// <summary>How images, texts and buttons look. A button's caption is the text on its first child.</summary>
static class LookBuiltIns
{
    const int LargestFont = 300;

    /// <summary>
    /// Absence is tested first, as tryGetMember is called on the argument itself. Both alignment
    /// rows share this check.
    /// </summary>
    static readonly Fault NoAlignment = new(a => !a.has(1) || !a[1].tryGetMember(out TextAlignment _));

    /// <summary>
    /// FewerThan counts places, not values: setImageSprite needs two arguments, but a second that
    /// yielded nothing is let through and clears the sprite. In setImageColor255 the parts are
    /// divided by 255 and alpha defaults to 255, so 255, 128, 0 becomes about (1, 0.5, 0, 1).
    /// </summary>
    public static BuiltIn[] rows =>
    [
        AtLeast(1, "argument", Does("setImageTypeSimple(object)", a => a.withPart<Image>(0, x => x.Type = ImageType.Simple))),
        AtLeast(1, "argument", Does("setImageTypeSliced(object)", a => a.withPart<Image>(0, x => x.Type = ImageType.Sliced))),
        AtLeast(2, "arguments", Does("setImageSprite(object, sprite?)", a => a.withPart<Image>(0, x => x.Sprite = a[1]?.getSprite()))),
        AtLeast(2, "arguments", Does("setImageColor(object, color)", a => paint(a, a[1].getColor()))),
        AtLeast(4, "arguments", Does("setImageColor255(object, red, green, blue, alpha?)",
            a => paint(a, new(a.finite(1) / 255, a.finite(2) / 255, a.finite(3) / 255, a.finite(4, 255) / 255)))),
        AtLeast(1, "arguments", Does("setupOutline(object, x?, y?, color?)", setupOutline)),
        Does("setupInvisibleGUIDummy(object)", blank).WantsObject().Costs(200),

        OfText("setTextBestFit(object, on)", (text, a) => text.BestFit = a.flag(1)),
        OfText("setTextAlignByGeometry(object, on)", (text, a) => text.AlignByGeometry = a.flag(1)),
        OfText("setTextMaxFontSize(object, size)", (text, a) => text.MaxSize = fontSize(a[1])),
        OfText("setTextMinFontSize(object, size)", (text, a) => text.MinSize = fontSize(a[1])),
        Does("setTextAlign(object, alignment)", a => align(a[0].getText(), a)).Errs(FewerThan(2), "requires 2 arguments")
            .Errs(Absent(0), "first argument should be non-null").Errs(Absent(1), "second argument should be non-null")
            .Errs(NoPart<Text>(0), "first argument should be Text").Needs(NoAlignment, "there is no such alignment"),

        Does("setButtonTextBestFit(button, on)", a => withCaption(a, x => x.BestFit = a.flag(1))).WantsList().WantsObject()
            .Warns(NoPart<Button>(0), "givne object is not a button")
            .Warns(new(a => a.sceneObject(0).Children.Count == 0), Exactly("Function_setButtonTextBestFit:given object has n ochildren")),
        Does("setButtonTextAlign(button, alignment)", a => withCaption(a, x => align(x, a)))
            .Skips(NoPart<Button>(0)).Needs(NoAlignment, "there is no such alignment"),
        Does("setButtonTextSize(button, size)", a => withCaption(a, x => x.Size = fontSize(a[1]))).Skips(NoPart<Button>(0)),
        Does("setupButtonImageAndText(button, spriteOrColor, text)", setupButton).Skips(NoPart<Button>(0)).Makes(),
        Gives("getSelectedIndex(object)", a => a.part<DropDown>(0).Value).WantsNonNullObject().Skips(NoPart<DropDown>(0)),

        AtLeast(2, "arguments", Inert("setContentSprite")),
        Inert("setAllowBoldFont").WantsList().Warns(FewerThan(2), "requires two arguments").WantsObject(),
        Inert("setButtonText"),
    ];

    /// <summary>Each letter is drawn at its size and kept, so there has to be an end to that.</summary>
    public static int fontSize(ScriptValue value) => Math.Clamp(value.getIntValue(), 0, LargestFont);

    /// <summary>
    /// The count is tested before the object, so a call with too few arguments is reported as such
    /// even if its first is no object.
    /// </summary>
    static BuiltIn AtLeast(int count, string arguments, BuiltIn row) =>
        row.WantsList().Warns(FewerThan(count), $"requires as least {count} {arguments}").WantsObject();

    /// <summary>
    /// The text that set receives is there, because NoPart has ended the call otherwise.
    /// </summary>
    static BuiltIn OfText(string signature, Action<Text, Arguments> set) =>
        Does(signature, a => set(a.part<Text>(0), a)).WantsList().WantsObject().Warns(NoPart<Text>(0), "given object is not a Text");

    /// <summary>
    /// Colours whichever of the two components the object has; with neither, nothing happens and
    /// nothing is reported.
    /// </summary>
    static void paint(Arguments a, Color color)
    {
        a.withPart<Image>(0, x => x.Color = color);
        a.withPart<RawImage>(0, x => x.Color = color);
    }

    static void setupOutline(Arguments a)
    {
        // A second call changes the outline that is there instead of adding another. The colour is
        // argument 3, so x and y must be passed to reach it. Without them the distance is (1, 1);
        // with x = 3 alone it is (3, 1).
        var outline = a.sceneObject(0).GetOrAdd<Outline>();
        outline.Color = a[3]?.getColor() ?? Color.Black;
        outline.Distance = new(a.finite(1, 1), a.finite(2, 1));
    }

    static void blank(Arguments a)
    {
        // The components stay and are only made invisible: images get an alpha of 0, texts lose
        // their words.
        foreach (var image in a.sceneObject(0).GetAllBelow<Image>(false)) image.Color = new(0, 0, 0, 0);
        foreach (var text in a.sceneObject(0).GetAllBelow<Text>(false)) text.Value = "";
    }

    static void align(Text text, Arguments a)
    {
        // Parses the name again to get its value; the row's NoAlignment check has already turned
        // away absent and unknown ones.
        if (a[1].tryGetMember(out TextAlignment alignment)) text.Alignment = alignment;
    }

    static void withCaption(Arguments a, Action<Text> act)
    {
        // Looks at the first child only. A text on a later child or deeper down is not found, and
        // act is then not run.
        if (a.sceneObject(0).Children is [var first, ..] && first.Get<Text>()) act(first.Get<Text>());
    }

    static void setupButton(Arguments a)
    {
        var (o, button) = (a.sceneObject(0), a[0].getButton());
        // Must come before the sprite or colour is set, since both are written to this image. The
        // button's TargetGraphic changes only if the image is new.
        if (!o.Get<Image>()) button.TargetGraphic = o.Add<Image>();
        // An argument with an object handle is taken as a sprite, anything else as a colour.
        if (a.handle(1) != null) o.Get<Image>().Sprite = a[1].getSprite();
        else o.Get<Image>().Color = a[1].getColor();
        // A button that has children gets no new one. If its first child bears no text, the
        // caption is therefore not set.
        if (o.Children.Count == 0)
        {
            // Anchors from (0, 0) to (1, 1) with zero offsets stretch the caption over the whole
            // button.
            var rect = new SceneObject("ButtonText", o).Add<Text>().UiRect;
            (rect.AnchorMin, rect.AnchorMax, rect.OffsetMax, rect.OffsetMin) = (Vector2.Zero, Vector2.One, Vector2.Zero, Vector2.Zero);
        }
        withCaption(a, x => x.Value = a.text(2));
    }
}

/*
 * Tests the interface as a user meets it: pointer, finger and key events are posted to Input,
 * Frames lets the interface handle them, and the tests check what was heard or changed. Panel
 * builds visible elements on a canvas shared within a test, Press, Release and Click play the
 * mouse, and a Listener writes down the pointer events it gets, in order. Positions are in pixels
 * from the bottom left of the screen. Cursor lock, phone mode, the key filter and held keys are
 * static, so Dispose puts them back after each test.
 */
using System.Numerics;

namespace Pellan.Engine.Tests;

public class WidgetTests : GameTest
{
    /// <summary>Notes the pointer events that reach it.</summary>
    class Listener : Component, IPointerDown, IPointerUp, IPointerDrag, IPointerClick
    {
        /// <summary>
        /// One string keeps the order as well as the number of events; tests clear it between
        /// stages.
        /// </summary>
        public string heard = "";

        public void OnPointerDown(PointerEvent e) => heard += "down ";
        public void OnPointerUp(PointerEvent e) => heard += "up ";
        public void OnPointerDrag(PointerEvent e) => heard += $"drag {e.Movement.X} ";
        public void OnPointerClick(PointerEvent e) => heard += "click ";
    }

    /// <summary>
    /// xUnit makes a new instance for each test, so no two tests share a canvas. It has no scaler,
    /// so units on it are pixels.
    /// </summary>
    readonly SceneObject canvas = new("Canvas");

    public WidgetTests() => canvas.Add<Canvas>();

    public override void Dispose()
    {
        Input.CursorLocked = Input.IsPhone = false;
        KeyBinding.OnlyKey = null;
        // Letting go takes effect with a frame, so one has to run before the base class cleans up;
        // otherwise a key could still count as held in the next test.
        Input.ReleaseAll();
        Frames();
        base.Dispose();
    }

    /// <summary>
    /// The Image gives the pointer something to hit. Left and bottom count from the parent's bottom
    /// left corner, and without a parent the panel goes on the shared canvas, over the panels made
    /// before it.
    /// </summary>
    SceneObject Panel(string name, float left, float bottom, float width, float height, SceneObject parent = null)
    {
        var made = new SceneObject(name, parent ? parent : canvas);
        made.Add<Image>();
        made.UiRect.Anchor = Anchor.BottomLeft;
        made.UiRect.AnchoredPosition = new(left, bottom);
        made.UiRect.SizeDelta = new(width, height);
        return made;
    }

    /// <summary>
    /// The pointer is moved before the button goes down, both in one frame, so the press lands at
    /// the new place.
    /// </summary>
    static void Press(float x, float y)
    {
        Input.Post(InputEvent.Pointer(new(x, y)));
        Input.Post(InputEvent.Down("MouseLeft"));
        Frames();
    }

    /// <summary>
    /// Lets go wherever the pointer is by now, which may be off the element that was pressed.
    /// </summary>
    static void Release()
    {
        Input.Post(InputEvent.Up("MouseLeft"));
        Frames();
    }

    static void Click(float x, float y)
    {
        Press(x, y);
        Release();
    }

    [Fact]
    public void Events_reach_the_topmost_element_or_the_nearest_ancestor_that_listens()
    {
        var below = Panel("Below", 0, 0, 400, 400).Add<Listener>();
        var panel = Panel("Panel", 100, 100, 100, 100).Add<Listener>();
        // The picture covers (100, 100) to (150, 150) of the screen and takes the hit, but has no
        // listener. The events climb to the panel, its parent, and not to the element that merely
        // lies behind.
        Panel("Picture", 0, 0, 50, 50, panel.Object);
        Click(110, 110);
        Assert.Equal(("down up click ", ""), (panel.heard, below.heard));

        panel.heard = "";
        Press(110, 110);
        Input.Post(InputEvent.Pointer(new(310, 110)));      // leaves the panel: it still hears of the pointer, but that is no click
        Frames();
        Release();
        // The pressed element keeps the pointer until release: it hears the movement of 310 - 110
        // = 200 and the up. What lies under the pointer by then hears nothing.
        Assert.Equal(("down drag 200 up ", ""), (panel.heard, below.heard));

        panel.heard = "";
        // Siblings are stacked in their order, so the first one lies beneath the others.
        panel.Object.SetFirst();
        Click(110, 110);
        Assert.Equal(("", "down up click "), (panel.heard, below.heard));

        var dialog = new SceneObject("Dialog").Add<Canvas>();
        // The dialog's image fills the screen, but its canvas now sorts beneath the first one, so
        // the click still reaches the element there.
        dialog.SortingOrder = -1;
        dialog.Add<Image>();
        Click(110, 110);
        Assert.Equal("down up click down up click ", below.heard);
        dialog.SortingOrder = 5;                            // a sheet over everything
        Click(110, 110);
        // Nothing on the sheet listens, and still it stops the click: a hit never falls through to
        // another canvas.
        Assert.Equal("down up click down up click ", below.heard);
        dialog.Object.SetActive(false);
        // With the dialog gone, only the locked cursor can be what keeps this click from arriving.
        Input.CursorLocked = true;
        Click(110, 110);
        Assert.Equal("down up click down up click ", below.heard);
    }

    [Fact]
    public void Several_fingers_press_at_once_and_hidden_elements_let_go()
    {
        var left = Panel("Left", 0, 0, 100, 100).Add<Listener>();
        var right = Panel("Right", 100, 0, 100, 100).Add<Listener>();
        Input.Post(InputEvent.Touch(1, TouchPhase.Began, new(50, 50)));
        Input.Post(InputEvent.Touch(2, TouchPhase.Began, new(150, 50)));
        Input.Post(InputEvent.Touch(1, TouchPhase.Moved, new(170, 50)));
        Input.Post(InputEvent.Touch(2, TouchPhase.Ended, new(150, 50)));
        // All four events are handled in this one frame, in order and for each finger apart.
        // Finger 1 still belongs to the left panel at x = 170, so that hears a drag of 170 - 50 =
        // 120, while the right one gets a whole click.
        Frames();
        Assert.Equal(("down drag 120 ", "down up click "), (left.heard, right.heard));
        // A pressed element that is hidden hears an up, so it does not stay pressed, but no click.
        left.Object.SetActive(false);
        Frames();
        Assert.Equal("down drag 120 up ", left.heard);
        // Lifts the finger that is still down, so that it is not left behind in the static input.
        Input.Post(InputEvent.Touch(1, TouchPhase.Ended, new(170, 50)));
        Frames(2);
    }

    [Fact]
    public void Canvases_in_the_world_are_clicked_through_the_camera()
    {
        var camera = new SceneObject("Eye") { Position = new(3, 2, 1), EulerAngles = new(0, 90, 0), Tag = "MainCamera" }.Add<Camera>();
        // Camera and sign both look along x, the sign 5 units ahead. At a scale of 0.01 a canvas
        // unit is a hundredth of a world unit.
        var sign = new SceneObject("Sign") { Position = new(8, 2, 1), EulerAngles = new(0, 90, 0), LocalScale = new(0.01f) };
        sign.Add<Canvas>().InWorld = true;
        var lamp = Panel("Lamp", 150, 100, 40, 40, sign).Add<Listener>();
        var dimmer = Panel("Dimmer", -50, -50, 200, 40, sign).Add<Slider>();
        // Takes a point on the sign's plane, x = 8, and clicks the pixel where the camera shows
        // it; ToView answers in fractions of the screen.
        void ClickAt(float y, float z)
        {
            var seen = camera.ToView(new(8, y, z));
            Click(seen.X * Screen.Width, seen.Y * Screen.Height);
        }
        // From the sign's centre this is 0.7 up and 1.2 to the right, or (120, 70) in its units:
        // the middle of the lamp. The second click is its mirror image and must miss, which would
        // reveal swapped sides. The third is at 50 on a slider that runs from -100 to 100, hence
        // 150 / 200 = 0.75.
        ClickAt(2.7f, -0.2f);           // z runs to the left here
        ClickAt(2.7f, 2.2f);
        ClickAt(1.2f, 0.5f);
        Assert.Equal(("down up click ", 0.75f), (lamp.heard, MathF.Round(dimmer.Value, 3)));
        // A sheet on the screen's canvas covers all that stands in the world, so the lamp hears no
        // second click.
        Panel("Sheet", 0, 0, 2000, 2000);
        ClickAt(2.7f, -0.2f);
        Assert.Equal("down up click ", lamp.heard);
    }

    [Fact]
    public void A_bound_key_presses_its_button_while_that_is_active()
    {
        var fire = Panel("Fire", 0, 0, 10, 10).Add<Listener>();
        var pause = Panel("Pause", 0, 0, 10, 10).Add<Listener>();
        fire.Add<KeyBinding>().Key = "MouseLeft";
        pause.Add<KeyBinding>().Key = "Escape";
        Input.Post(InputEvent.Pointer(new(500, 500)));
        // While the cursor is free, the left button belongs to what lies under the pointer, and a
        // binding to it stays silent.
        Input.Post(InputEvent.Down("MouseLeft"));           // the free cursor clicks elsewhere
        Frames();
        Release();
        Assert.Equal("", fire.heard);

        // With the cursor locked the button works as a plain key. Its name matches in any case,
        // and holding it for three frames gives a single down.
        Input.CursorLocked = true;
        Input.Post(InputEvent.Down("mouseleft"));
        Frames(3);
        Assert.Equal("down ", fire.heard);
        // Limiting input to one key releases the other bindings that are held, with an up but no
        // click.
        KeyBinding.OnlyKey = "Escape";
        Frames();
        Assert.Equal("down up ", fire.heard);
        Release();
        // The filter lets only Escape through. Its down and up share a frame and still make a full
        // click.
        Input.Post(InputEvent.Down("MouseLeft"));
        Input.Post(InputEvent.Down("Escape"));
        Input.Post(InputEvent.Up("Escape"));
        Frames();
        Assert.Equal(("down up ", "down up click "), (fire.heard, pause.heard));

        KeyBinding.OnlyKey = null;
        Release();
        Input.Post(InputEvent.Down("MouseLeft"));
        Frames();
        Input.Post(InputEvent.Up("MouseLeft"));             // two quick shots within a long frame
        Input.Post(InputEvent.Down("MouseLeft"));
        Frames();
        // The release and the new press came in one frame, and both are heard in order. The click
        // belongs to the first of the two shots.
        Assert.Equal("down up down up click down ", fire.heard);
        // The up comes at once, without a frame, so the button cannot stay down after it is
        // hidden.
        fire.Object.SetActive(false);
        Assert.Equal("down up down up click down up ", fire.heard);
    }

    [Fact]
    public void Fades_end_and_reset_when_the_text_is_switched_off()
    {
        var text = Panel("Message", 0, 0, 100, 20).Get<Image>();
        text.FadeTo(Color.White.WithAlpha(0), 1);
        Frames(30);
        // 30 frames are half of the one second, so the alpha is halfway from 1 to 0.
        Assert.Equal(0.5f, text.Tint.A, 0.02f);
        // Switching off ends the fade and restores the full tint; the 60 frames afterwards show
        // that it does not go on.
        text.Object.SetActive(false);
        text.Object.SetActive(true);
        Frames(60);
        Assert.Equal(Color.White, text.Tint);

        Time.Scale = 0;
        text.FadeAlphaTo(0, 0.5f);
        Frames(60);
        Assert.Equal(1, text.Tint.A);
        // With time standing still the fade above does not move. The last argument makes it run on
        // real time, as a pause menu needs.
        text.FadeAlphaTo(0, 0.5f, true);
        Frames(60);
        Assert.Equal(0, text.Tint.A);
    }

    [Fact]
    public void Sliders_toggles_and_drop_downs_take_clicks_and_tell_only_of_changes()
    {
        var told = new List<object>();
        var slider = Panel("Slider", 0, 0, 200, 20).Add<Slider>();
        // Collects every notification, so a repeated or a missing one shows up in the list.
        slider.Changed += x => told.Add(x);
        (slider.Value, slider.Min, slider.Max, slider.Whole) = (4, 2, 10, true);
        // Rounds to 4. Before it, the assignments above ran from left to right: 4 was cut to 1, as
        // the range still ended there, and the new Min then raised it to 2. That explains the 1
        // and 2 at the head of the list.
        slider.Value = 4.3f;
        Press(199, 10);
        // The drag goes on although the pointer is far above the slider: 2 + 52 / 200 * 8 = 4.08,
        // rounded to 4.
        Input.Post(InputEvent.Pointer(new(52, 300)));
        Frames();
        Release();
        // After the release, moving over the slider changes nothing. The value 99 that follows is
        // cut to Max.
        Input.Post(InputEvent.Pointer(new(150, 10)));
        Frames();
        slider.Value = 99;
        Assert.Equal([1f, 2f, 4f, 10f, 4f, 10f], told);

        told.Clear();
        var toggle = Panel("Toggle", 0, 100, 20, 20).Add<Toggle>();
        toggle.Changed += x => told.Add(x);
        // It is off already, so this tells nobody. Of the two clicks only the first counts, as the
        // second meets a toggle that takes no input.
        toggle.On = false;
        Click(10, 110);
        toggle.Interactable = false;
        Click(10, 110);
        Assert.Equal([true], told);

        told.Clear();
        var choice = Panel("Choice", 300, 300, 100, 20).Add<DropDown>();
        var list = Panel("List", 0, -100, 100, 100, choice.Object);
        list.Add<VerticalLayout>();
        list.SetActive(false);
        // The list's one entry is the pattern from which the rows for the options come.
        var entry = Panel("Entry", 0, 0, 100, 20, list);
        entry.Add<Button>();
        new SceneObject("Caption", entry).Add<Text>();
        choice.List = list;
        choice.SetOptions(["Low", "Medium", "High"]);
        choice.Changed += x => told.Add(x);
        // Made after the drop-down and placed exactly where its list opens, so it would take the
        // click if the open list did not lie over later siblings.
        Panel("Neighbour", 300, 200, 100, 100).Add<Listener>();
        Click(310, 310);
        Assert.True(choice.IsOpen);
        Click(310, 250);            // the second of three rows of 20, below a list of 100 units
        // The rows hang down from y = 300, each 20 high: Low to 280, Medium to 260, High to 240.
        // So y = 250 hits High, whose index from 0 is 2.
        Assert.Equal((false, 2), (choice.IsOpen, choice.Value));
        Click(310, 310);
        // A click anywhere else closes the list without choosing, so the handler has been told
        // only once.
        Click(900, 600);
        Assert.False(choice.IsOpen);
        Assert.Equal([2], told);
        Assert.Equal(0, Exceptions);
    }

    [Fact]
    public void A_busy_interface_allocates_nothing()
    {
        var text = new SceneObject("Distance", canvas).Add<Text>();
        var marker = Panel("Marker", 0, 0, 20, 20).Add<Button>();
        // Made beforehand, so that the test's own strings do not count.
        string[] distances = ["12 m", "13 m", "14 m"];
        void Run(int frames)
        {
            for (int i = 0; i < frames; i++)
            {
                text.Value = distances[i % 3];
                marker.UiRect.AnchoredPosition = new(i % 50, 0);
                marker.TargetGraphic.FadeAlphaTo(i % 2, 0.1f);
                // Every fifth frame the text is off, so switching it on and off is measured too.
                text.Object.SetActive(i % 5 > 0);
                Loop.Frame(1 / 60.0);
            }
        }
        // The first run fills caches and buffers. As 300 is a multiple of 2, 3, 5 and 50, the
        // second run repeats exactly the same work and has no excuse to allocate.
        Run(300);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Run(300);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Fact]
    public void Typing_goes_to_the_field_that_was_clicked_and_to_nothing_else()
    {
        var field = Panel("Name", 0, 0, 200, 30).Add<InputField>();
        field.Label = new SceneObject("Label", field.Object).Add<Text>();
        var order = Panel("Order", 0, 200, 10, 10).Add<Listener>();
        order.Add<KeyBinding>().Key = "A";
        string submitted = null;
        field.Submitted += x => submitted = x;
        Click(100, 15);
        Input.Post(InputEvent.Down("A"));
        // These build "ab<b>". The keys then act in order within the same frame: Home and Delete
        // remove the a, Right and Backspace the b, and Return submits "<b>" and ends the typing,
        // so "too late" is ignored.
        foreach (string typed in (string[])["a", "b", "<b>"]) Input.Post(InputEvent.Typed(typed));
        foreach (string key in (string[])["Home", "Delete", "Right", "Backspace", "End", "Return"]) Input.Post(InputEvent.Down(key));
        Input.Post(InputEvent.Typed("too late"));
        Frames();
        // The button bound to A heard nothing, because the field takes the keyboard while it is
        // being typed into.
        Assert.Equal(("<b>", "<b>", "<b>", ""), (field.Value, field.Label.Value, submitted, order.heard));

        // A handler that throws must not cost the user a letter: each exception is counted, and
        // "<b>" plus two letters makes 5.
        field.Changed += x => throw new FormatException(x);
        Click(100, 15);
        Input.Post(InputEvent.Typed("1"));
        Input.Post(InputEvent.Typed("2"));
        Frames();
        Assert.Equal(2, Exceptions);            // and both letters stand there
        Assert.Equal(5, field.Value.Length);
    }

    [Fact]
    public void Lists_scroll_within_their_content_and_a_scrolling_press_is_no_click()
    {
        var view = Panel("View", 0, 0, 100, 100).Add<ScrollView>();
        view.Add<Mask>();
        var content = new SceneObject("Content", view.Object);
        content.Add<VerticalLayout>();
        content.Add<ContentFit>();
        content.UiRect.Anchor = Anchor.AlongTop;
        view.Content = content;
        var clicked = new List<int>();
        for (int i = 0; i < 10; i++)
        {
            // A copy for each round, because the lambdas would otherwise share the loop's variable
            // and all report 10.
            int row = i;
            Panel($"Row {i}", 0, 0, 100, 30, content).Add<Button>().Clicked += () => clicked.Add(row);
        }
        // Ten rows of 30 make 300, of which the view shows 100.
        Assert.Equal(200, view.Hidden.Y);
        Click(50, 95);
        Press(50, 50);
        // The content follows the pointer by 30, so the same row is still under it at the release.
        // Only the rule that scrolling cancels a click keeps that row out of the list.
        Input.Post(InputEvent.Pointer(new(50, 80)));
        Frames(2);
        Release();
        Assert.Equal(30, view.Offset.Y);
        // Far more than there is to scroll; the offset stops at the hidden 200, with the last row
        // at the bottom of the view.
        Input.Post(InputEvent.Wheel(-50));
        Frames(60);
        Assert.Equal(200, view.Offset.Y);
        Click(50, 5);
        Click(50, 120);             // rows that were scrolled out cannot be hit
        Assert.Equal([0, 9], clicked);
        // ToArray is needed, because destroying a row changes the list of children being walked.
        // Five rows of 30 leave 150 - 100 = 50 hidden, and the offset has to come back to that.
        foreach (var row in content.Children.Skip(5).ToArray()) DestroyNow(row);
        Frames();
        Assert.Equal(50, view.Offset.Y);
    }

    [Fact]
    public void A_letter_larger_than_all_screens_is_not_drawn()
    {
        var face = Font.Default.Regular;
        // Page converts to false when the letter got no place in the atlas. An absurd size has to
        // end that way rather than in an exception.
        bool isDrawn(float size) => GlyphAtlas.Get(face, face.Letter('A').glyph, size, 0, true).Page;
        Assert.Equal((true, false), (isDrawn(40), isDrawn(1e9f)));
    }
}

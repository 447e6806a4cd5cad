/*
 * Update turns the waiting input events into calls on the handler interfaces: Take sorts them,
 * Touch, Press, Move and Release keep the state of the mouse or finger concerned, and Tell makes
 * the calls. A press looks up once who gets the click, the drag and the release, and these objects
 * stay in the Pointer until Release clears them. After the events, presses on inactive objects are
 * ended and the hover is worked out anew, so both see what the handlers changed.
 */
using System.Numerics;

namespace Pellan.Engine;

/// <summary>Turns mouse and fingers into events for the elements under them.</summary>
static class Pointers
{
    sealed class Pointer
    {
        public PointerEvent Event;
        /// <summary>
        /// These can be three objects: a press on a button in a list may have the button as Clicked
        /// and the list as Dragged. Pressed alone tells whether a press is going on.
        /// </summary>
        public SceneObject Pressed, Clicked, Dragged;      // who takes the release, the click and the movement
    }

    static readonly Pointer mouse = new() { Event = new() { Pointer = PointerEvent.Mouse } };
    /// <summary>
    /// Entries stay after a finger lifts and serve the next touch with the same number.
    /// </summary>
    static readonly List<Pointer> fingers = [];
    static SceneObject hovered;

    public static void Update()
    {
        // Take ignores the mouse while the cursor is locked, its release included, so a press
        // under way has to end here, without a click.
        if (Input.CursorLocked) Release(mouse, false);
        var events = Input.Events;
        for (int i = 0; i < events.Count; i++) Take(events[i]);
        DropHidden(mouse);
        foreach (var finger in fingers) DropHidden(finger);
        Hover(Input.CursorLocked || Input.IsPhone ? null : HandlerOf<IPointerHover>(Hit(mouse.Event.Position)));
    }

    public static SceneObject Hit(Vector2 point) => Hit(point, out _);

    /// <summary>The topmost graphic that takes hits at a point of the screen, and what it is seen through.</summary>
    static SceneObject Hit(Vector2 point, out Camera camera)
    {
        var canvases = Canvas.AllShown;
        // Later canvases lie on top, so the first hit from the end wins, and the camera is that of
        // the same canvas.
        for (int i = canvases.Count - 1; i >= 0; i--)
        {
            var hit = canvases[i].Hit(point);
            camera = canvases[i].Camera;
            if (hit) return hit;
        }
        camera = null;
        return null;
    }

    static void Take(in InputEvent e)
    {
        // Touches come before the question about the lock, so fingers work while the mouse is
        // ignored.
        if (e.Kind == InputKind.Touch) Touch(e);
        else if (Input.CursorLocked) return;
        else if (e.Kind == InputKind.Pointer) Move(mouse, e.Value);
        else if (e.Kind == InputKind.Wheel)
        {
            mouse.Event.Wheel = e.Value.Y;
            // The wheel goes to what is under the mouse now, not to what is pressed.
            Tell<IPointerWheel>(HandlerOf<IPointerWheel>(Hit(mouse.Event.Position)), mouse.Event, static (x, e) => x.OnPointerWheel(e));
        }
        else if (e.Kind is InputKind.Down or InputKind.Up && e.Text.Equals("MouseLeft", StringComparison.OrdinalIgnoreCase))
        {
            if (e.Kind == InputKind.Down) Press(mouse);
            else Release(mouse, true);
        }
    }

    static void Touch(in InputEvent e)
    {
        int index = 0;
        while (index < fingers.Count && fingers[index].Event.Pointer != e.Finger) index++;
        if (index == fingers.Count) fingers.Add(new() { Event = new() { Pointer = e.Finger } });
        var finger = fingers[index];
        if (e.Phase == TouchPhase.Began)
        {
            // Set without Move, so the way from where this finger last lifted is not taken for a
            // drag.
            finger.Event.Position = e.Value;
            Interface.TellFingerLands(e.Finger, e.Value);
            Press(finger);
            return;
        }
        // The last phase moves too, so that Release tests for a click where the finger lifted.
        Move(finger, e.Value);
        if (e.Phase == TouchPhase.Ended) Release(finger, true);
    }

    static void Press(Pointer p)
    {
        // A press that never saw its release ends first, without a click, while the event still
        // has its old camera.
        Release(p, false);
        var hit = Hit(p.Event.Position, out var camera);
        DropDown.PressedOn(hit);
        InputField.FocusOn(HandlerOf<InputField>(hit));
        p.Event.BeginPress(camera);
        p.Clicked = HandlerOf<IPointerClick>(hit);
        p.Dragged = HandlerOf<IPointerDrag>(hit);
        var down = HandlerOf<IPointerDown>(hit);
        // Without a down handler the hit itself is kept: Release stops at an empty Pressed, and a
        // click would never come.
        p.Pressed = down ? down : hit;
        Down(down, p.Event);
    }

    static void Move(Pointer p, Vector2 position)
    {
        // Needs the old position, so it comes first: from (10, 10) to (13, 9) is (3, -1).
        p.Event.Movement = position - p.Event.Position;
        p.Event.Position = position;
        if (p.Event.Movement != default && p.Dragged) Tell<IPointerDrag>(p.Dragged, p.Event, static (x, e) => x.OnPointerDrag(e));
    }

    static void Release(Pointer p, bool mayClick)
    {
        // Emptied before any handler runs, so that one which leads back here finds no press and
        // nobody is let go twice.
        var (pressed, clicked, dragged) = (p.Pressed, p.Clicked, p.Dragged);
        (p.Pressed, p.Clicked, p.Dragged) = (null, null, null);
        if (!pressed) return;
        var up = HandlerOf<IPointerUp>(pressed);
        Up(up, p.Event);
        if (!ReferenceEquals(dragged, up)) Up(dragged, p.Event);      // a list around a button
        if (!mayClick || p.Event.NoClick || !clicked || !clicked.Active) return;
        // Looked up again after the up handlers. Pressing a button's label and letting go on its
        // picture still clicks, since both lead up to the same object.
        if (ReferenceEquals(HandlerOf<IPointerClick>(Hit(p.Event.Position)), clicked)) Click(clicked, p.Event);
    }

    /// <summary>Whoever is switched off while it is pressed is let go.</summary>
    static void DropHidden(Pointer p)
    {
        if (p.Pressed && !p.Pressed.Active) Release(p, false);
    }

    static void Hover(SceneObject over)
    {
        if (ReferenceEquals(over, hovered)) return;
        var left = hovered;
        hovered = over;
        if (left) Tell<IPointerHover>(left, null, static (x, _) => x.OnPointerHover(false));
        if (over) Tell<IPointerHover>(over, null, static (x, _) => x.OnPointerHover(true));
    }

    /// <summary>The nearest object from here upwards with such a component.</summary>
    public static SceneObject HandlerOf<T>(SceneObject from) where T : class
    {
        // The search begins with the object itself. Disabled components are passed over, so the
        // event can reach a parent instead.
        for (var at = from; at; at = at.Parent)
        {
            var components = at.Components;
            for (int i = 0; i < components.Count; i++)
                if (components[i] is T && components[i].Enabled) return at;
        }
        return null;
    }

    public static void Down(SceneObject target, PointerEvent e) => Tell<IPointerDown>(target, e, static (x, e) => x.OnPointerDown(e));
    public static void Up(SceneObject target, PointerEvent e) => Tell<IPointerUp>(target, e, static (x, e) => x.OnPointerUp(e));
    public static void Click(SceneObject target, PointerEvent e) => Tell<IPointerClick>(target, e, static (x, e) => x.OnPointerClick(e));

    /// <summary>Calls all components of the object that handle this, each guarded for itself.</summary>
    static void Tell<T>(SceneObject target, PointerEvent e, Action<T, PointerEvent> call) where T : class
    {
        if (!target) return;
        var components = target.Components;
        for (int i = 0; i < components.Count; i++)
        {
            // Asked right before each call, as an earlier handler may have switched this one off.
            if (components[i] is not T handler || !components[i].Enabled) continue;
            try { call(handler, e); }
            catch (Exception exception) { Log.Exception(exception, components[i]); }
        }
    }
}

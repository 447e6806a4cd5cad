/*
 * Edits a single line of text at a caret while the field holds the keyboard. FocusOn decides which
 * field that is, and TakeKeys hands it the input events: typed text goes to Insert, pressed keys
 * to Press. Both change the text through Value, which limits it, redraws and raises Changed. Show
 * brings label, placeholder and caret in line with the text and the focus, so it has to follow
 * each change of either.
 */
using System.Numerics;

namespace Pellan.Engine;

/// <summary>A line of text that can be typed into.</summary>
public sealed class InputField : Widget
{
    static InputField focused;

    string text = "";
    /// <summary>
    /// Stands before the letter with this index, from 0 to text.Length.
    /// </summary>
    int caret;

    /// <summary>Shows what was typed.</summary>
    public Text Label;
    /// <summary>Shown while there is nothing typed.</summary>
    public SceneObject Placeholder;
    /// <summary>Shown where the next letter will stand, while the field has the keyboard.</summary>
    public SceneObject Caret;
    public int MaxLength = 100;
    public Call[] OnSubmit = [];

    public event Action<string> Changed, Submitted;

    /// <summary>Somebody is typing: keys are letters, not orders.</summary>
    public static bool Focused => focused;

    [Stored] public string Value
    {
        get => text;
        set
        {
            value ??= "";
            if (value.Length > MaxLength) value = value[..MaxLength];
            if (text == value) return;
            text = value;
            // A shorter text may end before the old caret, and Show needs one that lies within it.
            caret = Math.Min(caret, text.Length);
            Show();
            Changed?.Invoke(text);
        }
    }

    public override void OnEnable()
    {
        base.OnEnable();
        // Plain shows typed marks such as <b> as they are instead of obeying them.
        if (Label) (Label.Plain, Label.Wrap) = (true, false);
        Show();
    }

    public override void OnDisable()
    {
        if (focused == this) focused = null;
        base.OnDisable();
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (Label && Label.UiRect.ToLocal(e.Position, e.Camera, out var point)) caret = Label.LetterAt(point.X);
        Show();
    }

    /// <summary>Gives the keyboard to the field on this object, or takes it from all.</summary>
    internal static void FocusOn(SceneObject o)
    {
        var left = focused;
        // Changed before the calls to Show, which compare it with their own field.
        focused = o ? o.Get<InputField>() : null;
        if (focused && !focused.Interactable) focused = null;
        if (left == focused) return;
        if (left) left.Show();
        if (focused) focused.Show();
    }

    internal static void TakeKeys()
    {
        if (!focused) return;
        focused.Blink();
        var events = Input.Events;
        // Focus is checked again for each event, since a key or a handler may release or move it;
        // later events then go to the new field or to none.
        for (int i = 0; i < events.Count && focused; i++)
        {
            var field = focused;
            try { field.Take(events[i]); }
            catch (Exception e) { Log.Exception(e, field); }
        }
    }

    void Take(in InputEvent e)
    {
        if (e.Kind == InputKind.Text) Insert(e.Text);
        else if (e.Kind == InputKind.Down) Press(e.Text);
    }

    void Insert(string typed)
    {
        // Typed text that does not fit whole is refused, while Value cuts what is too long: with
        // 98 of 100 letters, three more at once add nothing.
        if (text.Length + typed.Length > MaxLength) return;
        int at = caret;
        // Moves first because setting Value already draws the caret. In "ab" with the caret at 1,
        // "X" gives "aXb" and caret 2.
        caret += typed.Length;
        Value = text.Insert(at, typed);
    }

    void Press(string key)
    {
        switch (key.ToUpperInvariant())
        {
            // With the caret at 2 in "abc" it steps to 1 and removes b, leaving "ac".
            case "BACKSPACE" when caret > 0: Value = text.Remove(--caret, 1); break;
            case "DELETE" when caret < text.Length: Value = text.Remove(caret, 1); break;
            case "LEFT": caret = Math.Max(0, caret - 1); break;
            case "RIGHT": caret = Math.Min(text.Length, caret + 1); break;
            case "HOME": caret = 0; break;
            case "END": caret = text.Length; break;
            case "ESCAPE": FocusOn(null); break;
            case "RETURN":
                // The keyboard is given up before the calls, so a focus set by a handler is not
                // undone here.
                FocusOn(null);
                TellUsed();
                Invoke(OnSubmit);
                Submitted?.Invoke(text);
                break;
        }
        // Needed for keys that move the caret only, as these do not pass through Value.
        Show();
    }

    void Show()
    {
        // The label gets the text first, because the caret's place is asked from it below.
        if (Label) Label.Value = text;
        if (Placeholder) Placeholder.SetActive(text.Length == 0 && focused != this);
        if (!Caret) return;
        Caret.SetActive(focused == this);
        if (Label) Caret.Position = Label.Object.Point(new(Label.LetterStart(caret), Label.UiRect.Area.Center.Y, 0));
    }

    void Blink()
    {
        // Seen for the first 0.6 of each second of real time.
        if (Caret) Caret.SetActive(Time.Real % 1 < 0.6);
    }
}

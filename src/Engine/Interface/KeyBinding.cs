namespace Pellan.Engine;

/// <summary>
/// Presses its object as a pointer would, while the key is held. Works only while the object is active; switched off, it lets go.
/// </summary>
public sealed class KeyBinding : UiComponent
{
    static readonly PhaseList bound = new();        // one press may hide many others

    readonly PointerEvent press = new() { Pointer = PointerEvent.Mouse };
    bool pressed;

    /// <summary>A name as in InputEvent.Down. Mouse buttons and wheel count only while the cursor is locked: else they click.</summary>
    [Stored] public string Key { get; set; } = "";

    /// <summary>While this is set, no other key passes, and what was held is let go: Escape, while the game is paused.</summary>
    public static string OnlyKey { get; set; }

    /// <summary>No key passes at all: the screen is covered.</summary>
    public static bool Silenced { get; set; }

    public override void OnEnable() => bound.Add(this);

    public override void OnDisable()
    {
        bound.Remove(this);
        Release(false);
    }

    internal static void UpdateAll() => bound.Run(static x => ((KeyBinding)x).Update());

    void Update()
    {
        // In a long frame a key may come up and go down again, or the other way round.
        bool passes = Passes();
        if (!passes || Input.Up(Key)) Release(passes);
        if (passes && Input.Down(Key)) Press();
        if (!Input.IsHeldNow(Key)) Release(passes);
    }

    void Press()
    {
        if (pressed) return;
        pressed = true;
        press.Position = UiRect.Center;
        press.BeginPress(null);
        Pointers.Down(Pointers.HandlerOf<IPointerDown>(Object), press);
    }

    bool Passes()
    {
        if (Silenced || Key.Length == 0 || InputField.Focused) return false;
        if (OnlyKey != null && !Key.Equals(OnlyKey, StringComparison.OrdinalIgnoreCase)) return false;
        return Input.CursorLocked || !StartsWith("Mouse") && !StartsWith("Wheel");
    }

    bool StartsWith(string part) => Key.StartsWith(part, StringComparison.OrdinalIgnoreCase);

    void Release(bool click)
    {
        if (!pressed) return;
        pressed = false;
        Pointers.Up(Pointers.HandlerOf<IPointerUp>(Object), press);
        if (click && Object.Active) Pointers.Click(Pointers.HandlerOf<IPointerClick>(Object), press);
    }
}

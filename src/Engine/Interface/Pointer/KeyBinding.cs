namespace Pellan.Engine;

/// <summary>
/// Presses its object as a pointer would, while the key is held. Works only while the object is active, and lets go when it is switched off.
/// </summary>
public sealed class KeyBinding : UiComponent
{
    static readonly List<KeyBinding> bound = [];

    readonly PointerEvent press = new() { Pointer = PointerEvent.Mouse };
    bool pressed;

    /// <summary>A name as in InputEvent.Down. Mouse buttons and wheel count only while the cursor is locked: otherwise they click.</summary>
    [Stored] public string Key { get; set; } = "";

    /// <summary>While this is set, no other key passes, and what was held is let go: Escape, while the game is paused.</summary>
    public static string OnlyKey { get; set; }

    public override void OnEnable() => bound.Add(this);

    public override void OnDisable()
    {
        bound.Remove(this);
        Release(false);
    }

    internal static void UpdateAll()
    {
        for (int i = bound.Count - 1; i >= 0; i--)
            if (i < bound.Count) bound[i].Update();
    }

    void Update()
    {
        bool passes = Passes();
        if (passes && !pressed && Input.Down(Key))
        {
            pressed = true;
            press.Position = UiRect.Center;
            press.BeginPress();
            Pointers.Tell<IPointerDown>(Pointers.HandlerOf<IPointerDown>(Object), press, static (x, e) => x.OnPointerDown(e));
        }
        if (!passes || Input.Up(Key) || !Input.Held(Key)) Release(passes);
    }

    bool Passes()
    {
        if (Key.Length == 0 || InputField.Focused) return false;
        if (OnlyKey != null && !Key.Equals(OnlyKey, StringComparison.OrdinalIgnoreCase)) return false;
        bool isMouse = Key.StartsWith("Mouse", StringComparison.OrdinalIgnoreCase) || Key.StartsWith("Wheel", StringComparison.OrdinalIgnoreCase);
        return !isMouse || Input.CursorLocked;
    }

    void Release(bool click)
    {
        if (!pressed) return;
        pressed = false;
        Pointers.Tell<IPointerUp>(Pointers.HandlerOf<IPointerUp>(Object), press, static (x, e) => x.OnPointerUp(e));
        if (click && Object.Active) Pointers.Tell<IPointerClick>(Pointers.HandlerOf<IPointerClick>(Object), press, static (x, e) => x.OnPointerClick(e));
    }
}

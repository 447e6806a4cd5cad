namespace Pellan.Game;

/// <summary>
/// What makes its object a window: while one is open, the game stands still and no key presses a button behind it. Escape closes the
/// topmost, and an open list before its window.
/// </summary>
public class GameWindow : Component
{
    const string NoKey = "";

    static readonly List<GameWindow> open = [];         // lowest first
    static int lastClosed;

    /// <summary>What its close button does.</summary>
    public Call[] onEscape = [];
    /// <summary>Closes it like Escape: the key that opens it, if it has one.</summary>
    public string key;

    int opened;

    public static bool isAnyOpen() => open.Count > 0;

    public override void OnEnable()
    {
        open.Insert(open.FindLastIndex(x => x.sortingOrder() <= sortingOrder()) + 1, this);
        opened = Time.FrameCount;
        KeyBinding.OnlyKey = NoKey;
    }

    public override void OnDisable()
    {
        open.Remove(this);
        if (open.Count == 0) KeyBinding.OnlyKey = null;
    }

    public override void OnFrame()
    {
        if (KeyBinding.Silenced) return;
        // The press that opened a window does not close it, and one press closes one window.
        if (open[^1] != this || Time.FrameCount == opened || Time.FrameCount == lastClosed) return;
        if (!Input.Down("Escape") && !Input.Down(key)) return;
        lastClosed = Time.FrameCount;
        if (DropDown.CloseOpen()) return;
        foreach (var call in onEscape) call.Invoke();
    }

    int sortingOrder() => Object.GetAbove<Canvas>() is var canvas && canvas ? canvas.SortingOrder : 0;
}

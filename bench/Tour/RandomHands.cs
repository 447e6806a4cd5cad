using System.Numerics;
using Pellan.Engine;
using Pellan.Game;

/// <summary>Somebody who hammers on keys and mouse: mostly he runs about and shoots, and in a window he clicks whatever there is.</summary>
sealed class RandomHands(int seed)
{
    /// <summary>Seconds: from one thing that he does to the next, and until he tries to get out of a window.</summary>
    const float Haste = 0.2f, Patience = 2;

    /// <summary>Each with the share of the time for which it is held.</summary>
    static readonly (string Key, float Share)[] held =
        [("W", 0.75f), ("A", 0.2f), ("S", 0.1f), ("D", 0.2f), ("Shift", 0.5f), ("MouseLeft", 0.3f), ("MouseRight", 0.15f)];

    static readonly string[] tapped = ["Space", "Space", "E", "E", "E", "C", "R", "G", "H", "F", "T", "1", "2", "3", "9", "+", "-"];

    readonly Random chance = new(seed);
    readonly HashSet<string> down = [];
    readonly Queue<InputEvent> coming = [];
    Vector2 turn;
    float idle, inWindow;

    /// <summary>Before each frame.</summary>
    public void Act(float seconds)
    {
        bool windowIsOpen = PauseState.isAnyWindowVisible();
        inWindow = windowIsOpen ? inWindow + seconds : 0;
        if (!windowIsOpen) Input.Post(InputEvent.Move(turn * seconds));
        if (coming.TryDequeue(out var next)) Input.Post(next);
        if (coming.Count > 0 || (idle += seconds) < Haste) return;
        idle = 0;
        if (windowIsOpen) Click();
        else Play();
    }

    void Play()
    {
        var (key, share) = held[chance.Next(held.Length)];
        Hold(key, chance.NextSingle() < share);
        if (chance.Next(4) == 0) turn = new(chance.Next(-700, 701), chance.Next(-120, 121));
        if (chance.Next(3) == 0) Tap(tapped[chance.Next(tapped.Length)]);
        if (chance.Next(15) == 0) coming.Enqueue(InputEvent.Wheel(chance.Next(2) * 2 - 1));
        if (chance.Next(70) == 0) Tap(chance.Next(3) == 0 ? "I" : "Escape");
    }

    void Click()
    {
        foreach (var (key, _) in held) Hold(key, false);
        var widgets = World.All<Widget>().FindAll(x => x.Name is not ("btQuit" or "btRestart"));
        if (inWindow > Patience && chance.Next(2) == 0 || widgets.Count == 0) Tap("Escape");
        else
        {
            coming.Enqueue(InputEvent.Pointer(widgets[chance.Next(widgets.Count)].Object.UiRect.Center));
            Tap("MouseLeft");
        }
    }

    void Hold(string key, bool on)
    {
        if (on ? down.Add(key) : down.Remove(key)) coming.Enqueue(on ? InputEvent.Down(key) : InputEvent.Up(key));
    }

    void Tap(string key)
    {
        coming.Enqueue(InputEvent.Down(key));
        coming.Enqueue(InputEvent.Up(key));
    }
}

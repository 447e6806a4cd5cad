using System.Numerics;
using Pellan.Engine;

namespace Pellan.Game.Tests;

/// <summary>The test player's keyboard and mouse: all that he has to act on the game.</summary>
sealed class Controls
{
    const float DegreesPerPixel = 0.04f, WithScope = 0.1f, WithOpenSights = 0.6f;

    /// <summary>A hand makes up for most of what is amiss within so many seconds, and turns so many degrees a second at most.</summary>
    const float HandLag = 0.07f, FastestTurn = 500;

    /// <summary>Seconds from one tap on a key to the next.</summary>
    const float TapPause = 0.18f;

    readonly HashSet<string> wanted = [], down = [];
    readonly Dictionary<string, float> nextTap = [];

    static MovementControllerTarnwick Player => MovementControllerTarnwick.Singleton;

    /// <summary>For this frame.</summary>
    public void Hold(string key) => wanted.Add(key);

    /// <summary>Presses a key, unless he has done so within a pause. True when he does.</summary>
    public bool Tap(string key, float pause = TapPause)
    {
        if (Time.Now < nextTap.GetValueOrDefault(key) || down.Contains(key)) return false;
        nextTap[key] = Time.Now + pause;
        wanted.Add(key);
        return true;
    }

    /// <summary>Moves the mouse for one frame towards a direction. Answers how many degrees the view is off.</summary>
    public float TurnTo(Vector3 direction, Vector2 error = default)
    {
        var off = AnglesOf(direction) + error - AnglesOf(Eyes.Ahead);
        off.X = Maths.DeltaAngle(0, off.X);
        var turn = off.Normalized() * Math.Min(off.Length() * (1 - MathF.Exp(-Time.Delta / HandLag)), FastestTurn * Time.Delta);
        float aiming = !Player.isAiming() ? 1 : NewHandsTarnwick.Singleton.isUsingScope() ? WithScope : WithOpenSights;
        Input.Post(InputEvent.Move(turn / (DegreesPerPixel * aiming * Settings.getSens())));
        return off.Length();
    }

    /// <summary>Holds those of W, A, S and D that lead most nearly in a direction.</summary>
    public void Go(Vector3 direction)
    {
        const float HalfAnOctant = 0.38f;
        var way = Player.Object.InverseDirection(direction.Flat().Normalized());
        if (MathF.Abs(way.Z) > HalfAnOctant) Hold(way.Z > 0 ? "W" : "S");
        if (MathF.Abs(way.X) > HalfAnOctant) Hold(way.X > 0 ? "D" : "A");
    }

    /// <summary>Presses what was asked for since the last time, and lets go of all else.</summary>
    public void Post()
    {
        foreach (string key in down)
            if (!wanted.Contains(key)) Input.Post(InputEvent.Up(key));
        down.IntersectWith(wanted);
        foreach (string key in wanted)
            if (down.Add(key)) Input.Post(InputEvent.Down(key));
        wanted.Clear();
    }

    /// <summary>Degrees to the right and up.</summary>
    static Vector2 AnglesOf(Vector3 way) => new Vector2(MathF.Atan2(way.X, way.Z), MathF.Atan2(way.Y, way.Flat().Length())) * Maths.Degrees;
}

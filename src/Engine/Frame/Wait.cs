/*
 * Describes a wait as a kind with an amount or a subject; Routines adds the amount to the fitting
 * clock when a step yields it.
 */
namespace Pellan.Engine;

/// <summary>What a routine waits for before its next step.</summary>
public readonly struct Wait
{
    /// <summary>
    /// Frames comes first and so is the kind of a default Wait, which with its amount of 0 also
    /// ends in the next frame.
    /// </summary>
    internal enum Kind { Frames, Seconds, RealSeconds, Condition, Routine }

    internal readonly Kind For;
    internal readonly double Amount;
    internal readonly object Subject;

    Wait(Kind kind, double amount = 0, object subject = null) => (For, Amount, Subject) = (kind, amount, subject);

    public static readonly Wait NextFrame = new(Kind.Frames, 1);
    /// <summary>
    /// Less than one frame counts as one, as a routine takes no two steps in a frame.
    /// </summary>
    public static Wait Frames(int count) => new(Kind.Frames, Math.Max(1, count));
    public static Wait Seconds(float game) => new(Kind.Seconds, game);
    public static Wait RealSeconds(float seconds) => new(Kind.RealSeconds, seconds);
    public static Wait Until(Func<bool> condition) => new(Kind.Condition, 0, condition);
    public static Wait End(Routine other) => new(Kind.Routine, 0, other);
}

/*
 * Holds what Routines must remember of a sequence between two steps.
 */
namespace Pellan.Engine;

/// <summary>A running sequence of steps.</summary>
public sealed class Routine
{
    internal Component Owner;
    internal IEnumerator<Wait> Steps;
    internal bool OnlyWhileActive;
    internal Wait Waiting;
    /// <summary>
    /// A frame number or a moment of a clock, depending on Waiting.
    /// </summary>
    internal double Until;
    internal int SteppedIn;

    public bool Done { get; internal set; }
}

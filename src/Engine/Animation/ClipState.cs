namespace Pellan.Engine;

public enum ClipEnd { Once, Loop, HoldLastFrame }

/// <summary>How far a clip has got. A clip that holds its last frame goes on counting past 1.</summary>
public sealed class ClipState
{
    internal AnimationClip Clip;
    internal float Target, Fade;            // the weight it moves to, and how fast

    public float Length => Clip.Length;
    public float Time { get; set; }
    public float Speed { get; set; } = 1;
    public float Weight { get; internal set; }
    public ClipEnd End { get; set; }
    public bool Playing { get; internal set; }
    /// <summary>1 at the end of the first run, 2 after twice the length; 0 for a stopped clip.</summary>
    public float NormalizedTime => Length > 0 ? Time / Length : Playing ? 1 : 0;
}

using System.Numerics;

namespace Pellan.Game;

/// <summary>Tells when its object is somewhere else from one frame to the next.</summary>
public class SuddenJumpDetector : Component
{
    const float LongestMove = 3;

    Vector3 pp;                                 // where it was

    public override void OnFirstFrame() => pp = Object.Position;

    public override void OnFrame() => doCheck("updateCheck");

    public void doCheck(string reason)
    {
        float d = Vector3.Distance(pp, Object.Position);
        if (d > LongestMove) Log.Error($"[{Object.Name}] [{reason}] made a sudden jump - {d}!");
        pp = Object.Position;
    }
}

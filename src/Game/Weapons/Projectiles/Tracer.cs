using System.Numerics;

namespace Pellan.Game;

/// <summary>Lets the streak behind a bullet grow out of the muzzle: at full length it would stick out of the shooter's back.</summary>
[Needs<LineRenderer>]
public class Tracer : Component
{
    /// <summary>Metres.</summary>
    public float length = 3;

    LineRenderer streak;
    Vector3 muzzle;

    public override void OnEnable()
    {
        (streak, muzzle) = (Get<LineRenderer>(), Object.Position);
        OnLateFrame();
    }

    public override void OnLateFrame() => streak.SetPoint(0, -Vector3.UnitZ * Math.Min(length, Vector3.Distance(muzzle, Object.Position)));
}

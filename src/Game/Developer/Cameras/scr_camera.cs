using System.Numerics;

namespace Pellan.Game;

/// <summary>Looks slowly from side to side.</summary>
public class scr_camera : Component
{
    public float rotate_amount;                 // most degrees a frame

    public override void OnFrame() => Object.EulerAngles += Vector3.UnitY * (float)Math.Sin(Time.Real) * rotate_amount;
}

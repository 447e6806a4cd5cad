using System.Numerics;

namespace Pellan.Game;

/// <summary>How the hands sway with the player's steps, and hang back while he is in the air.</summary>
public class ViewBobbing : Component
{
    const float RecentlyOnGround = 0.1f, AirDecay = 4, AmpChange = 5;

    /// <summary>The weapon sways no further than this, in metres.</summary>
    public float vm_offset_max = 0.1f;
    /// <summary>How fast the offset follows, a second.</summary>
    public float vm_offset_speed = 8;
    /// <summary>Where it goes while he is in the air.</summary>
    public Vector3 my_ofs_air = new(-0.03f, -0.08f, 0.015f);
    /// <summary>How much the steps swing it sideways.</summary>
    public float vm_sway_side = 0.005f;
    /// <summary>The same back and forth.</summary>
    public float vm_sway_front = 0.1f;
    /// <summary>The same up and down.</summary>
    public float vm_sway_up = 0.003f;
    /// <summary>How much it sinks as he rises.</summary>
    public float vm_offset_upvel = 0.00025f;
    /// <summary>From this speed on it shifts.</summary>
    public float vm_offset_vel_base = 100;
    /// <summary>That shift at full speed.</summary>
    public Vector3 vm_offset_vel = new(-2, -4, 1.5f);

    [NotStored] public bool bOnGround, bAim, bFly;
    [NotStored] public Vector3 vMovement;
    [NotStored] public float timeSinceLeftGround;

    float fViewBobPhase, fViewBobAmp;
    Vector3 g_vCurrentVMPosOffset;

    public bool isOnGroundOrFlyingWithAim() => bOnGround || bAim && bFly;
    public bool wasRecentlyOnGround() => timeSinceLeftGround <= RecentlyOnGround;

    public void CG_CalcViewModelMovement(Vector3 playerVel, float camPitch)
    {
        float speed = playerVel.Length();
        timeSinceLeftGround = isOnGroundOrFlyingWithAim() ? 0 : timeSinceLeftGround + Time.Delta;
        if (wasRecentlyOnGround()) step(speed, Maths.DeltaAngle(0, camPitch));
        else fViewBobAmp *= MathF.Max(0, 1 - AirDecay * Time.Delta);
        g_vCurrentVMPosOffset += (wantedOffset(playerVel.Y, speed) - g_vCurrentVMPosOffset) * Math.Min(1, Time.Delta * vm_offset_speed);

        vMovement = sway() + g_vCurrentVMPosOffset;
        if (vMovement.Length() > vm_offset_max) vMovement = vMovement.Normalized() * vm_offset_max;
    }

    /// <summary>The faster he goes, the more it sways; never with a jerk when he starts or stops.</summary>
    void step(float speed, float pitch)
    {
        fViewBobPhase += Time.Delta * MathF.PI * (speed * 0.0015f + 0.9f);
        fViewBobAmp = Maths.MoveTowards(fViewBobAmp, 0.25f * speed * (1 - MathF.Abs(pitch) / 180), AmpChange * Time.Delta);
    }

    Vector3 sway()
    {
        float side = MathF.Sin(fViewBobPhase + 0.314f) * fViewBobAmp * vm_sway_side;
        float up = MathF.Sin(2 * fViewBobPhase - 1.8848f + 3.14159f) + 0.125f * MathF.Sin(4 * (fViewBobPhase - 0.9424f) + 1.5707f);
        return new(side * vm_sway_front, vm_sway_up * fViewBobAmp * up, side);
    }

    Vector3 wantedOffset(float rising, float speed)
    {
        if (!wasRecentlyOnGround()) return my_ofs_air - new Vector3(0, rising * vm_offset_upvel, 0);
        float fast = speed - vm_offset_vel_base, most = 250 - vm_offset_vel_base;
        return fast <= 0 ? Vector3.Zero : vm_offset_vel * (Math.Min(fast, most) / most);
    }
}

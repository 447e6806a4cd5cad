using System.Numerics;

namespace Pellan.Game;

/// <summary>What a vehicle knows of one of its wheels: the one that rolls, and the one that is seen.</summary>
public class WheelInfo : Component
{
    public bool bInverseRotationDirection;
    /// <summary>It steers.</summary>
    public bool bCanTurn;

    // Made with the vehicle, and stored: so a copy of that knows its own.
    public WheelCollider wc;
    public SceneObject visual;
    public bool tireDestroyed;
    /// <summary>Metres; a repair brings it back.</summary>
    public float defaultSuspensionDistance;

    /// <summary>How far the suspension is out, as a share of its length. 1 in the air.</summary>
    [NotStored] public float curDelta;
    [NotStored] public bool bDetached;
    /// <summary>Degrees by which the visual has rolled, and is steered.</summary>
    [NotStored] public float rot, sa;

    /// <summary>Metres from the road to the hub, for a wheel that touches it.</summary>
    public float heightAboveGround => Vector3.Dot(Object.Position - wc.GroundPoint, Object.Up);

    public void updateTravelDelta() =>
        curDelta = wc.IsGrounded ? (heightAboveGround - wc.WorldRadius) / wc.SuspensionDistance : 1;

    public void setVisualSteerAngle(float steerAngle)
    {
        if (!visual || sa == steerAngle) return;
        sa = steerAngle;
        visual.LocalRotation = Maths.Euler(rot, sa, 0);
    }

    public void rotateVisual(float rDelta)
    {
        if (!visual) return;
        rot += bInverseRotationDirection ? -rDelta : rDelta;
        if (rot < -360) rot += 360;
        if (rot > 360) rot -= 360;
        visual.LocalRotation = Maths.Euler(rot, sa, 0);
    }
}

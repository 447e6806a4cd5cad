using System.Numerics;

namespace Pellan.Engine;

/// <summary>What a wheel is doing at the moment.</summary>
struct Tyre
{
    /// <summary>Metres a second at which its rim goes round.</summary>
    public float RimSpeed;

    // Found once in a step. For its length the ground counts as a plane.
    public bool Grounded;
    public Vector3 GroundPoint, GroundNormal, GroundVelocity;
    /// <summary>The upper end of the suspension from the center of mass, and where the wheel points; both in the body's axes.</summary>
    public Vector3 Mount, Heading;

    // Worked out in each substep.
    public Hold Lengthwise, Sideways;
    /// <summary>The rim speed that the motor alone would lead to, and how much of it the brake can take away.</summary>
    public float DrivenSpeed, Braking;

    /// <summary>The tyre's hold on the ground in one direction.</summary>
    public struct Hold
    {
        public Vector3 Direction, Lever;
        /// <summary>What an impulse of 1 does to the body's spin, and to the speed of the tyre over the ground.</summary>
        public Vector3 Spins;
        public float Yields;
        public float GroundSpeed, Limit, Impulse;
    }
}

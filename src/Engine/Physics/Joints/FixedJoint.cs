using System.Numerics;
using Jitter2.Dynamics.Constraints;

namespace Pellan.Engine;

/// <summary>Holds the body of its object to another one, or to the world, as they stand to each other.</summary>
public sealed class FixedJoint : Joint
{
    private protected override void Hold(Quaternion turn)
    {
        var angle = Make<FixedAngle>();
        angle.Initialize();
        angle.Softness = 0;
    }
}

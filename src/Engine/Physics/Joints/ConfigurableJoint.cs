using System.Numerics;

namespace Pellan.Engine;

public enum JointProjection { None, PositionAndRotation }

/// <summary>Holds a body at its anchor and lets it turn any way: a tail, a chain.</summary>
public sealed class ConfigurableJoint : Joint
{
    /// <summary>Projected, the body is never seen to leave its anchor.</summary>
    [Stored] public JointProjection ProjectionMode { get; set; }

    private protected override bool Projects => ProjectionMode != JointProjection.None;

    private protected override void Hold(Quaternion turn) { }
}

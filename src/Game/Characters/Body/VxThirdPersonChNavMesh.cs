using System.Numerics;

namespace Pellan.Game;

/// <summary>The mover of those whom a navigation agent carries.</summary>
public class VxThirdPersonChNavMesh : VxThirdPersonBase
{
    protected override Vector3 PlayerVelocity => Vector3.Zero;
    protected override bool PlayerTouchGound() => true;
    protected override void ApplyCapsuleHeight() { }
    protected override void UpdatePlayerPosition(Vector3 deltaPos) => _airVelocity = Vector3.Zero;
}

using System.Numerics;

namespace Pellan.Game;

/// <summary>One part of a figure on its way from how it lay to how its clip has it.</summary>
struct TransformComponent(SceneObject transform)
{
    public readonly SceneObject transform = transform;

    // Stored: as it lay. Priv: as the blend left it in the frame before.
    Quaternion PrivRotation, StoredRotation;
    Vector3 PrivPosition, StoredPosition;

    public void store()
    {
        StoredRotation = PrivRotation = transform.LocalRotation;
        StoredPosition = PrivPosition = transform.LocalPosition;
    }

    /// <summary>Takes what the animator has moved a share of the way back to how it lay.</summary>
    public void blendBack(float share)
    {
        if (!transform) return;
        if (transform.LocalRotation != PrivRotation)
            transform.LocalRotation = PrivRotation = between(transform.LocalRotation, StoredRotation, share);
        if (transform.LocalPosition != PrivPosition)
            transform.LocalPosition = PrivPosition = alongArc(transform.LocalPosition, StoredPosition, share);
    }

    /// <summary>
    /// Along the way that the blend has taken so far. The clip moves on, and when it passes the other side of how he lay, the shorter way
    /// would be round the other side of the joint all at once.
    /// </summary>
    readonly Quaternion between(Quaternion clip, Quaternion lay, float share)
    {
        if (Quaternion.Dot(clip, PrivRotation) < 0) clip = -clip;
        return Quaternion.Normalize(clip * (1 - share) + lay * share);
    }

    static Vector3 alongArc(Vector3 from, Vector3 to, float share) => from == Vector3.Zero ? to * share :
        Maths.TurnTowards(from, to, Maths.Angle(from, to) * Maths.Radians * share).Normalized()
        * float.Lerp(from.Length(), to.Length(), share);
}

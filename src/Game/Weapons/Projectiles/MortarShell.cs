using System.Numerics;

namespace Pellan.Game;

/// <summary>Falls with its nose ahead and leaves a crater where the ground is soft. It hurts nobody by itself.</summary>
[Needs<Body>]
public class MortarShell : Component
{
    /// <summary>The burst that leaves a crater.</summary>
    public SceneObject explosionTemplate;
    public SceneObject explosionNoCrater;

    Body mortarRigidbody;
    Vector3 heldVelocity;           // while the game is paused
    bool spent;

    public override void OnFirstFrame() => mortarRigidbody = Get<Body>();

    public override void OnFrame()
    {
        hang(PauseState.bPaused);
        if (PauseState.bPaused) return;
        var way = mortarRigidbody.Velocity.Normalized();
        if (way != Vector3.Zero) Object.Rotation = Maths.Slerp(Object.Rotation, Maths.LookRotation(way), Time.Delta);
    }

    public override void OnContactBegin(Contact contact)
    {
        if (spent) return;
        spent = true;
        var effect = contact.Object.Tag == "Terrain" ? explosionTemplate : explosionNoCrater;
        if (effect) effect.Clone(Object.Position, Quaternion.Identity).SetActive(true);
        Destroy(Object);
    }

    void hang(bool still)
    {
        if (mortarRigidbody.Kinematic == still) return;
        if (still) heldVelocity = mortarRigidbody.Velocity;
        mortarRigidbody.Kinematic = still;
        if (!still) mortarRigidbody.Velocity = heldVelocity;
    }
}

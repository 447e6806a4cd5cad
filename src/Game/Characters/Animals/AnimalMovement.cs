using System.Numerics;

namespace Pellan.Game;

/// <summary>Walks and jumps with a block animal, for the player and for the bots of the animals' arena.</summary>
public class AnimalMovement : Component
{
    const float Speed = 2;                                  // metres a second
    const float TakeOff = 0.15f;                            // metres a physics step
    const float Gravity = 0.4f, Settling = 4;               // the same, each second
    const float JumpPause = 0.5f, LateJump = 0.1f;          // seconds; it may still jump just after the edge

    [NotStored] public CharacterController cc;
    [NotStored] public VoxelAnimalController anim;
    [NotStored] public bool bHasMove;
    /// <summary>Where it last went.</summary>
    [NotStored] public Vector3 md;
    /// <summary>Metres upwards in a physics step.</summary>
    [NotStored] public float yVel;

    float timeOfGround, timeSinceJump;

    public override void OnFirstFrame()
    {
        cc = Add<CharacterController>();
        (cc.Radius, cc.Height, cc.Center) = (0.4f, 0.9f, new(0, 0.55f, 0));
    }

    public void setModel(int index)
    {
        var model = ItemDef.instantiateAnimalByIndex(index);
        if (!model) return;
        anim = model;
        anim.Object.SetParent(Object);
        (anim.Object.LocalPosition, anim.Object.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
    }

    /// <summary>One frame or one physics step: a jump is as high in either, at any frame rate.</summary>
    public void runMovement(float forwardMove, float sideMove, bool bWantsJump, Vector3 forward, Vector3 right)
    {
        if (!cc) return;
        float dt = Time.Delta;
        bHasMove = MathF.Abs(sideMove) > 0.01f || MathF.Abs(forwardMove) > 0.01f;
        if (anim) animate(jumping: timeOfGround > dt && !cc.Grounded);
        timeOfGround = cc.Grounded ? 0 : timeOfGround + dt;
        timeSinceJump += dt;
        if (bWantsJump && timeSinceJump > JumpPause && timeOfGround < LateJump) (timeSinceJump, yVel) = (0, TakeOff);
        md = (forward * forwardMove + right * sideMove).Normalized();
        cc.Move(md * (Speed * dt) + Vector3.UnitY * (yVel * dt / Time.Step));
        yVel = cc.Grounded ? Maths.MoveTowards(yVel, 0, Settling * dt) : yVel - Gravity * dt;
    }

    void animate(bool jumping)
    {
        anim.setWalk(bHasMove && !jumping);
        anim.setJump(jumping);
    }
}

using System.Runtime.CompilerServices;
using Jitter2.Collision;
using Jitter2.Dynamics;
using Jitter2.Dynamics.Constraints;
using Jitter2.LinearMath;
using PhysicsWorld = Jitter2.World;

namespace Pellan.Engine;

/// <summary>
/// The library keeps lists of what touches a body and of what lies in one heap. They grow when a fall brings more than ever before, and
/// so in the middle of a fight. Here they get room for the worst while the world is made. The library has no call for that: what the
/// accessors name are its own fields.
/// </summary>
static class Room
{
    /// <summary>Of anything that thirty who fall at once bring about in a step.</summary>
    public const int Many = 600;

    const int Heap = 20;                        // limbs, a weapon and some casings
    const int OnLimb = 17, BesideLimb = 8;
    const int OnSquareMetre = 3, OnAnything = 17, OnLargest = 239;

    /// <summary>For anything that can fall.</summary>
    public static void ForHeap(RigidBody rigid) => BodiesOf(rigid.Island).EnsureCapacity(Heap);

    /// <summary>For a body with joints, once they are made.</summary>
    public static void ForLimb(Solid limb)
    {
        limb.Joined.EnsureCapacity(limb.Body.Joints.Count);
        ContactsOf(limb.Rigid).EnsureCapacity(OnLimb);
        ConnectionsOf(limb.Rigid).EnsureCapacity(limb.Rigid.Constraints.Count + BesideLimb);
    }

    /// <summary>For what others fall on.</summary>
    public static void ForGround(RigidBody rigid, Bounds box) =>
        ContactsOf(rigid).EnsureCapacity((int)Math.Clamp(box.Size.X * box.Size.Z * OnSquareMetre, OnAnything, OnLargest));

    /// <summary>
    /// For all contacts and joints together. The library keeps what it has needed once, so it is given that many, which end at once.
    /// </summary>
    public static void ForBattle(PhysicsWorld world)
    {
        RigidBody one = world.CreateRigidBody(), other = world.CreateRigidBody();
        for (int i = 0; i < Many; i++)
        {
            world.GetOrCreateArbiter(PhysicsWorld.RequestId(), PhysicsWorld.RequestId(), one, other, out _);
            world.CreateConstraint<BallSocket>(one, other).Initialize(JVector.Zero);
            world.CreateConstraint<TwistAngle>(one, other).Initialize(JVector.UnitX, JVector.UnitX);
        }
        for (int i = 0; i < 2; i++) world.Step(Time.Step, multiThread: false);
        world.Remove(one);
        world.Remove(other);
    }

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "InternalContacts")]
    static extern ref HashSet<Arbiter> ContactsOf(RigidBody rigid);

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "InternalConnections")]
    static extern ref List<RigidBody> ConnectionsOf(RigidBody rigid);

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "InternalBodies")]
    static extern ref HashSet<RigidBody> BodiesOf(Island island);
}

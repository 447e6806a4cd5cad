/*
 * Builds a jointed figure out of bodies and holds it still until a test lets it go. The
 * constructor works outwards from the pelvis: Block and Limb give a shape to what Bone makes, and
 * Join ties it to its parent. A parent must therefore exist before its children. The bodies start
 * kinematic, and Fall frees them with one common velocity.
 */
using System.Numerics;

namespace Pellan.Engine.Tests;

/// <summary>A ragdoll of eleven limbs of 3 kg, each hanging on its parent like a bone. It stands on its origin, arms spread.</summary>
public sealed class Figure
{
    public readonly SceneObject Root = new("Figure");
    public readonly List<Body> Limbs = [];
    public readonly List<CharacterJoint> Joints = [];

    /// <summary>
    /// Holds because the constructor makes the pelvis first and Bone adds bodies in the order they
    /// are made.
    /// </summary>
    public Body Hips => Limbs[0];

    public Figure()
    {
        Vector3 x = Vector3.UnitX, y = Vector3.UnitY;
        var hips = Block("Pelvis", null, new(0, 0.95f, 0), new(0.32f, 0.2f, 0.2f), 0);
        var chest = Join(Block("Chest", hips, new(0, 1.08f, 0), new(0.36f, 0.42f, 0.22f), 0.21f), y, -20, 20, 20);
        Join(Limb("Head", chest, new(0, 1.52f, 0), y, 0.26f, 0.11f), y, -30, 30, 30);
        foreach (int side in new[] { -1, 1 })
        {
            var arm = Join(Limb("Arm", chest, new(0.2f * side, 1.43f, 0), x * side, 0.3f, 0.055f), x, -20, 20, 50);
            // The axis is mirrored with the arm, so both elbows bend to the same side in z. With
            // no swing, the joint is a hinge.
            Join(Limb("Forearm", arm, new(0.5f * side, 1.43f, 0), x * side, 0.36f, 0.045f), -y * side, 0, 130, 0);
            var thigh = Join(Limb("Thigh", hips, new(0.1f * side, 0.9f, 0), -y, 0.42f, 0.08f), y, -20, 20, 50);
            Join(Limb("Calf", thigh, new(0.1f * side, 0.48f, 0), -y, 0.47f, 0.06f), x, 0, 130, 0);
        }
    }

    public void Fall(Vector3 velocity)
    {
        foreach (var limb in Limbs) (limb.Kinematic, limb.Velocity) = (false, velocity);
    }

    Body Block(string name, Body parent, Vector3 at, Vector3 size, float up)
    {
        var body = Bone(name, parent, at);
        var box = body.Add<BoxCollider>();
        (box.Size, box.Center) = (size, new(0, up, 0));
        return body;
    }

    /// <summary>
    /// The limb starts at its joint and extends along a unit vector on x or y: an arm from 0.2 with
    /// length 0.3 ends at 0.5, where the forearm begins.
    /// </summary>
    Body Limb(string name, Body parent, Vector3 at, Vector3 along, float length, float radius)
    {
        var body = Bone(name, parent, at);
        var capsule = body.Add<CapsuleCollider>();
        capsule.Axis = along.X != 0 ? Axis.X : Axis.Y;
        (capsule.Height, capsule.Radius, capsule.Center) = (length, radius, along * length / 2);
        return body;
    }

    Body Bone(string name, Body parent, Vector3 at)
    {
        var body = new SceneObject(name, parent ? parent.Object : Root) { Position = at, Layer = Layers.Number("Hitbox") }.Add<Body>();
        (body.Mass, body.Kinematic) = (3, true);
        Limbs.Add(body);
        return body;
    }

    /// <summary>
    /// Needs a body on the parent object, so the hips cannot be joined. Returns the limb, to serve
    /// as the next one's parent.
    /// </summary>
    Body Join(Body limb, Vector3 axis, float low, float high, float swing)
    {
        var joint = limb.Add<CharacterJoint>();
        (joint.Connected, joint.Projection) = (limb.Object.Parent.Get<Body>(), true);
        (joint.Axis, joint.SwingAxis) = (axis, Vector3.UnitZ);
        (joint.LowTwist, joint.HighTwist, joint.Swing1, joint.Swing2) = (low, high, swing, swing);
        Joints.Add(joint);
        return limb;
    }
}

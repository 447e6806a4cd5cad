using System.Numerics;
using Jitter2;
using Jitter2.Dynamics.Constraints;

namespace Pellan.Engine;

/// <summary>
/// Holds the body of its object to another one, or to the world, as they stand to each other. Without a body it does nothing.
/// </summary>
public sealed class FixedJoint : PhysicalPart
{
    static readonly List<FixedJoint> holding = [];

    Body connected;
    bool collide;
    Solid own, other;           // while it holds; the other is null for the world
    WeldJoint weld;
    Vector3 impulse;            // of the substeps so far

    /// <summary>Null for the world.</summary>
    [Stored] public Body Connected { get => connected; set { connected = value; Physics.Changed(this); } }
    /// <summary>Whether the two bodies still touch each other.</summary>
    [Stored]
    public bool Collide
    {
        get => collide;
        set
        {
            if (collide == value) return;
            collide = value;
            Lose();
        }
    }

    /// <summary>The force in newtons at which it gives way and is gone.</summary>
    [Stored] public float BreakForce { get; set; } = float.PositiveInfinity;

    internal override int Rank => 2;

    public override void OnDisable() => Release();

    internal override void Refresh()
    {
        if (!IsRunning) return;
        var body = Object.Get<Body>();
        bool orphaned = !connected && !ReferenceEquals(connected, null);
        if (orphaned || !body && own != null)
        {
            Destroy(this);
            Release();
            return;
        }
        var (newOwn, newOther) = (body ? body.solid : null, connected ? connected.solid : null);
        if (newOwn == own && newOther == other && weld != null) return;
        Release();
        if (newOwn == null || newOwn == newOther || connected && newOther == null) return;
        (own, other) = (newOwn, newOther);
        var anchor = own.Rigid.Position;
        weld = new WeldJoint(Physics.Library, other == null ? Physics.Library.NullBody : other.Rigid, own.Rigid, anchor);
        weld.FixedAngle.Softness = 0;
        holding.Add(this);
        own.Joints.Add(this);
        if (other == null) return;
        other.Joints.Add(this);
        if (collide) return;
        own.Joined.Add(other);
        other.Joined.Add(own);
    }

    /// <summary>One of its bodies leaves the physical world, for good or only for now.</summary>
    internal void Lose()
    {
        Release();
        Physics.Changed(this);
    }

    void Release()
    {
        if (weld == null) return;
        weld.Remove();
        weld = null;
        holding.Remove(this);
        own.Joints.Remove(this);
        if (other == null) return;
        other.Joints.Remove(this);
        own.Joined.Remove(other);
        other.Joined.Remove(own);
    }

    internal static void AfterSubstep(TimeStep step)
    {
        foreach (var joint in holding) joint.impulse += (Vector3)joint.weld.BallSocket.Impulse;
    }

    /// <summary>Judges by the whole step: the peak of a substep would grow with their number.</summary>
    internal static void BreakOverloaded()
    {
        for (int i = holding.Count - 1; i >= 0; i--)
        {
            var joint = holding[i];
            float force = joint.impulse.Length() / Time.Step;
            joint.impulse = Vector3.Zero;
            if (force <= joint.BreakForce) continue;
            joint.Release();
            Destroy(joint);
        }
    }
}

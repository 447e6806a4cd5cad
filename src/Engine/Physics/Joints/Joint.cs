using System.Numerics;
using Jitter2;
using Jitter2.Dynamics;
using Jitter2.Dynamics.Constraints;

namespace Pellan.Engine;

/// <summary>
/// Holds a point of its object's body to another body, or to the world; each kind says how the two may turn. Angles count from how
/// they stood when the joint was made or connected, however often they are switched off later. Without a body it does nothing, and it
/// ends with either of them.
/// </summary>
public abstract class Joint : PhysicalPart
{
    const float WidestGap = 0.1f;       // metres by which a projected body may lag behind its object

    static readonly List<Joint> watched = [];           // those that hold, and may break or have work after a step

    Body body, connected;
    bool collide, autoAnchor = true;
    float breakForce = float.PositiveInfinity;
    Vector3 anchor, connectedAnchor;
    (Matrix4x4 points, Quaternion turn)? rest;          // from the object's axes to those of the other side

    // While both bodies are in the physical world; the other is null for the world itself.
    Solid own, other;
    readonly List<Constraint> constraints = [];
    BallSocket socket;
    bool holds, isWatched;
    Vector3 impulse;                    // of the substeps so far

    /// <summary>Null for the world.</summary>
    [Stored]
    public Body Connected
    {
        get => connected;
        set
        {
            if (ReferenceEquals(connected, value)) return;
            if (connected) connected.Joints.Remove(this);
            (connected, rest) = (value, null);
            if (IsRunning) OnEnable();
            Lose();
        }
    }

    /// <summary>Whether the two bodies still touch each other.</summary>
    [Stored] public bool Collide { get => collide; set => SetAnew(ref collide, value); }
    /// <summary>The force in newtons at which it gives way and is gone.</summary>
    [Stored]
    public float BreakForce
    {
        get => breakForce;
        set
        {
            breakForce = value;
            Watch();
        }
    }

    /// <summary>The point that is held, in the object's axes.</summary>
    [Stored] public Vector3 Anchor { get => anchor; set => Set(ref anchor, value); }
    /// <summary>Holds the anchor where it stood at first. Otherwise ConnectedAnchor says where.</summary>
    [Stored] public bool AutoAnchor { get => autoAnchor; set => Set(ref autoAnchor, value); }

    /// <summary>Where the anchor is held, in the axes of the connected object or of the world.</summary>
    [Stored]
    public Vector3 ConnectedAnchor
    {
        get => autoAnchor && rest != null ? Vector3.Transform(anchor, rest.Value.points) : connectedAnchor;
        set => Set(ref connectedAnchor, value);
    }

    internal sealed override int Rank => 2;

    /// <summary>Whether the object is put back onto its anchor when a blow has pulled the two apart.</summary>
    private protected virtual bool Projects => false;

    /// <summary>How far the object has turned since the joint was made, about its own axes.</summary>
    private protected Quaternion Turned => rest == null ? Quaternion.Identity : Quaternion.Conjugate(RestingTurn) * Object.Rotation;

    Quaternion RestingTurn => connected ? connected.Object.Rotation * rest.Value.turn : rest.Value.turn;
    Vector3 HeldAt => connected ? connected.Object.Point(ConnectedAnchor) : ConnectedAnchor;

    // What hangs on the world may still be put in its place: it is held where it stands when the physics first sees it.
    public sealed override void OnEnable()
    {
        base.OnEnable();
        if (!connected) return;
        if (!connected.Joints.Contains(this)) connected.Joints.Add(this);
        rest ??= (Object.LocalToWorld * connected.Object.WorldToLocal, Quaternion.Conjugate(connected.Object.Rotation) * Object.Rotation);
    }

    public sealed override void OnDisable() => Release();

    public sealed override void OnDestroy()
    {
        if (body) body.Joints.Remove(this);
        if (connected) connected.Joints.Remove(this);
    }

    /// <summary>Makes what limits the turning. The body stands as at first meanwhile: turned so against the world.</summary>
    private protected abstract void Hold(Quaternion turn);

    /// <summary>Hands its present values to what Hold has made.</summary>
    private protected virtual void Tune() { }

    private protected virtual bool WantsSteps => false;

    /// <summary>After each step in which the body was awake, if it wants them.</summary>
    private protected virtual void Stepped(RigidBody rigid) { }

    private protected T Make<T>() where T : Constraint, new()
    {
        var made = Physics.Library.CreateConstraint<T>(other == null ? Physics.Library.NullBody : other.Rigid, own.Rigid);
        constraints.Add(made);
        return made;
    }

    /// <summary>For what can change while it holds.</summary>
    private protected void Set<T>(ref T field, T value)
    {
        if (Change(ref field, value, "joint")) Physics.Changed(this);
    }

    /// <summary>For what it must take hold anew for.</summary>
    private protected void SetAnew<T>(ref T field, T value)
    {
        if (Change(ref field, value, "joint")) Lose();
    }

    /// <summary>Limits in degrees, in either order.</summary>
    private protected static AngularLimit Between(float a, float b) =>
        AngularLimit.FromDegree(Math.Clamp(Math.Min(a, b), -180, 180), Math.Clamp(Math.Max(a, b), -180, 180));

    internal sealed override void Refresh()
    {
        if (!IsRunning || !FindBodies()) return;
        var (newOwn, newOther) = (body.solid, connected ? connected.solid : null);
        bool present = newOwn != null && newOwn != newOther && (!connected || newOther != null);
        if (!present || newOwn != own || newOther != other) Release();
        if (!present) return;
        if (socket == null) MakeConstraints(newOwn, newOther);
        // Between two bodies that follow their objects there is nothing to hold. The constraints are kept for the next fall.
        if (!newOwn.Free && newOther is not { Free: true })
        {
            LetGo();
            return;
        }
        if (!holds) TakeHold();
        socket.Anchor1 = other == null ? ConnectedAnchor : other.PointOf(ConnectedAnchor);
        socket.Anchor2 = own.PointOf(anchor);
        Tune();
        own.Rigid.SetActivationState(true);
    }

    bool FindBodies()
    {
        if (IsGone(body) || IsGone(connected))
        {
            Release();
            Destroy(this);
            return false;
        }
        if (body) return true;
        body = Get<Body>();
        if (body) body.Joints.Add(this);
        return body;

        static bool IsGone(Body side) => !side && !ReferenceEquals(side, null);
    }

    void MakeConstraints(Solid newOwn, Solid newOther)
    {
        (own, other) = (newOwn, newOther);
        rest ??= (Object.LocalToWorld, Object.Rotation);
        socket = Make<BallSocket>();
        socket.Initialize(own.Rigid.Position);
        // The library counts angles from the pose in which it finds the two.
        var now = own.Rigid.Orientation;
        var resting = Quaternion.Normalize(other == null ? rest.Value.turn : (Quaternion)other.Rigid.Orientation * rest.Value.turn);
        own.Rigid.Data.Orientation = resting;
        Hold(resting);
        own.Rigid.Data.Orientation = now;
    }

    void TakeHold()
    {
        holds = true;
        foreach (var constraint in constraints) constraint.ResetWarmStart();
        Watch();
        own.Reweigh();                  // limbs are weighed in their own way
        other?.Reweigh();
        if (other == null || collide) return;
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
        LetGo();
        foreach (var constraint in constraints) Physics.Library.Remove(constraint);
        constraints.Clear();
        socket = null;
    }

    void LetGo()
    {
        if (!holds) return;
        holds = false;
        Watch();
        if (other == null) return;
        own.Joined.Remove(other);
        other.Joined.Remove(own);
    }

    void Watch()
    {
        bool needed = holds && (WantsSteps || breakForce < float.PositiveInfinity);
        if (needed == isWatched) return;
        isWatched = needed;
        if (needed) watched.Add(this);
        else watched.RemoveQuickly(this);
    }

    /// <summary>
    /// Where the object of a free body is to stand after a step. The body itself is left to the library, which brings it back gently,
    /// unless it is caught behind something.
    /// </summary>
    internal Vector3 Project(Solid solid, Vector3 position, Quaternion turn)
    {
        if (!holds || solid != own || !Projects || other != null && other.Object.IsBelow(Object)) return position;
        if (other is { Free: true, Rigid.IsActive: true }) other.Write();
        var gap = HeldAt - position - Vector3.Transform(anchor * Object.WorldScale, turn);
        if (gap.LengthSquared() > WidestGap * WidestGap) own.Shift(gap * (1 - WidestGap / gap.Length()));
        return position + gap;
    }

    internal static void AfterSubstep(TimeStep step)
    {
        foreach (var joint in watched)
            if (joint.BreakForce < float.PositiveInfinity) joint.impulse += (Vector3)joint.socket.Impulse;
    }

    /// <summary>Breaking is judged by the whole step: the peak of a substep would grow with their number.</summary>
    internal static void AfterStep()
    {
        for (int i = watched.Count - 1; i >= 0; i--)
        {
            var joint = watched[i];
            if (joint.own.Rigid.IsActive) joint.Stepped(joint.own.Rigid);
            float force = joint.impulse.Length() / Time.Step;
            joint.impulse = Vector3.Zero;
            if (force <= joint.BreakForce) continue;
            joint.Release();
            Destroy(joint);
        }
    }
}

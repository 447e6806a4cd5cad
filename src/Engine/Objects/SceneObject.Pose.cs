using System.Numerics;

namespace Pellan.Engine;

// Where an object stands: local values are stored, world values are worked out when somebody asks.
public sealed partial class SceneObject
{
    const float Largest = 1e9f;

    Vector3 localPosition, localScale = Vector3.One;
    Quaternion localRotation = Quaternion.Identity;
    Matrix4x4 world = Matrix4x4.Identity;
    Quaternion worldRotation = Quaternion.Identity;
    bool stale;                 // the world values are out of date; then those of everything below are, too
    bool watchesPose;           // a component of this object keeps something that it has worked out from them
    bool refused;               // it has complained of a number before
    internal int smoothed;      // its place in the list of Smoothing
    internal int move = -1;     // and in that of Moves, while it has moved
    internal int solidLayers;   // those of the bodies and colliders on and below it, and perhaps of some that have left

    // Doors and script movers step single angles: the last written triple is read back while nothing else turned the object.
    (Vector3 angles, Quaternion of) lastEuler, lastLocalEuler;

    public Vector3 LocalPosition
    {
        get { SettleRect(); return localPosition; }
        set
        {
            if (LocalPosition == value || !Takes(value, "position")) return;
            Smoothing.Note(this, true);
            localPosition = value;
            if ((object)UiRect != null) UiRect.TakeOverPosition(value);
            PoseWritten();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            float square = value.LengthSquared();
            if (localRotation == value || !Takes(new(1 / square, square, 0), "rotation")) return;
            Smoothing.Note(this, false);
            localRotation = MathF.Abs(square - 1) < 1e-4f ? value : Quaternion.Normalize(value);
            PoseWritten();
        }
    }

    public Vector3 LocalScale
    {
        get { SettleRect(); return localScale; }
        set
        {
            if (localScale == value || !Takes(value, "scale")) return;
            localScale = value;
            if (solidLayers != 0) Physics.ChangedBelow(this);
            PoseWritten();
        }
    }

    public Vector3 Position
    {
        get => LocalToWorld.Translation;
        set => LocalPosition = (object)Parent == null ? value : Parent.InversePoint(value);
    }

    public Quaternion Rotation
    {
        get { UpdateWorld(); return worldRotation; }
        set => LocalRotation = (object)Parent == null ? value : Quaternion.Normalize(Quaternion.Inverse(Parent.Rotation) * value);
    }

    public Vector3 WorldScale => (object)Parent == null ? LocalScale : Parent.WorldScale * LocalScale;

    /// <summary>Pitch (looks down), yaw (turns z towards x) and roll in degrees, yaw outermost; read as 0 to 360.</summary>
    public Vector3 EulerAngles
    {
        get => (object)Parent == null ? LocalEulerAngles : lastEuler.of == Rotation ? lastEuler.angles : Rotation.ToEuler();
        set
        {
            if ((object)Parent == null) { LocalEulerAngles = value; return; }
            if (!Takes(value, "rotation")) return;
            Rotation = Maths.Euler(value);
            lastEuler = (Maths.WrapAngles(value), Rotation);
        }
    }

    public Vector3 LocalEulerAngles
    {
        get => lastLocalEuler.of == localRotation ? lastLocalEuler.angles : localRotation.ToEuler();
        set
        {
            if (!Takes(value, "rotation")) return;
            LocalRotation = Maths.Euler(value);
            lastLocalEuler = (Maths.WrapAngles(value), localRotation);
        }
    }

    public Vector3 Forward
    {
        get => Vector3.Transform(Vector3.UnitZ, Rotation);
        set { if (IsDirection(value)) Rotation = Maths.LookRotation(value); }
    }

    public Vector3 Up
    {
        get => Vector3.Transform(Vector3.UnitY, Rotation);
        set { if (IsDirection(value)) Rotation = Maths.FromTo(Vector3.UnitY, value); }
    }

    public Vector3 Right
    {
        get => Vector3.Transform(Vector3.UnitX, Rotation);
        set { if (IsDirection(value)) Rotation = Maths.FromTo(Vector3.UnitX, value); }
    }

    public Matrix4x4 LocalToWorld { get { UpdateWorld(); return world; } }
    public Matrix4x4 WorldToLocal => Matrix4x4.Invert(LocalToWorld, out var inverse) ? inverse : Matrix4x4.Identity;

    public Vector3 Point(Vector3 local) => Vector3.Transform(local, LocalToWorld);
    public Vector3 InversePoint(Vector3 world) => Vector3.Transform(world, WorldToLocal);
    /// <summary>Turned only; the length is kept.</summary>
    public Vector3 Direction(Vector3 local) => Vector3.Transform(local, Rotation);
    public Vector3 InverseDirection(Vector3 world) => Vector3.Transform(world, Quaternion.Inverse(Rotation));
    /// <summary>Turned and scaled.</summary>
    public Vector3 Vector(Vector3 local) => Vector3.TransformNormal(local, LocalToWorld);
    public Vector3 InverseVector(Vector3 world) => Vector3.TransformNormal(world, WorldToLocal);

    /// <summary>
    /// What physics steps move is drawn between its last two poses. A camera that follows it from frame to frame must follow this.
    /// </summary>
    public (Vector3 Position, Quaternion Rotation) DrawnPose
    {
        get
        {
            var (position, rotation) = Smoothing.Drawn(this);
            return (position, rotation);
        }
    }

    /// <summary>Puts it exactly on its parent, turned and scaled like that.</summary>
    public void ResetLocal() => (LocalPosition, LocalRotation, LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);

    public void SetPose(Vector3 position, Quaternion rotation)
    {
        Position = position;
        Rotation = rotation;
    }

    /// <summary>Turns by degrees about an axis of the world through the object's origin.</summary>
    public void Turn(Vector3 worldAxis, float degrees)
    {
        if (!IsDirection(worldAxis)) return;
        Rotation = Quaternion.CreateFromAxisAngle(worldAxis.Normalized(), degrees * Maths.Radians) * Rotation;
    }

    public void LookAt(Vector3 point, Vector3? up = null)
    {
        var way = point - Position;
        if (IsDirection(way)) Rotation = Maths.LookRotation(way, up ?? Vector3.UnitY);
    }

    internal static bool IsMeasurable(Vector3 value) => Vector3.LessThanAll(Vector3.Abs(value), new(Largest));

    /// <summary>
    /// One number that is not finite, or nearly so, would spread to all that this object touches. It is refused, and only the first
    /// is reported: its cause tends to come again in every frame.
    /// </summary>
    internal bool Takes(Vector3 value, string what)
    {
        if (IsMeasurable(value)) return true;
        if (!refused) Report($"a value for the {what} of {Path} is refused, as it is no number or beyond all measure");
        refused = true;
        return false;
    }

    bool IsDirection(Vector3 way) => way != Vector3.Zero && Takes(way, "rotation");

    void PoseWritten()
    {
        MarkStale();
        Moves.Note(this);
        if ((object)UiRect != null) UiRect.Redraw();
    }

    /// <summary>An interface rectangle works out its place only when somebody asks.</summary>
    void SettleRect()
    {
        if ((object)UiRect != null) UiRect.Settle();
    }

    // For the interface rectangle, which knows and tells by itself what has moved.
    internal Vector3 RawLocalPosition => localPosition;
    internal Vector3 RawLocalScale => localScale;
    internal void PlaceRect(Vector3 position) => localPosition = position;
    internal void PlaceRect(Vector3 position, Vector3 scale) => (localPosition, localScale) = (position, scale);

    void UpdateWorld()
    {
        if (!stale) return;
        ThrowIfGone();
        SettleRect();
        stale = false;
        var local = Matrix4x4.CreateScale(localScale) * Matrix4x4.CreateFromQuaternion(localRotation);
        local.Translation = localPosition;
        if ((object)Parent == null)
        {
            world = local;
            worldRotation = localRotation;
        }
        else
        {
            world = local * Parent.LocalToWorld;
            worldRotation = Quaternion.Normalize(Parent.worldRotation * localRotation);
        }
    }

    internal void MarkStale()
    {
        if (stale) return;
        stale = true;
        for (int i = 0; i < children.Count; i++) children[i].MarkStale();
        if (watchesPose)
            for (int i = 0; i < components.Count; i++) components[i].PoseChanged();
    }

    /// <summary>Stands somewhere else while a picture is drawn. To the game and its physics nothing has moved.</summary>
    internal void Show(Vector3 position, Quaternion rotation)
    {
        (localPosition, localRotation) = (position, rotation);
        MarkStale();
    }

    static Vector3 SafeDivide(Vector3 a, Vector3 b) => new(b.X == 0 ? 0 : a.X / b.X, b.Y == 0 ? 0 : a.Y / b.Y, b.Z == 0 ? 0 : a.Z / b.Z);
}

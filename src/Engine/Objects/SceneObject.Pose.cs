using System.Numerics;

namespace Pellan.Engine;

// Where an object stands: local values are stored, world values are worked out when somebody asks.
public sealed partial class SceneObject
{
    Vector3 localPosition, localScale = Vector3.One;
    Quaternion localRotation = Quaternion.Identity;
    Matrix4x4 world = Matrix4x4.Identity;
    Quaternion worldRotation = Quaternion.Identity;
    bool moved;                 // the world values are out of date; then those of everything below are, too
    bool watchesPose;           // a component of this object wants to hear of moves
    internal int smoothed;      // its place in the list of Smoothing

    // Doors and script movers step single angles: the last written triple is read back while nothing else turned the object.
    (Vector3 angles, Quaternion of) lastEuler, lastLocalEuler;

    public Vector3 LocalPosition
    {
        get { SettleRect(); return localPosition; }
        set
        {
            if (LocalPosition == value) return;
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
            if (localRotation == value) return;
            Smoothing.Note(this, false);
            localRotation = value;
            PoseWritten();
        }
    }

    public Vector3 LocalScale
    {
        get { SettleRect(); return localScale; }
        set { if (localScale != value) { localScale = value; PoseWritten(); } }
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
            Rotation = Maths.Euler(value);
            lastEuler = (Maths.WrapAngles(value), Rotation);
        }
    }

    public Vector3 LocalEulerAngles
    {
        get => lastLocalEuler.of == localRotation ? lastLocalEuler.angles : localRotation.ToEuler();
        set
        {
            LocalRotation = Maths.Euler(value);
            lastLocalEuler = (Maths.WrapAngles(value), localRotation);
        }
    }

    public Vector3 Forward
    {
        get => Vector3.Transform(Vector3.UnitZ, Rotation);
        set { if (value != Vector3.Zero) Rotation = Maths.LookRotation(value); }
    }

    public Vector3 Up
    {
        get => Vector3.Transform(Vector3.UnitY, Rotation);
        set { if (value != Vector3.Zero) Rotation = Maths.FromTo(Vector3.UnitY, value); }
    }

    public Vector3 Right
    {
        get => Vector3.Transform(Vector3.UnitX, Rotation);
        set { if (value != Vector3.Zero) Rotation = Maths.FromTo(Vector3.UnitX, value); }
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

    public void SetPose(Vector3 position, Quaternion rotation)
    {
        Position = position;
        Rotation = rotation;
    }

    /// <summary>Turns by degrees about an axis of the world through the object's origin.</summary>
    public void Turn(Vector3 worldAxis, float degrees)
    {
        if (worldAxis == Vector3.Zero) return;
        Rotation = Quaternion.CreateFromAxisAngle(worldAxis.Normalized(), degrees * Maths.Radians) * Rotation;
    }

    public void LookAt(Vector3 point, Vector3? up = null)
    {
        var way = point - Position;
        if (way != Vector3.Zero) Rotation = Maths.LookRotation(way, up ?? Vector3.UnitY);
    }

    void PoseWritten()
    {
        MarkMoved();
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
        if (!moved) return;
        ThrowIfGone();
        SettleRect();
        moved = false;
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

    internal void MarkMoved()
    {
        if (!moved)
        {
            moved = true;
            for (int i = 0; i < children.Count; i++) children[i].MarkMoved();
        }
        if (watchesPose)
            for (int i = 0; i < components.Count; i++) components[i].PoseChanged();
    }

    /// <summary>Stands somewhere else while a picture is drawn.</summary>
    internal void Show(Vector3 position, Quaternion rotation)
    {
        (localPosition, localRotation) = (position, rotation);
        MarkMoved();
    }

    static Vector3 SafeDivide(Vector3 a, Vector3 b) => new(b.X == 0 ? 0 : a.X / b.X, b.Y == 0 ? 0 : a.Y / b.Y, b.Z == 0 ? 0 : a.Z / b.Z);
}

using System.Numerics;

namespace Pellan.Engine;

public enum CameraClear { Sky, Color, Depth }

/// <summary>
/// A view of the world along its object's forward axis. All enabled ones draw over the whole window, in the order of Depth.
/// </summary>
public sealed class Camera : Component
{
    internal static readonly List<Camera> Running = [];

    /// <summary>Height of the view in degrees.</summary>
    [Stored] public float FieldOfView { get; set; } = 60;
    /// <summary>Above 0 the picture is drawn with parallel rays, like a plan, and is so many metres high.</summary>
    [Stored] public float ParallelHeight { get; set; }
    [Stored] public float Near { get; set; } = 0.1f;
    [Stored] public float Far { get; set; } = 1000;
    /// <summary>The layers that it draws, one bit each.</summary>
    [Stored] public LayerMask Layers { get; set; } = -1;
    /// <summary>What it does before it draws. Depth only: draws on top of the cameras before it.</summary>
    [Stored] public CameraClear Clear { get; set; }
    [Stored] public Color Background { get; set; } = Color.Black;
    /// <summary>Higher ones draw over lower ones.</summary>
    [Stored] public float Depth { get; set; }

    /// <summary>The first enabled one with the tag "MainCamera", or null.</summary>
    public static Camera Main => Running.Find(static x => x.Object.Tag == "MainCamera");

    public static float Aspect => (float)Screen.Width / Screen.Height;

    internal Matrix4x4 View => Matrix4x4.CreateLookAtLeftHanded(Object.Position, Object.Position + Object.Forward, Object.Up);

    internal Matrix4x4 Projection
    {
        get
        {
            if (ParallelHeight > 0)
            {
                return Matrix4x4.CreateTranslation(0, 0, -(Far + Near) / 2)
                    * Matrix4x4.CreateScale(2 / ParallelHeight / Aspect, 2 / ParallelHeight, 2 / (Far - Near));
            }
            float zoom = 1 / MathF.Tan(FieldOfView / 2 * Maths.Radians);
            return new(
                zoom / Aspect, 0, 0, 0,
                0, zoom, 0, 0,
                0, 0, (Far + Near) / (Far - Near), 1,
                0, 0, -2 * Far * Near / (Far - Near), 0);
        }
    }

    /// <summary>The ray through a point of the view, 0 to 1 from its lower left corner.</summary>
    public Ray ViewRay(Vector2 point) => new(Object.Position, Vector3.Transform(Towards(point), Object.Rotation).Normalized());

    /// <summary>The ray through a pixel, counted from the lower left corner.</summary>
    public Ray ScreenRay(Vector2 pixel) => ViewRay(pixel / new Vector2(Screen.Width, Screen.Height));

    /// <summary>
    /// Where a point of the world lies in the view: 0 to 1 across and up, and its distance ahead in metres, negative behind.
    /// </summary>
    public Vector3 ToView(Vector3 point)
    {
        var local = Vector3.Transform(point - Object.Position, Quaternion.Inverse(Object.Rotation));
        float half = ParallelHeight > 0 ? ParallelHeight / 2 : MathF.Tan(FieldOfView / 2 * Maths.Radians) * local.Z;
        return half == 0 ? new(0.5f, 0.5f, 0) : new(0.5f + local.X / half / Aspect / 2, 0.5f + local.Y / half / 2, local.Z);
    }

    /// <summary>The four corners of the farthest that it sees: lower left, upper left, upper right, lower right.</summary>
    public void FarCorners(Span<Vector3> corners)
    {
        ReadOnlySpan<Vector2> points = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];
        for (int i = 0; i < 4; i++) corners[i] = Object.Position + Vector3.Transform(Towards(points[i]) * Far, Object.Rotation);
    }

    public override void OnEnable() => Running.Add(this);
    public override void OnDisable() => Running.Remove(this);

    /// <summary>In the camera's axes, 1 m ahead.</summary>
    Vector3 Towards(Vector2 point)
    {
        float half = MathF.Tan(FieldOfView / 2 * Maths.Radians);
        return new((point.X * 2 - 1) * half * Aspect, (point.Y * 2 - 1) * half, 1);
    }
}

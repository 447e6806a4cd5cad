using System.Numerics;

namespace Pellan.Engine;

/// <summary>What can be seen from somewhere: by a camera, or by the sun for a shadow map.</summary>
sealed class View
{
    const float LeastHeight = 0.004f, LeastShadow = 0.012f;        // of the view's height: what is smaller is left out
    const float NakedEye = 50;              // degrees; narrower views are those of scopes

    /// <summary>Metres round the camera's view in which shadows count too: the hands have a view of their own.</summary>
    const float ShadowMargin = 1;
    /// <summary>The share of a shadow map that takes nothing from the next wider one; see light.glsl.</summary>
    const float Unblended = 0.8f;

    readonly Vector4[] planes = new Vector4[6], cameraPlanes = new Vector4[6];
    Matrix4x4? finerMap;
    float smallest;             // square of half a thing's size at 1 m

    public Vector3 Eye { get; private set; }
    /// <summary>Axes of the picture in the world, for what always faces the camera.</summary>
    public Vector3 Right { get; private set; }
    public Vector3 Up { get; private set; }
    public Matrix4x4 Matrix { get; private set; }
    public int Layers { get; private set; }
    public bool IsShadow { get; private set; }
    /// <summary>One color fills the background, in place of the sky.</summary>
    public bool IsPlainBehind { get; private set; }
    /// <summary>The fog as it is drawn, in metres. Without fog the end is infinite.</summary>
    public float FogStart { get; private set; }
    public float FogEnd { get; private set; }

    public void Set(Camera camera)
    {
        Set(camera, camera.View * camera.Projection);
        smallest = SmallestOf(camera, LeastHeight);
        IsShadow = false;
    }

    /// <param name="finer">The shadow map inside this one, if there is one.</param>
    public void SetShadow(Camera camera, in Matrix4x4 viewProjection, Matrix4x4? finer)
    {
        Set(camera);
        for (int i = 0; i < planes.Length; i++) cameraPlanes[i] = planes[i] / planes[i].AsVector3().Length();
        finerMap = finer;
        Set(camera, viewProjection);
        smallest = SmallestOf(camera, LeastShadow);
        IsShadow = true;
    }

    public bool IsTooSmall(in Bounds b) => (b.Size / 2).LengthSquared() < smallest * (b.Center - Eye).LengthSquared();

    public bool Sees(in Bounds b)
    {
        var (center, half) = (b.Center, b.Size / 2);
        if (Vector3.DistanceSquared(Vector3.Clamp(Eye, b.Min, b.Max), Eye) > FogEnd * FogEnd) return false;
        int count = IsShadow ? 5 : 6;           // what stands between the sun and the map throws its shadow all the same
        for (int i = 0; i < count; i++)
            if (Inside(planes[i], center, half) < 0) return false;
        return !IsShadow || ShadesTheView(center, half) && !IsInFinerMap(b);
    }

    /// <summary>How far the innermost corner of a box is on the inner side of a plane.</summary>
    static float Inside(Vector4 plane, Vector3 center, Vector3 half) =>
        Vector3.Dot(plane.AsVector3(), center) + Vector3.Dot(Vector3.Abs(plane.AsVector3()), half) + plane.W;

    /// <summary>Whether the box comes into the camera's view when it is pushed away from the sun.</summary>
    bool ShadesTheView(Vector3 center, Vector3 half)
    {
        var away = -AirUniforms.ToSun;
        float enters = 0, leaves = float.PositiveInfinity;
        foreach (var plane in cameraPlanes)
        {
            float inside = Inside(plane, center, half) + ShadowMargin, gain = Vector3.Dot(plane.AsVector3(), away);
            if (gain > 0) enters = Math.Max(enters, -inside / gain);
            else if (inside < 0) return false;
            else if (gain < 0) leaves = Math.Min(leaves, -inside / gain);
        }
        return enters <= leaves;
    }

    bool IsInFinerMap(in Bounds b)
    {
        if (finerMap is not { } map) return false;
        var there = b.Transformed(map);
        return Math.Max(Math.Max(-there.Min.X, there.Max.X), Math.Max(-there.Min.Y, there.Max.Y)) < Unblended;
    }

    void Set(Camera camera, in Matrix4x4 viewProjection)
    {
        var o = camera.Object;
        (Eye, Right, Up, Matrix, Layers) = (o.Position, o.Right, o.Up, viewProjection, camera.Layers);
        IsPlainBehind = camera.Clear == CameraClear.Color;
        SetFog(camera);
        var m = viewProjection;
        Vector4 x = new(m.M11, m.M21, m.M31, m.M41), y = new(m.M12, m.M22, m.M32, m.M42);
        Vector4 z = new(m.M13, m.M23, m.M33, m.M43), w = new(m.M14, m.M24, m.M34, m.M44);
        (planes[0], planes[1], planes[2], planes[3], planes[4], planes[5]) = (w + x, w - x, w + y, w - y, w - z, w + z);
    }

    /// <summary>A low quality draws the fog nearer, but a scope sees through that.</summary>
    void SetFog(Camera camera)
    {
        float sight = Quality.Current.Sight * Math.Max(1, NakedEye / camera.FieldOfView), share = Math.Min(1, sight / Fog.End);
        (FogStart, FogEnd) = Fog.On ? (Fog.Start * share, Math.Max(Fog.End, Fog.Start + 1) * share) : (0, float.PositiveInfinity);
    }

    static float SmallestOf(Camera camera, float height)
    {
        float half = MathF.Tan(camera.FieldOfView / 2 * Maths.Radians) * height / Quality.Current.Detail;
        return half * half;
    }
}

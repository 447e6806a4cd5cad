using System.Buffers;
using System.Numerics;

namespace Pellan.Engine;

public enum EmitFrom
{
    /// <summary>The object's place, within a cone about its forward axis.</summary>
    Cone,
    /// <summary>A ball, outwards.</summary>
    Sphere,
    /// <summary>A box of twice the radius, along the forward axis.</summary>
    Box,
    /// <summary>The surface of a mesh, along its normals.</summary>
    Mesh,
}

/// <summary>What sizes and speeds grow with: the object's scale in the world, its own alone, or nothing.</summary>
public enum ParticleScaling { Hierarchy, Local, Shape }

/// <summary>
/// Smoke, sparks, chips: many small pictures, or small meshes when Piece is set. All lengths and speeds grow with the object's scale.
/// Ranges are given as two numbers; each particle draws its own value.
/// </summary>
public sealed partial class ParticleSystem : Renderer
{
    struct Particle
    {
        public Vector3 Position, Velocity, Axis;
        public float Age, Life, Size, Turn, Spin;
        public int Frame;
    }

    const int Most = 100_000;
    const float Leap = 8;           // metres in one frame: nothing moves so fast

    // Never the game's own numbers: what is seen must not change what happens.
    static readonly Random random = new(1);

    [Stored] public bool PlayOnCreate { get; set; } = true;
    [Stored] public bool Loop { get; set; }
    /// <summary>
    /// A looping one begins as if it had been running: a chimney smokes from the first frame. So it does wherever it leaps to: snow
    /// that goes along with the camera falls on behind a cut.
    /// </summary>
    [Stored] public bool Prewarm { get; set; }
    [Stored] public ParticleScaling Scaling { get; set; }
    /// <summary>Seconds for which it gives off particles.</summary>
    [Stored] public float Duration { get; set; } = 1;
    /// <summary>Removes the object when the last particle has gone, those of systems below it included.</summary>
    [Stored] public bool RemoveAtEnd { get; set; }
    /// <summary>Particles at the start, and a second.</summary>
    [Stored] public int Burst { get; set; }
    [Stored] public float Rate { get; set; }

    [Stored] public EmitFrom Shape { get; set; }
    [Stored] public Mesh ShapeMesh { get; set; }
    /// <summary>Half the width of the cone in degrees.</summary>
    [Stored] public float Angle { get; set; } = 20;
    [Stored] public float Radius { get; set; }

    [Stored] public Vector2 Lifetime { get; set; } = new(1, 1);
    [Stored] public Vector2 Speed { get; set; } = new(1, 1);
    [Stored] public Vector2 Size { get; set; } = new(0.1f, 0.1f);
    /// <summary>The size at the end of a life, as a multiple of the first.</summary>
    [Stored] public float Growth { get; set; } = 1;
    /// <summary>No particle is smaller, whatever the scale of the object. 0 for none.</summary>
    [Stored] public float MinSize { get; set; }
    /// <summary>Degrees a second.</summary>
    [Stored] public Vector2 Spin { get; set; }
    /// <summary>As a multiple of the earth's; smoke has a negative one.</summary>
    [Stored] public float Gravity { get; set; }
    /// <summary>The share of the speed that is lost in a second.</summary>
    [Stored] public float Drag { get; set; }
    /// <summary>Particles follow the object instead of staying where they came into being.</summary>
    [Stored] public bool Local { get; set; }
    /// <summary>Rain and snow: none gets through a roof. For particles that fly straight and do not follow the object.</summary>
    [Stored] public bool FromTheSky { get; set; }

    [Stored] public Color StartColor { get; set; } = Color.White;
    [Stored] public Color EndColor { get; set; } = Color.White.WithAlpha(0);
    /// <summary>The share of a life in which a particle appears out of nothing.</summary>
    [Stored] public float FadeIn { get; set; }
    /// <summary>The texture holds this many pictures in each direction; each particle takes one.</summary>
    [Stored] public int Frames { get; set; } = 1;
    /// <summary>Sparks: seconds of flight that the picture is drawn out over. 0 keeps it square.</summary>
    [Stored] public float Stretch { get; set; }
    /// <summary>Small solid things instead of pictures.</summary>
    [Stored] public Mesh Piece { get; set; }
    /// <summary>With a length in seconds above 0 each particle draws a line behind itself.</summary>
    [Stored] public Material TrailMaterial { get; set; }
    [Stored] public float TrailTime { get; set; }

    Particle[] particles = [];
    int count;
    float time, owed;               // since Play; part of the next particle
    bool emitting;
    Vector3 place;                  // in the last frame
    Bounds bounds;

    public int Count => count;
    public bool IsPlaying => emitting || count > 0;
    public override Bounds Bounds => count > 0 ? bounds : new(Object.Position, Object.Position);

    public override void OnEnable()
    {
        base.OnEnable();
        if (PlayOnCreate) Begin();
    }

    public override void OnDisable()
    {
        base.OnDisable();
        emitting = false;
        count = 0;
        MoveTo([]);
    }

    /// <summary>Starts this one and those below it.</summary>
    public void Play() => Switch(Object, true);

    /// <summary>Gives off no more; what is in the air stays its time. Those below it stop, too.</summary>
    public void Stop() => Switch(Object, false);

    public void Emit(int number)
    {
        number = Math.Min(number, Most - count);
        if (number <= 0 || !IsRunning) return;
        if (count + number > particles.Length) MoveTo(ArrayPool<Particle>.Shared.Rent(count + number));
        var scale = Scaling switch
        {
            ParticleScaling.Hierarchy => Object.WorldScale,
            ParticleScaling.Local => Object.LocalScale,
            _ => Vector3.One,
        };
        float size = MathF.Max(MathF.Abs(scale.X), MathF.Max(MathF.Abs(scale.Y), MathF.Abs(scale.Z)));
        for (int i = 0; i < number; i++)
        {
            particles[count] = Make(size);
            if (!FromTheSky || KeepOutdoors(ref particles[count])) count++;
        }
        Particles.Add(this);
    }

    /// <summary>Ends its life on the first thing that it will meet. False when it would begin below one.</summary>
    static bool KeepOutdoors(ref Particle drop)
    {
        const float SkyAbove = 60;
        float speed = drop.Velocity.Length();
        var way = drop.Velocity / speed;
        float reach = SkyAbove + speed * drop.Life;
        if (speed > 0 && Physics.Ray(drop.Position - way * SkyAbove, way, out var hit, reach, Navigation.GroundLayers))
            drop.Life = (hit.Distance - SkyAbove) / speed;
        return drop.Life > 0;
    }

    /// <summary>Effects come and go with every shot, so the room for their particles is borrowed.</summary>
    void MoveTo(Particle[] room)
    {
        particles.AsSpan(0, count).CopyTo(room);
        if (particles.Length > 0) ArrayPool<Particle>.Shared.Return(particles);
        particles = room;
    }

    static void Switch(SceneObject o, bool on)
    {
        var system = o.Get<ParticleSystem>();
        if (system && on) system.Begin();
        else if (system) system.emitting = false;
        for (int i = 0; i < o.Children.Count; i++) Switch(o.Children[i], on);
    }

    static bool PlaysBelow(SceneObject o)
    {
        for (int i = 0; i < o.Children.Count; i++)
        {
            var system = o.Children[i].Get<ParticleSystem>();
            if (system && system.IsPlaying || PlaysBelow(o.Children[i])) return true;
        }
        return false;
    }

    void Begin()
    {
        if (!IsRunning) return;
        (time, owed, emitting, place) = (0, 0, true, Object.Position);
        Emit(Burst);
        Particles.Add(this);
        if (!Prewarm || !Loop) return;
        const int steps = 50;
        for (int i = 0; i < steps; i++) Advance(Lifetime.Y / steps);
    }

    /// <summary>False when it has come to its end.</summary>
    internal bool Advance(float seconds)
    {
        if (!IsRunning) return false;
        if (Prewarm && Loop && emitting && !Local && Vector3.DistanceSquared(place, Object.Position) > Leap * Leap)
        {
            count = 0;
            Begin();
        }
        place = Object.Position;
        bounds = Bounds.Empty;
        float kept = MathF.Max(0, 1 - Drag * seconds);
        for (int i = 0; i < count; i++)
        {
            ref var p = ref particles[i];
            p.Age += seconds;
            if (p.Age >= p.Life) { particles[i--] = particles[--count]; continue; }
            p.Velocity = p.Velocity * kept + new Vector3(0, -9.81f * Gravity * seconds, 0);
            p.Position += p.Velocity * seconds;
            p.Turn += p.Spin * seconds;
            var reach = new Vector3(p.Size * MathF.Max(1, Growth) + p.Velocity.Length() * MathF.Max(Stretch, TrailTime));
            bounds = bounds.With(new Bounds(p.Position - reach, p.Position + reach));
        }
        if (Local) bounds = bounds.Transformed(Object.LocalToWorld);
        if (emitting) GiveOff(seconds);
        if (IsPlaying || RemoveAtEnd && PlaysBelow(Object)) return true;
        if (RemoveAtEnd) Destroy(Object);
        return false;
    }

    void GiveOff(float seconds)
    {
        time += seconds;
        owed = MathF.Min(owed + Rate * seconds, Most);
        int due = (int)owed;
        owed -= due;
        Emit(due);
        if (time < Duration) return;
        emitting = Loop;
        time = 0;
        if (Loop) Emit(Burst);
    }

    Particle Make(float scale)
    {
        var (place, way) = Start();
        float speed = Within(Speed) * scale;
        return new Particle
        {
            Position = Local ? place : Object.Point(place),
            Velocity = (Local ? way : Object.Direction(way)) * speed,
            Axis = OnSphere(),
            Life = Within(Lifetime),
            Size = MathF.Max(MinSize, Within(Size) * (Local ? 1 : scale)),
            Turn = Spin == default ? 0 : random.NextSingle() * 360,
            Spin = Within(Spin),
            Frame = random.Next(Frames * Frames),
        };
    }

    /// <summary>Place and direction in the object's own space.</summary>
    (Vector3, Vector3) Start()
    {
        switch (Shape)
        {
            case EmitFrom.Sphere:
                var outwards = OnSphere();
                return (outwards * Radius * random.NextSingle(), outwards);
            case EmitFrom.Box:
                var inBox = new Vector3(random.NextSingle(), random.NextSingle(), random.NextSingle()) - new Vector3(0.5f);
                return (inBox * Radius * 2, Vector3.UnitZ);
            case EmitFrom.Mesh when ShapeMesh && ShapeMesh.Positions.Length > 0:
                return OnMesh(ShapeMesh);
            default:
                float wide = MathF.Tan(MathF.Min(Angle, 89) * Maths.Radians);
                float around = random.NextSingle() * MathF.Tau, far = MathF.Sqrt(random.NextSingle());
                var across = new Vector3(MathF.Cos(around), MathF.Sin(around), 0) * far;
                return (across * Radius, (across * wide + Vector3.UnitZ).Normalized());
        }
    }

    static (Vector3, Vector3) OnMesh(Mesh mesh)
    {
        var corners = mesh.GetTriangles(random.Next(mesh.SubmeshCount));
        if (corners.Length == 0) return default;
        int i = random.Next(corners.Length / 3) * 3;
        var (a, b, c) = (mesh.Positions[corners[i]], mesh.Positions[corners[i + 1]], mesh.Positions[corners[i + 2]]);
        float u = random.NextSingle(), v = random.NextSingle();
        if (u + v > 1) (u, v) = (1 - u, 1 - v);
        return (a + (b - a) * u + (c - a) * v, Vector3.Cross(b - a, c - a).Normalized());
    }

    static float Within(Vector2 range) => range.X + (range.Y - range.X) * random.NextSingle();

    static Vector3 OnSphere()
    {
        float y = random.NextSingle() * 2 - 1, around = random.NextSingle() * MathF.Tau, r = MathF.Sqrt(1 - y * y);
        return new(MathF.Cos(around) * r, y, MathF.Sin(around) * r);
    }
}

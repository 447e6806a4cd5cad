using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// An ejected case. It flies, tumbles and comes to rest on the floor that one ray finds, without being a body of the physics.
/// </summary>
[Needs<AudioSource>]
public class Casing : Component
{
    const float DeepestFall = 10, RestHeight = 0.01f;

    /// <summary>Metres a second: to the weapon's right, up and ahead.</summary>
    public Vector3 speed = new(2.2f, 0.7f, -0.5f);
    /// <summary>Degrees a second.</summary>
    public float spin = 900;
    /// <summary>Seconds until it is gone.</summary>
    public float life = 3;
    /// <summary>Heard when it meets the floor.</summary>
    public List<SoundClip> sounds = [];

    Vector3 velocity, axis;
    float floor;

    public override void OnCreate()
    {
        velocity = Object.Direction(speed * Rng.Range(0.8f, 1.2f));
        axis = Rng.OnUnitSphere;
        bool lands = Physics.Ray(Object.Position, -Vector3.UnitY, out var hit, DeepestFall, Layers.Default);
        floor = lands ? hit.Point.Y + RestHeight : float.MinValue;
        Destroy(Object, life);
    }

    public override void OnFrame()
    {
        velocity.Y -= 9.81f * Time.Delta;
        var at = Object.Position + velocity * Time.Delta;
        Object.Turn(axis, spin * Time.Delta);
        if (at.Y <= floor)
        {
            at.Y = floor;
            Enabled = false;
            Object.EulerAngles = new(0, Object.EulerAngles.Y, 0);
            Get<AudioSource>().PlayOnce(Rng.Pick(sounds));
        }
        Object.Position = at;
    }
}

using System.Numerics;

namespace Pellan.Game;

/// <summary>Lets the streak behind a shot grow out of the muzzle: at full length it would stick out of the shooter's back.</summary>
[Needs<LineRenderer>]
public class Tracer : Component
{
    /// <summary>Metres. A streak that comes nearer to the eyes gets narrower: one past the player's face would cover the view with white.</summary>
    const float NearEyes = 1;

    /// <summary>Metres.</summary>
    public float length = 3;
    /// <summary>
    /// The player's shots start before his eyes. On a child of the shot this one starts at his muzzle instead, and joins the true path
    /// after so many metres; 0 keeps to the path.
    /// </summary>
    public float joinsAfter;

    LineRenderer streak;
    float width;
    Vector3 muzzle, start, offset;

    public override void OnCreate()
    {
        streak = Get<LineRenderer>();
        width = streak.EndWidth;
    }

    public override void OnEnable()
    {
        muzzle = Object.Position;
        OnLateFrame();
    }

    public void comeFrom(Vector3 seenMuzzle)
    {
        if (joinsAfter <= 0) return;
        (start, muzzle, offset) = (Object.Position, seenMuzzle, seenMuzzle - Object.Position);
        OnLateFrame();
    }

    public override void OnLateFrame()
    {
        if (offset != Vector3.Zero)
        {
            var onPath = Object.Parent.Position;
            Object.Position = onPath + offset * Math.Max(0, 1 - Vector3.Distance(start, onPath) / joinsAfter);
        }
        var tail = Maths.MoveTowards(Object.Position, muzzle, length) - Object.Position;
        streak.SetPoint(0, Vector3.Transform(tail, Quaternion.Conjugate(Object.Rotation)));
        var eyes = Camera.Main;
        if (eyes) streak.EndWidth = width * Math.Min(1, distanceTo(eyes.Object.Position, tail) / NearEyes);
    }

    float distanceTo(Vector3 eyes, Vector3 tail)
    {
        var way = eyes - Object.Position;
        float part = Math.Clamp(Vector3.Dot(way, tail) / Math.Max(tail.LengthSquared(), 1e-6f), 0, 1);
        return Vector3.Distance(way, tail * part);
    }
}

using System.Numerics;

namespace Pellan.Game;

/// <summary>Puts a crate with a rifle, rounds and bandages before a player who starts: with a pistol alone he can win no battle.</summary>
public static class ArmsCrate
{
    /// <summary>Metres: half the width that it needs, its height with what lies on it, and how uneven the ground may be.</summary>
    const float HalfWidth = 0.6f, Height = 1.05f, Uneven = 0.1f;
    /// <summary>Of the ground's normal: on a steeper slope the things would slide off.</summary>
    const float Steepest = 0.92f;

    /// <summary>Metres, and degrees from where he looks: his gun hides what is on the right, and straight ahead it is in his way.</summary>
    static readonly float[] distances = [2.8f, 2.2f, 3.5f], sides = [-20, -30, -10, 0];

    static readonly Vector3[] corners =
        [new(-HalfWidth, 0, -HalfWidth), new(HalfWidth, 0, -HalfWidth), new(-HalfWidth, 0, HalfWidth), new(HalfWidth, 0, HalfWidth)];

    /// <summary>Null where there is no room.</summary>
    public static SceneObject placeBefore(SceneObject player)
    {
        foreach (float distance in distances)
            foreach (float side in sides)
            {
                var facing = Maths.Euler(0, player.EulerAngles.Y + side, 0);
                var above = player.Position + Vector3.Transform(Vector3.UnitZ * distance, facing);
                if (tryFindGround(above, out var ground) && isFree(above, facing, ground)
                    && !Physics.Line(player.Position, topOn(ground), out _, Layers.Default))
                    return Templates.Get("Arms_Crate").Clone(ground.Point, Maths.FromTo(Vector3.UnitY, ground.Normal) * facing);
            }
        Log.Warning($"There is no room for a crate of arms before {player.Position:0.0}");
        return null;
    }

    static Vector3 topOn(Hit ground) => ground.Point + Vector3.UnitY * Height;

    static bool tryFindGround(Vector3 above, out Hit ground) => Physics.Ray(above, -Vector3.UnitY, out ground, 2.5f, Layers.Default);

    static bool isFree(Vector3 above, Quaternion facing, Hit ground)
    {
        if (ground.Normal.Y < Steepest) return false;
        foreach (var corner in corners)
            if (!tryFindGround(above + Vector3.Transform(corner, facing), out var below)
                || MathF.Abs(Vector3.Dot(below.Point - ground.Point, ground.Normal)) > Uneven) return false;
        var clear = ground.Point + Vector3.UnitY * (Uneven + 1.5f * HalfWidth * ground.Normal.Flat().Length());        // of the slope
        var space = Bounds.Empty.With(clear + corners[0]).With(topOn(ground) + corners[^1]);
        return Physics.OverlapBox(space, new Collider[1], Layers.Default, triggers: false) == 0;
    }
}

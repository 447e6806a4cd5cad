using System.Numerics;

namespace Pellan.Game;

/// <summary>Marks a helmet that a shot can take off.</summary>
public class PoppableHelmet : Component
{
    /// <summary>Up and over the back of the head, where whoever hit it can see it go.</summary>
    public static void flyOff(Body helmet)
    {
        helmet.Kinematic = false;
        helmet.Velocity = Vector3.UnitY * 2.5f - helmet.Object.Forward * 1.5f;
        helmet.AngularVelocity = helmet.Object.Right * -9;
    }
}

using System.Numerics;

namespace Pellan.Game;

/// <summary>Moves its object slowly to and fro: what hangs on it sees the world shift a little.</summary>
public class GentleSway : Component
{
    /// <summary>To each side, in metres along the parent's axes.</summary>
    public Vector3 reach = new(0.3f, 0, 0);
    /// <summary>Seconds for there and back.</summary>
    public float period = 20;

    Vector3 middle;

    public override void OnCreate() => middle = Object.LocalPosition;

    public override void OnFrame() => Object.LocalPosition = middle + reach * MathF.Sin(Time.SinceSceneLoad / period * MathF.Tau);
}

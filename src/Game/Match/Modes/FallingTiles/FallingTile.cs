using System.Numerics;

namespace Pellan.Game;

public enum TileStage { First, Second, Shaking, Falling }

/// <summary>A piece of the floor in the animals' arena. It stands for a while, rocks ever faster for four seconds, and falls.</summary>
[Needs<Body>]
public class FallingTile : Component
{
    const float LastStill = 1, ShakesFor = 4;           // seconds
    const float Tilt = 4, FastestShake = 3;

    /// <summary>Its cell of the floor.</summary>
    [NotStored] public int x, y;
    /// <summary>How many animals began on it.</summary>
    [NotStored] public int useCount;
    [NotStored] public TileStage stage;
    /// <summary>Seconds left of this stage.</summary>
    [NotStored] public float remLifeTime;

    float shakeTime, shapeSpeed = 0.2f;
    bool bKinematic = true;
    Body rb;

    public override void OnCreate() => (remLifeTime, rb) = (Rng.Range(3f, 30f), Get<Body>());

    public override void OnPhysicsStep()
    {
        rb.Kinematic = bKinematic || PauseState.bPaused;
        if (PauseState.bPaused) return;
        if (stage == TileStage.Shaking) shake();
        if (stage != TileStage.Falling && (remLifeTime -= Time.Step) < 0) beginNextStage();
        if (stage == TileStage.Falling) rb.AddForce(-Vector3.UnitY);
    }

    void shake()
    {
        float phase = shakeTime * shapeSpeed;
        Object.EulerAngles = new Vector3(MathF.Sin(phase), 0, MathF.Cos(phase + MathF.PI / 2)) * Tilt;
        shakeTime += Time.Step;
        if (shapeSpeed < FastestShake) shapeSpeed += Time.Step;
    }

    void beginNextStage()
    {
        stage++;
        if (stage != TileStage.Falling) remLifeTime = stage == TileStage.Second ? LastStill : ShakesFor;
        else (bKinematic, rb.Kinematic, rb.Gravity) = (false, false, true);
    }
}

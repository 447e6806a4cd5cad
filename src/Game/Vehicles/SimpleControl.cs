using System.Numerics;

namespace Pellan.Game;

/// <summary>Shows off a tracked model: W, S, A and D slide it about without physics. Its speeds count for each frame.</summary>
public class SimpleControl : Component
{
    public SceneObject[] LeftWheels = [];
    public SceneObject[] RightWheels = [];
    public SceneObject LeftTrack;
    public SceneObject RightTrack;
    /// <summary>Degrees a frame.</summary>
    public float wheelsSpeed = 2;
    /// <summary>Textures a second.</summary>
    public float tracksSpeed = 2;
    /// <summary>Metres a frame.</summary>
    public float forwardSpeed = 1;
    /// <summary>Degrees a frame.</summary>
    public float rotateSpeed = 1;

    public override void OnFrame()
    {
        if (Input.Held("W")) run(left: 1, right: 1);
        if (Input.Held("S")) run(left: -1, right: -1);
        if (Input.Held("A")) run(left: 1, right: -1);
        if (Input.Held("D")) run(left: -1, right: 1);
    }

    void run(int left, int right)
    {
        runSide(LeftWheels, left * wheelsSpeed, LeftTrack, left);
        runSide(RightWheels, -right * wheelsSpeed, RightTrack, right);         // they face the other way
        if (left == right) Object.Position += Object.Forward * (left * forwardSpeed);
        else Object.Turn(Object.Up, right * rotateSpeed);
    }

    void runSide(SceneObject[] wheels, float degrees, SceneObject track, int way)
    {
        foreach (var wheel in wheels) wheel.Turn(wheel.Right, degrees);
        var material = Tank.setupTrack(track);
        if (material) material.Offset += Vector2.UnitY * (way * tracksSpeed * Time.Delta);
    }
}

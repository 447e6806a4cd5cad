namespace Pellan.Game;

/// <summary>A free flight through the map, without the player. P prints the camera's place as a scene would have it.</summary>
public sealed class FlyCamera : AuthorsCamera
{
    const string PrintKey = "P";

    FreeFly flight;

    public override void OnCreate()
    {
        var eyes = Camera.Main;
        if (eyes) Object.SetPose(eyes.Object.Position, eyes.Object.Rotation);
        base.OnCreate();
        if (MovementControllerTarnwick.Singleton) MovementControllerTarnwick.Singleton.Object.SetActive(false);
        flight = Add<FreeFly>();
        flight.cursorSensitivity = 0.01f;
    }

    public override void OnLateFrame()
    {
        base.OnLateFrame();
        flight.allowRotation = Input.CursorLocked = !Input.CursorVisible;
        if (!flight.allowRotation) Input.TakeMovement();            // the free pointer's way is no turn, not later either
        if (!Input.Down(PrintKey)) return;
        var (at, angles) = (Object.Position, Object.EulerAngles);
        float pitch = Maths.DeltaAngle(0, angles.X);
        Console.WriteLine($"- {{name: View, position: [{at.X:0.##}, {at.Y:0.##}, {at.Z:0.##}], rotation: [{pitch:0}, {angles.Y:0}, 0]}}");
    }
}

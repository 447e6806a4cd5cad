namespace Pellan.Game;

/// <summary>A free flight through the map, without the player. P prints the camera's place as a scene would have it.</summary>
public sealed class FlyCamera : AuthorsCamera
{
    const string PrintKey = "P";

    public override void OnCreate()
    {
        var eyes = Camera.Main;
        if (eyes) Object.SetPose(eyes.Object.Position, eyes.Object.Rotation);
        base.OnCreate();
        if (MovementControllerTarnwick.Singleton) MovementControllerTarnwick.Singleton.Object.SetActive(false);
        Add<FreeFly>().cursorSensitivity = 0.01f;
    }

    public override void OnLateFrame()
    {
        base.OnLateFrame();
        Input.CursorLocked = !Input.CursorVisible;
        if (!Input.Down(PrintKey)) return;
        var (at, angles) = (Object.Position, Object.EulerAngles);
        float pitch = Maths.DeltaAngle(0, angles.X);
        Console.WriteLine($"- {{name: View, position: [{at.X:0.##}, {at.Y:0.##}, {at.Z:0.##}], rotation: [{pitch:0}, {angles.Y:0}, 0]}}");
    }
}

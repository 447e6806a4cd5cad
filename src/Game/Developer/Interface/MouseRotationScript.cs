namespace Pellan.Game;

/// <summary>Turns a model once round while the pointer crosses the screen.</summary>
public class MouseRotationScript : Component
{
    public override void OnFrame() =>
        Object.LocalEulerAngles = Object.LocalEulerAngles with { Y = Input.Pointer.X / Screen.Width * 360 + 180 };
}

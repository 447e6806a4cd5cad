using System.Numerics;

namespace Pellan.Game;

/// <summary>A label that floats above somebody.</summary>
public class Arrow3DCanvas : Component
{
    public Image imgBackground;
    public Text txtText;
    /// <summary>Metres above whom it follows.</summary>
    public float upOfs = 1;

    [NotStored] public SceneObject keepAbove;

    public void setText(string text) => txtText.Value = text;

    // After the characters have moved.
    public override void OnLateFrame()
    {
        var camera = Camera.Main;
        if (!camera) return;
        if (keepAbove) Object.Position = keepAbove.Position + new Vector3(0, upOfs, 0);
        Object.Rotation = Maths.LookRotation(camera.Object.Forward);
    }
}

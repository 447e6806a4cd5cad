namespace Pellan.Game;

/// <summary>A health bar that floats in the world: green and full, red and short.</summary>
public class HealthBar3DCanvas : FacesCamera
{
    public Image barImage;

    public void setFrac(float f)
    {
        barImage.Color = Color.Lerp(Color.Red, Color.Green, Math.Clamp(f, 0, 1));
        barImage.FillAmount = f;
    }

    protected override void face(SceneObject camera) => Object.Rotation = Maths.LookRotation(camera.Forward);
}

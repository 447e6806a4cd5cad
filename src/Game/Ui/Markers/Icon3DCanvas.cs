namespace Pellan.Game;

/// <summary>Parallel to the screen, or upright.</summary>
public enum BillboardMode { KeepForward, KeepYaw }

/// <summary>A picture that floats above a place and faces the camera.</summary>
public class Icon3DCanvas : FacesCamera
{
    public Image iconImage;
    public BillboardMode mode;

    public void setSprite(Sprite sprite) => iconImage.Sprite = sprite;
    public void setBillboardMode(BillboardMode m) => mode = m;

    protected override void face(SceneObject camera)
    {
        if (mode == BillboardMode.KeepForward) Object.Rotation = Maths.LookRotation(camera.Forward);
        else if (mode == BillboardMode.KeepYaw) Object.Rotation = yawOf(camera);
    }
}

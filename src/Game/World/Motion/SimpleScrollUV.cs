namespace Pellan.Game;

/// <summary>Lets the texture of this one object run: a conveyor belt, a waterfall.</summary>
public class SimpleScrollUV : Component
{
    /// <summary>Pictures a second, across.</summary>
    public float speedX = 1;
    /// <summary>Pictures a second, upwards.</summary>
    public float speedY = 1;

    [NotStored] public MeshRenderer mr;

    public override void OnFirstFrame() => mr = Get<MeshRenderer>();

    public override void OnFrame()
    {
        if (mr && mr.OwnMaterial) mr.OwnMaterial.Offset = new(Time.Now * speedX, Time.Now * speedY);
    }
}

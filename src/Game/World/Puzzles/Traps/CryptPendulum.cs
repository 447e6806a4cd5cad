namespace Pellan.Game;

/// <summary>A blade that swings across a passage, along the world's x. It hangs from its object along the local -z.</summary>
public class CryptPendulum : Component
{
    /// <summary>The unseen collider that hits; the first child unless it is given.</summary>
    public SceneObject damageObject;
    /// <summary>Seconds by which it is ahead of the clock.</summary>
    public float baseOfs;
    /// <summary>At 1 a swing there and back takes 6.28 s.</summary>
    public float speed = 1;
    /// <summary>Degrees to either side.</summary>
    public float amp = 60;
    /// <summary>Its pitch in the middle of a swing.</summary>
    public float baseRot = -90;

    public override void OnCreate()
    {
        if (!damageObject && Object.Children.Count > 0) damageObject = Object.Children[0];
        if (!damageObject) return;
        var marker = damageObject.Get<MeshRenderer>();
        if (marker) marker.Enabled = false;
        damageObject.Add<CryptPendulumPusher>();
    }

    /// <summary>It hangs still in a pause, when nobody can step aside.</summary>
    public override void OnFrame()
    {
        if (PauseState.bPaused) baseOfs -= Time.Delta;
        Object.EulerAngles = new(baseRot + amp * MathF.Sin((Time.Now + baseOfs) * speed), 90, 0);
    }
}

namespace Pellan.Game;

/// <summary>A flame at a gas pipe: it burns until a valve shuts it off.</summary>
public class InteractionableFireToStopFromGasPipe : Component
{
    /// <summary>The flames.</summary>
    public ParticleSystem ps;

    Collider col;
    AudioSource roar;

    public override void OnFirstFrame() => (col, roar) = (Get<Collider>(), Get<AudioSource>());

    public void startFire() => burn(true);
    public void stopFire() => burn(false);

    void burn(bool on)
    {
        if (ps && on) ps.Play();
        else if (ps) ps.Stop();
        if (roar && on) roar.Play();
        else if (roar) roar.Stop();
        if (col) col.Enabled = on;
    }
}

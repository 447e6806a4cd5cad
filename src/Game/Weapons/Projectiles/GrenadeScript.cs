using System.Numerics;

namespace Pellan.Game;

/// <summary>A hand grenade on its way: it flies, bounces, rolls and bursts when its time is up.</summary>
public class GrenadeScript : ExplodableBase
{
    /// <summary>Seconds until it bursts.</summary>
    public float grenadeTimer = 5;
    public float minimumForce = 1500, maximumForce = 2500;

    public override void OnCreate() => Get<Body>().AddLocalTorque(new Vector3(Rng.Range(500, 1500), 0, 0));

    public override void OnFirstFrame()
    {
        Get<Body>().AddForce(Object.Forward * Rng.Range(minimumForce, maximumForce));
        After(grenadeTimer, doExplosionEffect);
    }

    public override void OnContactBegin(Contact contact)
    {
        if (impactSound) impactSound.Play();
    }
}

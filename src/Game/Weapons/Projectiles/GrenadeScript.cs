using System.Numerics;

namespace Pellan.Game;

/// <summary>A hand grenade on its way: it flies, bounces, rolls and bursts when its time is up.</summary>
[Needs<Body>]
public class GrenadeScript : ExplodableBase
{
    /// <summary>Seconds until it bursts.</summary>
    public float grenadeTimer = 5;
    /// <summary>The throw pushes for one step with a force between this and the next, in newtons.</summary>
    public float minimumForce = 1500;
    public float maximumForce = 2500;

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

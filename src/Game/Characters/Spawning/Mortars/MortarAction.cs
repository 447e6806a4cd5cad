namespace Pellan.Game;

/// <summary>A mortar on the field. Its crew fires it.</summary>
public class MortarAction : Component
{
    public ParticleSystem[] gunFx = [];
    public SoundClip fireSound;
    public Body mortarTemplate;
    /// <summary>Shells leave along its forward.</summary>
    public SceneObject mortarBarrelEnd;
    /// <summary>Newtons, for one step of physics.</summary>
    public float shellVelocity = 1000;
    /// <summary>By up to so much the push drifts with each shot.</summary>
    public float velocitySlop = 1;
    /// <summary>Degrees by which a shot may stray.</summary>
    public float azmuthSlop = 10;

    AudioSource myAudio;

    public override void OnFirstFrame() => myAudio = Get<AudioSource>();

    [Operation] public void Fire()
    {
        if (myAudio) myAudio.PlayOnce(fireSound);
        foreach (var effect in gunFx) effect.Play();
        ShootMortarRound();
    }

    public void ShootMortarRound()
    {
        shellVelocity += Rng.Range(-velocitySlop, velocitySlop);
        var stray = Maths.Euler(Rng.Range(-azmuthSlop, azmuthSlop), Rng.Range(-azmuthSlop, azmuthSlop), 0);
        var shell = mortarTemplate.Object.Clone(mortarBarrelEnd.Position, mortarBarrelEnd.Rotation * stray);
        shell.SetActive(true);
        shell.Get<Body>().AddForce(shell.Forward * shellVelocity);
    }
}

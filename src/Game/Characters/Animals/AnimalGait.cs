using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// Tells an animal's animator how fast it really goes, so that its feet do not slide, makes its steps heard,
/// and keels it over when it dies. It only changes how the animal looks and sounds.
/// </summary>
[Needs<AnimalAI>]
public class AnimalGait : Component
{
    const float Damping = 0.08f;            // seconds
    const float Quietest = 0.3f;            // metres a second
    const float ToppleSpin = 4.5f;          // radians a second

    static readonly int ahead = Animator.Hash("Ahead");

    /// <summary>One of them sounds twice in each stride. None for soft paws.</summary>
    public List<SoundClip> steps = [];

    AnimalAI animal;
    int beat;
    bool hasFallen;

    public override void OnFirstFrame() => animal = Get<AnimalAI>();

    /// <summary>Left alone, a ragdoll stays up on its four legs like a table.</summary>
    public override void OnPhysicsStep()
    {
        if (animal.bIsAlive || hasFallen) return;
        hasFallen = true;
        var spin = Object.Forward * (Rng.Percent(50) ? ToppleSpin : -ToppleSpin);
        var pivot = animal.getChestPosOrOrigin() - Vector3.UnitY * 0.3f;
        foreach (var body in animal.ragdollRigids)
            (body.Velocity, body.AngularVelocity) = (body.Velocity + Vector3.Cross(spin, body.WorldCenterOfMass - pivot), spin);
    }

    public override void OnFrame()
    {
        if (!animal.bIsAlive || PauseState.bPaused) return;
        float speed = (animal.rider ? animal.ch.Velocity : animal.nma.Velocity).Flat().Length();
        animal.an.SetFloat(ahead, speed, Damping, Time.Delta);
        int now = (int)(animal.an.Current(0).NormalizedTime * 2);
        if (now != beat && speed > Quietest) animal.playOneShotSafe(Rng.Pick(steps));
        beat = now;
    }
}

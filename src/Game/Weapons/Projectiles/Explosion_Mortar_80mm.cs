using System.Numerics;

namespace Pellan.Game;

/// <summary>The burst of a mortar shell: its sound, and a crater once the dust hides the place.</summary>
public class Explosion_Mortar_80mm : Component
{
    const float Life = 8, CraterAfter = 0.3f, CraterRadius = 1.6f;
    const int MostCraters = 100;

    /// <summary>Those that shells have made, the oldest first.</summary>
    static readonly Queue<SceneObject> craters = [];

    public SoundClip explosionSound;
    /// <summary>The sound gets a pitch between this and the next.</summary>
    public float lowPitchRange = 0.75f;
    public float highPitchRange = 1.5f;
    /// <summary>Copied to where the next one stands.</summary>
    public SceneObject crater;
    public SceneObject craterLocation;

    public override void OnCreate() => Destroy(Object, Life);

    public override void OnFirstFrame()
    {
        if (crater) After(CraterAfter, PlaceCrater);
        var myAudio = Get<AudioSource>();
        if (!myAudio) return;
        myAudio.Pitch = Rng.Range(lowPitchRange, highPitchRange);
        myAudio.PlayOnce(explosionSound);
    }

    /// <summary>Its grass is gone, and the oldest of too many goes.</summary>
    public void PlaceCrater()
    {
        var made = crater.Clone(craterLocation.Position, Quaternion.Identity);
        made.SetActive(true);
        if (GrassGeneratorForMeshWorld.Singleton) GrassGeneratorForMeshWorld.Singleton.cutGrassAround(made.Position, CraterRadius);
        craters.Enqueue(made);
        if (craters.Count > MostCraters) Destroy(craters.Dequeue());
    }
}

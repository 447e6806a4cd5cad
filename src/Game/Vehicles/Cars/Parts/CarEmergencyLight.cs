/*
 * Runs the two flares and the siren sound from bSirenActive, and counts knocks and bullets until
 * the lamp breaks off. setSirenState changes that flag and showSiren carries it over to the flares
 * and the sound, while OnFrame only varies the brightness. The lamp can fall only while fj holds
 * it.
 */
namespace Pellan.Game;

/// <summary>The flashing lights and the siren on a roof. Once they have fallen off, no repair brings them back.</summary>
public class CarEmergencyLight : CarPart
{
    const int MostHits = 5;

    [NotStored] public LensFlare red, blue;
    [NotStored] public FixedJoint fj;
    [NotStored] public AudioSource src;
    [NotStored] public int hits;
    [NotStored] public bool bSirenActive;

    public override void OnCreate()
    {
        base.OnCreate();
        (fj, src, red, blue) = (Get<FixedJoint>(), Get<AudioSource>(), getFlare("Red"), getFlare("Blue"));
        if (src) (src.Loop, src.SpatialBlend) = (true, 1);
        showSiren();
    }

    public override void OnFrame()
    {
        if (!bSirenActive) return;
        // Sine and cosine make one flare brightest while the other is dimmest: at time 0 red has
        // 0.2 and blue 0.7.
        var (sin, cos) = Math.SinCos(2 * Time.Now);
        if (red) red.Brightness = (float)Math.Abs(sin) * 0.5f + 0.2f;
        if (blue) blue.Brightness = (float)Math.Abs(cos) * 0.5f + 0.2f;
    }

    public override void OnContactBegin(Contact contact)
    {
        if (!isPlayer(contact) && contact.Impulse.Length() > HardKnock) addHit(1);
    }

    public override void onBulletHit(BulletScript bullet, AITargetBase attacker) => addHit(1);

    public void mount() => fj = joinToCar<FixedJoint>();

    public void setSirenState(bool on)
    {
        if (on == bSirenActive) return;
        // A lamp that has come off stays dark and silent, whatever is asked.
        bSirenActive = on && !bDetachedFromVehicle;
        showSiren();
    }

    public void addHit(int count)
    {
        hits += count;
        // The sixth hit brings it down. Later ones stop here because fj is gone, so the steps
        // below run once.
        if (hits <= MostHits || !fj) return;
        // This comes before the flares and the source are destroyed, while showSiren can still
        // switch them off.
        setSirenState(false);
        leaveCar(fj);
        if (red) Destroy(red.Object);
        if (blue) Destroy(blue.Object);
        if (src) Destroy(src);
    }

    public LensFlare getFlare(string name) => Object.Child(name) is var child && child ? child.Get<LensFlare>() : null;

    void showSiren()
    {
        if (red) red.Enabled = bSirenActive;
        if (blue) blue.Enabled = bSirenActive;
        if (!src) return;
        src.Clip = AudioRef_SirenPolice.getClipSafe();
        if (bSirenActive) src.Play();
        else src.Stop();
    }
}

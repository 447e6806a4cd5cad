using System.Numerics;

namespace Pellan.Game;

/// <summary>A planted bomb on its last seconds: one great blast, six more after it, and it is gone. No pause stops it.</summary>
public class SimpleBombCountdown : Component
{
    const float BlastRadius = 8, ForceMultiplier = 10, BlastForce = 1000;

    /// <summary>It bursts when less than one of them is left.</summary>
    public float remSeconds = 30;
    /// <summary>Seconds from the great blast to the first of the others.</summary>
    public float delayUntilNextBoom = 1;

    /// <summary>Who planted it. Its victims count as his.</summary>
    [NotStored] public AITargetBase owner;
    [NotStored] public bool bExploded;

    int lastSecInt = -99, remRandomExplosions;

    public override void OnFrame()
    {
        if (bExploded) goOnBursting();
        else countDown();
    }

    public virtual void onBombExplosion() { }
    public virtual void onBombTickChange(int remSeconds, string remSecondsGUIText) { }

    /// <summary>A blast up to so many metres above and beside the bomb.</summary>
    public void doExplosion(float maxOfsUp, float maxOfsSize)
    {
        var flash = AssetRef_BombExplosionLight.getPFBSafe();
        if (!flash) return;
        var offset = new Vector3(Rng.Range(-maxOfsSize, maxOfsSize), Rng.Range(0, maxOfsUp), Rng.Range(-maxOfsSize, maxOfsSize));
        var point = Object.Position + offset;
        TempSoundObjects.playSoundOnceSafe(point, AudioRef_ExplosionSimple.getClipSafe());
        flash.Clone(point, flash.Rotation).SetActive(true);
        ExplosionHelper.doExplosion(point, BlastRadius, owner, null, ForceMultiplier, BlastForce);
    }

    public void stopTickSound()
    {
        var source = Get<AudioSource>();
        if (!source) return;
        source.Stop();
        source.Clip = null;
    }

    void countDown()
    {
        remSeconds -= Time.Delta;
        int second = (int)MathF.Floor(remSeconds);
        if (second == lastSecInt) return;
        lastSecInt = second;
        if (second > 0) onBombTickChange(second, ClockText.Of(second));
        else burst();
    }

    void burst()
    {
        bExploded = true;
        doExplosion(0.01f, 0.01f);
        stopTickSound();
        remRandomExplosions = 5;
        onBombExplosion();
    }

    void goOnBursting()
    {
        if ((delayUntilNextBoom -= Time.Delta) >= 0) return;
        delayUntilNextBoom = Rng.Range(0.1f, 0.6f);
        doExplosion(0.5f, 0.2f);
        if (--remRandomExplosions >= 0) return;
        Enabled = false;
        Destroy(Object);
    }
}

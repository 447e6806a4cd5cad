namespace Pellan.Game;

/// <summary>What harms the player for standing in it: lava burns him again and again, a mine waits until he moves.</summary>
public sealed class DangerousGround(MovementControllerTarnwick player)
{
    const float BurnEvery = 0.25f, MineAfter = 3;           // seconds

    public readonly List<TriggerLava> inLava = [];

    float timeSinceLastBurnDamage, timeSpentInMineField;
    TriggerMinefield curMineField;
    AudioSource lavaBurningAudioSource;

    /// <summary>In each physics step on foot.</summary>
    public void checkLava()
    {
        if (inLava.Count == 0) return;
        timeSinceLastBurnDamage += Time.Step;
        if (timeSinceLastBurnDamage <= BurnEvery) return;
        timeSinceLastBurnDamage = 0;
        player.applyDamage(inLava[0].per025damage, null, null, DamageType.Lava);
    }

    /// <summary>Standing still among mines is safe.</summary>
    public void checkMineField(bool moving)
    {
        timeSpentInMineField = curMineField ? timeSpentInMineField + Time.Step : 0;
        if (!moving || timeSpentInMineField <= MineAfter) return;
        AddNotification("You have stepped on landmine and died!", Color.Red);
        player.applyDamage(10000, null, null, DamageType.Explosion);
    }

    /// <summary>He may have been moved, and hears only after his next step that he has left.</summary>
    public void countAnew() => timeSpentInMineField = timeSinceLastBurnDamage = 0;

    public void onEnterMineField(TriggerMinefield field)
    {
        if (!curMineField)
            AddNotification("You have entered mine field area. Get out of here fast!", Color.Red, FontStyle.Normal);
        curMineField = field;
    }

    public void onLeave(SceneObject volume)
    {
        if (!curMineField || volume != curMineField.Object) return;
        curMineField = null;
        AddNotification("You have left the mine field area. Now you are safe...", Color.Green, FontStyle.Normal);
    }

    public void allocLavaBurningSoundObject()
    {
        if (lavaBurningAudioSource) return;
        lavaBurningAudioSource = new SceneObject("BurningSound", player.Object).Add<AudioSource>();
        lavaBurningAudioSource.Loop = true;
        lavaBurningAudioSource.SpatialBlend = 0;
    }

    public void startLavaBurningSound()
    {
        if (!lavaBurningAudioSource) return;
        lavaBurningAudioSource.Clip = player.lavaBurningSound;
        lavaBurningAudioSource.Play();
    }

    public void stopLavaBurningSound() { if (lavaBurningAudioSource) lavaBurningAudioSource.Stop(); }
}

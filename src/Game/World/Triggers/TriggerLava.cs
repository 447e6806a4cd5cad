/*
 * Keeps the player's own inLava list up to date as he enters and leaves, and starts or stops his
 * burning sound with it. Characters get their damage at once on entry instead.
 */
namespace Pellan.Game;

/// <summary>Burns the player for as long as he is in it. Nobody else gets out alive.</summary>
public class TriggerLava : TriggerBase
{
    const int HitsOnCharacters = 10, DamageToCharacters = 100;

    /// <summary>Four times a second.</summary>
    public int per025damage = 25;
    public SoundClip burningSound;

    public override void onPlayerEnter(MovementControllerTarnwick player)
    {
        if (!player) return;
        AddNotification("You've fallen into lava pit!", Color.Red);
        // Entering twice still leaves one entry, so the single Remove on exit is enough.
        player.ground.inLava.AddUnique(this);
        if (burningSound) player.lavaBurningSound = burningSound;
        player.ground.allocLavaBurningSoundObject();
        player.ground.startLavaBurningSound();
    }

    public override void onPlayerExit(MovementControllerTarnwick player)
    {
        player.ground.inLava.Remove(this);
        // Where two pools overlap, leaving one keeps the count at 1 and the sound goes on until he
        // leaves the other.
        if (player.ground.inLava.Count == 0) player.ground.stopLavaBurningSound();
    }

    public override void onAIEnter(VxThirdPersonAI character)
    {
        for (int i = 0; i < HitsOnCharacters; i++) character.applyDamage(DamageToCharacters, null, null, DamageType.Lava);
    }
}

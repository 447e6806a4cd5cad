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
        UIPanelNotifications.AddNotification("You've fallen into lava pit!", Color.Red, FontStyle.Bold);
        player.inLava.AddUnique(this);
        if (burningSound) player.lavaBurningSound = burningSound;
        player.allocLavaBurningSoundObject();
        player.startLavaBurningSound();
    }

    public override void onPlayerExit(MovementControllerTarnwick player)
    {
        player.inLava.Remove(this);
        if (player.inLava.Count == 0) player.stopLavaBurningSound();
    }

    public override void onAIEnter(VxThirdPersonAI character)
    {
        for (int i = 0; i < HitsOnCharacters; i++) character.applyDamage(DamageToCharacters, null, null, DamageType.Lava);
    }
}

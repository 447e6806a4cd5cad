namespace Pellan.Game;

/// <summary>The bomb on the site of the bomb game: everybody sees its seconds, and its blast decides the game.</summary>
public class GlobalBombCountdown : SimpleBombCountdown
{
    const float SecondsShown = 5;

    public override void onBombTickChange(int remSeconds, string remSecondsGUIText) =>
        UIUnderTopBarDisplay.setTextSafe(remSecondsGUIText, SecondsShown);

    public override void onBombExplosion()
    {
        UIUnderTopBarDisplay.setTextSafe("BOOM!", SecondsShown);
        MapDef.onGlobalBombCountdownExplodedSafe();
    }
}

namespace Pellan.Game;

/// <summary>Keeps a character from noticing open doors.</summary>
public class SetAIBlind : AISetUp
{
    public bool bBlind = true;

    protected override void applyTo(VxThirdPersonAI ai) => ai.setBlind(bBlind);
}

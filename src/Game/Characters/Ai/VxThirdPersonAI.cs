namespace Pellan.Game;

/// <summary>A person controlled by the computer.</summary>
public class VxThirdPersonAI : AITargetBaseExt
{
    public int startHealthMin = 25, startHealthMax = 100;
}

namespace Pellan.Game;

/// <summary>What all computer-controlled combatants share: sight, hearing and the current enemy.</summary>
public abstract class AITargetBaseExt : AITargetBase
{
    public CharType charType;
    public float sightDistance = 200;
    public float fov = 180;
}

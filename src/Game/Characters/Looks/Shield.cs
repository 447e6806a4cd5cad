namespace Pellan.Game;

/// <summary>A shield in the hand of a character.</summary>
public class Shield : Component
{
    public VxThirdPersonAI owner;
    public ItemType itemType;
}

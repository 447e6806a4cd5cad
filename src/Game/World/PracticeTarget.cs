namespace Pellan.Game;

/// <summary>A target of the shooting range. Whoever hits it sets the flag.</summary>
public class PracticeTarget : Component
{
    [NotStored] public bool isHit;
}

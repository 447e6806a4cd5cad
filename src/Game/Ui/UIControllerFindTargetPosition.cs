namespace Pellan.Game;

public class UIControllerFindTargetPosition : Published<UIControllerFindTargetPosition>
{
    [NotStored] public bool bTargeting;
}

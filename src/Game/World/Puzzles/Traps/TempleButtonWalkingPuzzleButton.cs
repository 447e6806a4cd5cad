namespace Pellan.Game;

/// <summary>One plate of a floor that has to be crossed in the right order.</summary>
public class TempleButtonWalkingPuzzleButton : TriggerBase
{
    /// <summary>Its row, from 0 in walking order.</summary>
    public int levelIndex;
    /// <summary>Its number within the row.</summary>
    public int localButtonIndex;
    public TempleButtonWalkingPuzzlesController puzzle;

    public override void onPlayerEnter(MovementControllerTarnwick player) => puzzle.onPlayerEnter(this, player);
}

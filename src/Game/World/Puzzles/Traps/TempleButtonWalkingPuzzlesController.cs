namespace Pellan.Game;

/// <summary>A floor of plates in rows, of which one in each row is right. A wrong step puts the player where this object stands.</summary>
public class TempleButtonWalkingPuzzlesController : Component
{
    /// <summary>The right plate of each row.</summary>
    public int[] solution = [];

    [NotStored] public readonly List<int> curSteps = [];

    public int getSolSafe(int i) => i < solution.Length ? solution[i] : -1;

    public void onPlayerEnter(TempleButtonWalkingPuzzleButton button, MovementControllerTarnwick player)
    {
        Log.Info($"OnPlayerEnter: {button.Object.Name}");
        int row = curSteps.Count;
        if (button.levelIndex != row || button.localButtonIndex != getSolSafe(row))
        {
            teleportPlayerOut(player);
            return;
        }
        curSteps.Add(button.localButtonIndex);
        PlayerAudio.playLockedDoorSoundSafe();
    }

    public void teleportPlayerOut(MovementControllerTarnwick player)
    {
        if (player) player.setPosition(Object.Position, dropToFloor: false);
        PlayerAudio.playOpenDoorSoundSafe();
        curSteps.Clear();
    }
}

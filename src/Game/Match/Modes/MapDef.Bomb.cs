/*
 * Sets up both teams, gives the bomb to a player on the attacking side, and ends the game on the
 * blast, the death of the opposing team or the death of the player. The blast arrives through the
 * static entry point, the deaths are polled every two seconds, and all of them meet in
 * finishBombGame.
 */
namespace Pellan.Game;

// The bomb game: two teams, one life, and a site that the attackers may blow up.
public partial class MapDef
{
    [NotStored] public BombFinishMode bombFinishIssued;

    public static void onGlobalBombCountdownExplodedSafe()
    {
        if (Singleton) Singleton.finishBombGame(BombFinishMode.BlownUpTarget);
    }

    /// <summary>The first outcome stands.</summary>
    public void finishBombGame(BombFinishMode mode)
    {
        // The poll goes on after the end, so without this check the window and the fade would
        // start again every two seconds.
        if (bombFinishIssued != BombFinishMode.NotSet) return;
        bombFinishIssued = mode;
        bWon = mode != BombFinishMode.LostBecausePlayedKilled;
        MovementControllerTarnwick.Singleton.bLockMovement = true;
        var (line, text, header) = mode switch
        {
            BombFinishMode.KilledAllEnemies => ("Level complete!", "Enemies eliminated! Good job!", "Well done!"),
            BombFinishMode.BlownUpTarget => ("Level complete!", "Target blown up! Good job!", "Well done!"),
            _ => ("Game lost!", "You have been killed!", "Game lost!"),
        };
        AddNotification(line, Color.Green);
        MessageBoxYesNoAd.showMessageBox(MsgBoxType.TargetBlownUpGoodJob, text, header);
        UICanvasFadeOut.startFadeOutSafe(3, FadeMode.Fade3DViewAndControls);
    }

    static string getBombTask() =>
        chosenTeam == AI_Team.Attackers ? "Plant the bomb or eliminate all enemies!" : "Defend bombsite and eliminate all enemies!";

    void setUpBombGame()
    {
        if (chosenTeam == AI_Team.Attackers)
        {
            MovementControllerTarnwick.giveSafe(ItemType.WP_Bomb_OldTimer, 1);
            AddNotification("You have been selected for bonus! You have bomb in your inventory.", Color.Green);
            AddNotification("Remember, you can place bomb only on bombsite.", Color.Green, FontStyle.Italic);
        }
        spawnBothTeams();
    }

    /// <summary>
    /// If the last enemy and the player are both dead at the same check, the win is issued first
    /// and the loss is then ignored.
    /// </summary>
    void checkBombGame()
    {
        if (AITargetBase.countTeamAlive(getOppositeTeamSpawnType()) == 0) finishBombGame(BombFinishMode.KilledAllEnemies);
        if (!MovementControllerTarnwick.Singleton.bIsAlive) finishBombGame(BombFinishMode.LostBecausePlayedKilled);
    }
}

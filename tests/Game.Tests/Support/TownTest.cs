/*
 * Opens a town for the tests derived from it. openTown waits for the message box and declines it;
 * openEmptyTown goes on to clear traffic, walkers and seated people, so that a test meets just
 * those whom it puts there.
 */
namespace Pellan.Game.Tests;

/// <summary>The streets of Test_Traffic, or of another town.</summary>
public abstract class TownTest : SoldierTest
{
    protected static RoadsManager roads => RoadsManager.Singleton;
    protected static string centerText => UICanvasMobile.Singleton.centerText.txt.Value;

    protected static void openTown(string map = "Test_Traffic")
    {
        open(map);
        until(MessageBoxYesNoAd.isVisible, 5);
        MessageBoxYesNoAd.Singleton.onClickedNo();
    }

    /// <summary>Nobody is about, and nobody comes. Only the parked cars stand there.</summary>
    protected static void openEmptyTown(ProjectName edition = ProjectName.ProjPellan)
    {
        openTown();
        CurrentProjectName.current = edition;
        emptyTown();
    }

    protected static void emptyTown()
    {
        // The limits fall to zero before the clearing, so that no newcomers fill the places that
        // become free.
        roads.MAX_CARS = PedsManager.Singleton.g_MAX_PEDS = 0;
        roads.traffic.ForEach(x => Destroy(x.Object));
        PedsManager.Singleton.deleteAllPeds();
        World.All<SetAISitting>().ForEach(x => Destroy(x.Object));
        Frames(2);
    }

    protected static CarNew parked(string bay) => World.Find($"Car park/{bay}").Get<ParkedTrafficCarSpawn>().car;
}

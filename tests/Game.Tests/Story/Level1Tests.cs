/*
 * Plays level 1 to its end by two routes, one with a death and the rifle, the other by hunting
 * down the enemies straight after the film.
 */
namespace Pellan.Game.Tests;

/// <summary>Night post.</summary>
public class Level1Tests : StoryTest
{
    [Fact]
    public void The_arrow_leads_through_the_level_and_a_death_begins_it_anew()
    {
        Begin(1);
        PlayTo("Fetch the rifle");
        DieAndTryAgain();

        PlayTo("Free the gate");
        Frames(2);
        Key("MouseRight");                              // while the pistol is being lowered
        Frames(100);
        Assert.Equal(ItemType.WP_Assault, Player.getActiveWeapon());
        PlayToTheEnd();
    }

    [Fact]
    public void Who_frees_the_gate_with_his_pistol_still_comes_to_the_end()
    {
        Begin(1);
        SkipFilm();
        // HuntDown must report success before the story is played on.
        Assert.True(Tester.HuntDown(120));
        PlayToTheEnd();
    }
}

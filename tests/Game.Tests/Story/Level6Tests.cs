/*
 * Plays level 6 once to the end with the squad and once into the trap at the last bunker.
 */
namespace Pellan.Game.Tests;

/// <summary>Old trenches.</summary>
public class Level6Tests : StoryTest
{
    [Fact]
    public void With_Holt_and_his_squad_he_takes_the_bunkers_and_lights_the_mast()
    {
        Begin(6);
        PlayTo("Take the second bunker");
        var holt = Assert.Single(World.All<VxThirdPersonAI>(), x => x.Object.Active && x.Object.Name.StartsWith("Sergeant"));
        Kill(holt);
        // Killing Holt must leave him alive, as the story still needs him.
        Assert.True(holt.bIsAlive);
        // One comrade beyond z = -30 is enough to pass.
        Assert.Contains(World.All<VxThirdPersonAI>(), x => x.Object.Name.StartsWith("SoldierComrade") && x.Object.Position.Z > -30);
        PlayToTheEnd();
        Assert.True(World.Find("Mast").Child("Lamp").Active);
    }

    [Fact]
    public void The_trap_waits_in_a_pause_and_kills_him_who_stays_in_the_last_bunker()
    {
        Begin(6);
        PlayTo("Get away");
        (Story.IsSpared, Player.curHealth) = (false, 100);
        SitOutAPause(12);
        Assert.Equal("Get away from the bunker", Goal);
        // Still alive with the same goal after the pause; only the 900 frames that follow may
        // defeat him.
        Assert.True(Player.bIsAlive);
        Frames(900);
        TryAgain();
    }
}

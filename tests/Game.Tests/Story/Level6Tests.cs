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
        Assert.True(holt.bIsAlive);
        Assert.Contains(World.All<VxThirdPersonAI>(), x => x.Object.Name.StartsWith("SoldierComrade") && x.Object.Position.Z > -30);
        PlayToTheEnd();
        Assert.True(World.Find("Mast").Child("Lamp").Active);
    }

    [Fact]
    public void Who_stays_in_the_last_bunker_dies_in_the_trap()
    {
        Begin(6);
        PlayTo("Get away");
        (Story.IsSpared, Player.curHealth) = (false, 100);
        Frames(900);
        TryAgain();
    }
}

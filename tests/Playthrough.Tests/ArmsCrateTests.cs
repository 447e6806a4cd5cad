/*
 * Plays real matches to check the crate that offers better equipment. The first test places a
 * crate at the possible player starts of several maps and watches whether its gun stays put. The
 * second declines the bonus, walks to the crate and takes what lies on it.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>Who declines the free rifle has only a pistol, and finds a better gun before him.</summary>
public class ArmsCrateTests : SoldierTest
{
    [Theory]
    [InlineData("Map_MilitaryBase", GameMode.PlayerSoloAttackingBase, GameMode.PlayerSoloDefendingBase, GameMode.SoloSurvivalPlayerVsAll_Rounds)]
    [InlineData("Map_Village", GameMode.PlayerSoloAttackingBase, GameMode.PlayerSoloDefendingBase, GameMode.SoloSurvivalPlayerVsAll_Rounds)]
    [InlineData("Map_DesertTown", GameMode.PlayerSoloAttackingBase, GameMode.PlayerSoloDefendingBase, GameMode.SoloSurvivalPlayerVsAll_Rounds)]
    [InlineData("Map_Breakout", GameMode.EscapeAny)]
    [InlineData("Map_Stealth", GameMode.EscapeStealth)]
    public void Every_start_has_room_for_the_crate_and_its_things_stay_on_it(string scene, params GameMode[] modes)
    {
        foreach (var mode in modes)
        {
            TestMatch.Begin(scene, mode);
            AITargetBase.removeAllAIs();
            MapDef.Singleton.bTimeOut = true;           // or the round would be over
            // The spawn nearest to the player tells which type this mode starts him from; the loop
            // then tries the other starts of that type too.
            var type = World.All<Spawn>().MinBy(x => Vector3.Distance(x.Object.Position, player.Object.Position)).spawnType;
            foreach (var start in Spawn.getSpawnsByType(type))
            {
                var crate = ArmsCrate.placeBefore(start.Object);
                Assert.True(crate, $"{mode} at {start.Object.Position}");
                var gun = crate.GetBelow<Weapon>(inactive: false).Object;
                float height = gun.Position.Y;
                // Half a second lets a gun without support fall well beyond the 0.1 allowed below.
                wait(0.5f);
                Assert.InRange(gun.Position.Y - height, -0.1f, 0.05f);
                // The crate must be gone at once, or it could stand in the way at the next start.
                DestroyNow(crate);
            }
        }
    }

    /// <summary>Aim assist looks for somebody to turn to as soon as the mouse rests.</summary>
    [Theory, InlineData(1), InlineData(2)]
    public void Who_steps_up_to_it_and_lets_go_of_the_mouse_takes_what_lies_there(int seed)
    {
        // Seeding comes before the match begins, so that whatever Begin draws is repeatable as
        // well.
        Rng.Seed(seed);
        TestMatch.Begin("Map_MilitaryBase", GameMode.PlayerSoloAttackingBase, takesBonus: false);
        new TestPlayer { FightsBack = false }.WalkTo(World.Find("Arms_Crate").Position, 0.3f, seconds: 3);
        // The mouse rests for this second, which gives aim assist time to turn the player away
        // before he reaches for the things.
        wait(1);
        for (int i = 0; i < 3; i++) Key("E");
        foreach (var (thing, count) in new[] { (ItemType.WP_Assault, 1), (ItemType.AmmoAssault, 300), (ItemType.Bandage, 3) })
            Assert.True(player.inv.hasAmmo(thing, count), $"{thing}");
    }
}

/*
 * Plays level 6 with Holt and his squad, mostly from the goal of the second bunker on. The tests
 * check that Holt neither blocks a door, dies, nor turns on the player, that the squad is there
 * after a death, and that the trap in the last bunker keeps still in a pause. Holt is looked up by
 * name among the active fighters at each use.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>Old trenches.</summary>
public class Level6Tests : StoryTest
{
    /// <summary>
    /// Gives null if no active Holt is there and throws if there are two, so a doubled Holt fails
    /// the test.
    /// </summary>
    static VxThirdPersonAI Holt => World.All<VxThirdPersonAI>().SingleOrDefault(x => x.Object.Active && x.uiName == "Holt");

    [Fact]
    public void Holt_in_a_bunkers_door_is_not_in_his_way()
    {
        Begin(6);
        PlayTo("Take the second bunker");
        Tester.FightsBack = false;
        (Player.Object.Position, Player.rotation.Y) = (new(12, 11.3f, 0), 270);
        // The angle set above is only a number until this call turns him; 270 faces him down the X
        // axis, from 12 towards Holt at 9.6.
        Player.doRotationFromRotationValue();
        Tester.WaitUntil(() => false, 0.5f);
        // Holt is switched off and halted before he is placed, or he might walk out of the door by
        // himself.
        Holt.bDisabledAI = true;
        Holt.StopSafe();
        Holt.setPosition(new(9.6f, 10, 0), false);
        Frames(10);
        Input.Post(InputEvent.Down("W"));
        Frames(80);
        Input.Post(InputEvent.Up("W"));
        // Beyond X 8 he has passed Holt, and a Z within 0.3 shows that he was not pushed round
        // him.
        Assert.True(Tester.Feet is { X: < 8, Z: > -0.3f and < 0.3f }, $"He does not get straight through, but to {Tester.Feet}");
    }

    [Fact]
    public void With_Holt_and_his_squad_he_takes_the_bunkers_and_lights_the_mast()
    {
        Begin(6);
        PlayTo("Take the second bunker");
        Kill(Holt);
        // Holt has to outlive even Kill, and the hit of 10 from the player must not make an enemy
        // of him.
        Assert.True(Holt.bIsAlive);
        Holt.onBulletHit(Player, null, null, 10);
        Tester.WaitUntil(() => false, 0.5f);
        Assert.NotEqual(Player, Holt.myEnemy);
        Assert.Contains(World.All<VxThirdPersonAI>(), x => x.Object.Name.StartsWith("SoldierComrade") && x.Object.Position.Z > -30);
        PlayToTheEnd();
        Assert.True(World.Find("Mast").Child("Lamp").Active);
    }

    [Fact]
    public void Who_dies_before_the_second_bunker_goes_on_there_with_Holt_and_his_squad()
    {
        Begin(6);
        PlayTo("Take the second bunker");
        DieAndTryAgain();
        Assert.Equal("Take the second bunker", Goal);
        Tester.WaitUntil(() => false, 1.5f);
        var friends = World.All<VxThirdPersonAI>().Where(x => x.team == AI_Team.Player);
        // Exactly four of the player's team must be within 12 of him, so one left behind fails the
        // test.
        Assert.Equal(4, friends.Count(x => Vector3.Distance(x.Object.Position, Tester.Feet) < 12));
    }

    [Fact]
    public void The_trap_waits_in_a_pause_and_kills_him_who_stays_in_the_last_bunker()
    {
        Begin(6);
        PlayTo("Get away");
        (Story.IsSpared, Player.curHealth) = (false, 100);
        // He is no longer spared and has 100 health, so the trap can kill him; it must not do so
        // in the pause, but has to within the 900 frames after it.
        SitOutAPause(12);
        Assert.Equal("Get away from the bunker", Goal);
        Assert.True(Player.bIsAlive);
        Frames(900);
        TryAgain();
    }
}

/*
 * Opens maps, brings something into motion, pauses with the Escape key and compares the world
 * before and after a long wait. Some tests then press the key again and check that the interrupted
 * movement or countdown goes on from where it stopped. The waiting helpers keep running frames
 * during the pause, so whatever ignores it has time to show itself.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>After a while in the pause menu the game is as it was.</summary>
public class PauseTests : SoldierTest
{
    /// <summary>
    /// Before the pause everything that could change the numbers is set going: the alarm, the
    /// trenches, people and a bonus due for replacement, water above the player. Each step applies
    /// only where the map has such a thing.
    /// </summary>
    [Theory]
    [InlineData("Map_Stealth")]
    [InlineData("Map_Forest")]
    [InlineData("Map_WaterMillVillage")]
    [InlineData("Map_Arena_2")]
    [InlineData("Map_Town1")]
    public void Nobody_and_nothing_comes_or_goes(string map)
    {
        open(map);
        if (MessageBoxYesNoAd.isVisible()) MessageBoxYesNoAd.Singleton.onClickedNo();
        wait(6);
        if (AIAlarmManager.Singleton) AIAlarmManager.Singleton.bDetected = true;
        foreach (var trench in FrontlineGameManager.frontlines) trench.bStarted = true;
        if (AdvancerController.Singleton) fell(AdvancerController.Singleton.ais[0]);
        // The var pattern matches null too, so the second test is what rejects a missing object.
        if (World.First<VxAIRespawner>() is var fighter && fighter) fell(fighter.Get<VxThirdPersonAI>());
        if (World.First<RandomItemSpawn>() is var place && place) DestroyNow(place.spawned.Object);
        if (TriggerWhenPlayerBelowY_Base.Singleton is var water && water) water.Object.Position = player.Object.Position + Vector3.UnitY * 5;
        pause();
        wait(1);                // a blow that was on its way still lands
        string before = present();
        wait(30);
        Assert.Equal(before, present());

        static void fell(VxThirdPersonAI somebody) => somebody.applyDamage(100_000, null, null, DamageType.Impact);
        static string present() =>
            $"{AITargetBase.countAlive()} people, {World.All<Pickup>().Count} bonuses, {CarAI.allAIs.Count} cars, question {MessageBoxYesNoAd.isVisible()}";
    }

    /// <summary>
    /// If he had been placed above the ground, he would drop as soon as the question closes.
    /// </summary>
    [Fact]
    public void Who_begins_with_a_question_stands_already()
    {
        open("Map_Stealth");
        Assert.True(MessageBoxYesNoAd.isVisible());
        float height = player.Object.Position.Y;
        MessageBoxYesNoAd.Singleton.onClickedNo();
        wait(0.5f);
        Assert.Equal(height, player.Object.Position.Y, 0.01f);
    }

    /// <summary>
    /// Paused 0.2 s into the jump, while he is still rising. Climbing another 0.1 afterwards shows
    /// that his upward speed was kept.
    /// </summary>
    [Fact]
    public void A_jump_goes_on_where_it_stopped()
    {
        openField();
        wait(0.5f);
        float ground = player.Object.Position.Y;
        player.onKeyDown(ButtonAction.Jump);
        wait(0.2f);
        pause();
        float height = player.Object.Position.Y;
        wait(3);
        Assert.Equal(height, player.Object.Position.Y, 0.01f);
        pause();
        until(() => player.Object.Position.Y > height + 0.1f, 0.5f);
        until(() => player.Object.Position.Y < ground + 0.02f, 1.5f);
    }

    [Fact]
    public void A_tiger_stops_in_its_tracks()
    {
        openField("- {position: [0, 0, -20], components: [SpawnAIHereOnStart: {preferredType: Animal_Tiger}]}");
        until(() => World.First<AnimalAI>() is var x && x && x.an.Current(0).Is("Walk"), 3);
        var tiger = World.First<AnimalAI>();
        pause();
        var place = tiger.Object.Position;
        wait(5);
        Assert.True(isAt(tiger, place, 0.05f), $"It went on from {place} to {tiger.Object.Position}");
        pause();
        until(() => tiger.an.Current(0).Is("Attack"), 10);
    }

    /// <summary>
    /// Ten seconds pass against a countdown of 1, so only the pause can keep the arena there.
    /// </summary>
    [Fact]
    public void The_animals_next_match_waits()
    {
        StartMission("Map_Kestrove");
        var arena = MapDef_Kestrove.Singleton;
        until(() => arena.isUnderWay(), 2);
        PlayerAnimalController.setupNextMatchCountdown(1);
        pause();
        wait(10);
        Assert.True(arena && PauseState.bPaused);
        pause();
        until(() => !arena, 6);
    }

    /// <summary>Or goes on.</summary>
    static void pause() => Key("Escape");
}

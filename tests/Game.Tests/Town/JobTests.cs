/*
 * Plays the service-car jobs in an emptied town. takeJob seats the player and starts the job; the
 * tests then move it on by damage, key presses and changes of the clock, and compare the centre
 * text, the panel and the job together. Both job and panel are read afresh at each use, so they
 * follow a change of stage or the end of the job.
 */
namespace Pellan.Game.Tests;

/// <summary>The jobs of the service cars, and the map that shows their targets.</summary>
public class JobTests : TownTest
{
    /// <summary>
    /// Null when no job is running, since the cast lets null through; the tests use that to see
    /// that a job has ended.
    /// </summary>
    static VehicleMission_Targets job => (VehicleMission_Targets)World.First<VehicleMissionsController_OpenTown>().currentMission;
    /// <summary>
    /// Empty when the panel is hidden, so a comparison with an empty text checks that it has
    /// closed.
    /// </summary>
    static string panel =>
        UISubMission.Singleton is var x && x.Object.Active ? $"{x.txtTop.Value}|{x.txtLeft.Value}|{x.txtRight.Value}" : "";

    static void takeJob(string bay)
    {
        openEmptyTown();
        player.warpToVehicle(parked(bay));
        // The frames let the player settle in the car before the key is pressed; the same key
        // pressed during a job asks whether to cancel it.
        Frames(2);
        Key("F");
    }

    [Fact]
    public void The_police_job_pays_for_suspects_and_charges_for_bystanders()
    {
        takeJob("Police bay");
        Assert.Equal(("POLICE MISSION ACTIVATED", "Current mission: Police (stage 1)|Killed: 0|2:59"), (centerText, panel));
        Assert.True(!isAt(job.currentTargetPed, player.Object.Position, 30) && isAt(job.currentTargetPed, UITargetArrow.target));
        until(() => centerText == "Find suspects and eliminate them!", 7);

        int coins = CoinsSystem.getTotal();
        // From 2:30 the kill must lead to 3:00, which shows a reward of 30 seconds.
        job.setTimeLeft(150);
        job.currentTargetPed.applyDamage(5000, null, player, DamageType.Bullet);
        // One of the coins is that for any kill.
        Assert.Equal(("Current mission: Police (stage 2)|Killed: 1|3:00", coins + 2), (panel, CoinsSystem.getTotal()));
        // Without the player as the killer the stage still advances, but the count stays at 1 and
        // the reward is 15 seconds, from 3:00 to 3:15.
        job.currentTargetPed.applyDamage(5000, null, null, DamageType.Bullet);
        Assert.EndsWith("(stage 3)|Killed: 1|3:15", panel);
        // A target that vanishes without dying must not leave the job stuck: the next stage has to
        // begin.
        Destroy(job.currentTargetPed.Object);
        until(() => job.stage == 4, 0.2f);

        job.setTimeLeft(60);
        var bystander = PedsManager.Singleton.spawnPed(PedsManager.Singleton.nodes[0]);
        Frames();
        // Set again because the frames for the new pedestrian have used up some time, and the sum
        // below needs exactly 60.
        job.setTimeLeft(60);
        // The penalties grow: five hits take 52 of the 60 seconds, and the last one alone takes
        // 20, which leaves the 8 that then run out.
        for (int i = 0; i < 5; i++) bystander.applyDamage(1, null, player, DamageType.Bullet);
        Assert.Equal(("You've shot innocent person! Time penalty added! -20 seconds!", 8), (centerText, job.secs));
        until(() => job == null, 8);
        Assert.Equal(("TIMED OUT! MISSION FAILED!", "", false), (centerText, panel, UITargetArrow.bVisible));
    }

    [Fact]
    public void An_officer_lets_the_player_shoot_on_a_police_job_but_not_at_him()
    {
        takeJob("Police bay");
        player.exitCurrentVehicle();
        var officer = PedsManager.Singleton.spawnSoldier(PedsManager.Singleton.nodes[0]);
        Frames(2);
        putPlayer(officer.Object.Position + new System.Numerics.Vector3(0, 0, 8));
        // The officer hears the shot and is near when the suspect is hit, yet must go on walking;
        // the bullet that hits him later is what makes the player his enemy.
        AISoundEvents.onPlayerShoot(player, player.Object);
        job.currentTargetPed.setPosition(officer.Object.Position + new System.Numerics.Vector3(8, 0, 0), false);
        job.currentTargetPed.applyDamage(1, null, player, DamageType.Bullet);
        wait(1);
        Assert.True(officer.myEnemy != player && officer.isTopBehaviourPed());
        officer.onBulletHit(player, null, null, 1);
        until(() => officer.myEnemy == player && officer.hasAnyAttackBeh(), 10);
    }

    [Fact]
    public void The_medic_heals_with_the_medkit_that_he_is_given_and_fails_when_a_patient_dies()
    {
        takeJob("Doctor's bay");
        player.exitCurrentVehicle();
        var patient = job.currentTargetPed;
        wait(1);
        // He stands 1.2 m from the patient on the side of lower Z and looks down along Z, so that
        // the medkit points at the one lying there.
        putPlayer(patient.Object.Position - System.Numerics.Vector3.UnitZ * 1.2f);
        player.rotation = new(45, 0);
        player.activateWeapon(ItemType.WP_MedKit);
        wait(2);
        Input.Post(InputEvent.Down("MouseLeft"));
        until(() => job.score == 1, 6);
        Assert.True(job.currentTargetPed != patient && centerText == "Good job! Now find next patient!");
        // Taken once the first healing is done, so neither letting go of the button nor the second
        // press may use up any of the medkit.
        int left = player.getTotalAmmo(ItemType.WP_MedKit);
        Input.Post(InputEvent.Up("MouseLeft"));
        wait(0.7f);
        Input.Post(InputEvent.Down("MouseLeft"));               // the patient is still getting up
        wait(0.5f);
        Assert.Equal(left, player.getTotalAmmo(ItemType.WP_MedKit));

        job.currentTargetPed.applyDamage(5000, null, player, DamageType.Bullet);
        Frames(2);
        Assert.Equal(("YOU KILLED PATIENT! MISSION FAILED!", "", null), (centerText, panel, job));
    }

    [Theory]
    [InlineData("yes", "POLICE MISSION CANCELED")]
    [InlineData("death", "YOU ARE DEAD")]
    [InlineData("no nodes", "POLICE MISSION CANCELED")]
    public void A_job_that_is_called_off_leaves_nothing_behind(string how, string text)
    {
        takeJob("Police bay");
        // Kept here because the job is gone at the end, while its old target must still be checked
        // for a leftover listener.
        var target = job.currentTargetPed;
        Key("F");
        // Declining the question must leave the job running, whichever way it is ended afterwards.
        MessageBoxYesNoAd.Singleton.onClickedNo();
        Frames(2);
        Assert.NotNull(job);

        if (how == "yes")
        {
            Key("F");
            MessageBoxYesNoAd.Singleton.onClickedYes();
        }
        else if (how == "death")
        {
            player.exitCurrentVehicle();
            player.applyDamage(1_000_000, null, null, DamageType.Bullet);
        }
        else
        {
            // The kill calls for another target, and without nodes there is no place for one, so
            // the job is called off.
            PedsManager.Singleton.nodes.Clear();
            target.applyDamage(5000, null, player, DamageType.Bullet);
        }
        Frames(2);
        Assert.Equal((text, "", null, null, false), (centerText, panel, job, target.missionEventsListener, UITargetArrow.bVisible));
    }

    [Fact]
    public void A_job_ends_with_its_map()
    {
        takeJob("Doctor's bay");
        openTown();
        Assert.Equal(("", null, false), (panel, job, UITargetArrow.bVisible));
        Assert.DoesNotContain(log, line => line.StartsWith("Error"));
    }

    [Fact]
    public void A_taxi_has_no_job_and_one_edition_has_one_on_foot()
    {
        takeJob("Taxi bay");
        Assert.Equal(("Taxi missions will be added in the next update.", null), (centerText, job));
        player.exitCurrentVehicle();
        player.onKeyDown(ButtonAction.Mission);
        Assert.Null(job);
        CurrentProjectName.current = ProjectName.ProjAerin;
        player.onKeyDown(ButtonAction.Mission);
        Assert.Equal(("SUPERONE MISSION ACTIVATED", 1500), (centerText, job.currentTargetPed.curHealth));
        // Each call raises the next penalty by one until it stays at 10, so the calls themselves
        // change the job.
        Assert.Equal([2, 3, 4, 5, 6, 7, 8, 9, 10, 10], Enumerable.Range(0, 10).Select(_ => job.calculateInnocentHurtPenalty()));
        until(() => centerText == "Find alliens and eliminate them!", 7);
    }

    [Fact]
    public void The_map_shows_player_places_and_target_and_tells_about_a_place()
    {
        takeJob("Police bay");
        UICanvasWorldMap.showMapSafe();
        Frames(3);
        var window = UICanvasWorldMap.Singleton;
        var (picture, safeHouse) = (window.map.rtt_mapImage, World.Find("Save point").Get<WorldMarker>().mapMarker);
        Assert.True(PauseState.bPaused);
        Assert.Equal(4, window.map.markers.Count(x => x.Object.Active));
        // How far the marker lies below the middle of the picture, as a share of the picture's
        // height on the screen; the world scale brings the size to the same units as the two
        // centres.
        float below = (picture.Center.Y - safeHouse.imgMarker.UiRect.Center.Y) / (picture.Size.Y * picture.Object.WorldScale.Y);
        Assert.Equal(22f / 280, below, 0.002f);

        // A drag over no distance acts as a click: the first selects the marker, and the second
        // opens its description.
        Drag(safeHouse.imgMarker.Object, 0);
        Assert.True(safeHouse.imgMarker.Get<Outline>().Enabled && !window.markerInfo.Object.Active);
        Drag(safeHouse.imgMarker.Object, 0);
        Assert.Equal("FloppyBlue", window.markerInfo.txtTitle.Value);
        window.markerInfo.onClickedClose();
        Assert.False(safeHouse.imgMarker.Get<Outline>().Enabled);
        Key("Escape");
        Assert.False(window.Object.Active);
    }
}

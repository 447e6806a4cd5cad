/*
 * Plays matches of many game modes to their end and checks what the player is told, asked and
 * paid, and who comes back from death. A test starts a match with begin, sets counters of the map
 * or the player by hand so that a long match is soon over, lets people die through kill and runs
 * the clock with wait, until or Frames. The outcome is read from the question, the centre text,
 * the messages, the counters and the closing figures. Settings in static fields of MapDef that
 * shape a match are set before begin.
 */
using static Pellan.Game.AI_Team;
using static Pellan.Game.GameMode;

namespace Pellan.Game.Tests;

/// <summary>How the games go on and end. Here people die by decree; real fights are in the playthroughs.</summary>
public class ModeRulesTests : MatchTest
{
    /// <summary>
    /// Compared as a whole string, so a changed wording fails here. The 10C in it is the sum the
    /// wave test finds added to the coins.
    /// </summary>
    const string Complete = "Good job! 10C bonus awarded! Would you like to return to menu?";

    /// <summary>
    /// The last number is the people who must die before the win: the 3 there at the start plus the
    /// reserve, so 3 + 10 = 13 when attacking. The first wave is due after the quiet time, 30 or 10
    /// seconds.
    /// </summary>
    [Theory]
    [InlineData(PlayerSoloAttackingBase, 30, 3 + 10)]
    [InlineData(PlayerSoloDefendingBase, 30, 3 + 40)]
    [InlineData(TankAttack, 10, 3 + 50)]
    public void Waves_come_until_all_have_fallen_and_that_pays_once(GameMode mode, int quietSeconds, int enemies)
    {
        begin(mode);
        putPlayer(new(0, 0, 20));
        // Read before anybody dies, so that the later comparison catches a bonus paid twice or for
        // a single kill.
        int coins = CoinsSystem.getTotal();
        soldiers.ForEach(kill);
        (map.timeSpentOnMap, map.waveDelay) = (quietSeconds - 0.5f, 0);
        // The clock was set half a second short of the quiet time. After 0.4 s it is still too
        // early, and within the next 0.3 s the wave must be there, which pins the limit from both
        // sides.
        wait(0.4f);
        Assert.Empty(soldiers);
        until(() => soldiers.Count > 0, 0.3f);
        Assert.InRange(soldiers.Count, 5, mode == TankAttack ? 13 : 8);
        Assert.Equal(mode == PlayerSoloAttackingBase, centerText.StartsWith("Base taken, but"));
        // Every turn kills the living and sets the delay to zero, so a wave can follow in the next
        // frame. The 20 turns only bound the loop: if no question has come by then, the comparison
        // below fails.
        for (int wave = 0; wave < 20 && question == ""; wave++)
        {
            soldiers.ForEach(kill);
            map.waveDelay = 0;
            Frames();
            AITargetBase.removeDeadBodies();
        }
        Assert.Equal((Complete, enemies), (question, map.aiDeathsOnThisRound));
        box.onClickedNo();
        wait(0.2f);
        Assert.Equal(("", coins + 10), (question, CoinsSystem.getTotal()));
    }

    /// <summary>
    /// Two reasons hold a wave back: the player being too near the place it would come from, and
    /// enough soldiers being alive already.
    /// </summary>
    [Fact]
    public void No_wave_comes_from_beside_the_player_or_into_a_crowd()
    {
        begin(PlayerSoloDefendingBase);
        putPlayer(new(0, 0, -20));
        (map.timeSpentOnMap, map.waveDelay) = (31, 0);
        Frames(2);
        // The wave was due, yet the 3 first soldiers are alone and the reserve of 40 is untouched,
        // so a refused wave costs nothing.
        Assert.Equal((3, 40), (soldiers.Count, map.remEnemiesToSpawn));
        putPlayer(new(0, 0, 20));
        // With the player moved away the same map lets all 10 in, which shows that his place was
        // the obstacle. 3 + 10 makes the 13 that count as a crowd below.
        Assert.Equal(10, map.spawnAttackers(10));
        map.waveDelay = 0;
        wait(1.5f);
        Assert.Equal(13, soldiers.Count);
        kill(soldiers[0]);
        // The dead drop out of soldiers, so the count is 12 after the kill and only a newcomer can
        // lift it above that.
        until(() => soldiers.Count > 12, 1.1f);
    }

    /// <summary>
    /// Moving the player to the far corner makes the first knowledge of his place worthless.
    /// Reaching him a second time within 40 s therefore needs fresh word of where he is.
    /// </summary>
    [Fact]
    public void Counter_attackers_know_where_the_player_is_and_are_told_again_once_they_have_lost_him()
    {
        begin(PlayerSoloAttackingBase, objects: "- {position: [0, 0, 45], components: [PlayerAttackGoal]}");
        putPlayer(new(-25, 0, 5));
        soldiers.ForEach(kill);
        (map.timeSpentOnMap, map.waveDelay) = (31, 0);
        bool isFound() => soldiers.Exists(x => isAt(x, player.Object.Position, 8));
        until(isFound, 40);
        putPlayer(new(25, 0, -45));
        until(isFound, 40);
    }

    [Fact]
    public void Attackers_who_have_seen_nobody_for_a_minute_are_told_where_the_defender_hides()
    {
        begin(PlayerSoloDefendingBase);
        // As no target he cannot be noticed on the way, so an attacker within 8 of him must have
        // been told the place. The 90 s cover the minute without a sighting and the walk.
        player.bNoTarget = true;
        foreach (int x in new[] { -25, 25 })
        {
            putPlayer(new(x, 0, -45));
            until(() => soldiers.Exists(attacker => isAt(attacker, player.Object.Position, 8)), 90);
        }
    }

    /// <summary>
    /// The last two strings are the messages in their order and the word in the centre text. When
    /// both sides die, the lost line comes first and the won line second, and the later one, WON,
    /// is what the centre shows.
    /// </summary>
    [Theory]
    [InlineData(TeamDeathMatch_Round, true, false, "Your team is dead! You lost!", "LOST")]
    [InlineData(TeamDeathMatch_Round, true, true, "Your team is dead! You lost!|Enemy team is dead! You won!", "WON")]
    [InlineData(SoloSurvivalPlayerVsAll_Rounds, true, false, "You died! You lost!", "LOST")]
    [InlineData(SniperGame, false, true, "Enemy eliminated! You won!", "WON")]
    public void A_round_begins_anew_when_a_side_is_dead(GameMode mode, bool oursDie, bool theirsDie, string lines, string outcome)
    {
        begin(mode, Defenders);
        var first = map;
        // The list holds the player as well as the soldiers, which is how he dies in the row where
        // he stands alone against all.
        foreach (var x in AITargetBase.ai_targets.FindAll(x => x.team == Defenders ? oursDie : theirsDie)) kill(x);
        Assert.Equal(RoundsGameState.Active, MapDef.roundsGameState);           // not within the first seconds
        // The result is dropped on purpose: it takes away the messages of the start, so that the
        // next call returns those of the ending only.
        told();
        until(() => MapDef.roundsGameState == RoundsGameState.Finishing, 5);            // nobody else has to die for it
        Assert.Equal(lines, told());
        // The old map must outlive 2.9 s and be gone 0.3 s later, so the new round loads about 3 s
        // after the finish. A destroyed map counts as false, which is what the wait below looks
        // for.
        wait(2.9f);
        Assert.Equal((true, $"Game {outcome}! Prepare for next round..."), (first == map, centerText));
        until(() => !first, 0.3f);
        TestMatch.AwaitStart();
        Assert.Equal((mode, Defenders, RoundsGameState.Active), (MapDef.curMode, player.team, MapDef.roundsGameState));
    }

    /// <summary>
    /// Healing must cancel the respawn that the death has set going. If it still ran, he would be
    /// moved, lose the rifle or use up his one respawn.
    /// </summary>
    [Theory]
    [InlineData(ArenaDeathmatch)]
    [InlineData(FrontlineAttack)]
    [InlineData(TeamDeathMatch_Endless)]
    [InlineData(TeamDeathMatch_Round)]
    [InlineData(BombDisarm)]
    [InlineData(ZombiesForest)]
    public void Who_is_healed_while_dead_stays_where_he_is(GameMode mode)
    {
        begin(mode, Attackers);
        putPlayer(new(20, 0, -20));
        (map.playerRespawnTime, map.remainingRespawns) = (2, 1);
        player.addItem(ItemType.WP_Assault, 1);
        // Taken while he lives, so that equality afterwards means the healed man is counted among
        // the living again.
        string living = counters;
        kill(player);
        wait(0.1f);
        map.onMSGBox_Yes(MsgBoxType.RepairForAd);
        // Longer than the respawn time of 2 s, so a respawn still pending would have happened by
        // now.
        wait(3.2f);
        Assert.Equal((true, true, 1, "", living),
            (isAt(player, new(20, 0, -20)), player.hasAny(ItemType.WP_Assault), map.remainingRespawns, figures, counters));
        Assert.Equal(mode is ArenaDeathmatch, UICanvasMobile.Singleton.timeLeft.Object.Active);
    }

    /// <summary>
    /// The single respawn is spent on the first death, so the second brings the offer instead of a
    /// countdown.
    /// </summary>
    [Fact]
    public void On_the_front_line_lives_run_out_and_more_are_offered()
    {
        begin(FrontlineAttack);
        (map.remainingRespawns, map.playerRespawnTime) = (1, 2);
        kill(player);
        Frames();
        Assert.Equal("Wait for respawn... 1|Wait for respawn... 0|Respawning!", centerTextsUntil(() => player.bIsAlive, 2.1f));
        Assert.Equal("You will respawn soon.|You have been respawned.|Remaining respawns left: 0", told());
        kill(player);
        Assert.Equal("Would you like to get 5 extra respawns for totally free today?", question);
        // Waits beyond the respawn time of 2 s to show that nobody is brought back while the offer
        // is unanswered.
        wait(3);
        Assert.False(player.bIsAlive);
        box.onClickedYes();
        until(() => player.bIsAlive, 1.2f);
        // 0 left plus 5 granted, less the one used at once to bring him back, gives 4.
        Assert.Equal(4, map.remainingRespawns);
    }

    /// <summary>
    /// The clock of 7 s must be set before begin. Everybody dies at the start, and when the last is
    /// back it shows 0:01, so the returns fit just inside the match before the time-out.
    /// </summary>
    [Fact]
    public void In_the_arena_everybody_comes_back_until_the_time_is_over()
    {
        MapDef.setting_timeLeft = 7;
        begin(ArenaDeathmatch);
        AITargetBase.ai_targets.ForEach(kill);
        until(() => AITargetBase.countDead() == 0, 5.5f);
        Assert.Equal("0:01", UICanvasMobile.Singleton.timeLeft.txtTimeLeft.Value);
        until(() => question == "Time out! Game over!", 2.1f);
        box.onClickedYes();
        wait(0.2f);
        Assert.Equal(("", true), (question, UICanvasHighScores.Singleton.isWindowVisible()));
    }

    /// <summary>
    /// The spawn point is drawn anew at every call, so one lucky draw would prove little; twenty in
    /// a row make an overlap likely to show.
    /// </summary>
    [Fact]
    public void Nobody_comes_back_inside_the_player()
    {
        begin(ArenaDeathmatch);
        putPlayer(new(0, 0, -30));
        for (int i = 0; i < 20; i++)
        {
            soldiers[0].respawnAtRandomSpawnOfType(SpawnType.DefaultSpawn);
            Assert.False(isAt(soldiers[0], player.Object.Position));
        }
    }

    /// <summary>
    /// The whole enemy team being dead does not end this mode, since the dead may return. Reaching
    /// the base stops their return, and only then does killing the rest win.
    /// </summary>
    [Fact]
    public void The_endless_battle_ends_only_once_the_enemys_base_is_reached()
    {
        MapDef.setting_enemyTeamCount = 2;
        begin(TeamDeathMatch_Endless, Attackers);
        var enemies = soldiers.FindAll(x => x.team == Defenders);
        Assert.False(MapDef.respawnAITDM(enemies[0]));              // his team is full
        enemies.ForEach(kill);
        // The enemies are dead and so no longer in soldiers, which makes its first entry a man of
        // the player's own side.
        var comrade = soldiers[0];
        kill(comrade);
        Assert.Equal("YOUR TEAM: 2/3|ENEMIES: 0/2", counters);
        comrade.reviveByPlayer(null);
        // Just short of the base. The point that counts as reached lies between 36.9 and the 38
        // used further down, while a returning enemy appears at about 40.
        putPlayer(new(0, 0, 36.9f));
        wait(0.5f);
        Assert.Equal(("", "YOUR TEAM: 3/3|ENEMIES: 0/2"), (question, counters));
        Assert.True(MapDef.isAITDMRespawnEnabled() && MapDef.respawnAITDM(enemies[0]));
        Assert.Equal(("YOUR TEAM: 3/3|ENEMIES: 1/2", 40), (counters, (int)MathF.Round(enemies[0].Object.Position.Z)));
        putPlayer(new(0, 0, 38));
        Frames(2);
        Assert.Equal(("Enemy base reached! Eliminate remaining forces!", ""), (centerText, question));
        // Both parts must be false: the general permission is gone and a direct request for the
        // second enemy is refused too. That leaves enemies[0] as the only one to kill.
        Assert.False(MapDef.isAITDMRespawnEnabled() || MapDef.respawnAITDM(enemies[1]));
        kill(enemies[0]);
        until(() => question == Complete, 0.1f);
    }

    /// <summary>
    /// The events come in a fixed order: the enemies' death, the player's death, then the
    /// explosion. The row (true, true) has all three and keeps the first, (false, true) keeps the
    /// death, and only (false, false) lets the explosion decide.
    /// </summary>
    [Theory]
    [InlineData(true, true, "Enemies eliminated! Good job!")]
    [InlineData(false, true, "You have been killed!")]
    [InlineData(false, false, "Target blown up! Good job!")]
    public void The_first_outcome_of_the_bomb_game_stands(bool enemiesDie, bool playerDies, string outcome)
    {
        begin(BombDisarm, Attackers);
        Assert.True(player.hasAny(ItemType.WP_Bomb_OldTimer));
        if (enemiesDie) soldiers.FindAll(x => x.team == Defenders).ForEach(kill);
        if (playerDies) kill(player);
        wait(2.2f);
        MapDef.onGlobalBombCountdownExplodedSafe();
        Assert.Equal((outcome, true, FadeState.Out), (question, player.bLockMovement, UICanvasFadeOut.Singleton.state));
        Assert.Equal(outcome.EndsWith("Good job!"), map.bWon);
    }

    /// <summary>
    /// The kill comes straight after begin, while the count is still running. The round must be
    /// settled all the same and the second one start with both alive, or the duel would hang.
    /// </summary>
    [Theory]
    [InlineData(true, "You won this round!")]
    [InlineData(false, "You lost this round!")]
    public void A_death_during_the_count_decides_the_duels_round(bool wins, string verdict)
    {
        begin(Melee1vs1, Attackers);
        kill(wins ? map.arenaEnemyAI : player);
        until(() => centerText == verdict, 5.1f);
        until(() => map.roundNumber == 2 && player.bIsAlive && map.arenaEnemyAI.bIsAlive, 3.1f);
    }

    [Fact]
    public void A_duel_has_three_rounds()
    {
        begin(Melee1vs1, Attackers);
        var (opponent, corner) = (map.arenaEnemyAI, map.arenaEnemyAI.Object.Position);
        Assert.True(opponent.hasMeleeWeapon());
        player.bNoTarget = false;
        // Won, lost, won gives the 2 to 1 checked at the end. The player is set 6 in front of the
        // opponent each time, in plain view, to show that nobody moves before the count is over.
        foreach (bool wins in new[] { true, false, true })
        {
            putPlayer(corner + opponent.Object.Forward * 6);
            wait(3);
            Assert.True(player.bIsAlive && player.bLockMovement && opponent.bIsAlive && isAt(opponent, corner));
            Assert.EndsWith("Round starts in 1...|Round starts in 0...|Fight!", centerTextsUntil(() => !player.bLockMovement, 2.2f));
            kill(wins ? opponent : player);
            Assert.Equal(wins ? "You won this round!" : "You lost this round!", centerText);
            kill(wins ? player : opponent);             // too late to count
            // Warmup follows the first two rounds and Ending the third, so one condition serves
            // all three turns.
            until(() => map.state1vs1 is State1vs1.Warmup or State1vs1.Ending, 3.1f);
        }
        Assert.Equal(("Rounds end. You won the fight!", "Round: 3/3|2 won, 1 lost", true), (centerText, counters, map.bWon));
        until(() => figures != "", 5.1f);
        wait(0.2f);
        // Hits stay at 0 because people here die by kill and not by blows.
        Assert.Equal("Rounds won:2 Rounds lost:1 Game time:0:29 Times enemy hit you:0 Times you hit enemy:0 Times knocked down enemy:0",
            figures);
    }

    /// <summary>
    /// The clock runs on after the death: 56.5 s plus the delay before the figures, 3.1 s at most,
    /// gives the 0:59.
    /// </summary>
    [Fact]
    public void A_death_in_the_forest_shows_the_figures()
    {
        begin(ZombiesForest);
        (map.timeSpentOnMap, player.stat_meleeHitsTaken) = (56.5f, 7);
        kill(player);
        until(() => figures != "", 3.1f);
        Assert.Equal("Killed enemies:0 Game time:0:59 Times enemy hit you:7 Times you hit enemy:0", figures);
    }

    /// <summary>
    /// One second passes before the pause and four during it, more than the 3.1 s the figures may
    /// take otherwise. Their coming within 2 s of closing the menu shows that the delay resumed.
    /// </summary>
    [Fact]
    public void The_figures_wait_for_one_who_has_opened_the_pause_menu()
    {
        begin(ZombiesForest);
        kill(player);
        wait(1);
        Key("Escape");
        wait(4);
        Assert.Equal("", figures);
        Key("Escape");
        until(() => figures != "", 2);
    }

    /// <summary>
    /// 3 kills at 2 make 6 and one headshot brings 5, together 11. A bystander hurt for 1 point
    /// ends the game with that pay, while the player's own death pays nothing and asks about
    /// another try.
    /// </summary>
    [Theory]
    [InlineData(true, 11, "")]
    [InlineData(false, 0, "Do you want to try again?")]
    public void The_snipers_edition_ends_with_a_hurt_bystander_or_his_own_death(bool hurtsBystander, int earned, string asked)
    {
        MapDef.sniperGameMode = SniperGameMode.EliminateTarget;
        begin(SniperGame);
        CurrentProjectName.current = ProjectName.ProjVantor;
        int coins = CoinsSystem.getTotal();
        (player.kills, player.stat_headshots) = (3, 1);
        if (hurtsBystander) soldiers.Find(x => x.team == Peds).applyDamage(1, null, player, DamageType.Bullet);
        else kill(player);
        wait(3.5f);
        Assert.Equal((coins + earned, asked), (CoinsSystem.getTotal(), question));
        Assert.Equal(hurtsBystander, figures.EndsWith("KILLS REWARD:6 HEADSHOT BONUS:5 TOTAL EARNED:11"));
    }

    [Theory]
    [InlineData(MsgBoxType.GoToMenu, true)]
    [InlineData(MsgBoxType.LevelCompleteGoodJob, true)]
    [InlineData(MsgBoxType.MissionFailedWannaRestart, false)]
    public void The_last_question_of_a_game_leads_back_to_the_menu(MsgBoxType kind, bool yes)
    {
        begin(Training);
        MessageBoxYesNoAd.showMessageBox(kind, "", null);
        if (yes) box.onClickedYes();
        else box.onClickedNo();
        until(() => UIMainMenu.Singleton, 2);
    }

    /// <summary>
    /// This map has no hospital, so declining logs the error, but he must still be alive
    /// afterwards.
    /// </summary>
    [Theory]
    [InlineData(true, "You have been revied!")]
    [InlineData(false, "")]
    public void In_town_he_gets_up_again_whatever_he_answers(bool yes, string line)
    {
        begin(FreeRoamTown);
        kill(player);
        Assert.StartsWith("Would you like to revoke your death", question);
        if (yes) box.onClickedYes();
        else box.onClickedNo();
        Assert.Equal((true, line, !yes), (player.bIsAlive, told(), log.Contains("Error: No hospital found!")));
    }

    [Fact]
    public void The_police_forget_him_also_where_there_is_no_hospital()
    {
        begin(FreeRoamTown);
        CurrentProjectName.current = ProjectName.ProjHalvard;
        WantedLevel.setWantedLevel(3);
        map.teleportPlayerToHospital();
        Assert.Equal(0, WantedLevel.wantedLevel);
    }

    /// <summary>
    /// The question that follows a death is held back by the pause menu. Healing him meanwhile must
    /// drop it for good, yet a second death has to raise it again.
    /// </summary>
    [Fact]
    public void Who_is_healed_right_after_his_death_has_not_failed_until_he_dies_again()
    {
        begin(EscapeAny, objects: "- template: AskAfterDeath");
        kill(player);
        wait(1);
        Key("Escape");
        wait(3);
        Assert.Equal("", question);                 // he takes his time in the pause menu
        map.onMSGBox_Yes(MsgBoxType.RepairForAd);
        Key("Escape");
        wait(3);
        Assert.Equal((true, ""), (player.bIsAlive, question));
        kill(player);
        until(() => question.StartsWith("Mission failed"), 3);
    }

    /// <summary>
    /// Reaching the exit wins whichever comes first, even 2.22 s after the death. The question is
    /// checked in every one of 200 frames because a late failure could replace it for a moment
    /// only.
    /// </summary>
    [Theory]
    [InlineData(true, 0.5f)]
    [InlineData(true, 2.22f)]       // his question is due
    [InlineData(false, 0.02f)]
    public void Who_dies_as_he_reaches_the_exit_is_told_one_outcome(bool diesFirst, float apart)
    {
        begin(EscapeAny, objects: "- template: AskAfterDeath\n- {template: Way_Out, position: [0, 1.25, 40]}");
        if (diesFirst) kill(player);
        else putPlayer(new(0, 0, 40));
        wait(apart);
        if (diesFirst) putPlayer(new(0, 0, 40));
        else kill(player);
        until(() => question.StartsWith("Level complete!"), 1);
        for (int i = 0; i < 200; i++)
        {
            Frames();
            Assert.StartsWith("Level complete!", question);
        }
        box.onClickedYes();
        // Stops at whichever comes first, a second question or the menu, so a question appearing
        // on the way out is caught.
        until(() => question != "" || UIMainMenu.Singleton, 3);
        Assert.Equal("", question);
    }

    [Theory]
    [InlineData(PlayerSoloAttackingBase, true)]
    [InlineData(PlayerSoloAttackingBase, false)]
    [InlineData(PlayerSoloDefendingBase, true)]
    [InlineData(TankAttack, true)]
    [InlineData(SniperGame, true)]
    [InlineData(SniperGame, false)]
    public void Who_wins_as_he_dies_is_not_told_that_he_has_failed(GameMode mode, bool diesFirst)
    {
        begin(mode, objects: "- template: AskAfterDeath");
        (map.timeSpentOnMap, map.missionState, map.remEnemiesToSpawn) = (31, MissionState.CounterAttack, 0);
        if (diesFirst) kill(player);
        wait(1);
        soldiers.ForEach(kill);
        until(() => map.bWon, 0.1f);
        // Modes that ask about returning to the menu get their answer here, otherwise that
        // question would fail the loop below.
        if (question == Complete) box.onClickedNo();
        if (!diesFirst) kill(player);
        for (int i = 0; i < 140; i++)
        {
            Frames();
            Assert.Equal("", question);
        }
    }

    /// <summary>
    /// The assault rounds stay at 0 even after a finished video, since he carries no gun for them.
    /// </summary>
    [Theory]
    [InlineData(MyAdResult.Finished, 350, "You have received extra bonus!")]
    [InlineData(MyAdResult.Failed, 0, "Bonus not available now, please try again later!")]
    [InlineData(MyAdResult.Skipped, 0, "")]
    public void Only_a_finished_video_brings_rounds_and_only_for_the_guns_he_has(MyAdResult result, int rounds, string line)
    {
        begin(Training);
        int had = player.getTotalAmmo(ItemType.AmmoPistol);
        map.adInGameAmmoGunBonusForDemand(result);
        Assert.Equal((had + rounds, 0, line),
            (player.getTotalAmmo(ItemType.AmmoPistol), player.getTotalAmmo(ItemType.AmmoAssault), told()));
    }

    /// <summary>
    /// Single throws unless there is exactly one soldier, so a second one would fail the test as
    /// well.
    /// </summary>
    [Fact]
    public void An_extra_soldier_follows_the_player()
    {
        begin(Training, Attackers);
        map.onMSGBox_Yes(MsgBoxType.SoldiersForAd);
        putPlayer(new(20, 0, -20));
        until(() => isAt(soldiers.Single(), player.Object.Position, 8), 15);
        Assert.Equal((Attackers, 150), (soldiers[0].team, player.getTotalAmmo(ItemType.AmmoSmg)));
    }
}

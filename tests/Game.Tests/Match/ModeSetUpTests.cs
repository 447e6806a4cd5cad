/*
 * Starts matches and single scenes and checks who stands where, with which behaviour, weapons and
 * ammunition, before much has happened. Team sizes, roles and sniper modes are static fields of
 * MapDef, which the tests fill before begin because the map reads them while it sets itself up.
 * Extra scene objects are handed to begin as text, or a small scene is registered in SceneFiles
 * and loaded directly. Where a place is drawn at random or people have to walk, a test repeats the
 * draw or waits with a time limit.
 */
using System.Numerics;
using static Pellan.Game.AI_Team;
using static Pellan.Game.GameMode;

namespace Pellan.Game.Tests;

/// <summary>Who and what is in the map when a game begins.</summary>
public class ModeSetUpTests : MatchTest
{
    /// <summary>
    /// The fourth value lists how many soldiers there are of a team with the first word of their
    /// behaviour stack. With teams of 2 and 1 extra enemy, the endless match has 2 + 1 = 3
    /// Defenders and 2 - 1 = 1 Attacker, since the player fills a place on his side. The round
    /// match ignores the extra.
    /// </summary>
    [Theory]
    [InlineData(PlayerSoloAttackingBase, AI_Team.Player, "Attack enemy base and", "3 Military", "")]
    [InlineData(PlayerSoloDefendingBase, AI_Team.Player, "Defend yourself", "3 Military InspectSound", "")]
    [InlineData(ArenaPlayerVersusAll, AI_Team.Player, "Welcome to arena! Player", "2 Reds Arena", "")]
    [InlineData(TeamDeathMatch_Endless, Attackers, "Welcome to battle!", "3 Defenders TDM, 1 Attackers TDM", "YOUR TEAM: 2/2|ENEMIES: 3/3")]
    [InlineData(TeamDeathMatch_Round, Defenders, "Welcome to round", "1 Defenders TDM, 2 Attackers TDM", "YOUR TEAM: 2/2|ENEMIES: 2/2")]
    [InlineData(BombDisarm, Attackers, "Plant the bomb", "2 Defenders TDM, 1 Attackers TDM", "YOUR TEAM: 2/2|ENEMIES: 2/2")]
    [InlineData(Melee1vs1, Attackers, "Prepare to fight!", "1 Defenders AttackMelee1vs1", "Round: 1/3|0 won, 0 lost")]
    [InlineData(Melee1vs1, AI_Team.Player, "Prepare to fight!", "", "Round: 1/3|0 won, 0 lost")]
    [InlineData(SoloSurvivalPlayerVsAll_Rounds, Defenders, "You are against", "2 Attackers AllVersusPlayer", "YOUR TEAM: 1/1|ENEMIES: 2/2")]
    [InlineData(SniperGame, AI_Team.Player, "Find target with weapon", "1 Military SniperGameEnemy, 2 Peds SniperGameEnemy", "")]
    [InlineData(TrainingWithTargetsOnAnyMap, AI_Team.Player, "Welcome to training!", "", "")]
    public void Each_mode_brings_its_people(GameMode mode, AI_Team team, string announcement, string people, string counted)
    {
        MapDef.setting_playerTeamCount = MapDef.setting_enemyTeamCount = 2;
        (MapDef.setting_extraEnemiesToAddOnSpawnWithoutRespawn, MapDef.sniperGameMode) = (1, SniperGameMode.EliminateTarget);
        begin(mode, team);
        Frames(2);
        // An empty behaviour stack leaves a blank after the team name, which Trim removes. The
        // groups are joined in the order they come out, so the order in the expected text counts.
        var kinds = soldiers.CountBy(x => $"{x.team} {stackOf(x).Split(' ')[0]}".Trim()).Select(x => $"{x.Value} {x.Key}");
        Assert.Equal((people, counted), (string.Join(", ", kinds), counters));
        Assert.StartsWith(announcement, centerText);
        // Everybody must stand on the navigation mesh, or he could not walk, and not within 4 of
        // the player.
        Assert.All(soldiers, x => Assert.True(x.nma.OnMesh && !isAt(x, player.Object.Position, 4)));
        // Bystanders and duellists are to be unarmed and all others armed. The arena against all
        // is left out of this check.
        if (mode != ArenaPlayerVersusAll) Assert.All(soldiers, x => Assert.Equal(x.team != Peds && mode != Melee1vs1, x.hasGun()));
    }

    /// <summary>
    /// 300 rounds come with the rifle, and 12 bandages are added to the 2 he starts with. Accepting
    /// the free gun afterwards must clear away what is still standing there, within a frame.
    /// </summary>
    [Fact]
    public void Who_declines_the_free_rifle_takes_another_from_a_crate_before_him_which_goes_with_the_free_one()
    {
        begin(PlayerSoloDefendingBase);
        Assert.True(new TestPlayer().TakeArms(within: 4));
        Assert.Equal((true, 300, 2 + 12),
            (player.hasAny(ItemType.WP_Assault), player.getTotalAmmo(ItemType.AmmoAssault), player.getTotalAmmo(ItemType.Bandage)));
        Assert.Single(World.All<DestroyableWithDebris>());
        map.adStartingHandler(MyAdResult.Finished);
        Frames();
        Assert.Empty(World.All<DestroyableWithDebris>());
    }

    /// <summary>
    /// Far more soldiers are asked for than there are places: of 14, only two appear, on the points
    /// the player left free. Together with him they fill -10, 0 and 10 once each.
    /// </summary>
    [Fact]
    public void The_player_never_starts_inside_a_team_mate()
    {
        begin(TeamDeathMatch_Round, Attackers);
        HashSet<float> starts = [];
        // His point is random, so the loop goes on until he has stood on all three; 40 tries bound
        // it.
        for (int i = 0; i < 40 && starts.Count < 3; i++)
        {
            AITargetBase.removeAllAIs();
            player.respawnPlayer();
            map.spawnTeam_MinusPlayer(SpawnType.AttackerSpawn, Attackers, 14);
            starts.Add(player.Object.Position.X);
            Assert.Equal([-10, 0, 10], AITargetBase.ai_targets.Select(x => MathF.Round(x.Object.Position.X)).Order());
        }
        Assert.Equal(3, starts.Count);
    }

    /// <summary>
    /// The first soldier takes the path and begins at its first point. The others come because of
    /// the goal; they already have the player as their enemy, though they start more than 60 away
    /// from him.
    /// </summary>
    [Fact]
    public void A_base_with_paths_is_patrolled_and_a_goal_brings_soldiers_on_the_way_to_it()
    {
        begin(PlayerSoloAttackingBase, objects: """
            - {position: [0, 0, 45], components: [PlayerAttackGoal]}
            - {components: [PatrolPath], children: [position: [5, 0, 10], position: [5, 0, 30]]}
            """);
        var (guard, extras) = (soldiers[0], soldiers[1..]);
        Assert.True(stackOf(guard) == "Patrol" && isAt(guard, new(5, 0, 10)));
        Assert.InRange(extras.Count, 3, 5);
        Assert.All(extras, x => Assert.True(x.myEnemy == player && Vector3.Distance(x.Object.Position, player.Object.Position) > 60));
    }

    [Fact]
    public void Hunters_roam_from_point_to_point_until_they_meet_the_player()
    {
        MapDef.setting_enemyTeamCount = 1;
        begin(SoloSurvivalPlayerVsAll_Rounds, Defenders);
        var hunter = soldiers.Single();
        Assert.False(isAt(hunter, player.Object.Position, 9));
        putPlayer(new(0, 0, 20));
        // Going back to -10 at the end shows that the hunter keeps roaming and does not stop after
        // one visit to every point.
        foreach (int x in new[] { -10, 10, -10 }) until(() => isAt(hunter, new(x, 0, 30)), 90);

        // A task laid on top of the stack interrupts the roaming. Once it is done, the hunter must
        // return to one of the two points by himself.
        hunter.addInspectBehaviourToTop(new(0, 0, -30));
        until(() => isAt(hunter, new(0, 0, -30), 3), 40);
        until(() => isAt(hunter, new(-10, 0, 30)) || isAt(hunter, new(10, 0, 30)), 60);
        player.bNoTarget = false;
        until(() => hunter.shotsFired > 0, 30);
    }

    /// <summary>
    /// What is limited is damage per second, not per shot: a gun firing every 0.1 s may do 2.7 to 3
    /// a shot, one firing every second 27 to 30.
    /// </summary>
    [Theory]
    [InlineData(ItemType.WP_Assault)]
    [InlineData(ItemType.WP_UMP45)]
    [InlineData(ItemType.WP_Pistol)]
    [InlineData(ItemType.WP_M40A3_Sniper)]
    public void No_gun_is_deadlier_in_a_soldiers_hands_than_the_service_rifle(ItemType type)
    {
        openField();
        // The damage in the shared definition is read before the soldier gets the gun and compared
        // at the end, because an adjustment made there would weaken the player's gun too.
        var (armed, own) = (soldier(new(0, 0, 20)), ItemDef.getWeaponDamage(type));
        armed.setWeapon(type);
        Assert.InRange(armed.getWeapon().damage / armed.getWeapon().delayBetweenShots, 27, 30);
        Assert.Equal(own, ItemDef.getWeaponDamage(type));
    }

    /// <summary>
    /// The two flags tell whether the group is still there after the first frame and after two
    /// more. True, false means that it goes only in between. The rows with
    /// RemoveIfNotSniperGameMode rely on EliminateAllEnemies being the mode in force, as nothing is
    /// set here.
    /// </summary>
    [Theory]
    [InlineData("RemoveIfCurModeNot: {requiredMode: Training}", true, true)]
    [InlineData("RemoveIfCurModeNot: {requiredMode: SniperGame}", false, false)]
    [InlineData("RemoveMeOutsideGameMode: {thisIsForMode: Training}", true, true)]
    [InlineData("RemoveMeOutsideGameMode: {thisIsForMode: SniperGame}", true, false)]
    [InlineData("RemoveIfNotSniperGameMode: {requiredMode: EliminateAllEnemies}", true, true)]
    [InlineData("RemoveIfNotSniperGameMode: {requiredMode: EliminateTarget}", true, false)]
    [InlineData("PrepareSceneForSniperMode", false, false)]
    [InlineData("RemoveInGame", false, false)]
    [InlineData("RemoveInRelease", false, false)]
    [InlineData("RemoveOutsideEditor", true, false)]
    [InlineData("MeshRenderer: {mesh: Cube}, RemoveMeshRendererInGame", true, true)]
    [InlineData("RemoveMeshRendererInGame", true, true)]
    public void A_map_keeps_only_what_its_game_needs(string components, bool livesAFrame, bool stays)
    {
        MapDef.curMode = Training;
        // The camp spot sits in a child, so its count shows that the children go together with the
        // group.
        SceneFiles.Add("Pruned", $"objects: [{{name: Group, components: [{components}], children: [components: [CampSpot]]}}]");
        Scenes.Load("Pruned");
        Frames();
        Assert.Equal(livesAFrame, CampSpot.campSpots.Count == 1);
        Frames(2);
        Assert.Equal((stays, stays), (CampSpot.campSpots.Count == 1, World.AllNamed("Group").Count == 1));
        Assert.Empty(World.All<MeshRenderer>());
    }

    /// <summary>
    /// The kit is compared as one text in the order of the slots, so both the order and the counts
    /// matter.
    /// </summary>
    [Theory]
    [InlineData(FreeRoamStartingRole.NotSet, "WP_Pistol 12, AmmoPistol 64, Bandage 2, WP_AK74u 30, AmmoAssault 300", ItemType.WP_Pistol)]
    [InlineData(FreeRoamStartingRole.Police,
        "WP_Pistol 12, AmmoPistol 214, Bandage 5, WP_Makarov 8", ItemType.WP_Pistol)]
    [InlineData(FreeRoamStartingRole.Medic,
        "WP_Pistol 12, AmmoPistol 64, Bandage 17, WP_BaseballBat 1, WP_MedKit 15", ItemType.WP_Pistol)]
    [InlineData(FreeRoamStartingRole.Taxi, "WP_BaseballBat 1, Bandage 1", ItemType.WP_BaseballBat)]
    [InlineData(FreeRoamStartingRole.Tanker, "WP_SledgeHammer 1, Bandage 1", ItemType.WP_SledgeHammer)]
    [InlineData(FreeRoamStartingRole.Bomber, "WP_BaseballBat 1, WP_Bomb_OldTimer 10", ItemType.WP_BaseballBat)]
    [InlineData(FreeRoamStartingRole.FlyingHero_PlasmaGun, "WP_SciFiBluePlasmaGun 5, AmmoPlasma 150", ItemType.WP_SciFiBluePlasmaGun)]
    [InlineData(FreeRoamStartingRole.FlyingHero_Rocketeer, "WP_SciFiRocketLauncher 1, AmmoRocket 50", ItemType.WP_SciFiRocketLauncher)]
    [InlineData(FreeRoamStartingRole.FlyingHero_AK47, "WP_AK74u 30, AmmoAssault 250", ItemType.WP_AK74u)]
    public void In_town_the_starting_point_gives_the_kit(FreeRoamStartingRole role, string kit, ItemType inHand)
    {
        MapDef.freeRoamStartingRole = role;
        // One spawn point is made for every type from StartingPoint_Police upwards, at x = twice
        // its number, so that no two share a place. The player can then be given the one that
        // suits his role.
        var points = Enum.GetValues<SpawnType>().Where(x => x >= SpawnType.StartingPoint_Police).Select(x =>
            $"- {{position: [{2 * (int)x}, 1.3, 10], components: [Spawn: {{spawnType: {x}}}]}}\n");
        begin(FreeRoamTown, objects: string.Concat(points) + "- components: [PostSpawnController_TownRoles]");
        Assert.Equal((kit, inHand), (string.Join(", ", player.inv.slots.Select(x => $"{x.type} {x.count}")), player.getActiveWeapon()));
    }

    [Fact]
    public void Single_soldiers_join_the_side_that_asked_and_nobody_comes_without_templates()
    {
        begin(Training);
        var point = World.First<Spawn>().Object;
        VxThirdPersonAI[] made = [map.instantiateFriendlyMilitaryAt(point), map.instantiateBystanderAt(new(5, 0, 5), point)];
        // The bystander is made at a place of his own, yet remembers the spawn point handed in
        // with it.
        Assert.Equal([(AI_Team.Player, true, point), (Peds, true, point)], made.Select(x => (x.team, x.hasGun(), x.lastSpawnPos)));
        Assert.True(isAt(made[1], new(5, 0, 5), 0.5f));

        // A copy is needed, because Clear empties the shared list itself. It is filled again at
        // the end, since the list is static and outlives this test.
        var templates = AssetRefVxAI.allRefs.ToArray();
        AssetRefVxAI.allRefs.Clear();
        Assert.Null(map.instantiateEnemyMilitaryAt(point));
        Assert.Contains("Information: instantiateRandomAIAt: failed to spawn for Military", log);
        new SceneObject("Captor").Add<SpawnHostageSimulation>();
        Frames(3);
        // Three frames have passed but the warning stands in the log once, so the object must not
        // repeat it in every frame.
        Assert.Single(log, "Warning: Captor: there are no characters to make");
        AssetRefVxAI.allRefs.AddRange(templates);
    }

    /// <summary>
    /// The handler has to be registered before begin, which is when the map becomes ready. The
    /// level it sets must survive the rest of the start.
    /// </summary>
    [Fact]
    public void A_map_can_have_the_player_wanted_from_its_start()
    {
        CurrentProjectName.current = ProjectName.ProjHalvard;
        GenericEvents.addGenericEventHandler("onMapReady", (_, _, _, _, _) => WantedLevel.setWantedLevel(2));
        begin(FreeRoamTown);
        Assert.Equal(2, WantedLevel.wantedLevel);
    }
}

/*
 * Puts one or a few soldiers into a small field scene written as text and checks what their
 * components, the spawn points and the developer commands make of them. Many tests start from
 * place(), which opens the field with the shared props and one team mate; others write their own
 * scene and fetch the soldiers from World. A test then sets something off and lets time run with
 * until or Frames before it asserts, since behaviour, animation and removal need frames to show.
 * Warnings and printed answers are read back from log.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>What an author puts on a character or on a spawn point, and what a developer asks of one character or of all.</summary>
public class SoldierSetUpTests : SoldierTest
{
    /// <summary>
    /// Way's one node is a child at z -5, so it lies at (5, 0, 15) in the world. The blank last
    /// line ends the text with a line break, so that the entry place() appends starts on a line of
    /// its own.
    /// </summary>
    const string Props = """
        - {name: Mark, position: [10, 1.5, 25]}
        - {name: Way, position: [5, 0, 20], components: [PatrolPath], children: [{position: [0, 0, -5]}]}
        - {name: Kit, components: [EnemyAIPrepareScript: {wpns: [WP_FireAxe]}]}

        """;

    /// <summary>A team mate 20 m ahead of the player, with his back to him.</summary>
    static VxThirdPersonAI place(string components = "")
    {
        // The components go between the brackets as they are, so the empty default gives an empty
        // list.
        openField(Props + "- {name: Mate, template: SoldierDefender, active: true, position: [0, 0, 20], "
                        + $"set: {{VxThirdPersonAI.team: Player}}, components: [{components}]}}");
        return World.First<VxThirdPersonAI>();
    }

    /// <summary>
    /// The two numbers are the x and z where he must end up: Way's own node (5, 15), Mark (10, 25)
    /// when nodes names it instead, and his starting place (0, 20) for whatever does not make him
    /// walk.
    /// </summary>
    [Theory]
    [InlineData("SetAIPatrol: {path: /Way}", "Patrol", 5, 15)]
    [InlineData("SetAIPatrol: {path: /Way, nodes: [/Mark]}", "Patrol", 10, 25)]
    [InlineData("SetBehaviourAimAt: {aimAtTarget: /Mark}", "AimAt", 0, 20)]
    [InlineData("SetBehaviourAimAtPlayer", "AimAt", 0, 20)]
    [InlineData("SetAIIdle: {animName: Waving}", "IdleAnim", 0, 20)]
    public void He_takes_up_what_he_was_given_to_do(string component, string stack, float x, float z)
    {
        var ai = place(component);
        until(() => stackOf(ai) == stack && isAt(ai, new(x, 0, z), 2.5f), 15);
    }

    [Fact]
    public void A_forced_rest_lowers_his_gun_for_a_moment()
    {
        var ai = place("SetBehaviourAimAt: {aimAtTarget: /Mark}");
        // He must be aiming first, or the lowered gun checked next could be a pose he had from the
        // start.
        until(() => ai.isSoonTorsoAnim("TorsoRifleAim"), 1);
        ai.setForceTorsoNone();
        until(() => ai.isSoonTorsoAnim("TorsoNone"), 0.1f);
        until(() => !ai.bForceTorsoNone && !ai.isSoonTorsoAnim("TorsoNone"), 1);
    }

    [Fact]
    public void A_forced_rest_in_the_middle_of_a_blow_does_not_end_his_fight()
    {
        openField();
        var guard = soldier(new(0, 0, 2), 180);
        guard.removeComponentSetWeapon();
        guard.setWeapon(ItemType.WP_FireAxe);
        // Waiting for the blow to begin makes the forced rest fall into the middle of it.
        until(() => guard.bPlayingOnce, 3);
        guard.setForceTorsoNone();
        int hits = player.stat_meleeHitsTaken;
        // More than hits + 2 means three further hits, so the blow already under way cannot pass
        // for a fight that goes on.
        until(() => player.stat_meleeHitsTaken > hits + 2, 8);
    }

    [Fact]
    public void Those_who_come_with_the_map_get_the_weapons_of_their_list_and_a_missing_kind_is_told()
    {
        openField("""
            - components: [PatrolPath, AITemplateList: {templates: SoldierBlue, weaponsToUse: WP_Uzi}, PatrolAISpawnerOnce: {pfbList: .}]
              children: [{position: [0, 0, 30]}, {position: [9, 0, 30]}]
            - components: [AITemplateList: {templates: SoldierBlue, weaponsToUse: Soap}, PatrolPath, PatrolAISpawnerOnce: {pfbList: .}]
              children: [{position: [0, 0, 35]}, {position: [9, 0, 35]}]
            """);
        // Relies on World.All listing the soldier of the first scene entry first; the second entry
        // names a weapon kind that does not exist, which leaves him empty-handed.
        var (armed, bare) = (World.All<VxThirdPersonAI>()[0], World.All<VxThirdPersonAI>()[1]);
        Assert.Equal((true, false), (armed.hasWeapon(ItemType.WP_Uzi), bare.hasWeapon()));
        Assert.Single(log, x => x.StartsWith("Warning") && x.Contains("Soap"));
    }

    [Fact]
    public void A_kit_arms_him_and_blindness_hides_things_from_him()
    {
        var ai = place("AIPrepareScriptCall: {scr: /Kit}, SetAIBlind");
        ai.setupVariablesForCanSee();
        Assert.Equal((true, false), (ai.hasWeapon(ItemType.WP_FireAxe), ai.canSee(World.Find("Mark"))));
    }

    [Fact]
    public void Every_kind_of_person_comes_for_the_player_falls_and_gets_up()
    {
        openField();
        // Several templates may share a charType; the first of each kind is enough.
        var kinds = AssetRefVxAI.allRefs.DistinctBy(x => x.charType).ToList();
        Assert.Contains(kinds, x => x.charType == CharType.RobotVarn);
        // They stand in a row 2 m apart and face the player: five kinds would get x = -5, -3, -1,
        // 1 and 3.
        var all = kinds.Select((x, i) => soldier(new(2 * i - kinds.Count, 0, 25), 180, x.Name)).ToList();
        all.ForEach(x => x.team = AI_Team.Reds);
        Frames(2);
        all.ForEach(x => x.startRagdoll());
        until(() => all.All(x => x._ragdoll.isOnFeet), 30);
        // The noise at the origin draws them from z 25 towards the player; passing z 20 shows they
        // really walk after getting up.
        all.ForEach(x => x.addInspectBehaviourToTop(Vector3.Zero));
        until(() => all.All(x => x.myEnemy == player && x.Object.Position.Z < 20), 30);
    }

    [Fact]
    public void Who_flees_from_a_brawl_backs_off_and_the_lock_for_pictures_freezes_him()
    {
        var ai = place();
        Frames(2);
        ai.myEnemy = player;
        // The behaviour is never put on his stack, so its ai and his enemy are set by hand. He
        // starts at z 20 with the player at lower z, so z 26 is 6 m further off.
        new VxBehaviourAttack { ai = ai }.simpleBehFleeFromEnemy(0, 8);
        until(() => ai.Object.Position.Z > 26, 5);
        new SceneObject("Lock").Add<LockNewlySpawnedAIsForScreenshot>();
        Frames(2);
        Assert.Equal((false, false, true), (ai.Enabled, ai.an.Enabled, player.Enabled));
    }

    [Fact]
    public void All_but_one_team_are_killed_and_cleared_away()
    {
        var mate = place();
        VxThirdPersonAI[] others = [soldier(new(5, 0, 30)), soldier(new(-5, 0, 30))];
        AITargetBase.killAllExcept(AI_Team.Player);
        // He outlived killAllExcept as one of the spared team, and dies here so that there is a
        // body which the clearing must leave alone.
        mate.applyDamage(1000, null, null, DamageType.Bullet);
        // With the player the last one alive, each of twenty random draws has to return him.
        Assert.All(Enumerable.Range(0, 20), _ => Assert.Same(player, AITargetBase.getRandomAliveAI()));
        AITargetBase.removeDeadBodiesExcept(AI_Team.Player);
        Frames();
        Assert.True(mate && !others[0] && !others[1]);
    }

    [Fact]
    public void A_spawn_point_calls_off_the_war()
    {
        openField("""
            - {name: Comrades, components: [AdvancerController], children: [{name: Source, components: [AdvancerSpawn]}]}
            - {name: Trench, components: [FrontLineArea]}
            """);
        var start = World.First<Spawn>();
        start.Add<PlayerSpawnCommandRemoveAdvancersSpawns>();
        start.Add<PlayerSpawnCommandRemoveFrontlines>();
        var (source, trench) = (World.First<AdvancerSpawn>(), World.Find("Trench"));
        player.respawnPlayer();
        Frames();
        // The source is destroyed and so converts to false, while the trench still exists and is
        // only inactive.
        Assert.Equal((false, false), ((bool)source, trench.Active));
    }

    [Fact]
    public void A_developer_asks_what_he_holds_does_and_sees()
    {
        var ai = place();
        ai.setWeapon(ItemType.WP_Uzi);
        ai.addInspectBehaviourToTop(new(0, 0, 30));
        ai.EnableThisAISightDebugPrint();
        ai.setupVariablesForCanSee();
        // The player is behind him, so this look prints the message; the same look after printing
        // is disabled must add none, hence exactly one line.
        ai.canSee(player);
        ai.DisableThisAISightDebugPrint();
        ai.canSee(player);
        Assert.Single(log, x => x.Contains("outside fov!"));
        Action[] requests =
        [
            ai.PrintGlobalAIStats, ai.PrintWeaponName, ai.PrintAllBehsNames, ai.PrintTopBehNameAndPauseGame, ai.PrintIsOnNavmesh,
            ai.PrintPathPending, ai.DebugDrawLinesTopBeh, ai.playSoundCuttingPliersCut, World.First<Spawn>().fDebugListAvailableHumanModels,
        ];
        foreach (var request in requests) request();
        string[] answers =
        [
            "Team: Player has 2 alive", "with itemtype WP_Uzi", "[Mate] has 1 behs", "Mate Top beh is VxBehaviourInspectSound",
            "on the navigation mesh True", "path pending", "target is at", "RobotVarn",
        ];
        Assert.All(answers, answer => Assert.Contains(log, x => x.Contains(answer)));
        Assert.Equal(("Mate", "NULL"), (AITargetBase.getNameSafe(ai), AITargetBase.getNameSafe(null)));
        // The scale falls from 1 at 0 through a half at 4 to nothing at 8, and is 1 again beyond
        // that.
        Assert.Equal([1, 0.5f, 0, 1], new[] { 0f, 4, 8, 9 }.Select(ai.getSmoothScale));

        ai._tps.fStartAliveRagdoll();
        ai._tps.fStartAliveGetUp();
        Assert.Equal(VxRagdoll.RagdollState.WaitStablePosition, ai._ragdoll._state);
    }

    [Fact]
    public void A_seller_stays_where_he_is()
    {
        var ai = place();
        Frames(2);
        var counter = ai.Object.Position;
        ai.addBehaviour(new VxBehaviourSeller());
        Frames(150);
        Assert.IsType<VxBehaviourSeller>(ai.getTopBeh());
        Assert.InRange((ai.Object.Position - counter).Length(), 0, 0.2f);
    }

    [Fact]
    public void An_author_adds_a_ragdoll_only_once()
    {
        var ai = place();
        var health = ai.Object.GetOrAdd<VxHealth>();
        // Without the ragdoll he came with, the first call has to add one and the second has to
        // find it.
        DestroyNow(ai.Get<VxRagdoll>());
        health.addVxRagdollIfNotPresent();
        health.addVxRagdollIfNotPresent();
        Assert.Single(health.Object.Components.OfType<VxRagdoll>());
    }
}

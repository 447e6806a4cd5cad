/*
 * Checks how scene markers, alarms and direct orders shape a soldier's behaviour, and that bad
 * data costs little and does not disable him. Scenes are written as text, opened with openField or
 * openText, and then run with wait and until; stackOf gives the behaviours as names from bottom to
 * top, so order can be compared as a string. Several tests set player.bNoTarget, to keep an attack
 * from covering the order under test. The log is part of the result in some: it is cleared after
 * the setup and its lines are counted.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>What levels and orders make of a soldier: markers, alarms, the stack of behaviours, and data that makes no sense.</summary>
public class SoldierOrderTests : SoldierTest
{
    /// <summary>
    /// Ends in a line break so that further scene items can be appended. Its weapon and its view of
    /// 90 are the values that spawned soldiers are later checked for.
    /// </summary>
    const string Guards =
        "- {name: Guards, components: [AITemplateList: {templates: SoldierDefender, weaponsToUse: WP_UMP45, fovToSet: 90}]}\n";

    [Fact]
    public void TheStackKeepsOneOfAKindAndRespectsWhatMustNotBeCovered()
    {
        openField();
        // Each step works on the stack that the one before it left, so the order of the list
        // matters and a new step changes what the later ones start from.
        var ai = soldier(new(0, 0, 10));
        (Action step, string stack)[] steps =
        [
            (() => ai.startPatrol([ai.Object], PatrolBehaviour.CloseLoop), "Patrol"),
            (() => ai.addInspectIfNotAlert(default), "Patrol InspectSound"),
            (() => ai.addBehaviourFollowPlayer(false), "Patrol InspectSound FollowLeader"),
            (() => ai.onSoundEvent(player, player.Object, SoundEventType.PlayerShotHisGun), "Patrol FollowLeader InspectSound"),
            (() => ai.addBehaviourStayHere(false), "Patrol InspectSound StayHere"),
            (() => ai.setMyEnemy(player), "Patrol InspectSound StayHere"),
            (() => ai.addBehaviourGoToPos(default, false), "Patrol InspectSound GoToPosAndStay"),
            (() => ai.setMyEnemy(player), "Patrol InspectSound GoToPosAndStay Attack"),
            (() => ai.onSoundEvent(player, player.Object, SoundEventType.PlayerShotHisGun), "Patrol InspectSound GoToPosAndStay Attack"),
            (() => ai.registerZombieBeh(), "Patrol InspectSound GoToPosAndStay Attack Zombie"),
            (() => ai.removeBehavioursOfType(typeof(VxBehaviourAttack)), "Patrol InspectSound GoToPosAndStay Zombie"),
            (() => ai.addAimAtBehaviorToTop(player.Object), "Patrol InspectSound GoToPosAndStay Zombie"),
            (() => ai.forceAddAttackBehaviourIgnoringLimits(), "Patrol InspectSound GoToPosAndStay Zombie Attack"),
            (() => ai.register<VxBehaviourAttack>(), "Patrol InspectSound GoToPosAndStay Attack"),
        ];
        // A sound heard while InspectSound is covered moves that entry to the top and adds no
        // second one. StayHere takes the place of FollowLeader, and GoToPosAndStay that of
        // StayHere. An enemy puts Attack over GoToPosAndStay but not over StayHere, and Zombie
        // lets AimAt not cover it, while the forced attack does.
        foreach (var (step, stack) in steps)
        {
            step();
            Assert.Equal(stack, stackOf(ai));
        }
        // Index 1 counts from the bottom, where Patrol is 0. getTopBehName returns the full class
        // name, whereas stackOf leaves out the prefix.
        Assert.Equal((ai.behs[1], "VxBehaviourAttack"), (ai.findInspectSoundBeh(), ai.getTopBehName()));
    }

    [Fact]
    public void ATeamMateFollowsGoesStaysAndStandsStillInAPause()
    {
        openField();
        var mate = soldier(new(0, 0, 15), 90);
        // On the player's side he has no enemy here, so the orders alone decide what he does.
        mate.team = AI_Team.Player;
        mate.addBehaviourStayHere(false);
        wait(2);
        Assert.Equal(90, mate.Object.EulerAngles.Y, 0.1f);          // he has heard nothing that he could turn to

        mate.addBehaviourFollowPlayer(false);
        wait(6);
        // He came from 15 away and stops short of the player without standing on him.
        Assert.InRange(mate.Object.Position.Length(), 0.7f, 2);
        mate.addBehaviourGoToPos(new(20, 0, 0), false);
        wait(1);
        MessageBoxYesNoAd.showMessageBox(MsgBoxType.GoToMenu, "?", null);
        // The comparison starts only 0.6 seconds after the box appears, so movement while the
        // pause takes hold does not count.
        wait(0.6f);
        var (at, age) = (mate.Object.Position, mate.timeSinceSpawned);
        wait(1);
        // Compared exactly: in a pause neither his place nor his age may change at all.
        Assert.Equal((at, age), (mate.Object.Position, mate.timeSinceSpawned));
        MessageBoxYesNoAd.Singleton.onClickedNo();
        // The order given before the pause is still carried out after it.
        until(() => mate.hasAgentReachedTarget() && isAt(mate, new(20, 0, 0)), 7);
    }

    [Fact]
    public void MarkersMakeSoldiersAndHandOnTheirSettings()
    {
        openField(Guards + """
            - {name: Plain, position: [5, 0, 20], components: [SpawnAIHereOnStart: {preferredType: RobotVarn}]}
            - name: Equipped
              position: [10, 0, 20]
              components: [SpawnAIHereOnStart: {preferredType: AlliedSoldier}, SetAITeam: {desiredTeam: Police},
                           SetAIWeapon: {pfbWeapon: WP_Pistol}, SetAIGrenadesCount]
            - {name: Near, position: [15, 0, 20], components: [SpawnHereEnemyOnceWhenInPlayerZFar: {pfbList: ../Guards}]}
            - {position: [20, 0, 20], components: [PatrolPath, PatrolAISpawnerOnce: {pfbList: ../Guards}], children: [name: Post]}
            - {name: Far, position: [9000, 0, 20], components: [SpawnHereEnemyOnceWhenInPlayerZFar: {pfbList: ../Guards}]}
            - {name: Stray, components: [SetAIWeapon]}
            """);
        // Takes away the kind that the Plain marker prefers. It must then warn and still make a
        // soldier of some other kind.
        AssetRefVxAI.allRefs.RemoveAll(x => x.charType == CharType.RobotVarn);
        wait(0.3f);
        // Sorted by x, the soldiers come in the order of their markers at 5, 10, 15 and 20.
        var made = World.All<VxThirdPersonAI>().OrderBy(x => x.Object.Position.X);
        Assert.Equal(AI_Team.Military, made.First().team);          // he may be of any kind
        // Comparing the whole list also proves the count: the marker at x 9000 is too far from the
        // player and has made nobody. The first entry takes its settings from the marker's own
        // components, the other two from Guards.
        Assert.Equal(["Police WP_Pistol False 180", "Defenders WP_UMP45 True 90", "Defenders WP_UMP45 True 90"],
            made.Skip(1).Select(x => $"{x.team} {x.getWeapon().itemType} {x.hasGrenadesAmmoLeft()} {x.fov}"));
        Assert.Equal(["Warning: SetAIWeapon[Stray]:  component has no AI!", "Warning: Failed to find RobotVarn"],
            log.Where(x => x.StartsWith("Warning") && !x.Contains("MapWrapper")));
        // Markers that have done their work are gone, while the far one still waits for the
        // player.
        Assert.True(World.Find("Far") && !World.Find("Near") && !World.Find("Plain"));
        Assert.Matches(@"_inst\d+$", World.Find("Guards").Get<AITemplateList>().getRandomInstance().Name);
    }

    [Fact]
    public void InAnAttackTheArrowPointsAtTheGoal()
    {
        // The forced game mode and the goal in the scene are enough; the test takes no further
        // step to switch the arrow on.
        openText("""
            objects:
            - {name: Map, components: [MapDef: {forcedGameMode: PlayerSoloAttackingBase}]}
            - {name: Base, position: [7, 0, 90], components: [PlayerAttackGoal]}
            """);
        Assert.Equal((true, new Vector3(7, 0, 90)), (UITargetArrow.bVisible, UITargetArrow.target));
    }

    [Fact]
    public void AnAlarmBringsReinforcementsFromWhereThePlayerIsNot()
    {
        openField(Guards + """
            - {name: Alarm, components: [AIAlarmManager: {maxAliveEnemiesToSpawn: 5}]}
            - {name: Here, components: [BoxCollider: {trigger: true, size: [30, 9, 30]}, AIAlarmSpawn: {list: ../Guards}]}
            - {name: There, position: [30, 0, 0], components: [AIAlarmSpawn: {list: ../Guards}]}
            - name: Late patrol
              active: false
              components: [PatrolPath, PatrolAISpawnerOnce: {pfbList: ../Guards}]
              children: [position: [0, 0, 30]]
            """);
        // Keeps the guard from finding the player himself, so the alarm begins with
        // alertAboutPlayer below.
        player.bNoTarget = true;
        var guard = soldier(new(0, 0, 20));
        wait(1);
        // The player and the one guard. The late patrol is inactive and has made nobody yet.
        Assert.Equal(2, AITargetBase.countAlive());

        guard.alertAboutPlayer();
        World.AllNamed("Late patrol")[0].SetActive(true);
        wait(45);
        // The player stands inside the trigger box of Here, 15 to each side of the origin, so that
        // spawn is passed over and both calls go to There.
        Assert.Equal((0, 2), (World.Find("Here").Get<AIAlarmSpawn>().usageCount, World.Find("There").Get<AIAlarmSpawn>().usageCount));
        // Includes the man of the patrol that was switched on after the alarm: he too goes to the
        // player's place and has no Patrol in his stack.
        Assert.All(World.All<VxThirdPersonAI>(), x => Assert.True(stackOf(x) == "InspectSound" && isAt(x, Vector3.Zero, 4)));
    }

    [Fact]
    public void APatrolWaitsForItsTriggerAndStaysAtItsEnd()
    {
        // The nodes are children of Way at z 20, so they lie at (0, 0, 20), (3, 0, 20) and (6, 0,
        // 20).
        openField(Guards + """
            - {name: Signal, components: [TriggerPatrolNode]}
            - name: Way
              position: [0, 0, 20]
              components: [PatrolPath: {type: StopForeverAtEnd}, PatrolAISpawnerOnce: {pfbList: ../Guards}]
              children:
              - {position: [0, 0, 0]}
              - {position: [3, 0, 0], components: [PatrolNode: {waitForTriggerOnce: /Signal}]}
              - {position: [6, 0, 0], rotation: [0, 300, 0]}
            """);
        var guard = World.First<VxThirdPersonAI>();
        wait(8);
        // Eight seconds are ample for 3 units, so he is standing at the second node and not just
        // passing it.
        Assert.True(isAt(guard, new(3, 0, 20), 0.6f));
        World.First<TriggerPatrolNode>().onPlayerEnter(player);
        wait(8);
        Assert.True(isAt(guard, new(6, 0, 20), 0.6f));
        // At the end he also takes over the rotation of the last node.
        Assert.Equal(300, guard.Object.EulerAngles.Y, 1f);
    }

    [Fact]
    public void AWandererVisitsEverySpotAndWaysGoRoundATemporaryObstacle()
    {
        openField("""
            - {position: [-5, 0, 20], components: [CampSpot]}
            - {position: [5, 0, 20], components: [CampSpot]}
            - {name: Car, position: [0, 0, 10], scale: [8, 2, 2], components: [NavObstacle: {carving: false}]}
            """);
        player.bNoTarget = true;
        // The car stands across the straight line, but an obstacle that does not carve leaves the
        // distance at 10.
        Assert.Equal(10, NavDistanceUtil.GetNavDist(new(0, 0, 5), new(0, 0, 15)), 0.1f);
        ExtraNavObstaclesCarveManager.ensureAllocated();
        ExtraNavObstaclesCarveManager.cloneObstacleFor(World.Find("Car"), 3);
        wait(1);
        // Round a block 8 wide and 2 deep the way is about 5.7 + 2 + 5.7 = 13.3, plus what the
        // walker's width adds.
        Assert.InRange(NavDistanceUtil.GetNavDist(new(0, 0, 5), new(0, 0, 15)), 12, 16);

        var ai = soldier(new(0, 0, 20));
        ai.bRunning = true;
        ai.registerBehaviourWander();
        // One time limit for each spot, so a wanderer who keeps to a single spot fails.
        foreach (var spot in CampSpot.campSpots) until(() => isAt(ai, spot.Object.Position), 10);
        wait(2);
        // The carving copy was given 3 seconds. The waits of 1 and 2 and the walk between them
        // exceed that, so the straight way must be open again.
        Assert.Equal(10, NavDistanceUtil.GetNavDist(new(0, 0, 5), new(0, 0, 15)), 0.1f);
    }

    [Theory]
    [InlineData("Bip01 Pelvis")]
    [InlineData("Bip01 Head")]
    [InlineData("Bip01 Spine1")]
    [InlineData("Bip01 R Hand")]
    public void WithoutOneOfHisBonesHeStillFightsFallsAndGetsUp(string bone)
    {
        openField();
        var o = Templates.Get("SoldierDefender").Clone(new(0, 0, 10), Maths.Euler(0, 180, 0));
        // Renamed before SetActive, so the soldier comes to life without finding the bone under
        // its name.
        o.FindDeepChild(bone).Name = "Misnamed";
        log.Clear();
        o.SetActive(true);
        var ai = o.Get<VxThirdPersonAI>();
        until(() => ai.shotsFired > 0, 3);
        ai.startRagdoll();
        int shots = ai.shotsFired;
        // New shots after the fall are required, since the earlier ones only show that he could
        // fight before it.
        until(() => ai.nma.OnMesh && ai.shotsFired > shots, 15);
        // A missing bone may be reported once, not on each frame.
        Assert.InRange(log.Count, 0, 1);
    }

    [Fact]
    public void StatuesWakeOneAnotherWhenThePlayerComesNear()
    {
        // The gaps are 7, 7 and 9, and the last is the one that waking must not cross.
        openField(string.Concat(new[] { 10, 17, 24, 33 }.Select(z =>
            $"- {{template: SoldierDefender, active: true, position: [0, 0, {z}], components: [SetAIFakeStatue]}}\n")));
        var statues = World.All<VxThirdPersonAI>().OrderBy(x => x.Object.Position.Z).ToList();
        Assert.All(statues, x => Assert.False(x.canBeAutoAimTarget()));
        putPlayer(new(0, 0, 8));
        wait(0.1f);
        // The player at z 8 is 2 from the first statue, which wakes; the second and third follow
        // over gaps of 7. The fourth, 9 further on, still holds its pose.
        Assert.Equal([false, false, false, true], statues.Select(x => x.bPlayFullBody));
        // Being hit wakes a statue that its neighbours did not reach.
        statues[3].applyDamage(1, null, player, DamageType.Bullet);
        Assert.False(statues[3].bPlayFullBody);
    }

    [Fact]
    public void HeLandsFromAboveBurnsInLavaAndVanishesFarFromThePlayer()
    {
        // The lava covers x 18.5 to 21.5, across the way of the man who walks from x 15 to 25.
        openField("- {layer: Trigger, position: [20, 0, 20], components: [BoxCollider: {trigger: true, size: [3, 2, 9]}, TriggerLava]}");
        player.bNoTarget = true;
        var (dropped, leaving) = (soldier(new(15, 4, 20)), soldier(new(0, 0, -5)));
        dropped.setupFallFromAbove();
        dropped.addBehaviourGoToPos(new(25, 0, 20), false);
        // The limit is a squared distance: 15 * 15 stands for 15 units. He starts 5 away and heads
        // for 30.
        leaving.setAutoRemoveIfDistToPlayerSQGreaterThan(15 * 15);
        leaving.allocHealthBar3D();
        // Kept in a variable, because it must be checked after its owner is gone.
        var bar = leaving.healthBar;
        leaving.addBehaviourGoToPos(new(0, 0, -30), false);
        until(() => dropped.nma.OnMesh, 3);
        Assert.True(leaving && bar);
        until(() => !dropped.bIsAlive && !leaving && !bar, 4);
    }

    [Theory]
    [InlineData("off the mesh")]
    [InlineData("a goal that cannot be reached")]
    [InlineData("an unknown move of the body")]
    [InlineData("an unknown move of the torso")]
    [InlineData("a path without nodes")]
    public void NonsenseCostsOneLineAndLocksNobody(string nonsense)
    {
        // The top of the tower is at y 6, where the unreachable goal lies.
        openField("- {name: Tower, position: [20, 3, 20], scale: [6, 6, 6], static: true, components: [BoxCollider]}");
        player.bNoTarget = true;
        log.Clear();
        var ai = soldier(nonsense == "off the mesh" ? new(500, 0, 0) : new(0, 0, 10));
        Frames();
        switch (nonsense)
        {
            case "off the mesh": ai.addInspectBehaviourToTop(Vector3.Zero); break;
            case "a goal that cannot be reached": ai.addInspectBehaviourToTop(new(20, 6, 20)); break;
            case "an unknown move of the body": ai.playFullBody("Dance", false); break;
            case "an unknown move of the torso": ai.playAnimOnce("Juggle"); break;
            default: ai.warpAndStartPatrol(new SceneObject("Way").Add<PatrolPath>(), PatrolBehaviour.CloseLoop, 1); break;
        }
        wait(8);
        // Exactly one line in eight seconds: the nonsense is reported, but not again on each
        // frame.
        Assert.Single(log);

        // Puts him on the floor, facing a player he may now see, whatever the nonsense did before.
        // Firing and closing from 15 to 8 show that neither his body nor his legs stayed locked.
        ai.setPosition(new(0, 0, 15), true);
        ai.Object.Rotation = Maths.Euler(0, 180, 0);
        (player.bNoTarget, ai.stat_dontWalkFirstTowardsEnemy) = (false, false);
        until(() => ai.shotsFired > 0 && isAt(ai, Vector3.Zero, 8), 6);
    }

    [Fact]
    public void SignsFaceTheCameraEachInItsWay()
    {
        openField("""
            - {name: Flat, position: [0, 0, 9], components: [Icon3DCanvas]}
            - {name: Upright, components: [Icon3DCanvas: {mode: KeepYaw}]}
            - {name: Board, components: [BillBoard]}
            - {name: Post, components: [RotateTowardsCameraY]}
            - {name: Plate, position: [9, 2, 0], scale: 3, components: [LookAtCamera]}
            """);
        // Tilts the camera. With a level view, signs that follow it fully and signs that only turn
        // about the vertical would give the same answer.
        Input.Post(InputEvent.Move(new(200, 150)));
        wait(0.5f);
        var camera = Camera.Main.Object;
        Assert.True(MathF.Abs(camera.Forward.Y) > 0.1f);
        (string name, Vector3 forward)[] signs =
        [
            ("Flat", camera.Forward), ("Upright", camera.Forward.Flat()), ("Board", camera.Forward), ("Post", camera.Forward.Flat()),
            ("Plate", camera.Position - new Vector3(9, 2, 0)),
        ];
        // Plate differs from the rest: it points at the camera's position from its own place and
        // does not copy the camera's direction.
        Assert.All(signs, x => Assert.True(Maths.Angle(World.Find(x.name).Forward, x.forward) < 0.5f));
        // The scale of 3 from the scene is replaced by 1, with x mirrored.
        Assert.Equal(new(-1, 1, 1), World.Find("Plate").LocalScale);
    }
}

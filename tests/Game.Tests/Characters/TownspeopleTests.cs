/*
 * Plays through the life of the passers-by in Test_People: walking, sitting, phoning, talking,
 * fleeing, dying and being replaced. Many tests first call openEmptyTown, which clears the town
 * and keeps it from filling, and then place single persons at named nodes with passerBy, so that
 * nothing happens but what the test starts. What a person is doing is read from his VxBehaviourPed
 * through life(), and what lies above it from stackOf. The town's manager is a singleton and the
 * edition a static setting, so openEmptyTown sets the edition and the limit anew each time.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>Passers-by on the pavements of Test_People, and in its shop.</summary>
public class TownspeopleTests : SoldierTest
{
    static PedsManager town => PedsManager.Singleton;
    static List<VxThirdPersonAI> people => World.All<VxThirdPersonAI>();
    static Hint_Bench seat => World.Find("West bench").GetBelow<Hint_Bench>(inactive: false);

    static PedNode node(string name) => World.Find(name).Get<PedNode>();
    /// <summary>
    /// Searched by type, not taken from the top, because Flee or Attack may lie above it while he
    /// is alarmed. Throws for a person who has no such behaviour.
    /// </summary>
    static VxBehaviourPed life(VxThirdPersonAI person) => person.behs.OfType<VxBehaviourPed>().Last();

    /// <summary>Nobody is about, and nobody comes.</summary>
    static void openEmptyTown(ProjectName edition = ProjectName.ProjPellan)
    {
        // The scene must be open before there is a town to empty. The limit of 0 keeps the manager
        // from filling it again, and the frame lets the deletions take effect before anyone is
        // counted.
        open("Test_People");
        CurrentProjectName.current = edition;
        town.deleteAllPeds();
        town.g_MAX_PEDS = 0;
        Frames();
    }

    /// <summary>Answers the bather there.</summary>
    static VxThirdPersonAI openBeach()
    {
        openEmptyTown();
        SceneFiles.Add("Beach", "objects: [template: Bather_Woman]");
        Scenes.Add("Beach");
        // Gives the place time to get its person, who is on the same object as SetAISitting.
        wait(0.5f);
        return World.First<SetAISitting>().Get<VxThirdPersonAI>();
    }

    /// <summary>He does nothing but what he is told.</summary>
    static VxThirdPersonAI passerBy(string at, bool police = false)
    {
        var made = police ? town.spawnSoldier(node(at)) : town.spawnPed(node(at));
        // Puts off the phoning, talking or sitting he would otherwise begin by himself in the
        // middle of a test.
        life(made).timeUntilNextSpecial = 1000;
        return made;
    }

    /// <summary>
    /// Tells this one person alone, so whoever else reacts must have learned of it in another way.
    /// </summary>
    static void hearShot(VxThirdPersonAI person) => person.onSoundEvent(player, player.Object, SoundEventType.PlayerShotHisGun);

    [Fact]
    public void The_town_stays_peopled_with_those_who_keep_to_the_pavements_and_do_all_that_passers_by_do()
    {
        open("Test_People");
        Assert.InRange(people.Count(x => life(x).state == PedState.Sit_Sitting), 2, 8);
        HashSet<PedState> seen = [];
        HashSet<VxThirdPersonAI> all = [];

        for (int second = 0; second < 150; second++)
        {
            // Ten frames of 0.1 make one second, so the loop watches the town for two and a half
            // minutes.
            Frames(10, 0.1);
            if (second == 40) people.Take(6).ToList().ForEach(x => Destroy(x.Object));         // by others than the manager
            seen.UnionWith(people.Select(x => life(x).state));
            // Add is true only for somebody not seen before, and it has to come first: in round 0
            // it records those who were there from the start without checking them. Later
            // newcomers must be more than 65 m from the player.
            Assert.All(people.Where(x => all.Add(x) && second > 0), x => Assert.True(x.calcDistSquareToPlayer() > 65 * 65));
            Assert.InRange(people.Count, 1, 12);
        }

        // A narrower range than in the loop: the six destroyed at second 40 must have been made up
        // for by now.
        Assert.InRange(people.Count, 9, 12);
        Assert.Contains(all, x => x.team == AI_Team.Police);
        Assert.Superset(new HashSet<PedState> { PedState.Phone_Loop, PedState.Talk_Talking, PedState.Sit_StandingUp }, seen);
        Assert.DoesNotContain(log, x => x.StartsWith("Error") || x.Contains("PedsManager::"));
    }

    [Fact]
    public void An_author_tries_a_seat_with_somebody_who_sits_and_somebody_who_comes()
    {
        openEmptyTown();
        seat.fSpawnSittingPed();
        wait(1);
        Assert.True(isAt(Assert.Single(people), seat.getRealSitPos(), 0.2f) && seat.user);
        seat.fForceUserStandUpAndLeave();
        until(() => !seat.user, 10);
        town.deleteAllPeds();
        // The deleted person must be gone before the next one is spawned, or Assert.Single would
        // find two.
        Frames();

        seat.fSpawnSittingPed_OldMethod();
        Frames(2);
        Assert.True(Assert.Single(people) && !seat.user);           // he only looks as if he sat
        town.deleteAllPeds();
        Frames();

        seat.fSpawnPedGoingTowardsToSit();
        until(() => seat.user && isAt(seat.user, seat.getRealSitPos(), 0.2f), 25);
    }

    [Fact]
    public void He_walks_to_a_seat_sits_for_half_a_minute_and_walks_on()
    {
        openEmptyTown();
        var person = passerBy("South");
        life(person).startWalkingToSitBench(seat);

        until(() => life(person).state == PedState.Sit_SittingDown, 15);
        Vector3 last = default;
        // The right-hand side is there for its assignment: until he sits it stores his position
        // and compares it with the origin, which is false on his way to this seat. So last keeps
        // where he was at the final check before Sit_Sitting.
        until(() => life(person).state == PedState.Sit_Sitting || (last = person.Object.Position) == default, 3);
        Assert.InRange((last - seat.getRealSitPos()).Length(), 0, 0.2f);           // or he would be seen to jump
        wait(29);
        // Hips about half a metre above the seat's point show that the body really sits, whatever
        // the state says.
        Assert.InRange(person.an.Bone(HumanBone.Hips).Position.Y - seat.getRealSitPos().Y, 0.5f, 0.62f);
        Assert.Same(person, seat.user);
        until(() => !isAt(person, seat.getRealSitPos(), 4), 12);
        Assert.False(seat.user);
    }

    [Fact]
    public void A_script_seats_a_soldier_who_stands_up_before_he_flees_and_whose_corpse_stays_put()
    {
        openEmptyTown();
        var guard = soldier(new(0, 0, 0));
        (guard.Object.Name, seat.Object.Name, guard.team) = ("Guard", "Seat", AI_Team.Peds);
        guard.removeComponentSetWeapon();

        // The script finds both by name, which is why they were renamed above.
        Scripts.Start("""setupBehaviourSitting(findSceneObjectByName("Guard"), findSceneObjectByName("Seat"));""");
        wait(1);
        Assert.True(isAt(guard, seat.getRealSitPos(), 0.01f) && guard.an.Current(0).Is("Sitting_Idle2"));
        hearShot(guard);
        wait(1);
        // A second after the shot there is still no Flee on his stack, because he has to stand up
        // first; it appears only in the next wait.
        Assert.Equal("Ped", stackOf(guard));
        until(() => stackOf(guard) == "Ped Flee" && !isAt(guard, seat.getRealSitPos(), 5), 6);

        // The guard has left, so the seat is free for another, who is its user as soon as the call
        // returns.
        seat.spawnSittingPedNow(0);
        seat.user.Object.Name = "Sitter";
        Scripts.Start("""setupBehaviourStayHere(findSceneObjectByName("Sitter"));""");
        wait(1);
        var standing = World.Find("Sitter").Get<VxThirdPersonAI>();
        // Told to stay, he must leave the seat properly: nma on again, the standing animation
        // playing and the seat without a user.
        Assert.True(standing.nma.Enabled && standing.an.Current(0).Is("Grounded") && !seat.user);

        seat.spawnSittingPedNow(0);
        var sitter = seat.user;
        wait(1);
        sitter.applyDamage(1000, null, null, DamageType.Bullet);
        wait(3);
        Assert.False(sitter.nma.Enabled);
    }

    [Fact]
    public void Whom_a_shot_takes_from_his_phone_lowers_his_arm_and_does_not_drop_it()
    {
        openEmptyTown();
        var caller = passerBy("South");
        Frames();
        life(caller).startTorsoPhone();
        wait(1);
        var hand = caller.an.Bone(HumanBone.RightHand);
        caller.simpleStartActionForced(PedAction.Flee);
        for (int i = 0; i < 15; i++)
        {
            var before = hand.Position;
            Frames();
            // Fleeing ends the call, and the arm has to blend down: a hand that dropped at once
            // would move more than 0.2 m between two frames.
            Assert.InRange(Vector3.Distance(before, hand.Position), 0, 0.2f);
        }
        Assert.True(caller.an.Current(1).Is("TorsoNone"));
    }

    [Fact]
    public void Two_meet_and_talk_until_one_is_gone_and_a_call_gives_the_officer_his_pistol_back()
    {
        openEmptyTown();
        VxThirdPersonAI officer = passerBy("South", police: true), other = passerBy("South east");
        Frames();
        life(officer).startTorsoPhone();
        Assert.True(officer.hasWeapon(ItemType.WP_MobilePhone));
        // The phone takes the pistol's place in his hand during the call, and the end of the call
        // must bring the pistol back.
        until(() => officer.hasWeapon(ItemType.WP_Makarov), 10);

        life(officer).tryToStartTalk();
        // Both have to be talking at the same moment; one who talks while the other still walks
        // does not count.
        until(() => life(officer).state == PedState.Talk_Talking && life(other).state == PedState.Talk_Talking, 40);
        wait(7);
        Assert.StartsWith("TorsoTalking", officer.sPlayingOnce);
        // Opposite directions give -1; below -0.95 they face each other to within about 18
        // degrees.
        Assert.True(Vector3.Dot(officer.Object.Forward, other.Object.Forward) < -0.95f);

        var where = officer.Object.Position;
        Destroy(other.Object);
        // With his partner destroyed he must end the talk by himself and walk off, and the seat
        // afterwards shows he can still begin something new.
        until(() => !isAt(officer, where, 3), 5);
        life(officer).startWalkingToSitBench(seat);
        until(() => life(officer).state == PedState.Sit_Sitting, 60);
    }

    [Fact]
    public void They_walk_round_a_player_who_stands_in_their_way()
    {
        openEmptyTown();
        putPlayer(default);
        wait(0.5f);
        // The player's place is read after the wait, so that his settling on the ground is not
        // taken for a push.
        var (person, place) = (passerBy("South west"), player.Object.Position);
        life(person).setPedTarget(node("East").Object);
        until(() => person.Object.Position.X > 3, 20);
        Assert.InRange((player.Object.Position - place).Length(), 0, 0.05f);
    }

    [Fact]
    public void Who_takes_the_place_of_a_dead_bather_is_dressed_for_the_beach()
    {
        var first = openBeach();
        // Looks the bather up anew on each call, because the one who fills the place is a
        // different object from the first.
        string figure() => World.First<SetAISitting>().Object.GetBelow<SkinnedRenderer>(inactive: false).Mesh.Name;
        string dressed = figure();
        first.applyDamage(1000, null, null, DamageType.Bullet);
        // Twice the fog's end is too far for the player to see the body go or the new bather
        // appear.
        putPlayer(new(2 * Fog.End, 0, 0));
        until(() => !first, 10);
        wait(0.1f);
        Assert.Equal(dressed, figure());
    }

    [Fact]
    public void Who_was_frightened_away_into_the_fog_is_gone_and_his_place_filled_when_the_player_is_far_from_it()
    {
        var first = openBeach();
        first.simpleStartActionForced(PedAction.Flee);
        first.Object.Position = new(2 * Fog.End, 0, 0);
        until(() => !first, 3);
        wait(3);
        // The player is still near the place, so it has to stay empty, although the one who fled
        // is gone.
        Assert.Empty(town.regulars);
        putPlayer(new(2 * Fog.End, 0, 0));
        until(() => town.regulars.Count == 1 && isAt(town.regulars[0], town.regulars[0].place.getRealSitPos()), 3);
    }

    [Fact]
    public void When_the_player_wakes_at_the_hospital_those_he_frightened_away_are_back_in_their_places()
    {
        var first = openBeach();
        first.simpleStartActionForced(PedAction.Flee);
        wait(1);
        town.respawnPedsForPlayerPos();
        // Here the player has not moved away, and yet the place is filled at once, unlike in the
        // ordinary course tested above. The check for x skips entries whose person has been
        // destroyed.
        until(() => !first && town.regulars.Exists(static x => x && isAt(x, x.place.getRealSitPos())), 1);
    }

    [Fact]
    public void Who_is_run_over_gets_up_and_goes_on_with_what_he_did()
    {
        openEmptyTown();
        VxThirdPersonAI tired = passerBy("West"), officer = passerBy("East", police: true), sick = town.spawnPed_Sick(node("North"));
        VxThirdPersonAI talker = passerBy("South"), other = passerBy("South east");
        Frames();
        life(talker).tryToStartTalk();
        // The talk must be under way before the others are given their tasks, so that all are
        // knocked down in the middle of something.
        until(() => life(talker).state == PedState.Talk_Talking && life(other).state == PedState.Talk_Talking, 40);
        life(tired).startWalkingToSitBench(seat);
        life(officer).startTorsoPhone();
        wait(1);

        foreach (var each in new[] { tired, officer, sick, talker }) each.startRagdoll();
        until(() => life(tired).state == PedState.Sit_Sitting, 60);
        until(() => life(officer).state == PedState.Normal && officer.hasWeapon(ItemType.WP_Makarov), 10);
        // Only the talker was knocked down; he has to get back on his feet beside his partner and
        // take up the talk again.
        until(() => life(talker).state == PedState.Talk_Talking && isAt(talker, other.Object.Position) && talker._ragdoll.isOnFeet, 10);
        // For the sick one, going on means lying down again, so his head must end below 0.6 m.
        until(() => sick._ragdoll.isOnFeet && sick.getHeadPosOrOrigin().Y < 0.6f, 10);

        tired.startRagdoll();
        until(() => !tired.isRagdolled(), 10);
        wait(1.5f);
        life(tired).forceSitterStandUp();               // before he is up
        until(() => life(tired).state == PedState.Normal, 10);
    }

    [Fact]
    public void A_shot_sends_civilians_away_and_brings_the_police_and_a_hit_alarms_those_near()
    {
        openEmptyTown();
        VxThirdPersonAI far = passerBy("East"), officer = passerBy("West", police: true);
        VxThirdPersonAI victim = passerBy("North"), near = passerBy("North east"), unaware = passerBy("West fog");
        Frames();

        hearShot(far);
        hearShot(officer);
        // One point of damage leaves the victim alive; the person near him was told nothing and
        // must be alarmed by the hit alone.
        victim.applyDamage(1, null, player, DamageType.Bullet);

        Assert.Equal(("Ped Flee", "Ped Attack", "Ped"), (stackOf(far), stackOf(officer), stackOf(unaware)));
        Assert.False(victim.isTopBehaviourPed() || near.isTopBehaviourPed());
        // This edition keeps no wanted level, so even a hit by the player leaves it at 0.
        Assert.Equal(0, WantedLevel.wantedLevel);
    }

    [Fact]
    public void The_sick_lie_until_they_are_cured_and_a_taxi_client_waves_until_he_is_scared()
    {
        openEmptyTown();
        VxThirdPersonAI sick = town.spawnPed_Sick(node("South")), client = town.spawnPed_TaxiClient(node("North"));
        wait(2);
        Assert.True(sick.getHeadPosOrOrigin().Y < 0.6f && sick.canBeRevivedByMedkit() && client.an.Current(0).Is("Waving"));

        sick.reviveByPlayer(null);
        hearShot(client);
        wait(4);

        Assert.Equal(("Ped", "Ped Flee"), (stackOf(sick), stackOf(client)));
        // A head above 1.4 m shows him standing, where below 0.6 m showed him lying.
        Assert.True(sick.getHeadPosOrOrigin().Y > 1.4f && !isAt(client, node("North").Object.Position, 5));
    }

    [Fact]
    public void Jobs_get_their_bandits_aliens_and_zombies()
    {
        openEmptyTown();
        // What a bandit does and carries is drawn by chance; 24 of them make it all but certain
        // that both behaviours and all three ways of being armed turn up.
        var bandits = Enumerable.Range(0, 24).Select(_ => town.spawnPed_Bandit(node("East fog"))).ToList();
        VxThirdPersonAI alien = town.spawnPed_Alien(node("East")), zombie = town.spawnPed_Zombie(node("West"));
        Frames(2);

        Assert.Equal(["Attack", "BanditRunAway"], bandits.Select(stackOf).Distinct().Order());
        Assert.Equal(3, bandits.Select(x => (x.hasGun(), x.hasMeleeWeapon())).Distinct().Count());
        Assert.Equal((1500, "Attack", AI_Team.Attackers), (alien.curHealth, stackOf(alien), alien.team));
        // 1499 of 1500 leaves him one point, so the next single point must kill: bullets count in
        // full against him.
        alien.applyDamage(1499, null, player, DamageType.Bullet);
        Assert.True(alien.bIsAlive);
        alien.applyDamage(1, null, player, DamageType.Bullet);
        Assert.False(alien.bIsAlive);
        Assert.Equal(AI_Team.Zombies, zombie.team);

        new SceneObject("Here") { Position = node("South").Object.Position }.Add<Test_BanditSpawnOverride>();
        // Asked for at East fog, the bandit appears at South, where the override stands.
        Assert.True(isAt(town.spawnPed_Bandit(node("East fog")), node("South").Object.Position));
    }

    [Fact]
    public void In_an_outbreak_a_shot_in_the_head_ends_a_zombie()
    {
        // Set before the call as well, because openEmptyTown sets the edition only after it has
        // opened the scene.
        CurrentProjectName.current = ProjectName.ProjMurkhold;
        openEmptyTown(ProjectName.ProjMurkhold);
        var zombie = town.spawnPed_Zombie(node("West"));
        Frames(2);
        zombie.applyDamage(25, zombie.an.Bone(HumanBone.Head), player, DamageType.Bullet);
        Assert.False(zombie.bIsAlive);
    }

    [Fact]
    public void The_dead_go_only_when_nobody_looks()
    {
        openEmptyTown();
        var dead = passerBy("South");
        Frames();
        dead.applyDamage(1000, null, null, DamageType.Bullet);
        wait(17);
        // His body outlasts 17 seconds while the player faces it, and goes within one once he has
        // turned round.
        Assert.True(dead);
        player.rotation.Y = 180;
        until(() => !dead, 1);
    }

    [Fact]
    public void The_shop_is_peopled_for_the_time_of_his_visit()
    {
        openEmptyTown();
        World.Find("Way in").Get<TriggerInteriorEntrance>().doPlayerWarp(player);
        wait(3);
        VxThirdPersonAI seller = World.Find("Counter").Get<Hint_Base>().user, marksman = World.Find("Range").Get<Hint_Base>().user;
        Assert.Equal(5, people.Count(x => x.isInsideRealInterior()));
        // A clip that is not full shows he has been shooting at the range, not merely standing
        // there.
        Assert.True(marksman.hasWeapon(ItemType.WP_Makarov) && marksman.getWeapon().curClipSize < marksman.getWeapon().totalClipSize);

        // Seventy seconds of 0.1 steps, in which the seller must keep his counter and nobody may
        // leave the floor near y -30.
        Frames(700, 0.1);
        Assert.Same(seller, World.Find("Counter").Get<Hint_Base>().user);
        Assert.All(people, x => Assert.InRange(x.Object.Position.Y, -30.5f, -29));

        World.Find("Way out").Get<TriggerInteriorEntrance>().doPlayerWarp(player);
        Frames();
        Assert.Empty(people);
    }

    [Fact]
    public void Clothes_are_mixed_and_no_skin_is_drawn_below_them()
    {
        openEmptyTown();
        var dressed = Enumerable.Range(0, 12).Select(_ => passerBy("South").Get<SimpleClothSystem>()).ToList();
        Frames(2);

        // The clothes are drawn at random, so a few of the twelve may be dressed alike.
        Assert.InRange(dressed.Select(x => (x.selectedShirt, x.selectedLegs, x.selectedShoes)).Distinct().Count(), 8, 12);
        foreach (var clothes in dressed)
        {
            Assert.Equal(4 * 3, clothes.Object.GetAllBelow<SkinnedRenderer>(inactive: false).Count);
            // No triangle may be left in the middle of the trunk, which the shirt covers. The hand
            // looked for next shows that the skin was cut there and not removed altogether.
            Assert.DoesNotContain(skinOf(clothes), x => x.Y is > 1.1f and < 1.3f && Math.Abs(x.X) < 0.1f);
            Assert.Contains(skinOf(clothes), x => x.X > 0.6f);              // a hand
        }

        var first = dressed[0];
        first.Get<Animator>().Play("TPose");
        first.fCacheVerticesCulling();
        first.fSetRandomCloths();
        first.fPrintVertInsideMemory();
        Assert.Contains(first.shirts[0].lod0BodyIsInside, x => x);
        Assert.Contains(log, x => x.Contains("[MemoryUsage] Total usage is "));

        var body = first.mainBodyLOD1.Get<SkinnedRenderer>();
        // Starts from the whole skin again, or the cutter would work on a mesh that is already cut
        // and the comparison below would mean nothing.
        body.Mesh = first.mainBodyOriginalMeshLOD1;
        body.Add<SkeletalMesh_RemoveTrianglesWithin>().cutter = first.shirts[1].lod0;
        body.Get<SkeletalMesh_RemoveTrianglesWithin>().OnFirstFrame();
        Assert.InRange(body.Mesh.Triangles.Length, 300, first.mainBodyOriginalMeshLOD1.Triangles.Length - 150);

        static Vector3[] skinOf(SimpleClothSystem clothes) =>
            SubmeshedMeshDivider.calcCentroids(clothes.mainBodyLOD0.Get<SkinnedRenderer>().Mesh);
    }

    [Fact]
    public void Generated_nodes_lie_on_the_pavements_and_carry_the_strolling_player_across_town()
    {
        openEmptyTown();
        EditorActions.Run("People PedsManager.fgeneratePedNodes");
        Assert.InRange(town.nodes.Count, 18, 40);
        Assert.All(town.nodes, x => Assert.True(Navigation.Nearest(x.Object.Position, 0.5f, out _, NavDistanceUtil.MASK_PEDWALK)));
        // From the western edge the answer must lie at the eastern one, beyond x 95.
        Assert.True(town.findNodeAcrossTown(new(-100, 0, 0)).Object.Position.X > 95);
        var corner = town.nodes[0].Object.Position;
        // The nearest node outside the radius: at least 30 m away, but not much more, as the nodes
        // lie close together.
        Assert.InRange((town.findNearestNodeOutsideRadius(corner, 30).Object.Position - corner).Length(), 30, 45);

        putPlayer(new(5, 0, 0));
        new SceneObject("Stroll").Add<StartPlayerAutoWanderAsPed>();
        until(() => player.Object.Position.X < -20, 15);
    }

    [Fact]
    public void Where_there_is_a_wanted_level_it_rises_with_his_deeds_arms_the_police_and_can_be_bought_off()
    {
        openEmptyTown(ProjectName.ProjHalvard);
        // Five equal entries, each an image with another image inside, make up the row of stars;
        // their four spaces of indentation put them under the children of Stars.
        SceneFiles.Add("Stars", "objects:\n- components: [Canvas]\n  children:\n  - name: Stars\n    rect: [Top, 0, -80, 200, 40]\n"
            + "    components: [Image, UIStars]\n    children:\n"
            + string.Concat(Enumerable.Repeat("    - {components: [Image], children: [{components: [Image]}]}\n", 5)));
        Scenes.Add("Stars");
        VxThirdPersonAI witness = passerBy("West", police: true), nearBy = passerBy("South east", police: true);
        Frames(2);

        hearShot(witness);
        Frames();
        // Only the witness was told of the shot; the other officer attacks because the level has
        // risen to 1.
        Assert.Equal((1, "Ped Attack"), (WantedLevel.wantedLevel, stackOf(nearBy)));
        // Select is lazy, so the officers are spawned and killed while Assert.Equal reads the
        // list. Reading levels a second time would kill ten more.
        var levels = Enumerable.Range(0, 10).Select(_ =>
        {
            passerBy("East", police: true).applyDamage(1000, null, player, DamageType.Bullet);
            return WantedLevel.wantedLevel;
        });
        // The first kill brings level 2, the fourth level 3 and the tenth level 4.
        Assert.Equal([2, 2, 2, 3, 3, 3, 3, 3, 3, 4], levels);
        // At level 4 at least one of six new officers must come with something other than the
        // usual pistol.
        Assert.Contains(Enumerable.Range(0, 6), _ => !passerBy("East", police: true).hasWeapon(ItemType.WP_Makarov));

        CoinsSystem.addCoins(80);
        int coins = CoinsSystem.getTotal();
        UIStars.Singleton.OnPointerDown(default);
        MessageBoxYesNoAd.Singleton.onClickedNo();
        // Refusing costs nothing and changes nothing, so the question can be asked again.
        Assert.Equal((4, coins), (WantedLevel.wantedLevel, CoinsSystem.getTotal()));
        UIStars.Singleton.OnPointerDown(default);
        MessageBoxYesNoAd.Singleton.onClickedYes();
        // Accepting takes the 80 coins added above and clears both the level and the stars that
        // show it; the officer then gives up his enemy too.
        Assert.Equal((0, 0, coins - 80), (WantedLevel.wantedLevel, UIStars.Singleton.curLevel, CoinsSystem.getTotal()));
        Assert.False(nearBy.myEnemy);
    }
}

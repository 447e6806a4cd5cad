/*
 * Plays short matches with zombies and checks what is lost when they are struck, how they fight on
 * afterwards, how merged meshes and severed limbs are shared, and how fog brings new ones. Nearly
 * every test first opens a field, then places its zombies, strikes them and lets game time pass
 * before it looks; the forest test loads a real map instead. A strike goes through the zombie's
 * own damage code, so the tests see the same chain of effects as a shot in play. Waits with a
 * limit bound how long an event may take, so those limits are part of what is tested.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>Zombies come apart, keep coming, and come out of the fog.</summary>
public class ZombieTests : MatchTest
{
    /// <summary>
    /// Ends in a line break so that a test can append further scene objects to the list, as the fog
    /// test does.
    /// </summary>
    const string Limbs = "- template: Severed_Limbs\n";

    /// <summary>
    /// Each row gives the blows in order, the parts that must fall in that order, and the meshes
    /// that must be missing afterwards. In the third row the hand falls first, then a forearm
    /// without a hand, and the last blow at the missing hand adds nothing.
    /// </summary>
    [Theory]
    [InlineData("R Hand", "Part_Hand_R", "R_Hand")]
    [InlineData("L Forearm", "Part_ForeArm_L", "L_Forearm L_Hand")]
    [InlineData("R Hand,R Forearm,R Hand", "Part_Hand_R Part_ForeArm_NoHand_R", "R_Forearm R_Hand")]
    [InlineData("L UpperArm,L Forearm,L Hand", "Full_Arm_L", "L_UpperArm L_Forearm L_Hand")]
    [InlineData("R Forearm,R UpperArm", "Part_ForeArm_R Part_UpperArmOnly_R", "R_UpperArm R_Forearm R_Hand")]
    [InlineData("L Calf,L Thigh,R Thigh", "Part_Calf_L Part_Thigh_L Full_Leg_R", "R_Thigh R_Calf L_Thigh L_Calf")]
    [InlineData("Spine1,Pelvis,R Foot", "", "")]
    public void WhatThePlayerHitsComesOffOnceAndFallsWhereItWas(string hits, string severed, string lost)
    {
        openField(Limbs);
        var zombie = zombieAt(new(0, 0, 20), "ZombieThin");
        foreach (string bone in hits.Split(',')) hit(zombie, bone, player);
        Assert.Equal(severed, string.Join(' ', zombie.spawnedParts.Select(x => x.Name)));
        // Gives the parts time to fall; their names were compared beforehand, straight after the
        // blows.
        wait(2);

        Assert.True(zombie.bIsAlive);
        var gone = lost.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(x => "mesh_" + x).ToArray();
        // Pairs each level of detail with the separate parts it was merged from, so a limb left
        // over in a distant level is noticed too.
        foreach (var (level, parts) in zombie.zc.lg.Levels.Zip(zombie.zc.zLods))
        {
            // Matches by prefix, so a mesh whose name goes on after the bone's name counts as lost
            // as well.
            var left = parts.renderers.Where(x => !gone.Any(x.Object.Name.StartsWith)).Cast<SkinnedRenderer>();
            // Sorting the heights of the triangle corners makes the comparison independent of the
            // order in which parts were merged.
            Assert.Equal(left.SelectMany(cornerHeights).Order(), cornerHeights((SkinnedRenderer)Assert.Single(level.Renderers)).Order());
        }
        // A whole zombie has 13 bodies and each lost mesh takes one along: a full arm leaves 10,
        // and the last row still has 13.
        Assert.Equal(13 - gone.Length, zombie.Object.GetAllBelow<Body>(inactive: true).Count);
        Assert.All(zombie.spawnedParts.SelectMany(x => x.GetAllBelow<Body>(inactive: false)),
            x => Assert.True(isAt(x, new(0, 0, 20), 6) && x.Object.Position.Y is > -0.05f and < 0.5f, $"{x} lies at {x.Object.Position}"));
    }

    [Fact]
    public void TheCopyOfAZombieComesApartToo()
    {
        openField(Limbs);
        var zombie = zombieAt(new(0, 0, 20), "ZombieThin");
        var copy = zombie.Clone(new(5, 0, 20), Quaternion.Identity);
        // The mesh shown at the nearest level; comparing references tells whether two zombies
        // share it.
        Mesh drawn(VxThirdPersonZombie x) => ((SkinnedRenderer)x.zc.lg.Levels[0].Renderers[0]).Mesh;
        Assert.Same(drawn(zombie), drawn(copy));
        hit(copy, "R Hand", player);
        // The copy now has a smaller mesh while the zombie it was cloned from keeps the hand.
        Assert.True(drawn(copy).Triangles.Length < drawn(zombie).Triangles.Length);
        // A clone of a maimed zombie takes over the maimed mesh instead of growing the hand again.
        Assert.Same(drawn(copy), drawn(copy.Clone(new(10, 0, 20), Quaternion.Identity)));
        Assert.Equal(zombie.Object.GetAllBelow<SkinnedRenderer>(inactive: true).Count, copy.Object.GetAllBelow<SkinnedRenderer>(inactive: true).Count);
    }

    [Fact]
    public void OnlyTheHeadOrTheAbyssKills()
    {
        openField(Limbs);
        var (zombie, other) = (zombieAt(new(0, 0, 20)), zombieAt(new(5, 0, 20)));
        // A blow without a bone, however strong, must leave health as it was, which the check
        // after the loop confirms.
        zombie.applyDamage(5000, null, player, DamageType.Explosion);
        // Blows to the head from another zombie only count at the twentieth; the player needs a
        // single one in the fog test.
        for (int i = 0; i < 19; i++) hit(zombie, "Head", other);
        Assert.True(zombie.bIsAlive && zombie.curHealth == zombie.startHealth);
        hit(zombie, "Head", other);
        Assert.True(zombie.bLostHead && !zombie.bIsAlive && zombie.isRagdolled());

        // He stands at height 0, below the limit of 10, and so becomes the second death of the
        // round.
        other.applyDamageIfUnderY(10);
        Assert.Equal((false, 2), (other.bIsAlive, map.aiDeathsOnThisRound));
    }

    [Fact]
    public void ExplosionsNeverTearOffWhatIsAlreadyGone()
    {
        openField(Limbs);
        var zombie = zombieAt(new(0, 0, 20));
        // Far more draws than there are limbs, so the later ones find nothing left to tear off and
        // must add no part.
        for (int i = 0; i < 200; i++) zombie.looseRandomLimb(DamageType.Explosion, player, 50);
        wait(3);
        var drawn = zombie.spawnedParts.SelectMany(x => x.GetAllBelow<MeshRenderer>(inactive: false)).Where(x => x.Enabled);
        Assert.Equal(10, drawn.Count());            // all but the trunk and the left upper arm, which is never drawn by lot
    }

    [Theory]
    [InlineData("in a lunge")]
    [InlineData("knocked down")]
    public void WithoutALegHeCrawlsOnAndStillBites(string how)
    {
        openField(Limbs);
        var zombie = zombieAt(new(0, 0, 7), "ZombieThin");
        zombie.alertAboutPlayer();
        if (how == "in a lunge") zombie.playFullBody("KickAttack", false);
        else zombie.startRagdoll();
        // Lets the lunge or the fall get under way, so that the leg is lost in the middle of it.
        Frames(10);
        hit(zombie, "L Calf", player);
        until(() => player.stat_meleeHitsTaken > 1, 20);
        Assert.True(zombie.an.Current(0).Is("Grounded_Zombie_NoLeg"));
        // Low enough to be crawling, yet not sunk into the ground.
        Assert.InRange(zombie.tag_head.Position.Y, 0.1f, 0.8f);
    }

    [Fact]
    public void WithoutALegHeOnlyRollsOverFromHisBack()
    {
        openField(Limbs);
        player.bNoTarget = true;
        var zombie = zombieAt(new(0, 0, 7), "ZombieThin");
        zombie.Get<Footing>().Enabled = false;          // without its push he does not roll
        zombie.startRagdoll();
        // Lays him almost flat, just above the ground, before the leg is shot off.
        zombie.Object.SetPose(new(0, 0.4f, 7), Maths.Euler(-85, 0, 0));
        hit(zombie, "L Calf", player);
        until(() => !zombie.isRagdolled(), 10);
        // Taken when he has just stopped being a ragdoll, as the direction that the following
        // frames are measured against.
        Vector3 lay = wayToHead();
        for (int i = 0; i < 60; i++)
        {
            Frames();
            // A dot product above 0.8 allows a turn of about 37 degrees, so rolling over passes
            // but swinging round or sitting up does not.
            Assert.True(Vector3.Dot(lay, wayToHead()) > 0.8f && zombie.tag_head.Position.Y < 0.6f);
        }

        Vector3 wayToHead() => (zombie.tag_head.Position - zombie.an.Bone(HumanBone.Hips).Position).Flat().Normalized();
    }

    [Fact]
    public void AStrayOneIdlesUntilItHasAnEnemyAndRoamsOnceHeIsGone()
    {
        openField(Limbs);
        player.bNoTarget = true;
        var zombie = zombieAt(new(0, 0, 12));
        zombie.registerZombieBeh();
        wait(8);
        Assert.StartsWith("zombie_", zombie.sPlayingFullBody);
        Assert.True(isAt(zombie, new(0, 0, 12), 0.1f));

        // The player is still marked as no target, so this alert alone has to set the zombie on
        // him.
        zombie.alertAboutPlayer();
        until(() => player.stat_meleeHitsTaken > 0, 30);
        zombie.setMyEnemy(null);
        // Roaming is measured from where he stands when he loses his enemy, not from where he was
        // placed.
        var place = zombie.Object.Position;
        until(() => !isAt(zombie, place, 3), 20);
    }

    [Fact]
    public void BlowsHurtThePlayerWhereHeStands()
    {
        openField(Limbs);
        zombieAt(new(0, 0, 4)).alertAboutPlayer();
        until(() => player.stat_meleeHitsTaken >= 7, 40);
        // Seven blows may not push the player more than 1 away from the origin, measured along the
        // ground.
        Assert.InRange(player.Object.Position.Flat().Length(), 0, 1);
    }

    [Fact]
    public void MergedMeshesAreSharedByModelAndWoundsAcrossMaps()
    {
        Mesh handless(string template)
        {
            var zombie = zombieAt(new(0, 0, 20), template);
            // Calls the limb code directly, so the bone needs the full name that the hit helper
            // would otherwise put together.
            Assert.True(zombie.tryToLoseLimbOnHit(DamageType.Bullet, player, 25, "Bip01 R Hand", out _));
            // Merges at once, so the mesh can be read without letting frames pass.
            zombie.zc.fbuildCombinedInstance();
            var merged = (SkinnedRenderer)zombie.zc.lg.Levels[0].Renderers[0];
            // The mesh is shared but the bones must be his own, or he would move with another
            // zombie's skeleton.
            Assert.All(merged.Bones, x => Assert.True(x.IsBelow(zombie.Object)));
            return merged.Mesh;
        }

        openField(Limbs);
        var first = handless("ZombieWalker");
        // Opens the field anew, so the same mesh can only come from a store that outlives the
        // scene.
        openField(Limbs);
        Assert.Same(first, handless("ZombieWalker"));
        Assert.NotSame(first, handless("ZombieThin"));
    }

    [Fact]
    public void AnAuthorMergesArmsIntoOneMeshThatLiesWhereTheyLay()
    {
        openField(Limbs);
        var zombie = zombieAt(new(0, 0, 20), "ZombieThin");
        // Placed beside the arm meshes, because the combiner searches below its parent.
        var combiner = new SceneObject("Arms", zombie.Object.FindDeepChild("mesh_L_Hand").Parent).Add<SkinnedMeshCombiner>();
        string chosen() => string.Join(' ', combiner.smRenderers.Select(x => x.Name["mesh_".Length..]));
        combiner.fSetupLeftArm();
        Assert.Equal("L_UpperArm L_Forearm L_Hand", chosen());
        combiner.fSetupRightArm();
        Assert.Equal("R_UpperArm R_Forearm R_Hand", chosen());

        combiner.fSetupArms();
        combiner.fTestMergeMeshes();
        // Merging a second time must replace the first result, not add another mesh next to it.
        combiner.fTestMergeMeshes();
        var merged = Assert.Single(combiner.Object.GetAllBelow<SkinnedRenderer>(inactive: true));
        static IEnumerable<Vector3> posed(SkinnedRenderer skin) => SkinnedMeshHelper.GetPosedMesh(skin).Positions.Select(skin.Object.Point);
        // Compares corner by corner in world space, so the merged mesh must also keep the order of
        // the chosen renderers.
        Assert.Equal(combiner.smRenderers.SelectMany(posed), posed(merged), (a, b) => Vector3.Distance(a, b) < 0.001f);

        combiner.fGetAllSMsInMyParent();
        combiner.fDisableUsedSMSceneObjects();
        Assert.Equal([merged], combiner.Object.Parent.GetAllBelow<SkinnedRenderer>(inactive: false));
    }

    [Fact]
    public void AClearedLimbServesAnotherZombieAndIsThenHisAlone()
    {
        openField(Limbs);
        player.bNoTarget = true;
        var (first, second) = (zombieAt(new(0, 0, -25)), zombieAt(new(0, 0, -30)));
        hit(first, "R Forearm", player);
        var limb = first.spawnedParts[0];
        var worn = limb.Add<BodyPartRemoveOnDespawn>().helmetToRemove = new SceneObject("Glove", limb);
        wait(14);
        // Still there after 14 and gone by 16, which brackets the time a limb may lie about.
        Assert.True(limb.Active);
        until(() => !limb.Active, 2);

        hit(second, "R Forearm", player);
        Assert.Same(limb, second.spawnedParts[0]);
        // The limb has passed to the second zombie, so the end of its first owner must not take it
        // away.
        Destroy(first.Object);
        wait(10);
        // What the limb wore for its first owner does not come back with it.
        Assert.False(worn);
        Assert.True(limb && limb.Active && isAt(limb.GetBelow<Body>(inactive: false), new(0, 0, -30), 5));
        // Now the limb goes with its owner, and no entry for it may stay in the list of parts to
        // clear.
        Destroy(second.Object);
        Frames(3);
        Assert.False(limb);
        Assert.Empty(ZombieManager.Singleton.spawnedPartsToRemoveSoon);
    }

    [Fact]
    public void TheFogKeepsFourComingAndNoneOnTreesOrLedges()
    {
        openField(Limbs + """
            - {name: Fog, components: [FogZombieSpawner: {pfb_simpleZombies: ZombieWalker}]}
            - {name: baum, position: [30, 0, 0], static: true, components: [BoxCollider: {size: [3, 0.1, 3]}]}
            - {name: Ledge, position: [-30, 2, 0], static: true, components: [BoxCollider: {size: [6, 4, 6]}]}
            """);
        var fog = World.First<FogZombieSpawner>();
        // One place on the thin box named baum, one on the ledge whose top is at height 4, and one
        // far out; each must be refused.
        foreach (int x in new[] { 30, -30, 300 }) Assert.False(fog.tryToSpawnAt(new(x, 0, 0), fog.pfb_simpleZombies[0], Vector3.Zero));
        // Starts from a number other than zero, so the later 11 shows that a kill is added to the
        // count.
        fog.killedZombies = 10;
        until(() => fog.spawned.Count == 1, 6);
        var first = fog.spawned[0];
        Assert.Equal(20, (first.Object.Position - player.Object.Position).Flat().Length(), 0.5f);
        wait(8);
        Assert.Equal(4, soldiers.Count);

        hit((VxThirdPersonZombie)first, "Head", player);
        wait(0.5f);
        // Half a second after the kill there are four again, while the body still lies there; it
        // must vanish within the next 10.5.
        Assert.Equal((11, 4, true), (fog.killedZombies, soldiers.Count, (bool)first));
        until(() => !first, 10.5f);
    }

    [Fact]
    public void InTheForestOneShootsThemDownUntilOneIsEatenAndSeesTheFigures()
    {
        StartMission("Map_Forest");
        wait(12);
        Assert.Empty(soldiers);                     // while he reads the first question nobody gathers round him
        TestMatch.AwaitStart();
        // Enough health to outlast the two kills; it is cut to 20 afterwards so that the zombies
        // can end the match.
        player.curHealth = 100_000;
        Assert.True(new TestPlayer().WaitUntil(() => map.aiDeathsOnThisRound >= 2, 240));
        player.curHealth = 20;
        until(() => figures != "", 180);
        Assert.Matches(@"^Killed enemies:[2-9] Game time:\d:\d\d Times enemy hit you:[1-9]\d* Times you hit enemy:0$", figures);
    }

    static VxThirdPersonZombie zombieAt(Vector3 at, string template = "ZombieWalker")
    {
        // The two frames let his first updates run before a test strikes him or reads his state.
        var zombie = (VxThirdPersonZombie)soldier(at, 180, template);
        Frames(2);
        return zombie;
    }

    /// <summary>
    /// Goes through the triangle indices, so a corner shared by several triangles counts once for
    /// each, and unused positions do not count.
    /// </summary>
    static IEnumerable<float> cornerHeights(SkinnedRenderer skin) => skin.Mesh.Triangles.Select(i => skin.Mesh.Positions[i].Y);

    /// <summary>
    /// One bullet of 25. The bone is given without its prefix: "R Hand" becomes "Bip01 R Hand".
    /// </summary>
    static void hit(VxThirdPersonZombie zombie, string bone, AITargetBase attacker) =>
        zombie.applyDamage(25, zombie.an.Bone("Bip01 " + bone), attacker, DamageType.Bullet);
}

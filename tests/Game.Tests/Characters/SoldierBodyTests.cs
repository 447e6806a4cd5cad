/*
 * Checks the bodies of soldiers and other figures: grip and aim, footsteps, clip-driven movement,
 * ragdolls, getting up, equipment and action timing. The helper body creates a figure whose AI
 * component is disabled, so that a test drives the control, agent, animator or ragdoll itself;
 * some tests still call methods on that AI, such as startRagdoll. Results are read mostly from
 * bone positions after a number of frames, with bounds that tell a smooth movement from a jump or
 * a stretched limb. Where the agent is in the way of an exact pose, it is switched off before the
 * pose is set.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>Soldiers' bodies without their minds: how they hold, aim, step, fall and get up.</summary>
public class SoldierBodyTests : SoldierTest
{
    /// <summary>
    /// The slope rises towards higher z at 25 degrees, about 0.47 per unit; the step covers x from
    /// 8 to 12 and z from 2 to 4, with its top at 0.2.
    /// </summary>
    const string Hills = """
        - {name: Slope, position: [20, 0, 0], rotation: [-25, 0, 0], scale: [8, 0.2, 16], static: true, components: [BoxCollider]}
        - {name: Step, position: [10, 0.1, 3], scale: [4, 0.2, 2], static: true, components: [BoxCollider]}

        """;

    /// <summary>
    /// Two frames pass after the AI is switched off, so the figure has settled into its stance
    /// before a test touches it. Its AI can still be called directly.
    /// </summary>
    static VxThirdPersonControl body(Vector3 at, string template = "SoldierDefender")
    {
        var ai = soldier(at, 0, template);
        ai.Enabled = false;
        Frames(2);
        return ai.Get<VxThirdPersonControl>();
    }

    static SceneObject bone(Component somebody, HumanBone role) => somebody.Get<Animator>().Bone(role);

    [Theory]
    [InlineData("SoldierDefender"), InlineData("SoldierAttacker")]
    public void Every_gun_points_ahead_in_both_hands_and_follows_the_target_up_and_down(string template)
    {
        openField();
        var control = body(new(30, 0, -25), template);
        control.Get<Animator>().Play("TorsoRifleAim");
        var guns = Content.Names("templates").Where(x => x.StartsWith("WP_")).Select(x => Templates.Get(x).Get<Weapon>())
            .Where(x => x.isGun() && x.projectile).ToList();
        // Without a pistol in the list the loop below would never try the pistol grip, and the
        // test would pass all the same.
        Assert.Contains(guns, x => x.animGroup == WPAnimGroup.Pistol);
        foreach (var gun in guns.Where(x => x.animGroup != WPAnimGroup.Grenade))
        {
            control.setWeaponFromTemplate(gun);
            wait(0.5f);
            Assert.InRange(Maths.Angle(control.curWeaponBarrel.Forward, Vector3.UnitZ), 0, 3);
            Assert.InRange(Maths.Angle(control.curWeapon.Object.Up, Vector3.UnitY), 0, 3);
            // In the weapon's own space the left hand belongs at the origin for a pistol and 0.22
            // ahead for longer guns.
            var leftHand = control.curWeapon.Object.InversePoint(bone(control, HumanBone.LeftHand).Position);
            Assert.InRange(Vector3.Distance(leftHand, new(0, 0, gun.animGroup == WPAnimGroup.Pistol ? 0 : 0.22f)), 0, 0.12f);

            foreach (var way in new Vector3[] { new(0, 12, 15), new(-9, -8, 15), new(12, 1, 10) })
            {
                var target = control.Object.Position + way;
                // The aim turns gradually and has to be asked for after each frame; eight frames
                // are enough to come within one degree.
                for (int i = 0; i < 8; i++)
                {
                    Frames();
                    control.aimAt(target);
                }
                var shot = control.Get<VxThirdPersonAI>().getMuzzleRay(control.curWeaponBarrel);
                Assert.InRange(Maths.Angle(shot.Direction, target - shot.Origin), 0, 1);
                var aimedHand = control.curWeapon.Object.InversePoint(bone(control, HumanBone.LeftHand).Position);
                // The left hand may not slide on the gun while aiming, so its place in weapon
                // space is compared with the one before.
                Assert.InRange(Vector3.Distance(leftHand, aimedHand), 0, 0.01f);
            }
        }
    }

    [Fact]
    public void From_one_target_to_the_next_his_barrel_swings_and_never_behind_his_back()
    {
        openField();
        var control = body(new(0, 0, 5));
        var (hand, head) = (bone(control, HumanBone.LeftHand), control.Object.Position + Vector3.UnitY * 1.5f);
        var fastest = 0f;
        // From 175 to -175 is only 10 degrees by way of his back but 350 by way of the front, the
        // case in which a shortest-way turn would go wrong.
        foreach (float yaw in new[] { 0, 60, -60, 175, -175, 20 })
        {
            var target = head + Vector3.Transform(Vector3.UnitZ, Maths.Euler(0, yaw, 0)) * 15;
            for (int i = 0; i < 20; i++)
            {
                var before = hand.Position;
                Frames();
                control.aimAt(target);
                fastest = Math.Max(fastest, Vector3.Distance(before, hand.Position));
                // One frame after a change he cannot be on target yet; yaw 0 is left out because
                // he already looks that way.
                if (i == 0 && yaw != 0) Assert.False(control.isAimedAt(target));
            }
            Assert.Equal(MathF.Abs(yaw) < 90, control.isAimedAt(target));
        }
        // The lower bound shows that the hand moved at all, the upper one that it never jumped
        // within a frame.
        Assert.InRange(fastest, 0.05f, 0.2f);
    }

    [Theory]
    [InlineData(1.25f, 0, ItemType.WP_Assault), InlineData(4.5f, 0, ItemType.WP_Assault), InlineData(4.5f, 0, ItemType.None)]
    [InlineData(1.25f, 70, ItemType.WP_Assault), InlineData(4.5f, -90, ItemType.WP_Assault), InlineData(1.25f, 180, ItemType.None)]
    [InlineData(4.5f, 98, ItemType.WP_Assault), InlineData(4.5f, -112, ItemType.None), InlineData(1.25f, 127, ItemType.WP_Assault)]
    [InlineData(0.7f, 0, ItemType.WP_Pistol)]
    public void A_foot_that_is_on_the_ground_stays_where_it_is(float speed, float heading, ItemType weapon)
    {
        openField();
        var control = body(new(0, 0, 5));
        control.setWeaponFromItemType(weapon);
        var agent = control.Get<NavAgent>();
        (agent.Speed, agent.AutoRotate) = (speed, false);
        // 30 away, so even at 4.5 he does not arrive while his steps are measured.
        agent.Destination = control.Object.Position + Vector3.Transform(Vector3.UnitZ, Maths.Euler(0, heading, 0)) * 30;
        wait(1);

        var foot = bone(control, HumanBone.RightFoot);
        var slips = new List<float>();
        for (int i = 0; i < 100; i++)
        {
            var before = foot.Position;
            Frames();
            // The foot bone is at about 0.095 when the sole is on flat ground, so below 0.103 both
            // before and after the frame means that it stands.
            if (Math.Max(before.Y, foot.Position.Y) < 0.103f) slips.Add((foot.Position - before).Flat().Length() / Time.Step);
        }
        Assert.True(slips.Count > 8, "the foot never stands");
        // The limit applies to the third quartile: of 40 samples the one at index 30 must pass,
        // which forgives the frames of setting down and lifting. At speed 4.5 it is 0.675, and
        // from 1.25 downwards 0.1875.
        Assert.InRange(slips.Order().ElementAt(slips.Count * 3 / 4), 0, 0.15f * Math.Max(speed, 1.25f));
    }

    /// <summary>
    /// A behaviour that does nothing but answer how far clips may move him.
    /// </summary>
    class Led(RootMoveMode mode) : VxBehaviourBase
    {
        public override RootMoveMode getRootMoveEnabled() => mode;
    }

    [Theory]
    [InlineData(RootMoveMode.Disabled, 0, 0), InlineData(RootMoveMode.Enabled, 1, 0), InlineData(RootMoveMode.Enabled_CarExit, 2.55f, 0)]
    [InlineData(RootMoveMode.Enabled_MovingTowardsTarget, 1, 0.19f)]
    public void Without_his_agent_the_clips_move_him_as_his_behaviour_allows(RootMoveMode mode, float right, float ahead)
    {
        openField();
        var control = body(new(0, 0, 5));
        var ai = control.Get<VxThirdPersonAI>();
        ai.addBehaviour(new Led(mode));
        ai.rootMoveTarget = new(0.5f, 0, 100);
        control.Get<Posture>().Enabled = false;
        control.Get<Animator>().SetFloat("Aside", 1);
        var start = control.Object.Position;
        // As long as the agent is on, the clip must not move him at all, whichever the mode.
        wait(0.2f);
        Assert.Equal(start, control.Object.Position);
        control.Get<NavAgent>().Enabled = false;
        wait(1);
        Assert.InRange(Vector3.Distance(start + new Vector3(right, 0, ahead), control.Object.Position), 0, 0.02f);
    }

    [Fact]
    public void Who_comes_back_is_ready_to_fight_and_falls_in_one_piece_again()
    {
        openField();
        var (ai, home) = (soldier(new(10, 0, 10)), new SceneObject("Home") { Position = new(-10, 0, 20) });
        ai.bDisabledAI = true;
        for (int life = 0; life < 3; life++)
        {
            wait(0.5f);
            Assert.False(ai.getWeapon().hasEmptyClip() || ai.getWeapon().Get<Collider>().Enabled);
            Assert.InRange(bone(ai, HumanBone.Head).Position.Y, 1.35f, 1.7f);
            // Emptied before he dies, so that a full magazine in the next round can only come from
            // the respawn.
            ai.getWeapon().curClipSize = 0;
            ai.applyDamage(1000, null, null, DamageType.Bullet);
            wait(3);
            Assert.InRange(bone(ai, HumanBone.Hips).Position.Y, 0.05f, 0.35f);
            // Head and hips at a normal distance show that the ragdoll neither stretched nor
            // collapsed, in the later lives too.
            Assert.InRange(Vector3.Distance(bone(ai, HumanBone.Head).Position, bone(ai, HumanBone.Hips).Position), 0.4f, 0.7f);
            ai.respawnAtSpawn(home);
        }
    }

    [Fact]
    public void A_guard_whose_first_node_lies_in_the_face_of_a_roof_stays_on_it()
    {
        openField("- {name: Shed, position: [10, 1.725, 10], scale: [9, 3.45, 9], static: true, components: [MeshCollider: {mesh: Cube}]}");
        var guard = soldier(new(20, 0, 20));
        Frames();
        // The roof is at 3.45, so this point is 1 mm inside it; a search downwards from exactly
        // there could miss the roof and put him on the ground.
        guard.setPosition(new(10.3f, 3.449f, 11), dropToFloor: true);
        Assert.Equal(3.45, guard.Object.Position.Y, tolerance: 0.2);
    }

    [Fact]
    public void Each_foot_finds_its_own_ground()
    {
        openField(Hills);
        var control = body(new(10, 0, 1.95f));
        control.Get<NavAgent>().Enabled = false;
        // Set again now that the agent no longer decides where he stands: the edge of the step is
        // at z = 2, between his feet.
        control.Object.Position = new(10, 0, 1.95f);
        wait(0.5f);
        // The left foot is on the step, 0.2 higher than the right; both bones are 0.095 above
        // their own ground.
        Assert.Equal(0.295f, bone(control, HumanBone.LeftFoot).Position.Y, 0.015f);
        Assert.Equal(0.095f, bone(control, HumanBone.RightFoot).Position.Y, 0.015f);
    }

    [Theory]
    [InlineData(0), InlineData(90), InlineData(180)]
    public void Who_sits_on_a_slope_has_hips_and_feet_on_it(float yaw)
    {
        openField(Hills);
        var control = body(new(20, 0, 0));
        control.Get<NavAgent>().Enabled = false;
        // At z = 3 the middle of the slope is at 3 × tan 25°, about 1.4.
        control.Object.SetPose(new(20, 1.4f, 3), Quaternion.CreateFromAxisAngle(Vector3.UnitY, yaw * Maths.Radians));
        control.Get<Animator>().Play("SitGround");
        wait(1);
        var slope = World.Find("Slope");
        // Measured along the slope's normal, less half its thickness of 0.2, so 0 is its upper
        // face and a foot is at 0.095 as on flat ground.
        float above(HumanBone role) => Vector3.Dot(bone(control, role).Position - slope.Position, slope.Up) - 0.1f;
        Assert.Equal(0.14f, above(HumanBone.Hips), 0.02f);
        Assert.Equal(0.095f, above(HumanBone.LeftFoot), 0.02f);
        Assert.Equal(0.095f, above(HumanBone.RightFoot), 0.02f);
    }

    [Theory]
    [InlineData(0, 0, -85, "GetUpFromBack"), InlineData(0, 0, 85, "GetUpFromBelly"), InlineData(20, 1.5f, 0, null)]
    public void The_fallen_lie_still_and_whole_and_get_up_the_way_they_lie(float x, float y, float pitch, string getUp)
    {
        openField(Hills);
        var control = body(new(x, y, 3));
        var (ragdoll, animator) = (control.Get<VxRagdoll>(), control.Get<Animator>());
        var (hips, head, knee) = (bone(control, HumanBone.Hips), bone(control, HumanBone.Head), bone(control, HumanBone.LeftLowerLeg));
        // The knee's offset from its parent bone is the length of the thigh, which the fall must
        // not change.
        float thigh = knee.LocalPosition.Length();
        control.Get<Footing>().Enabled = false;         // without its push, and with his arms spread, he does not roll over
        animator.Play("TPose");
        Frames();
        control.Get<VxThirdPersonAI>().startRagdoll();
        // Posed after the ragdoll has started and 0.4 up, so that physics drops him from this
        // attitude.
        control.Object.SetPose(new(x, y + 0.4f, 3), Maths.Euler(pitch, 0, 0));
        wait(1);
        until(() => hips.Get<Body>().Sleeping, 15);
        Assert.Equal(thigh, knee.LocalPosition.Length(), 0.005f);
        foreach (var limb in new[] { hips, head, knee })
        {
            Assert.True(Physics.Ray(limb.Position, -Vector3.UnitY, out var floor, 5, Layers.Default));
            // Less than 0.03 would mean that a limb has sunk into the ground, more than 0.5 that
            // it hangs in the air.
            Assert.InRange(floor.Distance, 0.03f, 0.5f);
        }

        getUp ??= hips.Forward.Y > 0 ? "GetUpFromBack" : "GetUpFromBelly";          // on a slope he rolls
        var lay = head.Position;
        control.Get<Footing>().Enabled = true;
        ragdoll.RagdollOut();
        until(() => !ragdoll.IsRagdolled, 0.1f);
        Assert.True(animator.Current(0).Is(getUp));
        for (int i = 0; i < 90; i++)
        {
            // Early in the movement the head must still be near where it lay: he gets up from his
            // own pose and does not snap to the start of the clip.
            if (i == 15) Assert.InRange(Vector3.Distance(lay, head.Position), 0, 0.4f);
            var was = head.Position;
            control.Object.Turn(Vector3.UnitY, 3);          // as his mind does when it sees the enemy, who runs round him
            Frames();
            Assert.InRange(Vector3.Distance(was, head.Position), 0, 0.15f);
        }
        wait(0.3f);
        // Still getting up: the agent stays off and the time since getting up stays 0 until the
        // clip is done, which happens within the next 0.4 s.
        Assert.Equal((false, 0), (control.Get<NavAgent>().Enabled, ragdoll.timeSinceLastGetUp));
        wait(0.4f);
        Assert.True(control.Get<NavAgent>().OnMesh && animator.Current(0).Is("Grounded") && ragdoll.timeSinceLastGetUp > 0);
        Assert.InRange(head.Position.Y - control.Object.Position.Y, 1.35f, 1.6f);
    }

    [Fact]
    public void On_a_slope_most_are_still_within_two_seconds_and_all_fall_asleep()
    {
        openField(Hills);
        var fallen = Enumerable.Range(0, 9).Select(i => body(new(17.5f + i % 3 * 2.5f, 0, 0))).ToList();
        for (int i = 0; i < fallen.Count; i++)
        {
            float z = 1.5f + i / 3 * 2.2f;
            // The slope rises 0.47 per unit of z, so this is a little above its surface: for z =
            // 3.7 it gives about 2.24. The three columns and three rows keep the bodies apart.
            fallen[i].Get<VxThirdPersonAI>().setPosition(new(17.5f + i % 3 * 2.5f, z * 0.47f + 0.5f, z), true);
            fallen[i].Object.Turn(Vector3.UnitY, 40 * i);
        }
        Frames(5);
        fallen.ForEach(x => x.Get<VxThirdPersonAI>().startRagdoll());
        var hips = fallen.ConvertAll(x => bone(x, HumanBone.Hips).Get<Body>());
        // A copy, because those who come to rest are struck off while hips is still needed whole.
        var moving = hips.ToList();
        wait(1);
        for (int i = 0; i < 50; i++)
        {
            Frames();
            // Being slow once is enough to be struck off; with the second before, these 50 frames
            // make up the two seconds.
            moving.RemoveAll(x => x.Velocity.Length() < 0.1f);
        }
        Assert.InRange(moving.Count, 0, 2);
        until(() => hips.TrueForAll(x => x.Sleeping), 20);
        Assert.All(hips, x => Assert.Equal(Vector3.Zero, x.Velocity));          // or he would never get up
    }

    [Fact]
    public void A_fall_goes_the_same_way_whatever_was_played_before()
    {
        // Exact equality on purpose: the second fall begins after the first has left the clock
        // between physics steps, and openField has to wipe out that remainder.
        Assert.Equal(fall(), fall());

        static Vector3 fall()
        {
            openField(Hills);
            var control = body(new(20, 1.5f, 3));
            control.Get<VxThirdPersonAI>().startRagdoll();
            wait(2);
            var lies = bone(control, HumanBone.Head).Position;
            Frames(1, 0.013);           // ends between two physics steps
            return lies;
        }
    }

    [Fact]
    public void Struck_again_and_again_he_keeps_his_joints_and_his_magazine()
    {
        openField();
        var control = body(new(0, 0, 5));
        var magazine = control.curWeapon.Object.FindDeepChild("Clip");
        var seat = magazine.LocalPosition;
        control.Get<Animator>().Play("TorsoRifleReloadAim");
        wait(0.8f);
        // The reload clip must have taken the magazine off its seat, or finding it there at the
        // end would prove nothing.
        Assert.InRange(Vector3.Distance(seat, magazine.LocalPosition), 0.1f, 0.5f);
        for (int i = 0; i < 10; i++)
        {
            // Called again while he is already falling, which must not build the joints from the
            // bent pose or take the magazine's present place for its seat.
            control.Get<VxRagdoll>().RagdollIn();
            Frames(3);
        }
        wait(0.5f);
        var knee = bone(control, HumanBone.LeftLowerLeg).Get<CharacterJoint>();
        Assert.Equal((0, 130, 0, true), (knee.LowTwist, knee.HighTwist, knee.Swing1, knee.AutoAnchor));
        Assert.Equal(seat, magazine.LocalPosition);
    }

    [Fact]
    public void He_can_be_armed_before_he_is_there_and_loses_his_helmet_once()
    {
        openField();
        var control = Templates.Get("SoldierDefender").Clone(new(0, 0, 5), Quaternion.Identity).Get<VxThirdPersonControl>();
        // Switched off so that it does not hand him another weapon when he wakes; he is armed
        // while still inactive.
        control.Get<SetAIWeapon>().Enabled = false;
        control.setWeaponFromItemType(ItemType.WP_Pistol);
        var shield = new SceneObject("Shield").Add<Shield>();
        control.setShieldFromTemplate(shield);
        // Null leaves the shield he already has, as the check of curShield below shows.
        control.setShieldFromTemplate(null);
        control.Object.SetActive(true);
        Frames(2);
        Assert.True(control.hasGun() && !control.shouldReload() && control.curWeapon.owner && control.curShield.owner);
        Assert.Equal(1, control.curWeapon.Object.WorldScale.X, 0.001f);
        Assert.Equal(1, control.curShield.Object.WorldScale.X, 0.001f);

        control.bDoingReload = true;
        // Asking for a weapon he does not hold changes nothing; removing the right one also ends
        // the reload, while lastWeaponSet still remembers the pistol.
        Assert.False(control.removeWeaponIfActive(ItemType.WP_Assault));
        Assert.True(control.removeWeaponIfActive(ItemType.WP_Pistol));
        Assert.Equal((false, false, ItemType.WP_Pistol), (control.hasWeapon(), control.bDoingReload, control.lastWeaponSet));

        // Fetched first, since it can no longer be found under its tag once it has come off.
        var helmet = control.tagHelmet.Children[0];
        Assert.Equal((true, false), (control.popHelmet(), control.popHelmet()));
        wait(1);
        until(() => helmet.Get<Body>().Sleeping, 5);
        Assert.InRange(helmet.Position.Y, 0.05f, 0.2f);
    }

    [Theory]
    [InlineData("SoldierDefender"), InlineData("EarthElemental")]
    public void Every_action_ends_and_so_does_one_that_does_not_exist(string template)
    {
        openField();
        var control = body(new(0, 0, 5), template);
        (string State, int Layer, float Seconds)[] actions =
        [
            ("KickAttack", 0, 0.9f), ("StandingKick2", 0, 0.9f), ("TorsoRifleReloadAim", 1, 2.2f), ("TorsoTossGrenade", 1, 1.2f),
            ("PunchLeft", 1, 0.6f), ("PunchLeftMirr", 1, 0.6f), ("PunchRight2", 1, 0.6f), ("PunchRight3", 1, 0.6f),
            ("TorsoBlock_FistHands", 1, 1.4f), ("TorsoSwordOneHandCombo", 1, 0.8f), ("TorsoTwoHandedSwordAttack", 1, 0.8f),
            ("TorsoTwoHandedSwordSlash2", 1, 0.8f), ("Somersault", 0, 0),
        ];
        foreach (var (state, layer, seconds) in actions)
        {
            float start = Time.Now;
            control.Get<Animator>().CrossFade(state);
            until(() => control.AnimatorIsFinished(Animator.Hash(state), layer), 3);
            Assert.Equal(seconds, Time.Now - start, 0.03f);
        }
    }

    [Theory]
    [InlineData("Bip01 Pelvis", 1), InlineData("Bip01 Spine1", 0), InlineData("Bip01 R Hand", 0), InlineData("Bip01 L Calf", 0)]
    [InlineData("Bip01 Head", 0)]
    public void A_figure_that_lacks_a_bone_still_aims_falls_and_gets_up(string missing, int warnings)
    {
        openField();
        var o = Templates.Get("SoldierDefender").Clone(new(0, 0, 5), Quaternion.Identity);
        // Renamed before he wakes, so that a search for the bone by name finds nothing.
        o.FindDeepChild(missing).Name = "Other";
        o.SetActive(true);
        // Drops what waking him logged; only aiming, falling and getting up are counted.
        log.Clear();
        wait(0.2f);
        o.Get<VxThirdPersonControl>().aimAt(new(3, 3, 20));
        o.Get<VxThirdPersonAI>().startRagdoll();
        wait(6);
        Assert.Equal(warnings, log.Count(x => x.StartsWith("Warning") || x.StartsWith("Error")));
        Assert.False(o.Get<VxRagdoll>().IsRagdolled);
    }

    [Fact]
    public void The_dead_who_lie_behind_a_door_do_not_lock_the_player_in()
    {
        // A cell 1.1 wide, closed at z = 3.15, with a door leaf at z = 2 that is hinged on the
        // left and can swing up to 110 degrees one way.
        openField("""
            - {name: Left, position: [-0.75, 1.5, 2.5], scale: [0.4, 3, 3], static: true, components: [BoxCollider]}
            - {name: Right, position: [0.75, 1.5, 2.5], scale: [0.4, 3, 3], static: true, components: [BoxCollider]}
            - {name: End, position: [0, 1.5, 3.35], scale: [1.2, 3, 0.4], static: true, components: [BoxCollider]}
            - name: Leaf
              position: [-0.53, 1.05, 2]
              components:
              - Body
              - BoxCollider: {center: [0.52, 0, 0], size: [1.04, 2, 0.05]}
              - HingeJoint: {axis: [0, 1, 0], useLimits: true, min: -110, max: 0, collide: false}
              - Door

            """);
        for (int i = 0; i < 5; i++)
        {
            // All five fall on the same spot behind the leaf, each turned a further 90 degrees, so
            // that they pile up in different ways.
            var victim = soldier(new(0, 0, 2.6f), i * 90);
            Frames(3);
            victim.applyDamage(1_000_000, null, null, DamageType.Impact);
            wait(1.5f);
        }
        hold("W", 4);
        // DeltaAngle gives a signed angle, so a yaw read as 290 counts as 70 and not as far beyond
        // the limit.
        Assert.InRange(MathF.Abs(Maths.DeltaAngle(0, World.Find("Leaf").EulerAngles.Y)), 50, 120);
    }
}

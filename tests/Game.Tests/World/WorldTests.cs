/*
 * Puts doors, drawers, valves, targets and breakable props before the player and checks how they
 * answer to hands, tools, shots and blasts. putDoor and the inherited put place a thing, press or
 * a direct call sets it off, Frames lets the movement run, and the asserts read stages, angles,
 * health and what still exists. A destroyed object or component converts to false, which many
 * checks use. Settings are made before the action that they govern, and several before the first
 * frame, where a component takes up its starting values. The last tests cover how Interactionables
 * chooses what the use button reaches.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>What stands about in levels and answers the player: doors, targets, barrels, things that break.</summary>
public class WorldTests : LevelTest
{
    static InteractionableFurnitureDoor putDoor(Vector3 at)
    {
        var made = Templates.Get("Door").Clone(at, Quaternion.Identity);
        Frames(2);
        return made.GetBelow<InteractionableFurnitureDoor>(inactive: false);
    }

    /// <summary>
    /// The second press comes while the door is still turning: it is counted but does not reverse
    /// it. Once open, the door waits autoReturnTime and shuts behind the player, who has passed its
    /// place at z = 1.5.
    /// </summary>
    [Fact]
    public void A_door_opens_lets_the_player_through_and_closes_by_itself()
    {
        var door = putDoor(new(-0.5f, 0, 1.5f));
        door.autoReturnTime = 2;
        press(ButtonAction.Use);
        Frames(10);
        press(ButtonAction.Use);                                    // it goes on
        Assert.Equal((FurniturePartMoveStage.Opening, 2), (door.stage, door.statActivationCount));
        Frames(45);
        Assert.Equal(FurniturePartMoveStage.Open, door.stage);
        Assert.Equal(90, door.Object.EulerAngles.Y, 2);
        Input.Post(InputEvent.Down("W"));
        Frames(50);
        Input.Post(InputEvent.Up("W"));
        Assert.InRange(player.Object.Position.Z, 2.5f, 4);
        Frames(160);
        Assert.Equal(FurniturePartMoveStage.Closed, door.stage);
        // DeltaAngle gives the shorter way round, so an angle of 359.999 counts as nearly 0 and
        // not as a full turn.
        Assert.Equal(0, Maths.DeltaAngle(0, door.Object.EulerAngles.Y), 2);
    }

    /// <summary>
    /// The copy is made from a copy that stood at 40 and is itself set at 70, so an open angle of
    /// 90 on the first door must be 160 on this one. Cloning it while open must keep the closed
    /// angle as well: closing ends at 70.
    /// </summary>
    [Fact]
    public void The_copy_of_a_door_opens_and_closes_as_far_as_the_door()
    {
        var door = putDoor(new(0, 0, 1.5f));
        var turned = Templates.Get("Door").Clone(new(4, 0, 1.5f), Maths.Euler(0, 40, 0));
        Frames(2);
        var copy = turned.Clone(new(8, 0, 1.5f), Maths.Euler(0, 70, 0)).GetBelow<InteractionableFurnitureDoor>(inactive: false);
        Frames(2);
        door.startOpening();
        copy.startOpening();
        Frames(70);
        Assert.Equal(door.Object.EulerAngles.Y + 70, copy.Object.EulerAngles.Y, 0.1f);
        var open = copy.Clone();
        Frames(2);
        open.startClosing();
        Frames(70);
        Assert.Equal(70, open.Object.EulerAngles.Y, 0.1f);
    }

    /// <summary>
    /// Each row holds a label, a change to the door, the lines it must tell and whether it then
    /// opens. The water row also asks for a key, yet expects the water line alone, which fixes the
    /// order of the checks.
    /// </summary>
    public static readonly TheoryData<string, Action<InteractionableFurnitureDoor>, string[], bool> Locks = new()
    {
        { "nothing", _ => { }, [], true },
        { "water, before all else", x => (x.mustBeRemovedBeforeOpen, x.requiredKey) = (x.Add<WaterBlock>(), ItemType.Key_Red),
            ["This door is flooded. First you should get rid of the water."], false },
        { "rope", x => x.blockingRope = new SceneObject("Rope").Add<InteractionableDestroyableRope>(),
            ["This door is locked by rope."], false },
        { "hinges", x => x.bRequiresHingesSoaping = true, ["The hinges seems to be stuck.", "Find some way to oil them."], false },
        { "electric lock", x => (x.bEnabled, x.disabledHint) = (false, DisabledFurInteractionHint.ThisDoorRequiresElectricLock),
            ["It seems that this door has electric lock.", "You should enter it's password on the keypad."], false },
        { "empty slot", x => x.bCanMoveWithoutSlotFilling = false, [], false },
        { "missing key", x => x.requiredKey = ItemType.Key_Red,
            ["You need Key_Red in order to open or close this door.", "Key_Red won't be taken from you when opening or closing."], false },
        { "key", x => { x.requiredKey = ItemType.Key_Red; MovementControllerTarnwick.giveSafe(ItemType.Key_Red, 1); },
            ["You have used key Key_Red to open the door.", "(You still have key in the inventory.)"], true },
    };

    /// <summary>
    /// The door is tried twice, by the use button and then with null for the player. The label is
    /// handed to the first assert, so that a failure names its row.
    /// </summary>
    [Theory]
    [MemberData(nameof(Locks))]
    public void What_keeps_a_door_shut_is_said(string what, Action<InteractionableFurnitureDoor> setUp, string[] lines, bool opens)
    {
        var (door, other) = (putDoor(new(-0.5f, 0, 1.5f)), putDoor(new(5, 0, 1.5f)));
        setUp(door);
        door.triggerAlongWithMe.Add(other);
        Frames();
        press(ButtonAction.Use);
        Assert.True(lines.SequenceEqual(told()), what);
        Assert.Equal(opens, !door.isClosed());
        // A missing key holds back this door but not the one it triggers; the other obstacles stop
        // both.
        Assert.Equal(opens || what == "missing key", !other.isClosed());

        // Stage and inventory are put back, so that the second try starts from a closed door and
        // an empty-handed player. Water, rope, stuck hinges and the empty slot still hold it,
        // while the missing key and the electric lock do not.
        door.requiredKey = ItemType.Key_Red;
        player.clearInventory();
        door.stage = FurniturePartMoveStage.Closed;
        door.onPlayerInteraction(null);                             // a keypad needs no key and knows no electric lock
        Assert.Equal(opens || what is "missing key" or "electric lock", !door.isClosed());
    }

    /// <summary>
    /// Soap and bandage go in through the same melee hit, told apart by the tool's itemType. The
    /// soap is used up once the hinges are free.
    /// </summary>
    [Fact]
    public void Soap_frees_hinges_and_an_item_in_the_slot_opens()
    {
        var door = putDoor(new(-0.5f, 0, 1.5f));
        (door.bRequiresHingesSoaping, door.autoReturnTime) = (true, 3);
        door.specialSlotHolderOption.Add(ItemType.Bandage);
        player.addItem(ItemType.Soap, 1);
        var tool = new SceneObject("Tool").Add<Weapon>();
        tool.itemType = ItemType.Soap;
        for (int i = 0; i < 3; i++) door.onPlayerMeleeHit(player, tool, default);
        Assert.Equal((false, false), (door.bRequiresHingesSoaping, player.hasAny(ItemType.Soap)));
        tool.itemType = ItemType.Bandage;
        for (int i = 0; i < 2; i++) door.onPlayerMeleeHit(player, tool, default);
        Assert.Equal((ItemType.Bandage, FurniturePartMoveStage.Opening), (door.itemInSlot, door.stage));
        Assert.Equal(1, player.getTotalAmmo(ItemType.Bandage));
        // The 250 frames outlast opening and autoReturnTime together, yet the door stays open: a
        // filled slot keeps it from closing by itself. The shown item carries no PickupSimple, so
        // it cannot be collected as one.
        Frames(250);
        Assert.Equal(FurniturePartMoveStage.Open, door.stage);
        Assert.True(door.itemRender.Active && !door.itemRender.Get<PickupSimple>());
    }

    [Fact]
    public void Characters_find_the_closed_door_in_their_way()
    {
        var (near, far) = (putDoor(new(0, 0, 20)), putDoor(new(0, 0, 22)));
        // Asks from z = 19, one unit before the near door. Reach 5 finds it, reach 1 does not, and
        // a way along x misses it.
        InteractionableFurnitureDoor ahead(Vector3 way, float reach) =>
            InteractionableFurnitureDoor.findNearestClosedInDir(new(0, 1, 19), way, reach);
        Assert.Equal(near, ahead(Vector3.UnitZ, 5));
        Assert.False(ahead(Vector3.UnitX, 5));
        Assert.False(ahead(Vector3.UnitZ, 1));
        near.startOpening();
        // An opened door is passed over. The far door is found although the way points from it, so
        // a way and its opposite count alike here.
        Assert.Equal(far, ahead(-Vector3.UnitZ, 5));
    }

    [Fact]
    public void A_drawer_slides_along_its_own_axes_and_a_valve_shuts_off_the_gas()
    {
        var drawer = put<InteractionableFurnitureDrawer>(new(0, 1, 9), new(0.4f));
        // Turned by 90 degrees, the drawer's forward is the world's x, so openOfsForward carries
        // it from x = 0 to 0.5 and leaves z at 9.
        drawer.Object.EulerAngles = new(0, 90, 0);
        drawer.openOfsForward = 0.5f;
        var valve = put<InteractionableValve>(new(3, 1, 9), new(0.4f));
        valve.linkedFire = put<InteractionableFireToStopFromGasPipe>(new(5, 1, 9), new(1));
        var flame = valve.linkedFire.Get<Collider>();
        var roar = valve.linkedFire.Object.Add<AudioSource>();
        (roar.Clip, roar.Loop) = (Resources.Get<SoundClip>("Fire_Burning"), true);
        roar.Play();
        Frames(2);
        drawer.onPlayerInteraction(player);
        valve.onPlayerInteraction(player);
        // After 95 frames the valve is still turning and the fire burns; ten more bring it to 180,
        // and then flame and sound stop together. Turning back restores both, so neither may be
        // destroyed when it is shut off.
        Frames(95);
        Assert.Equal(FurniturePartMoveStage.Open, drawer.stage);
        Assert.Equal(new Vector3(0.5f, 1, 9), Vector3.Round(drawer.Object.Position * 1000) / 1000);
        Assert.True(flame.Enabled && roar.IsPlaying);
        Frames(10);
        Assert.Equal((180f, false, false), (valve.curAngle, flame.Enabled, roar.IsPlaying));
        valve.onPlayerInteraction(player);
        Frames(105);
        Assert.Equal((0f, true, true), (valve.curAngle, flame.Enabled, roar.IsPlaying));
    }

    [Fact]
    public void A_tap_fills_the_sink_as_it_was_left_last()
    {
        var stream = new SceneObject("Stream");
        var sink = new SceneObject("Sink");
        var water = new SceneObject("Water", sink) { LocalScale = new(0.5f) };
        var tap = new SceneObject("Tap");
        // The tap sleeps until stream and lake are set, so the controller does not start with
        // either missing.
        tap.SetActive(false);
        var valve = tap.Add<InteractionableValve>();
        // At this speed half a turn takes 0.18 s, so the 10 or 15 frames after each use are enough
        // for the valve but not for the sink.
        valve.angleSpeed = 1000;
        var source = tap.Add<InteractionWaterSourceController>();
        (source.stream, source.lake) = (stream, sink.Add<SinkWaterAnim>());
        tap.SetActive(true);
        Frames(20);
        Assert.False(stream.Active);
        valve.onPlayerInteraction(player);                          // while the sink still empties itself
        Frames(10);
        Assert.Equal((true, true), (stream.Active, water.LocalPosition.Y < -0.05f));
        Frames(100);
        Assert.Equal(0.5f, water.LocalScale.X, 0.01f);
        // One use before and three here make four, so the tap ends up off. Each use comes before
        // the sink has finished, and the last one must win: the water shrinks to 0.2 instead of
        // its full 0.5.
        for (int i = 0; i < 3; i++)                                 // off, on and off again
        {
            valve.onPlayerInteraction(player);
            Frames(15);
        }
        Frames(200);
        Assert.False(stream.Active);
        Assert.Equal(0.2f, water.LocalScale.X, 0.01f);
    }

    /// <summary>
    /// The prop starts with 100. Immunity stops bullets but not the bat, and a prop that asks for
    /// the fire axe ignores 100 points from a bat. At 0 the object is switched off.
    /// </summary>
    [Theory]
    [InlineData(false, ItemType.None, 40, ItemType.None, DamageType.Bullet, 60)]
    [InlineData(true, ItemType.None, 40, ItemType.None, DamageType.Bullet, 100)]
    [InlineData(true, ItemType.None, 40, ItemType.WP_BaseballBat, DamageType.Melee, 60)]
    [InlineData(false, ItemType.WP_FireAxe, 100, ItemType.WP_BaseballBat, DamageType.Melee, 100)]
    [InlineData(false, ItemType.WP_FireAxe, 100, ItemType.WP_FireAxe, DamageType.Melee, 0)]
    public void Props_take_only_the_damage_that_fits(bool immune, ItemType only, int damage, ItemType tool, DamageType type, int left)
    {
        var prop = put<DestroyableBase>(new(0, 1, 5), new(1));
        (prop.bImmuneBullet, prop.acceptOnlyDamageFromItemOfType) = (immune, only);
        Frames();
        prop.applyDamage(damage, tool, type);
        Assert.Equal((left, left > 0), (prop.health, prop.Object.Active));
    }

    /// <summary>
    /// No frame runs between the blow and the check, so the item is seen where it was put, 0.5
    /// above the prop, before it can fall.
    /// </summary>
    [Fact]
    public void A_broken_prop_leaves_what_it_held()
    {
        var box = put<DestroyableBase>(new(0, 1, 5), new(1));
        box.spawnItemTypeList = box.Add<ItemTypeList>();
        box.spawnItemTypeList.types = [ItemType.Bandage];
        Frames();
        box.applyDamage(100, ItemType.None, DamageType.Melee);
        var item = Assert.Single(World.All<PickupSimple>());
        Assert.Equal((ItemType.Bandage, new Vector3(0, 1.5f, 5)), (item.type, item.Object.Position));
    }

    /// <summary>
    /// The contents are left to chance, hence the wide range: of 30 broken things neither none nor
    /// all may hold something. Both pickup classes are counted, since either may be what drops.
    /// </summary>
    [Theory, InlineData("Crate"), InlineData("Cask"), InlineData("Great_Jar"), InlineData("Locker")]
    public void Some_of_the_things_that_break_held_something_useful(string template)
    {
        for (int i = 0; i < 30; i++)
        {
            var thing = Templates.Get(template).Clone(new(0, 0, 6), Quaternion.Identity);
            Frames();
            thing.GetBelow<DestroyableBase>(inactive: false).applyDamage(200, ItemType.None, DamageType.Melee);
        }
        Assert.InRange(World.All<PickupSimple>().Count + World.All<Pickup>().Count, 5, 25);
    }

    [Fact]
    public void A_shot_crate_falls_to_pieces_that_do_not_stay_for_ever()
    {
        var lower = Templates.Get("Crate").Clone(new(0, 0, 6), Quaternion.Identity);
        var upper = Templates.Get("Crate").Clone(new(0, 0.9f, 6), Quaternion.Identity);
        Frames(100);
        Assert.Equal(0.9f, upper.Position.Y, 0.02f);
        // Two bullets of 25 break the crate. With it gone the upper one loses its support and
        // drops from 0.9 to the ground.
        for (int i = 0; i < 2; i++)
        {
            lower.Get<DestroyableBase>().onBulletHit(player, lower, null, 25, Vector3.UnitZ);
            Frames(2);
        }
        Assert.False(lower.Active);
        Assert.True(World.First<Rubble>().Object.Active);
        Frames(100);
        Assert.InRange(upper.Position.Y, -0.02f, 0.4f);            // it came down
        upper.Get<DestroyableBase>().applyDamage(50, ItemType.None, DamageType.Explosion);
        Assert.NotEmpty(World.All<Rubble>());
        // Rubble is there right after the break and has removed itself when these frames are over.
        Frames(1000);
        Assert.Empty(World.All<Rubble>());
    }

    /// <summary>
    /// The barrels stand 8 apart and only the first is set off, so the other two must be reached by
    /// their neighbours. The player at the origin is 20 away and keeps his health.
    /// </summary>
    [Fact]
    public void Barrels_chain_and_knock_targets_over_which_stand_up_again()
    {
        SceneObject barrel(float z) => Templates.Get("Barrel").Clone(new(0, 0, z), Quaternion.Identity);
        SceneObject[] barrels = [barrel(20), barrel(28), barrel(36)];
        var target = Templates.Get("Practice_Target").Clone(new(4, 0, 30), Quaternion.Identity).GetBelow<PracticeTarget>(inactive: false);
        Frames(20);
        // Taken after the target has settled and compared exactly at the end, so it must return to
        // the same pose and not just nearly upright.
        var standing = target.Object.Up.Y;
        barrels[0].Get<ExplosiveBarrelScript>().explode = true;
        Frames(60);
        Assert.All(barrels, x => Assert.False(x));
        Assert.Equal(100, player.curHealth);
        Assert.InRange(target.Object.Up.Y, -0.5f, 0.3f);
        Frames(300);
        Assert.Equal((standing, false), (target.Object.Up.Y, target.isHit));
    }

    /// <summary>
    /// startHealth is set before the frame in which the props take it over. The blast at z = 10
    /// uses up all 50 at a distance of 2, but takes 30 at 7, which leaves 20.
    /// </summary>
    [Fact]
    public void An_explosion_breaks_what_is_near_and_only_scratches_the_rest()
    {
        var (near, far) = (put<DestroyableBase>(new(0, 0, 12), new(1)), put<DestroyableBase>(new(0, 0, 17), new(1)));
        near.startHealth = far.startHealth = 50;
        Frames();
        ExplosionHelper.doExplosion(new(0, 0, 10), 10, player, null, 1, 350);
        Assert.Equal((0, false, 20, true), (near.health, near.Object.Active, far.health, far.Object.Active));
    }

    /// <summary>A lamp with a shade hangs from a beam that holds it in turn; the names are those of the joints that last.</summary>
    [Theory]
    [InlineData(JointBreakerMode.OnlyThisObjectJoints, true, "Shade Beam")]
    [InlineData(JointBreakerMode.OnlyJointsInChildren, false, "Beam")]
    [InlineData(JointBreakerMode.JointsInChildrenAndJointsReferencingThisRB, false, "Lamp")]
    [InlineData(JointBreakerMode.JointsInChildrenAndJointsReferencingThisRB, true, "Lamp Shade")]
    public void A_broken_prop_comes_off_its_joints(JointBreakerMode mode, bool leavesRoom, string left)
    {
        var room = new SceneObject("Room") { Position = new(0, 5, 9) };
        var lamp = new SceneObject("Lamp", room);
        var (shade, beam) = (new SceneObject("Shade", lamp), new SceneObject("Beam", room));
        foreach (var part in new[] { lamp, shade, beam }) part.Add<Body>().Kinematic = true;
        // The lamp's joint holds on to the beam, while those of shade and beam both hold on to the
        // lamp. These directions decide which joints each mode finds.
        foreach (var part in new[] { lamp, shade, beam }) part.Add<FixedJoint>().Connected = (part == lamp ? beam : lamp).Get<Body>();
        var prop = lamp.Add<DestroyableJointsBreaker>();
        (prop.mode, prop.clearParentOnDeath, prop.animToDestroyOnDeath) = (mode, leavesRoom, lamp.Add<BaseDestroyableAnimation>());
        Frames();
        // Health is still 0 here and the blow does nothing. With 50 set, the same blow breaks the
        // prop.
        prop.applyDamage(50, ItemType.None, DamageType.Explosion);
        Assert.Equal(room, lamp.Parent);                            // without health of its own it bears everything
        prop.health = 50;
        prop.applyDamage(50, ItemType.None, DamageType.Explosion);
        Frames();
        Assert.Equal(left, string.Join(' ', new[] { lamp, shade, beam }.Where(x => x.Get<FixedJoint>()).Select(x => x.Name)));
        Assert.Equal((leavesRoom ? null : room, false), (lamp.Parent, (bool)lamp.Get<BaseDestroyableAnimation>()));
        // The lamp and its child, the shade, are set free to fall; the beam, which is not below
        // the lamp, stays kinematic.
        Assert.Equal([false, false, true], new[] { lamp, shade, beam }.Select(x => x.Get<Body>().Kinematic));
    }

    /// <summary>
    /// The first bullet must not stir the sign at all, so its height is compared exactly. The
    /// second one brings it down.
    /// </summary>
    [Fact]
    public void Shots_bring_the_inns_sign_down()
    {
        var sign = Templates.Get("Inn_Sign").Clone(new(0, 4, 6), Quaternion.Identity);
        Frames(30);
        sign.Get<DestroyableBase>().applyDamage(25, ItemType.None, DamageType.Bullet);
        Frames(30);
        Assert.Equal(4, sign.Position.Y);
        sign.Get<DestroyableBase>().applyDamage(25, ItemType.None, DamageType.Bullet);
        Frames(100);
        Assert.InRange(sign.Position.Y, -4, 0);              // its origin is at the foot of the wall
    }

    [Fact]
    public void When_the_last_plank_is_gone_the_way_is_clear()
    {
        var (gate, barricade) = (new SceneObject("Gate"), new SceneObject("Barricade"));
        var wreck = new SceneObject("Wreck");
        wreck.SetActive(false);
        // Hides the inherited put inside this test: it takes an x within the barricade, whose
        // children the watcher counts.
        ChangeToTemplateOnDestroyed put(float x) =>
            new SceneObject("Plank", barricade) { LocalPosition = new(x, 0, 0) }.Add<ChangeToTemplateOnDestroyed>();
        ChangeToTemplateOnDestroyed[] planks = [put(0), put(1), put(2)];
        var watcher = barricade.Add<DeleteTargetWhenAllChildrenAreRemovedOrInactive>();
        (watcher.onChildChangeMessage, watcher.onDeleteMessage) = ("One less", "Open");
        watcher.tgsToDelete.Add(gate);
        Frames(2);
        // The gate must still stand before each blow. The first two planks give the message for a
        // change, the third gives the one for the removal and not both.
        foreach (var plank in planks)
        {
            Assert.True(gate);
            plank.pfb_destroyed = wreck;
            plank.applyDamage(100, ItemType.None, DamageType.Melee);
            Frames(2);
        }
        Assert.Equal(["One less", "One less", "Open"], told());
        // The wreck template is inactive and so is not counted; the three that are found are the
        // active copies. Names are compared by their beginning, as a copy may be named a little
        // differently.
        Assert.Equal((false, 3), ((bool)gate, Scenes.Active.Roots.Count(x => x.Name.StartsWith("Wreck") && x.Active)));
    }

    [Fact]
    public void A_street_lamp_stands_until_a_blast_knocks_it_loose()
    {
        // Its foot is at y = 2, so it would drop at once if it had a body. The blast gives it one,
        // and a height of at most 1.1 afterwards means that it has come down to the ground.
        var lamp = put<PropBreakForce>(new(0, 3, 12), new(0.2f, 2, 0.2f));
        Frames(20);
        Assert.Equal((3, false), (lamp.Object.Position.Y, (bool)lamp.Get<Body>()));
        ExplosionHelper.doExplosion(new(0, 1, 9), 10, player, null, 1, 350);
        Frames(60);
        Assert.Equal(100, lamp.Get<Body>().Mass);
        Assert.InRange(lamp.Object.Position.Y, 0, 1.1f);
    }

    /// <summary>
    /// The open leaf must leave him at least 0.25 clear, either to the right of it or short of its
    /// end. His height is checked too, for a push up or down would also get him out of the way.
    /// </summary>
    [Theory]
    [InlineData(0.2f, 0.9f)]
    [InlineData(0.45f, 0.6f)]
    public void Who_stands_in_the_way_of_a_door_is_pushed_aside(float x, float z)
    {
        var door = putDoor(new(-0.5f, 0, 1.5f));
        player.Object.Position = new(x, 1.25f, z);
        Frames(5);
        door.startOpening();
        Frames(80);
        var leaf = door.Get<Collider>().Bounds;                    // it stands along z now
        Assert.InRange(player.Object.Position.Y, 1.2f, 1.3f);
        var stand = player.Object.Position;
        Assert.True(stand.X > leaf.Max.X + 0.25f || stand.Z < leaf.Min.Z - 0.25f, $"{stand}");
    }

    [Fact]
    public void Bars_and_labels_float_above_their_owner_and_face_the_player()
    {
        Assert.False(HealthBar3DAsset.getInstance());
        Scenes.Add("Module_HealthBar3DAsset");
        Frames(2);
        var (bar, label) = (HealthBar3DAsset.getInstance(), AssetRef_Canvas3DArrow.getInstanceSafe());
        bar.setFrac(0.75f);
        // The bar's colour follows from the fraction f as (1 - f, f, 0), so three quarters give
        // (0.25, 0.75, 0).
        Assert.Equal((0.75f, new Color(0.25f, 0.75f, 0)), (bar.barImage.FillAmount, bar.barImage.Color));
        label.setText("Medic");
        (label.keepAbove, label.upOfs) = (put<DestroyableBase>(new(3, 1, 8), new(1)).Object, 2);
        player.rotation.Y = 70;
        // After the player has turned, label and bar must look the way the camera looks. The
        // label's height is its owner's 1 plus upOfs 2.
        Frames(2);
        Assert.Equal(new(3, 3, 8), label.Object.Position);
        var view = Camera.Main.Object.Forward;
        Assert.True(Vector3.Distance(label.Object.Forward, view) + Vector3.Distance(bar.Object.Forward, view) < 0.01f);
    }

    /// <summary>
    /// The limits are a distance below 2 and an angle of up to 45 degrees. The thing has no
    /// collider, so this search goes by its position.
    /// </summary>
    [Theory]
    [InlineData(1.99f, 0, true)]
    [InlineData(2, 0, false)]
    [InlineData(1, 45, true)]
    [InlineData(1, 46, false)]
    [InlineData(1, 180, false)]
    public void The_use_button_reaches_what_is_near_and_before_the_eyes(float distance, float aside, bool found)
    {
        var eyes = player.mainCamera.Object;
        var way = Vector3.Transform(new(0, 0, distance), Maths.Euler(0, aside, 0));
        var thing = new SceneObject("Thing") { Position = eyes.Position + way }.Add<TriggerUse>();
        Assert.Equal(found ? 1 : 0, Interactionables.updateInteractionablesSafe(player));
        // Destroying the thing must empty best at once, without another search or frame.
        DestroyNow(thing.Object);
        Assert.Null(Interactionables.best);
    }

    [Theory]
    [InlineData(1.4f, 0, true)]
    [InlineData(1.6f, 0, false)]
    [InlineData(1.4f, 20, false)]
    public void Some_editions_use_only_what_the_player_looks_straight_at(float distance, float aside, bool found)
    {
        var eyes = player.mainCamera.Object;
        // The box is 0.1 thick, so the added 0.05 puts its near face at the given distance, where
        // the ray meets it. At 20 degrees aside it is about half a unit off the line.
        put<TriggerUse>(eyes.Position + Vector3.Transform(new(0, 0, distance + 0.05f), Maths.Euler(0, aside, 0)), new(0.1f));
        Frames();
        Assert.Equal(found ? 1 : 0, Interactionables.Singleton.updateInteractionables_raycast(player));
    }

    /// <summary>
    /// The item at 2.5 beats the door at 1.9, so nearness alone does not decide. Once the item is
    /// blocked by an object that still exists, here the door, the choice falls back to the door.
    /// </summary>
    [Fact]
    public void What_reaches_out_farther_is_used_before_what_is_a_little_nearer()
    {
        var eye = player.mainCamera.Object.Position;
        var door = putDoor(eye + new Vector3(0, -1, 1.9f));
        var item = put<PickupSimple>(eye + new Vector3(0, 0, 2.5f), new(0.1f));
        Frames(2);
        Assert.Equal(item, Interactionables.best);
        item.mustBeRemovedBeforePickingUp = door.Object;
        Frames();
        Assert.Equal(door, Interactionables.best);
    }
}

/*
 * Puts the player on a bare floor, feeds him keys, button calls or damage, lets frames pass and
 * measures where he is, where he looks and what he holds. Input takes effect only as frames run,
 * so nearly every step is followed by some. Other stands in for friends and enemies: it does
 * nothing of its own and records what it is told. Many expected heights go back to 1.25, the
 * height of his position when he stands on the floor.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>How the player moves, what he carries, and how he stands among friends and enemies.</summary>
public class PlayerTests : FloorTest
{
    /// <summary>
    /// A combatant that only records: woken counts the wake-up calls, and goal keeps the last
    /// order, so a default goal means that none came.
    /// </summary>
    sealed class Other : AITargetBaseExt
    {
        public int woken;
        public Vector3 goal;

        /// <summary>
        /// Without this the view would not be drawn to it.
        /// </summary>
        public override bool canBeAutoAimTarget() => true;
        public override void wakeStatue() => woken++;
        public override void addBehaviourGoToPos(Vector3 p, bool bDebugDrawOrder) => goal = p;
    }

    static Other put(Vector3 at, AI_Team team)
    {
        var made = new SceneObject($"{team}") { Position = at }.Add<Other>();
        made.team = team;
        return made;
    }

    [Theory]
    [InlineData("W", 0, 3.55f)]
    [InlineData("S D", 3.55f, -3.55f)]
    [InlineData("W A", -3.55f, 3.55f)]
    [InlineData("D Sprint", 0, 4.96f)]              // straight ahead, whatever else is held
    public void One_key_gives_less_speed_than_two(string keys, float right, float ahead)
    {
        foreach (string key in keys.Split(' '))
            if (key == "Sprint") player.onKeyDown(ButtonAction.Sprint);
            else Input.Post(InputEvent.Down(key));
        // The first frames are left out of the measurement so that only steady speed counts.
        Frames(10);
        var from = player.Object.Position;
        Frames(50);
        player.onKeyUp(ButtonAction.Sprint);
        var way = player.Object.Position - from;
        Assert.Equal((right, ahead), (MathF.Round(way.X, 2), MathF.Round(way.Z, 2)));
    }

    [Fact]
    public void Jumps_need_ground_and_a_pause_and_the_ceiling_keeps_him_down()
    {
        float highest = 0;
        press(ButtonAction.Jump);
        for (int i = 0; i < 30; i++)
        {
            Frames();
            highest = Math.Max(highest, player.Object.Position.Y);
            player.onKeyDown(ButtonAction.Jump);                    // in the air it is used up
        }
        // Standing is 1.25, so one jump rises a little over a metre. A second jump in the air
        // would break the upper limit.
        Assert.InRange(highest, 2.3f, 2.6f);
        player.onKeyUp(ButtonAction.Jump);
        Frames(60);

        press(ButtonAction.Crouch);
        Frames(3);
        // Its underside is at 1.4 - 0.1 = 1.3, low enough to keep him from standing up but not
        // from crouching.
        var ceiling = new SceneObject("Ceiling") { Position = new(0, 1.4f, 0) }.Add<BoxCollider>();
        ceiling.Size = new(3, 0.2f, 3);
        Frames();
        // This asks him to stand up; he stays crouched because of the ceiling.
        press(ButtonAction.Crouch);
        Frames(3);
        Assert.True(player.bCrouched);
        Destroy(ceiling.Object);
        Frames();
        press(ButtonAction.Crouch);
        Frames(3);
        Assert.False(player.bCrouched);
        Assert.Equal(1.25f, player.Object.Position.Y, 0.02f);
    }

    [Theory]
    [InlineData(-0.5f)]
    [InlineData(0.5f)]
    public void His_view_glides_when_he_crouches_and_when_he_stands_up(float way)
    {
        // To stand up he has to be crouched first, with time for that glide to end before the
        // height is taken.
        if (way > 0) press(ButtonAction.Crouch, 0.5f);
        float before = player.eyes.Object.Position.Y, last = before;
        player.onKeyDown(ButtonAction.Crouch);
        for (int i = 0; i < 20; i++)
        {
            Frames();
            // At most 0.1 a frame, so the whole way takes at least five frames instead of one
            // jump.
            Assert.InRange(MathF.Abs(player.eyes.Object.Position.Y - last), 0, 0.1f);
            last = player.eyes.Object.Position.Y;
        }
        Assert.Equal(before + way, last, 0.02f);
    }

    [Fact]
    public void He_flies_where_he_looks_hangs_still_without_a_key_and_falls_when_he_dies()
    {
        press(ButtonAction.Fly);
        // A negative X looks up. At 45 degrees he must gain as much height as ground, which is
        // compared below.
        player.rotation = new(-45, 0);
        Frames();
        Input.Post(InputEvent.Down("W"));
        Frames(50);
        Input.Post(InputEvent.Up("W"));
        // Two frames let the released key take effect before the resting place is noted.
        Frames(2);
        var up = player.Object.Position;
        Assert.InRange(up.Y, 2, 20);
        Assert.Equal(up.Z, up.Y - 1.25f, 0.3f);
        Frames(50);
        Assert.Equal(0, Vector3.Distance(up, player.Object.Position), 0.05f);
        // Far more than his health, so that he dies in the air and has to drop to the floor.
        player.applyDamage(1000, null, null, DamageType.Bullet);
        Frames(150);
        Assert.InRange(player.Object.Position.Y, 0, 1.3f);
        player.respawnPlayer();
        Frames(150);
        // Coming back also ends the flying; otherwise he would not stand at 1.25.
        Assert.Equal((false, 1.25f), (player.isFlying(), MathF.Round(player.Object.Position.Y, 2)));
    }

    [Theory]
    [InlineData(30, AI_Team.Zombies, 30)]
    [InlineData(40, AI_Team.Zombies, 0)]
    [InlineData(30, AI_Team.Survivors, 0)]
    [InlineData(30, AI_Team.Survivors, 30, ProjectName.ProjVantor)]
    [InlineData(30, AI_Team.Survivors, 30, ProjectName.ProjPellan, AutoAimMode.Forced)]
    public void The_view_turns_towards_enemies_near_its_middle(
        float angle, AI_Team team, float yaw, ProjectName edition = ProjectName.ProjPellan, AutoAimMode mode = AutoAimMode.Default)
    {
        player.setAutoAimMode(mode);
        CurrentProjectName.current = edition;
        put(player.mainCamera.Object.Position + Vector3.Transform(new(0, 0, 10), Maths.Euler(0, angle, 0)), team);
        // The view turns over many frames, so the end of the turn is awaited.
        Frames(100);
        Assert.Equal(yaw, player.rotation.Y, 1f);
    }

    [Theory]
    [InlineData(29, 20)]
    [InlineData(31, 0)]
    public void Only_an_enemy_near_by_draws_his_view_off_what_he_could_take(float distance, float yaw)
    {
        var eye = player.mainCamera.Object.Position;
        // Close ahead and a little below the eye, where he could pick it up.
        put<PickupSimple>(eye + new Vector3(0, -0.5f, 1.2f), new(0.1f));
        put(eye + Vector3.Transform(new(0, 0, distance), Maths.Euler(0, 20, 0)), AI_Team.Zombies);
        Frames(100);
        Assert.Equal(yaw, player.rotation.Y, 1f);
    }

    /// <summary>
    /// Each row has what is added, the kind and number asked for, the number really taken, and the
    /// slots left. For the two Glocks, 5 takes 3 from the first clip and 2 from the second, leaving
    /// 0 and 2. An empty gun keeps its slot, while other things vanish at zero, the medkit
    /// included. Adding None makes no slot.
    /// </summary>
    public static readonly TheoryData<(ItemType type, int count)[], ItemType, int, int, string> Taken = new()
    {
        { [(ItemType.Grenade, 2), (ItemType.Grenade, 3)], ItemType.Grenade, 1, 1, "Grenade 4" },
        { [(ItemType.AmmoPistol, 10)], ItemType.AmmoPistol, 10, 10, "" },
        { [(ItemType.WP_Glock, 3), (ItemType.WP_Glock, 4)], ItemType.WP_Glock, 5, 5, "WP_Glock 0, WP_Glock 2" },
        { [(ItemType.WP_MedKit, 1), (ItemType.Bandage, 3)], ItemType.WP_MedKit, 1, 1, "Bandage 3" },
        { [(ItemType.Bandage, 3)], ItemType.Bandage, 4, 3, "" },
        { [(ItemType.None, 3), (ItemType.Bandage, 3)], ItemType.Nails, 1, 0, "Bandage 3" },
    };

    [Theory]
    [MemberData(nameof(Taken))]
    public void Guns_keep_their_own_clips_and_everything_else_is_merged(
        (ItemType type, int count)[] added, ItemType kind, int wanted, int taken, string left)
    {
        var inventory = new SimpleInventory();
        foreach (var (type, count) in added) inventory.addItem(type, count);
        Assert.Equal(taken, inventory.takeAmmo(kind, wanted));
        Assert.Equal(left, string.Join(", ", inventory.slots));
        // What is left must survive writing and reading, empty clips included.
        var file = new MemoryStream();
        inventory.writeTo(new BinaryWriter(file));
        file.Position = 0;
        var read = new SimpleInventory();
        read.readFrom(new BinaryReader(file));
        Assert.Equal(left, string.Join(", ", read.slots));
    }

    [Fact]
    public void Weapons_are_scrolled_round_and_the_dead_hold_none()
    {
        player.addItem(ItemType.WP_Assault, 30);
        player.addItem(ItemType.WP_UMP45, 25);
        Frames(40);
        // Waits long enough for the change of weapon to be finished before asking for the active
        // one.
        ItemType next(ButtonAction button)
        {
            press(button);
            Frames(60);
            return player.getActiveWeapon();
        }
        // He begins with the pistol, so going back wraps round to the last weapon and going on
        // wraps to the pistol again.
        Assert.Equal([ItemType.WP_UMP45, ItemType.WP_Pistol, ItemType.WP_Assault],
            [next(ButtonAction.PrevWeapon), next(ButtonAction.NextWeapon), next(ButtonAction.NextWeapon)]);
        player.applyDamage(1000, null, null, DamageType.Melee);
        // A second blow to a dead man must not count as another death.
        player.applyDamage(1000, null, null, DamageType.Melee);
        Assert.Equal((0, 1, false), (player.curHealth, player.deaths, player.bIsAlive));
        press(ButtonAction.Heal);
        Assert.False(player.bIsAlive);
        player.respawnPlayer();
        // The assault rifle and the UMP45 are gone: coming back gives the starting set, not what
        // he carried.
        Assert.Equal("WP_Pistol 12, AmmoPistol 64, Bandage 2", string.Join(", ", player.inv.slots));
        player.applyDamage(60, null, null, DamageType.Melee);
        // Down to 40, then one of the two bandages brings him back to 100.
        press(ButtonAction.Heal);
        Assert.Equal((100, 1), (player.curHealth, player.getTotalAmmo(ItemType.Bandage)));
    }

    [Fact]
    public void Combatants_are_counted_and_found_by_team_and_distance()
    {
        var (near, edge, fallen) = (put(new(0, 0, 50), AI_Team.Reds), put(new(0, 0, 60), AI_Team.Reds), put(new(0, 0, 55), AI_Team.Police));
        fallen.bIsAlive = false;
        // Dead and switched off, so that the counts below can differ.
        fallen.Object.SetActive(false);
        // The three alive are near, edge and the player. The fallen one is missing from the count
        // of all dead because he is switched off, yet his team's count has him.
        Assert.Equal((3, 0), (AITargetBase.countAlive(), AITargetBase.countDead()));
        Assert.Equal((1, 2), (AITargetBase.countTeamDead(AI_Team.Police), AITargetBase.countTeam(AI_Team.Reds)));
        // The edge of the radius belongs to it here: 60 - 50 is exactly 10.
        Assert.Equal([near, edge], AITargetBase.getAliveInRadius(new(0, 0, 50), 10));
        AITargetBase.wakeNearbyStatues(new(0, 0, 50), 10);
        // For waking, the edge lies outside, but the dead one at distance 5 is still called.
        Assert.Equal((1, 0, 1), (near.woken, edge.woken, fallen.woken));
        // The team is found inside a longer text, whatever the case of its letters.
        near.setTeam("The CIVIL military");
        Assert.Equal(AI_Team.Civilian, near.team);
        Assert.True(TeamRelations.isNeutral(near.team, player) && TeamRelations.isEnemy(near.team, AI_Team.Police));
        // Without a killer the colour follows the team of the victim.
        Assert.Equal(Color.Red, TeamRelations.chooseKillColor(null, put(default, AI_Team.Survivors)));
        Assert.Equal(Color.Green, TeamRelations.chooseKillColor(null, edge));
    }

    [Fact]
    public void Helpers_without_a_player_at_hand_arm_him_hurt_him_and_list_what_he_has()
    {
        MovementControllerTarnwick.giveSafeWeaponWithFullClip(ItemType.WP_Assault);
        MovementControllerTarnwick.giveAmmoForSafe(ItemType.WP_Assault, 7);
        MovementControllerTarnwick.applyDamageSafe(30);
        // The rifle was given but not drawn, so the ammunition asked for is still that of the
        // pistol.
        Assert.Equal((70, ItemType.AmmoPistol), (player.curHealth, MovementControllerTarnwick.getAmmoTypeForHandsWeaponSafe()));

        // Cleared so that the lines below can only come from these four calls.
        log.Clear();
        MovementControllerTarnwick.listPlayerInventorySafe();
        MovementControllerTarnwick.printCurrentWeaponInfoSafe();
        player.fPrintWeapons();
        player.fPrintInventory();
        // Slots count from 0: pistol, its ammunition and bandages come first, so the rifle is 3 of
        // 5.
        string[] lines =
        [
            "Inventory has 5 slots.",
            $"[3/5] Item WP_Assault count {ItemDef.getWeaponClipSize(ItemType.WP_Assault)}", "[4/5] Item AmmoAssault count 7",
            "WPN [1/2] WP_Assault", "Current weapon ItemType - WP_Pistol", "activeWeapons.Count = 2",
        ];
        Assert.All(lines, line => Assert.Contains(log, x => x.EndsWith(line)));
    }

    [Fact]
    public void Spawn_points_are_drawn_by_type_or_taken_far_away()
    {
        AttackerSpawn at(float x) => new SceneObject($"At {x}") { Position = new(x, 30, 0) }.Add<AttackerSpawn>();
        AttackerSpawn[] points = [at(0), at(10), at(20), at(30)];
        // The farthest point wins if it is beyond the least distance of 5; with 30 left out it is
        // the one at 20, and none reaches 100.
        Assert.Equal(points[3], Spawn.findFarthestSpawnOfType(Vector3.Zero, SpawnType.AttackerSpawn, 5, null));
        Assert.Equal(points[2], Spawn.findFarthestSpawnOfType(Vector3.Zero, SpawnType.AttackerSpawn, 5, [points[3]]));
        Assert.False(Spawn.findFarthestSpawnOfType(Vector3.Zero, SpawnType.AttackerSpawn, 100, null));
        Assert.Contains(Spawn.getRandomSpawnOfType(AI_Team.Attackers), points);
        Assert.True(Spawn.isAnySpawnFromTeamInRange(new(0, 30, 0), AI_Team.Attackers, 0.1f));
        // The nearest point is exactly 10 away, which here does not count as in range.
        Assert.False(Spawn.isAnySpawnFromTeamInRange(new(-10, 30, 0), AI_Team.Attackers, 10));
        // The point hangs at 30 and its floor is at 0; the 3 is the number of decimals compared.
        Assert.Equal(0, points[1].getTransform_DroppedToFloor().Y, 3);
    }

    [Fact]
    public void An_officer_sends_the_team_mate_before_him_where_he_looks()
    {
        var picker = new SceneObject("Picker").Add<UIControllerFindTargetPosition>();
        picker.targeter = new SceneObject("Marker");
        var (first, second) = (put(new(0, 1.5f, 3), AI_Team.Player), put(new(1, 1.5f, 3), AI_Team.Player));
        put(new(0, 1.5f, -3), AI_Team.Player);
        put(new(0, 1.5f, 2), AI_Team.Reds);
        Frames();
        // Being among team mates is not enough; nobody is chosen before the role is Officer.
        Assert.Null(MovementControllerTarnwick.commanding_lastBest);
        MapDef.curRole = MissionRole.Officer;
        Frames();
        // Neither the man behind him nor the nearer one of the Reds may be chosen.
        Assert.Equal(second, MovementControllerTarnwick.commanding_lastBest);
        // Looking 45 degrees down meets the floor as far ahead as the eye is high, hence the range
        // for Z below.
        player.rotation.X = 45;
        player.onOrder_GoTo();
        Frames(2);
        press(ButtonAction.OrderDeny);
        // A denied order ends the choosing and leaves the goal untouched.
        Assert.Equal((default, false), (second.goal, picker.bTargeting));
        player.onOrder_GoTo();
        Frames(2);
        press(ButtonAction.OrderAccept);
        Assert.Equal((default, false), (first.goal, picker.bTargeting));
        Assert.InRange(second.goal.Z, 1.4f, 1.9f);
        Assert.Equal(0, second.goal.Y, 2);
    }

    /// <summary>Each sound that others ask for by name is kept by an object of the base game.</summary>
    [Fact]
    public void All_that_he_can_hear_has_its_sound_and_without_him_nobody_minds()
    {
        // Finds the classes that derive directly from AudioRef<>, so a new one is checked without
        // being listed here. The static method is looked up on the base type, since reflection
        // does not find inherited statics by default.
        var kept = typeof(PlayerAudio).Assembly.GetTypes().Where(x => x.BaseType is { IsGenericType: true } parent
            && parent.GetGenericTypeDefinition() == typeof(AudioRef<>)).ToArray();
        Assert.NotEmpty(kept);
        Assert.All(kept, x => Assert.True(x.BaseType.GetMethod("getClipSafe").Invoke(null, null) is SoundClip, $"{x.Name} is silent"));

        // They are called without arguments, so a public static method ending in Safe that takes a
        // parameter would make this test fail.
        var sounds = typeof(PlayerAudio).GetMethods().Where(x => x.IsStatic && x.Name.EndsWith("Safe")).ToArray();
        foreach (var sound in sounds) sound.Invoke(null, null);
        DestroyNow(PlayerAudio.Singleton);
        // The same calls with no PlayerAudio left: an exception in one of them fails the test.
        foreach (var sound in sounds) sound.Invoke(null, null);
    }

    [Theory]
    [InlineData(DamageType.Bullet, true)]
    [InlineData(DamageType.Biting, true)]
    [InlineData(DamageType.Lava, false)]            // which has its own
    public void He_hears_what_hits_him(DamageType type, bool heard)
    {
        Audio.Open(silent: true);
        try
        {
            // Its own copy: what the device of another test has decoded is gone with that device.
            var clip = AudioRef_FleshHit.Singleton.clip = SoundClip.Read("FleshHit");
            while (clip.Buffer == 0) Frames();
            player.applyDamage(1, null, null, type);
            // The sound is spread over several frames, so the loudest sample of ten frames
            // decides.
            float loudest = 0;
            for (int i = 0; i < 10; i++)
            {
                Frames();
                foreach (float sample in Audio.Heard) loudest = Math.Max(loudest, sample);
            }
            Assert.Equal(heard, loudest > 0.1f);
        }
        finally { Audio.Close(); }
    }

    [Fact]
    public void What_the_mouse_did_in_a_vehicle_does_not_turn_him_afterwards()
    {
        // Set directly, without warping him, so that only the handling of the mouse is under test.
        player.curVeh = new SceneObject("Car").Add<DummyVehicle>();
        Input.Post(InputEvent.Move(new(500, 200)));
        Frames(5);
        player.curVeh = null;
        Frames(5);
        // The movement must be used up while he drives; kept until he is out, it would turn him
        // all at once.
        Assert.Equal(Vector2.Zero, player.rotation);
    }

    [Fact]
    public void Who_is_taken_dead_out_of_a_vehicle_still_sees_and_goes_on_with_his_weapon()
    {
        player.warpToVehicle(put<DummyVehicle>(new(0, 1, 9), new(2)));
        Frames(2);
        Assert.False(player.mainCamera.Object.Active);
        // He dies inside and is taken out dead; the camera that the vehicle had switched off must
        // come back all the same.
        player.applyDamage(1000, null, null, DamageType.Explosion);
        player.exitCurrentVehicle();
        Assert.True(player.mainCamera.Object.Active);
        player.revivePlayer();
        Frames(2);
        press(ButtonAction.Attack);
        // One shot from the full clip of 12 shows that the weapon works again.
        Assert.Equal(11, player.inv.slots[0].count);
    }

    [Fact]
    public void The_dead_lie_on_the_floor_and_come_back_exactly_at_the_spawn_point()
    {
        var point = new SceneObject("Start") { Position = new(5, 1.3f, 0), EulerAngles = new(0, 120, 0) }.Add<Spawn>();
        // A command below a spawn point that is switched off must not run; the bystander still
        // being there at the end proves it.
        var unwanted = new SceneObject("Switched off", point.Object);
        unwanted.SetActive(false);
        unwanted.Add<PlayerSpawnCommandRemoveAllAIs>();
        var bystander = put(new(0, 0, 30), AI_Team.Reds);
        player.applyDamage(1000, null, null, DamageType.Melee);
        Frames(75);
        // The camera of the dead is just above the floor.
        Assert.InRange(player.mainCamera.Object.Position.Y, 0.25f, 0.5f);
        player.respawnPlayer();
        // The eye is 0.4 above the spawn point, checked before a frame has passed.
        Assert.Equal(0, Vector3.Distance(point.Object.Position + new Vector3(0, 0.4f, 0), player.mainCamera.Object.Position), 0.05f);
        Assert.Equal(0, Maths.Angle(point.Object.Forward, player.mainCamera.Object.Forward), 0.1f);        // without waiting for a step
        Frames(2);
        // He was put at 1.3 and may settle to his standing height of 1.25.
        Assert.InRange(player.Object.Position.Y, 1.2f, 1.31f);
        Assert.True(bystander);
    }

    [Fact]
    public void A_wall_stops_him_ahead_in_the_air_too()
    {
        // One thick around 3.5, so its near face is at 3, and it reaches from the floor up to 10.
        put<DummyVehicle>(new(0, 5, 3.5f), new(20, 10, 1));
        press(ButtonAction.Fly);
        Input.Post(InputEvent.Down("W"));
        Frames(200);
        press(ButtonAction.Fly);
        // Measured from the near face: he stops just short of it, even after 200 frames of
        // pushing.
        Assert.InRange(3 - player.Object.Position.Z, 0.5f, 0.7f);
    }
}

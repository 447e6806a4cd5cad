/*
 * Plays the training map and feeds it input events as keys, mouse and fingers would, then looks at
 * the player, the held-key flags of PlayerInputListener, the windows and PauseState. The
 * constructor starts the map and keeps references to its player and interface, which die with the
 * scene. Posted events need frames to take effect, so Press and Click run some after posting.
 * Tests of single displays skip the input and call the display directly.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>Keys, mouse and fingers on the play interface of the training map.</summary>
public class HudTests : GameTest
{
    /// <summary>
    /// A target with nothing added, to stand for other people on the radar and in the scores.
    /// </summary>
    sealed class Dummy : AITargetBaseExt;

    /// <summary>
    /// Belongs to the scene loaded by the constructor. Once that scene is gone the reference
    /// converts to false, which tests use to tell a reloaded map from the old one.
    /// </summary>
    readonly MovementControllerTarnwick player;
    readonly UICanvasMobile hud;

    public HudTests()
    {
        Play("Map_Training");
        Frames(60);
        (player, hud) = (MovementControllerTarnwick.Singleton, UICanvasMobile.Singleton);
    }

    /// <summary>
    /// The key is down for the given frames, and two more after the release let its effect show.
    /// </summary>
    static void Press(string key, int frames = 2)
    {
        Input.Post(InputEvent.Down(key));
        Frames(frames);
        Input.Post(InputEvent.Up(key));
        Frames(2);
    }

    /// <summary>
    /// Works by position: the pointer goes to the middle of the element and the mouse button is
    /// pressed there. A hidden element fails at once with its path, where the press would otherwise
    /// go astray.
    /// </summary>
    static void Click(SceneObject element)
    {
        Assert.True(element.Active, $"{element.Path} is hidden");
        Input.Post(InputEvent.Pointer(element.UiRect.Center));
        Press("MouseLeft", 1);
    }

    static SceneObject Element(string name) => World.Find(name);

    /// <summary>
    /// A cell may be empty, so its item is tested before its type. The result is null when the grid
    /// does not show the type.
    /// </summary>
    static UIGridItem CellOf(UIItemGrid grid, ItemType type) => grid.items.Find(cell => cell.itemDef && cell.itemDef.type == type);

    [Fact]
    public void Every_key_reaches_the_player()
    {
        player.addItem(ItemType.Grenade, 2);
        player.addItem(ItemType.WP_Assault, 30);
        Assert.True(Input.CursorLocked);
        // Both are needed later: the rounds to count a single shot, the weapon to see that the
        // wheel changed it.
        int rounds = player.inv.slots[0].count, weapon = player.curWeaponIndex;

        Press("MouseLeft");
        Assert.Equal(rounds - 1, player.inv.slots[0].count);
        Frames(20);
        Press("R");
        Assert.Equal(WeaponState.Reloading, NewHandsTarnwick.Singleton.wpState);
        Frames(200);
        Press("MouseRight");
        // Aiming is switched by a press, not held: one press turns it on, the next turns it off.
        Assert.True(PlayerInputListener.bAim);
        Press("MouseRight");
        Assert.False(PlayerInputListener.bAim);
        Press("C");
        Assert.True(player.isCrouched());
        Press("C");
        Frames(20);
        // Measured only after he has stood up again, or rising from the crouch could pass for a
        // jump.
        float height = player.Object.Position.Y;
        Press("Space", 8);
        Assert.True(player.Object.Position.Y > height + 0.1f);
        Frames(60);
        // Sprinting lasts as long as the key is down, so press and release are posted separately.
        Input.Post(InputEvent.Down("Shift"));
        Frames(2);
        Assert.True(player.isSprinting());
        Input.Post(InputEvent.Up("Shift"));
        Frames(2);
        Assert.False(player.isSprinting());
        // Gives the bandage something to heal.
        player.applyDamage(50, null, null, DamageType.Bullet);
        int bandages = player.getTotalAmmo(ItemType.Bandage);
        Press("H");
        Assert.Equal(bandages - 1, player.getTotalAmmo(ItemType.Bandage));
        Press("G");
        // Of the two grenades one is left, in the inventory as well as on the display.
        Assert.Equal((1, "1"), (player.getTotalAmmo(ItemType.Grenade), hud.txtGrenadesCount.Value));
        Frames(200);
        Input.Post(InputEvent.Wheel(-1));
        Frames(2);
        Assert.NotEqual(weapon, player.curWeaponIndex);
        Press("I");
        Assert.True(hud.invMenu.Object.Active);
        Press("I");
        Assert.False(hud.invMenu.Object.Active);
    }

    [Fact]
    public void Escape_closes_the_topmost_window_and_opens_the_menu_when_there_is_none()
    {
        var options = UICanvasOptions.Singleton.options.Object;
        var pause = hud.pauseMenu.Object;
        Press("Escape");
        Assert.True(pause.Active && PauseState.bPaused && !Input.CursorLocked);
        // Options open on top of the pause menu, so the next Escape must close them and leave the
        // menu.
        Click(Element("btOptions"));
        Assert.True(options.Active);
        Press("Escape");
        Assert.True(pause.Active && !options.Active);
        Click(Element("btQuit"));
        Assert.Equal(MsgBoxType.GoToMenu, MessageBoxYesNoAd.Singleton.type);
        Press("Escape");
        Assert.True(pause.Active && !MessageBoxYesNoAd.isVisible());
        Click(Element("btResume"));
        Assert.False(pause.Active || PauseState.bPaused);
        Assert.True(Input.CursorLocked);

        // The question comes with the shop open behind it.
        MapDef.Singleton.showGetStartingBonusDialog();
        Frames(2);
        Press("Escape");                // No, which also closes the shop behind the question
        Assert.False(hud.shopMenu.Object.Active || PauseState.bPaused);
        Assert.False(player.hasAny(ItemType.WP_Assault));
        Assert.Equal("Map_Training", Scenes.Active.Name);

        // Stands for a film watched to its end, which brings one full clip; the refusal above
        // brought no rifle at all.
        MapDef.Singleton.adStartingHandler(MyAdResult.Finished);
        Assert.Equal(ItemDef.getWeaponClipSize(ItemType.WP_Assault), player.getTotalAmmo(ItemType.WP_Assault));
    }

    [Fact]
    public void Who_turns_to_another_program_finds_the_game_paused_and_no_menu_behind_a_film()
    {
        MapDef.bGameReady = false;
        Window.Leave();                 // while it still loads
        Frames(2);
        // The pause has to wait while the map isn't ready, but it is not forgotten: it comes as
        // soon as the flag is set.
        Assert.False(PauseState.bPaused);
        MapDef.bGameReady = true;
        Frames(2);
        Assert.True(PauseState.bPaused);
        Window.Return();
        Press("Escape");
        CinematicManager.ensureAllocated();
        // Interface mode off, as during a film. Unlike the loading above, leaving now must not
        // bring a pause afterwards.
        CinematicManager.Singleton.setUIMode(false);
        Window.Leave();
        Frames(2);
        Window.Return();
        CinematicManager.Singleton.setUIMode(true);
        Frames(2);
        Assert.False(PauseState.bPaused);
    }

    [Fact]
    public void The_window_of_the_guide_pauses_any_map_and_is_closed_by_a_click()
    {
        string guide = File.ReadAllText(Path.Combine(Content.Folder, "../docs/interface.md"));
        // Takes the first fenced block after the Windows heading and drops its language tag, the
        // first 5 characters. The example in the guide is thus run as written, and an edit there
        // can fail this test.
        SceneFiles.Add("Guide", "objects:\n" + guide.Split("## Windows")[1].Split("```")[1]["yaml\n".Length..]);
        Scenes.Add("Guide");
        Frames(3);
        var window = World.First<UICredits>().Object;
        Assert.Equal((true, false), (PauseState.bPaused, Input.CursorLocked));
        Click(window.GetBelow<Button>(false).Object);
        Assert.Equal((false, false, true), (window.Active, PauseState.bPaused, Input.CursorLocked));
    }

    [Fact]
    public void A_window_keeps_the_keys_from_the_player_and_lets_go_of_held_ones()
    {
        player.addItem(ItemType.WP_Assault, 30);
        // Not released before the menu opens; the menu itself has to let go of it.
        Input.Post(InputEvent.Down("Shift"));
        Frames(2);
        Press("Escape");
        Assert.False(PlayerInputListener.bSprintHeld);
        int weapon = player.curWeaponIndex, rounds = player.inv.slots[0].count;
        // Each of these would do something in play: crouch, reload, throw, open the inventory,
        // change weapon, aim or fire.
        foreach (string key in new[] { "C", "R", "G", "I", "2", "MouseRight", "MouseLeft" }) Press(key);
        Press("Escape");
        // Time for a key that was merely put off to show its effect after the menu has closed.
        Frames(20);
        Assert.Equal((false, false), (player.isCrouched(), PlayerInputListener.bAim));
        Assert.Equal((weapon, rounds), (player.curWeaponIndex, player.inv.slots[0].count));
        Assert.False(hud.invMenu.Object.Active);
    }

    [Fact]
    public void A_button_that_is_hidden_while_held_lets_go()
    {
        // No release is posted, so only hiding the button can clear the flag.
        Input.Post(InputEvent.Down("MouseLeft"));
        Frames(2);
        Assert.True(PlayerInputListener.bFireHeld);
        UICanvasMobile.setModeSafe(UICanvasMode.Car, null);
        // No frame runs in between: the change of mode must let go at once.
        Assert.False(PlayerInputListener.bFireHeld);
        bool[] shown = [hud.walkSpecificButtons[0].Active, hud.btnSmartBrake.Object.Active, hud.btnMission.Object.Active];
        Assert.Equal([false, true, false], shown);

        Input.Post(InputEvent.Down("Shift"));
        Frames(2);
        UICanvasMobile.setRunButtonVisibleSafe(false);
        // The change to the car hid the fire buttons along with the others for walking, so they
        // are brought back explicitly.
        hud.showFireButtons();
        Assert.Equal((false, true), (PlayerInputListener.bSprintHeld, hud.btnFireB.Object.Active));
    }

    [Fact]
    public void The_pause_menu_heals_loads_and_begins_anew()
    {
        player.applyDamage(60, null, null, DamageType.Impact);
        // Hint and load are made visible first, because Click refuses a hidden button.
        hud.pauseMenu.setButtonHintVisible(true);
        hud.pauseMenu.setButtonLoadVisible(true);
        Press("Escape");
        Click(Element("btHint"));               // has nothing to tell
        Click(Element("btHeal"));
        Click(MessageBoxYesNoAd.Singleton.btnYes);
        Assert.Equal(100, player.curHealth);
        Click(Element("btLoad"));
        Assert.True(UISaveSlots.Singleton.Object.Active);
        // Closes the save slots, so that the pause menu can be clicked again.
        Press("Escape");
        Click(Element("btRestart"));
        Frames(5);
        // The scene has the same name as before; that the old player is gone proves it was loaded
        // anew.
        Assert.Equal(("Map_Training", false), (Scenes.Active.Name, (bool)player));
    }

    [Theory]
    [InlineData("btnYes", "Map_Training")]
    [InlineData("btnNo", "MainMenu_Pellan")]
    public void The_figures_of_a_game_lead_to_another_try_or_to_the_menu(string answer, string scene)
    {
        UIGameStatsWindow.Singleton.showGameStatsWindow();
        Frames(2);
        Rng.Seed(1);                            // one press in ten only asks for an advertisement
        // Both ways raise a question, and its button is the one clicked next.
        if (answer == "btnYes") Click(Element("btnContinue"));
        else Press("Escape");
        Click(Element(answer));
        Frames(40);
        Assert.Equal((scene, false), (Scenes.Active.Name, (bool)player));
    }

    [Fact]
    public void The_weapon_in_hand_keeps_its_right_number_when_one_before_it_is_gone()
    {
        // The bomb comes before the rifle in the list, so using it up moves the rifle one place
        // down while it is in hand.
        player.addItem(ItemType.WP_Bomb_OldTimer, 1);
        player.addItem(ItemType.WP_Assault, 30);
        player.activateWeapon(ItemType.WP_Assault);
        Frames(120);
        player.takeAmmo(ItemType.WP_Bomb_OldTimer, 1);
        Frames(2);
        int weapons = player.activeWeapons.Count;
        // The rifle is the last weapon, so its number must equal the new count.
        Assert.Equal($"{weapons}/{weapons}  Assault rifle", UIWeaponState.Singleton.txtWeaponName.Value);

        player.clearInventory();
        // Two medkits with a rifle between them. When the first is used up, the rifle is at 0 and
        // the other kit at 1, shown as 2/2; an index left at 0 would give him the rifle.
        foreach (var type in (ItemType[])[ItemType.WP_MedKit, ItemType.WP_Assault, ItemType.WP_MedKit]) player.addItem(type, 1);
        player.activateWeapon(0);
        Frames(60);
        player.takeAmmo(ItemType.WP_MedKit, 1);         // he goes on with the other
        Frames(2);
        Assert.Equal((1, "2/2  Medkit"), (player.curWeaponIndex, UIWeaponState.Singleton.txtWeaponName.Value));
    }

    [Fact]
    public void Things_are_bought_with_coins_and_weapons_taken_in_hand_by_the_mouse()
    {
        Press("Escape");
        Click(Element("btShop"));
        var shop = hud.shopMenu;
        var rifle = CellOf(shop.invLeft, ItemType.WP_Assault);
        Assert.Equal(("40C", "30x"), (rifle.txtCount.Value, rifle.txtCountUpper.Value));
        Click(rifle.Object);
        Click(MessageBoxYesNoAd.Singleton.btnYes);
        // Without enough coins the answer Yes only brings a notice, and nothing is handed over.
        Assert.Equal((MsgBoxType.Info, false), (MessageBoxYesNoAd.Singleton.type, player.hasAny(ItemType.WP_Assault)));
        // Closes the notice but not the shop, whose rifle is clicked again below.
        Press("Escape");

        CoinsSystem.addCoins(100);
        Click(rifle.Object);
        Click(MessageBoxYesNoAd.Singleton.btnYes);
        // 100 coins less the price of 40.
        Assert.Equal(60, CoinsSystem.getTotal());
        // One purchase brings the 30 rounds shown on the cell and a further 150 as spare
        // ammunition.
        Assert.Equal((30, 150), (player.getTotalAmmo(ItemType.WP_Assault), player.getTotalAmmo(ItemType.AmmoAssault)));
        Click(CellOf(shop.invRight, ItemType.WP_Assault).Object);
        Assert.Equal(ItemType.WP_Assault, player.activeWeapons[player.curWeaponIndex].type);
        Assert.Equal((true, "Assault rifle"), (shop.Object.Active, shop.invRight.txtName.Value));
    }

    [Theory]
    [InlineData(0.8f)]
    [InlineData(1.5f)]
    public void The_wheel_reaches_the_last_ware_of_the_shop_at_any_scale(float scale)
    {
        Settings.setGUIScale(scale);
        Press("Escape");
        Click(Element("btShop"));
        // The last ware lies farthest down, so it shows whether the whole list can be scrolled.
        var (wares, last) = (hud.shopMenu.invLeft, ItemDef.getBuyableItemDefs()[^1]);
        // The pointer must rest on the list for the wheel to move it.
        Input.Post(InputEvent.Pointer(wares.Object.UiRect.Center));
        Frames(2);
        // Far more than the list is long, so it should stop at its end.
        Input.Post(InputEvent.Wheel(-40));
        Frames(30);
        CoinsSystem.addCoins(last.price);
        // The click goes to the place of the cell on the screen, so a ware still scrolled out of
        // the list can't be bought.
        Click(CellOf(wares, last.type).Object);
        Click(MessageBoxYesNoAd.Singleton.btnYes);
        Assert.True(player.hasAny(last.type));
    }

    [Fact]
    public void A_grid_shows_what_is_not_for_sale_too_and_is_emptied()
    {
        hud.fShowShopMenu();
        var grid = hud.shopMenu.invLeft;
        // The cup is not for sale, so the shop has no cell for it until the grid is told to show
        // everything.
        Assert.Null(CellOf(grid, ItemType.Gold_Cup));
        grid.showAllAvailableItems(bSkipVehicles: true);
        Assert.NotNull(CellOf(grid, ItemType.Gold_Cup));
        Assert.Null(CellOf(grid, ItemType.Veh_Tank));
        grid.hideItemByIndexSafe(1);
        // One past the last index, which must be ignored without an error.
        grid.hideItemByIndexSafe(grid.items.Count);
        // Only the middle cell is blank; hiding one does not move its neighbours up.
        Assert.Equal([true, false, true], grid.items.Take(3).Select(cell => cell.imgIcon.Enabled));
        grid.hideAllItems();
        Assert.All(grid.items, cell => Assert.False(cell.itemDef));
        Press("Escape");
        Assert.False(hud.shopMenu.Object.Active);
    }

    [Fact]
    public void The_inventory_grows_with_what_is_carried_and_forgets_what_is_gone()
    {
        // The counts run from 0 to 29, so an entry with a count of 0 must get a visible cell too.
        for (int i = 0; i < 30; i++) player.addItem(ItemType.WP_Pistol, i);
        Press("I");
        var cells = hud.invMenu.invMain.items;
        // Compared with the slots actually in use, as the starting equipment counts as well.
        Assert.Equal(player.inv.slots.Count, cells.Count);
        Assert.All(cells, cell => Assert.True(cell.imgIcon.Enabled));
        Press("Escape");
        player.clearInventory();
        player.addItem(ItemType.Bandage, 7);
        // The cells are the list fetched before, so this also shows that used cells are filled
        // again and the rest cleared.
        Press("I");
        Assert.Equal(("7", true), (cells[0].txtCount.Value, cells[0].imgIcon.Enabled));
        Assert.Equal(("", false), (cells[1].txtCount.Value, cells[1].imgIcon.Enabled));
    }

    [Fact]
    public void Thumbs_steer_and_look_by_swipes_joysticks_and_buttons()
    {
        Input.IsPhone = true;
        Frames(2);
        // One frame for each phase, so that a later phase does not overtake an earlier one.
        void Touch(int finger, TouchPhase phase, float x, float y)
        {
            Input.Post(InputEvent.Touch(finger, phase, new(x, y)));
            Frames();
        }
        // Two thumbs: the left one steers from where it came down, the right one turns the view.
        Touch(1, TouchPhase.Began, 500, 300);
        Touch(1, TouchPhase.Moved, 505, 300);
        // 5 pixels to the right of where the thumb came down give half of the full speed.
        Assert.Equal(new Vector2(0.5f, 0), hud.getMoveInput());
        Touch(1, TouchPhase.Moved, 530, 340);
        // The way is now (30, 40), 50 pixels long. It is shortened to length 1, which makes X 30 /
        // 50 = 0.6.
        Assert.Equal(0.6f, hud.getMoveInput().X, 0.001f);
        float yaw = player.rotation.Y;
        Touch(2, TouchPhase.Began, 700, 300);
        Touch(2, TouchPhase.Moved, 720, 300);
        Frames(3);
        // 20 pixels times 0.05 times the sensitivity; the thumb that steers must add nothing to
        // the turn.
        Assert.Equal(yaw + 20 * 0.05f * Settings.getSens(), player.rotation.Y, 0.01f);
        Touch(1, TouchPhase.Ended, 530, 340);
        Assert.Equal(Vector2.Zero, hud.getMoveInput());           // the second finger does not inherit the place of the first
        Touch(2, TouchPhase.Moved, 600, 300);
        Assert.Equal(Vector2.Zero, hud.getMoveInput());
        Touch(2, TouchPhase.Ended, 600, 300);

        var fire = Element("btnFireA").UiRect.Center;
        Touch(1, TouchPhase.Began, fire.X, fire.Y);
        Assert.True(PlayerInputListener.bFireHeld);
        Touch(1, TouchPhase.Ended, fire.X, fire.Y);
        Assert.False(PlayerInputListener.bFireHeld);

        // From here on a joystick on the screen takes the place of the free swipe.
        Settings.setModeMove(1);
        Frames(2);
        var stick = hud.leftJoystick.Object.UiRect;
        // Half the width times the world scale gives the radius in pixels, the unit in which
        // touches are posted.
        var (center, radius) = (stick.Center, stick.Size.X / 2 * stick.Object.WorldScale.X);
        Touch(1, TouchPhase.Began, center.X, center.Y);
        Touch(1, TouchPhase.Moved, center.X, center.Y + radius / 2);
        Assert.Equal(0.5f, hud.getMoveInput().Y, 0.01f);
        Touch(1, TouchPhase.Moved, center.X + 2 * radius, center.Y);
        // Twice the radius counts as a full push to the right, not as a double one.
        Assert.Equal(0, Vector2.Distance(Vector2.UnitX, hud.getMoveInput()), 0.001f);
        Assert.True(stick.Center.X > center.X);                    // the pad follows the thumb
        Touch(1, TouchPhase.Ended, center.X, center.Y);
        Assert.Equal(Vector2.Zero, hud.getMoveInput());
    }

    [Fact]
    public void The_radar_shows_who_is_near_and_where_the_next_one_is()
    {
        // Puts a dummy on the line of sight, level with the camera; a negative distance puts it
        // behind.
        Dummy Stand(float distance)
        {
            var eye = Camera.Main.Object;
            var o = new SceneObject("Dummy") { Position = eye.Position + eye.Forward.Flat().Normalized() * distance };
            return o.Add<Dummy>();
        }
        var radar = World.All<UIRadar>()[0];
        var (near, dead, far, farther) = (Stand(15), Stand(-30), Stand(40), Stand(50));
        dead.bIsAlive = false;
        Frames();
        UIRadarObject DotOf(Component who) => radar.objects.Find(dot => dot.target == who.Object);
        // Everybody stands straight ahead or behind, so X stays at 0 and only the height of the
        // dot differs.
        void Check(Component who, float up, Color color)
        {
            var dot = DotOf(who);
            Assert.Equal(0, dot.Object.UiRect.AnchoredPosition.X, 0.1f);
            Assert.Equal(up, dot.Object.UiRect.AnchoredPosition.Y, 0.1f);
            Assert.Equal(color, dot.img.Color);
        }
        // 30 metres are drawn as 25 units, so 15 become 12.5.
        Check(near, 12.5f, Color.Yellow);
        Check(dead, -25, Color.Black);
        // At 40 he is beyond the range, so his dot is held at the distance for 32, about 26.7
        // units, and turns red. Only the nearest of those beyond gets such a dot, hence none for
        // the one at 50.
        Check(far, 25 * 32 / 30f, Color.Red);
        Assert.Null(DotOf(farther));

        near.Object.Position += new Vector3(0, 0, 500);
        Frames(3);
        // The dot is hidden first and taken from the list some frames later.
        Assert.False(DotOf(near).Object.Active);
        Frames(10);
        Assert.Null(DotOf(near));
        DestroyNow(far.Object);
        Frames(12);
        // With the one at 40 destroyed, the one at 50 is the next and gets the dot. The dead one
        // keeps his place but does not count as the next.
        Assert.Equal([dead.Object, farther.Object], radar.objects.ConvertAll(dot => dot.target));
        farther.Object.SetActive(false);
        Frames(12);
        Assert.Null(DotOf(farther));
    }

    [Fact]
    public void Messages_make_room_for_new_ones()
    {
        var panel = UIPanelNotifications.instance;
        // One child of the panel is not a message and is left out of the count.
        int Lines() => panel.Object.Children.Count - 1;
        panel.clearAllNotifs();
        Frames();
        for (int i = 0; i < 20; i++) UIPanelNotifications.AddNotification($"Line {i}", Color.White, FontStyle.Normal);
        Frames();
        // A single frame removes one of the 20, so the surplus goes gradually and not at once.
        Assert.Equal(19, Lines());
        Frames(30);
        Assert.InRange(Lines(), 4, 10);
        Assert.Equal("Line 19", panel.Object.Children[^1].Get<Text>().Value);
        Settings.setShowGameEventsText(0);
        UIPanelNotifications.AddNotification("Unwanted", Color.White, FontStyle.Normal);
        Settings.setShowGameEventsText(1);
        // The unwanted message was dropped, not kept back for when the setting is on again.
        Assert.Equal("Line 19", panel.Object.Children[^1].Get<Text>().Value);
    }

    [Fact]
    public void Center_texts_wait_while_the_game_is_paused()
    {
        UICanvasMobile.setCenterTextSafe("Hold the line", 1);
        Press("Escape");
        // Longer than the one second the text has, so it would be gone if its time ran on during
        // the pause.
        Frames(100);
        Assert.True(UICanvasMobile.hasShowingCenterText());
        Press("Escape");
        Frames(60);
        Assert.False(UICanvasMobile.hasShowingCenterText());
        // Its time is over, but the text still needs some frames to fade out entirely.
        Frames(60);
        Assert.Equal(0, hud.centerText.txt.Tint.A);
        UICanvasMobile.hideMobileCanvas();
        UICanvasMobile.showMobileCanvas();
        // Either factor can make the text invisible, so their product is what the player sees.
        Assert.Equal(0, hud.centerText.txt.Tint.A * hud.centerText.txt.Color.A);        // it does not come back
        UICanvasMobile.setCenterTextSafe("Again", 1);
        Assert.Equal(1, hud.centerText.txt.Tint.A * hud.centerText.txt.Color.A);

        UIUnderTopBarDisplay.setTextSafe("0:05", 5);
        Assert.True(UIUnderTopBarDisplay.Singleton.isShown());
        UIUnderTopBarDisplay.clearCenterTextSafe();
        // Clearing works at once, without a frame to fade.
        Assert.Equal((false, 0), (UIUnderTopBarDisplay.Singleton.isShown(), UIUnderTopBarDisplay.Singleton.txt.Color.A));
    }

    [Fact]
    public void The_arrow_turns_to_the_target_and_tells_the_distance()
    {
        UITargetArrow.setArrowVisible(true);
        var eye = Camera.Main.Object;
        // The arrow points right when it is not turned, so ahead is 90 degrees, right 0 and behind
        // -90.
        foreach (var (way, turn) in new[] { (eye.Forward.Flat(), 90f), (eye.Right, 0), (-eye.Forward.Flat(), -90) })
        {
            UITargetArrow.target = player.Object.Position + way.Normalized() * 40.5f;
            Frames();
            // The difference is taken around the circle, as -90 may be read back as 270.
            Assert.Equal(0, Maths.DeltaAngle(turn, UITargetArrow.Singleton.arrow.LocalEulerAngles.Z), 1.5f);
            Assert.Equal("40m", UITargetArrow.Singleton.arrowText.Value);
        }
        // The marker on the map and the arrow are switched together.
        UICurrentTargetMarker.setMapMarkerActiveSafe(false);
        Assert.False(UITargetArrow.Singleton.Object.Active);
        UICurrentTargetMarker.setMapMarkerActiveSafe(true);
        UICurrentTargetMarker.setPositionSafe(player.Object.Position + eye.Forward.Flat().Normalized() * 12.9f);
        Frames(2);
        // Metres are cut off, not rounded: 12.9 is shown as 12.
        Assert.Equal((true, "12m"), (UITargetArrow.Singleton.Object.Active, UITargetArrow.Singleton.arrowText.Value));
    }

    /// <summary>The tip lies on the element, and the arrow comes from where there is room.</summary>
    [Theory]
    [InlineData(199, 300, -135)]
    [InlineData(200, 300, -45)]
    [InlineData(640, 700, 45)]
    public void The_hint_arrow_touches_what_it_explains(float x, float y, float turn)
    {
        var element = new SceneObject("Explained", hud.Object).Add<Image>().UiRect;
        (element.AnchorMin, element.AnchorMax, element.SizeDelta) = (Vector2.Zero, Vector2.Zero, new(20, 20));
        // Divided by the scale of the canvas, so that the element lands on the screen pixel (x,
        // y).
        element.AnchoredPosition = new Vector2(x, y) / hud.Object.WorldScale.X;
        UICanvasHintArrow.setVisibleSafe(true);
        UICanvasHintArrow.setPositionSafe(element.Object);
        var arrow = UICanvasHintArrow.Singleton.arrow.UiRect;
        // The middle of the right edge is the tip, since the picture points right.
        var tip = arrow.Object.Point(new(arrow.Size.X / 2, 0, 0));
        Assert.Equal(0, Vector2.Distance(element.Center, new(tip.X, tip.Y)), 1f);
        // At x = 199 the arrow comes from the upper right, from 200 on from the upper left, and
        // for an element high on the screen from the lower left.
        Assert.Equal(0, Maths.DeltaAngle(turn, arrow.Object.LocalEulerAngles.Z), 0.1f);
        // The arrow is turned, but its text must stay upright.
        Assert.Equal(0, Maths.DeltaAngle(0, UICanvasHintArrow.Singleton.hintText.Object.EulerAngles.Z), 0.1f);
    }

    [Fact]
    public void A_quiet_frame_allocates_nothing()
    {
        // Lets the start of the map and anything made on first use pass before measuring.
        Frames(600);
        var bytes = new long[21];
        for (int i = 0; i < bytes.Length; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            Frames();
            bytes[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Array.Sort(bytes);
        // The middle one of 21 sorted figures: up to ten frames may allocate now and then, but the
        // usual frame must not.
        Assert.Equal(0, bytes[10]);
    }

    /// <summary>
    /// Time below zero is shown as zero, and 750 seconds are 12 * 60 + 30.
    /// </summary>
    [Theory]
    [InlineData(-5, "0:00")]
    [InlineData(59, "0:59")]
    [InlineData(750, "12:30")]
    public void The_clock_shows_minutes_and_seconds(int seconds, string text)
    {
        hud.setTimeLeftVal(seconds);
        Assert.Equal(text, hud.timeLeft.txtTimeLeft.Value);
    }

    [Fact]
    public void High_scores_list_everybody_once_the_best_first()
    {
        foreach (int kills in new[] { 3, 7 }) new SceneObject("Dummy").Add<Dummy>().kills = kills;
        player.kills = 5;
        UICanvasHighScores.Singleton.showAllScores();
        // The second call must fill the list anew; if it added to it, everybody would appear
        // twice.
        UICanvasHighScores.Singleton.showAllScores();
        Frames(2);
        Assert.True(PauseState.bPaused);
        // The first entry is the heading, and the second text of an entry holds the kills.
        Assert.Equal(["Kills", "7", "5", "3"], UICanvasHighScores.Singleton.scores.entries.ConvertAll(entry => entry.txts[1].Value));
        Assert.Equal(5, UICanvasHighScores.Singleton.scores.container.Children.Count);

        // Skips the heading and evens out the transparency, so that only the hue is compared.
        static Color[] colors() => [.. UICanvasHighScores.Singleton.scores.entries.Skip(1)
            .Select(entry => entry.txts[0].Object.Parent.Get<Image>().Color.WithAlpha(1))];
        Assert.Equal([Color.White, Color.White, Color.White], colors());
        World.First<Dummy>().team = AI_Team.Reds;               // 3 kills
        // In this edition rows are coloured by team; the white ones above show that the default
        // edition does not do so.
        CurrentProjectName.current = ProjectName.ProjOstrel;
        UICanvasHighScores.Singleton.showAllScores();
        Assert.Equal([Color.Green, Color.Green, Color.Red], colors());
    }

    [Fact]
    public void The_cursor_is_free_without_a_step_of_the_player()
    {
        // With the clock stopped, the cursor must still follow the windows as they open and close.
        Time.Scale = 0;
        Press("Escape");
        Click(Element("btResume"));
        Assert.Equal((false, true), (PauseState.bPaused, Input.CursorLocked));
        player.Object.SetActive(false);             // as in a film
        Frames();
        Assert.Equal((false, true), (Input.CursorLocked, Input.CursorVisible));
    }

    [Theory]
    [InlineData("menu")]
    [InlineData("cover")]
    [InlineData("film")]
    [InlineData("pause with the clock stopped")]
    public void What_the_mouse_does_while_he_cannot_look_around_never_turns_him(string where)
    {
        (Action begin, Action end) = where switch
        {
            "menu" => (() => Scenes.Load("MainMenu_Pellan"), () => Play("Map_Training")),
            "cover" => (UICanvasLoadingScreen.showLoadingScreenSafe, UICanvasLoadingScreen.hideLoadingScreenNow),
            "film" => (() => player.Object.SetActive(false), () => player.Object.SetActive(true)),
            _ => ((Action)(() => { Time.Scale = 0; Press("Escape"); }), (Action)(() => Press("Escape"))),
        };
        // The pair begins and ends one state in which he can't look around; the mouse moves in
        // between.
        begin();
        Frames(3);
        Input.Post(InputEvent.Move(new(150, -90)));
        Frames(3);
        end();
        // A movement that had been saved up would turn him in these frames.
        Frames(5);
        // Read from the singleton, because the way through the menu replaces the player of the
        // constructor.
        Assert.Equal(Vector2.Zero, MovementControllerTarnwick.Singleton.rotation);
    }

    [Fact]
    public void Escape_reaches_only_what_the_player_can_see()
    {
        MessageBoxYesNoAd.showMessageBox(MsgBoxType.Info, "On top", null);
        UICanvasHighScores.Singleton.showAllScores();
        // The cover lies over both windows, so the first Escape must not reach either of them.
        UICanvasLoadingScreen.showLoadingScreenSafe();
        Frames();
        Press("Escape");
        Assert.True(MessageBoxYesNoAd.isVisible());
        UICanvasLoadingScreen.hideLoadingScreenNow();
        Press("Escape");
        // One press closes one window: the box on top goes, the scores stay.
        Assert.Equal((false, true), (MessageBoxYesNoAd.isVisible(), UICanvasHighScores.Singleton.isWindowVisible()));
    }

    [Fact]
    public void A_running_job_is_marked_at_its_key()
    {
        // The button is hidden by default, so it is shown before its key is marked.
        hud.setVehicleMissionVisible(true);
        hud.setMissionButtonOutline(true);
        Assert.True(hud.btnMission.hint.Get<Outline>().IsRunning);
    }
}

/*
 * Runs small scripts against a test field with the player in it and checks what they change in the
 * match. The constructor opens the field with the objects of Places, which scripts name with a
 * dollar sign, and empties the log. A test then starts a script, lets game time pass with wait,
 * until or Frames, and compares the state of the game's objects or the lines that said collects.
 * Script and test run in turns in the same frames, so what a script does can be seen after frames
 * have passed.
 */
namespace Pellan.Game.Tests;

/// <summary>Scripts that change a running match: characters, the player's things, the play interface, films.</summary>
public class PlayBuiltInTests : SoldierTest
{
    /// <summary>
    /// The tests count on these numbers: Post stands 12 away along Z and is turned by 90, so a
    /// soldier put there looks along X; Zone reaches from 9 to 11 in X, so the player at 10 stands
    /// in it. Both cameras begin disabled, so that Camera.Main is still the player's own when a
    /// film starts.
    /// </summary>
    const string Places = """
        - {name: Post, position: [0, 0, 12], rotation: [0, 90, 0]}
        - {name: Zone, layer: Trigger, position: [10, 1, 0], components: [{BoxCollider: {trigger: true, size: [2, 2, 2]}}, TriggerBase]}
        - {name: Seat, position: [-12, 0.5, -8], components: [Hint_Bench]}
        - {name: Lever, position: [-10, 1, 0], components: [TriggerUse]}
        - {name: Box, template: Item_Bandage, position: [-10, 1, 5]}
        - {name: First, tag: MainCamera, position: [0, 5, 0], components: [Camera: {enabled: false}]}
        - {name: Second, tag: MainCamera, position: [0, 9, 0], components: [Camera: {enabled: false}]}
        """;

    public PlayBuiltInTests()
    {
        openField(Places);
        // Drops what opening the field has logged, since said would hand it over as if the script
        // had printed it.
        log.Clear();
    }

    /// <summary>
    /// Lets the script run for the given time and joins the lines of the log with a bar, warnings
    /// included. Tests with several calls expect from each what has come since the one before.
    /// </summary>
    string said(float seconds = 0.06f)
    {
        wait(seconds);
        return Scripts.Said(log);
    }

    [Fact]
    public void A_spawned_soldier_takes_his_arms_and_orders()
    {
        // The script stops at waitForKeyDownEvent with the soldier's mind switched off, so the
        // test can look at him at rest. After the key it alerts him and waits for his death frame
        // by frame.
        Scripts.Start("""
            s = spawnCharacterAt('Defender', $Post);
            setNickName(s, 'Kurt'); setWeapon(s, 'Pistol'); setFOV(s, 30); setHealth(s, 77.9); disableAI(s); setupBehaviourStayHere(s);
            setOnDamageTaken(s, 'Hurt'); setTeam(s, 'Military police');
            head = getAnimatorBone(s, 'Head');
            printf(getTeam(s), isAlive(s), isPlayer(s), head.position.y > 1.3, getAnimatorBone(s, 'head'));
            waitForKeyDownEvent('P');
            group = makeArray(s, $Post, no);
            enableAI(s); alertAllArrayMembersAboutPlayer(group);
            while (isAlive(s)) { waitframe(); }
            removeDeadOrNullSceneObjectsFromArray(group);
            printf(group.size);
            """, "void Hurt(var by) { printf(self.name + ' by ' + isPlayer(by)); }");
        // The team 'Military police' reads back as Military, and the bone 'head' gives NULL where
        // 'Head' is found, so the case of a bone's name counts.
        Assert.Equal("Military|1|0|1|NULL", said(1));
        var ai = World.First<VxThirdPersonAI>();
        Assert.True(isAt(ai, new(0, 0, 12), 0.5f) && ai.Object.Forward.X > 0.9f && !ai.myEnemy);
        // Health is kept whole: 77.9 becomes 77.
        Assert.Equal(("Kurt", ItemType.WP_Pistol, 30f, 77), (ai.uiName, ai._tps.curWeapon.itemType, ai.fov, ai.curHealth));
        Assert.EndsWith("StayHere", stackOf(ai));

        Input.Post(InputEvent.Down("P"));
        until(() => ai.myEnemy == player, 0.1f);
        ai.applyDamage(1000, null, player, DamageType.Bullet);
        // The damage callback and the waiting script are two threads, so their lines are sorted
        // before they are compared. The group ends with 0 elements: $Post goes too, though it is
        // neither dead nor null.
        Assert.Equal(["0", "SoldierDefender by 1"], said().Split('|').Order());
    }

    [Fact]
    public void A_soldier_sent_against_the_player_hurts_him()
    {
        Scripts.Start("setupBehaviourAttackLocalPlayer(createElement('Defender', makeVec3(0, 0, 8)));");
        // The player must begin with at least 100,000 health, or this would hold before a shot is
        // fired.
        until(() => player.curHealth < 100_000, 15);
    }

    [Fact]
    public void One_sits_and_one_is_told_of_the_player()
    {
        // The spare is renamed at once because he would otherwise share the name SoldierDefender
        // with the guard, whom the test looks up by it.
        Scripts.Start("""
            setupBehaviourSitting(createElement('PedMan'), $Seat);
            guard = spawnItemAt('Defender', $Post); alertAboutPlayer(guard);
            spare = findTemplateByNameAndInstantiate('SoldierDefender'); spare.name = 'Spare'; setNickName(spare, 'Max');
            printf(getLocalPlayerCharacter() == getLocalPlayer());
            """);
        Assert.Equal("1", said());
        var (sitter, guard) = (World.Find("PedMan").Get<VxThirdPersonAI>(), World.Find("SoldierDefender").Get<VxThirdPersonAI>());
        Assert.True(sitter.getTopBeh() is VxBehaviourPed && isAt(sitter, World.Find("Seat").Position, 1));
        Assert.True(guard.myEnemy == player);
        Assert.Equal("Max", World.AllNamed("Spare").Single().Get<VxThirdPersonAI>().uiName);
    }

    [Fact]
    public void What_the_player_enters_uses_and_takes_runs_its_function()
    {
        Scripts.Start("setOnPlayerEnter($Zone, 'Tell'); setOnPlayerUse($Lever, 'Tell'); setPickUpHandler($Box, 'Took');",
            "void Tell(var who) { printf(self.name + isPlayer(who)); } void Took(var who) { printf(who == getLocalPlayer()); }");
        // The handlers must be in place before the player steps into the zone, so the script gets
        // its time first.
        wait(0.1f);
        putPlayer(new(10, 0, 0));
        Assert.Equal("Zone1", said(0.2f));
        World.First<TriggerUse>().onPlayerUse(player);
        Assert.Equal("Lever1", said());
        player.handleInteractionPickupSimple(World.First<PickupSimple>());
        Assert.Equal("1", said());
    }

    [Theory]
    [InlineData("p.eulerAngles = makeVec3(0, 90, 0)")]
    [InlineData("p.eulerAngles = makeVec3(0, 90, 0); p.eulerAngles = makeVec3(0, 0 / 0, 0)")]
    [InlineData("p.localEulerAngles = makeVec3(0, 90, 0)")]
    [InlineData("p.forward = makeVec3(1, 0, 0)")]
    [InlineData("lookAt(p, makeVec3(100, 50, 0))")]
    [InlineData("rotateWorld(p, 0, 90, 0)")]
    public void The_player_stays_turned_as_a_script_has_turned_him(string turn)
    {
        putPlayer(default);
        // Faces him away from the expected 90, so that the turn can come from nowhere but the
        // script.
        player.face(0);
        Scripts.Start($"p = getLocalPlayer(); {turn};");
        // Half a second of frames shows that the player's own control does not turn him back.
        wait(0.5f);
        // The yaw may be off by less than 1 degree, but the pitch must be exactly 0: the target of
        // lookAt lies 50 up and 100 across, which would tilt the body by about 27 degrees if it
        // followed. In the case with 0 / 0 the turn to 90 made before it has to stand.
        Assert.Equal((90, 0), (player.getYaw(), player.Object.EulerAngles.X), (x, y) => MathF.Abs(x.Item1 - y.Item1) < 1 && x.Item2 == y.Item2);
    }

    [Fact]
    public void The_player_is_stripped_given_a_weapon_and_raises_it()
    {
        // The inventory is cleared first, so what is found later was given by the script. The
        // amount 2.9 counts as 2 bandages, and the unknown Piano costs a warning but does not stop
        // the script.
        Scripts.Start("""
            p = getLocalPlayer();
            sendMessage(p, 'clearInventory'); givePlayerItem('baseballbat'); givePlayerItem('Bandage', 2.9); givePlayerItem('Piano');
            callStrings(p, 'MovementControllerTarnwick', 'scrollWeapons', 0);
            printf(isStringInteger(getFieldValue(p, 'MovementControllerTarnwick', 'localRespawnCounter')));
            """);
        Assert.Equal("Warning: Function_givePlayerItem: Failed to find item Piano|1", said(2));
        Assert.Equal((false, 2), (player.hasAny(ItemType.WP_Pistol), player.getTotalAmmo(ItemType.Bandage)));
        Assert.Equal(ItemType.WP_BaseballBat, player.getActiveWeapon());
    }

    [Fact]
    public void Texts_and_arrows_guide_the_player()
    {
        Scripts.Start("""
            centerPrintGreen('Go!', 3); setUITarget($Post); setUITargetVisible(1); setUIHintArrowText('Coins'); setUIHintArrowVisible(1);
            setUIHintArrowPosition($Purse); printf(isSceneObject(createHealthBar3D()));
            delay_s(1); setUITargetVisible(0);
            """);
        Assert.Equal("1", said(0.2f));
        var (text, hint) = (UICanvasMobile.Singleton.centerText.txt, UICanvasHintArrow.Singleton);
        // The arrow shows the distance from the player to $Post, which is 12.
        Assert.Equal(("Go!", new Color(0, 1, 0), "12m"), (text.Value, text.Color, UITargetArrow.Singleton.arrowText.Value));
        Assert.True(hint.hintText.Value == "Coins" && hint.arrow.Object.Active && hint.arrow.UiRect.Center.X > Screen.Width * 0.7f);
        // The script hides the target after its delay of 1 second, so 2 seconds are enough.
        until(() => !UITargetArrow.Singleton.Object.Active, 2);
    }

    [Fact]
    public void Center_texts_have_their_color()
    {
        (string, Color)[] prints =
        [
            ("centerPrint", Color.White), ("centerPrintf", Color.White), ("centerPrintRed", new(1, 0, 0)),
            ("centerPrintYellow", new(1, 235 / 255f, 4 / 255f)),
        ];
        // Each function prints its own name, so a text left over from the round before cannot pass
        // for the new one.
        foreach (var (name, color) in prints)
        {
            Scripts.Start($"{name}('{name}');");
            Frames();
            var text = UICanvasMobile.Singleton.centerText.txt;
            Assert.Equal((name, color), (text.Value, text.Color));
        }
    }

    [Theory]
    [InlineData("Space")]
    [InlineData("MouseLeft")]
    public void A_film_takes_over_goes_on_by_its_button_and_gives_all_back(string key)
    {
        // Taken before the script starts, to compare with the camera that is back in place after
        // the film.
        var eyes = Camera.Main;
        // The first picture holds its button back for 1 second, the second shows it at once; the
        // test presses once too early, once after the delay and once more to end the film.
        Scripts.Start("""
            activateCinematicCamera($First); setCinematicText('One'); setCinematicSkipButtonDelay(1); waitForCinematicSkip();
            activateCinematicCamera($Second); setCinematicText('Two'); setCinematicSkipButtonDelay(0); waitForCinematicSkip();
            disableCinematic();
            """);
        var bar = UICanvasCinematicBotBar.Singleton;
        Component[] ofPlay = [player, UICanvasGold.Singleton, UICanvasCrosshair.Singleton, UIInnerGUIParent.Singleton];
        wait(0.1f);
        // The pointer rests on the button for the mouse case; the key Space does not need it.
        Input.Post(InputEvent.Pointer(bar.btnNext.UiRect.Center));
        Assert.Equal(("First", "One"), afterPress());       // there is no button yet
        Assert.True(bar.Object.Active && !Input.CursorLocked && !ofPlay.Any(x => x.Object.Active));
        wait(1);
        Assert.Equal(("Second", "Two"), afterPress());
        // Going from one picture to the next must switch the first camera off again.
        Assert.Single(World.All<Camera>(), x => x.Enabled);
        afterPress();
        Assert.True(Camera.Main == eyes && !bar.Object.Active && Input.CursorLocked && ofPlay.All(x => x.Object.Active));

        var from = player.Object.Position;
        Input.Post(InputEvent.Down("W"));
        // Being able to walk shows that the controls came back along with the displays.
        until(() => !isAt(player, from), 2);
        Assert.Equal("", said());

        (string, string) afterPress()
        {
            // The key is let go again before the result is read, so that the next call counts as a
            // new press. The frames in between give the film time to change its picture.
            Input.Post(InputEvent.Down(key));
            Frames(2);
            Input.Post(InputEvent.Up(key));
            Frames(3);
            return (Camera.Main.Name, bar.txt.Value);
        }
    }

    [Fact]
    public void A_script_reaches_the_program_around_it()
    {
        Scripts.Start("openURL('https://example.com/map'); openURL('file:///etc/passwd');"
            + "setInterstitialAdsChance(40); closeApplication();");
        Frames(5);
        Assert.Equal(40, MyAdsLib.baseNormalAdChance);
        Assert.True(Loop.Quitting);
        // The list must have exactly one entry, so the file address may leave no line of its own.
        Assert.Equal(["https://example.com/map"], log.Where(x => x.Contains("Opens ")).Select(x => x.Split("Opens ")[1]));
    }

    [Fact]
    public void A_script_leaves_for_the_menu()
    {
        Scripts.Start("exitToMainMenu();");
        until(() => Scenes.Active.Name == "MainMenu", 5);
    }
}

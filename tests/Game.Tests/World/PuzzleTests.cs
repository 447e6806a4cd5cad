/*
 * Tries the puzzle objects of a level, mostly by putting one in front of the player and calling
 * use(), which returns the message he is told. Objects at aside are out of his reach and serve as
 * partners: the wire a slot switches, the door a keypad or an altar opens. Messages gather until
 * told() takes them, so a test that checks a list first has to empty it. Where use() can't reach,
 * the tests call the handler of the object or of the player directly.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>Slots, keypads, pipes, altars, buttons and traps, each before the player's eyes.</summary>
public class PuzzleTests : LevelTest
{
    /// <summary>
    /// The player stands near the origin and looks along z, so inReach is in front of his eyes. The
    /// single number of hand makes a cube with sides of 0.2.
    /// </summary>
    static readonly Vector3 inReach = new(0, 1.5f, 1.2f), aside = new(6, 1, 0), hand = new(0.2f);

    public PuzzleTests()
    {
        Templates.Get("ItemDefs_Tools").Clone();
        Templates.Get("ItemDefs_Household").Clone();
    }

    /// <summary>
    /// Adds the TriggerUse that marks a thing as usable by the player; the kinds that the tests use
    /// without this helper are made with put alone.
    /// </summary>
    static T putUsable<T>() where T : Component, new()
    {
        var made = put<T>(inReach, hand);
        made.Add<TriggerUse>();
        return made;
    }

    [Fact]
    public void A_slot_gives_its_item_and_takes_it_back_and_the_wire_is_live_while_it_is_in()
    {
        var wire = put<InteractionableElectricWireBlocker>(aside, Vector3.One);
        wire.fxParent = new("Sparks");
        // The wire starts off, so the first check proves that the filled slot switched it on.
        wire.setEnabled(false);
        var slot = putUsable<InteractionableItemSlot>();
        (slot.slotType, slot.bHasItemInSlot, slot.slotListener) = (ItemType.Bandage, true, wire);      // as a pickup it would fall
        player.clearInventory();
        Frames(30);
        Assert.True(wire.Get<Collider>().Enabled && wire.fxParent.Active);
        // After 30 frames the shown item is still exactly at the slot. A pickup would have fallen
        // by then.
        Assert.Equal(inReach, slot.itemRender.Position);

        Assert.Equal("You have taken Bandage from the slot.", use());
        Assert.False(slot.itemRender || wire.Get<Collider>().Enabled || wire.fxParent.Active);
        Assert.Equal("You have put Bandage in the slot.", use());
        Assert.True(wire.Get<Collider>().Enabled && !player.hasAny(ItemType.Bandage) && !slot.itemRender.Get<PickupSimple>());
        // Takes the bandage out a third time and then loses it, so that neither the slot nor the
        // player has one.
        use();
        player.clearInventory();
        Assert.Equal("You can't use this object because you don't have Bandage", use());
        Assert.False(slot.bHasItemInSlot);
    }

    [Fact]
    public void A_keypad_needs_power_and_the_exact_code()
    {
        Templates.Get("UiKeypad").Clone();
        var door = put<InteractionableFurnitureBase>(aside, Vector3.One);
        door.bEnabled = false;
        var keypad = putUsable<InteractionableKeypad>();
        keypad.Add<KeyboardHandlerOpenDoor>().tg = door;
        // The slot that feeds the keypad is on the far side, away from the door and from the
        // player's use.
        keypad.requiredSlot = put<InteractionableItemSlot>(-aside, hand);
        Assert.StartsWith("This keyboard seems to be powered off.", use());
        Assert.False(PauseState.isAnyWindowVisible());

        keypad.requiredSlot.bHasItemInSlot = true;
        use();
        Assert.True(PauseState.isAnyWindowVisible());
        Input.CursorLocked = false;
        // The codes are one digit short, one digit too long with the right start, and right. Each
        // display must show only its own digits, so the first key after a verdict has to clear it.
        foreach (var (code, verdict) in new[] { ("917", "ERROR"), ("91766", "ERROR"), ("9176", "OK") })
        {
            foreach (char digit in code) Click($"Key {digit}");
            Assert.Equal(code, UIKeyboard.Singleton.txtDigs.Value);
            Click("Green");
            Assert.Equal((verdict, verdict != "OK"), (UIKeyboard.Singleton.txtDigs.Value, door.isClosed()));
        }
        Click("Red");
        Assert.False(PauseState.isAnyWindowVisible());
        // A reopened keypad starts empty, without the OK of the last visit.
        use();
        Assert.Equal("", UIKeyboard.Singleton.txtDigs.Value);
    }

    [Fact]
    public void Pipes_carry_water_only_while_all_pieces_fit()
    {
        // The board is tilted and turned, so the pieces fit only if their angles are read relative
        // to it and not to the world.
        var board = new SceneObject("Board") { EulerAngles = new(-90, 30, 0) };
        // Kept inactive while it is built, so that the board and its pieces start together, with
        // bStraight already set.
        board.SetActive(false);
        var pipes = board.Add<InteractionableRotatingPuzzleParent>();
        var bend = new SceneObject("Bend", board) { LocalEulerAngles = new(0, 270, 0) }.Add<InteractionableRotatingPuzzle>();
        var straight = new SceneObject("Straight", board).Add<InteractionableRotatingPuzzle>();
        straight.bStraight = true;
        board.SetActive(true);
        Frames(2);
        // Turns each piece until it fits. Four quarter turns make a full circle, so the limit
        // covers every starting angle and still ends if none fits.
        for (int i = 0; i < 4 && !straight.bCorrect; i++) straight.onPlayerInteraction(player);
        for (int i = 0; i < 4 && !bend.bCorrect; i++) bend.onPlayerInteraction(player);
        Assert.Equal(270, bend.Object.LocalEulerAngles.Y, 2);
        Assert.Equal(["You have solved the pipes puzzle!", "Water is now enabled!"], told());

        // A straight piece looks the same after half a turn, so it fits again on the second
        // quarter. A bend needs all four and stays wrong for the three tried here. Each solving
        // tells two messages, and a wrong turn none.
        foreach (var (piece, solved) in new[] { (straight, false), (straight, true), (bend, false), (bend, false), (bend, false) })
        {
            piece.onPlayerInteraction(player);
            Assert.Equal((solved, solved ? 2 : 0), (pipes.bNowSolved, told().Length));
        }
        // The bend fits at 270. At 284 it is 14 off and still counts; at 285, 15 off, it no longer
        // does.
        foreach (var (angle, fits) in new[] { (284, true), (285, false) })
        {
            bend.Object.LocalEulerAngles = new(0, angle, 0);
            bend.checkAngle();
            Assert.Equal(fits, pipes.bNowSolved);
        }
    }

    [Fact]
    public void An_altar_shows_a_ghost_takes_one_offering_and_counts_towards_its_door()
    {
        var altar = put<WoodSacrificeStand>(aside, hand);
        // Only the logs are within reach while the altar itself stands aside, so use() has to find
        // the altar through the place of the offering.
        altar.toShowWhenActivated = new SceneObject("Logs", altar.Object) { Position = inReach };
        // Two empty material slots, so the ghost has to fill both with a see-through colour.
        altar.toShowWhenActivated.Add<MeshRenderer>().Materials = [null, null];
        altar.hintObjMaterial = ColourMaterials.registerMaterial(Color.White);
        // With a required count of 1, this single offering is enough to set the door moving.
        altar.targetCount = altar.Add<TriggerCount>();
        (altar.targetCount.requiredCount, altar.targetCount.targetDoor) = (1, put<FuncDoor>(-aside, Vector3.One));
        Assert.Equal("You need Firewood in order to use this object.", use());
        Assert.True(altar.hintObj.Active && !altar.toShowWhenActivated.Active);
        Assert.All(altar.hintObj.Get<MeshRenderer>().Materials, x => Assert.InRange(x.Color.A, 0.29f, 0.91f));
        // The ghost's fading must work on copies; the registered material keeps its full alpha of
        // 1.
        Assert.Equal(1, altar.hintObjMaterial.Color.A);

        player.addItem(ItemType.BunchOfWood, 2);
        Assert.Equal("You have used Firewood to activate the sacrifice altar.", use());
        Assert.True(!altar.hintObj.Active && altar.toShowWhenActivated.Active && altar.targetCount.targetDoor.isBusy());
        // He carried two and one was taken. A second use says nothing and leaves the other one
        // with him.
        Assert.Equal(("", 1), (use(), player.getTotalAmmo(ItemType.BunchOfWood)));
    }

    [Fact]
    public void An_item_is_placed_once_and_a_television_goes_dark_and_comes_back()
    {
        var spot = putUsable<InteractionableRequireItemToActivateObject>();
        (spot.requiredItem, spot.targetToActivate) = (ItemType.Engine, new("Running engine"));
        spot.targetToActivate.SetActive(false);
        Assert.Equal("You need Engine.", use());
        player.addItem(ItemType.Engine, 2);
        Assert.Equal("You have placed Engine in the correct place.", use());
        Assert.Equal(("", 1, true), (use(), player.getTotalAmmo(ItemType.Engine), spot.targetToActivate.Active));
        // Clears the place, because the television is put at the same spot.
        Destroy(spot.Object);

        var tv = put<InteractionableTV>(inReach, hand);
        tv.mesh_screen = tv.Add<MeshRenderer>();
        // Keeps the picture's material, to show later that the screen goes back to this very
        // object and not to a copy.
        var noise = tv.mesh_screen.SharedMaterial = new(Shader.Standard);
        use();
        // While the screen is black the noise must stand still; it moves again only after the
        // second use.
        var still = noise.Offset;
        Frames(3);
        Assert.Equal((Color.Black, still), (tv.mesh_screen.SharedMaterial.Color, noise.Offset));
        use();
        Assert.True(tv.mesh_screen.SharedMaterial == noise && noise.Offset != still);
    }

    [Fact]
    public void Whoever_knows_the_thing_needs_no_use_button()
    {
        // Puts the things in a row along z, 1 apart and out of reach, without any TriggerUse.
        T at<T>(int place) where T : Component, new() => put<T>(aside + new Vector3(0, 0, place), hand);
        var (button, door, drawer) = (at<FuncButton>(0), at<FuncDoor>(1), at<InteractionableFurnitureBase>(2));
        var (tv, altar, note) = (at<InteractionableTV>(3), at<WoodSacrificeStand>(4), at<ReadableText>(5));
        var spot = at<InteractionableRequireItemToActivateObject>(6);
        altar.toShowWhenActivated = new SceneObject("Logs", altar.Object);
        altar.hintObjMaterial = ColourMaterials.registerMaterial(Color.White);
        tv.mesh_screen = tv.Add<MeshRenderer>();
        tv.mesh_screen.SharedMaterial = new(Shader.Standard);
        spot.requiredItem = ItemType.Engine;
        Frames(2);
        player.handleInteractionButton(button);
        player.handleInteractionDoor(door);
        player.handleInteractionFurniture(drawer);
        player.handleInteractionTV(tv);
        Frames();
        Assert.True(button.isBusy() && door.isBusy() && !drawer.isClosed());
        Assert.Equal(Color.Black, tv.mesh_screen.SharedMaterial.Color);
        // Throws away what the first four calls may have told, so the list below holds only the
        // last three.
        told();
        player.handleInteractionWoodSacrifice(altar);
        player.handleInteractionRequireItemToActivateObject(spot);
        player.handleInteractionText(note);
        Assert.Equal(["You need Firewood in order to use this object.", "You need Engine.", "You read: Unreadable text.."], told());
    }

    [Fact]
    public void A_button_with_power_slides_its_door_which_characters_cannot_pass_before()
    {
        var button = put<FuncButton>(inReach, hand);
        var lamp = new SceneObject("Lamp");
        // The list the lamp goes into starts with a null, which the button has to pass over.
        lamp.SetActive(false);
        (button.bCanBeOnlyUsedOnce, button.activateOnFirstUse) = (true, [null, lamp]);
        button.requiredSlots = [put<InteractionableItemSlot>(aside, hand)];
        // The gate is 200 wide, so there is no way round it, and inactive until its collider and
        // door fields are set. It rises 3 at speed 3, from 1.5 to 4.5, in about a second.
        var gate = new SceneObject("Gate") { Position = new(0, 1.5f, 8) };
        gate.SetActive(false);
        gate.Add<BoxCollider>().Size = new(200, 3, 0.3f);
        var door = gate.Add<FuncDoor>();
        (door.button, door.axis, door.moveOfs, door.speed) = (button, MoverAxis.WorldUp, 3, 3);
        gate.SetActive(true);
        Frames(2);
        // The paths are worked out anew with the gate in place; without this the closed gate might
        // not be known to them yet.
        Navigation.Renew();
        Frames(5);
        Assert.False(isOpenToCharacters());
        // Calls the handler on the gate itself, which refuses because the door has a button.
        player.handleInteraction(gate);
        Assert.Equal(["You must press the button somewhere in order to open this door."], told());

        Assert.Equal("It seems that electricity is out.", use());
        Frames(40);
        // Without power the press leaves no trace: the button hasn't moved, nothing is counted and
        // the lamp stays dark.
        Assert.Equal((inReach, 0, false), (button.Object.Position, button.useCounter, lamp.Active));
        button.requiredSlots[0].bHasItemInSlot = true;
        use();
        Frames(20);
        // Only 20 frames into a slide of about a second, so this press must be ignored without a
        // word.
        button.onPressedByPlayer();                     // the door still slides
        Assert.Empty(told());
        Frames(70);
        Assert.Equal((4.5f, MoverState.PosB, true), (gate.Position.Y, button.state, lamp.Active));
        Assert.True(isOpenToCharacters());
        Assert.Equal(("You have already pushed this button.", false), (use(), door.isBusy()));

        static bool isOpenToCharacters()
        {
            var path = new NavPath();
            // Asks for a path from z 4 to z 12, past the gate at 8. One that ends short of the
            // goal doesn't count, hence the check for Complete.
            return Navigation.FindPath(new(0, 0, 4), new(0, 0, 12), path) && path.Status == NavPathStatus.Complete;
        }
    }

    [Fact]
    public void A_button_moves_furniture_and_sets_off_a_trigger_once_and_a_door_without_one_slides_by_hand()
    {
        var (button, drawer) = (put<FuncButton>(inReach, hand), put<InteractionableFurnitureDrawer>(aside, Vector3.One));
        (drawer.openOfsUp, drawer.bCanNotBeUsedDirectlyByPlayer) = (0.5f, true);
        // Both lists begin with a null entry that has to be skipped.
        button.newDoors = [null, drawer];
        button.triggerOnceOnFirstUse = [null, new SceneObject("Sign").Add<TriggerMessage>()];
        button.triggerOnceOnFirstUse[1].Get<TriggerMessage>().messageToShow = "It opens";
        Frames();
        // The drawer refuses the player's own hand and obeys only the button.
        drawer.onPlayerInteraction(player);
        Assert.True(drawer.isClosed());
        Assert.Equal("It opens", use());
        button.onPressedByPlayer();                     // while the drawer still moves
        Frames(50);
        Assert.Equal((FurniturePartMoveStage.Open, 1), (drawer.stage, button.useCounter));
        // The second counted press closes the drawer again but tells nothing, as the sign goes off
        // on the first use only.
        Assert.Equal("", use());
        Frames(50);
        Assert.Equal((FurniturePartMoveStage.Closed, 2), (drawer.stage, button.useCounter));

        Destroy(button.Object);
        var door = put<FuncDoor>(inReach, hand);
        // The door is merely listed with another button and has none in its button field, so it
        // still opens by hand.
        door.otherButtons = [put<FuncButton>(-aside, hand)];
        use();
        Frames(30);
        Assert.Equal(MoverState.PosB, door.state);
    }

    /// <summary>
    /// Each step is a row digit and a plate digit. The solution [1, 0] asks for plate 1 in row 0
    /// and then plate 0 in row 1, so "01 10" keeps two steps and "00" fails at once.
    /// </summary>
    [Theory]
    [InlineData("01 10", 2)]
    [InlineData("00", 0)]
    [InlineData("10", 0)]                               // a row is skipped
    [InlineData("01 10 01", 0)]                         // a step back
    [InlineData("01 10 20", 0)]                         // beyond the solution
    public void A_wrong_plate_sends_the_player_back(string rowsAndPlates, int stepsKept)
    {
        var floor = new SceneObject("Start") { Position = aside }.Add<TempleButtonWalkingPuzzlesController>();
        floor.solution = [1, 0];
        foreach (string step in rowsAndPlates.Split(' '))
        {
            // Taking '0' from a digit's character gives its number, so "10" means row 1, plate 0.
            var plate = new SceneObject("Plate").Add<TempleButtonWalkingPuzzleButton>();
            (plate.levelIndex, plate.localButtonIndex, plate.puzzle) = (step[0] - '0', step[1] - '0', floor);
            plate.onPlayerEnter(player);
        }
        // He is at the start, which is at aside, exactly when no steps are kept. A right step must
        // not move him.
        Assert.Equal((stepsKept, stepsKept == 0), (floor.curSteps.Count, player.Object.Position == aside));
    }

    [Fact]
    public void A_pendulum_hurts_a_little_and_throws_the_player_out_of_its_path()
    {
        var pivot = new SceneObject("Pendulum") { Position = new(0, 5, 0) };
        new SceneObject("Blade", pivot) { LocalPosition = new(0, 0, -4) }.Add<BoxCollider>().Size = new(0.2f, 1, 1);
        // Taking off the current time makes the swing begin at a quarter of its period, whatever
        // the clock shows when the test starts.
        pivot.Add<CryptPendulum>().baseOfs = MathF.PI / 2 - Time.Now;           // it starts high up
        // Poses the pendulum at once, so the blade doesn't spend the first frame where it was
        // built.
        pivot.Get<CryptPendulum>().OnFrame();
        int health = player.curHealth;
        // Stops at the first loss of health, so the check below sees the cost of a single hit.
        for (int i = 0; i < 150 && player.curHealth == health; i++) Frames();
        Assert.Equal(health - 5, player.curHealth);
        Frames(50);
        Assert.InRange(MathF.Abs(player.Object.Position.Z), 0.4f, 20);
    }
}

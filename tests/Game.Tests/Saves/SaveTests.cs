/*
 * Tests saved games: by way of the save window and the main menu, from bytes written by hand, from
 * damaged bytes, and when a slot cannot be written. byHand is the reference slot, which tests cut
 * or change at fixed offsets, so its layout and the numbers 14, 22, 24 and 35 belong together.
 * carried turns the pockets into text, to be compared before and after a load. loadFromMenu goes
 * the player's way through the menu, while other tests call SaveLoad_Slots directly.
 */
using System.Globalization;

namespace Pellan.Game.Tests;

/// <summary>
/// In byHand the first number and Somewhere take bytes 0 to 13, the time 14 to 21, the map name
/// with its length byte 22 to 34, and the player's place begins at 35. The property builds a new
/// array on each read, so a test may write into the one it gets.
/// </summary>
public class SaveTests : TownTest
{
    /// <summary>In a red taxi at (10, 0.625, -20) that faces south, with a pistol of 7 rounds and 2 bandages.</summary>
    static byte[] byHand => Convert.FromHexString(string.Concat(
        "01000000", "09536F6D657768657265", "0000000000000008", "0C546573745F54726166666963",     // 1, Somewhere, time, Test_Traffic
        "00002041 0000D03F 0000A0C1", "00000000 0000803F 00000000 00000000",                      // his place and turn
        "02000000", $"{(int)ItemType.WP_Pistol:X2}000000 07000000", $"{(int)ItemType.Bandage:X2}000000 02000000", "00000000",
        "01", "04000000", "00002041 0000203F 0000A0C1", "00000000 0000803F 00000000 00000000",    // a taxi, its place and turn
        "024869", "01000000 FFFFFFFF 02000000", "0000803F 0000803E 0000803F 0000003F"              // Hi, roof, spoiler, wheels, a b r g
    ).Replace(" ", ""));

    static string carried => string.Join(", ", player.inv.slots.Select(x => $"{x.count} {x.type}"));

    static void loadFromMenu(int slot)
    {
        Scenes.Load("MainMenu_Pellan");
        until(() => UIMainMenu.Singleton && MessageBoxYesNoAd.Singleton, 5);
        MapDef.curMode = GameMode.TankAttack;           // chosen in some window, and not started
        UIMainMenu.Singleton.onClickedLoad();
        UISaveSlots.Singleton.onClickedSlot(UISaveSlots.Singleton.slots[slot]);
        MessageBoxYesNoAd.Singleton.onClickedYes();
        until(() => MapDef.Singleton && MapDef.bGameReady, 5);
        // Closes a box that is still open once the map is ready. Its text can still be read
        // afterwards, which the test of the damaged slot relies on.
        if (MessageBoxYesNoAd.isVisible()) MessageBoxYesNoAd.Singleton.onClickedNo();
    }

    [Fact]
    public void A_game_saved_on_foot_at_the_save_point_goes_on_there()
    {
        openEmptyTown();
        player.addItem(ItemType.WP_Uzi, 11);
        player.activateWeapon(ItemType.WP_Uzi);
        player.rotation.Y = 70;
        putPlayer(new(-1, 0, -25));
        wait(2.2f);
        player.Object.Position = new(-1, 1.3f, -22);
        until(() => UISaveSlots.Singleton.Object.Active, 1);
        var (row, had, place) = (UISaveSlots.Singleton.slots[3], carried, player.Object.Position);
        Assert.Equal("[Empty slot 3]", row.txtLabel.Value);
        Drag(row.Object, 0);
        MessageBoxYesNoAd.Singleton.onClickedYes();
        Assert.Equal(("Slot 3", "Somewhere"), (row.txtLabel.Value, row.txtLocation.Value));

        loadFromMenu(3);
        wait(3);
        Assert.Equal((had, ItemType.WP_Uzi, GameMode.FreeRoamTown), (carried, player.getActiveWeapon(), MapDef.curMode));
        Assert.True(isAt(player, place, 0.3f) && MathF.Abs(player.getYaw() - 70) < 0.1f && !UISaveSlots.Singleton.Object.Active);
    }

    [Fact]
    public void A_slot_written_by_hand_loads_and_is_written_again_byte_for_byte()
    {
        openEmptyTown();
        Storage.Write("slot0.sav", byHand);
        SaveLoad_Slots.loadGame(0);
        until(() => MapDef.Singleton && MapDef.Singleton.bLoadedGame, 5);
        var car = (CarNew)player.curVeh;
        // The colour is stored as a, b, r, g, so the stored 1, 0.25, 1, 0.5 has to be read as red
        // 1, green 0.5, blue 0.25.
        Assert.Equal(("Hi", new Color(1, 0.5f, 0.25f), true, "7 WP_Pistol, 2 Bandage"),
            (car.plateText, car.body_color, car.roofs[1].Active && car.taxiSign.Active, carried));

        // The car may have moved since the load, and its place and turn are compared byte for
        // byte, so it is put back exactly. (0, 1, 0, 0) is half a turn about Y.
        car.Object.SetPose(new(10, 0.625f, -20), new(0, 1, 0, 0));
        SaveLoad_Slots.saveGame(1);
        // Bytes 14 to 21 hold the time and are left out on both sides.
        Assert.Equal(byHand[..14].Concat(byHand[22..]), Storage.Read("slot1.sav") is var again ? again[..14].Concat(again[22..]) : null);
        wait(1);
        Input.Post(InputEvent.Down("W"));
        until(() => car.Object.Position.Z < -25, 4);
    }

    [Fact]
    public void No_damage_to_a_slot_empties_the_pockets_or_leaves_a_load_pending()
    {
        openEmptyTown();
        var chance = new Random(1);
        // Each length from 0 up to one byte short of the whole.
        var cut = Enumerable.Range(0, byHand.Length).Select(length => byHand[..length]);
        var changed = Enumerable.Range(0, 2000).Select(_ =>
        {
            var bytes = byHand;
            // Next(3) gives 0 to 2, so one to three bytes are overwritten. The fixed seed makes
            // each run the same.
            for (int i = chance.Next(3); i >= 0; i--) bytes[chance.Next(bytes.Length)] = (byte)chance.Next(256);
            return bytes;
        });
        int loaded = 0;
        foreach (var bytes in cut.Concat(changed))
        {
            Storage.Write("slot0.sav", bytes);
            UISaveSlots.Singleton.refreshSlots();
            if (UISaveSlots.Singleton.slots[0].bEmpty) continue;
            // Starts behind the map name, because continueLoadingGame is called here without
            // loadGame. Math.Min keeps the range valid for cuts shorter than 35.
            SaveLoad_Slots.saved_reader = new(new MemoryStream(bytes[Math.Min(35, bytes.Length)..]));
            string had = carried;
            // A refused load must leave the pockets alone. An accepted one must have the full
            // length, so no cut slot may load; ++loaded counts it on the way.
            if (!SaveLoad_Slots.continueLoadingGame()) Assert.Equal(had, carried);
            else Assert.True(++loaded > 0 && bytes.Length == byHand.Length && player.inv.slots.Count == 2);
            Assert.False(SaveLoad_Slots.isReadingGame());
            // A load may have seated him in a car. He gets out and the car is destroyed, so that
            // the next bytes find him on foot.
            var car = player.curVeh;
            player.exitCurrentVehicle();
            if (car) DestroyNow(car.Object);
        }
        // Some of the changed slots must load and some must be refused, or the loop would try only
        // one of the two branches.
        Assert.InRange(loaded, 100, 1900);
        Assert.DoesNotContain(log, x => x.Contains("Exception"));
    }

    [Fact]
    public void With_a_damaged_slot_the_map_starts_as_usual_and_an_unknown_map_not_at_all()
    {
        openEmptyTown();
        // Three bytes short, so the last number of the colour is incomplete.
        Storage.Write("slot0.sav", byHand[..^3]);
        loadFromMenu(0);
        Assert.True(!MapDef.Singleton.bLoadedGame && isAt(player, new(-26, 1.3f, -27)) && player.hasAny(ItemType.WP_Pistol));
        Assert.Contains(log, x => x.StartsWith("Error: The saved game is damaged"));
        Assert.Equal("This saved game is damaged and cannot be loaded.", MessageBoxYesNoAd.Singleton.txt.Value);

        // 24 bytes end after the first letter of the map name, so here the load already fails in
        // the header.
        Storage.Write("slot0.sav", byHand[..24]);
        log.Clear();
        SaveLoad_Slots.loadGame(0);
        Assert.True(!SaveLoad_Slots.isReadingGame() && log.Exists(x => x.StartsWith("Error: The saved game is damaged")));

        foreach (string place in (string[])["Nowhere", "MainMenu_Pellan"])      // the second is a scene, and no map
        {
            MessageBoxYesNoAd.hideMessageBox();
            // Puts another name with its own length byte in place of bytes 22 to 34 and leaves the
            // rest as it was.
            Storage.Write("slot0.sav", [.. byHand[..22], (byte)place.Length, .. Bundles.Bytes(place), .. byHand[35..]]);
            SaveLoad_Slots.loadGame(0);
            Assert.StartsWith("This place cannot be found.", MessageBoxYesNoAd.Singleton.txt.Value);
            Assert.True(!SaveLoad_Slots.isReadingGame() && MessageBoxYesNoAd.isVisible() && MapDef.curMode == GameMode.FreeRoamTown);
        }
    }

    [Fact]
    public void Who_saved_in_a_tank_goes_on_on_foot_and_wins_nothing_by_waiting()
    {
        open("Map_TankAttack");
        SaveLoad_Slots.saveGame(0);
        bool sat = player.curVeh;
        loadFromMenu(0);
        // Enough health to live through the 12 seconds of waiting.
        player.curHealth = 100_000;
        wait(12);
        Assert.True(MapDef.Singleton.bLoadedGame && !player.curVeh && !MessageBoxYesNoAd.isVisible(), $"sat: {sat}");
    }

    [Fact]
    public void A_slot_that_cannot_be_written_stays_as_it_was()
    {
        openEmptyTown();
        Storage.Write("slot0.sav", byHand);
        // A folder under the draft's name makes the writing of the draft fail, and the slot must
        // then keep its old bytes.
        string inTheWay = Directory.CreateDirectory(Storage.DraftOf(SaveLoad_Slots.saveIndex2SavePath(0))).FullName;
        SaveLoad_Slots.saveGame(0);
        Assert.StartsWith("The game could not be saved.", MessageBoxYesNoAd.Singleton.txt.Value);
        Directory.Delete(inTheWay);
        Assert.Equal(byHand, Storage.Read("slot0.sav"));
        Assert.True(log.Exists(x => x.StartsWith("Error: slot0.sav")) && !log.Exists(x => x.Contains("Wrote")));

        // Removing all saves has to delete this slot too, though no row shows it.
        SaveLoad_Slots.saveGame(9);                 // the window shows six of ten
        var window = UISaveSlots.Singleton;
        window.showLoad();
        window.onClickedRemoveAllSaves();
        Assert.Equal((true, null, null), (window.slots[0].bEmpty, Storage.Read("slot0.sav"), Storage.Read("slot9.sav")));
        UISaveSlots.hideWindow();
        Assert.False(window.Object.Active);
    }

    [Fact]
    public void Dates_stand_as_the_players_system_writes_them_unless_the_font_lacks_its_letters()
    {
        openEmptyTown();
        SaveLoad_Slots.saveGame(0);
        try
        {
            const string digits = @"^[-\d]{10} \d\d:\d\d$";
            // The German date keeps its own form, day first; the Korean and Arabic cultures have
            // to fall back to ten digits and dashes.
            foreach (var (culture, pattern) in new[] { ("de-DE", @"^\d\d\.\d\d\.\d{4} \d\d:\d\d$"), ("ko-KR", digits), ("ar-SA", digits) })
            {
                CultureInfo.CurrentCulture = new(culture);
                App.UseInvariantCulture();
                UISaveSlots.Singleton.refreshSlots();
                Assert.Matches(pattern, UISaveSlots.Singleton.slots[0].txtDate.Value);
            }
        }
        finally { App.UseInvariantCulture(); }
    }
}

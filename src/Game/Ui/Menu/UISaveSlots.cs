/*
 * Builds a table of save slots under a header row by cloning one hidden pattern, and uses the same
 * rows for loading and for saving. The static entry points go through Singleton to show, which
 * sets caption and bLoadMode and rereads the slots. A press on a row reaches onClickedSlot, which
 * remembers the row and asks a yes/no question; a Yes arrives at onMsgBox_Yes, which acts on the
 * remembered row. OnCreate must come first, since it makes the rows and routes the answers.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>The window with the saved games: the menu opens it to load one, a save point to write one.</summary>
public class UISaveSlots : Published<UISaveSlots>
{
    const int Shown = 6;

    public Text labelHeader;
    public UISaveSlot pfb_slot;
    /// <summary>Stays hidden.</summary>
    public Button btRemoveAllSaves;

    [NotStored] public bool bLoadMode;
    /// <summary>The row with the columns' names.</summary>
    [NotStored] public UISaveSlot label_dummy_slot_keep_as_first;
    [NotStored] public List<UISaveSlot> slots = [];
    /// <summary>The open question is about it.</summary>
    [NotStored] public UISaveSlot lastClickedSlot;

    public static void showSaveSlots_Load() { if (Singleton) Singleton.showLoad(); }
    public static void showSaveSlots_Save() { if (Singleton) Singleton.showSave(); }
    public static void hideWindow() => Singleton.setVisibleSafe(false);

    public override void OnCreate()
    {
        base.OnCreate();
        pfb_slot.Object.SetActive(false);
        for (int i = 0; i < Shown; i++) addSlot($"[Slot {i} Empty]", false);
        // Added after the six slots, the header gets slotIndex 6 but never enters slots, so
        // refreshSlots leaves its captions alone.
        var header = label_dummy_slot_keep_as_first = addSlot("Slot Index", true);
        header.setDate("Date");
        header.setLocation("Location");
        header.Object.SiblingIndex = 0;
        MessageBoxYesNoAd.route(MsgBoxType.DoYouWantToLoadThisGame, onMsgBox_Yes);
        MessageBoxYesNoAd.route(MsgBoxType.DoYouWantToSaveThisGame, onMsgBox_Yes);
        btRemoveAllSaves.setVisibleSafe(false);
        Object.SetActive(false);
    }

    public void showLoad() => show("LOAD GAME", true);
    public void showSave() => show("SAVE GAME", false);
    public void setLabel(string caption) => labelHeader.Value = caption;

    public UISaveSlot addSlot(string label, bool bLabel)
    {
        // The index is the count before adding, so slots[i].slotIndex is i, and that number also
        // names the saved game in SaveLoad_Slots.
        var row = pfb_slot.Clone();
        (row.owner, row.slotIndex, row.bLabel) = (this, slots.Count, bLabel);
        row.Object.Name = bLabel ? "Header" : $"Slot {row.slotIndex}";
        row.Object.SetParentLocal(pfb_slot.Object.Parent);
        row.Object.LocalScale = Vector3.One;
        // The pattern was hidden in OnCreate, so a clone has to be switched on by itself.
        row.Object.SetActive(true);
        row.setLabel(label);
        if (bLabel) row.dressAsHeader();
        else slots.Add(row);
        // Puts the header back on top when a row is added later; while OnCreate adds the first
        // rows the field is still null.
        if (label_dummy_slot_keep_as_first) label_dummy_slot_keep_as_first.Object.SiblingIndex = 0;
        return row;
    }

    public void refreshSlots()
    {
        foreach (var row in slots)
        {
            row.bEmpty = SaveLoad_Slots.readSlotParams(row.slotIndex, out var time, out string place);
            row.setLabel(row.bEmpty ? $"[Empty slot {row.slotIndex}]" : $"Slot {row.slotIndex}");
            row.setLocation(row.bEmpty ? "-" : place);
            row.setDate(row.bEmpty ? "-" : format(time));
            // Only an empty slot in load mode is blocked; when saving, an empty slot is a valid
            // target.
            row.Get<Button>().Interactable = !(row.bEmpty && bLoadMode);
        }
    }

    public void onClickedSlot(UISaveSlot row)
    {
        // Repeats the button's rule because OnPointerDown calls this even when the button is not
        // interactable; && binds first, so the header is refused in both modes.
        if (row.bLabel || row.bEmpty && bLoadMode) return;
        lastClickedSlot = row;
        var (kind, verb, header) = bLoadMode
            ? (MsgBoxType.DoYouWantToLoadThisGame, "load", "Load?")
            : (MsgBoxType.DoYouWantToSaveThisGame, "save", "Save?");
        MessageBoxYesNoAd.showMessageBox(kind, $"Do you really want to {verb} slot {row.slotIndex}?", header);
    }

    public void onMsgBox_Yes(MsgBoxType kind)
    {
        // Both questions are routed here and bLoadMode, not kind, decides, so the mode must not
        // change while a question is open.
        if (bLoadMode)
        {
            SaveLoad_Slots.loadGame(lastClickedSlot.slotIndex);
            return;
        }
        SaveLoad_Slots.saveGame(lastClickedSlot.slotIndex);
        refreshSlots();
    }

    [Operation] public void onClickedClose() => Object.SetActive(false);

    [Operation(ByHand = true)] public void onClickedRemoveAllSaves()
    {
        SaveLoad_Slots.deleteAllSaveSlots();
        refreshSlots();
    }

    /// <summary>As the player's system writes it, where the font has its letters. Some calendars know only a few centuries.</summary>
    static string format(DateTime time)
    {
        var calendar = App.UserCulture.Calendar;
        // Formatting with a culture throws for a time outside its calendar's range, so such a time
        // becomes a dash.
        if (time < calendar.MinSupportedDateTime || time > calendar.MaxSupportedDateTime) return "-";
        string text = time.ToString("g", App.UserCulture);
        return Font.Default.Has(text) ? text : time.ToString("yyyy-MM-dd HH:mm");
    }

    void show(string caption, bool toLoad)
    {
        setLabel(caption);
        Object.SetActive(true);
        // Must be set before refreshSlots, which reads it to decide which rows can be pressed.
        bLoadMode = toLoad;
        refreshSlots();
    }
}

public class UISaveSlot : Component, IPointerDown
{
    public Text txtLabel, txtLocation, txtDate;

    [NotStored] public UISaveSlots owner;
    [NotStored] public int slotIndex;
    /// <summary>It names the columns.</summary>
    [NotStored] public bool bLabel;
    [NotStored] public bool bEmpty;

    public void setLabel(string text) => txtLabel.Value = text;
    public void setLocation(string text) => txtLocation.Value = text;
    public void setDate(string text) => txtDate.Value = text;

    public void OnPointerDown(PointerEvent e)
    {
        // The question opens under the finger, so that no click will follow: the button is heard now.
        if (Get<Button>().Interactable) Get<Button>().Click();
        owner.onClickedSlot(this);
    }

    /// <summary>It must not look like something to press.</summary>
    public void dressAsHeader() => Get<Image>().Enabled = Get<Button>().Interactable = false;
}

/// <summary>Marks the canvas of the saved games.</summary>
public class UICanvasSaveSlots : Component;

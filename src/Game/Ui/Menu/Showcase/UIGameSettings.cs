/*
 * Clones two hidden template rows into a list of settings on the first frame, and hands their
 * numbers to the static match set-up when Play is pressed. The number rows are read through val,
 * the drop-downs through an index that the code arrays here turn into an enum value. The animal
 * edition gets size and shape rows and loads a fixed map, the others get a mode row and load the
 * arena chosen in UINewSelect.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>The window in which the player sets up a match in the arena: its mode, how many take part, and how long it lasts.</summary>
public class UIGameSettings : Component
{
    /// <summary>
    /// Names and codes are paired by position: index 1, "Player hunt", becomes
    /// ArenaPlayerVersusAll. Reorder or extend both arrays together, and likewise the two for
    /// shapes.
    /// </summary>
    static readonly string[] modeNames = ["Deathmatch", "Player hunt"];
    static readonly GameMode[] modeCodes = [GameMode.ArenaDeathmatch, GameMode.ArenaPlayerVersusAll];
    static readonly string[] shapeNames = ["Circle", "Circle in circle", "Rectangle", "Square"];
    static readonly ShapeType[] shapeCodes = [ShapeType.Circle, ShapeType.CircleInCircle, ShapeType.Rect, ShapeType.Square];

    /// <summary>Takes the rows.</summary>
    public SceneObject settingsContainer;
    public UIGamePrefsInteger pfb_integer;
    public UIGamePrefsSelect pfb_select;
    /// <summary>Stays below all rows.</summary>
    public SceneObject lastSibiling;

    [NotStored] public UIGamePrefsSelect set_mode, set_shape;
    [NotStored] public UIGamePrefsInteger set_players, set_timer, set_arenaSize;

    public override void OnCreate()
    {
        pfb_integer.setVisibleSafe(false);
        pfb_select.setVisibleSafe(false);
    }

    public override void OnFirstFrame()
    {
        if (CurrentProjectName.isAnimalEdition())
        {
            // Step, minimum, start: the size opens at 16, moves by 1 and is not stepped below 4.
            set_arenaSize = addSettingInteger("Arena Size", 1, 4, 16);
            set_shape = addSettingSelect("Arena", shapeNames);
        }
        else set_mode = addSettingSelect("Mode", modeNames);
        set_players = addSettingInteger("Players", 1, 1, 3);
        set_timer = addSettingInteger("Time", 30, 30, 60);
    }

    public UIGamePrefsInteger addSettingInteger(string title, int step, int min, int current)
    {
        var row = addRow(pfb_integer);
        row.setTitle(title);
        row.min = min;
        row.setStep(step);
        // setValue does not clamp, so a start below min would stand until the next addDelta.
        row.setValue(current);
        return row;
    }

    public UIGamePrefsSelect addSettingSelect(string title, IEnumerable<string> texts)
    {
        var row = addRow(pfb_select);
        row.setTitle(title);
        row.setVals(texts);
        return row;
    }

    /// <summary>Reads what was typed.</summary>
    public void refreshFields()
    {
        // Adding 0 parses the field and lifts the number to the row's min: an empty Players field
        // counts as 0 and becomes 1. A row that this edition did not create is null and is
        // skipped.
        foreach (var row in new[] { set_players, set_timer, set_arenaSize })
            if (row) row.addDelta(0);
    }

    [Operation] public void onClickedPlay()
    {
        refreshFields();
        (MapDef.setting_enemiesCount, MapDef.setting_timeLeft) = (set_players.val, set_timer.val);
        if (CurrentProjectName.isAnimalEdition())
        {
            (MapDef_Kestrove.arenaType, MapDef_Kestrove.arenaSize) = (shapeCodes[set_shape.value], set_arenaSize.val);
            UICanvasLoadingScreen.showLoadingScreenAndLoadScene("Map_Kestrove");
            return;
        }
        MapDef.curMode = modeCodes[set_mode.value];
        UINewSelect.loadChosenArena();
    }

    [Operation] public void onClickedClose() => Object.SetActive(false);

    T addRow<T>(T template) where T : Component
    {
        var row = template.Clone(settingsContainer);
        row.Object.LocalScale = Vector3.One;
        row.Object.SetActive(true);
        if (lastSibiling) lastSibiling.SetLast();
        return row;
    }
}

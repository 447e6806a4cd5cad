using System.Numerics;

namespace Pellan.Game;

public enum MapMode { SelectLocation, SelectType, SelectDetails }

/// <summary>A place to play at.</summary>
public class MapLocation
{
    public string name;
    public string desc;
    public string sceneName;
    /// <summary>Marks the place on the map picture while it is chosen.</summary>
    public Image ptr;
    /// <summary>A note for authors; the window shows such a place like any other.</summary>
    public bool bDebug;
    /// <summary>Replaces the map picture, when there is one.</summary>
    public Sprite customMapSprite;
}

/// <summary>A way to play.</summary>
public class GameModeDef
{
    public string name;
    public string desc;
    public GameMode mode;
}

/// <summary>The way from Play into a game: first the place, then the mode, and in one edition the teams.</summary>
public class UIMap : Component
{
    const int ChanceOfAd = 50;
    const double DoubleClick = 0.4;         // seconds

    public List<MapLocation> locations = [];
    public List<GameModeDef> modes = [];
    public Text txtWindowTitle;
    /// <summary>Name of the place or mode.</summary>
    public Text txtTitle;
    public Text txtDesc;
    /// <summary>Caption of the forward button.</summary>
    public Text txtPlayNext;
    public Image imgMap;
    /// <summary>Holds title and description.</summary>
    public SceneObject content_descText;
    /// <summary>Holds the rows of the last step, in the same place.</summary>
    public SceneObject content_selects;
    /// <summary>Hidden pattern of a row with a drop-down.</summary>
    public UIMap_OptionsRow pfbRow_dropdown;
    /// <summary>Hidden pattern of a row with a slider.</summary>
    public UIMap_OptionsRow pfbRow_slider;
    public bool bAddCurrentLocationStringToLabel = true;

    [NotStored] public MapMode mode;
    [NotStored] public int curLocation, curMode;
    [NotStored] public UIMap_OptionsRow inst_slider_teamYour, inst_slider_teamEnemies, inst_dropdown_team;

    double wentOn = -DoubleClick;

    public override void OnCreate()
    {
        pfbRow_dropdown.setVisibleSafe(false);
        pfbRow_slider.setVisibleSafe(false);
        refreshLocation();
        if (!hasSelectDetailsView()) return;
        inst_slider_teamYour = instantiateOptionsObject_slider("Friends");
        inst_slider_teamEnemies = instantiateOptionsObject_slider("Enemies");
        inst_dropdown_team = instantiateOptionsObject_dropdown("Team");
        if (inst_dropdown_team) inst_dropdown_team.setupDropDown_2options("Attackers", "Defenders");
    }

    public static bool hasSelectDetailsView() => CurrentProjectName.letsChooseTeams();
    public static bool isJustOnlySelectLocation() => CurrentProjectName.hasOnlyEscapeRooms();

    public void setType(MapMode step)
    {
        MyAdsLib.showNormalAddIfCanWithRandomChance(ChanceOfAd);
        mode = step;
        if (!Enum.IsDefined(step)) return;
        bool place = step == MapMode.SelectLocation, details = step == MapMode.SelectDetails;
        content_descText.setVisibleSafe(!details);
        content_selects.setVisibleSafe(details);
        if (details) showTeamRows(modes[curMode].mode != GameMode.SoloSurvivalPlayerVsAll_Rounds);
        txtWindowTitle.Value = place ? "SELECT LOCATION" : "SELECT MODE";
        txtPlayNext.Value = isLastStep() ? "Play" : "Continue";
        if (place) refreshLocation();
        else refreshMode();
    }

    /// <summary>The second half of a double click would decide on a step that nobody has seen.</summary>
    [Operation] public void onClickedPlay()
    {
        if (Time.Real < wentOn + DoubleClick) return;
        wentOn = Time.Real;
        if (isLastStep()) startSelectedGameMode();
        else setType(mode + 1);
    }

    [Operation] public void onClickedNext() => turn(1);
    [Operation] public void onClickedPrev() => turn(-1);

    [Operation] public void onClickedBack()
    {
        if (mode == MapMode.SelectLocation) onClickedClose();
        else if (mode == MapMode.SelectType) setType(MapMode.SelectLocation);
    }

    [Operation] public void onClickedClose() => Object.SetActive(false);

    public void refreshLocation()
    {
        foreach (var other in locations)
            if (other.ptr) other.ptr.Object.SetActive(false);
        var location = locations[curLocation];
        txtTitle.Value = (bAddCurrentLocationStringToLabel ? "Current location: " : "") + location.name;
        txtDesc.Value = location.desc;
        if (location.ptr) location.ptr.Object.SetActive(true);
        if (location.customMapSprite && imgMap) imgMap.Sprite = location.customMapSprite;
    }

    public void refreshMode()
    {
        txtTitle.Value = modes[curMode].name;
        txtDesc.Value = modes[curMode].desc;
    }

    /// <summary>Sets the match up and opens the place. What it does not write stays as the menu has put it back.</summary>
    [Operation] public void startSelectedGameMode()
    {
        MapDef.curMode = isJustOnlySelectLocation() ? GameMode.EscapeRoomMystery : modes[curMode].mode;
        if (inst_dropdown_team) MapDef.chosenTeam = inst_dropdown_team.value != 0 ? AI_Team.Defenders : AI_Team.Attackers;
        if (inst_slider_teamEnemies) MapDef.setting_enemyTeamCount = inst_slider_teamEnemies.value;
        if (inst_slider_teamYour) MapDef.setting_playerTeamCount = inst_slider_teamYour.value;
        if (MapDef.curMode == GameMode.SoloSurvivalPlayerVsAll_Rounds)
            (MapDef.chosenTeam, MapDef.setting_playerTeamCount) = (AI_Team.Defenders, 0);
        Log.Info($"Selected play with mode {MapDef.curMode}");
        UICanvasLoadingScreen.showLoadingScreenAndLoadScene(locations[curLocation].sceneName);
    }

    public UIMap_OptionsRow instantiateOptionsObject_slider(string label = null) => instantiateOptionsObject(pfbRow_slider, label);
    public UIMap_OptionsRow instantiateOptionsObject_dropdown(string label = null) => instantiateOptionsObject(pfbRow_dropdown, label);

    /// <summary>Null without a pattern.</summary>
    public static UIMap_OptionsRow instantiateOptionsObject(UIMap_OptionsRow template, string label = null)
    {
        if (!template) return null;
        var row = template.Clone(template.Object.Parent);
        row.Object.LocalScale = Vector3.One;
        row.Object.SetActive(true);
        if (label != null) row.setLabel(label);
        return row;
    }

    bool isLastStep() => mode switch
    {
        MapMode.SelectLocation => isJustOnlySelectLocation(),
        MapMode.SelectType => !hasSelectDetailsView(),
        _ => true,
    };

    void showTeamRows(bool visible)
    {
        inst_slider_teamYour.setVisibleSafe(visible);
        inst_dropdown_team.setVisibleSafe(visible);
    }

    void turn(int step)
    {
        if (mode == MapMode.SelectLocation)
        {
            curLocation = locations.ClampIndex_Wrap(curLocation + step);
            refreshLocation();
        }
        else if (mode == MapMode.SelectType)
        {
            curMode = modes.ClampIndex_Wrap(curMode + step);
            refreshMode();
        }
    }
}

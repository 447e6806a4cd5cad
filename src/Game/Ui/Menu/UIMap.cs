namespace Pellan.Game;

public enum MapMode { SelectLocation, SelectType }

/// <summary>A place to play at.</summary>
public class MapLocation
{
    public string name, desc, sceneName;
    /// <summary>Marks the place on the map picture while it is chosen.</summary>
    public Image ptr;
    /// <summary>Replaces the map picture, when there is one.</summary>
    public Sprite customMapSprite;
}

/// <summary>A way to play.</summary>
public class GameModeDef
{
    public string name, desc;
    public GameMode mode;
}

/// <summary>The way from Play into a game: first the place, then the mode.</summary>
public class UIMap : Component
{
    const int ChanceOfAd = 50;

    public List<MapLocation> locations = [];
    public List<GameModeDef> modes = [];
    public Text txtWindowTitle, txtTitle, txtDesc, txtPlayNext;
    public Image imgMap;
    public bool bAddCurrentLocationStringToLabel = true;

    [NotStored] public MapMode mode;
    [NotStored] public int curLocation, curMode;

    public override void OnFirstFrame() => refreshLocation();

    public void setType(MapMode step)
    {
        MyAdsLib.showNormalAddIfCanWithRandomChance(ChanceOfAd);
        mode = step;
        bool place = step == MapMode.SelectLocation;
        txtWindowTitle.Value = place ? "SELECT LOCATION" : "SELECT MODE";
        txtPlayNext.Value = place ? "Continue" : "Play";
        if (place) refreshLocation();
        else refreshMode();
    }

    [Operation] public void onClickedPlay()
    {
        if (mode == MapMode.SelectLocation) setType(MapMode.SelectType);
        else startSelectedGameMode();
    }

    [Operation] public void onClickedNext() => turn(1);
    [Operation] public void onClickedPrev() => turn(-1);

    [Operation] public void onClickedBack()
    {
        if (mode == MapMode.SelectLocation) onClickedClose();
        else setType(MapMode.SelectLocation);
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

    /// <summary>Sets the match up and opens the place. What it does not write stays as the last game had it.</summary>
    public void startSelectedGameMode()
    {
        MapDef.curMode = modes[curMode].mode;
        if (MapDef.curMode == GameMode.SoloSurvivalPlayerVsAll_Rounds)
            (MapDef.chosenTeam, MapDef.setting_playerTeamCount) = (AI_Team.Defenders, 0);
        Log.Info($"Selected play with mode {MapDef.curMode}");
        UICanvasLoadingScreen.showLoadingScreenAndLoadScene(locations[curLocation].sceneName);
    }

    void turn(int step)
    {
        if (mode == MapMode.SelectLocation)
        {
            curLocation = locations.ClampIndex_Wrap(curLocation + step);
            refreshLocation();
        }
        else
        {
            curMode = modes.ClampIndex_Wrap(curMode + step);
            refreshMode();
        }
    }
}

namespace Pellan.Game;

// How the modes begin, and what the controller counts while they run.
public partial class MapDef
{
    const float AnnouncementTime = 7;

    public void spawnEnemies_initGameMode()
    {
        ScriptManager.makeForMap();
        BundlesManager.Singleton.runSceneStartScripts(curSceneName);
        if (curMode == GameMode.Training) UICanvasMobile.setCenterTextSafe("Welcome to training!", AnnouncementTime);
        if (World.All<SpawnWeaponOnGround>().Count > 4)
            UIPanelNotifications.AddNotification("Remember that you can pick up weapons from the ground.", Color.White, FontStyle.Bold);
        if (BundlesManager.Singleton.findMap_onlyDownloaded(curSceneName) is { } listed) listed.runLinkedScripts("OnMapReady");
        else Log.Warning($"There is no MapWrapper for {curSceneName}");         // only downloaded maps have one
        GenericEvents.postGenericEvent("onMapReady", null, 0, true);
        Log.Info($"MapDef::spawnEnemied_initGameMode: mode is {curMode}");
        if (curMode != GameMode.CustomScriptableMode || SessionGlobalVariables.getSessionGlobalBooleanSafe("bAlwaysProposeFreeGun", false))
            showGetStartingBonusDialog();
    }

    public void showGetStartingBonusDialog()
    {
        if (UICanvasMobile.Singleton) UICanvasMobile.Singleton.showShopMenu();
        MessageBoxYesNoAd.showMessageBox(MsgBoxType.StartingBonus,
            "Would you like to get extra Assault Rifle, Bandages and Grenades for totally free today?", null);
    }

    /// <summary>Somebody who stays at this spot.</summary>
    public virtual void spawnExtraEnemyAtCampSpot(CampSpot cs, AI_Team team) { }

    /// <summary>The counters of both teams, for modes in which teams fight.</summary>
    public void refreshAliveDeadCounts()
    {
        if (UICanvasMobile.Singleton) UICanvasMobile.Singleton.setTeamCountsVisible(false);
    }
}

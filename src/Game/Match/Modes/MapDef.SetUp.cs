namespace Pellan.Game;

// How a game begins.
public partial class MapDef
{
    const float AnnouncementTime = 7;

    /// <summary>It stands before the player from the start, so that he does not see it come, and goes when he takes the free rifle.</summary>
    SceneObject armsCrate;

    public void spawnEnemies_initGameMode()
    {
        BundlesManager.Singleton.runSceneStartScripts(curSceneName);
        if (rules.task != null) UICanvasMobile.setCenterTextSafe(rules.task(), AnnouncementTime);
        rules.setUp?.Invoke(this);
        if (rules.armsWait) armsCrate = ArmsCrate.placeBefore(MovementControllerTarnwick.Singleton.Object);
        if (rules.decideRound != null) roundsGameState = RoundsGameState.Active;
        if (World.All<SpawnWeaponOnGround>().Count > 4 && !CurrentProjectName.hidesWeaponHint())
            AddNotification("Remember that you can pick up weapons from the ground.", Color.White);
        if (BundlesManager.Singleton.findMap_onlyDownloaded(curSceneName) is { } listed) listed.runLinkedScripts("OnMapReady");
        else Log.Warning($"There is no MapWrapper for {curSceneName}");         // only downloaded maps have one
        GenericEvents.postGenericEvent("onMapReady", null, 0, true);
        Log.Info($"MapDef::spawnEnemied_initGameMode: mode is {curMode}");
        if (!rules.isScripted || SessionGlobalVariables.getSessionGlobalBooleanSafe("bAlwaysProposeFreeGun", false))
            showGetStartingBonusDialog();
    }

    public void showGetStartingBonusDialog()
    {
        if (UICanvasMobile.Singleton) UICanvasMobile.Singleton.showShopMenu();
        MessageBoxYesNoAd.showMessageBox(MsgBoxType.StartingBonus,
            "Would you like to get extra Assault Rifle, Bandages and Grenades for totally free today?", null);
    }
}

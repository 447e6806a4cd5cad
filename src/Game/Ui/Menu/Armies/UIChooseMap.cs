/*
 * Hands the scene name of an open map to the main menu, which then shows the season or the role
 * window. A locked map is offered for sale instead.
 */
namespace Pellan.Game;

/// <summary>The first step to the front line: where to fight.</summary>
public class UIChooseMap() : UnlockingWindow<UIChooseMap>(MsgBoxType.BuyMap, "Map")
{
    [Operation] public void onClickedMap_Trenches() => choose(UIMainMenu.TrenchesMap);

    [Operation] public void onClickedMap(UIUnlockable map)
    {
        if (map.isUnlocked()) choose(map.codeName);
        else offer(map);
    }

    void choose(string sceneName)
    {
        if (UIMainMenu.Singleton) UIMainMenu.Singleton.onMapChoosen(sceneName);
        onClickedClose();
    }
}

/*
 * Holds the table of sniper levels and starts one of them. ensureHasLevels turns the table into
 * the public list on first use, and runSniperLevel picks an entry by its position there. It then
 * writes the level into the static settings of MapDef and loads the scene, which reads them as it
 * comes up. Positions and internal numbers have to agree, since the lookup uses the one and
 * currentLevelIndex keeps the other.
 */
using static Pellan.Game.MissionSeason;

namespace Pellan.Game;

/// <param name="numEnemies">Where one target is sought, the bystanders count too.</param>
public record SniperLevelDef(int internalNumber, MissionSeason season, string sceneName, SniperGameMode mode, int numEnemies);

/// <summary>The sniper's forty levels on five maps.</summary>
public static class SniperLevels
{
    public const string City1 = "Map_SkyScraper_Aim_1", City2 = "Map_SkyScraper_Aim_2", City3 = "Map_SkyScraper_Single_1";
    public const string House = "Map_WaterMillVillage_Sniper", Hill = "Map_WaterMillVillage_Sniper_2";

    const SniperGameMode All = SniperGameMode.EliminateAllEnemies, Target = SniperGameMode.EliminateTarget;
    const SniperGameMode Shield = SniperGameMode.SaveHumanShieldVictim;

    /// <summary>
    /// Empty until ensureHasLevels has run; call that before reading it.
    /// </summary>
    public static readonly List<SniperLevelDef> levels = [];

    /// <summary>
    /// The order is the numbering, from 0: the third entry becomes level 2, with one target among
    /// three bystanders. An entry put in between shifts the number of each later level.
    /// </summary>
    static readonly (MissionSeason season, string scene, SniperGameMode mode, int enemies)[] table =
    [
        (Summer, City3, Shield, 1), (Winter, City1, All, 2), (Summer, House, Target, 4), (Winter, Hill, All, 3),
        (Winter, City3, All, 3), (Summer, City1, Target, 4), (Winter, Hill, Shield, 1), (Winter, City1, All, 4),
        (Summer, House, Shield, 1), (Winter, City2, All, 7), (Summer, City1, All, 8), (Winter, House, Shield, 1),
        (Summer, City3, All, 8), (Winter, City1, All, 10), (Winter, City2, Target, 12), (Summer, Hill, Target, 12),
        (Summer, City3, All, 5), (Winter, City1, Shield, 1), (Winter, City2, All, 15), (Winter, Hill, All, 15),
        (Summer, House, Shield, 1), (Summer, City2, All, 15), (Winter, City1, Shield, 1), (Summer, House, All, 15),
        (Winter, Hill, Shield, 1), (Summer, City3, Target, 15), (Winter, City2, All, 15), (Summer, Hill, Target, 15),
        (Winter, City2, All, 15), (Summer, City1, Target, 15), (Summer, House, Shield, 1), (Summer, City2, All, 20),
        (Summer, City1, Shield, 1), (Winter, House, All, 20), (Winter, Hill, Shield, 1), (Summer, City3, Target, 20),
        (Winter, City2, All, 20), (Summer, Hill, Target, 20), (Winter, City2, All, 20), (Summer, City1, Target, 20),
    ];

    public static void ensureHasLevels()
    {
        // Any level already in the list, even one added from elsewhere, keeps the table out.
        if (levels.Count > 0) return;
        // The count is read before the level is added, so the numbers run from 0 to 39.
        foreach (var (season, scene, mode, enemies) in table) addLevel(levels.Count, season, scene, mode, enemies);
    }

    /// <summary>
    /// The index is stored as given and not compared with the place that the level gets in the
    /// list.
    /// </summary>
    public static void addLevel(int index, MissionSeason season, string sceneName, SniperGameMode mode, int numEnemies) =>
        levels.Add(new(index, season, sceneName, mode, numEnemies));

    /// <summary>After the last level comes the menu.</summary>
    public static void runSniperLevel(int index)
    {
        ensureHasLevels();
        // Of the forty levels 39 is the last; 40 leads to the menu, and so does a negative index.
        if (index >= 0 && index < levels.Count) runSniperLevel(levels[index]);
        else UIPauseMenu.goToMainMenuINTERNAL();
    }

    public static void runSniperLevel(SniperLevelDef ld)
    {
        (MapDef.curMode, MapDef.sniperGameMode, MapDef.curSeason) = (GameMode.SniperGame, ld.mode, ld.season);
        (MapDef.currentLevelIndex, MapDef.setting_enemiesCount) = (ld.internalNumber, ld.numEnemies);
        // Static settings outlive a change of scene, so the values of a mode played before would
        // otherwise still be there.
        MapDef.setting_enemyTeamCount = MapDef.setting_playerTeamCount = MapDef.setting_timeLeft = 0;
        // This comes last: objects such as PrepareSceneForSniperMode read the mode as soon as the
        // new scene creates them.
        UICanvasLoadingScreen.showLoadingScreenAndLoadScene(ld.sceneName);
    }
}

/*
 * Reads and writes the player's settings through Preferences. The helpers Stored and Store fill in
 * missing defaults before they touch a key. Four values are mirrored in the CACHED fields, so a
 * setter for one of them must refresh its mirror as well, or readers keep the old value.
 * onGameStart writes the defaults and then applies the stored quality and volume.
 */
namespace Pellan.Game;

/// <summary>The player's settings: stored per user, with defaults written on the first start, and copies of those that are read every frame.</summary>
public static class Settings
{
    /// <summary>
    /// Zero until the first cacheSettingsVars, so isDifficultyEasy is true before then, although
    /// the default difficulty is 1, medium.
    /// </summary>
    public static int CACHED_AutoAim, CACHED_Difficulty, CACHED_InputModeMove, CACHED_InputModeAim;

    /// <summary>
    /// Written only for keys that are absent: changing a value here does not reach a player who
    /// already has one stored. The two float defaults are set apart, since this table holds
    /// integers.
    /// </summary>
    static readonly (string key, int value)[] defaults =
    [
        ("Difficulty", 1), ("Quality", 2), ("PlayerSkin", 0), ("ShowHealthBars", 1), ("ShowGameEventsText", 1), ("Grass", 1), ("AutoAim", 1),
        ("InputModeAim", 0), ("InputModeMove", 0),
    ];

    public static void setDefaultsIfNeeded()
    {
        if (!Preferences.Has("GUIScale")) Preferences.Set("GUIScale", 1.25f);
        if (!Preferences.Has("Sens")) Preferences.Set("Sens", 3.5f);
        foreach (var (key, value) in defaults)
            if (!Preferences.Has(key)) Preferences.Set(key, value);
        // Runs even when no default was missing, so each call also brings the mirrors up to date.
        cacheSettingsVars();
    }

    public static void cacheSettingsVars()
    {
        CACHED_AutoAim = Preferences.Get("AutoAim", 0);
        CACHED_Difficulty = Preferences.Get("Difficulty", 0);
        CACHED_InputModeMove = Preferences.Get("InputModeMove", 0);
        CACHED_InputModeAim = Preferences.Get("InputModeAim", 0);
    }

    public static void onGameStart()
    {
        setDefaultsIfNeeded();
        applyQualityChange();
        Audio.Volume = getVolume();
    }

    /// <summary>
    /// Keeps a stored number within the levels there are: with three levels, a stored 5 picks index
    /// 2. There must be at least one level, as Math.Clamp throws when its upper limit is below the
    /// lower.
    /// </summary>
    public static void applyQualityChange() => Quality.Current = Quality.Levels[Math.Clamp(getQuality(), 0, Quality.Levels.Count - 1)];

    public static bool isDifficultyEasy() => CACHED_Difficulty == 0;
    public static bool isDifficultyMedium() => CACHED_Difficulty == 1;
    public static bool isDifficultyHard() => CACHED_Difficulty == 2;

    public static int getDifficulty() => Stored("Difficulty");
    public static int getQuality() => Stored("Quality");
    public static int getPlayerSkin() => Stored("PlayerSkin");
    public static int getShowHealthBars() => Stored("ShowHealthBars");
    public static int getShowGameEventsText() => Stored("ShowGameEventsText");
    public static int getGrass() => Stored("Grass");
    public static int getAutoAim() => Stored("AutoAim");
    public static int getInputModeAim() => Stored("InputModeAim");
    public static int getInputModeMove() => Stored("InputModeMove");

    // These two are asked for before the first defaults are written, and write none.
    public static float getGUIScale() => Preferences.Get("GUIScale", 1f);
    /// <summary>
    /// Gives 0, not 3.5, as long as nothing is stored.
    /// </summary>
    public static float getSens() => Preferences.Get("Sens", 0f);

    public static void setGUIScale(float q)
    {
        Store("GUIScale", q);
        UIScaler.setUIScale(q);
    }

    public static void setSens(float q) => Store("Sens", q);

    /// <summary>Of everything that sounds; 1 is the loudest.</summary>
    public static float getVolume() => Preferences.Get("Volume", 1f);

    public static void setVolume(float q)
    {
        // Volume is not among the defaults; until it is stored here, getVolume falls back to 1.
        Store("Volume", q);
        Audio.Volume = q;
    }

    /// <summary>Takes effect with applyQualityChange.</summary>
    public static void setQuality(int q) => Store("Quality", q);
    public static void setShowHealthBars(int b) => Store("ShowHealthBars", b);
    public static void setShowGameEventsText(int q) => Store("ShowGameEventsText", q);

    public static void setDifficulty(int q)
    {
        Store("Difficulty", q);
        // Store refreshes the mirrors before it writes, so they still hold the old difficulty here
        // and must be read again.
        cacheSettingsVars();
    }

    public static void setAutoAim(int q)
    {
        Store("AutoAim", q);
        cacheSettingsVars();
    }

    public static void setGrass(int cs)
    {
        Preferences.Set("Grass", cs);
        // Without this call, grass already in the scene would not be told of the change.
        OptionalGrass.RefreshAll();
    }

    public static void setPlayerSkin(int cs) => Preferences.Set("PlayerSkin", cs);
    /// <summary>
    /// The inner assignment sets the mirror and passes on the same value to be stored, so no
    /// separate refresh is needed.
    /// </summary>
    public static void setModeAim(int cs) => Preferences.Set("InputModeAim", CACHED_InputModeAim = cs);
    public static void setModeMove(int cs) => Preferences.Set("InputModeMove", CACHED_InputModeMove = cs);

    static int Stored(string key)
    {
        // Makes sure that the key exists, so the fallback of 0 matters only for a key without a
        // default. The whole check runs on each read; code that asks every frame should use the
        // mirrors.
        setDefaultsIfNeeded();
        return Preferences.Get(key, 0);
    }

    static void Store(string key, int value)
    {
        setDefaultsIfNeeded();
        Preferences.Set(key, value);
    }

    static void Store(string key, float value)
    {
        setDefaultsIfNeeded();
        Preferences.Set(key, value);
    }
}

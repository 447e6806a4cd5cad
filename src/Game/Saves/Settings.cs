namespace Pellan.Game;

/// <summary>
/// The player's settings: stored per user, with defaults written on the first start,
/// and copies of those that are read every frame.
/// </summary>
public static class Settings
{
    public static int CACHED_AutoAim, CACHED_Difficulty, CACHED_InputModeMove, CACHED_InputModeAim;

    static readonly (string key, int value)[] defaults =
    [
        ("Difficulty", 1), ("Quality", 2), ("PlayerSkin", 0), ("ShowHealthBars", 1), ("ShowGameEventsText", 1), ("Grass", 1),
        ("AutoAim", 1), ("InputModeAim", 0), ("InputModeMove", 0),
    ];

    public static void setDefaultsIfNeeded()
    {
        if (!Preferences.Has("GUIScale")) Preferences.Set("GUIScale", 1.25f);
        if (!Preferences.Has("Sens")) Preferences.Set("Sens", 3.5f);
        foreach (var (key, value) in defaults)
            if (!Preferences.Has(key)) Preferences.Set(key, value);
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
    }

    /// <summary>For a first start without a graphics card. What the player has chosen stays.</summary>
    public static void beginWithLowestQuality()
    {
        if (!Preferences.Has("Quality")) Preferences.Set("Quality", 0);
    }

    public static void applyQualityChange() => Quality.Current = Quality.Levels[Math.Clamp(getQuality(), 0, Quality.Levels.Count - 1)];

    public static bool isDifficultyEasy() => CACHED_Difficulty == 0;
    public static bool isDifficultyMedium() => CACHED_Difficulty == 1;
    public static bool isDifficultyHard() => CACHED_Difficulty == 2;

    public static int getDifficulty() => stored("Difficulty");
    public static int getQuality() => stored("Quality");
    public static int getPlayerSkin() => stored("PlayerSkin");
    public static int getShowHealthBars() => stored("ShowHealthBars");
    public static int getShowGameEventsText() => stored("ShowGameEventsText");
    public static int getGrass() => stored("Grass");
    public static int getAutoAim() => stored("AutoAim");
    public static int getInputModeAim() => stored("InputModeAim");
    public static int getInputModeMove() => stored("InputModeMove");

    // These two are asked for before the first defaults are written, and write none.
    public static float getGUIScale() => Preferences.Get("GUIScale", 1f);
    public static float getSens() => Preferences.Get("Sens", 0f);

    public static void setGUIScale(float q)
    {
        store("GUIScale", q);
        UIScaler.setUIScale(q);
    }

    public static void setSens(float q) => store("Sens", q);

    /// <summary>Takes effect with applyQualityChange.</summary>
    public static void setQuality(int q) => store("Quality", q);
    public static void setShowHealthBars(int b) => store("ShowHealthBars", b);
    public static void setShowGameEventsText(int q) => store("ShowGameEventsText", q);

    public static void setDifficulty(int q)
    {
        store("Difficulty", q);
        cacheSettingsVars();
    }

    public static void setAutoAim(int q)
    {
        store("AutoAim", q);
        cacheSettingsVars();
    }

    public static void setGrass(int cs)
    {
        Preferences.Set("Grass", cs);
        OptionalGrass.refreshAll();
    }

    public static void setPlayerSkin(int cs) => Preferences.Set("PlayerSkin", cs);
    public static void setModeAim(int cs) => Preferences.Set("InputModeAim", CACHED_InputModeAim = cs);
    public static void setModeMove(int cs) => Preferences.Set("InputModeMove", CACHED_InputModeMove = cs);

    static int stored(string key)
    {
        setDefaultsIfNeeded();
        return Preferences.Get(key, 0);
    }

    static void store(string key, int value)
    {
        setDefaultsIfNeeded();
        Preferences.Set(key, value);
    }

    static void store(string key, float value)
    {
        setDefaultsIfNeeded();
        Preferences.Set(key, value);
    }
}

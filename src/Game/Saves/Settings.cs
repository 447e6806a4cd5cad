/*
 * Reads and writes settings through Preferences, and repairs them on the way. Whole numbers are
 * checked against one table by setDefaultsIfNeeded, which runs at the start and again before each
 * read through stored and each write through store. The two fractional settings, GUIScale and
 * Sens, are checked when they are read. The CACHED_ fields mirror four of the whole numbers and
 * must be refreshed after a write, by cacheSettingsVars or by the setter itself.
 */
namespace Pellan.Game;

/// <summary>
/// The player's settings: stored per user, with defaults written on the first start,
/// and copies of those that are read every frame.
/// </summary>
public static class Settings
{
    public static int CACHED_AutoAim, CACHED_Difficulty, CACHED_InputModeMove, CACHED_InputModeAim;

    const float UsualScale = 1.25f, UsualSens = 3.5f;

    /// <summary>
    /// The least value is 0 for all. A key listed here gets its default and its range check with no
    /// other code; the limit for Quality follows the number of levels.
    /// </summary>
    static readonly (string key, int usual, int most)[] wholeNumbers =
    [
        ("Difficulty", 1, 2), ("Quality", 2, Quality.Levels.Count - 1), ("PlayerSkin", 0, int.MaxValue), ("ShowHealthBars", 1, 1),
        ("ShowGameEventsText", 1, 1), ("Grass", 1, 1), ("AutoAim", 1, 1), ("InputModeAim", 0, 1), ("InputModeMove", 0, 1),
    ];

    public static void setDefaultsIfNeeded()
    {
        if (!Preferences.Has("GUIScale")) Preferences.Set("GUIScale", UsualScale);
        if (!Preferences.Has("Sens")) Preferences.Set("Sens", UsualSens);
        foreach (var (key, usual, most) in wholeNumbers)
        {
            // The fallback -1 is out of range, so a missing key and a bad value both reach the
            // default below. A stored Difficulty of 3 is reported and becomes 1; a missing one
            // becomes 1 silently.
            int value = Preferences.Get(key, -1);
            if (value >= 0 && value <= most) continue;
            if (Preferences.Has(key)) complain(key, 0, most);
            Preferences.Set(key, usual);
        }
        // Comes after the repairs, so that the copies hold checked values.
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
        // Must come first: the quality chosen here is the one applied next.
        setDefaultsIfNeeded();
        applyQualityChange();
    }

    /// <summary>For a first start without a graphics card. What the player has chosen stays.</summary>
    public static void beginWithLowestQuality()
    {
        // Works only before setDefaultsIfNeeded has run, since that writes a Quality of 2 and the
        // key then exists.
        if (!Preferences.Has("Quality")) Preferences.Set("Quality", 0);
    }

    public static void applyQualityChange()
    {
        // The index is within the list because getQuality repairs the stored number before
        // returning it.
        Quality.Current = Quality.Levels[getQuality()];
        Graphics.Rehearse();
    }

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

    // These two are asked for before the first defaults are written, and write none. A file may go further than the sliders.
    public static float getGUIScale() => Preferences.Has("GUIScale") ? storedWithin("GUIScale", 0.5f, 3, UsualScale) : 1;
    /// <summary>
    /// Without a stored value this gives 0, not the usual 3.5. A stored 60 is reported, replaced by
    /// 3.5, and 3.5 is returned.
    /// </summary>
    public static float getSens() => Preferences.Has("Sens") ? storedWithin("Sens", 0.05f, 50, UsualSens) : 0;

    public static void setGUIScale(float q)
    {
        store("GUIScale", q);
        // Reads the value back instead of using q, so a scale of 5 is put back to 1.25 before it
        // reaches the interface.
        UIScaler.setUIScale(getGUIScale());
    }

    public static void setSens(float q) => store("Sens", q);

    /// <summary>Takes effect with applyQualityChange.</summary>
    public static void setQuality(int q) => store("Quality", q);
    public static void setShowHealthBars(int b) => store("ShowHealthBars", b);
    public static void setShowGameEventsText(int q) => store("ShowGameEventsText", q);

    public static void setDifficulty(int q)
    {
        store("Difficulty", q);
        // Still needed although store refreshes the copies too: it does so before writing, so they
        // would keep the old difficulty.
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
        GrassGeneratorForMeshWorld.onGrassDrawSettingChanged(cs);
    }

    public static void setPlayerSkin(int cs) => Preferences.Set("PlayerSkin", cs);
    /// <summary>
    /// The inner assignment updates the copy and the stored value together, so no refresh is
    /// needed.
    /// </summary>
    public static void setModeAim(int cs) => Preferences.Set("InputModeAim", CACHED_InputModeAim = cs);
    public static void setModeMove(int cs) => Preferences.Set("InputModeMove", CACHED_InputModeMove = cs);

    static int stored(string key)
    {
        // Repairs first, so for a key in the table the fallback 0 below is not what a missing
        // setting yields.
        setDefaultsIfNeeded();
        return Preferences.Get(key, 0);
    }

    /// <summary>What would make the game unplayable goes back to the usual value. A number without a point counts too.</summary>
    static float storedWithin(string key, float least, float most, float usual)
    {
        // The whole-number reading is the fallback for the fractional one, so a stored 2 counts as
        // 2.0. If neither is there the result is -1, below both minimums in use, and the usual
        // value returns.
        float value = Preferences.Get(key, (float)Preferences.Get(key, -1));
        // Both ends are allowed. NaN fails the comparisons and is put back as well.
        if (value >= least && value <= most) return value;
        complain(key, least, most);
        Preferences.Set(key, usual);
        return usual;
    }

    static void complain(string key, float least, float most) =>
        Log.Error($"The setting \"{key}\" must be a number from {least} to {most}, and is put back");

    /// <summary>
    /// The value is written as given; the range check comes with the next setDefaultsIfNeeded.
    /// </summary>
    static void store(string key, int value)
    {
        setDefaultsIfNeeded();
        Preferences.Set(key, value);
    }

    /// <summary>
    /// Here the range check waits for storedWithin, at the next read.
    /// </summary>
    static void store(string key, float value)
    {
        setDefaultsIfNeeded();
        Preferences.Set(key, value);
    }
}

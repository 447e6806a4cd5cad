/*
 * Tests how settings are read, repaired and given defaults. Two tests start the game as a process
 * of its own on a new folder and look at the files and error lines it leaves.
 * Defaults_are_written_for_what_is_missing works on Preferences in this process, and so deletes
 * its keys first.
 */
namespace Pellan.Game.Tests;

public class SettingsTests
{
    [Fact]
    public void A_damaged_settings_file_is_kept_beside_the_new_one()
    {
        string folder = GameProcess.NewFolder(), file = Path.Combine(folder, "settings.json");
        File.WriteAllText(file, "{\"Sens\": 2.5, \"Qual");
        Assert.Equal(0, Run(folder));
        Assert.StartsWith("{\"Sens\": 2.5", File.ReadAllText(Path.Combine(folder, "damaged-settings.json")));
        // An intact file must not lead to a damaged copy, so the copy of the first run is deleted
        // before the second.
        File.WriteAllText(file, "{\"Sens\": 2.5}");
        File.Delete(Path.Combine(folder, "damaged-settings.json"));
        Assert.Equal(0, Run(folder));
        Assert.False(File.Exists(Path.Combine(folder, "damaged-settings.json")));
    }

    [Fact]
    public void Settings_that_cannot_be_are_put_back_and_the_others_stay()
    {
        string folder = GameProcess.NewFolder(), file = Path.Combine(folder, "settings.json");
        // 1e39 is beyond the range of a float, and a scale of 0 and a difficulty of 7 are refused
        // too: three error lines, three defaults. True becomes 1, and the coins stay.
        File.WriteAllText(file, """{"Sens": 1e39, "GUIScale": 0.0, "Difficulty": 7, "FullScreen": true, "PlayerCoins": 120}""");
        var (code, _, errors) = GameProcess.Run("--headless", "--seconds", "0.1", "--data", folder);
        Assert.Equal((0, 3), (code, errors.Count(x => x == '\n')));
        string kept = File.ReadAllText(file);
        Assert.All(["\"Sens\": 3.5", "Scale\": 1.25", "Difficulty\": 1", "Screen\": 1", "Coins\": 120"], x => Assert.Contains(x, kept));

        Preferences.Set("Sens", 3);
        Preferences.Set("Sens", float.NaN);
        Assert.Equal(3, Settings.getSens());
    }

    static int Run(string folder) => GameProcess.Run("--headless", "--seconds", "0.1", "--data", folder).code;

    [Fact]
    public void Defaults_are_written_for_what_is_missing()
    {
        string[] keys =
        [
            "GUIScale", "Difficulty", "Quality", "PlayerSkin", "Sens", "ShowHealthBars", "ShowGameEventsText", "Grass", "AutoAim",
            "InputModeAim", "InputModeMove",
        ];
        foreach (string key in keys) Preferences.Delete(key);
        Assert.Equal((0f, 1f), (Settings.getSens(), Settings.getGUIScale()));
        Assert.DoesNotContain(keys, Preferences.Has);       // reading these two writes nothing
        Settings.setModeAim(1);
        Assert.Equal((1, 1), (Settings.CACHED_InputModeAim, keys.Count(Preferences.Has)));
        // Set before onGameStart, which may fill in only what is missing, so 0.9 has to survive.
        Preferences.Set("GUIScale", 0.9f);
        Settings.onGameStart();
        Assert.Equal("0.9 1 2 0 3.5 1 1 1 1 1 0", string.Join(' ', keys.Select(Text)));
        Assert.True(Settings.isDifficultyMedium());

        Settings.setDifficulty(2);
        Assert.True(Settings.isDifficultyHard());
        var before = Quality.Current;
        // setQuality only stores the choice; the level changes with applyQualityChange.
        Settings.setQuality(0);
        Assert.Same(before, Quality.Current);
        Settings.applyQualityChange();
        Assert.Same(Quality.Levels[0], Quality.Current);

        // NaN marks a key that gives no float; it is then read as an integer, with -1 if that
        // fails too.
        static string Text(string key) =>
            Preferences.Get(key, float.NaN) is var x && !float.IsNaN(x) ? $"{x}" : $"{Preferences.Get(key, -1)}";
    }
}

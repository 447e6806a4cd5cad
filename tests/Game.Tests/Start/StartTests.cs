/*
 * Runs the program in processes of its own through GameProcess.Run and judges it by exit code,
 * output and error text. The first test feeds wrong arguments, and the other two play a headless
 * game twice and compare the runs. What is compared comes from the JSON report, which ReportIn
 * takes from the output.
 */
using System.Text.Json.Nodes;

namespace Pellan.Game.Tests;

public class StartTests
{
    [Theory]
    [InlineData("--bogus")]
    [InlineData("--scene Map_Nowhere")]
    [InlineData("--mode Tennis")]
    [InlineData("--team Purple")]
    [InlineData("--seconds -1")]
    [InlineData("--size 1280")]
    [InlineData("--input nothing.txt")]
    [InlineData("--headless --seed")]
    public void A_wrong_argument_is_named_in_one_line(string arguments)
    {
        var (code, output, errors) = GameProcess.Run(arguments.Split(' '));
        // Exit code 2, nothing on standard output, and a single line break among the errors.
        Assert.Equal((2, "", 1), (code, output, errors.Count(x => x == '\n')));
        // The last word is the one to be named: "Purple" for "--team Purple", but "--seed" where
        // the value itself is missing.
        Assert.Contains(arguments.Split(' ')[^1], errors);
    }

    [Fact]
    public void A_map_can_be_started_directly_and_played_twice_alike()
    {
        string input = Path.Combine(GameProcess.NewFolder(), "input.txt");
        File.WriteAllText(input, "1.0 down W\n1.5 move 300 -20\n2.0 down MouseLeft\n2.2 up MouseLeft\n3.0 up W\n");
        string[] arguments =
        [
            "--scene", "Map_Training", "--mode", "TombExploration", "--headless",
            "--seconds", "4", "--seed", "7", "--input", input, "--report",
        ];
        var (code, output, _) = GameProcess.Run([.. arguments, "--verbose"]);
        Assert.Equal(0, code);
        Assert.Contains("mode is TombExploration", output);
        var report = ReportIn(output);
        // 4 seconds give 240 frames, so a headless run counts 60 frames to the second.
        Assert.Equal(("Map_Training", 240), ((string)report["scene"], (int)report["frames"]));
        Assert.Equal((0, 0), ((int)report["errors"], (int)report["exceptions"]));
        Assert.InRange((double)report["ready"], 1.2, 1.3);
        Assert.InRange((double)report["paused"], 0, 0.02);          // the opening question answered itself

        Assert.Equal(("TombExploration", 1, 0), ((string)report["mode"], (int)report["alive"], (int)report["deaths"]));

        // Without --verbose the report is the whole output, hence one line break.
        var (_, quiet, errors) = GameProcess.Run(arguments);
        Assert.Equal((1, ""), (quiet.Count(x => x == '\n'), errors));
        var again = ReportIn(quiet);
        Assert.Equal(report["player"].ToJsonString(), again["player"].ToJsonString());
        Assert.NotEqual(-1, (double)report["player"]["position"][2]);       // he has walked
    }

    /// <summary>Hashes, the number of cores and the moment at which code gets optimized differ from process to process.</summary>
    [Fact]
    public void A_fight_takes_the_same_course_in_every_process()
    {
        static string Steps() => (string)ReportIn(GameProcess.Run(
            "--scene", "Map_Village", "--mode", "PlayerSoloDefendingBase", "--headless", "--seconds", "30", "--report").output)["steps"];

        string steps = Steps();
        // A child process inherits these variables, so only the second run is affected. Setting
        // them to null afterwards removes them for processes started later.
        Environment.SetEnvironmentVariable("DOTNET_TieredCompilation", "0");
        Environment.SetEnvironmentVariable("DOTNET_PROCESSOR_COUNT", "2");
        string again = Steps();
        Environment.SetEnvironmentVariable("DOTNET_TieredCompilation", null);
        Environment.SetEnvironmentVariable("DOTNET_PROCESSOR_COUNT", null);
        Assert.Equal(steps, again);
    }

    /// <summary>
    /// Log lines may come before the report, so only the last line is parsed.
    /// </summary>
    static JsonNode ReportIn(string output) => JsonNode.Parse(output.TrimEnd().Split('\n')[^1]);
}

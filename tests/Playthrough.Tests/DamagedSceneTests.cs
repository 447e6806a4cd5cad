/*
 * Damages a small sound scene word by word and checks that loading it never throws. The one test
 * runs twice: without the variable it starts this class again in a second process with the
 * variable set, and there it calls Damage, which swaps words and opens each result through Open.
 * The outer run judges only the exit code and shows the inner run's output when it fails.
 */
using System.Diagnostics;
using System.Text.RegularExpressions;

namespace Pellan.Game.Tests;

/// <summary>Whatever an author mistypes in a scene, the game says so and goes on.</summary>
public class DamagedSceneTests
{
    /// <summary>Seconds for the damage to go on. Set it by hand for a longer search.</summary>
    const string Budget = "PELLAN_DAMAGE_SECONDS";

    /// <summary>
    /// Holds many kinds of entry (templates, joints, triggers, brushes, a canvas), since only what
    /// stands here can be damaged. It must load without an error itself.
    /// </summary>
    const string Sound = """
        sky: Noon
        fog: {start: 40, end: 200, color: '#9EB5CC'}
        objects:
        - {name: Sun, rotation: [50, -30, 0], components: [Light: {kind: Sun}]}
        - {name: Ground, position: [0, -0.5, 0], scale: [20, 1, 20], static: true, components: [MeshRenderer: {mesh: Cube}, BoxCollider]}
        - {template: Barrel, position: [1, 0.1, 0], scale: 1, set: {Body.mass: 30}}
        - {template: Door, position: [3, 0, 0], set: {Door/InteractionableFurnitureDoor.openAngles: [0, 90, 0]}}
        - name: Stack
          position: [0, 0.5, 0]
          rotation: [0, 20, 0]
          components:
          - Body: {mass: 10, drag: 0.1}
          - BoxCollider: {size: [1, 1, 1], center: [0, 0, 0], material: PM_Wood}
          - DestroyableBase: {startHealth: 50}
          children:
          - {name: Ball, position: [0, 1, 0], components: [SphereCollider: {radius: 0.4}]}
          - name: Post
            position: [0, 2, 0]
            components: [Body: {mass: 2}, CapsuleCollider: {radius: 0.2, height: 1}, FixedJoint: {connected: ..}]
        - name: Zone
          layer: Trigger
          components: [BoxCollider: {trigger: true, size: [4, 4, 4]}, TriggerActivate: {tgToActivate: ../Stack/Ball}]
        - name: Wall
          components: [UBrush: {br: box 8 3 0.3}, BrushMaterials: {defaultMaterial: Plaster}, BuildBrushOnStart]
        - name: Screen
          components: [Canvas: {sortingOrder: 3}, CanvasScaler]
          children:
          - {template: UiButton, rect: [Top, 0, -20, 200, 50], set: {Caption/Text.size: 20, Button.onClick: UIOptions.onClickedClose}}
        - {name: Window, components: [UIOptions]}
        """;

    /// <summary>
    /// Put in place of figures: they can still be read as numbers but are extreme, zero, negative
    /// or not finite.
    /// </summary>
    static readonly string[] numbers = ["NaN", "Infinity", "1e38", "-1e38", "1e-38", "0", "-1", "2147483647"];
    /// <summary>
    /// Put in place of any word, to break the syntax, the type or a reference.
    /// </summary>
    static readonly string[] others = ["", "null", "[]", "{}", "[", "]", "{", "'", "*a", "&a", "!", ": :", "\t", "\n", "..", "/", "Barrel"];

    /// <summary>In a process of its own: that is what must not end, and other tests want nothing of what is left behind.</summary>
    [Fact]
    public async Task No_damaged_scene_ends_the_process()
    {
        // Set only in the inner process, or by hand. Without this branch each process would start
        // another one.
        if (double.TryParse(Environment.GetEnvironmentVariable(Budget), out double seconds))
        {
            Damage(seconds);
            return;
        }
        var start = new ProcessStartInfo("dotnet", [GetType().Assembly.Location, "-class", GetType().FullName])
            { RedirectStandardOutput = true, Environment = { [Budget] = "4" } };
        using var process = Process.Start(start);
        // Reading begins before the wait, because a process whose output pipe is full would stop
        // and never exit.
        var output = process.StandardOutput.ReadToEndAsync(TestContext.Current.CancellationToken);
        // A hung process is killed after two minutes; its exit code then fails the test as a crash
        // would.
        if (!process.WaitForExit(TimeSpan.FromMinutes(2))) process.Kill();
        process.WaitForExit();
        Assert.True(process.ExitCode == 0, await output);
    }

    static void Damage(double seconds)
    {
        Open(Sound);
        // If the sound text already gave errors, the damage would prove nothing.
        Assert.Equal(0, Log.Errors);
        var clock = Stopwatch.StartNew();
        // The fixed seed gives the same cases in the same order, so a longer search begins with
        // those of the shorter one.
        var random = new Random(1);
        // Splits the text into words, with a leading minus kept on numbers, and single other signs
        // such as brackets and colons.
        var words = Regex.Matches(Sound, @"-?[\w.#/]+|\S");
        var figures = words.Where(x => float.TryParse(x.Value, out _)).ToArray();
        // Ends at whichever limit comes first: with 4 seconds, 1000 scenes or the time itself.
        for (int i = 0; i < seconds * 250 && clock.Elapsed.TotalSeconds < seconds; i++)
        {
            // Even turns replace a figure by an odd number, uneven turns any word by a piece of
            // syntax.
            var (word, choices) = i % 2 == 0 ? (figures[random.Next(figures.Length)], numbers) : (words[random.Next(words.Count)], others);
            string wrong = choices[random.Next(choices.Length)], before = Sound[..word.Index];
            // In turns 1, 26, 51 and so on the text ends after the wrong word, as in a
            // half-written file; otherwise the rest follows.
            var escaped = Record.Exception(() => Open(before + wrong + (i % 25 == 1 ? "" : Sound[(word.Index + word.Length)..])));
            Assert.True(escaped == null, $"\"{wrong}\" after \"{before.Split('\n')[^1]}\": {escaped}");
        }
    }

    static void Open(string text)
    {
        SceneFiles.Add("Damaged", text);
        // A scene may be refused, and that is a good end. One that loads must also survive its
        // first six frames.
        if (!Scenes.Load("Damaged")) return;
        for (int i = 0; i < 6; i++) Loop.Frame(0.02);
    }
}

/*
 * Checks the built-in functions and properties of the script language as whole tables instead of
 * one by one. Two tests compare the tables and the spawnable names with the guide in
 * docs/builtins.md. The other two feed odd values to the functions and properties through sweep,
 * which builds a fresh object, runs the attempt, may run a frame, reads the log and destroys what
 * was made. oddValues supplies the values and listsOf combines them into argument lists.
 */
using System.Numerics;
using System.Text.RegularExpressions;

namespace Pellan.Game.Tests;

/// <summary>The table of built-ins as a whole.</summary>
public class VocabularyTests : SoldierTest
{
    /// <summary>
    /// Rows whose first name stands here are left out of the sweep, which would otherwise call them
    /// over a thousand times each.
    /// </summary>
    static readonly string[] ending = ["closeApplication", "exitToMainMenu"];

    /// <summary>
    /// Names with a dot stay in this list and are swept as well; only the comparison with the guide
    /// leaves them out.
    /// </summary>
    static readonly string[] properties =
    [
        .. CommonAccessors.api.names, .. MaterialAccessors.api.names, .. ImageAccessors.api.names, .. TextAccessors.api.names,
        .. MeshRendererAccessors.api.names, .. RigidbodyAccessors.api.names, .. CameraAccessors.api.names, .. ButtonAccessors.api.names,
        .. CollisionAccessors.api.names, .. ArrayAccessors.api.names,
    ];

    [Fact]
    public void The_guide_lists_what_the_tables_hold()
    {
        // Each part begins with the title of its heading, so Single also fails when a section is
        // missing or two titles start alike.
        string[] parts = File.ReadAllText(Path.Combine(Content.Folder, "../docs/builtins.md")).Split("\n## ");
        string section(string title) => parts.Single(x => x.StartsWith(title));
        static IEnumerable<string> quoted(string text) => Regex.Matches(text, "`([^`]+)`").Select(x => x.Groups[1].Value);
        // A row starts with a bar, so piece 0 of the split is empty and piece 1 is the first cell.
        static IEnumerable<string> firstColumn(string text) =>
            text.Split('\n').Where(x => x.StartsWith("| `")).Select(x => x.Split('|')[1]);

        // The signature takes the place of the first name: names a and b with signature a(x) give
        // b and a(x). Both sides are sorted, so the order in the guide is free, but a name listed
        // twice fails.
        var working = FunctionAccessors.list.Where(x => !x.isInert).SelectMany(x => x.names.Skip(1).Append(x.signature));
        Assert.Equal(working.Order(), firstColumn(section("Functions")).SelectMany(quoted).Order());
        Assert.Equal(FunctionAccessors.list.Where(x => x.isInert).SelectMany(x => x.names).Order(), quoted(section("Names that")).Order());
        Assert.Equal(properties.Where(x => !x.Contains('.')).Order(), firstColumn(section("Properties")).SelectMany(quoted).Order());
    }

    [Fact]
    public void The_guide_names_whom_and_what_scripts_can_spawn()
    {
        openField();
        string guide = File.ReadAllText(Path.Combine(Content.Folder, "../docs/builtins.md"));
        var names = AssetRefVxAI.allRefs.Select(x => x.Object.Name).Concat(AssetRef_Vehicle.allRefs.Select(x => x.Object.Name));
        Assert.DoesNotContain(names, x => !guide.Contains(x));
    }

    [Fact]
    public void No_arguments_break_a_function()
    {
        openField();
        // The long delay keeps this thread waiting, so the calls have a caller that has not run to
        // its end.
        var caller = Scripts.Start("delay_s(1000);");
        int caught = FunctionAccessor.caughtExceptions;
        foreach (var row in FunctionAccessors.list.Where(x => !ending.Contains(x.names[0])))
        {
            var function = FunctionAccessors.api.find(row.names[0]);
            sweep(values =>
            {
                function.call(caller, null);
                // The lists hold the same ten values throughout a sweep, so whatever one call does
                // to a value is met by the next call.
                foreach (var list in listsOf(values)) function.call(caller, list);
                // TakeWhile relies on listsOf giving the shorter lists first: it takes 1 + 10 +
                // 100 lists and stops at the first of three.
                foreach (var list in listsOf(values).TakeWhile(x => x.Length < 3)) function.call(null, list);
            }, runsFrames: !row.isInert);
        }
        Assert.Equal(caught, FunctionAccessor.caughtExceptions);
    }

    [Fact]
    public void No_value_breaks_a_property()
    {
        foreach (string name in properties)
            sweep(values =>
            {
                // Index 4 is the cube in oddValues; moving the entries there breaks this line.
                var o = values[4].getSceneObject();
                ScriptValue[] things =
                [
                    .. values.Where(x => x?.handle != null), ScriptValue.from(o.Get<Image>()), ScriptValue.from(o.Get<Text>()),
                    ScriptValue.from(o.Get<Button>()), ScriptValue.from(o.Get<MeshRenderer>()), ScriptValue.from(o.Add<Body>()),
                    ScriptValue.from(o.Add<Camera>()), ScriptValue.from(o.Get<MeshRenderer>().OwnMaterial),
                ];
                foreach (var thing in things)
                    foreach (var value in values)
                    {
                        thing.handle.setPropertyValue(name, value);
                        thing.handle.getPropertyValue(name);
                    }
            }, runsFrames: true);
    }

    /// <summary>Tries something with odd values, lets the game go on with what came of it, and clears that away.</summary>
    void sweep(Action<ScriptValue[]> attempt, bool runsFrames)
    {
        var thing = Primitives.MakeObject("Cube");
        thing.Name = "Thing";
        Component[] parts = [new Canvas(), new Image(), new Text(), new Button(), new LayoutElement(), new GridLayout(), new ScriptTimer()];
        foreach (var part in parts) thing.Attach(part);
        attempt(oddValues(thing));
        if (runsFrames) Frames();
        // Entries of more than one line are refused too, not only those that say Exception.
        Assert.DoesNotContain(log, x => x.Contains("Exception") || x.Contains('\n'));
        log.Clear();
        // Finds what the attempt left behind by relying on ids that grow with each new object;
        // roots older than the cube stay. ToArray comes first because destroying changes the roots
        // being walked.
        foreach (var root in Scenes.Active.Roots.Reverse().Where(x => x.Id >= thing.Id).ToArray()) DestroyNow(root);
    }

    static ScriptValue[] oddValues(SceneObject thing)
    {
        var gone = new SceneObject("Gone");
        // Wrapped while the object still exists, then destroyed, which leaves a value that points
        // to something gone.
        var lost = ScriptValue.from(gone);
        DestroyNow(gone);
        var array = ScriptValue.from(new List<ScriptValue> { null, new(1f), lost });
        return
        [
            null, new(2f), new(float.NaN), new("word"), ScriptValue.from(thing), lost, array, new(new Vector3(1, 2, 3)),
            new((string)null), ScriptValue.from(new SceneObject("Bare")),
        ];
    }

    /// <summary>All lists of up to three of the values, and of those of two each made longer with its last.</summary>
    static IEnumerable<ScriptValue[]> listsOf(ScriptValue[] values)
    {
        // Ten values give 1 + 10 + 100 + 100 * (10 + 2) = 1311 lists.
        yield return [];
        foreach (var a in values) yield return [a];
        foreach (var a in values)
            foreach (var b in values) yield return [a, b];
        foreach (var a in values)
            foreach (var b in values)
            {
                foreach (var c in values) yield return [a, b, c];
                yield return [a, b, b, b];
                yield return [a, b, b, b, b];
            }
    }
}

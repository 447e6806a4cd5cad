/*
 * Stands in for the game around the script engine, so that a test can run scripts and read back
 * what they did. Building one puts it into the static ScriptWorld.current and ScriptWorld.log, so
 * messages go to the world built last, and it must exist before a script runs. Scripts reach it
 * through the functions registered in the constructor and through the door; tests reach the same
 * state through the public fields. Parsing gives a file, start puts a thread on its first
 * function, and the caller then drives that thread itself.
 */
using System.Numerics;

namespace Pellan.Script.Tests;

/// <summary>A world with a handful of functions, one door, and texts that a test can put in. It writes down every message.</summary>
sealed class TestWorld : IScriptWorld
{
    public readonly List<string> log = [];
    public readonly Dictionary<string, string> texts = [];
    public readonly Door door = new();
    public readonly ScriptValue kept = new("kept");
    public string keyDown = "";

    public TestWorld()
    {
        ScriptWorld.current = this;
        ScriptWorld.log = (level, text) => log.Add($"{level.ToString().ToLowerInvariant()} {text}");
        // delay_frames replaces the count, while delay_s adds to the seconds, so two calls of
        // delay_s(0.5) in one expression wait a whole second. The function kept hands out the same
        // object at each call, which lets a test see whether a script has altered it.
        functions = new FunctionAccessorManager(
        [
            new("printf", (_, args) => { log.Add("prints " + ScriptValue.getStringSafe(args?[0], "NULL")); return null; }),
            new("delay_frames", (caller, args) => { caller!.curDelayFrames = ScriptValue.getIntSafe(args?[0], 1); return null; }),
            new("delay_s", (caller, args) => { caller!.curDelaySeconds += args![0]!.getFloatValue(); return null; }),
            new("waitForKeyDownEvent", (caller, args) => { caller!.waitingForKeyDown = args![0]!.getStringValue(); return null; }),
            new("makeVec3", (_, args) => new ScriptValue(number(args, 0), number(args, 1), number(args, 2))),
            new("sin", (_, args) => new ScriptValue(MathF.Sin(number(args, 0)))),
            new("asin", (_, args) => new ScriptValue(MathF.Asin(number(args, 0)))),
            new("sqrt", (_, args) => new ScriptValue(MathF.Sqrt(number(args, 0)))),
            new("nothing", (_, _) => null),
            new("kept", (_, _) => kept),
            new("broken", (_, _) => throw new InvalidOperationException("broken")),
            new("leaveGame", (_, _) => { ScriptThread.chargeFrame(); return null; }),
            new("stop", (caller, _) => { caller!.forceStop(); return null; }),
        ]);
    }

    public FunctionAccessorManager functions { get; }
    public string contentListName => "list";
    public bool keyWentDown(string key) => key == keyDown;
    public string readScriptText(string name) => texts.GetValueOrDefault(name, "");
    public ScriptHandle? findObject(string name) => name == "Door" ? door : null;

    /// <summary>
    /// Takes a new parser for each text, so nothing is carried from one to the next; the result may
    /// be null.
    /// </summary>
    public ScriptFile? parse(string text, string name = "test") => new ScriptParser().parseText(text, name);

    /// <summary>A thread on a file's first function.</summary>
    public static ScriptThread start(ScriptFile file)
    {
        var thread = new ScriptThread();
        thread.addFunctionCall(file.funcs[0], null);
        return thread;
    }

    /// <summary>
    /// Expects the argument to have been passed: a null or too short array throws here.
    /// </summary>
    static float number(ScriptValue?[]? args, int i) => ScriptValue.getFloatSafe(args![i], 0);

    /// <summary>An object with a place and properties of its own.</summary>
    public sealed class Door : ScriptHandle
    {
        public readonly ASTVariableList properties = new();
        public Vector3 place = new(1, 2, 3);

        public override bool isEmpty => false;
        /// <summary>
        /// Identity counts, not the name: a second Door is another source, though both are called
        /// "Door".
        /// </summary>
        public override bool denotesSameAs(ScriptHandle other) => ReferenceEquals(this, other);
        public override string getStringShortName() => "Door";

        public override ScriptValue? getPropertyValue(string name) =>
            name == "position" ? new(place) : properties.getVariableInternal(name);

        /// <summary>
        /// Writes to position.x change the place, so a later read of position shows them; other
        /// names go into the property list.
        /// </summary>
        public override ScriptValue? setPropertyValue(string name, ScriptValue? value)
        {
            if (name == "position.x") place.X = value!.getFloatValue();
            else properties.setVariableInternal(name, value);
            return null;
        }

        public override bool tryGetPosition(out Vector3 position)
        {
            position = place;
            return true;
        }
    }
}

/*
 * Turns the words of the command line into one object of settings. TryParse puts the words into a
 * queue and hands each name to Read, which takes a value from the same queue where the name calls
 * for one. Read answers null or a complaint, and the first complaint ends the parsing with exit
 * code 2. Only after a true result are the options complete; after false they may be half filled
 * or hold a refused value.
 */
using System.Globalization;

namespace Pellan.Game;

/// <summary>What the command line asks for.</summary>
public sealed class StartOptions
{
    public const int WrongArguments = 2;

    const string Help = """
        Pellan

        Without arguments the game opens a window and starts at the menu.

          --scene NAME        start in this scene
          --mode NAME         its game mode, in place of the map's own
          --team NAME         the player's team, in place of the map's own
          --headless          no window, no GPU, no sound device; as fast as it goes
          --seconds N         end N seconds after the first frame
          --seed N            seed of the random numbers; 1 unless given
          --size WxH          size of the picture; 1280x720 unless given
          --screenshot FILE   write the last frame as PNG; works without a display; ends after 2 seconds unless told otherwise
          --input FILE        replay input, one event a line, at seconds from the first frame:
                                2.0 down W          2.5 up W           3.0 wheel 1
                                3.0 move 120 -10    (pixels to the right and down)
                                3.2 click 640 360   (pixels from the top left)
                                3.4 press btnNo     (the middle of the interface element of that name)
                                4.0 type hello
          --phone             play with fingers: the mouse is one of them
          --data FOLDER       keep settings and saved games there
          --report            end with one line of JSON about the run
          --verbose           print the whole log, not only errors
          --lines             show the lines that developers draw into the world
          --help              this text

        For authors:
          --view "x y z pitch yaw"    the picture from there, without HUD and hands. Also "OBJECT", or "OBJECT x y z pitch yaw" in its
                                      axes. Each further --view gives one more picture, half a second later: FILE-2.png, FILE-3.png
          --plan ["x z width height"] the picture from above, cut off at that height, with grid, outlines, triggers and spawns
          --bare                      the plan without those
          --navigation                the navigation mesh over the picture; red is what no spawn point can reach
          --fly                       a free camera: W A S D and mouse; P prints its place, Escape frees the pointer
          --do "OBJECT Component.action VALUE..."
                                      run an action once the scene stands; may be repeated. With --headless the run ends after them
          --write FILE                keep the object of the last action as a template, with its meshes

        Runs with --headless, --seconds or --screenshot use a simulated clock of 60 frames a second,
        and forget settings and saved games at the end unless --data is given.
        """;

    public string Scene { get; private set; }
    /// <summary>
    /// NotSet here, and SpecialTeamSkip for the team, stand for "not given", so that the map's own
    /// choice can hold.
    /// </summary>
    public GameMode Mode { get; private set; } = GameMode.NotSet;
    public AI_Team Team { get; private set; } = AI_Team.SpecialTeamSkip;
    public bool Headless { get; private set; }
    public bool Phone { get; private set; }
    /// <summary>
    /// Infinity means no set end. Any finite value also switches SimulatedClock on.
    /// </summary>
    public double Seconds { get; private set; } = double.PositiveInfinity;
    /// <summary>
    /// Null when not given; the 1 that the help text promises is not filled in here.
    /// </summary>
    public int? Seed { get; private set; }
    public int Width { get; private set; } = 1280;
    public int Height { get; private set; } = 720;
    public string Screenshot { get; private set; }
    public string InputFile { get; private set; }
    public string DataFolder { get; private set; }
    public bool Report { get; private set; }
    public bool Verbose { get; private set; }
    public List<string> Views { get; } = [];
    public bool Plan { get; private set; }
    /// <summary>
    /// Four numbers in the order x, z, width, height. Null while Plan is true means that --plan
    /// came without a section.
    /// </summary>
    public float[] PlanSection { get; private set; }
    public bool Bare { get; private set; }
    public bool Navigation { get; private set; }
    public bool Fly { get; private set; }
    public List<string> Actions { get; } = [];
    public string TemplateFile { get; private set; }

    /// <summary>Every frame stands for 1/60 s, however long it takes.</summary>
    public bool SimulatedClock => Headless || Screenshot != null || double.IsFinite(Seconds);

    /// <summary>False when the program is to end at once, after the help or a line about what is wrong.</summary>
    public static bool TryParse(string[] args, out StartOptions options, out int exitCode)
    {
        options = new StartOptions();
        exitCode = 0;
        // Looked for before anything is parsed, so "--scene Nowhere --help" prints the help and
        // ends with exit code 0 instead of a complaint about the scene.
        if (args.Contains("--help"))
        {
            Console.WriteLine(Help);
            return false;
        }
        // A queue, because Read removes the values itself: the loop then meets only the words that
        // no earlier argument has taken.
        var rest = new Queue<string>(args);
        while (rest.TryDequeue(out string name))
        {
            string problem = options.Read(name, rest);
            if (problem == null) continue;
            Console.Error.WriteLine($"{problem}. --help lists all arguments.");
            exitCode = WrongArguments;
            return false;
        }
        // Done after the loop so that the order of the arguments does not matter: --screenshot
        // alone ends after 2 seconds, while with --seconds 5 before or after it the 5 stays.
        if (options.Screenshot != null && double.IsInfinity(options.Seconds)) options.Seconds = 2;
        return true;
    }

    /// <summary>Null unless every word is a finite number.</summary>
    public static float[] Numbers(string[] words)
    {
        // A word that is no number becomes NaN, which the finite check below turns into null for
        // the whole list. Two spaces in a row give an empty word and so null too. The invariant
        // culture makes the point the decimal sign on every machine.
        var numbers = Array.ConvertAll(words, x => float.TryParse(x, CultureInfo.InvariantCulture, out float number) ? number : float.NaN);
        return Array.TrueForAll(numbers, float.IsFinite) ? numbers : null;
    }

    /// <summary>Null, or what is wrong with the argument.</summary>
    string Read(string name, Queue<string> rest)
    {
        switch (name)
        {
            case "--headless": Headless = true; return null;
            case "--phone": Phone = true; return null;
            case "--report": Report = true; return null;
            case "--verbose": Verbose = true; return null;
            // Goes to a static switch and not into this object, so it takes effect at once, even
            // if a later argument is refused.
            case "--lines": DebugLines.On = true; return null;
            case "--bare": Bare = true; return null;
            case "--navigation": Navigation = true; return null;
            case "--fly": Fly = true; return null;
            // The only argument whose value is optional. A next word that does not begin with two
            // dashes is taken as the section, so "-5 0 100 3" counts as a value despite its minus;
            // otherwise PlanSection stays null.
            case "--plan": Plan = true; if (rest.TryPeek(out string next) && !next.StartsWith("--")) break; return null;
            // These names only pass on to the second switch. A new argument with a value must
            // stand in both: missing here it is unknown, missing below its value is swallowed
            // without effect.
            case "--scene" or "--mode" or "--team" or "--seconds" or "--seed" or "--size" or "--screenshot" or "--input" or "--data": break;
            case "--view" or "--do" or "--write": break;
            // A surplus value ends here as well: "--headless 5" complains about the unknown
            // argument 5.
            default: return $"Unknown argument {name}";
        }
        if (!rest.TryDequeue(out string value)) return $"{name} needs a value";
        bool good = true;
        // The cases may store a value before it is judged. That does no harm as long as callers
        // drop the options when TryParse returns false.
        switch (name)
        {
            case "--scene": Scene = value; good = SceneFiles.Exists(value); break;
            case "--mode": good = EnumHelpers<GameMode>.TryParse(value, out var mode); Mode = mode; break;
            case "--team": good = EnumHelpers<AI_Team>.TryParse(value, out var team); Team = team; break;
            case "--seconds": good = TryReadSeconds(value); break;
            case "--seed": good = int.TryParse(value, out int seed); Seed = seed; break;
            case "--size": good = TryReadSize(value); break;
            case "--screenshot": Screenshot = value; break;
            case "--input": InputFile = value; good = File.Exists(value); break;
            case "--data": DataFolder = value; break;
            case "--view": Views.Add(value); break;
            // Needs exactly four numbers with a width above 0 and up to 10,000. "0 0 50 3" passes;
            // "0 0 50" has too few and "0 0 0 3" no width. Null from Numbers fails the pattern
            // too.
            case "--plan": PlanSection = Numbers(value.Split(' ')); good = PlanSection is [_, _, > 0 and <= 10_000, _]; break;
            case "--do": Actions.Add(value); break;
            // A template needs an action to take its object from. The action may have been read
            // already or still wait in the queue, so --write can stand before or after --do.
            case "--write": TemplateFile = value; good = Actions.Count > 0 || rest.Contains("--do"); break;
        }
        return good ? null : $"{name} cannot be {value}";
    }

    bool TryReadSeconds(string text)
    {
        bool isNumber = double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double seconds);
        Seconds = seconds;
        // The comparison also refuses NaN, which parses as a number. Zero is allowed.
        return isNumber && seconds >= 0;
    }

    bool TryReadSize(string text)
    {
        var parts = text.Split('x');
        // Only a small x separates: "1280x720" gives 1280 and 720, but "1280X720" stays one part
        // and is refused.
        if (parts.Length != 2 || !int.TryParse(parts[0], out int width) || !int.TryParse(parts[1], out int height)) return false;
        (Width, Height) = (width, height);
        // Both bounds are included, so "8192x16" passes and "8x720" does not.
        return width is >= 16 and <= 8192 && height is >= 16 and <= 8192;
    }
}

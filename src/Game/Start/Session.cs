using System.Diagnostics;
using System.Runtime.CompilerServices;
using Pellan.Geometry;

namespace Pellan.Game;

/// <summary>One run of the program: opens what it needs, starts the first scene and steps frames until somebody ends it.</summary>
public sealed class Session(StartOptions options)
{
    const double SimulatedFrame = 1 / 60.0, ShortestFrame = 1 / 500.0;
    const int DrawnFrames = 3;          // of a run that only wants a picture of its end
    const int LooksEvery = 50;          // milliseconds, for a minimised window to come back

    readonly RunReport report = new();
    readonly AuthorsRun author = new(options);
    InputReplay replay;
    bool draws, answeredOpeningQuestion;
    double seconds;
    int picture;

    public int Run()
    {
        Log.Written += Print;
        App.Simulated = options.SimulatedClock;
        if (options.DataFolder != null) Storage.Folder = options.DataFolder;
        Input.IsPhone = options.Phone;
        ComponentTypes.Register(typeof(Session).Assembly);
        Rng.Seed(options.Seed ?? (options.SimulatedClock ? 1 : Environment.TickCount));
        if (!OpenDevices()) return 1;
        if (options.InputFile != null) replay = new(options.InputFile);
        if (!options.SimulatedClock)
        {
            FirstCalls.Begin();
            Physics.WarmUp();
        }
        Scenes.Opening += SetUpMap;
        string first = options.Scene ?? "MainMenu";
        bool opened = Loop.Start(first);
        for (; opened && picture < author.Pictures; picture++)
        {
            author.Begin(picture);
            StepFrames();
            author.End(picture);
        }
        if (options.Report) Console.WriteLine(report.ToJson(seconds));
        Audio.Close();
        Window.Close();
        return opened && Log.Exceptions == 0 && !author.HasFailed && !Window.HasLostPicture ? 0 : 1;
    }

    /// <summary>For all who use the game's code, tests included.</summary>
    [ModuleInitializer]
    internal static void ListenToGeometry() => GeometryLog.Write = static (level, text) => Log.Write((LogLevel)level, text);

    bool OpenDevices()
    {
        Screen.Resize(options.Width, options.Height);
        if (options.Headless && options.Screenshot == null) return true;
        draws = Window.Open("Pellan", options.Width, options.Height, offscreen: options.Screenshot != null);
        if (!draws && !options.SimulatedClock) Window.ShowFault();
        if (!draws || options.Screenshot != null) return draws;
        Graphics.ShowAlone(Resources.Get<Texture>("UI_Loading"));
        if (Graphics.IsSoftware) Settings.beginWithLowestQuality();
        Window.SetIcon(Resources.Get<Texture>("App_Icon_256"));
        Audio.Open();
        return true;
    }

    void StepFrames()
    {
        long last = Stopwatch.GetTimestamp();
        while (!Loop.Quitting && FramesLeft > 0 && !(OnlyActs && author.IsDone))
        {
            double length = SimulatedFrame;
            if (!options.SimulatedClock)
            {
                length = Stopwatch.GetElapsedTime(last).TotalSeconds;
                last = Stopwatch.GetTimestamp();
                if (length < ShortestFrame) Thread.Sleep(1);        // a hidden window does not wait for the display
            }
            if (draws) Window.Pump();
            replay?.Post(seconds);
            PrepareDrawing();
            // Loading goes on, and a run that is to end by itself. The frame opens the pause menu.
            bool restsAfterwards = Window.IsMinimised && !KeyBinding.Silenced && !options.SimulatedClock;
            report.BeginFrame();
            Loop.Frame(length);
            seconds += length;
            report.EndFrame(seconds);
            AnswerOpeningQuestion();
            author.AfterFrame();
            if (!restsAfterwards) continue;
            AwaitPlayer();
            last = Stopwatch.GetTimestamp();
        }
    }

    /// <summary>Who minimises the game misses nothing, and his machine is free for other things.</summary>
    static void AwaitPlayer()
    {
        Audio.Paused = true;
        while (Window.IsMinimised && !Loop.Quitting)
        {
            Thread.Sleep(LooksEvery);
            Window.Pump();
        }
        Audio.Paused = false;
    }

    /// <summary>Whole ones: sixty times a sixtieth is not quite a second.</summary>
    double FramesLeft => Math.Round((author.EndOf(picture) - seconds) / SimulatedFrame);

    bool OnlyActs => options.Headless && options.Actions.Count > 0 && double.IsInfinity(options.Seconds);

    void PrepareDrawing()
    {
        if (options.Screenshot == null) return;
        Graphics.On = FramesLeft <= DrawnFrames;
        if (FramesLeft == 1) Graphics.Screenshot(author.FileOf(picture));
    }

    /// <summary>The command line's mode and team hold over the map's own.</summary>
    void SetUpMap(Scene scene)
    {
        foreach (var root in scene.Roots)
        {
            var map = root.GetBelow<MapDef>(inactive: true);
            if (!map) continue;
            if (options.Mode != GameMode.NotSet) map.forcedGameMode = options.Mode;
            if (options.Team != AI_Team.SpecialTeamSkip) map.forcedTeam = options.Team;
        }
    }

    /// <summary>Whoever starts a scene directly wants to see the game, not the offer in front of it.</summary>
    void AnswerOpeningQuestion()
    {
        if (answeredOpeningQuestion || options.Scene == null || !MessageBoxYesNoAd.isVisible()) return;
        if (MessageBoxYesNoAd.Singleton.type != MsgBoxType.StartingBonus) return;
        answeredOpeningQuestion = true;
        MessageBoxYesNoAd.Singleton.onClickedNo();
    }

    void Print(LogLevel level, string text)
    {
        if (level is LogLevel.Information or LogLevel.Warning && !options.Verbose && !author.IsActing) return;
        if (level is LogLevel.Information or LogLevel.Console) Console.WriteLine(text);
        else Console.Error.WriteLine($"{level}: {text}");
    }
}

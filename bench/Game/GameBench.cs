/*
 * Goes from the start to the menu and on to the yard, twice, and times each way; then it plays two
 * stretches of 3,600 frames in the yard and prints their times and allocations. ToMenu and ToYard
 * run frames through Until, while Play posts input and has Measure fill arrays that Print sorts.
 * Each step starts in the scene that the one before left, so the order in Run matters. Standing
 * still comes before walking because W is never released.
 */
using System.Diagnostics;
using Pellan.Engine;
using Pellan.Game;

/// <summary>The whole game without a screen: from the menu into the yard, and a minute of play there.</summary>
static class GameBench
{
    const int Frames = 60 * 60;

    public static void Run()
    {
        Preferences.Set("AgreedGDPR", 1);
        Console.WriteLine("scenes, ms                       first    again");
        Loop.Start("MainMenu");
        var (firstMenu, firstYard) = (ToMenu(), ToYard());
        Scenes.Load("MainMenu");
        // ToMenu runs while this line is being put together, after the load above; ToYard in the
        // next line then starts from the menu.
        Console.WriteLine($"{"start to menu",-28} {firstMenu,9:0} {ToMenu(),8:0}");
        Console.WriteLine($"{"menu to yard, ready to play",-28} {firstYard,9:0} {ToYard(),8:0}");

        MessageBoxYesNoAd.Singleton.onClickedYes();         // with the rifle that is offered
        Console.WriteLine("\na minute in the yard, ms         median      p99    worst    bytes");
        Play("stand still", static _ => { });
        Input.Post(InputEvent.Down("W"));
        Play("walk, look about and shoot", static frame =>
        {
            // 300 frames of 8 one way and 300 of 9 back leave a net turn of -300 every ten
            // seconds, so the view drifts on instead of repeating itself.
            Input.Post(InputEvent.Move(new(frame % 600 < 300 ? 8 : -9, 0)));
            if (frame % 120 == 0) Input.Post(InputEvent.Down("MouseLeft"));
            if (frame % 120 == 60) Input.Post(InputEvent.Up("MouseLeft"));
            if (frame % 600 == 599) Input.Post(InputEvent.Down("R"));
            if (frame % 600 == 0) Input.Post(InputEvent.Up("R"));
        });
        Console.WriteLine($"errors {Log.Errors}, exceptions {Log.Exceptions}");
    }

    static double ToMenu() =>
        Until(static () => Scenes.Active.Name == "MainMenu_Pellan" && UIMainMenu.Singleton && UIMainMenu.bWasEverMainMenuLoaded);

    static double ToYard()
    {
        MapDef.curMode = GameMode.Training;
        UICanvasLoadingScreen.showLoadingScreenAndLoadScene("Map_Training");
        return Until(static () => Scenes.Active.Name == "Map_Training" && MapDef.bGameReady);
    }

    static double Until(Func<bool> reached)
    {
        long start = Stopwatch.GetTimestamp();
        // A frame runs before the first test, so the result includes at least one frame even where
        // the condition already holds.
        do Loop.Frame(1 / 60.0);
        while (!reached());
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// <summary>Frames, and what it takes to paint their interface, which comes on top when somebody looks.</summary>
    static void Play(string name, Action<int> act)
    {
        double[] frames = new double[Frames], hud = new double[Frames];
        long[] frameBytes = new long[Frames], hudBytes = new long[Frames];
        for (int i = 0; i < Frames; i++)
        {
            // The input is posted outside Measure, so its cost isn't in the figures.
            act(i);
            Measure(frames, frameBytes, i, static () => Loop.Frame(1 / 60.0));
            Measure(hud, hudBytes, i, static () => { foreach (var canvas in Canvas.AllShown) canvas.Paint(); });
        }
        Print(name, frames, frameBytes);
        Print("  paint its interface", hud, hudBytes);
    }

    static void Measure(double[] times, long[] bytes, int i, Action action)
    {
        // The clock starts last and is read first, so that it encloses only the action. Bytes are
        // those of this thread alone.
        long before = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
        action();
        times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        bytes[i] = GC.GetAllocatedBytesForCurrentThread() - before;
    }

    static void Print(string name, double[] times, long[] bytes)
    {
        // Both arrays are sorted on their own, so the median bytes needn't belong to the median
        // frame. Of 3,600 times, index 3564 is the p99, with 35 above it.
        Array.Sort(times);
        Array.Sort(bytes);
        double median = times[Frames / 2], slow = times[Frames * 99 / 100], slowest = times[^1];
        Console.WriteLine($"{name,-30} {median,8:0.000} {slow,8:0.000} {slowest,8:0.0} {bytes[Frames / 2],8}");
    }
}

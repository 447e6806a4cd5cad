namespace Pellan.Engine;

/// <summary>The clocks. Game time follows the scale and stands still within a frame; real time follows nothing.</summary>
public static class Time
{
    /// <summary>Length of a physics step in seconds.</summary>
    public const float Step = 0.02f;
    const double LongestFrame = 0.1, ShortestFrame = 0.0001;      // a long load must cause no jump

    static double now, real, sceneStart, sinceStep;
    static float scale = 1, frame;
    static bool inStep;

    /// <summary>Seconds that this frame, or inside a physics step this step, stands for.</summary>
    public static float Delta => inStep ? Step : frame;
    /// <summary>The same without the time scale.</summary>
    public static float RealDelta { get; private set; }
    public static float Now => (float)now;
    public static double ExactNow => now;
    /// <summary>Seconds since the start, whatever the time scale and the length of frames.</summary>
    public static double Real => real;
    public static float SinceSceneLoad => (float)(now - sceneStart);
    public static int FrameCount { get; private set; }
    public static bool InPhysicsStep => inStep;
    /// <summary>How far the present moment lies between the last two physics steps, 0 to 1.</summary>
    public static float BetweenSteps => Math.Clamp((float)(sinceStep / Step), 0, 1);

    /// <summary>0 stops game time and physics, while frames go on. Negative values, and what is no number, count as 0.</summary>
    public static float Scale { get => scale; set => scale = value > 0 ? value : 0; }

    // A hair of tolerance in both: six frames of 1/60 s are a tenth of a second and five steps, whatever the rounding.
    const double Hair = 1e-7;
    internal static bool IsOver(double moment) => now >= moment - Hair;
    internal static bool IsRealOver(double moment) => real >= moment - Hair;

    internal static void Advance(double seconds)
    {
        real += seconds;
        RealDelta = (float)seconds;
        double length = scale == 0 ? 0 : Math.Clamp(seconds * scale, ShortestFrame, LongestFrame);
        frame = (float)length;
        now += length;
        sinceStep += length;
        FrameCount++;
    }

    internal static bool BeginStep()
    {
        inStep = scale > 0 && sinceStep >= Step - Hair;
        if (!inStep) return false;
        sinceStep = Math.Max(0, sinceStep - Step);
        StepCount++;
        return true;
    }

    /// <summary>Physics steps since the start, the present one included.</summary>
    public static int StepCount { get; private set; }

    /// <summary>The part of the time not yet simulated that the present step covers.</summary>
    internal static float StepShare => (float)(Step / (Step + sinceStep));

    internal static void EndStep() => inStep = false;

    /// <summary>For a test, in an empty world: times round differently the later it is, and a fight ends otherwise for it.</summary>
    internal static void StartAnew() => (now, sceneStart, sinceStep, scale) = (0, 0, 0, 1);

    /// <summary>Steps begin in time with the frames, or what happens in a scene would depend on the one before it.</summary>
    internal static void SceneLoaded() => (sceneStart, sinceStep) = (now, 0);
}

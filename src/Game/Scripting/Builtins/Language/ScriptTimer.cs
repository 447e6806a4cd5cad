namespace Pellan.Game;

/// <summary>A stopwatch for scripts. It runs on real time: no pause and no time scale holds it up.</summary>
public sealed class ScriptTimer : Component
{
    /// <summary>What it showed when it was started, in seconds.</summary>
    public float startTimeFake;
    /// <summary>When that was, in seconds since the program began.</summary>
    public float startTimeReal;

    public void setStartTime(float f) => (startTimeFake, startTimeReal) = (f, (float)Time.Real);
    public float getTimeElapsed_ModeCountUp() => startTimeFake + elapsed;
    public float getTimeElapsed_ModeCountDown() => startTimeFake - elapsed;

    float elapsed => (float)Time.Real - startTimeReal;
}

/*
 * Lets scripts create a stopwatch, set it and read it, counting up or down. The state lives in a
 * ScriptTimer on a scene object of its own, which the script passes back as first argument. Set
 * the start time before reading: until then both of its fields are 0 and it counts from the start
 * of the program.
 */
using static Pellan.Game.BuiltIn;
using static Pellan.Game.Fault;

namespace Pellan.Game;

/// <summary>Stopwatches, read as seconds or as the text of a clock.</summary>
static class TimerBuiltIns
{
    const string NotATimer = "first argument is not a ScriptTimer";

    public static BuiltIn[] rows =>
    [
        Finds("createScriptTimer()", _ => new SceneObject("ScriptTimer").Add<ScriptTimer>().Object).Makes(),
        Does("setScriptTimerStartTime(timer, seconds)", a => a.part<ScriptTimer>(0).setStartTime(a.number(1)))
            .Informs(NotExactly(2), "requires two arguments").Informs(Absent(0), "first argument is NULL")
            .Informs(Absent(1), "second argument is NULL").Informs(NoPart<ScriptTimer>(0), NotATimer),
        Read("getScriptTimerTimeElapsed_ModeCountUp(timer)", x => new(x.getTimeElapsed_ModeCountUp())),
        Read("getScriptTimerTimeElapsed_ModeCountDown(timer)", x => new(x.getTimeElapsed_ModeCountDown())),
        Read("getScriptTimerTimeElapsed_ModeCountUp_Str(timer)", x => clock(x.getTimeElapsed_ModeCountUp())),
        Read("getScriptTimerTimeElapsed_ModeCountDown_Str(timer)", x => clock(x.getTimeElapsed_ModeCountDown())),
    ];

    static BuiltIn Read(string signature, Func<ScriptTimer, ScriptValue> read) => Gives(signature, a => read(a.part<ScriptTimer>(0)))
        .Informs(NotExactly(1), "requires 1 arguments").Informs(Absent(0), "first argument is NULL")
        .Informs(NoPart<ScriptTimer>(0), NotATimer);

    /// <summary>
    /// The cast drops the fraction, so 59.9 shows as 00:59 and a countdown with 0.9 seconds left
    /// shows 00:00. It stays there below zero, as the formatter clamps negative times.
    /// </summary>
    static ScriptValue clock(float seconds) => new(TextBuiltIns.formatHoursMinutesAndSecondsInteger((int)seconds));
}

namespace Pellan.Game;

/// <summary>Puts the clock beside it right by those that go already: some come later than the map, behind doors.</summary>
[Needs<Clock>]
public class ClockSync : Component
{
    public override void OnFirstFrame()
    {
        var mine = Get<Clock>();
        var other = World.All<Clock>().Find(x => x != mine && x.seconds + x.msecs > 0);
        if (other) (mine.hour, mine.minutes, mine.seconds, mine.msecs) = (other.hour, other.minutes, other.seconds, other.msecs);
    }
}

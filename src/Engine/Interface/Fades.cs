/*
 * Holds at most one running fade for a graphic and moves its tint along at each Update until the
 * time is up.
 */
namespace Pellan.Engine;

/// <summary>The running fades of display tints.</summary>
static class Fades
{
    record struct Fade(Graphic Graphic, Color From, Color To, double Start, float Seconds, bool RealTime);

    static readonly List<Fade> running = [];

    public static void Start(Graphic graphic, Color to, float seconds, bool realTime)
    {
        // The old fade goes first, so the new one starts from the tint reached so far.
        Stop(graphic);
        if (seconds <= 0) graphic.Tint = to;
        else if (graphic.Tint != to) running.Add(new(graphic, graphic.Tint, to, realTime ? Time.Real : Time.ExactNow, seconds, realTime));
    }

    public static void Stop(Graphic graphic)
    {
        for (int i = running.Count - 1; i >= 0; i--)
            if (ReferenceEquals(running[i].Graphic, graphic)) running.RemoveAt(i);
    }

    public static void Update()
    {
        for (int i = running.Count - 1; i >= 0; i--)
        {
            var (graphic, from, to, start, seconds, realTime) = running[i];
            // Started at 10 for 2 seconds, a fade at 10.5 has share 0.25. A graphic that is gone
            // counts as finished.
            float share = graphic ? (float)((realTime ? Time.Real : Time.ExactNow) - start) / seconds : 1;
            if (graphic) graphic.Tint = share >= 1 ? to : Color.Lerp(from, to, share);
            if (share >= 1) running.RemoveAt(i);
        }
    }
}

/*
 * Turns a text file of timed lines into input events. The constructor parses the file once into
 * entries sorted by time. Post is then called with the running time and walks them by an index
 * that only moves forward. A line that cannot be read or played is logged and passed over, and the
 * rest still plays.
 */
using System.Globalization;
using System.Numerics;

namespace Pellan.Game;

/// <summary>Plays what a person did from a text file, see --help for its lines.</summary>
public sealed class InputReplay
{
    readonly record struct Entry(double Time, int Line, string Kind, string[] Words);

    readonly List<Entry> entries = [];
    readonly string file;
    string releaseNext;         // a click lasts one frame
    int next;

    public InputReplay(string file)
    {
        this.file = file;
        int line = 0;
        foreach (string text in File.ReadLines(file))
        {
            line++;
            var words = text.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0) continue;
            double time = NumberOf(words[0]);
            if (words.Length < 3 || double.IsNaN(time)) Complain(line, text);
            else entries.Add(new(time, line, words[1], words[2..]));
        }
        // List.Sort is not stable, so the line number decides between equal times and keeps the
        // order of the file.
        entries.Sort((a, b) => a.Time != b.Time ? a.Time.CompareTo(b.Time) : a.Line.CompareTo(b.Line));
    }

    /// <summary>Posts everything that is due so many seconds after the first frame.</summary>
    public void Post(double seconds)
    {
        if (releaseNext != null) Input.Post(InputEvent.Up(releaseNext));
        releaseNext = null;
        // The tolerance catches sums of frame lengths that fall just short, as sixty sixtieths may
        // of 1. A click ends the loop: its release waits for the next call, and whatever else is
        // due waits behind it.
        while (next < entries.Count && entries[next].Time <= seconds + 1e-6 && releaseNext == null)
        {
            var e = entries[next++];
            if (!Post(e)) Complain(e.Line, $"{e.Kind} {string.Join(' ', e.Words)}");
        }
    }

    bool Post(in Entry e)
    {
        var numbers = Array.ConvertAll(e.Words, x => (float)NumberOf(x));
        switch (e.Kind)
        {
            case "down": Input.Post(InputEvent.Down(e.Words[0])); return true;
            case "up": Input.Post(InputEvent.Up(e.Words[0])); return true;
            case "type": Input.Post(InputEvent.Typed(string.Join(' ', e.Words))); return true;
            case "wheel" when numbers is [var notches] && !float.IsNaN(notches): Input.Post(InputEvent.Wheel((int)notches)); return true;
            case "move" when numbers is [var right, var down]: Input.Post(InputEvent.Move(new(right, -down))); return true;
            // The file counts y from the top, the pointer from the bottom: with a height of 720, a
            // y of 20 becomes 700.
            case "click" when numbers is [var x, var y]: Click(new(x, Screen.Height - y)); return true;
            // An object that is missing or has no UiRect fails this guard, so the line ends in
            // default and the caller logs it.
            case "press" when RectOf(string.Join(' ', e.Words)) is var rect && rect: Click(rect.Center); return true;
            default: return false;
        }
    }

    void Click(Vector2 place)
    {
        Input.Post(InputEvent.Pointer(place));
        Input.Post(InputEvent.Down("MouseLeft"));
        releaseNext = "MouseLeft";
    }

    static double NumberOf(string word) =>
        double.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out double number) ? number : double.NaN;

    static UiRect RectOf(string name)
    {
        var element = World.Find(name);
        return element ? element.Get<UiRect>() : null;
    }

    void Complain(int line, string text) => Log.Error($"{file}({line}): cannot play \"{text}\"");
}

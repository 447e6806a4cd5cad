/*
 * Builds the paths under which store pictures are saved, from a size, a label and the current
 * time, and holds the table of sizes to take. The editor actions only set a flag or wait one
 * frame.
 */
using System.Globalization;

namespace Pellan.Game;

public enum scrOr { Portrait, Landscape }

public record struct scrDef(int w, int h, scrOr or, string name);

/// <summary>Sizes and file names of pictures for stores. It takes none itself: that is done with --size and --screenshot.</summary>
public class MyScreenshotMaker : Component
{
    public readonly scrDef[] types =
    [
        new(1242, 2208, scrOr.Portrait, "5.5 inch_"),
        new(2208, 1242, scrOr.Landscape, "5.5 inch_"),
        new(2048, 2732, scrOr.Portrait, "12.9 inch_"),
        new(2732, 2048, scrOr.Landscape, "12.9 inch_"),
    ];
    public bool takeHiResShot;

    /// <summary>
    /// The invariant culture keeps digits and calendar the same on every machine, and the pattern
    /// has no colons, which some file systems refuse.
    /// </summary>
    static string Now => DateTime.Now.ToString("yyyy-MM-dd_HH-mm-ss", CultureInfo.InvariantCulture);

    /// <summary>
    /// The names in the table end in an underscore, which parts them from the size: the first entry
    /// gives "Portrait-5.5 inch_1242x2208_" and then the time.
    /// </summary>
    public static string ScreenShotName(scrDef d, int width, int height, string mode) =>
        $"screenshots/screen_{mode}_{d.or}-{d.name}{width}x{height}_{Now}.png";

    public static string ScreenShotNameSimple(int width, int height, string pre) => $"screenshots/screen_{pre}_{width}x{height}_{Now}.png";

    public static void convertScreenshot(string filePath, int width, int height, string on) { }

    [EditorAction] public void TakeHiResShot() => takeHiResShot = true;
    [EditorAction] public void TakeScreenshoot() => Run(WaitAFrame());
    [EditorAction] public void TakeScreenshootSingle() => Run(WaitAFrame());

    static IEnumerator<Wait> WaitAFrame()
    {
        yield return Wait.NextFrame;
    }
}

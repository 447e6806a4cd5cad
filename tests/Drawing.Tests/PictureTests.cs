/*
 * Runs the real game on small scenes and judges the screenshots it leaves. Draw starts the
 * process, waits for it, and returns a Picture with the pixels and the triangle count from the
 * report. The tests then ask for the dominant color at chosen points, which leaves room for
 * shading and small differences between renderers. On a machine that cannot open a window or
 * OpenGL they are skipped.
 */
using System.Diagnostics;
using System.Text.Json;
using Pellan.Game;
using StbImageSharp;

namespace Pellan.Drawing.Tests;

public sealed class PictureTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance for each test, so each has its own folder, and the fixed file
    /// name inside cannot clash.
    /// </summary>
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("picture");

    public void Dispose() => folder.Delete(true);

    [Fact]
    public void A_small_scene_looks_as_it_should()
    {
        var picture = Draw("Shapes");
        // Points are pixels of the 320 by 180 picture, counted from the top left corner. Moving
        // something in the scene means moving its point here.
        var expected = new (string what, int x, int y, string color)[]
        {
            ("sky", 160, 20, "blue"),
            ("cube", 30, 80, "red"),
            ("mirrored cube", 78, 70, "red"),
            ("pane before the cube", 11, 65, "red"),
            ("wall", 145, 55, "green"),
            ("mark in the plane of the wall", 156, 66, "blue"),
            ("gun behind the wall, drawn over everything", 170, 76, "red"),
            ("fine model near by", 222, 69, "blue"),
            ("coarse model far away", 259, 65, "red"),
            ("beam", 160, 37, "green"),
            ("figure on its bones", 280, 78, "green"),
            ("ground in the sun", 160, 160, "grey"),
            ("ground in the shadow of a cube", 50, 125, "blue"),
        };
        // Collects the mismatches as text, so that one failure lists all wrong points.
        Assert.Equal([], from x in expected where picture.NameOf(x.x, x.y) != x.color select $"{x.what} is {picture.NameOf(x.x, x.y)}");
    }

    [Fact]
    public void Two_hundred_lamps_each_light_their_own_spot_of_one_large_mesh()
    {
        var picture = Draw("Lamps");
        // Twenty columns and ten rows, 15 pixels apart: x runs from 17 to 302, y from 22 to 157.
        var lamps = from row in Enumerable.Range(0, 10) from column in Enumerable.Range(0, 20)
            select (x: 17 + 15 * column, y: 22 + 15 * row);
        // The second point lies 8 pixels right and down, about midway between four lamps, and must
        // not be green, or the spots would run together.
        Assert.Equal([], lamps.Where(at => picture.NameOf(at.x, at.y) != "green" || picture.NameOf(at.x + 8, at.y + 8) == "green"));
    }

    [Fact]
    public void What_cannot_be_seen_is_not_drawn()
    {
        const int cubes = 24, whole = 3;            // pictures of one triangle: the sky, what hides others, the finish
        var picture = Draw("Distance");
        Assert.Equal("red", picture.NameOf(205, 90));
        // Allows 25 to 51 triangles: more than one for each of the 24 cubes, at most two for each
        // plus the three whole pictures.
        Assert.InRange(picture.Triangles, cubes + 1, 2 * cubes + whole);          // and perhaps their shadows
    }

    [Fact]
    public void What_a_step_brings_into_sight_is_there_at_once() => Assert.Equal("red", Draw("Step").NameOf(160, 58));

    [Fact]
    public void What_a_turn_takes_out_from_behind_a_wall_is_there_at_once()
    {
        var picture = Draw("Turn");
        // Searches the whole middle row, as the exact column of the red object does not matter.
        Assert.Contains("red", Enumerable.Range(0, 320).Select(x => picture.NameOf(x, 90)));
    }

    [Fact]
    public void What_stood_behind_something_that_vanishes_is_there_at_once()
    {
        var picture = Draw("Vanishing");
        Assert.Equal("red", picture.NameOf(160, 90));
        // Tests the red channel alone, 30 pixels beside the object, because a glow may be too
        // faint or mixed to count as red.
        Assert.InRange(picture.At(190, 90).R, 120, 255);            // the glow
    }

    /// <summary>With the content that lies beside this test, see Shapes.yaml.</summary>
    Picture Draw(string scene)
    {
        string file = Path.Combine(folder.FullName, "picture.png");
        string[] arguments =
        [
            typeof(Session).Assembly.Location, "--scene", scene, "--size", "320x180", "--seconds", "0.1", "--screenshot", file,
            "--report",
        ];
        // The variable tells Mesa to render in software, so the result depends less on the
        // graphics card.
        using var game = Process.Start(
            new ProcessStartInfo("dotnet", arguments)
            {
                RedirectStandardError = true, RedirectStandardOutput = true, Environment = { ["LIBGL_ALWAYS_SOFTWARE"] = "1" },
            });
        // The report is the last line of the output; trimming first keeps a final line break from
        // leaving an empty one there.
        string errors = game.StandardError.ReadToEnd(), report = game.StandardOutput.ReadToEnd().Trim().Split('\n')[^1];
        game.WaitForExit();
        bool canDraw = !errors.Contains("No OpenGL") && !errors.Contains("No display") && !errors.Contains("No window");
        // Skip throws, so the checks below run only where drawing was possible. There, any text on
        // the error stream fails the test.
        if (!canDraw) Assert.Skip("This machine has nothing to draw with: " + errors);
        Assert.Equal("", errors);
        int triangles = JsonDocument.Parse(report).RootElement.GetProperty("triangles").GetInt32();
        return new Picture(ImageResult.FromMemory(File.ReadAllBytes(file), ColorComponents.RedGreenBlueAlpha), triangles);
    }

    sealed class Picture(ImageResult image, int triangles)
    {
        public int Triangles => triangles;

        public (int R, int G, int B) At(int x, int y)
        {
            // Rows follow each other with four bytes per pixel, the alpha byte last and unused.
            // Point (160, 20) at width 320 starts at byte 26240.
            int i = (y * image.Width + x) * 4;
            return (image.Data[i], image.Data[i + 1], image.Data[i + 2]);
        }

        /// <summary>The part that stands out.</summary>
        public string NameOf(int x, int y)
        {
            var (r, g, b) = At(x, y);
            int most = Math.Max(r, Math.Max(g, b));
            // Comes before the color tests, since small differences between low values say little
            // about the hue.
            if (most < 60) return "dark";
            // A lead of more than 25 over one neighboring channel decides: (200, 100, 50) is red,
            // but (200, 180, 50) falls through to grey. Red is compared with green, green with
            // blue, and blue with red.
            if (r == most && r > g + 25) return "red";
            if (g == most && g > b + 25) return "green";
            return b == most && b > r + 25 ? "blue" : "grey";
        }
    }
}

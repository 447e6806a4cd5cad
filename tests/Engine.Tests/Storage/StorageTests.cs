/*
 * Checks that Storage keeps names inside its folder, that Preferences shares settings.json with
 * other programs, and that Http reports how a download ended. Preferences writes its file as
 * frames pass, so the tests let 70 of them go by between a change and a look at the file. Other
 * games are played by writing or locking that file directly, or by loading the engine's assembly
 * again, which gives a second set of static state.
 */
using System.Net;
using System.Reflection;
using System.Runtime.Loader;
using System.Text;

namespace Pellan.Engine.Tests;

public class StorageTests : GameTest
{
    /// <summary>
    /// What counts is where a name ends up, not whether it has dots: "Bundles/a/../b.zip" stays
    /// inside, "a/../../other" ends one folder above, and "a/.." is the folder itself, which is no
    /// file. A backslash parts folders too. PathOf, Write, ReadText and Delete must agree on each
    /// name.
    /// </summary>
    [Theory]
    [InlineData("slot1.sav", true)]
    [InlineData("Bundles/a/../b.zip", true)]
    [InlineData("a..b", true)]
    [InlineData("../other", false)]
    [InlineData("a/../../other", false)]
    [InlineData("..\\other", false)]
    [InlineData("/etc/passwd", false)]
    [InlineData("link/file", false)]
    [InlineData("a/..", false)]
    [InlineData("a\0b", false)]
    [InlineData("", false)]
    public void Names_never_lead_out_of_the_data_folder(string name, bool allowed)
    {
        // By its text "link/file" lies inside the folder. Only following the link shows that it
        // leads to the temporary folder.
        string link = Path.Combine(Storage.Folder, "link");
        if (!Path.Exists(link)) Directory.CreateSymbolicLink(link, Path.GetTempPath());
        Assert.Equal(allowed, Storage.PathOf(name) != null);
        Assert.Equal(allowed, Storage.Write(name, "text"));
        Assert.Equal(allowed ? "text" : null, Storage.ReadText(name));
        Assert.Equal(allowed, Storage.Delete(name));
    }

    [Fact]
    public void Settings_keep_their_type()
    {
        Preferences.Set("Whole", 3);
        Preferences.Set("Number", 1f);
        Preferences.Set("Empty", "");
        Frames(70);
        // A whole number is not converted: asked for as another type, it gives the caller's
        // default.
        Assert.Equal((3, 7f, "no"), (Preferences.Get("Whole", 7), Preferences.Get("Whole", 7f), Preferences.Get("Whole", "no")));
        Assert.Equal(1f, Preferences.Get("Number", 0f));
        Assert.True(Preferences.Has("Empty") && !Preferences.Has("Missing"));
        Assert.Empty(log);
        // The fraction is written even when it is zero, which tells a float from a whole number in
        // the file.
        Assert.Contains("1.0", Storage.ReadText("settings.json"));
    }

    [Fact]
    public void Another_running_game_keeps_its_settings_and_its_draft()
    {
        Preferences.Set("Mine", 1);
        Preferences.Set("Kept", 1);
        Preferences.Set("Gone", 1);
        Frames(70);
        // Plays another game that has dropped Kept and added Coins since this one saved. The next
        // save must bring in only what changed here: Mine becomes 2 and Gone goes, while Kept
        // stays out and Coins stays in.
        Storage.Write("settings.json", """{"Mine": 1, "Gone": 1, "Coins": 50}""");
        string old = Storage.PathOf("settings.json.6.new");
        Storage.Write("settings.json.6.new", "cut");
        Storage.Write("settings.json.7.new", "on its way");
        // A draft two days old is left over and is cleared away by the save. The fresh one may
        // still be in use by its writer, so it must stay.
        File.SetLastWriteTimeUtc(old, DateTime.UtcNow.AddDays(-2));
        Preferences.Set("Mine", 2);
        Preferences.Delete("Gone");
        Frames(70);
        Assert.Equal("""{"Mine":2,"Coins":50}""", string.Concat(Storage.ReadText("settings.json").Where(x => !char.IsWhiteSpace(x))));
        Assert.Equal((false, true), (File.Exists(old), Storage.Delete("settings.json.7.new")));

        // Text that breaks off cannot be merged with. The save then falls back on what this game
        // knows, and so Kept returns to the file.
        Storage.Write("settings.json", """{"Mine": """);
        Preferences.Set("Mine", 3);
        Frames(70);
        Assert.Contains("\"Kept\"", Storage.ReadText("settings.json"));
    }

    [Fact]
    public void Settings_wait_while_another_program_has_their_file()
    {
        Storage.Write("settings.json", """{"Coins": 50}""");
        // FileShare.None keeps others from opening the file, so the save that falls due in these
        // frames cannot go through.
        using (new FileStream(Storage.PathOf("settings.json"), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            Preferences.Set("Waits", 1);
            Frames(70);
        }
        Assert.DoesNotContain("Waits", Storage.ReadText("settings.json"));
        // No new Set is made: the change that could not be saved must still be waiting, and must
        // be merged with Coins when it is written.
        Frames(70);
        string text = Storage.ReadText("settings.json");
        Assert.True(text.Contains("Coins") && text.Contains("Waits"), text);
    }

    [Fact]
    public void Games_that_write_at_the_same_moment_lose_no_setting()
    {
        const int games = 4, settings = 25;
        var writing = new Thread[games];
        for (int i = 0; i < games; i++)
        {
            string game = $"Game{i}-";
            // Each load context has its own copy of the assembly with its own static fields, so
            // the four behave like separate games. Their types are not the ones this test was
            // compiled with, hence the reflection.
            var engine = new AssemblyLoadContext(game).LoadFromAssemblyPath(typeof(Preferences).Assembly.Location);
            // A fresh copy does not share the folder set here, and all four must fight over one
            // file.
            engine.GetType(typeof(Storage).FullName).GetProperty(nameof(Storage.Folder)).SetValue(null, Storage.Folder);
            var preferences = engine.GetType(typeof(Preferences).FullName);
            var set = preferences.GetMethod(nameof(Preferences.Set), [typeof(string), typeof(int)]).CreateDelegate<Action<string, int>>();
            var save = preferences.GetMethod(nameof(Preferences.Save), BindingFlags.Static | BindingFlags.NonPublic).CreateDelegate<Func<bool>>();
            writing[i] = new(() =>
            {
                // Save is repeated until it returns true, so a game goes on to its next setting
                // only when the last one is reported as saved.
                for (int j = 0; j < settings; j++)
                {
                    set(game + j, j);
                    while (!save()) Thread.Sleep(1);
                }
            });
        }
        Array.ForEach(writing, static x => x.Start());
        Array.ForEach(writing, static x => x.Join());
        // Splitting gives one piece more than there are names: 100 settings make 101 pieces.
        Assert.Equal(games * settings, Storage.ReadText("settings.json").Split("Game").Length - 1);
    }

    [Fact]
    public void Pages_are_fetched_from_http_only_and_errors_have_a_text()
    {
        // Port 0 lets the system choose a free port. The probe is closed before the server starts,
        // since both cannot listen on the same one.
        var probe = new System.Net.Sockets.TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        string address = $"http://{probe.LocalEndpoint}/";
        probe.Dispose();
        using var server = new HttpListener();
        server.Prefixes.Add(address);
        server.Start();
        var serving = Task.Run(async () =>
        {
            // Seven requests at most: page, moved, elsewhere after it, missing, large, slow and
            // the unwanted page. The file address does not come here.
            for (int i = 0; i < 7; i++)
            {
                var context = await server.GetContextAsync();
                string path = context.Request.Url.AbsolutePath;
                // Gets no answer, so that only the client's own limit of 0.3 seconds can end it.
                if (path == "/slow") continue;
                context.Response.StatusCode = path == "/missing" ? 404 : path == "/moved" ? 302 : 200;
                if (path == "/moved") context.Response.RedirectLocation = address + "elsewhere";
                context.Response.Close(Encoding.UTF8.GetBytes(new string('a', 1000)), false);
            }
        }, TestContext.Current.CancellationToken);
        var owner = new SceneObject("a").Add<Recorder>();
        var page = Http.Get(owner, address + "page");
        var moved = Http.Get(owner, address + "moved");
        var missing = Http.Get(owner, address + "missing");
        // The body has 1000 bytes, one more than allowed.
        var large = Http.Get(owner, address + "large", maxBytes: 999);
        var slow = Http.Get(owner, address + "slow", timeoutSeconds: 0.3f);
        var file = Http.Get(owner, "file:///etc/passwd");
        var lonely = new SceneObject("b").Add<Recorder>();
        var unwanted = Http.Get(lonely, address + "page");
        // A download ends with its owner, and counts as failed below.
        DestroyNow(lonely);
        Assert.False(page.Done);
        Frames();               // a simulated frame waits for what is pending
        Assert.Equal((true, null, 1000, 1f), (page.Done, page.Error, page.Text.Length, page.Progress));
        Assert.Equal((address + "page", address + "elsewhere"), (page.Address, moved.Address));
        // Bytes is null for the 404 too, although its answer had a body.
        foreach (var failed in (Download[])[missing, large, slow, file, unwanted])
            Assert.True(failed.Done && failed.Error != "" && failed.Bytes == null);
        Assert.StartsWith("404", missing.Error);
        Assert.False(App.OpenAddress("file:///etc/passwd"));
    }
}

namespace Pellan.Game.Tests;

/// <summary>docs/scripting.md promises that its examples print what stands under them.</summary>
public class ScriptingGuideTests : GameTest
{
    [Fact]
    public void Every_example_prints_what_the_guide_says()
    {
        string guide = File.ReadAllText(Path.Combine(Content.Folder, "../docs/scripting.md"));
        string[] parts = guide.Split("```");
        int examples = 0;
        for (int i = 1; i + 2 < parts.Length; i += 2)
        {
            if (!parts[i].StartsWith("c\n")) continue;
            Assert.StartsWith("text\n", parts[i + 2]);
            Assert.Equal(parts[i + 2]["text\n".Length..].Trim().Split('\n'), Run(parts[i][2..]));
            examples++;
        }
        Assert.InRange(examples, 7, 100);
    }

    string[] Run(string script)
    {
        new SceneObject("Door");
        var file = ScriptManager.Singleton.createFile(script.Replace("\n", "\r\n"), "guide");
        log.Clear();
        ScriptManager.Singleton.runScriptFileOn(null, file, "Main");
        Frames(150);
        var said = log.Select(x => x.Replace("Information: [SVM]: ", "")).ToArray();
        DestroyNow(ScriptManager.Singleton.Object);
        DestroyNow(World.Find("Door"));
        return said;
    }
}

namespace Pellan.Game.Tests;

/// <summary>What a scene's author may get wrong is told with its place, and the game goes on.</summary>
public class AuthorFaultTests : GameTest
{
    [Theory]
    [InlineData("ParticleSystem: {rate: 1e30}", null)]
    [InlineData("ParticleSystem: {burst: 2000000000}", null)]
    [InlineData("MenuBackgroundMapLoader: {sceneNameToLoad: Faulty}", null)]
    [InlineData("HousePlan: {floors: ['###\\n#.#\\n###']}", "HousePlan needs a HouseGrid on the same object")]
    [InlineData("HouseDressing: {at: Door}", "HouseDressing needs a HouseSite on the same object")]
    [InlineData("Pickup: {type: Coin}", "what spins of a bonus is the first child of its first child, and it has none")]
    [InlineData("Pickup: {type: Coin}], position: [1e30, 0, 0", "a value for the position of Thing is refused")]
    public void It_is_told_with_file_and_line(string component, string fault)
    {
        SceneFiles.Add("Faulty", $"objects:\n- {{name: Other}}\n- {{name: Thing, components: [{component}]}}");
        Assert.True(Scenes.Load("Faulty"));
        Frames(20);
        Assert.InRange(Scenes.Open.Count, 2, 3);
        var errors = log.FindAll(x => x.StartsWith("Error"));
        if (fault == null) Assert.Empty(errors);
        else Assert.Contains(errors, x => x.StartsWith($"Error: Faulty:3: {fault}"));
        Assert.All(World.All<ParticleSystem>(), x => Assert.InRange(x.Count, 1, 100_000));
    }

    [Theory]
    [InlineData("LoadModuleOnStart: {sceneName: Other}}, {LoadModuleOnStart: {sceneName: Other}", "", "50 are open already")]
    [InlineData("MapDef: {}}, {LoadModuleForMapDef: {sceneName: Other}", "", "50 are open already")]
    [InlineData("LoadModuleOnStart: {sceneName: Other}", "template: Crowd", "there are more than 200000 objects already")]
    public void Scenes_that_add_each_other_come_to_an_end(string components, string more, string fault)
    {
        Templates.Add("Crowd", $"children: [{string.Join(',', Enumerable.Repeat("{name: One}", 30_000))}]");
        foreach (var (scene, other) in (ReadOnlySpan<(string, string)>)[("Faulty", "Other"), ("Other", "Faulty")])
            SceneFiles.Add(scene, $"objects: [{{components: [{{{components.Replace("Other", other)}}}]}}, {{{more}}}]");
        Assert.True(Scenes.Load("Faulty"));
        Frames(60);
        Assert.InRange(Scenes.Open.Count, 5, 50);
        Assert.Contains(fault, Assert.Single(log, x => x.Contains("is not added")));
    }
}

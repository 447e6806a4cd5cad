namespace Pellan.Game;

/// <summary>For things that lie about: they may show coarser models sooner.</summary>
public static class LodScalingTool
{
    public static void makeBetterLodScales(SceneObject go)
    {
        var group = go.Get<LevelOfDetail>();
        if (!group) return;
        var levels = group.Levels;
        foreach (var level in levels) level.Height *= 2;
        group.Levels = levels;
    }
}

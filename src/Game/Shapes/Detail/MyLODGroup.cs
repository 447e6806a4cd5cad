namespace Pellan.Game;

/// <summary>Objects that make up one level.</summary>
public class MySubLODGroup
{
    public List<SceneObject> gos = [];

    public Renderer[] getRenderers() => [.. gos.Select(go => go.Get<Renderer>())];
}

/// <summary>Puts a level-of-detail group together from lists of objects, the finest level first.</summary>
public class MyLODGroup : Component
{
    const float LastHeight = 0.01f;

    public List<MySubLODGroup> lods = [];

    public void addLOD(SceneObject go, int i)
    {
        while (lods.Count <= i) lods.Add(new());
        lods[i].gos.Add(go);
    }

    [EditorAction]
    public void applyLODS()
    {
        var group = Object.GetOrAdd<LevelOfDetail>();
        Log.Info($"[{Object.Name}] Setting {lods.Count} lods ");
        group.Levels = [.. lods.Select((lod, i) => new DetailLevel { Height = heightOf(i), Renderers = lod.getRenderers() })];
    }

    float heightOf(int i) => i == lods.Count - 1 ? Math.Min(LastHeight, 0.25f / (i + 1)) : 0.25f / (i + 1);
}

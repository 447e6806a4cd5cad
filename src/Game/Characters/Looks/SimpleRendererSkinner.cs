namespace Pellan.Game;

/// <summary>Shows one of several materials on a character, and steps through them.</summary>
public class SimpleRendererSkinner : Component
{
    public List<Material> mats = [];
    /// <summary>The renderers that show it.</summary>
    public Renderer[] tgs = [];

    [NotStored] public int curMaterial;

    public override void OnCreate() => setCurrentSkin(0);

    [EditorAction] public void NextSkin() => setCurrentSkin(curMaterial + 1);
    [EditorAction] public void PrevSkin() => setCurrentSkin(curMaterial - 1);
    [EditorAction] public void RandomSkin() => setCurrentSkin(Rng.Range(0, mats.Count));

    /// <summary>The skin that a number shows. Past the last one comes the first, and the other way round.</summary>
    public int skinOf(int idx) => idx >= mats.Count ? 0 : idx < 0 ? mats.Count - 1 : idx;

    public void setCurrentSkin(int idx)
    {
        if (mats.Count == 0) return;
        curMaterial = skinOf(idx);
        foreach (var target in tgs)
            if (target) target.SharedMaterial = mats[curMaterial];
    }
}

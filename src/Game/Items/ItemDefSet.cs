namespace Pellan.Game;

/// <summary>Brings item definitions into a map: makes one of each as its child.</summary>
public class ItemDefSet : Component
{
    public List<ItemDef> defs = [];

    public override void OnCreate()
    {
        foreach (var def in defs)
            if (def) def.Object.Clone(Object).SetActive(true);
    }

    public ItemDef getRandomDef() => Rng.Pick(defs);
}

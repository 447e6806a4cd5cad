namespace Pellan.Game;

/// <summary>Something to wear, in its three levels of detail.</summary>
public class CharacterAddon
{
    public SceneObject lod0, lod1, lod2;
}

/// <summary>Things of which at most one is worn.</summary>
public class CharacterAddonGroup
{
    public List<CharacterAddon> addons = [];
}

/// <summary>Varies the outfit of a character by chance.</summary>
public class CharacterAddons : Component
{
    public List<CharacterAddonGroup> groups = [];

    public override void OnCreate() => groups.ForEach(activateRandomAddon);

    /// <summary>Wearing none is as likely as wearing any one.</summary>
    public void activateRandomAddon(CharacterAddonGroup group)
    {
        int chosen = Rng.Range(-1, group.addons.Count);
        for (int i = 0; i < group.addons.Count; i++) setGroupState(group.addons[i], i == chosen);
    }

    public void setGroupState(CharacterAddon addon, bool state)
    {
        foreach (var level in (ReadOnlySpan<SceneObject>)[addon.lod0, addon.lod1, addon.lod2])
            if (level) level.SetActive(state);
    }
}

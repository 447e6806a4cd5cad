namespace Pellan.Game;

/// <summary>Gives attackers another texture than everybody else.</summary>
[Needs<AITargetBase>]
public class SimpleTeamDependentSkin : Component
{
    /// <summary>The first for all others, the second for attackers.</summary>
    public List<Texture> textures = [];
    /// <summary>The material of the skinned children that gets the texture.</summary>
    public Material mat;

    public override void OnFirstFrame()
    {
        int index = Get<AITargetBase>().team == AI_Team.Attackers ? 1 : 0;
        if (index >= textures.Count)
        {
            Log.Warning($"{Object.Name} has no texture for its team");
            return;
        }
        var retextured = MaterialReskinnerCache.getTexed(mat, textures[index]);
        foreach (var child in Object.Children)
            if (child.Get<SkinnedRenderer>())
                foreach (var skin in child.GetAllBelow<SkinnedRenderer>(inactive: true))        // its coarser levels hang below it
                    skin.Materials = Array.ConvertAll(skin.Materials, x => x == mat ? retextured : x);
    }
}

namespace Pellan.Game;

/// <summary>Keeps the finest models of everything below this object until it is tiny in the view. For previews.</summary>
public class SetLODGroupsForBestQualityOnStart : Component
{
    const float Finest = 0.001f;

    public override void OnFirstFrame() => setAllChildrenBestLODs();

    [EditorAction]
    public void setAllChildrenBestLODs()
    {
        foreach (var group in Object.GetAllBelow<LevelOfDetail>(inactive: false))
        {
            var levels = group.Levels;
            for (int j = 0; j < levels.Length; j++) levels[j].Height = Finest / (j + 1);
            group.Levels = levels;
        }
    }
}

namespace Pellan.Game;

/// <summary>Exchanges one picture for another in all images of the scene.</summary>
public class ToolSpriteReplace : Component
{
    public Sprite from;
    public Sprite to;

    [EditorAction]
    public void fReplaceAll()
    {
        var images = World.All<Image>();
        Log.Info($"There are {images.Count} imgs");
        foreach (var image in images)
            if (image.Sprite == from) image.Sprite = to;
    }
}

/*
 * Swaps one sprite for another on the images that World.All finds at creation; images made later
 * keep theirs until applyReskin runs again.
 */
namespace Pellan.Game;

/// <summary>Exchanges one picture of the interface for another, wherever it shows.</summary>
public class OnAwakeReskinImage : Component
{
    public Sprite oldSprite;
    public Sprite newSprite;

    public override void OnCreate() => applyReskin();

    public void applyReskin()
    {
        // An empty oldSprite would match images without a sprite and fill them.
        if (!oldSprite) return;
        foreach (var image in World.All<Image>())
            if (image.Sprite == oldSprite) image.Sprite = newSprite;
    }

    [EditorAction]
    public void ApplyAllReskinsFromThisSceneObject()
    {
        foreach (var reskin in Object.Components.OfType<OnAwakeReskinImage>()) reskin.applyReskin();
    }
}

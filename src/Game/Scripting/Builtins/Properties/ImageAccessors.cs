/*
 * Lets scripts set an image's color, swap its sprite and choose whether it takes hits.
 */
using static Pellan.Game.ClassAccessor<Pellan.Engine.Image>;

namespace Pellan.Game;

/// <summary>The properties of an image of the interface.</summary>
public static class ImageAccessors
{
    /// <summary>
    /// A sprite write without a handle in valueGo is ignored, so plain numbers or texts can't clear
    /// the picture.
    /// </summary>
    public static readonly ClassAccessorManager<Image> api = new(
    [
        Paint((x, color) => x.Color = color),
        Value("sprite", x => ScriptValue.from(x.Sprite), (x, value) => { if (value.valueGo != null) x.Sprite = value.getSprite(); }),
        Value("raycastTarget", x => new(x.TakesHits), (x, value) => x.TakesHits = value.isTrue()),
    ]);
}

/*
 * Holds a dot's target, its image and the frames since UIRadar last placed it.
 */
namespace Pellan.Game;

/// <summary>One dot of the radar.</summary>
[Needs<Image>]
public class UIRadarObject : Component
{
    [NotStored] public SceneObject target;
    [NotStored] public Image img;
    [NotStored] public int unusedForFrames;

    public override void OnCreate() => img = Get<Image>();
}

using System.Numerics;

namespace Pellan.Game;

/// <summary>The picture of one scope. The lens is as high as the screen; what remains to both sides is covered.</summary>
public class UIScope : Component
{
    /// <summary>Fills the screen left of the round picture.</summary>
    public SceneObject left;
    /// <summary>Fills it on the right.</summary>
    public SceneObject right;

    public override void OnEnable() => OnFrame();          // in the first picture too

    public override void OnFrame()
    {
        var screen = Object.UiRect.Size;
        left.UiRect.SizeDelta = right.UiRect.SizeDelta = new Vector2(Math.Max(0, (screen.X - screen.Y) / 2), 0);
    }
}

using System.Numerics;

namespace Pellan.Game;

/// <summary>The water in a sink, its first child: rises and widens, sinks and narrows. A wish waits until the water stands still.</summary>
public class SinkWaterAnim : Component
{
    const float Margin = 0.001f;

    /// <summary>Height of the empty surface against the full one, in metres.</summary>
    public float endOfzY = -0.1f;
    /// <summary>Its width against the full one.</summary>
    public float endScale = 0.2f;
    /// <summary>Metres a second.</summary>
    public float speed = 0.1f;

    [NotStored] public bool bWantsOpen, bWantsClose;

    SceneObject surface;
    float startScale;
    MoverState ms;

    public override void OnFirstFrame()
    {
        surface = Object.Children[0];
        startScale = surface.LocalScale.X;
        ms = MoverState.MoveToPosB;
    }

    public override void OnFrame()
    {
        if (ms == MoverState.MoveToPosA && moveTowards(0) < Margin) ms = MoverState.PosA;
        if (ms == MoverState.MoveToPosB && moveTowards(endOfzY) < Margin)
        {
            ms = MoverState.PosB;
            takeWish(ref bWantsOpen, MoverState.MoveToPosA);
            return;
        }
        if (ms == MoverState.PosA) takeWish(ref bWantsClose, MoverState.MoveToPosB);
        else if (ms == MoverState.PosB) takeWish(ref bWantsOpen, MoverState.MoveToPosA);
    }

    void takeWish(ref bool wish, MoverState next)
    {
        if (wish) ms = next;
        wish = false;
    }

    /// <summary>Answers how far it still has to go.</summary>
    public float moveTowards(float y)
    {
        var at = surface.LocalPosition;
        at.Y = Maths.MoveTowards(at.Y, y, speed * Time.Delta);
        surface.LocalPosition = at;
        surface.LocalScale = new Vector3(Maths.Lerp(endScale, startScale, 1 - at.Y / endOfzY));
        return MathF.Abs(y - at.Y);
    }
}

namespace Pellan.Game;

/// <summary>A piece of a pipe puzzle. Authored as it fits, it starts turned by chance. Each use is a quarter turn about its y.</summary>
public class InteractionableRotatingPuzzle : PuzzlePart
{
    const float Quarter = 90, Tolerance = 15;           // degrees

    /// <summary>It also fits when turned round.</summary>
    public bool bStraight;

    [NotStored] public float correctAngle;
    [NotStored] public bool bCorrect;
    [NotStored] public InteractionableRotatingPuzzleParent owner;

    public override void OnFirstFrame()
    {
        correctAngle = Object.LocalEulerAngles.Y;
        turnTo(Quarter * Rng.Range(0, 4));
    }

    public override void onPlayerInteraction(MovementControllerTarnwick player) => turnTo(Object.LocalEulerAngles.Y + Quarter);

    public void checkAngle()
    {
        bCorrect = isNear(correctAngle) || bStraight && isNear(correctAngle + 180);
        if (owner) owner.onStateChange(this);
    }

    void turnTo(float angle)
    {
        Object.LocalEulerAngles = Object.LocalEulerAngles with { Y = angle };
        checkAngle();
    }

    bool isNear(float angle) => MathF.Abs(Maths.DeltaAngle(Object.LocalEulerAngles.Y, angle)) < Tolerance;
}

/*
 * Places, stretches and colors the four lines of a crosshair from one fraction, curFrac. Callers
 * move it gradually or set it at once, and both ways end in setCrosshairFrac. The lines are looked
 * up by name in the first frame, so nothing may set the fraction before that.
 */
namespace Pellan.Game;

/// <summary>Four short lines round the middle of the screen: the less steady the player, the further apart.</summary>
public class DynamicCrosshair : Component
{
    const float Thickness = 4;

    UiRect Top, Bot, Right, Left;
    float curFrac;

    public override void OnFirstFrame()
    {
        (Top, Bot, Right, Left) = (lineOf("Top"), lineOf("Bot"), lineOf("Right"), lineOf("Left"));
        setCrosshairFrac(0.5f);
    }

    /// <summary>
    /// The step is the frame's time, so going from 0 to 1 takes a full second.
    /// </summary>
    public void moveCrosshairFracTowards(float target) => setCrosshairFrac(Maths.MoveTowards(curFrac, target, Time.Delta));

    public void setCrosshairFrac(float f)
    {
        curFrac = f;
        // At 0.5 the lines lie 30 from the middle and are 32.5 long.
        setOffsets(Maths.Lerp(10, 50, f));
        setLenghts(Maths.Lerp(15, 50, f));
    }

    public void setOffsets(float offset)
    {
        Top.AnchoredPosition = new(0, offset);
        Bot.AnchoredPosition = new(0, -offset);
        Right.AnchoredPosition = new(offset, 0);
        Left.AnchoredPosition = new(-offset, 0);
    }

    public void setLenghts(float length)
    {
        Top.SizeDelta = Bot.SizeDelta = new(Thickness, length);
        Right.SizeDelta = Left.SizeDelta = new(length, Thickness);
    }

    public void setColor(Color color)
    {
        for (int i = 0; i < Object.Children.Count; i++) Object.Children[i].Get<Graphic>().Color = color;
    }

    public void setCrosshairLinesVisible(bool visible)
    {
        for (int i = 0; i < Object.Children.Count; i++) Object.Children[i].SetActive(visible);
    }

    UiRect lineOf(string name) => Object.Child(name).UiRect;
}

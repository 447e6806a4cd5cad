namespace Pellan.Game;

/// <summary>Shows the health of the figure that is tried out with the keyboard.</summary>
[Needs<VxHealth>]
public class VxDisplayHealth : Component
{
    const float Box = 100, Top = 10, Line = 24;         // pixels

    public override void OnFrame() => DebugText.Show((Screen.Width - Box) / 2, Top, Box, Line, $"Health: {Get<VxHealth>().Health * 100:0}");
}

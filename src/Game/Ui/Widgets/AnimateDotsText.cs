namespace Pellan.Game;

/// <summary>Three dots that shift to and fro while something is being waited for.</summary>
[Needs<Text>]
public class AnimateDotsText : Component
{
    Text txt;

    public override void OnFirstFrame() => txt = Get<Text>();
    public override void OnFrame() => txt.Value = Time.Real % 1 > 0.5 ? ". . ." : " . . .";
}

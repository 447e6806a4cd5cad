namespace Pellan.Game;

/// <summary>Shows another one of its lines each time it comes up.</summary>
public class RotatingText : Component
{
    public string[] lines = [];

    int next;

    public override void OnEnable() => Get<Text>().Value = lines[next++ % lines.Length];
}

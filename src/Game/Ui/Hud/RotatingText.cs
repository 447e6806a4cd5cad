namespace Pellan.Game;

/// <summary>Shows another one of its lines each time it comes up.</summary>
public class RotatingText : Component
{
    public string[] lines = [];
    /// <summary>These are left out on phones.</summary>
    public string[] linesAboutKeys = [];

    int next;

    public override void OnEnable()
    {
        int line = next++ % (Input.IsPhone ? lines.Length : lines.Length + linesAboutKeys.Length);
        Get<Text>().Value = line < lines.Length ? lines[line] : linesAboutKeys[line - lines.Length];
    }
}

namespace Pellan.Game;

/// <summary>The names of scenes that scripts hide, for the whole run. No menu asks for them.</summary>
public static class HiddenScenes
{
    public static readonly List<string> list = [];

    public static void hideScene(string s) => list.AddUnique(s);
    public static void showScene(string s) => list.Remove(s);
    public static bool isHidden(string s) => list.Contains(s);
}

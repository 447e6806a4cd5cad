namespace Pellan.Game;

/// <summary>Scenes that scripts took out of the lists, for the whole run.</summary>
public static class HiddenScenes
{
    public static readonly List<string> list = [];

    public static void hideScene(string s) => list.AddUnique(s);
    public static void showScene(string s) => list.Remove(s);
    public static bool isHidden(string s) => list.Contains(s);
}

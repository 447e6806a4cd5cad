namespace Pellan.Game;

/// <summary>The one-word commands of the content list. Unknown words do nothing.</summary>
public static class SimpleCommandsSystem
{
    public static void runCommand(string s)
    {
        if (!UIMainMenu.Singleton) return;
        switch (s.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            case ["disableButtonMP", ..]: UIMainMenu.Singleton.disableButtonMP(); break;
            case ["enableButtonMP", ..]: UIMainMenu.Singleton.enableButtonMP(); break;
        }
    }
}

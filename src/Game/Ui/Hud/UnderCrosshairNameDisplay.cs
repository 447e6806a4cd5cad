/*
 * Shows a name and a group in two texts that share one colour. Static calls set the words, the
 * colour and the visibility separately, so clearSafe blanks the texts but does not hide them.
 * Until the first frame has set Singleton, setValues and setColors change nothing.
 */
namespace Pellan.Game;

/// <summary>Who is in the middle of the screen, and whose side he is on.</summary>
public class UnderCrosshairNameDisplay : Component
{
    public static UnderCrosshairNameDisplay Singleton;

    public Text txtName, txtGroup;

    public override void OnFirstFrame()
    {
        Singleton = this;
        Object.SetActive(false);
    }

    public static void show() => Singleton.setVisibleSafe(true);
    public static void hide() => Singleton.setVisibleSafe(false);

    public static void setValues(string name, string group)
    {
        if (Singleton) (Singleton.txtName.Value, Singleton.txtGroup.Value) = (name, group);
    }

    public static void setColors(Color color)
    {
        if (Singleton) Singleton.txtName.Color = Singleton.txtGroup.Color = color;
    }

    public static void clearSafe()
    {
        setValues("", "");
        setColors(Color.White);
    }
}

/*
 * Holds a name and a group in two texts and offers static calls to show, hide, fill and color
 * them. The object switches itself off in its first frame, after publishing Singleton, and waits
 * for show.
 */
namespace Pellan.Game;

/// <summary>Who is in the middle of the screen, and whose side he is on.</summary>
public class UnderCrosshairNameDisplay : Component
{
    public static UnderCrosshairNameDisplay Singleton;

    public Text txtName;
    public Text txtGroup;

    public override void OnCreate()
    {
        // Destroyed here, it gets no first frame, so Singleton is not set by it.
        if (CurrentProjectName.hidesNamesUnderCrosshair()) Destroy(Object);
    }

    public override void OnFirstFrame()
    {
        Singleton = this;
        Object.SetActive(false);
    }

    public static void show() => Singleton.setVisibleSafe(true);
    public static void hide() => Singleton.setVisibleSafe(false);

    public static void setValues(string name, string group)
    {
        // There may be no display, as in projects that hide the names; callers need not check.
        if (!Singleton) return;
        Singleton.setName(name);
        Singleton.setGroup(group);
    }

    public static void setColors(Color color)
    {
        if (!Singleton) return;
        Singleton.setColorName(color);
        Singleton.setColorGroup(color);
    }

    public static void clearSafe()
    {
        setValues("", "");
        setColors(Color.White);
    }

    public void setName(string name) => txtName.Value = name;
    public void setGroup(string group) => txtGroup.Value = group;
    public void setColorName(Color color) => txtName.Color = color;
    public void setColorGroup(Color color) => txtGroup.Color = color;
}

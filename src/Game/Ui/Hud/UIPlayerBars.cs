namespace Pellan.Game;

/// <summary>The player's health, or that of what he drives.</summary>
public class UIPlayerBars : Published<UIPlayerBars>
{
    public Image imgBarHealth;
    /// <summary>Names the vehicle whose health the bar shows.</summary>
    public Text txtHealthType;

    public override void OnCreate()
    {
        base.OnCreate();
        setHealthName("");
    }

    public static void setHealthName(string name)
    {
        if (Singleton && Singleton.txtHealthType) Singleton.txtHealthType.Value = name;
    }

    public static void setHealthFracSafe(float part)
    {
        if (Singleton) Singleton.imgBarHealth.FillAmount = part;
    }
}

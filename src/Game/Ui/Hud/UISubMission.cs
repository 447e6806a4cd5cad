namespace Pellan.Game;

/// <summary>Shown while a job runs: its name, the score, the time that is left.</summary>
public class UISubMission : Published<UISubMission>
{
    /// <summary>Name and stage.</summary>
    public Text txtTop;
    /// <summary>The score.</summary>
    public Text txtLeft;
    /// <summary>The clock.</summary>
    public Text txtRight;

    public static void setSubMissionTextActive(bool active) => Singleton.setVisibleSafe(active);
    public static void setSubMissionTextSafe_Right(string right) { if (Singleton) Singleton.setSubMissionText_Right(right); }

    public static void setSubMissionTextSafe(string top, string left, string right)
    {
        if (Singleton) Singleton.setSubMissionText(top, left, right);
    }

    public override void OnCreate()
    {
        base.OnCreate();
        Object.SetActive(false);
    }

    public void setSubMissionText(string top, string left, string right) =>
        (txtTop.Value, txtLeft.Value, txtRight.Value) = (top, left, right);
    public void setSubMissionText_Right(string right) => txtRight.Value = right;
}

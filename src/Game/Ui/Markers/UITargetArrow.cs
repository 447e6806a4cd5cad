using System.Numerics;

namespace Pellan.Game;

/// <summary>Points to where the player has to go, and tells how far it is.</summary>
public class UITargetArrow : Published<UITargetArrow>
{
    /// <summary>A place in the world. Like the rest it outlives the map.</summary>
    public static Vector3 target;
    public static bool bVisible, autoDisplayDistance = true;

    public Text arrowText;
    /// <summary>Drawn pointing right.</summary>
    public SceneObject arrow;

    int shownDistance = -1;

    public override void OnCreate()
    {
        base.OnCreate();
        setDesc("");
        Object.SetActive(bVisible);
    }

    public override void OnFrame()
    {
        var player = MovementControllerTarnwick.Singleton;
        var camera = Camera.Main;
        if (!player || !camera) return;
        arrow.LocalEulerAngles = new(0, 0, 90 - camera.Object.InversePoint(target).Yaw());
        int distance = (int)Vector3.Distance(target, player.Object.Position);
        if (!autoDisplayDistance || distance == shownDistance) return;
        setDesc($"{distance}m");
        shownDistance = distance;
    }

    public static void setArrowVisible(bool visible)
    {
        bVisible = visible;
        setVisible(visible);
    }

    public static void setVisible(bool visible) => Singleton.setVisibleSafe(visible);
    public static void setArrowTarget(Vector3 position) => target = position;

    public static void setDesc(string text)
    {
        if (!Singleton || !Singleton.arrowText) return;
        Singleton.arrowText.Value = text;
        Singleton.shownDistance = -1;
    }
}

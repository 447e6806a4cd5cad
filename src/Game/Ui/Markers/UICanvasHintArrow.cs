using System.Numerics;

namespace Pellan.Game;

/// <summary>Points to a part of the interface and tells what it is good for.</summary>
public class UICanvasHintArrow : Published<UICanvasHintArrow>
{
    const float NearEdge = 200;         // pixels

    public Canvas canvas;
    /// <summary>Drawn pointing right; the text hangs on its tail.</summary>
    public Image arrow;
    public Text hintText;

    public override void OnCreate()
    {
        base.OnCreate();
        canvas.Object.SetActive(false);
    }

    public static void setTextSafe(string text)
    {
        if (Singleton) Singleton.hintText.Value = text;
    }

    public static void setVisibleSafe(bool visible)
    {
        if (Singleton) Singleton.canvas.Object.SetActive(visible);
    }

    public static void setPositionSafe(SceneObject element)
    {
        if (Singleton && element && element.UiRect) Singleton.pointTo(element.UiRect.Center);
    }

    /// <summary>The tip touches the element. The arrow comes from above and from the left, unless there is no room for it.</summary>
    void pointTo(Vector2 place)
    {
        Log.Info($"Mouse pos {Input.Pointer} Obj pos {place}");
        bool fromRight = place.X < NearEdge, fromBelow = place.Y > Screen.Height - NearEdge;
        float turn = (fromRight ? 135 : 45) * (fromBelow ? 1 : -1);
        arrow.Object.LocalEulerAngles = new(0, 0, turn);
        hintText.Object.LocalEulerAngles = new(0, 0, -turn);
        var rect = arrow.UiRect;
        arrow.Object.Parent.UiRect.ToLocal(place, null, out var tip);
        float back = rect.Size.X / 2 * MathF.Sqrt(0.5f);
        rect.AnchoredPosition = tip + new Vector2(fromRight ? back : -back, fromBelow ? -back : back);
    }
}

namespace Pellan.Engine;

/// <summary>Does something when it is clicked.</summary>
public sealed class Button : Widget, IPointerClick
{
    Sprite released;

    /// <summary>Operations to call, such as UIMainMenu.onClickedPlay.</summary>
    public Call[] OnClick = [];
    /// <summary>Replaces the image's sprite while the button is held.</summary>
    public Sprite PressedSprite;

    public event Action Clicked;

    public override void OnEnable()
    {
        base.OnEnable();
        // Without a picture the caption is what can be hit.
        var caption = TargetGraphic ? null : Object.GetBelow<Text>(true);
        if (caption) caption.TakesHits = true;
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (Interactable) Click();
    }

    public void Click()
    {
        TellUsed();
        Invoke(OnClick);
        Clicked?.Invoke();
    }

    private protected override void ShowState(float seconds)
    {
        base.ShowState(seconds);
        var image = PressedSprite ? TargetGraphic as Image : null;
        if (!image || IsPressed == (image.Sprite == PressedSprite)) return;
        if (IsPressed) (released, image.Sprite) = (image.Sprite, PressedSprite);
        else image.Sprite = released;
    }
}

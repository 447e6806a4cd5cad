namespace Pellan.Engine;

/// <summary>Something to operate: it shows whether the mouse is over it, whether it is pressed, and whether it can be used.</summary>
public abstract class Widget : UiComponent, IPointerDown, IPointerUp, IPointerHover
{
    const float FadeTime = 0.08f;
    static readonly Color over = new(1.2f, 1.2f, 1.2f), down = new(0.7f, 0.7f, 0.7f), off = new(0.75f, 0.75f, 0.75f, 0.45f);

    bool interactable = true, hovered, pressed;

    /// <summary>Raised whenever a person has used a widget: the place for clicks to be heard.</summary>
    public static event Action<Widget> Used;
    /// <summary>Raised when the mouse comes over a widget that can be used.</summary>
    public static event Action<Widget> Hovered;

    /// <summary>What shows the state; the graphic on the same object unless another one is named.</summary>
    [Stored] public Graphic TargetGraphic { get; set; }

    [Stored] public bool Interactable
    {
        get => interactable;
        set
        {
            if (interactable == value) return;
            interactable = value;
            ShowState(0);
        }
    }

    protected bool IsPressed => pressed;

    public override void OnEnable()
    {
        if (!TargetGraphic) TargetGraphic = Get<Graphic>();
        ShowState(0);
    }

    public override void OnDisable() => hovered = pressed = false;

    public virtual void OnPointerDown(PointerEvent e)
    {
        pressed = interactable;
        ShowState(0);
    }

    public virtual void OnPointerUp(PointerEvent e)
    {
        pressed = false;
        ShowState(FadeTime);
    }

    public void OnPointerHover(bool isOver)
    {
        hovered = isOver;
        ShowState(FadeTime);
        if (isOver && interactable) Hovered?.Invoke(this);
    }

    protected void TellUsed() => Used?.Invoke(this);

    private protected virtual void ShowState(float seconds)
    {
        if (TargetGraphic) TargetGraphic.FadeTo(!interactable ? off : pressed ? down : hovered ? over : Color.White, seconds, true);
    }

    /// <summary>Calls what data has bound. While data is still being applied nothing is called.</summary>
    private protected void Invoke(Call[] calls)
    {
        if (!created) return;
        foreach (var call in calls) call?.Invoke();
    }
}

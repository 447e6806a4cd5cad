/*
 * Holds a yes or no that a click flips while the widget is interactable, and shows Mark to match.
 */
namespace Pellan.Engine;

/// <summary>On or off.</summary>
public sealed class Toggle : Widget, IPointerClick
{
    bool on;

    /// <summary>Shown while it is on.</summary>
    public SceneObject Mark;
    public Call[] OnChange = [];

    public event Action<bool> Changed;

    [Stored] public bool On
    {
        get => on;
        set
        {
            if (on == value) return;
            on = value;
            // Shown before the calls, so handlers find the mark already right.
            ShowMark();
            Invoke(OnChange);
            Changed?.Invoke(on);
        }
    }

    public override void OnEnable()
    {
        base.OnEnable();
        ShowMark();
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (!Interactable) return;
        On = !on;
        // Comes after the flip, so listeners to Used read the new state.
        TellUsed();
    }

    void ShowMark()
    {
        if (Mark) Mark.SetActive(on);
    }
}

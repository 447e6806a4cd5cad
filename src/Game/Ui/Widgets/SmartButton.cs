namespace Pellan.Game;

/// <summary>
/// A button of the play interface: it tells the player when it is pressed, held and let go, by a finger or by its key.
/// Fingers see the button itself, everybody else a small hint with the key.
/// </summary>
public class SmartButton : Component, IPointerDown, IPointerUp
{
    static readonly Color pressed = new(0.6f, 0.6f, 0.6f);

    public ButtonAction action;
    /// <summary>Name of the key that presses it; empty for none.</summary>
    public string keyBind = "";
    /// <summary>What a finger presses.</summary>
    public SceneObject face;
    /// <summary>Shows the key, wherever it stands.</summary>
    public SceneObject hint;

    [NotStored] public float timeDown;
    [NotStored] public bool bDown;

    public override void OnCreate()
    {
        if (keyBind != "") Add<KeyBinding>().Key = keyBind;
    }

    public override void OnEnable() => show();

    public override void OnDisable()
    {
        if (bDown) release();
        hint.setVisibleSafe(false);
    }

    public override void OnFrame()
    {
        show();
        if (!bDown) return;
        if (PlayerInputListener.Singleton) PlayerInputListener.Singleton.onKeyHeld(action);
        timeDown += Time.Delta;
    }

    public void OnPointerDown(PointerEvent e)
    {
        (timeDown, bDown) = (0, true);
        if (face) face.Get<Graphic>().FadeTo(pressed, 0);
        if (PlayerInputListener.Singleton) PlayerInputListener.Singleton.onKeyDown(action);
    }

    public void OnPointerUp(PointerEvent e)
    {
        if (bDown) release();
    }

    public void moveHintTo(SceneObject other)
    {
        hint.setVisibleSafe(false);
        hint = other;
    }

    void release()
    {
        bDown = false;
        if (face) face.Get<Graphic>().FadeTo(Color.White, 0.1f);
        if (PlayerInputListener.Singleton) PlayerInputListener.Singleton.onKeyUp(action);
    }

    void show()
    {
        face.setVisibleSafe(Input.IsPhone);
        hint.setVisibleSafe(!Input.IsPhone);
    }
}

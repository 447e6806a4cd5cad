namespace Pellan.Game;

/// <summary>
/// Turns presses of the interface's buttons into flags that movement and weapons read. One-shot flags are cleared by whoever acts on them.
/// The flags are shared by all scenes.
/// </summary>
public abstract class PlayerInputListener : AITargetBase
{
    protected const float DegreesPerPixel = 0.04f;          // of the mouse, before the player's sensitivity

    public static PlayerInputListener Singleton;

    public static bool bAim, bFlyingActive, bNextKnifeMode;
    public static bool bFireHeld, bSprintHeld, bZoomPlusHeld, bZoomMinusHeld, bBrakeHeld;
    public static bool bFireOnceFlag, bReloadOnceFlag, bGrenadeOnceFlag, bJumpOnceFlag, bCrouchOnceFlag;
    public static bool bKnifeAttack0Flag, bKnifeAttack1Flag;

    /// <summary>What was pressed in the last game is not meant for this one.</summary>
    public override void OnCreate()
    {
        base.OnCreate();
        clearFlagsOfTheDead();
        bFlyingActive = bCrouchOnceFlag = bZoomPlusHeld = bZoomMinusHeld = false;
    }

    public override void OnFirstFrame() => Singleton = this;

    public virtual void onFlyModeChange() { }

    public virtual void onKeyDown(ButtonAction c)
    {
        switch (c)
        {
            case ButtonAction.Attack: bFireOnceFlag = bFireHeld = true; break;
            case ButtonAction.Jump: bJumpOnceFlag = true; break;
            case ButtonAction.Aim: bAim = !bAim; break;
            case ButtonAction.Reload: bReloadOnceFlag = true; break;
            case ButtonAction.Crouch: bCrouchOnceFlag = true; break;
            case ButtonAction.Pause: UICanvasMobile.togglePauseMenu(); break;
            case ButtonAction.Grenade:
                if (bIsAlive && !bGrenadeOnceFlag) bGrenadeOnceFlag = MovementControllerTarnwick.takeSafe(ItemType.Grenade, 1) == 1;
                break;
            case ButtonAction.Knife0 or ButtonAction.Knife1:
                if (bNextKnifeMode) bKnifeAttack0Flag = true;
                else bKnifeAttack1Flag = true;
                bNextKnifeMode = !bNextKnifeMode;
                break;
            case ButtonAction.Sprint: bSprintHeld = true; break;
            case ButtonAction.Inventory: if (UICanvasMobile.Singleton) UICanvasMobile.Singleton.showInventoryMenu(); break;
            case ButtonAction.ZoomPlus: bZoomPlusHeld = true; break;
            case ButtonAction.ZoomMinus: bZoomMinusHeld = true; break;
            case ButtonAction.Brake: bBrakeHeld = true; break;
            case ButtonAction.Map: UICanvasWorldMap.showMapSafe(); break;
            case ButtonAction.Fly:
                bFlyingActive = !bFlyingActive;
                onFlyModeChange();
                break;
        }
    }

    /// <summary>Every frame while the button is held.</summary>
    public void onKeyHeld(ButtonAction c) { }

    public void onKeyUp(ButtonAction c)
    {
        switch (c)
        {
            case ButtonAction.Attack: bFireHeld = false; break;
            case ButtonAction.Sprint: bSprintHeld = false; break;
            case ButtonAction.ZoomPlus: bZoomPlusHeld = false; break;
            case ButtonAction.ZoomMinus: bZoomMinusHeld = false; break;
            case ButtonAction.Brake: bBrakeHeld = false; break;
        }
    }

    public void denyInputsIfPlayerIsDead()
    {
        if (!bIsAlive) clearFlagsOfTheDead();
    }

    /// <summary>Thumb and keys together. A positive side is the left one.</summary>
    protected static (float forward, float side) readMoveInput()
    {
        var thumb = UICanvasMobile.Singleton ? UICanvasMobile.Singleton.getMoveInput() : default;
        return (thumb.Y + held("W") - held("S"), held("A") - held("D") - thumb.X);

        static float held(string key) => Input.Held(key) ? 1 : 0;
    }

    /// <summary>The dead press nothing. Zoom, flying and crouching outlive them.</summary>
    static void clearFlagsOfTheDead()
    {
        bAim = bFireHeld = bSprintHeld = bBrakeHeld = false;
        bFireOnceFlag = bReloadOnceFlag = bGrenadeOnceFlag = bJumpOnceFlag = bKnifeAttack0Flag = bKnifeAttack1Flag = false;
    }
}

using System.Numerics;

namespace Pellan.Game;

// An officer commands the team mate before him.
public partial class MovementControllerTarnwick
{
    const float CloseBy = 4, Ahead = 0.25f;         // metres; cosine

    /// <summary>Of several in reach the last one in the list of combatants.</summary>
    public void searchForCommandingSoldiers()
    {
        if (!eyes) return;
        commanding_lastBest = null;
        foreach (var x in ai_targets)
        {
            if (x.team != team || ReferenceEquals(x, this) || !x.isAround) continue;
            if (isCloseAhead(eyes.Object, x)) commanding_lastBest = x;
        }
    }

    /// <summary>Near enough before these eyes to be spoken to or helped up.</summary>
    public static bool isCloseAhead(SceneObject eyes, AITargetBase x) =>
        isCloseAhead(eyes, x.getHeadPosOrOrigin()) || isCloseAhead(eyes, x.getChestPosOrOrigin());

    public void onOrderKey()
    {
        if (!bIsAlive) return;
        string line = commanding_lastBest ? $"Commanding {commanding_lastBest.uiName}" : "Commanding - no teammate in reach";
        AddNotification(line, Color.Green);
        if (commanding_lastBest) UICanvasOrderMenuRadial.safeShow();
    }

    public void onOrder_Follow()
    {
        if (commanding_lastBest && commanding_lastBest.bIsAlive) commanding_lastBest.addBehaviourFollowPlayer(true);
    }

    public void onOrder_Stay()
    {
        if (commanding_lastBest && commanding_lastBest.bIsAlive) commanding_lastBest.addBehaviourStayHere(true);
    }

    public void onOrder_GoTo()
    {
        if (commanding_lastBest) UIControllerFindTargetPosition.safeBegin(commanding_lastBest);
    }

    public void onOrder_Exit() { }

    public void onActionCommandConfirm()
    {
        var picker = UIControllerFindTargetPosition.Singleton;
        if (!picker) return;
        picker.addCommandGoToSelectedPos();
        picker.stopTargeting();
    }

    public void onActionCommandDiscard()
    {
        var picker = UIControllerFindTargetPosition.Singleton;
        if (picker) picker.stopTargeting();
    }

    /// <summary>The place for an order follows the view; the mouse buttons answer.</summary>
    void updateOrderTarget()
    {
        var picker = UIControllerFindTargetPosition.Singleton;
        if (!picker || !picker.bTargeting) return;
        picker.updateTargeting(mainCamera);
        if (Input.IsPhone) return;
        if (Input.Down("MouseLeft")) onActionCommandDiscard();
        else if (Input.Down("MouseRight")) onActionCommandConfirm();
        bAim = bFireHeld = bFireOnceFlag = false;           // the click was for the order
    }

    static bool isCloseAhead(SceneObject eyes, Vector3 point)
    {
        var way = point - eyes.Position;
        return way.Length() <= CloseBy && Vector3.Dot(way.Normalized(), eyes.Forward) >= Ahead;
    }
}

namespace Pellan.Game;

// Buttons, and what he walks into.
public partial class MovementControllerTarnwick
{
    public override void onKeyDown(ButtonAction c)
    {
        switch (c)
        {
            case ButtonAction.Attack: if (curVeh) curVeh.onAttackKeyDown(); break;
            case ButtonAction.NextWeapon: scrollWeapons(1); break;
            case ButtonAction.PrevWeapon: scrollWeapons(-1); break;
            case ButtonAction.Heal: onHealKey(); break;
            case ButtonAction.Mission: if (curVeh) curVeh.onMissionKeyDown(); break;
        }
        base.onKeyDown(c);
    }

    public override void onFlyModeChange() => UICanvasMobile.setFlyButtonHighlightSafe(bFlyingActive);

    public override void OnTriggerBegin(Collider other)
    {
        var field = other.Get<TriggerMinefield>();
        if (field) onEnterMineField(field);
        var finish = other.Get<TriggerLevelFinish>();
        if (finish) onEnterLevelFinish(finish);
    }

    public override void OnTriggerEnd(Collider other)
    {
        if (curMineField && other.Object == curMineField.Object) onLeaveMineField();
        if (curLevelFinish && other.Object == curLevelFinish.Object) curLevelFinish = null;
    }
}

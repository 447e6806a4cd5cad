/*
 * Lets the player pick a role and passes it to the main menu, which loads the chosen map. A role
 * whose entry is still locked is offered for sale instead.
 */
namespace Pellan.Game;

/// <summary>The last step to the front line: as whom. It starts the game. All roles but the soldier may be left out.</summary>
public class UIChooseRole() : UnlockingWindow<UIChooseRole>(MsgBoxType.BuyMode, "Mode")
{
    public UIUnlockable modeMedic;
    public UIUnlockable modeOfficer;
    public UIUnlockable modeSniper;

    public override void OnFirstFrame()
    {
        // An entry counts as locked until linkToPref has read its stored state.
        if (modeMedic) modeMedic.linkToPref("MedicUnlocked");
        if (modeOfficer) modeOfficer.linkToPref("OfficerUnlocked");
        if (modeSniper) modeSniper.linkToPref("SniperUnlocked");
    }

    [Operation] public void onClicked_Soldier() => choose(MissionRole.Soldier, null);
    [Operation] public void onClicked_Sniper() => choose(MissionRole.Sniper, modeSniper);
    [Operation] public void onClicked_Medic() => choose(MissionRole.Medic, modeMedic);
    [Operation] public void onClicked_Officer() => choose(MissionRole.Officer, modeOfficer);
    [Operation] public void onClicked_close() => onClickedClose();

    public void tryUnlockMode(UIUnlockable entry) => offer(entry);

    void choose(MissionRole role, UIUnlockable entry)
    {
        // No entry means nothing to buy: the soldier passes null, and so does any role whose entry
        // was left out.
        if (entry && !entry.isUnlocked()) tryUnlockMode(entry);
        else if (UIMainMenu.Singleton) UIMainMenu.Singleton.onRoleChosen(role);
    }
}

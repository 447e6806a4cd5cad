namespace Pellan.Game;

public class MovementControllerTarnwick : AITargetBase
{
    public static MovementControllerTarnwick Singleton;
    public static AITargetBase commanding_lastBest;
    [NotStored] public int curHealth = 100, startHealth = 100;
    public static int getPlayerTeamSafe() => Singleton ? (int)Singleton.team : 0;
    public static List<ItemType> getAmmoTypesForInventoryWeaponSafe() => [];
    public void respawnPlayer() { }
    public void fullHeal() { }
    public void addItem(ItemType type, int count) { }
}

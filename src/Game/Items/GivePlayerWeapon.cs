namespace Pellan.Game;

/// <summary>Hands the player something, once, as soon as the game is ready.</summary>
public abstract class WeaponGiver : Component
{
    const float AsksEvery = 0.25f;              // seconds

    public override void OnFirstFrame() => After(AsksEvery, giveWeapon);

    protected abstract void giveTo(MovementControllerTarnwick player);

    void giveWeapon()
    {
        if (MovementControllerTarnwick.Singleton && MapDef.bGameReady) giveTo(MovementControllerTarnwick.Singleton);
        else After(AsksEvery, giveWeapon);
    }
}

/// <summary>The player starts this level with a weapon, or with ammunition.</summary>
public class GivePlayerWeapon : WeaponGiver
{
    public ItemType wpnToGive;
    /// <summary>Of a gun, the rounds in it.</summary>
    public int countToGive = 1;

    protected override void giveTo(MovementControllerTarnwick player) => player.addItem(wpnToGive, countToGive);
}

/// <summary>The player starts this level with every blade, axe and club there is.</summary>
public class GiveAllMeleeWeaponsToPlayer : WeaponGiver
{
    protected override void giveTo(MovementControllerTarnwick player) => player.giveAllMeleeWeapons();
}

namespace Pellan.Game;

/// <summary>A kit for characters: any one of its weapons and any one of its shields.</summary>
public class EnemyAIPrepareScript : Component
{
    public Weapon[] wpns = [];
    public Shield[] shields = [];

    public Weapon getRandomWpn() => Rng.Pick(wpns);
    public Shield getRandomShield() => Rng.Pick(shields);

    public void executeOn(VxThirdPersonAI ai)
    {
        if (!ai) return;
        ai.setWeaponFromTemplate(getRandomWpn());
        ai.setShieldFromTemplate(getRandomShield());
    }
}

namespace Pellan.Game;

/// <summary>A kit for characters: any one of its weapons and any one of its shields.</summary>
public class EnemyAIPrepareScript : Component
{
    public Weapon[] wpns = [];
    public Shield[] shields = [];

    public Weapon getRandomWpn() => wpns is { Length: > 0 } ? wpns[Rng.Range(0, wpns.Length)] : null;
    public Shield getRandomShield() => shields is { Length: > 0 } ? shields[Rng.Range(0, shields.Length)] : null;

    public void executeOn(VxThirdPersonAI ai)
    {
        if (!ai) return;
        ai.setWeaponFromTemplate(getRandomWpn());
        ai.setShieldFromTemplate(getRandomShield());
    }
}

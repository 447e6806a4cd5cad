/*
 * Builds characters in two stages. First make gets an instance by type, strips its weapon
 * component, sets team and control and enters it in allPeds; the methods without parameters then
 * add health, zombie behaviour or a weapon. The overloads that take a node pass the result to
 * start, which places and activates it, names it, adds it to walkingPeds and only then runs the
 * set-up that gives it something to do. People from spawnPedAt are placed but stay out of
 * walkingPeds, so they do not count against g_MAX_PEDS.
 */
using System.Numerics;
using static Pellan.Game.ItemType;

namespace Pellan.Game;

// People of every kind. Made without a node they are still inactive; made at one they count as walkers. Null without a template.
public partial class PedsManager
{
    const int AlienHealth = 1500;

    static readonly ItemType[] meleeWeapon = [WP_FireAxe, WP_SledgeHammer, WP_BaseballBat];
    static readonly ItemType[] gunWeapons = [WP_Makarov, WP_AK74u, WP_Uzi, WP_UMP45];

    int totalPedsSpawned;

    /// <summary>
    /// The draw is a whole number from 0 to 99 and 50 still counts as male, so 51 in 100 are men.
    /// </summary>
    public VxThirdPersonAI spawnPed() =>
        make(Rng.Range(0, 100) <= 50 ? CharType.UniversalPedMale : CharType.UniversalPedFemale, AI_Team.Peds, nameof(spawnPed));

    public VxThirdPersonAI spawnAlien()
    {
        var alien = make(CharType.ZombieNewThin, AI_Team.Peds, nameof(spawnAlien));
        if (!alien) return null;
        alien.startHealth = alien.curHealth = alien.startHealthMin = alien.startHealthMax = AlienHealth;
        alien.allocHealthBar3D();
        return alien;
    }

    public VxThirdPersonAI spawnZombie()
    {
        var zombie = make(CharType.ZombieWithDetachableLimbs, AI_Team.Zombies, nameof(spawnZombie));
        if (zombie) zombie.registerZombieBeh();
        return zombie;
    }

    public VxThirdPersonAI spawnSoldier()
    {
        var officer = make(CharType.SoldierLowPoly, AI_Team.Police, nameof(spawnSoldier));
        if (officer) officer._tps.setWeaponFromItemType(policeWeapons(WantedLevel.wantedLevel));
        return officer;
    }

    /// <summary>A passer-by who stands there with nothing to do yet. Null also in a map without a manager.</summary>
    public static VxThirdPersonAI spawnPedAt(Vector3 place, Quaternion facing) =>
        putDown(Singleton ? Singleton.spawnPed() : null, place, facing);

    public VxThirdPersonAI spawnPed(PedNode n) => start(spawnPed(), n.Object, "_ped", static x => x.addBehaviourPed(false));
    public VxThirdPersonAI spawnSoldier(PedNode n) => start(spawnSoldier(), n.Object, "_ped", static x => x.addBehaviourPed(false));
    /// <summary>
    /// Needs no set-up: spawnZombie has registered his behaviour already, before he is placed.
    /// </summary>
    public VxThirdPersonAI spawnPed_Zombie(PedNode n) => start(spawnZombie(), n.Object, "_pedZombie", null);
    public VxThirdPersonAI spawnPed_Sick(PedNode n) => start(spawnPed(), n.Object, "_pedSick", static x => x.addBehaviourSick(false));
    public VxThirdPersonAI spawnPed_Bandit(PedNode n) => start(spawnPed(), banditPlace(n), "_pedBandit", makeBandit);

    public VxThirdPersonAI spawnPed_TaxiClient(PedNode n) =>
        start(spawnPed(), n.Object, "_pedTaxiClient", static x => x.addBehaviourTaxiClient(false));

    public VxThirdPersonAI spawnPed_Alien(PedNode n) => start(spawnAlien(), banditPlace(n), "_pedBandit", static alien =>
    {
        attackPlayer(alien);
        if (Rng.Percent(25)) alien.setWeapon(meleeWeapon);
    });

    /// <summary>
    /// Anything below 3, zero included, gives the Makarov alone; 5 and above take the last list.
    /// </summary>
    static ItemType[] policeWeapons(int wantedLevel) => wantedLevel switch
    {
        < 3 => [WP_Makarov],
        3 => [WP_Uzi, WP_Makarov, WP_Makarov, WP_Makarov],
        4 => [WP_Uzi, WP_UMP45, WP_M4A1, WP_Makarov],
        _ => [WP_ScarH, WP_UMP45, WP_M4A1, WP_AK74u],
    };

    /// <summary>
    /// While the override exists, bandits and aliens appear at it, whichever node was asked for.
    /// </summary>
    static SceneObject banditPlace(PedNode n) => Test_BanditSpawnOverride.Singleton ? Test_BanditSpawnOverride.Singleton.Object : n.Object;

    /// <summary>One in four attacks. The others run; the better they are armed, the sooner they turn on who follows them.</summary>
    static void makeBandit(VxThirdPersonAI bandit)
    {
        bool attacks = Rng.Percent(25);
        // One number picks both weapon and distance, so it must stay within the four entries of
        // the array below: 0 is unarmed with -1, which is below any distance; 1 has a melee weapon
        // and 5; 2 and 3 have guns, with 10 and 50. For one who attacks at once it decides only
        // the weapon.
        int boldness = Rng.Range(0, 4);
        bandit.team = AI_Team.Attackers;
        if (attacks) attackPlayer(bandit);
        else bandit.addBehaviourBanditRunAway(false).changeToAttackWhenPlayerIsNearerThan = ((float[])[-1, 5, 10, 50])[boldness];
        if (boldness > 0) bandit.setWeapon(boldness == 1 ? meleeWeapon : gunWeapons);
    }

    static void attackPlayer(VxThirdPersonAI attacker)
    {
        attacker.team = AI_Team.Attackers;
        attacker.forceAddAttackBehaviourIgnoringLimits();
        attacker.alertAboutPlayer();
    }

    VxThirdPersonAI make(CharType kind, AI_Team team, string factory)
    {
        var made = AssetRefVxAI.instantiateByType(kind);
        if (!made)
        {
            Log.Warning($"PedsManager::{factory}: failed!");
            return null;
        }
        made.removeComponentSetWeapon();
        (made.team, made._tps) = (team, made.Get<VxThirdPersonControl>());
        // He is listed while still inactive and without a place, so deleteAllPeds reaches him even
        // if no caller ever puts him down.
        allPeds.Add(made);
        return made;
    }

    VxThirdPersonAI start(VxThirdPersonAI made, SceneObject place, string suffix, Action<VxThirdPersonAI> setUp)
    {
        // A null from make ends here, before the number in the name goes up and before walkingPeds
        // is touched.
        if (!putDown(made, place.Position, place.Rotation)) return null;
        made.Object.Name += $"{suffix}{++totalPedsSpawned}";
        walkingPeds.Add(made);
        setUp?.Invoke(made);
        return made;
    }

    static VxThirdPersonAI putDown(VxThirdPersonAI made, Vector3 place, Quaternion facing)
    {
        if (!made) return null;
        made.Object.SetPose(place, facing);         // before his agent looks for the mesh
        made.Object.SetActive(true);
        made.setPosition(place, false);
        return made;
    }
}

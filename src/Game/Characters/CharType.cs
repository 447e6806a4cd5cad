/*
 * Tells models apart where weapon mounts and aiming offsets are chosen; NotSet, being first, is
 * the default value.
 */
namespace Pellan.Game;

/// <summary>The kinds of character models.</summary>
public enum CharType
{
    NotSet, Mummy1, CombatCharacter, ZombieWithDetachableLimbs, RobotVarn, BartenderWoman, PeasantMudeater, Monk, OldLady, Mummy2, Mummy3,
    Animal_Tiger, ZombieNewThin, EarthElemental, Knight, AlliedSoldier, SoldierLowPoly, UniversalPedMale, UniversalPedFemale,
}

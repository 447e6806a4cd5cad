/*
 * Names the attacks; Melee_LeftToRight makes a blow push sideways, not forward.
 */
namespace Pellan.Game;

public enum AttackType { Shoot, Melee, Melee_LeftToRight }

/*
 * Tells two kinds of sight apart; an unset field means IronSight.
 */
namespace Pellan.Game;

public enum ScopeMode { IronSight, SniperScopeBasic }

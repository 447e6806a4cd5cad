/*
 * Names behaviours by code; None is the default value, zero.
 */
namespace Pellan.Game;

public enum BehaviourCode { None, AnimalRider }

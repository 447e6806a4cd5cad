/*
 * Tells the parts of a vehicle apart; a value never set reads as Unknown.
 */
namespace Pellan.Game;

public enum VehiclePartType { Unknown, Bumper, Door, Hood, CarItself, Wheel }

/*
 * Tells the player's shots from the AI's; NotSet is the default.
 */
namespace Pellan.Game;

public enum SoundEventType { NotSet, PlayerShotHisGun, AIShotHisGun }

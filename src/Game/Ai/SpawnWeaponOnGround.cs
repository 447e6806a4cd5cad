/*
 * Adds no behaviour to Component, only a type of its own.
 */
namespace Pellan.Game;

public class SpawnWeaponOnGround : Component;

/*
 * Keys under which Spawn groups its points; Spawn.typeOf also returns DefaultSpawn for teams
 * without a type of their own.
 */
namespace Pellan.Game;

public enum SpawnType
{
    DefaultSpawn, AttackerSpawn, DefenderSpawn, DeathMatch, SniperSpawn, SnipeAttackersSpawns, StartingPoint_Police, StartingPoint_Taxi,
    StartingPoint_Medic, StartingPoint_Citizen, StartingPoint_Driver, StartingPoint_Bomber, StartingPoint_Tanker,
    StartingPoint_FlyingHero_PlasmaGun, StartingPoint_FlyingHero_Rocketeer, StartingPoint_FlyingHero_AK47,
}

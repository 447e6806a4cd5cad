/*
 * Carries one damage number as plain data and runs no code.
 */
namespace Pellan.Game;

public class TriggerLava : Component
{
    public int per025damage = 25;
}

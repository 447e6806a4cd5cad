/*
 * Holds only a distance, as data; no check is made here.
 */
namespace Pellan.Game;

public class TriggerLevelFinish : Component
{
    public float distanceToTrigger = 1.5f;
}

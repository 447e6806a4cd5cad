/*
 * Keeps a list of spawn objects that can be switched off, destroyed and forgotten in one call,
 * which does nothing through the static form without a controller.
 */
namespace Pellan.Game;

/// <summary>Sends enemies forward from one spot to the next.</summary>
public class AdvancerController : Published<AdvancerController>
{
    public List<SceneObject> spawns = [];

    public static void removeAllSpawnsSafe()
    {
        if (Singleton) Singleton.removeAllSpawns();
    }

    public void removeAllSpawns()
    {
        foreach (var spot in spawns)
        {
            if (!spot) continue;
            spot.SetActive(false);
            Destroy(spot);
        }
        spawns.Clear();
    }
}

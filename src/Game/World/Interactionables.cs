namespace Pellan.Game;

public static class Interactionables
{
    public static void cacheLayerIndices() { }
    public static int updateInteractionablesSafe(MovementControllerTarnwick player) => 0;
    public static void registerInteractionableSafe(Interactionable obj) { }
    public static void removeInteractionableSafe(Interactionable obj) { }
}

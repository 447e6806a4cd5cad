namespace Pellan.Game;

public static class Interactionables
{
    public static void cacheLayerIndices() { }
    public static int updateInteractionablesSafe(MovementControllerTarnwick player) => 0;
}

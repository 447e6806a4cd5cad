namespace Pellan.Game;

public static class Interactionables
{
    public static void cacheLayerIndices() { }
}

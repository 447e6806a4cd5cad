/*
 * Accepts calls that add coins, but keeps no count.
 */
namespace Pellan.Game;

public static class CoinsSystem
{
    public static void addCoins(int count) { }
}

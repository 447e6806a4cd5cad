namespace Pellan.Game;

/// <summary>The player's purse. It lies in the stored settings, so everybody sees a change at once.</summary>
public static class CoinsSystem
{
    const string Key = "PlayerCoins";

    public static int getTotal() => Preferences.Get(Key, 0);
    public static bool canAfford(int cnt) => getTotal() >= cnt;
    public static void addCoins(int tot) => Preferences.Set(Key, getTotal() + tot);

    /// <summary>Pays, or leaves the purse alone when it holds too little.</summary>
    public static bool buyVal(int cnt)
    {
        if (!canAfford(cnt)) return false;
        addCoins(-cnt);
        return true;
    }
}

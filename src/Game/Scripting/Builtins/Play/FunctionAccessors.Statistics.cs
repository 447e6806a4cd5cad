namespace Pellan.Game;

// Records that come with the library: how often each map was played, and a team in one line. No built-in uses them.
public static partial class FunctionAccessors
{
    /// <summary>Stored as one setting, its parts divided by semicolons.</summary>
    public sealed class MapStats
    {
        /// <summary>The key of the setting.</summary>
        public string codeName;
        public string mapName;
        public int timesLoaded;
        public float timeSpent, timeSpentPlaying;

        public void saveData() => Preferences.Set(codeName, $"{mapName};{timesLoaded};{timeSpent};{timeSpentPlaying}");
    }

    public sealed class GameStats
    {
        const int MostRestored = 100;

        public readonly List<MapStats> mapStats = [];

        public MapStats registerStats(string name)
        {
            var found = mapStats.Find(x => x.mapName.Equals(name, StringComparison.InvariantCultureIgnoreCase));
            if (found == null) mapStats.Add(found = new() { codeName = keyOf(mapStats.Count), mapName = name });
            return found;
        }

        public MapStats onLoadMap(string name)
        {
            var stats = registerStats(name);
            stats.timesLoaded++;
            stats.saveData();
            return stats;
        }

        /// <summary>A damaged record keeps its place, or the next new one would be stored over its neighbour.</summary>
        public void restoreFromPrefs()
        {
            mapStats.Clear();
            for (int n = 0; n < MostRestored && Preferences.Has(keyOf(n)); n++)
            {
                string[] parts = Preferences.Get(keyOf(n), "").Split(';');
                var stats = new MapStats { codeName = keyOf(n), mapName = parts[0] };
                int.TryParse(parts.ElementAtOrDefault(1), out stats.timesLoaded);
                float.TryParse(parts.ElementAtOrDefault(2), out stats.timeSpent);
                float.TryParse(parts.ElementAtOrDefault(3), out stats.timeSpentPlaying);
                mapStats.Add(stats);
            }
        }

        static string keyOf(int index) => $"ms_{index}";
    }

    public sealed class SortTeamData
    {
        public string name;
        public int alive, total;

        public string formatStr() => $"{name} {alive}/{total} ";
        public string formatStr(string color) => $"<color={color}>{name} {alive}/{total}</color>";
    }
}

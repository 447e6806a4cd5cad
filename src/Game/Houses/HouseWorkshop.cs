using System.Collections.Concurrent;

namespace Pellan.Game;

/// <summary>
/// Makes the geometry of houses. All houses of a map are built in one frame, so when the first asks, the geometry of all that
/// wait is begun: on all cores, and only once for equal plans. The game's thread furnishes one house while the next are made.
/// </summary>
public static class HouseWorkshop
{
    static readonly List<HouseGrid> waiting = [];
    /// <summary>Whichever thread first asks for one makes it; the others wait for that one.</summary>
    static readonly Dictionary<string, Lazy<HouseGeometry>> orders = [];

    public static void expect(HouseGrid house)
    {
        if (house) waiting.AddUnique(house);
    }

    public static void forget(HouseGrid house)
    {
        waiting.Remove(house);
        if (waiting.Count == 0) orders.Clear();
    }

    public static HouseGeometry geometryFor(HouseRecipe recipe)
    {
        if (!orders.ContainsKey(recipe.key)) begin([recipe, .. waiting.Where(x => x != recipe.house).Select(x => new HouseRecipe(x))]);
        var geometry = orders[recipe.key].Value;
        forget(recipe.house);
        geometry.report();
        return geometry;
    }

    static void begin(List<HouseRecipe> recipes)
    {
        var fresh = new List<Lazy<HouseGeometry>>();
        foreach (var recipe in recipes)
            if (!orders.ContainsKey(recipe.key)) fresh.Add(orders[recipe.key] = new(new HouseGeometry(recipe).make));
        if (fresh.Count < 2) return;
        var inTurn = Partitioner.Create(fresh.Skip(1), EnumerablePartitionerOptions.NoBuffering);
        var otherCores = new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount - 1) };
        Task.Run(() => Parallel.ForEach(inTurn, otherCores, order => _ = order.Value));
    }
}

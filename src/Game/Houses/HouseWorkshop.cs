namespace Pellan.Game;

/// <summary>
/// Makes the geometry of houses. All houses of a map are built in one frame, so when the first asks, the geometry of all that
/// wait is made at once: on all cores, and only once for equal plans.
/// </summary>
public static class HouseWorkshop
{
    static readonly List<HouseGrid> waiting = [];
    static readonly Dictionary<string, HouseGeometry> made = [];

    public static void expect(HouseGrid house)
    {
        if (house) waiting.AddUnique(house);
    }

    public static void forget(HouseGrid house)
    {
        waiting.Remove(house);
        if (waiting.Count == 0) made.Clear();
    }

    public static HouseGeometry geometryFor(HouseRecipe recipe)
    {
        if (!made.ContainsKey(recipe.key)) makeAll([recipe, .. waiting.Where(x => x != recipe.house).Select(x => new HouseRecipe(x))]);
        var geometry = made[recipe.key];
        forget(recipe.house);
        geometry.report();
        return geometry;
    }

    static void makeAll(List<HouseRecipe> recipes)
    {
        var fresh = new List<HouseGeometry>();
        // The largest first, so that no core is left alone with a tower at the end.
        foreach (var recipe in recipes.DistinctBy(x => x.key).OrderByDescending(x => x.grid.data.Length))
            if (!made.ContainsKey(recipe.key)) fresh.Add(made[recipe.key] = new HouseGeometry(recipe));
        Parallel.ForEach(System.Collections.Concurrent.Partitioner.Create(fresh, loadBalance: true), geometry => geometry.make());
    }
}

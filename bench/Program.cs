/*
 * Sets up the engine for running without a person at it and chooses a bench by the first word of
 * the command line. Without words Series runs the timed benches, and with "long" the long ones,
 * each in a new process that comes back here with its own words. Further words go to those benches
 * that accept them.
 */
using Pellan.Engine;
using Pellan.Game;

App.Simulated = true;               // and so the player's own settings have no part in it
// Done before a bench is chosen, because it holds for whichever one runs.
ComponentTypes.Register(typeof(MapDef).Assembly);

var contestants = new Dictionary<string, Action>
{
    ["arenas"] = ArenasBench.Run,
    ["armies"] = ArmiesBench.Run,
    ["battles"] = BattlesBench.Run,
    ["bodies"] = BodiesBench.Run,
    ["cars"] = CarDamageBench.Run,
    ["core"] = CoreBench.Run,
    ["drawing"] = DrawingBench.Run,
    ["driving"] = DrivingBench.Run,
    ["fair"] = FairBench.Run,
    ["falls"] = FallsBench.Run,
    ["frames"] = () => FramesBench.Run(),
    ["game"] = GameBench.Run,
    ["geometry"] = GeometryBench.Run,
    ["houses"] = HousesBench.Run,
    ["grass"] = GrassBench.Run,
    ["interface"] = InterfaceBench.Run,
    ["land"] = LandBench.Run,
    ["movers"] = MoversBench.Run,
    ["packages"] = PackagesBench.Run,
    ["navigation"] = NavigationBench.Run,
    ["physics"] = PhysicsBench.Run,
    ["player"] = PlayerBench.Run,
    ["reducer"] = ReducerBench.Run,
    ["script"] = ScriptBench.Run,
    ["sight"] = SightBench.Run,
    ["soldiers"] = SoldiersBench.Run,
    ["story"] = StoryBench.Run,
    ["tester"] = TesterBench.Run,
    ["town"] = TownBench.Run,
    ["tour"] = Tour.Run,
    ["triangles"] = TrianglesBench.Run,
    ["weapons"] = WeaponsBench.Run,
    ["zombies"] = ZombiesBench.Run,
};
// Left out of the plain names when there are no arguments: these take maps or further words, and
// Series puts together its own commands for them.
string[] withMaps = ["armies", "battles", "fair", "story", "tour", "town"];
// The patterns with further words come before the lookup by name. "battles" alone has no scene and
// falls through to the dictionary, while "tour" alone matches its pattern with an empty list. A
// bench without a pattern of its own ignores extra words: "geometry x" runs geometry.
if (args.Length == 0) Series.Tables(contestants.Keys.Except(withMaps));
else if (args is ["long"]) Series.Long();
else if (args is ["battles", var scene, .. var words]) BattlesBench.Run(scene, words);
else if (args is ["arenas", var arena]) ArenasBench.Run(arena);
else if (args is ["armies", var map, .. var checks]) ArmiesBench.Run(map, checks);
else if (args is ["fair", var place, .. var manners]) FairBench.Run(place, manners);
else if (args is ["frames", .. var wanted]) FramesBench.Run(wanted);
else if (args is ["story", var level, .. var wishes]) StoryBench.Run(level, wishes);
else if (args is ["town", .. var parts]) TownBench.Run(parts);
else if (args is ["tour", .. var stops]) Tour.Run(stops);
else if (args is ["navigation", var land, var pairs]) NavigationLevelBench.Run(land, pairs);
else if (contestants.TryGetValue(args[0], out var run)) run();
else
    Console.WriteLine($"There are: {string.Join(", ", contestants.Keys)}. Without a name all that is timed runs, with \"long\" the rest.");

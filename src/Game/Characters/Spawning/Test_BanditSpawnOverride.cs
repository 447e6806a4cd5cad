namespace Pellan.Game;

/// <summary>For developers: bandits and aliens appear here, wherever the town would put them.</summary>
public class Test_BanditSpawnOverride : Published<Test_BanditSpawnOverride>;

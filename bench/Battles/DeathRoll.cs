using Pellan.Game;

/// <summary>Counts who falls, and who of them to his own side.</summary>
sealed class DeathRoll
{
    readonly Dictionary<AITargetBase, (int deaths, int kills)> known = [];

    public int Deaths { get; private set; }
    public int ByFriends { get; private set; }

    /// <summary>
    /// After each frame. Where several fall in one, each counts for a killer of his own side only if no enemy has killed.
    /// </summary>
    public void Look()
    {
        List<AITargetBase> fallen = [], killers = [];
        foreach (var one in AITargetBase.ai_targets)
        {
            var (deaths, kills) = known.GetValueOrDefault(one);
            if (one.deaths > deaths) fallen.Add(one);
            if (one.kills > kills) killers.Add(one);
            known[one] = (one.deaths, one.kills);
        }
        Deaths += fallen.Count(x => !x.isPlayer());
        ByFriends += fallen.Count(x => !x.isPlayer() && killers.Count > 0 && killers.TrueForAll(k => TeamRelations.isFriendly(x.team, k)));
    }
}

namespace Pellan.Game;

/// <summary>What a mode does differently from a map that is simply played. The modes stand in MapDef.Modes.cs.</summary>
sealed class ModeRules
{
    /// <summary>Announced at the start.</summary>
    public Func<string> task;
    /// <summary>At the start; not when a saved game is loaded.</summary>
    public Action<MapDef> setUp;
    /// <summary>While no window is open.</summary>
    public Action<MapDef> everyFrame, everyTwoSeconds;
    /// <summary>Ends the round when a side is dead. Such a game begins anew.</summary>
    public Action<MapDef> decideRound;
    public Action<MapDef> onPlayerDeath, onAIDeath;
    /// <summary>Tells a new soldier what to do: the camp spot where he starts, those that he ignores, and his seconds at the first.</summary>
    public Action<VxThirdPersonAI, CampSpot, List<CampSpot>, float> giveRole;
    /// <summary>Writes the two counters at the top; without it they are hidden.</summary>
    public Action<MapDef, UICanvasMobile> count;

    /// <summary>Where the player begins. Attackers and defenders have their own points.</summary>
    public SpawnType playerStart = SpawnType.DefaultSpawn;
    /// <summary>The arrow leads to the map's <see cref="PlayerAttackGoal"/>.</summary>
    public bool hasGoal;
    /// <summary>The clock at the top, where time runs or the mode writes something there.</summary>
    public bool showsClock;
    /// <summary>The player comes back after a death; with lives only as long as he has some.</summary>
    public bool returns, hasLives;
    /// <summary>So do fallen soldiers, until the enemy's base is reached.</summary>
    public bool soldiersReturn;
    /// <summary>Who declines the free rifle finds one on a crate before him. Elsewhere guns lie about, or there is no need of any.</summary>
    public bool armsWait;
    /// <summary>People of the team Peds are unarmed, and must not be shot.</summary>
    public bool hasBystanders;
    /// <summary>Nobody else is there, unless the map brings him.</summary>
    public bool isAlone;
    /// <summary>No free rifle at the start, unless the map's script wants it.</summary>
    public bool isScripted;
}

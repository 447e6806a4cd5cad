namespace Pellan.Game;

/// <summary>The middle of the ring, where the opponent of a duel may wait.</summary>
public class ArenaCenterMarkerSingleton : Published<ArenaCenterMarkerSingleton>;

namespace Pellan.Game;

/// <summary>What a character is about to do. Characters keep a stack of these, and the top one acts.</summary>
public abstract class VxBehaviourBase;

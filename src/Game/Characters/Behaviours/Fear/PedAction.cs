namespace Pellan.Game;

/// <summary>What a passer-by does when he is frightened or provoked.</summary>
public enum PedAction { NotSet, Attack, Flee, Random, HandsUpAndStand }

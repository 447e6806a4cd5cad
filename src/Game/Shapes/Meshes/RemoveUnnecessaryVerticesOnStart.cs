namespace Pellan.Game;

/// <summary>The same under its older name.</summary>
public class RemoveUnnecessaryVerticesOnStart : FixMyTJunctionsOnStart;

namespace Pellan.Game;

/// <summary>A blade that swings across a passage.</summary>
public class CryptPendulum : Component;

namespace Pellan.Game;

/// <summary>Who walks about in it for long steps on a mine. The player watches for it himself.</summary>
public class TriggerMinefield : Component;

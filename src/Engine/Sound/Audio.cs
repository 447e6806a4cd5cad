namespace Pellan.Engine;

/// <summary>The sound device, or its silent stand-in.</summary>
public static partial class Audio
{
    internal static void Update() { }
}

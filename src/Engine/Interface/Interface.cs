namespace Pellan.Engine;

/// <summary>The interface toolkit's share of a frame: pointer events, fades and layout.</summary>
public static partial class Interface
{
    internal static void Update() { }
}

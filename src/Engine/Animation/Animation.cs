namespace Pellan.Engine;

/// <summary>Moves everything that plays clips, once a frame.</summary>
static partial class Animation
{
    public static void Update() { }
}

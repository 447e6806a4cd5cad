namespace Pellan.Engine;

/// <summary>How a surface rubs and bounces. Its name also tells what the surface is made of.</summary>
public sealed class PhysicsMaterial : EngineObject
{
    [Stored] public float Friction { get; set; } = 0.6f;
    [Stored] public float Bounce { get; set; }
}

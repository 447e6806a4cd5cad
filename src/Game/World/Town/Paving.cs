namespace Pellan.Game;

/// <summary>Within its outline a <see cref="Street"/> has pavements of this material, in place of cobbles.</summary>
[Needs<Polyline>]
public class Paving : Component
{
    public Material material;
}

using System.Numerics;

namespace Pellan.Engine;

/// <summary>Gives the ground within a box another area than 0. Where two overlap, the later one in the scene holds.</summary>
public sealed class NavArea : Component
{
    /// <summary>0 to 31; 4 is the walkway of pedestrians.</summary>
    public int Area = 4;
    public Vector3 Center;
    public Vector3 Size = Vector3.One;

    internal Cutter MakeCutter()
    {
        var box = Footprint.Of(Object, Center, Size);
        return new(box.Rectangle(0), box.Bottom - NavGrid.Step, box.Top + NavGrid.Step, 1 << Area);
    }
}

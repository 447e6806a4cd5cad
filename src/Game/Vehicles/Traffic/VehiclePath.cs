using System.Numerics;

namespace Pellan.Game;

/// <summary>Places off the roads for a computer driver to drive to.</summary>
public class VehiclePath
{
    public readonly List<Vector3> nodes = [];
}

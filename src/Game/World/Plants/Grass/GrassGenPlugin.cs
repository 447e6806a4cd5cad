using System.Numerics;

namespace Pellan.Game;

/// <summary>A map can keep grass off places by a rule of its own, with a component that derives from this one.</summary>
public class GrassGenPlugin : Published<GrassGenPlugin>
{
    public virtual bool canPlaceGrass(Vector3 p) => true;

    public static bool canPlaceGrassSafe(Vector3 p) => !Singleton || Singleton.canPlaceGrass(p);
}

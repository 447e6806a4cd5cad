using System.Numerics;

namespace Pellan.Game;

/// <summary>Soldiers come out of bunkers, dugouts and houses, not out of nothing before the player's eyes.</summary>
public static class HiddenPlaces
{
    /// <summary>Those at which he would not see somebody appear; all of them if there is none.</summary>
    public static List<T> among<T>(List<T> places) where T : Component
    {
        var hidden = places.FindAll(static x => isHidden(x.Object.Position));
        return hidden.Count > 0 ? hidden : places;
    }

    /// <summary>No part of a man who stands there shows, whichever way the player looks: he may turn round.</summary>
    static bool isHidden(Vector3 feet)
    {
        if (!MovementControllerTarnwick.Singleton) return true;
        var eyes = MovementControllerTarnwick.Singleton.getHeadPosOrOrigin();
        var aside = Vector3.Cross((feet - eyes).Flat().Normalized(), Vector3.UnitY);
        foreach (float height in (ReadOnlySpan<float>)[1.7f, 1.1f, 0.4f])
            foreach (float shoulder in (ReadOnlySpan<float>)[-0.25f, 0, 0.25f])
                if (!Physics.Line(eyes, feet + aside * shoulder + Vector3.UnitY * height, out _, Layers.Default)) return false;
        return true;
    }
}

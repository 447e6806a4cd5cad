/*
 * Asks the navigation mesh for a path and judges it by status and length; IsNavReachable and
 * GetNavDist share one path object, so each call overwrites the last result.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>Whether one can walk from here to there, and how far that is.</summary>
public static class NavDistanceUtil
{
    public const int MASK_PEDWALK = 16, MASK_ALL = -1;
    /// <summary>The first eight areas.</summary>
    public const int MASK_COMMON = 255;
    public const float Unreachable = 99999;

    static readonly NavPath path = new();

    public static bool GetPath(NavPath p, Vector3 fromPos, Vector3 toPos, int passableMask)
    {
        p.Clear();
        return Navigation.FindPath(fromPos, toPos, p, passableMask);
    }

    /// <summary>
    /// A partial path, which ends short of b, counts as not reachable.
    /// </summary>
    public static bool IsNavReachable(Vector3 a, Vector3 b, int flags) =>
        GetPath(path, a, b, flags) && path.Status == NavPathStatus.Complete;

    public static float GetNavDist(Vector3 a, Vector3 b) => IsNavReachable(a, b, MASK_COMMON) ? GetPathLength(path) : Unreachable;
    /// <summary>
    /// An invalid path gives 0 here, not Unreachable.
    /// </summary>
    public static float GetPathLength(NavPath p) => p.Status == NavPathStatus.Invalid ? 0 : p.Length;
}

using System.Numerics;

namespace Pellan.Game;

// Several who strike at one enemy surround him. On the last metres each takes a place of his own, so that they spread out before they
// are there and nobody runs into another. Whom the first ring has no room for waits in the next.
public partial class VxThirdPersonAI
{
    const float SpreadsOutAt = 4, NextRing = 1.1f;              // metres
    const int Step = 15, MostAtOnce = 45;                       // degrees round the enemy

    /// <summary>Seen from his enemy; zero while he has none.</summary>
    Vector3 place;

    /// <summary>Runs up to his enemy and stands so many metres before him, or behind those who do.</summary>
    public void closeIn(float distance)
    {
        var enemy = myEnemy.Object.Position;
        var way = (Object.Position - enemy).Flat();
        bool isThere = place != default && Vector3.DistanceSquared(place, way) < 0.3f * 0.3f;
        bool isNear = isThere || Vector3.Distance(enemy, Object.Position) < SpreadsOutAt && !isWallBefore(way);
        place = isNear ? choosePlace(way, distance, isThere) : default;
        nma.StoppingDistance = place == default ? distance : 0;
        if (isNear && place == default) StopSafe();
        else SetDestinationSafe(enemy + (place == default || isThere ? place : towardsPlace(way)));
    }

    /// <summary>Round his enemy and those who stand before him, not through them.</summary>
    Vector3 towardsPlace(Vector3 way)
    {
        const float Berth = 1.25f;
        float turn = Math.Clamp(angle(way, place), -MostAtOnce, MostAtOnce);
        Vector3 next = turned(way.Normalized(), turn), wide = next * (place.Length() + Berth * MathF.Abs(turn) / MostAtOnce);
        return isWallBefore(wide) ? next * place.Length() : wide;
    }

    /// <summary>The free one nearest to where he is. He keeps it until another is clearly nearer.</summary>
    Vector3 choosePlace(Vector3 way, float distance, bool isThere)
    {
        Span<Vector3> all = stackalloc Vector3[32];
        var taken = all[..findTaken(way, distance, all)];
        bool keeps = place != default && isFree(place, taken, ArmsBreadth) && (isThere || isOpen(place));
        for (float ring = distance; ring < SpreadsOutAt; ring += NextRing)
        {
            bool isOwn = keeps && ring > place.Length() - 0.1f;
            if (findInRing(way, ring, taken, isOwn ? MathF.Abs(angle(way, place)) - 2 * Step : 180, out var free)) return free;
            if (isOwn) return place;
        }
        return default;
    }

    /// <summary>Looks to both sides, up to so many degrees, and on neither past a wall.</summary>
    bool findInRing(Vector3 way, float ring, ReadOnlySpan<Vector3> taken, float most, out Vector3 free)
    {
        var straight = free = way.Normalized() * ring;
        if (most >= 0 && isFree(free, taken, ArmsBreadth)) return true;
        Span<bool> open = [true, true];
        for (int i = 2; i / 2 * Step <= most && (open[0] || open[1]); i++)
        {
            int side = i % 2;
            int turn = (2 * side - 1) * (i / 2) * Step;
            free = turned(straight, turn);
            if (open[side] && isFree(free, taken, ArmsBreadth + 0.1f) && (open[side] = isOpenUpTo(straight, turn))) return true;
        }
        return false;
    }

    /// <summary>The places of the others. Two whose ways there would cross exchange theirs.</summary>
    int findTaken(Vector3 way, float distance, Span<Vector3> taken)
    {
        var enemy = myEnemy.Object.Position;
        float mine = way.Length();
        int count = 0;
        foreach (var other in ai_targets)
        {
            if (count == taken.Length) break;
            var theirs = (other.Object.Position - enemy).Flat();
            float away = theirs.Length();
            if (away > SpreadsOutAt || !needsRoom(other)) continue;
            if (other is VxThirdPersonAI fellow && fellow.myEnemy == myEnemy && fellow.place != default)
            {
                bool bothRun = Math.Min(mine, away) > 2 * distance;
                if (bothRun && place != default && wouldCross(way, place, theirs, fellow.place))
                    (place, fellow.place) = (fellow.place, place);
                taken[count++] = fellow.place;
            }
            else if (away < Math.Min(mine, 1.5f * distance)) taken[count++] = theirs;
        }
        return count;
    }

    static bool wouldCross(Vector3 from, Vector3 to, Vector3 otherFrom, Vector3 otherTo) =>
        Vector3.Dot(from.Normalized() - otherFrom.Normalized(), to.Normalized() - otherTo.Normalized()) < -0.03f;

    /// <summary>No wall is in the way round the enemy.</summary>
    bool isOpenUpTo(Vector3 straight, int turn)
    {
        for (int left = turn; left != 0; left -= Math.Sign(left) * Step)
            if (!isOpen(turned(straight, left))) return false;
        return true;
    }

    /// <summary>One can stand there and strike at the enemy.</summary>
    bool isOpen(Vector3 place)
    {
        var at = myEnemy.getChestPosOrOrigin() + place;
        return Navigation.Nearest(at, 2, out var ground) && (ground - at).Flat().Length() < 0.7f && !isWallBefore(place);
    }

    bool isWallBefore(Vector3 place)
    {
        var enemy = myEnemy.getChestPosOrOrigin();
        return Physics.Line(enemy, enemy + place, out _, Layers.Default);
    }

    static bool isFree(Vector3 place, ReadOnlySpan<Vector3> taken, float room)
    {
        foreach (var other in taken)
            if (Vector3.DistanceSquared(other, place) < room * room) return false;
        return true;
    }

    static Vector3 turned(Vector3 way, float degrees) => Vector3.Transform(way, Maths.Euler(0, degrees, 0));

    static float angle(Vector3 from, Vector3 to) =>
        Maths.DeltaAngle(MathF.Atan2(from.X, from.Z) * Maths.Degrees, MathF.Atan2(to.X, to.Z) * Maths.Degrees);
}

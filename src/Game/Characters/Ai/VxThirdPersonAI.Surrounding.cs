using System.Numerics;

namespace Pellan.Game;

// Several who strike at one enemy surround him. On the last metres each takes a place of his own, so that they spread out before they
// are there and nobody runs into another. Whom the first ring has no room for waits in the next.
public partial class VxThirdPersonAI
{
    const float SpreadsOutAt = 5, NextRing = 1.1f;              // metres
    const float FirstRing = 1.4f;                               // times the distance at which one stands; whoever is nearer is in it
    const int Step = 15, MostAtOnce = 45;                       // degrees round the enemy

    /// <summary>Seen from his enemy; zero while he is far from him.</summary>
    Vector3 place;
    float choosesPlaceIn;
    float? usualStop;           // metres from a goal, while he closes in
    bool closesIn;

    /// <summary>
    /// Runs up to his enemy and stands so many metres before him, or behind those who do. Once there, he looks for a better place only
    /// a few times a second.
    /// </summary>
    public void closeIn(float distance)
    {
        var enemy = myEnemy.Object.Position;
        var way = (Object.Position - enemy).Flat();
        bool isThere = place != default && Vector3.DistanceSquared(place, way) < 0.3f * 0.3f;
        if ((choosesPlaceIn -= Time.Delta) < 0)
        {
            choosesPlaceIn = isThere ? Rng.Range(0.2f, 0.4f) : 0;
            bool isNear = isThere || Vector3.Distance(enemy, Object.Position) < SpreadsOutAt && !isWallBefore(way);
            place = isNear ? choosePlace(way, distance, isThere) : default;
        }
        closesIn = true;
        usualStop ??= nma.StoppingDistance;
        nma.StoppingDistance = place == default ? distance : 0;
        SetDestinationSafe(enemy + (place == default || isThere ? place : towardsPlace(way)));
    }

    /// <summary>Once a frame: whatever he does after the fight, he stops where he is used to.</summary>
    void noticeEndOfClosingIn()
    {
        if (!closesIn && usualStop is { } stop) (nma.StoppingDistance, usualStop) = (stop, null);
        closesIn = false;
    }

    /// <summary>Round his enemy and those who stand before him, not through them.</summary>
    Vector3 towardsPlace(Vector3 way)
    {
        const float Berth = 1.25f;
        float turn = Math.Clamp(angle(way, place), -MostAtOnce, MostAtOnce);
        Vector3 next = turned(way.Normalized(), turn), wide = next * (place.Length() + Berth * MathF.Abs(turn) / MostAtOnce);
        return isOpen(wide) ? wide : next * place.Length();
    }

    /// <summary>The free one nearest to where he is, or just there. He keeps it until another is clearly nearer.</summary>
    Vector3 choosePlace(Vector3 way, float distance, bool isThere)
    {
        if (place != default && way.Length() > FirstRing * distance) exchangePlaces(way, FirstRing * distance);
        Span<Vector3> all = stackalloc Vector3[32];
        var taken = all[..findTaken(way.Length(), distance, all)];
        bool keeps = place != default && isFree(place, taken, ArmsBreadth) && (isThere || isOpen(place));
        for (float ring = distance; ring < SpreadsOutAt; ring += NextRing)
        {
            bool isOwn = keeps && ring > place.Length() - 0.1f;
            float most = isOwn ? MathF.Abs(angle(way, place)) - 2 * Step : 180;
            var straight = way.Normalized() * ring;
            int left = findFree(straight, -Step, most, taken), right = findFree(straight, Step, most, taken);
            int turn = -left < right ? left : right;
            if (Math.Abs(turn) <= most) return turned(straight, turn);
            if (isOwn) return place;
        }
        return way;
    }

    /// <summary>How far round the enemy the next free place is on that side; a whole turn when he gets to none.</summary>
    int findFree(Vector3 straight, int step, float most, ReadOnlySpan<Vector3> taken)
    {
        int turn = 0;
        while (Math.Abs(turn) <= most && !isFree(turned(straight, turn), taken, ArmsBreadth + (turn == 0 ? 0 : 0.05f))) turn += step;
        return Math.Abs(turn) <= most && isOpenUpTo(straight, turn) ? turn : 360 * Math.Sign(step);
    }

    /// <summary>Two on their way who would cross take each other's place. Whoever is nearer than so many metres has arrived.</summary>
    void exchangePlaces(Vector3 way, float nearest)
    {
        foreach (var other in ai_targets)
        {
            if (!isFellow(other, out var fellow) || fellow.bPlayFullBody) continue;
            var theirs = (fellow.Object.Position - myEnemy.Object.Position).Flat();
            if (theirs.Length() > nearest && wouldCross(way, place, theirs, fellow.place)) (place, fellow.place) = (fellow.place, place);
        }
    }

    static bool wouldCross(Vector3 from, Vector3 to, Vector3 otherFrom, Vector3 otherTo) =>
        Vector3.Dot(from.Normalized() - otherFrom.Normalized(), to.Normalized() - otherTo.Normalized()) < -0.03f;

    /// <summary>
    /// The places of the others. Whoever is in the first ring leaves none to those who only come. Who stops for a kick keeps the ground
    /// on which he stands, and goes straight on after it.
    /// </summary>
    int findTaken(float away, float distance, Span<Vector3> taken)
    {
        bool isFirst = away < FirstRing * distance;
        int count = 0;
        foreach (var other in ai_targets)
        {
            if (count > taken.Length - 2) break;
            if (!needsRoom(other)) continue;
            var theirs = (other.Object.Position - myEnemy.Object.Position).Flat();
            bool isNearer = theirs.Length() < away;
            bool comes = isFellow(other, out var fellow), kicks = comes && fellow.bPlayFullBody;
            if (comes && !kicks && (isNearer || !isFirst)) taken[count++] = fellow.place;
            else if (isNearer) taken[count++] = theirs;
            if (kicks) taken[count++] = theirs.Normalized() * distance;
        }
        return count;
    }

    /// <summary>He has a place round the same enemy.</summary>
    bool isFellow(AITargetBase other, out VxThirdPersonAI fellow) =>
        (fellow = other as VxThirdPersonAI) && fellow != this && fellow.myEnemy == myEnemy && fellow.place != default;

    /// <summary>No wall is in the way round the enemy.</summary>
    bool isOpenUpTo(Vector3 straight, int turn)
    {
        for (int left = turn; left != 0; left -= Math.Sign(left) * Step)
            if (!isOpen(turned(straight, left))) return false;
        return true;
    }

    /// <summary>One can stand there, maybe below the enemy, and no wall is between them.</summary>
    bool isOpen(Vector3 place)
    {
        const float Below = 3, MeshIsWithin = 0.4f;
        return !isWallBefore(place)
            && Physics.Ray(myEnemy.getChestPosOrOrigin() + place, -Vector3.UnitY, out var floor, Below, Layers.Default)
            && Navigation.Nearest(floor.Point, MeshIsWithin, out _);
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

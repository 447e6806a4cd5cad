using System.Numerics;

namespace Pellan.Game;

// Several who strike at one enemy surround him: on the last metres each goes to where nobody nearer stands or wants to stand. Whom the
// first ring has no room for waits in the next.
public partial class VxThirdPersonAI
{
    const float SpreadsOutAt = 5, ElbowRoom = 0.75f, SmallStep = 0.3f;         // metres
    const float NextRing = 2 * ArmsBreadth;                     // so that one can pass between two rings
    const int Step = 15, MostAtOnce = 45;                       // degrees round the enemy

    static readonly List<Vector3> taken = [];

    /// <summary>Seen from his enemy; zero while he is far from him, and when he does not close in.</summary>
    Vector3 place;
    float choosesPlaceIn;
    bool closesIn;

    /// <summary>Runs up to his enemy and stands so many metres before him, or behind those who do.</summary>
    public void closeIn(float distance)
    {
        var enemy = myEnemy.Object.Position;
        var way = (Object.Position - enemy).Flat();
        if ((choosesPlaceIn -= Time.Delta) < 0)
        {
            choosesPlaceIn = Rng.Range(0.2f, 0.4f);
            place = way.Length() < SpreadsOutAt && !isWallBefore(way) ? choosePlace(way, distance) : default;
        }
        closesIn = true;
        nma.StoppingDistance = place == default ? distance : nma.Velocity == Vector3.Zero ? SmallStep : 0;
        if (place != default) keepApart();
        SetDestinationSafe(place == default ? enemy : enemy + towardsPlace(way));
    }

    /// <summary>Once a frame: when he closes in no more, his place is free.</summary>
    void noticeEndOfClosingIn()
    {
        if (!closesIn && place != default)
        {
            place = default;
            stopAsUsual();
        }
        closesIn = false;
    }

    /// <summary>Round his enemy and those who stand before him, not through them.</summary>
    Vector3 towardsPlace(Vector3 way)
    {
        const float Berth = 1.25f;
        if (Vector3.DistanceSquared(way, place) < SmallStep * SmallStep) return place;
        float turn = Math.Clamp(angle(way, place), -MostAtOnce, MostAtOnce);
        Vector3 next = turned(way.Normalized(), turn), wide = next * (place.Length() + Berth * MathF.Abs(turn) / MostAtOnce);
        return isOpen(wide) ? wide : next * place.Length();
    }

    /// <summary>The free one nearest to where he is, in the first ring that has any. He keeps his own while it is on his side.</summary>
    Vector3 choosePlace(Vector3 way, float distance)
    {
        findTaken(way.Length());
        // He gives no ground to an enemy who comes up to him, unless they stand in each other.
        if (way.Length() < distance && way.Length() > 0.9f * nma.StaysOff && isFree(way)) return way;
        bool keeps = place != default && MathF.Abs(angle(way, place)) < 90 && isFree(place) && isOpen(place);
        for (float ring = distance; ring < SpreadsOutAt; ring += NextRing)
        {
            if (keeps && place.Length() < ring + 0.1f) return place;
            var straight = way.Normalized() * ring;
            int left = findFree(straight, -Step), right = findFree(straight, Step);
            int turn = -left < right ? left : right;
            if (Math.Abs(turn) < 180) return turned(straight, turn);
        }
        return way;
    }

    /// <summary>How far round the enemy the next free place is on that side; half a turn when there is none before a wall.</summary>
    int findFree(Vector3 straight, int step)
    {
        int turn = 0;
        while (Math.Abs(turn) < 180 && !isFree(turned(straight, turn))) turn += step;
        for (int between = turn; between != 0 && Math.Abs(turn) < 180; between -= step)
            if (!isOpen(turned(straight, between))) turn = 180 * Math.Sign(step);
        return turn;
    }

    /// <summary>Where those stand or want to stand who are nearer to the enemy.</summary>
    void findTaken(float away)
    {
        taken.Clear();
        foreach (var other in ai_targets)
        {
            if (!needsRoom(other)) continue;
            var theirs = (other.Object.Position - myEnemy.Object.Position).Flat();
            if (theirs.Length() >= away) continue;
            var fellow = other as VxThirdPersonAI;
            taken.Add(fellow && fellow.myEnemy == myEnemy && fellow.place != default ? fellow.place : theirs);
        }
    }

    static bool isFree(Vector3 place)
    {
        foreach (var other in taken)
            if (Vector3.DistanceSquared(other, place) < ElbowRoom * ElbowRoom) return false;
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

    static Vector3 turned(Vector3 way, float degrees) => Vector3.Transform(way, Maths.Euler(0, degrees, 0));

    static float angle(Vector3 from, Vector3 to) => Maths.DeltaAngle(from.Yaw(), to.Yaw());
}

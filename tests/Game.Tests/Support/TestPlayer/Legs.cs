using System.Numerics;
using Pellan.Engine;

namespace Pellan.Game.Tests;

/// <summary>Walks the test player along the navigation mesh, through doors, and away from what he gets caught on.</summary>
sealed class Legs(Controls controls)
{
    /// <summary>Metres: what he keeps from a corner, how near a door he opens it, and from how far he runs.</summary>
    const float Berth = 0.3f, DoorReach = 1.2f, WorthARun = 5;

    /// <summary>Who has not come half a metre in so many seconds is caught, and tries something else for a while.</summary>
    const float Patience = 1, Wriggle = 0.6f;

    readonly NavPath path = new();
    InteractionableFurnitureDoor door;
    Vector3 anchor;
    float onTheSpot, wrigglesUntil, doorUntil;
    int wriggles;

    static MovementControllerTarnwick Player => MovementControllerTarnwick.Singleton;

    public static Vector3 Feet => Player.Object.Position with { Y = Player.cc.Bounds.Min.Y };

    /// <summary>One frame of walking. Answers how many metres are left to where he can get.</summary>
    public float WalkTo(Vector3 goal, float within)
    {
        if (Navigation.Nearest(goal, 50, out var onMesh) && !Navigation.FindPath(Feet, goal, path)) Navigation.FindPath(Feet, onMesh, path);
        bool lost = path.Status == NavPathStatus.Invalid;
        float left = lost ? Vector3.Distance(Feet, goal) : (path.Corners[0] - Feet).Flat().Length() + path.Length;
        if (left <= within) return left;

        GoStraight((lost ? goal - Feet : NextLeg()).Flat());
        return left;
    }

    /// <summary>One frame of walking without a thought of the way. False while a door keeps him busy.</summary>
    public bool GoStraight(Vector3 way)
    {
        if (OpensDoor(way.Normalized())) return false;
        way = PastOpenDoors(way);
        float off = controls.TurnTo(way);
        if (IsCaught()) way = WayOut(way);
        else if (off > 60) return true;
        else if (off < 10 && way.Length() > WorthARun && !Player.isAiming()) controls.Hold("Shift");
        controls.Go(way);
        return true;
    }

    /// <summary>To a point a little outside of the next bend.</summary>
    Vector3 NextLeg()
    {
        var corners = path.Corners;
        var way = (corners[1] - Feet).Flat();
        if (corners.Length == 2) return way;
        Vector3 arriving = (corners[1] - corners[0]).Flat().Normalized(), leaving = (corners[2] - corners[1]).Flat().Normalized();
        if (way.Length() < Berth) return way + leaving * Berth;
        return way + (arriving - leaving).Normalized() * Berth / 2;
    }

    /// <summary>True while a door keeps him busy.</summary>
    bool OpensDoor(Vector3 way)
    {
        if (!door && Time.Now > doorUntil && Physics.SphereCast(Player.Object.Position, 0.2f, way, out var hit, DoorReach, Layers.Default))
        {
            door = hit.Object.GetAbove<InteractionableFurnitureDoor>();
            if (door && door.isClosed()) doorUntil = Time.Now + 4;
        }
        if (!door) return false;
        if (Time.Now > doorUntil || !door.isClosed() && !door.isBusy())
        {
            (door, doorUntil) = (null, 0);
            return false;
        }
        controls.TurnTo(door.getInteractionablePosition() - Eyes.Position);
        if (!door.isClosed()) return true;
        if (ReferenceEquals(Interactionables.best, door)) controls.Tap("E", 1);
        else controls.Go(door.getInteractionablePosition() - Feet);
        return true;
    }

    /// <summary>The mesh knows nothing of a leaf that stands open into a corridor: he takes the nearest direction that is free.</summary>
    static Vector3 PastOpenDoors(Vector3 way)
    {
        const float Shoulder = 0.28f, Ahead = 0.9f;
        var at = Player.Object.Position;
        if (!Physics.SphereCast(at, Shoulder, way, out var hit, Math.Min(Ahead, way.Length()), Layers.Default)) return way;
        if (!hit.Object.GetAbove<NavIgnored>()) return way;
        foreach (float turn in (ReadOnlySpan<float>)[20, -20, 40, -40, 60, -60, 80, -80, 100, -100])
        {
            var other = Vector3.Transform(way, Maths.Euler(0, turn, 0));
            if (!Physics.SphereCast(at, Shoulder, other, out _, Ahead, Layers.Default)) return other;
        }
        return way;
    }

    bool IsCaught()
    {
        if (Time.Now < wrigglesUntil) return true;
        onTheSpot += Time.Delta;
        if ((Feet - anchor).Flat().Length() > 0.5f) (anchor, onTheSpot) = (Feet, 0);
        if (onTheSpot < Patience) return false;
        wriggles++;
        (onTheSpot, wrigglesUntil) = (0, Time.Now + Wriggle);
        return true;
    }

    /// <summary>In turn to the right, to the left, with a jump, and back to either side.</summary>
    Vector3 WayOut(Vector3 way)
    {
        ReadOnlySpan<float> turns = [-135, 80, -80, 0, 135];
        float turn = turns[wriggles % turns.Length];
        if (turn == 0) controls.Tap("Space", Wriggle);
        return Vector3.Transform(way, Maths.Euler(0, turn, 0));
    }
}

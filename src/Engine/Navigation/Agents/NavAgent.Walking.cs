using System.Numerics;

namespace Pellan.Engine;

// One frame of walking: where to, how fast, and the object on the true ground.
public sealed partial class NavAgent
{
    /// <summary>It aims to stand at this share of the stopping distance, so that it is clearly inside.</summary>
    const float StandsAt = 0.8f;

    /// <summary>It aims so many metres past the outside of a bend, and does not brush the corner.</summary>
    const float Berth = 0.25f;

    /// <summary>Metres a second at which it steps out of a new hole, and at which it rises at least on a stair.</summary>
    const float CatchUpSpeed = 2;

    Vector2 velocity;
    Vector2 lag;                    // from its place on the mesh to where the object is shown
    float ground;

    /// <summary>Level, and exactly zero when it stands or is so hemmed in that it hardly moves: no legs run on the spot.</summary>
    public Vector3 Velocity
    {
        get => velocity.LengthSquared() < 0.01f * Speed * Speed ? default : velocity.AtHeight(0);
        set { if (OnMesh && float.IsFinite(value.LengthSquared())) velocity = value.XZ(); }
    }

    /// <summary>What it is speeding up or braking towards.</summary>
    public Vector3 DesiredVelocity { get; private set; }

    internal Vector3 Feet => placed;
    internal bool CanWalkTo(Vector2 place) => route.IsOpen(place, Areas);

    internal void Walk(int number)
    {
        if (!route.Start.Exists) return;
        if (hasGoal && (route.Start != route.End || route.Length > 0)) route.Measure(Areas);
        float delta = Time.Delta, left = route.Length - StandsAt * StoppingDistance;
        var wanted = Wanted(left);
        if (wanted != Vector2.Zero) wanted = Crowd.GiveWay(number, wanted, left);
        DesiredVelocity = wanted.AtHeight(0);
        velocity = Speed > 0 ? Maths.MoveTowards(velocity.AtHeight(0), DesiredVelocity, Acceleration * delta).XZ() : default;
        if (KeepsApart > 0 && Speed > 0) velocity = Crowd.KeepApart(number, velocity);
        if (StaysOff > 0 && Speed > 0) velocity = Crowd.StayOff(number, velocity);
        if (velocity == Vector2.Zero && lag == Vector2.Zero && placed.Y == ground) return;

        if (velocity != Vector2.Zero) Advance(wanted != Vector2.Zero, left, delta);
        lag = Maths.MoveTowards(lag.AtHeight(0), default, CatchUpSpeed * delta).XZ();
        ground = TrueGround();
        Show(Maths.MoveTowards(placed.Y, ground, Math.Max(CatchUpSpeed, 1.2f * velocity.Length()) * delta));
        if (AutoRotate && velocity.LengthSquared() > 0.01f)
            Object.Rotation = Maths.RotateTowards(Object.Rotation, Maths.LookRotation(velocity.AtHeight(0)), TurnSpeed * delta);
    }

    /// <summary>Towards the next corner, as fast as still lets it brake for the bend there and for the end.</summary>
    Vector2 Wanted(float left)
    {
        if (stopped || left <= 0 || Speed <= 0 || velocity == Vector2.Zero && route.Length <= StoppingDistance) return default;
        var corners = route.Corners;
        var way = corners[1].XZ() - route.Start.At;
        float distance = way.Length(), speed = Math.Min(Speed, SpeedToReach(0, left));
        way = way.Normalized();
        if (corners.Count == 2) return way * speed;

        var onwards = (corners[2] - corners[1]).XZ().Normalized();
        float bend = FromAbove.Cross(way, onwards), straight = Vector2.Dot(way, onwards);
        float outwards = (straight > 0 ? Math.Clamp(3 * bend, -1, 1) : MathF.Sign(bend)) * Math.Min(0.5f, Berth / (distance + 0.001f));
        speed = Math.Min(speed, SpeedToReach(Speed * Math.Max(0.4f, (1 + straight) / 2), distance));
        return (way - way.TurnedLeft() * outwards).Normalized() * speed;
    }

    /// <summary>The speed from which it gets down to another within a distance, with some of its brakes to spare.</summary>
    internal float SpeedToReach(float speed, float distance) => MathF.Sqrt(speed * speed + 1.4f * Acceleration * distance);

    void Advance(bool underWay, float left, float delta)
    {
        var from = route.Start.At;
        bool arrives = underWay && left <= Math.Max(0.01f, velocity.Length() * delta);
        if (arrives && route.Length - left < 0.01f) route.StandAt(route.End);
        else route.ShiftStart(from + (arrives ? DesiredVelocity.XZ().Normalized() * left : velocity * delta), Areas);

        // What a wall has taken of the step is gone from the velocity too. Rounding alone must not count as a wall.
        var step = route.Start.At - from;
        if (arrives) (velocity, DesiredVelocity) = (default, default);
        else if (Vector2.Distance(step, velocity * delta) > 0.001f) velocity = step / delta;
        if (!hasGoal || !underWay && route.Length == 0) route.StandAt(route.Start);
    }

    /// <summary>Puts the object on the ground at once.</summary>
    void Settle()
    {
        lag = default;
        Show(ground = TrueGround());
    }

    void Show(float height)
    {
        Object.Position = (route.Start.At + lag).AtHeight(height);
        placed = Object.Position;
    }

    /// <summary>The mesh knows heights only cell by cell: the colliders have the last word, as long as they nearly agree.</summary>
    float TrueGround()
    {
        const float Reach = NavGrid.Step + 0.05f;
        var point = route.Start.Point;
        bool found = Physics.Ray(point + new Vector3(0, Reach, 0), -Vector3.UnitY, out var hit, 2 * Reach, Navigation.GroundLayers);
        return found && (!hit.Body || hit.Body.Kinematic) && !hit.Object.IsBelow(Object) ? hit.Point.Y : point.Y;
    }
}

using System.Numerics;
using static Pellan.Engine.FromAbove;

namespace Pellan.Engine;

/// <summary>
/// Moves all agents once a frame and lets them give way to each other. Giving way only bends and slows a walk, never stops or
/// reverses it: where there is no room two squeeze past each other, so nothing can jam. Only those who keep apart stop each other.
/// </summary>
static class Crowd
{
    /// <summary>After so many searches, or once they have met so many polygons, the others wait: ways across a town are long.</summary>
    const int SearchesPerFrame = 8, PolygonsPerFrame = 2000;

    /// <summary>Seconds ahead in which a meeting is seen coming.</summary>
    const float Foresight = 1.5f;

    /// <summary>Metres that two like to keep between them.</summary>
    const float Elbowroom = 0.15f;

    /// <summary>The largest step aside for each step ahead, and the share of its speed that a blocked agent keeps.</summary>
    const float MostAside = 1.4f, LeastPace = 0.35f;

    /// <summary>
    /// Those who keep apart and are too near by so many metres part, with so many metres a second. Who is farther off than the last of
    /// these has room to brake.
    /// </summary>
    const float Crush = 0.05f, PartingSpeed = 1, Near = 2;

    record struct Figure(Vector2 At, Vector2 Velocity, float Feet, float Radius, float Height, float KeepsApart)
    {
        public readonly bool IsLevelWith(in Figure other) =>
            other.Height > 0 && other.Feet <= Feet + Height && Feet <= other.Feet + other.Height;
    }

    public static readonly List<NavAgent> Agents = [];

    static Figure[] figures = new Figure[64];
    static readonly List<Footprint> loose = new(64), onFoot = [];
    static int firstToSearch;

    public static void Move()
    {
        int count = Agents.Count;
        if (count == 0) firstToSearch = 0;          // or whose turn it is in one map would depend on the map before
        if (count == 0 || Time.Delta == 0) return;
        if (figures.Length < count) figures = new Figure[2 * count];
        for (int i = 0; i < count; i++)
        {
            var agent = Agents[i];
            figures[i] = agent.OnMesh
                ? new(agent.Feet.XZ(), agent.Velocity.XZ(), agent.Feet.Y, agent.Radius, agent.Height, agent.KeepsApart) : default;
        }
        loose.Clear();
        onFoot.Clear();
        foreach (var obstacle in Navigation.Obstacles)
        {
            if (!obstacle.IsLoose) continue;
            loose.Add(obstacle.Footprint);
            if (obstacle.Shape == NavObstacleShape.Capsule) onFoot.Add(Footprint.Of(obstacle.Object, obstacle.Center, obstacle.Size));
        }

        long enough = WaySearch.PolygonsMet + PolygonsPerFrame;
        for (int i = 0, searches = 0; i < count && searches < SearchesPerFrame && WaySearch.PolygonsMet < enough; i++)
        {
            firstToSearch = (firstToSearch + 1) % count;
            if (Agents[firstToSearch].Plan()) searches++;
        }
        for (int i = 0; i < count; i++) Agents[i].Walk(i);
    }

    /// <summary>The velocity that an agent takes in place of the one it wants, with so many metres left to go.</summary>
    public static Vector2 GiveWay(int number, Vector2 wanted, float left)
    {
        var self = figures[number];
        var dodge = new Dodge(wanted, left);
        for (int i = 0; i < Agents.Count; i++)
        {
            ref var other = ref figures[i];
            if (i == number || !self.IsLevelWith(other)) continue;
            dodge.Mind(other.At - self.At, other.Velocity, self.Radius + other.Radius + Elbowroom, number < i ? 1 : -1);
        }
        foreach (var box in loose)
        {
            if (box.Top < self.Feet + NavGrid.Step || box.Bottom > self.Feet + self.Height) continue;
            dodge.Mind(box, Agents[number], self.At, self.Radius + Elbowroom);
        }
        return dodge.Velocity;
    }

    /// <summary>
    /// What is left of an agent's velocity when it keeps apart from the others who do so: it brakes before them, slides along them, and
    /// steps back from whoever is too near.
    /// </summary>
    public static Vector2 KeepApart(int number, Vector2 velocity)
    {
        var (self, agent, free) = (figures[number], Agents[number], velocity);
        for (int i = 0; i < 2 * Agents.Count; i++)          // twice: who is kept off one may be led into another
        {
            int next = i % Agents.Count;
            ref var other = ref figures[next];
            var offset = other.At - self.At;
            float room = Math.Min(self.KeepsApart, other.KeepsApart);
            if (room == 0 || next == number || offset.LengthSquared() > Near * Near || !self.IsLevelWith(other)) continue;
            float gap = offset.Length() - room;
            var towards = offset != Vector2.Zero ? offset.Normalized() : new(MathF.Cos(number), MathF.Sin(number));
            float most = gap < -Crush ? -PartingSpeed
                : agent.SpeedToReach(0, Math.Max(0, gap)) + Math.Max(0, Vector2.Dot(other.Velocity, towards));
            free -= towards * Math.Max(0, Vector2.Dot(free, towards) - most);
        }
        return free.LengthSquared() < 0.1f * velocity.LengthSquared() ? default : free;         // nobody runs on the spot
    }

    /// <summary>
    /// What is left of an agent's velocity before those on foot who are no agents: it never walks into them. Several who surround one
    /// step back before him when he walks on, or they would hold him for good. Out of one in whom it has come to life it steps at once.
    /// </summary>
    public static Vector2 StayOff(int number, Vector2 velocity)
    {
        var (self, agent, free) = (figures[number], Agents[number], velocity);
        foreach (var other in onFoot)
        {
            var offset = other.Middle - self.At;
            float distance = offset.Length(), gap = Math.Max(0, distance - agent.StaysOff);
            if (distance > Near || other.Top < self.Feet || other.Bottom > self.Feet + self.Height) continue;
            var towards = offset != Vector2.Zero ? offset.Normalized() : new(MathF.Cos(number), MathF.Sin(number));
            if (distance < agent.StaysOff - Crush || gap < Crush && IsSurrounded(other.Middle))
                return free - towards * Math.Max(0, Vector2.Dot(free, towards) + PartingSpeed);
            float most = Math.Min(agent.SpeedToReach(0, gap), gap / Time.Delta);
            free -= towards * Math.Max(0, Vector2.Dot(free, towards) - most);
        }
        if (free == velocity) return free;
        // A wall beside it would turn what is left towards the other one again.
        bool hasRoom = free.LengthSquared() > 0.1f * velocity.LengthSquared() && agent.CanWalkTo(self.At + free.Normalized() * 0.1f);
        return hasRoom ? free : default;
    }

    static bool IsSurrounded(Vector2 place)
    {
        const float Reach = 1.5f;           // metres
        const int Several = 3;
        int near = 0;
        for (int i = 0; i < Agents.Count; i++)
            if (figures[i].Height > 0 && Vector2.DistanceSquared(figures[i].At, place) < Reach * Reach) near++;
        return near >= Several;
    }

    /// <summary>Adds up how far to the left and how slowly somebody should walk.</summary>
    struct Dodge(Vector2 wanted, float left)
    {
        readonly Vector2 ahead = wanted.Normalized();
        readonly float speed = wanted.Length();
        float aside, pace = 1;

        /// <summary>Over the last metre it fades: a goal is reached even when somebody stands on it.</summary>
        public readonly Vector2 Velocity
        {
            get
            {
                float care = Math.Min(1, left);
                var way = ahead + ahead.TurnedLeft() * (Math.Clamp(aside, -MostAside, MostAside) * care);
                return way.Normalized() * speed * Maths.Lerp(1, pace, care);
            }
        }

        /// <param name="rank">1 for one of the two and -1 for the other: parts those who walk in the very same place.</param>
        public void Mind(Vector2 offset, Vector2 velocity, float room, int rank)
        {
            var closing = wanted - velocity;
            float reach = room + Foresight * (MathF.Abs(closing.X) + MathF.Abs(closing.Y));
            if (offset.LengthSquared() > reach * reach) return;
            float distance = offset.Length(), inFront = Vector2.Dot(offset, ahead);
            if (inFront > left + room) return;
            float when = Math.Clamp(Vector2.Dot(offset, closing) / (closing.LengthSquared() + 0.01f), 0, Foresight);
            if (when == 0 && distance > room) return;
            var miss = offset - closing * when;
            float overlap = 1 - miss.Length() / room;
            if (overlap <= 0) return;

            // Head on, both keep to the right.
            float side = Cross(ahead, miss), along = Vector2.Dot(velocity, ahead);
            if (MathF.Abs(side) < 0.05f) side = along > 0 ? rank : 1;
            aside -= MathF.Sign(side) * MathF.Sqrt(overlap) * (1 - when / Foresight) * Math.Min(1, 1.5f * room / (distance + 0.01f));
            if (distance < room && along > 0 && inFront + 0.01f * rank > 0)
                pace = Math.Min(pace, Math.Max(LeastPace, distance / room * Math.Min(1, along / speed + 0.2f)));
        }

        /// <summary>
        /// Goes round a box on the side where less of it is in the way, or on the other one when only that has room. Who is in it goes
        /// straight on.
        /// </summary>
        public void Mind(in Footprint box, NavAgent self, Vector2 at, float room)
        {
            var offset = box.Nearest(at) - at;
            float distance = offset.Length(), reach = room + speed * Foresight / 2;
            if (distance == 0 || distance > reach || distance > left || Vector2.Dot(offset, ahead) < 0) return;
            float side = Cross(ahead, box.Middle - at);
            float wide = box.Half.X * MathF.Abs(Cross(ahead, box.Along)) + box.Half.Y * MathF.Abs(Vector2.Dot(ahead, box.Along));
            float toTheLeft = side + wide + room, toTheRight = side - wide - room;
            if (toTheLeft <= 0 || toTheRight >= 0) return;
            var (step, other) = side > 0 ? (toTheRight, toTheLeft) : (toTheLeft, toTheRight);
            var abreast = at + ahead * Vector2.Dot(box.Middle - at, ahead);
            if (!self.CanWalkTo(abreast + ahead.TurnedLeft() * step) && self.CanWalkTo(abreast + ahead.TurnedLeft() * other)) step = other;
            aside += step / Math.Max(0.1f, distance - room);
        }
    }
}

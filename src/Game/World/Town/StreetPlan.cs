using System.Numerics;

namespace Pellan.Game;

/// <summary>How the streets of a scene hang together: every stretch between two nodes, once in each direction.</summary>
sealed class StreetPlan
{
    const float SamePlace = 0.5f;       // metres
    const float SharpBend = 50;         // degrees

    public sealed class Place(Vector3 at)
    {
        public readonly Vector3 at = at;
        public readonly List<Stretch> leaving = [];

        public bool isCrossing => leaving.Count > 2;
        /// <summary>Cars take turns at a sharp bend too: they swing out.</summary>
        public bool isJunction => isCrossing || Maths.Angle(-leaving[0].ahead, leaving[1].ahead) > SharpBend;
        public float halfWidth => leaving.Max(x => x.street.width) / 2;
    }

    public sealed class Stretch(Street street, Place from, Place to)
    {
        public readonly Street street = street;
        public readonly Place from = from, to = to;
        public Stretch back;

        public Vector3 ahead => (to.at - from.at).Flat().Normalized();
        public Vector3 right => Vector3.Cross(Vector3.UnitY, ahead);
        public float length => (to.at - from.at).Flat().Length();
        /// <summary>Where one goes on who keeps to the pavement on his right.</summary>
        public Stretch next => to.leaving.Where(x => x != back).MaxBy(turnTo);

        /// <summary>Degrees; positive to the right.</summary>
        public float turnTo(Stretch other) => MathF.Atan2(Vector3.Dot(other.ahead, right), Vector3.Dot(other.ahead, ahead)) * Maths.Degrees;

        /// <summary>Where a line so far right of this one meets a line so far right of the next.</summary>
        public Vector3 cornerWith(Stretch other, float aside, float otherAside)
        {
            float crossing = Vector3.Dot(ahead, other.right);
            float further = MathF.Abs(crossing) < 0.1f ? 0 : (otherAside - aside * Vector3.Dot(right, other.right)) / crossing;
            return to.at + right * aside + ahead * further;
        }
    }

    public readonly List<Place> places = [];
    public readonly List<Stretch> stretches = [];

    /// <summary>Null when a street leads nowhere, which has been reported.</summary>
    public static StreetPlan of(List<Street> streets)
    {
        var plan = new StreetPlan();
        foreach (var street in streets)
        {
            var stops = Course.of(street, 2).points.ConvertAll(plan.placeAt);
            foreach (var (from, to) in stops.Zip(stops.Skip(1)))
                if (from != to) plan.join(street, from, to);
        }
        plan.places.RemoveAll(x => x.leaving.Count == 0);
        var loose = plan.places.FindAll(x => x.leaving.Count == 1);
        loose.ForEach(x => x.leaving[0].street.Report($"this street ends at {x.at}, where no other has a node"));
        return loose.Count == 0 ? plan : null;
    }

    /// <summary>The ways round each block, and the one round the town.</summary>
    public IEnumerable<List<Stretch>> rounds()
    {
        HashSet<Stretch> seen = [];
        foreach (var first in stretches.Where(x => !seen.Contains(x)))
        {
            List<Stretch> round = [];
            for (var x = first; seen.Add(x); x = x.next) round.Add(x);
            yield return round;
        }
    }

    Place placeAt(Vector3 point)
    {
        var place = places.Find(x => (x.at - point).Flat().Length() < SamePlace);
        if (place == null) places.Add(place = new(point));
        return place;
    }

    void join(Street street, Place a, Place b)
    {
        Stretch there = new(street, a, b), back = new(street, b, a) { back = there };
        there.back = back;
        a.leaving.Add(there);
        b.leaving.Add(back);
        stretches.AddRange(there, back);
    }
}

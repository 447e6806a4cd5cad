using System.Numerics;
using System.Runtime.InteropServices;
using Jitter2;
using Jitter2.Dynamics;

namespace Pellan.Engine;

/// <summary>
/// Tells the components on both sides who touches whom and who is inside a trigger: a begin, a stay in every further step, an end.
/// Contacts are only looked at where somebody listens, so that heaps of resting things cost nothing.
/// </summary>
static partial class Reports
{
    enum Moment { Begin, Stay, End }

    struct Touch
    {
        public Collider A, B;                       // A was made first
        public SceneObject HearsA, HearsB;
        public bool Trigger, Over;
        public int Told;                            // how many components have heard of it so far
        public Vector3 Speed;                       // of B against A, before the impact
        public Vector3 Impulse;                     // on A
        public int FirstPoint, PointCount;
    }

    static readonly List<Component> listeners = [];
    static readonly List<Solid> hearing = [];
    static readonly List<(Collider a, Collider b, Arbiter arbiter)> contacts = [];
    static readonly Dictionary<ArbiterKey, Vector3> impulses = [];          // on the second body, of all substeps so far

    // Ordered by the numbers of the colliders: game code must see the same order in every run.
    static List<Touch> touches = [], before = [];
    static readonly List<ContactPoint> points = [];                         // with normals towards A
    static int round;                                                       // counts the steps

    /// <summary>A component that overrides a contact method was switched on or off.</summary>
    public static void Listen(Component c, bool on)
    {
        if (on) listeners.Add(c);
        else listeners.RemoveQuickly(c);
    }

    /// <summary>Before a step: finds out whose contacts matter.</summary>
    public static void Prepare()
    {
        round++;
        hearing.Clear();
        contacts.Clear();
        impulses.Clear();
        (touches, before) = (before, touches);
        touches.Clear();
        points.Clear();
        foreach (var listener in listeners)
            for (int i = 0; i < listener.Object.Components.Count; i++)
            {
                var c = listener.Object.Components[i];
                var solid = c is Body body ? body.solid : c is Collider collider ? collider.solid : null;
                if (solid != null && (object)solid.Whole.Object == listener.Object) Hear(solid);
            }
    }

    static void Hear(Solid solid)
    {
        if (solid.HeardIn == Time.StepCount) return;
        solid.HeardIn = Time.StepCount;
        hearing.Add(solid);
        foreach (var part in solid.Parts) Hear(part);
    }

    /// <summary>The library remembers the impulses of one substep only.</summary>
    public static void AfterSubstep(TimeStep step)
    {
        foreach (var solid in hearing)
            foreach (var arbiter in solid.Rigid.Contacts)
                if (!arbiter.Sleeps() && IsFirstSight(solid, arbiter))
                    CollectionsMarshal.GetValueRefOrAddDefault(impulses, arbiter.Handle.Data.Key, out _) += ImpulseOf(arbiter);
    }

    /// <summary>Most of what is inside a trigger concerns nobody: each soldier in a trench has a dozen hit boxes there.</summary>
    public static bool IsHeard(Collider a, Collider b) =>
        a.Object.hearsTriggers || b.Object.hearsTriggers || Hears(a).hearsTriggers || Hears(b).hearsTriggers;

    /// <summary>A trigger and another collider overlap in this step.</summary>
    public static void Inside(Collider a, Collider b) => touches.Add(Between(a, b, true));

    /// <summary>A contact that the library knows nothing of.</summary>
    public static void Hit(Collider own, in Hit hit, Vector3 speed)
    {
        var touch = Between(own, hit.Collider, false);
        bool first = touch.A == own;
        touch.Speed = first ? -speed : speed;
        (touch.FirstPoint, touch.PointCount) = (points.Count, 1);
        points.Add(new() { Position = hit.Point, Normal = first ? hit.Normal : -hit.Normal });
        touches.Add(touch);
    }

    /// <summary>After a step: works out what is new, what goes on and what is over, and says so.</summary>
    public static void Tell()
    {
        CollectContacts();
        // The library reports no contacts between sleepers, yet they stay in their triggers.
        foreach (var old in before)
            if (old is { Trigger: true, Over: false } && PairRules.IsInside(old.A, old.B)) touches.Add(Between(old.A, old.B, true));
        touches.Sort(static (x, y) => Compare(x, y));
        RemoveDoubles();

        int next = 0;
        var present = CollectionsMarshal.AsSpan(touches);
        foreach (ref var old in CollectionsMarshal.AsSpan(before))
        {
            while (next < present.Length && Compare(present[next], old) < 0) next++;
            if (next < present.Length && GoesOn(old, present[next])) (present[next].Told, old.Over) = (old.Over ? 0 : old.Told, true);
        }
        foreach (ref var old in CollectionsMarshal.AsSpan(before))
        {
            if (old.Over) continue;
            old.Over = true;
            Tell(ref old, Moment.End);
        }
        foreach (ref var touch in present)
            if (!touch.Over) Tell(ref touch, touch.Told == 0 ? Moment.Begin : Moment.Stay);
    }

    /// <summary>When a collider changes over to another body, its contacts end there and begin here.</summary>
    static bool GoesOn(in Touch old, in Touch now) =>
        Compare(old, now) == 0 && (object)old.HearsA == now.HearsA && (object)old.HearsB == now.HearsB;

    /// <summary>A collider is being switched off or removed: whoever touched it hears the end while both can still be read.</summary>
    public static void Leave(Collider c)
    {
        if (c.touchedIn < round - 1) return;
        Leave(c, CollectionsMarshal.AsSpan(touches));
        Leave(c, CollectionsMarshal.AsSpan(before));
    }

    static void Leave(Collider c, Span<Touch> from)
    {
        foreach (ref var touch in from)
        {
            if (touch.Over || (object)touch.A != c && (object)touch.B != c) continue;
            touch.Over = true;
            if (touch.A.Object.Scene.Loaded && touch.B.Object.Scene.Loaded) Tell(ref touch, Moment.End);
        }
    }

    static Touch Between(Collider a, Collider b, bool trigger)
    {
        if (a.Number > b.Number) (a, b) = (b, a);
        a.touchedIn = b.touchedIn = round;
        return new() { A = a, B = b, Trigger = trigger, HearsA = Hears(a), HearsB = Hears(b) };
    }

    static SceneObject Hears(Collider c) => c.solid != null ? c.solid.Whole.Object : c.Object;

    static int Compare(in Touch x, in Touch y) =>
        x.A.Number != y.A.Number ? x.A.Number.CompareTo(y.A.Number)
        : x.B.Number != y.B.Number ? x.B.Number.CompareTo(y.B.Number)
        : x.Trigger.CompareTo(y.Trigger);

    static void RemoveDoubles()
    {
        int kept = 0;
        for (int i = 0; i < touches.Count; i++)
            if (i == 0 || Compare(touches[i], touches[kept - 1]) != 0) touches[kept++] = touches[i];
        touches.RemoveRange(kept, touches.Count - kept);
    }

    /// <summary>When both sides are looked at, a contact counts for the one that the library names first.</summary>
    static bool IsFirstSight(Solid solid, Arbiter arbiter) =>
        arbiter.Body1 == solid.Rigid || arbiter.Body1.Tag is Solid other && other.HeardIn != Time.StepCount;

    /// <summary>All triangles of one mesh count as one contact.</summary>
    static void CollectContacts()
    {
        foreach (var solid in hearing)
            foreach (var arbiter in solid.Rigid.Contacts)
            {
                if (!IsFirstSight(solid, arbiter) || !arbiter.Touches()) continue;
                Collider a = Physics.OwnerOf(arbiter.Handle.Data.Key.Key1), b = Physics.OwnerOf(arbiter.Handle.Data.Key.Key2);
                contacts.Add(a.Number < b.Number ? (a, b, arbiter) : (b, a, arbiter));
            }
        contacts.Sort(static (x, y) =>
        {
            if (x.a.Number != y.a.Number) return x.a.Number.CompareTo(y.a.Number);
            if (x.b.Number != y.b.Number) return x.b.Number.CompareTo(y.b.Number);
            ArbiterKey k = x.arbiter.Handle.Data.Key, l = y.arbiter.Handle.Data.Key;
            return k.Key1 != l.Key1 ? k.Key1.CompareTo(l.Key1) : k.Key2.CompareTo(l.Key2);
        });
        for (int i = 0; i < contacts.Count;)
        {
            var (a, b, _) = contacts[i];
            var touch = Between(a, b, false);
            touch.FirstPoint = points.Count;
            for (; i < contacts.Count && (object)contacts[i].a == a && (object)contacts[i].b == b; i++)
                AddPoints(contacts[i].arbiter, a.solid, ref touch.Impulse);
            touch.PointCount = points.Count - touch.FirstPoint;
            var middle = Vector3.Zero;
            foreach (var point in PointsOf(touch)) middle += point.Position / touch.PointCount;
            touch.Speed = b.solid.VelocityAt(middle) - a.solid.VelocityAt(middle);
            touches.Add(touch);
        }
    }

    static void AddPoints(Arbiter arbiter, Solid a, ref Vector3 impulse)
    {
        ref var data = ref arbiter.Handle.Data;
        bool first = arbiter.Body1 == a.Rigid;
        for (int i = 0; i < ContactPoints.Most; i++)
        {
            if (!arbiter.Holds(i)) continue;
            ref var contact = ref data.Point(i);
            Vector3 one = arbiter.Body1.Position + contact.RelativePosition1, two = arbiter.Body2.Position + contact.RelativePosition2;
            Vector3 normal = contact.Normal;
            points.Add(new()
            {
                Position = (one + two) / 2,
                Normal = first ? -normal : normal,
                Separation = Vector3.Dot(two - one, normal),
            });
        }
        impulse += impulses.GetValueOrDefault(data.Key) * (first ? -1 : 1);
    }

    static Vector3 ImpulseOf(Arbiter arbiter)
    {
        ref var data = ref arbiter.Handle.Data;
        var sum = Vector3.Zero;
        for (int i = 0; i < ContactPoints.Most; i++)
            if ((data.UsageMask >> i & 1) != 0) sum += (Vector3)data.Point(i).Normal * data.Point(i).Impulse;
        return sum;
    }

    static Span<ContactPoint> PointsOf(in Touch touch) => CollectionsMarshal.AsSpan(points).Slice(touch.FirstPoint, touch.PointCount);
}

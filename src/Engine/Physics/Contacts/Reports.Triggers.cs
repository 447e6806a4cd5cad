using Jitter2.Collision;

namespace Pellan.Engine;

// Most of what is inside a trigger concerns nobody: each soldier in a trench has a dozen hit boxes there. Such a pair is looked at only
// once a component on either side wants to hear of it.
static partial class Reports
{
    static readonly List<Touch> unheard = [];
    static readonly List<IDynamicTreeProxy> around = [];

    public static bool IsHeard(Collider a, Collider b) =>
        a.Object.hearsTriggers || b.Object.hearsTriggers || Hears(a).hearsTriggers || Hears(b).hearsTriggers;

    /// <summary>From now on this object wants to hear. What is inside by now has begun before, and only stays.</summary>
    public static void ListenToTriggers(SceneObject o)
    {
        if (o.solidLayers != 0)
        {
            Physics.Library.DynamicTree.EnumerateOverlaps((one, two) =>
            {
                if (Concerns(o, PairRules.Owner(one)) || Concerns(o, PairRules.Owner(two))) NoteUnheard(one, two, resting: false);
            });
            foreach (var c in Physics.ByShape.Values)
                if (Concerns(o, c) && c.solid.Rests) NoteRestingAround(c.entry);
        }
        o.hearsTriggers = true;
    }

    static bool Concerns(SceneObject o, Collider c) => (object)c.Object == o || (object)Hears(c) == o;

    /// <summary>The library forgets the pairs that sleep.</summary>
    static void NoteRestingAround(IDynamicTreeProxy entry)
    {
        around.Clear();
        Physics.Library.DynamicTree.Query(around, entry.WorldBoundingBox);
        foreach (var other in around) NoteUnheard(entry, other, resting: true);
    }

    static void NoteUnheard(IDynamicTreeProxy one, IDynamicTreeProxy two, bool resting)
    {
        Collider a = PairRules.Owner(one), b = PairRules.Owner(two);
        if (a.entryTrigger == b.entryTrigger || (a.solid.Rests && b.solid.Rests) != resting || IsHeard(a, b)) return;
        if (PairRules.MayMeet(one, two) && !PairRules.AreApart(a, b) && PairRules.Overlap(a, b))
            unheard.Add(Between(a, b, true) with { Told = Everybody });
    }

    static void TakeOverUnheard()
    {
        if (unheard.Count == 0) return;
        before.AddRange(unheard);
        before.Sort(static (x, y) => Compare(x, y));
        unheard.Clear();
    }
}

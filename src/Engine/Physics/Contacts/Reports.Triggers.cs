using Jitter2.Collision;

namespace Pellan.Engine;

// Most of what is inside a trigger concerns nobody: each soldier in a trench has a dozen hit boxes there. Such a pair is looked at only
// once a component on either side wants to hear of it.
static partial class Reports
{
    static readonly List<Touch> unheard = [];

    public static bool IsHeard(Collider a, Collider b) =>
        a.Object.hearsTriggers || b.Object.hearsTriggers || Hears(a).hearsTriggers || Hears(b).hearsTriggers;

    /// <summary>From now on this object wants to hear. What is inside by now has begun before, and only stays.</summary>
    public static void ListenToTriggers(SceneObject o)
    {
        if (o.solidLayers != 0) Physics.Library.DynamicTree.EnumerateOverlaps(NoteUnheard);
        o.hearsTriggers = true;

        void NoteUnheard(IDynamicTreeProxy one, IDynamicTreeProxy two)
        {
            Collider a = PairRules.Owner(one), b = PairRules.Owner(two);
            if ((object)a.Object != o && (object)b.Object != o && (object)Hears(a) != o && (object)Hears(b) != o) return;
            if (a.entryTrigger == b.entryTrigger || IsHeard(a, b) || PairRules.AreApart(a, b) || !PairRules.Overlap(a, b)) return;
            unheard.Add(Between(a, b, true) with { Told = Everybody });
        }
    }

    static void TakeOverUnheard()
    {
        if (unheard.Count == 0) return;
        before.AddRange(unheard);
        before.Sort(static (x, y) => Compare(x, y));
        unheard.Clear();
    }
}

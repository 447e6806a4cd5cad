using System.Runtime.InteropServices;

namespace Pellan.Engine;

// A body that sleeps on, and whose listeners only care for begins and ends, dozes: its contacts are not looked at, and its touches
// pass from step to step as they are.
static partial class Reports
{
    static List<Touch> seen = [];

    static bool Dozes(Solid solid) => solid?.DozesIn == Time.StepCount;

    /// <summary>Asleep, and with the same contacts as when they were last looked at.</summary>
    static bool SleepsOn(Solid solid) =>
        solid.Free && solid.Rests && !solid.Rigid.IsActive && solid.ContactsAsleep == solid.Rigid.Contacts.Count;

    static void PassOverDozers()
    {
        int kept = 0;
        for (int i = 0; i < hearing.Count; i++)
        {
            var solid = hearing[i];
            if (i >= hearingStays && SleepsOn(solid)) { solid.DozesIn = Time.StepCount; continue; }
            solid.ContactsAsleep = solid.Rigid.IsActive ? -1 : solid.Rigid.Contacts.Count;
            hearing[kept++] = solid;
        }
        hearing.RemoveRange(kept, hearing.Count - kept);
    }

    /// <summary>Both lists are in order already. What the other side has seen for itself comes first, and so outlasts its double.</summary>
    static void TakeOverUnseen()
    {
        (seen, touches) = (touches, seen);
        int next = 0;
        foreach (ref var old in CollectionsMarshal.AsSpan(before))
        {
            if (!old.Asleep || old.Over || !Dozes(old.A.solid) && !Dozes(old.B.solid)) continue;
            while (next < seen.Count && Compare(seen[next], old) <= 0) touches.Add(seen[next++]);
            touches.Add(Between(old.A, old.B, false) with { Asleep = true, Unseen = true });
        }
        touches.AddRange(CollectionsMarshal.AsSpan(seen)[next..]);
        seen.Clear();
    }
}

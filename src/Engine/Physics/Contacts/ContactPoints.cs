using System.Diagnostics.CodeAnalysis;
using Jitter2.Dynamics;

namespace Pellan.Engine;

/// <summary>The library keeps up to four points of a contact in fields; these read them by number.</summary>
static class ContactPoints
{
    public const int Most = 4;

    public static ref ContactData.Contact Point([UnscopedRef] this ref ContactData data, int number)
    {
        if (number == 0) return ref data.Contact0;
        if (number == 1) return ref data.Contact1;
        return ref number == 2 ? ref data.Contact2 : ref data.Contact3;
    }

    /// <summary>Whether a point held in the last solve. While both sides sleep none does, and they touch all the same.</summary>
    public static bool Holds(this Arbiter arbiter, int number)
    {
        uint mask = arbiter.Handle.Data.UsageMask;
        return (mask >> 4 + number & 1) != 0 || arbiter.Sleeps() && (mask >> number & 1) != 0;
    }

    public static bool Sleeps(this Arbiter arbiter) => !arbiter.Body1.IsActive && !arbiter.Body2.IsActive;

    public static bool Touches(this Arbiter arbiter)
    {
        for (int i = 0; i < Most; i++)
            if (arbiter.Holds(i)) return true;
        return false;
    }
}

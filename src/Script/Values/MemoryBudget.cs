namespace Pellan.Script;

/// <summary>
/// Keeps scripts from filling the memory with what they never let go. Nobody counts texts, streams and arrays one by one: once in a
/// while the heap itself is looked at.
/// </summary>
static class MemoryBudget
{
    const int BytesBetweenLooks = 32 << 20;

    static long atStart, made;

    static bool isExceeded => GC.GetTotalMemory(false) - atStart > ScriptLimits.KeptBytes;

    /// <summary>A map starts. What is there already does not count.</summary>
    public static void begin() => (atStart, made) = (GC.GetTotalMemory(false), 0);

    /// <summary>Whether a thread that has just asked for so many bytes may go on.</summary>
    public static bool allows(long bytes)
    {
        made += bytes;
        if (made < BytesBetweenLooks) return true;
        made = 0;
        if (!isExceeded) return true;
        GC.Collect();
        return !isExceeded;
    }
}

namespace Pellan.Engine;

/// <summary>For lists of thousands whose order counts.</summary>
static class LongLists
{
    /// <summary>Searches from both ends: crowds leave in the order in which they came, or the other way round.</summary>
    public static void RemoveQuickly<T>(this List<T> list, T entry) where T : class
    {
        for (int front = 0, back = list.Count - 1; front <= back; front++, back--)
        {
            int place = ReferenceEquals(list[back], entry) ? back : ReferenceEquals(list[front], entry) ? front : -1;
            if (place < 0) continue;
            list.RemoveAt(place);
            return;
        }
    }
}

namespace Pellan.Game;

/// <summary>What the game asks of lists beyond what they can do by themselves.</summary>
public static class ListExt
{
    public static void AddUnique<T>(this List<T> list, T item)
    {
        if (!list.Contains(item)) list.Add(item);
    }

    public static void AddUnique<T>(this List<T> list, IReadOnlyList<T> items)
    {
        foreach (var item in items) list.AddUnique(item);
    }

    /// <summary>Into the list; -1 when it is empty.</summary>
    public static int ClampIndex<T>(this IReadOnlyList<T> list, int index) => Math.Min(Math.Max(0, index), list.Count - 1);

    /// <summary>Beyond one end means the other end.</summary>
    public static int ClampIndex_Wrap<T>(this IReadOnlyList<T> list, int index) =>
        index < 0 ? list.Count - 1 : index >= list.Count ? 0 : index;

    public static void Resize<T>(this List<T> list, int size, T fill)
    {
        if (size < list.Count) list.RemoveRange(size, list.Count - size);
        else list.AddRange(Enumerable.Repeat(fill, size - list.Count));
    }

    /// <summary>What is added is new each time.</summary>
    public static void Resize<T>(this List<T> list, int size) where T : new()
    {
        if (size < list.Count) list.RemoveRange(size, list.Count - size);
        while (list.Count < size) list.Add(new T());
    }

    public static void Swap<T>(this IList<T> list, int a, int b) => (list[a], list[b]) = (list[b], list[a]);

    public static void Shuffle<T>(this IList<T> list)
    {
        if (list == null) return;
        for (int i = 0; i < list.Count - 1; i++) list.Swap(i, Rng.Range(i, list.Count));
    }

    /// <summary>All of them, beginning with a random one and going round.</summary>
    public static Round<T> FromAnywhere<T>(this List<T> list) => new(list);

    public struct Round<T>(List<T> list)
    {
        readonly int start = Rng.Range(0, list.Count);
        int passed = -1;

        public readonly T Current => list[(start + passed) % list.Count];
        public readonly Round<T> GetEnumerator() => this;
        public bool MoveNext() => ++passed < list.Count;
    }

    public static T[] SubArray<T>(this T[] array, int index, int length) => array.AsSpan(index, length).ToArray();
}

namespace Pellan.Game;

/// <summary>The scrambling of script archives and of the cached list. It is a part of their format and protects nothing.</summary>
public static class BundleCoding
{
    static readonly byte[] l_array = [.. Enumerable.Range(0, 256).Select(x => (byte)~x)];

    /// <summary>In place, and both ways.</summary>
    public static byte[] Descrypt(byte[] ms)
    {
        for (int i = 0; i < ms.Length; i++) ms[i] = l_array[ms[i]];
        return ms;
    }
}

namespace Pellan.Game;

/// <summary>A pool of cones for one walk through a house. It only grows, so later walks make no garbage.</summary>
public sealed class FrustumAllocator
{
    const int Growth = 32;

    public Frustum2[] frs = new Frustum2[8];
    public int usedFrs;

    /// <summary>It still holds what it was last used for.</summary>
    public Frustum2 ALLOC_NEXT_FR()
    {
        if (usedFrs + 1 >= frs.Length) Array.Resize(ref frs, frs.Length + Growth);
        return frs[usedFrs++] ??= new();
    }

    public void RESET_ALLOCATOR() => usedFrs = 0;
}

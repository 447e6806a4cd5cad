using System.Numerics;
using System.Runtime.CompilerServices;

namespace Pellan.Game;

/// <summary>A triangle cut to the box of a decal, in the decal's own space, where the box is one unit wide.</summary>
struct DecalPolygon
{
    public struct Corner
    {
        public Vector3 Place, Normal;
    }

    // Each of the six planes adds one corner at most.
    [InlineArray(9)]
    struct Corners { Corner first; }

    Corners corners;

    public int Count { get; private set; }
    public readonly Corner this[int i] => corners[i];

    public void Add(Vector3 place, Vector3 normal) => corners[Count++] = new Corner { Place = place, Normal = normal };

    /// <summary>False when nothing is left inside.</summary>
    public bool ClipToBox()
    {
        for (int axis = 0; axis < 3; axis++)
            if (!Clip(axis, 1) || !Clip(axis, -1)) return false;
        return true;
    }

    bool Clip(int axis, float side)
    {
        var all = this;
        Count = 0;
        for (int i = 0; i < all.Count; i++)
        {
            Corner a = all[i], b = all[(i + 1) % all.Count];
            float inA = 0.5f - side * a.Place[axis], inB = 0.5f - side * b.Place[axis];
            if (inA >= 0) corners[Count++] = a;
            if (inA >= 0 == inB >= 0) continue;
            float part = inA / (inA - inB);
            Add(Vector3.Lerp(a.Place, b.Place, part), Vector3.Lerp(a.Normal, b.Normal, part).Normalized());
        }
        return Count >= 3;
    }
}

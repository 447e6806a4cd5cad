using System.Numerics;

namespace Pellan.Game;

/// <summary>One tuft of a <see cref="GrassCell"/>.</summary>
public struct GrassDef
{
    /// <summary>Its kind: an index into the generator's uvRects and grassTypes.</summary>
    public byte typeIndex;
    /// <summary>Room for a normal, see <see cref="Normal2Bytes"/>. Tufts stand upright and leave it 0.</summary>
    public byte normalLat, normalLong;
    /// <summary>Its foot in the world.</summary>
    public Vector3 center;
    /// <summary>Its points in the cell's mesh, once that is built.</summary>
    public int vertexFirst, vertexCount;
    public bool bRemoved;
}

/// <summary>Shapes of tufts. All are built of three blades.</summary>
public enum GrassType { TestQuad, ThreeQuads }

/// <summary>A kind of tuft.</summary>
public class GrassTypeDef
{
    /// <summary>Metres across its foot; it is half as high.</summary>
    public float scale = 1;
    /// <summary>A note for authors: the draw goes by the generator's savedChances.</summary>
    public float chance = 1;
}

/// <summary>Where a kind of tuft lies in the texture.</summary>
public class UVRect
{
    /// <summary>Lower left, lower right, upper right, upper left.</summary>
    public Vector2[] uvs = [];
}

namespace Pellan.Geometry;

/// <summary>How a texture lies on a face, so that the face can change its shape and keep its picture.</summary>
public class TexCoordsDef
{
    /// <summary>Directions of v and of u.</summary>
    public dVec3 axis1, axis2;
    /// <summary>Metres for each repetition.</summary>
    public double scale;
    /// <summary>Where u and v are 0.</summary>
    public dVec3 corner;
    /// <summary>Way along the outline of the room to this corner.</summary>
    public double traveled;
}

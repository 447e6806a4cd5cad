namespace Pellan.Geometry;

/// <summary>What a face does when it reaches a leaf of the tree.</summary>
public enum AddSurfaceMode
{
    /// <summary>It is stored there.</summary>
    AddToGeometry,
    /// <summary>It gives its material to the faces stored on its plane.</summary>
    OnlyCopyMaterial,
    /// <summary>It tells its room which faces are stored there.</summary>
    FilterRoom
}

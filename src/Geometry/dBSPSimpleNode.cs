namespace Pellan.Geometry;

/// <summary>A cut through space with a tree on either side, or a leaf: a convex cell without further cuts.</summary>
public class dBSPSimpleNode
{
    public dPlane plane;
    public dBSPSimpleNode? front, back;
    /// <summary>Brushes that fill this leaf.</summary>
    public IReadOnlyList<Brush> solidBrushes = [];

    /// <summary>Faces that are seen from this leaf. Most nodes never have any.</summary>
    public List<BrushSide> geometry => field ??= [];

    public bool isLeaf => back == null;

    public bool isSolid => solidBrushes.Count > 0;

    public void setGeometryMaterial(object? material)
    {
        foreach (BrushSide s in geometry)
            s.material = material;
    }

    public void setGeometryMaterialIfOnPlane(object? material, dPlane pl)
    {
        foreach (BrushSide s in geometry)
        {
            if (s.winding?.onPlaneSide(pl, 1e-5) == dWinding.SIDE_ON)
                s.material = material;
        }
    }
}

namespace Pellan.Game;

/// <summary>What the faces of this object's brush are made of.</summary>
public class BrushMaterials : Component
{
    public Material defaultMaterial;
    /// <summary>For upright faces, in place of the default; the next two for floors and ceilings.</summary>
    public Material wallsMaterial;
    public Material topMaterial;
    public Material bottomMaterial;
}

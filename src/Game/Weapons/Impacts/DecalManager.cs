using System.Numerics;

namespace Pellan.Game;

/// <summary>Leaves marks where bullets and blows hit: a picture for each matter, cut to the shape of the surface.</summary>
public class DecalManager : Published<DecalManager>
{
    const float HitScale = 0.1f;
    const int Attempts = 2;

    static readonly Material debugRedMat = new(Shader.Standard, "No decal") { Color = Color.Red };

    public List<Material> decal_blood = [];
    public List<Material> decal_bhit_metal = [];
    public List<Material> decal_bhit_stone = [];
    public List<Material> decal_bhit_wood = [];
    public List<Material> decal_bhit_glass = [];

    /// <summary>Marks are cut from whatever is drawn. The first one should not wait for that.</summary>
    public override void OnFirstFrame() => MeshTree.Prepare(World.All<MeshRenderer>().Select(x => x.Mesh));

    public void applyDecal(in Contact c, MatterType mt)
    {
        if (c.Points.Length > 0) applyDecal(c.Points[0].Position, c.Points[0].Normal, c.Object, HitScale, getMatForMatter(mt));
    }

    public void applyDecal(in Hit h, MatterType mt) => applyDecal(h.Point, h.Normal, h.Object, HitScale, getMatForMatter(mt));

    /// <summary>
    /// The first attempt a hair above the surface, the next one deeper: colliders are often a little larger than what is drawn.
    /// </summary>
    public void applyDecal(Vector3 point, Vector3 normal, SceneObject hitObject, float scale, Material material)
    {
        var into = -normal.Normalized();
        var o = new SceneObject("Decal") { Position = point - into * (0.1f * scale), LocalScale = new(scale) };
        o.Rotation = Maths.LookRotation(into) * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, Rng.Range(0, MathF.Tau));
        var decal = o.Add<Decal>();
        decal.isCutOnce = true;
        decal.decalMode = DecalMode.MESH_FILTER;            // on a simplified collider the mark would float or be buried
        decal.decalMaterial = material ? material : debugRedMat;
        if (decal.decalMaterial.Name.Contains("WFX")) decal.takeQuarter(Rng.Range(0, 4));
        for (int i = 0; i < Attempts; i++)
        {
            decal.RecalcInteractions(hitObject);
            if (decal.CalculateDecal() > 0) return;
            o.Position += into * (0.5f * scale);
        }
    }

    public Material getMatForMatter(MatterType mt) => getRandDec(mt switch
    {
        MatterType.Metal => decal_bhit_metal,
        MatterType.Wood => decal_bhit_wood,
        MatterType.Glass => decal_bhit_glass,
        _ => decal_bhit_stone,
    });

    public Material getRandomBloodDecalMat() => getRandDec(decal_blood);

    static Material getRandDec(List<Material> all) => Rng.Pick(all);
}

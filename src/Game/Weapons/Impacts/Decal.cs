using System.Numerics;

namespace Pellan.Game;

public enum DecalMode { MESH_COLLIDER, MESH_FILTER }

/// <summary>
/// A picture laid on whatever its box touches: the triangles inside are cut out and drawn a hair above the surface.
/// What stands still shares one mesh; what moves gets its own, which goes along. The oldest of too many goes.
/// What an author needs for one that he places by hand is in Decal.Editing.cs.
/// </summary>
public partial class Decal : Component
{
    public const int maxDecals = 100;
    const int LayersOfLevels = 0xff;                // 0 to 7
    const int MostCorners = 1000;
    const float SamePlace = 0.001f;

    public static readonly List<Decal> decals = [];

    static readonly List<Collider> touched = [];
    static readonly List<MeshRenderer> renderers = [];
    static readonly List<DecalBatch> batches = [];

    public Material decalMaterial;
    /// <summary>Size of the part of the picture that is shown, in shares of it.</summary>
    public Vector2 tiling = Vector2.One;
    /// <summary>Where that part begins.</summary>
    public Vector2 offset;
    /// <summary>Degrees by which the picture is turned inside the box.</summary>
    public float uvAngle;
    /// <summary>Surfaces turned further away than this get nothing.</summary>
    public float maxAngle = 90;
    /// <summary>Metres above the surface.</summary>
    public float pushDistance = 0.009f;
    /// <summary>Whether it is cut from an object's mesh collider, where that has one, or from what is drawn.</summary>
    public DecalMode decalMode;
    /// <summary>With this, surfaces of other materials get nothing.</summary>
    public Material applyOnlyOnThisMaterial;
    /// <summary>When it names any, only these objects get it.</summary>
    public SceneObject[] whiteList = [];
    /// <summary>These never do.</summary>
    public SceneObject[] ignoreList = [];

    [NotStored] public List<SceneObject> affectedObjects = [];
    /// <summary>Its own object may show it and join what it lies on. That can shear the box, which then serves no second cut.</summary>
    [NotStored] public bool isCutOnce;

    readonly List<SceneObject> createdRenderers = [];

    Bounds bounds => Bounds.FromCenter(Object.Position, Object.WorldScale * 1.414214f);

    public override void OnCreate() => Object.Layer = MapDef.layer_decals;

    public override void OnFirstFrame()
    {
        decals.Add(this);
        if (decals.Count <= maxDecals) return;
        Destroy(decals[0].Object);
        decals.RemoveAt(0);
    }

    public override void OnDestroy()
    {
        decals.Remove(this);
        foreach (var extra in createdRenderers) Destroy(extra);
    }

    /// <summary>The material holds four pictures; this one shows the n-th.</summary>
    public void takeQuarter(int n) => (tiling, offset) = (new(0.5f), new Vector2(n % 2, n / 2) / 2);

    /// <summary>Finds what the box touches. The object that was hit always counts.</summary>
    public int RecalcInteractions(SceneObject extraGo)
    {
        affectedObjects.Clear();
        Physics.OverlapBox(bounds, touched, LayersOfLevels, triggers: false);
        foreach (var collider in touched)
            if (mayAffect(collider.Object)) affectedObjects.AddUnique(collider.Object);
        if (extraGo) affectedObjects.AddUnique(extraGo);
        return affectedObjects.Count;
    }

    /// <summary>Cuts the meshes anew. Answers how many there are: 0 when nothing drawn lies in the box.</summary>
    public int CalculateDecal()
    {
        ClearDecals();
        batches.Clear();
        renderers.Clear();
        foreach (var o in affectedObjects)
            if (o) collectRenderers(o, o);
        foreach (var renderer in renderers) cutFrom(renderer);
        for (int i = batches.Count - 1; i >= 0; i--)            // the own object last: the others start from its pose
        {
            bool own = isCutOnce && i == 0 && (batches.Count == 1 || batches[i].IsStatic);
            show(batches[i], own ? Object : makeExtra());
        }
        foreach (var batch in batches) batch.Release();
        return batches.Count;
    }

    public void ClearDecals()
    {
        if (Get<MeshRenderer>() is var own && own) DestroyNow(own);
        foreach (var extra in createdRenderers) Destroy(extra);
        createdRenderers.Clear();
    }

    bool mayAffect(SceneObject o) => (whiteList.Length == 0 || whiteList.Contains(o)) && !ignoreList.Contains(o);

    bool mayLieOn(MeshRenderer renderer, int submesh) =>
        !applyOnlyOnThisMaterial || submesh < renderer.Materials.Length && renderer.Materials[submesh] == applyOnlyOnThisMaterial;

    Mesh meshOf(MeshRenderer renderer)
    {
        var solid = decalMode == DecalMode.MESH_COLLIDER ? renderer.Get<MeshCollider>() : null;
        return solid && solid.Mesh ? solid.Mesh : UncombinedMeshRef.meshOf(renderer);
    }

    /// <summary>What is drawn at the object and below it: in the finest detail, and once however many colliders lead to it.</summary>
    static void collectRenderers(SceneObject o, SceneObject touchedObject)
    {
        if (!o.ActiveSelf || o.Layer == MapDef.layer_decals || RayMeshFast.belongsToNon0Lod(o, touchedObject.Parent)) return;
        var renderer = o.Get<MeshRenderer>();
        if (renderer && renderer.Enabled && renderer.Mesh) renderers.AddUnique(renderer);
        for (int i = 0; i < o.Children.Count; i++) collectRenderers(o.Children[i], touchedObject);
    }

    void cutFrom(MeshRenderer renderer)
    {
        var (mesh, o) = (meshOf(renderer), renderer.Object);
        var toDecal = o.LocalToWorld * Object.WorldToLocal;
        if (!Matrix4x4.Invert(toDecal, out var toMesh)) return;
        var box = new Bounds(new(-0.5f), new(0.5f)).Transformed(toMesh);
        if (!box.Touches(mesh.Bounds)) return;
        var batch = batchFor(o);
        int before = batch.Places.Count;
        float least = MathF.Cos(Math.Clamp(maxAngle, 0, 180) * Maths.Radians);
        var normals = mesh.Normals;
        foreach (var triangle in MeshTree.Of(mesh).Touching(box))
        {
            var corners = mesh.GetTriangle(triangle.Number, out int submesh);
            var facing = normals.Length > 0 ? normals[corners[0]] : triangle.Normal;
            if (-turned(facing, toDecal).Z <= least || !mayLieOn(renderer, submesh)) continue;
            var polygon = new DecalPolygon();
            foreach (int corner in corners)
            {
                var normal = normals.Length > 0 ? normals[corner] : facing;
                polygon.Add(Vector3.Transform(mesh.Positions[corner], toDecal), turned(normal, toDecal));
            }
            if (polygon.ClipToBox()) batch.Add(polygon);
        }
        if (batch.Places.Count > MostCorners) batch.CutBack(before);
        if (batch.Places.Count > 0) return;
        batches.Remove(batch);
        batch.Release();
    }

    static Vector3 turned(Vector3 normal, in Matrix4x4 m) => Vector3.TransformNormal(normal, m).Normalized();

    DecalBatch batchFor(SceneObject o)
    {
        foreach (var batch in batches)
            if (batch.baseTransform == o || batch.IsStatic && o.IsStatic) return batch;
        var made = DecalBatch.For(o);
        batches.Add(made);
        return made;
    }

    SceneObject makeExtra()
    {
        var extra = new SceneObject("ExtraDecRuntime") { IsStatic = true, Layer = MapDef.layer_decals };
        extra.SetPose(Object.Position, Object.Rotation);
        extra.LocalScale = Object.WorldScale;
        createdRenderers.Add(extra);
        return extra;
    }

    /// <summary>From a place in the box to its place in the picture.</summary>
    Matrix3x2 toPicture() =>
        Matrix3x2.CreateRotation(Math.Clamp(uvAngle, 0, 360) * Maths.Radians) * Matrix3x2.CreateTranslation(0.5f, 0.5f)
        * Matrix3x2.CreateScale(tiling) * Matrix3x2.CreateTranslation(offset);

    void show(DecalBatch batch, SceneObject target)
    {
        batch.Raise(pushDistance / Object.WorldScale.X, SamePlace / Object.WorldScale.X);
        var renderer = target.Add<MeshRenderer>();
        renderer.CastsShadow = false;
        renderer.SharedMaterial = decalMaterial;
        var (toWorld, carrier) = (target.LocalToWorld, batch.baseTransform);
        target.SetParent(carrier.Name.Contains("lod0", StringComparison.OrdinalIgnoreCase) ? carrier.Parent : carrier);
        // Below an unevenly scaled parent a turned child is sheared. The mesh makes up for that.
        renderer.Mesh = batch.MakeMesh(toPicture(), toWorld * target.WorldToLocal);
    }
}

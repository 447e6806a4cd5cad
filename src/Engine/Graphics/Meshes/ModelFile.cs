/*
 * Turns a GLB file of content/models into a Model, and finds single meshes by name. Read flattens
 * the scene's tree of nodes into a list; a node's place in it is the number of its part, which
 * ReadPart uses for parents and bones alike. Points, rotations, bind poses and the order of
 * corners are all mirrored on the way and must change together. Last, the models with the endings
 * _LOD1 to _LOD3 give their meshes to the parts as coarser ones. The library's validation is
 * skipped, so nodes, rows, corners and bones are checked here.
 */
using System.Numerics;
using SharpGLTF.Schema2;
using SharpGLTF.Validation;

namespace Pellan.Engine;

/// <summary>Reads GLB files. They are right-handed: x is negated, and triangles are turned round.</summary>
static class ModelFile
{
    const string CoarseEnding = "_LOD";
    const int DeepestNode = 200, MostNodes = 5000;

    public static Model Read(string name)
    {
        if (Content.Find("models", name) is not { } found) return null;
        var file = Open(found);
        var nodes = new List<Node>();
        foreach (var root in file.DefaultScene.VisualChildren) Collect(root, nodes, 1);
        // The list must be complete by now: a skin may name joints that come later in it than its
        // own node.
        var model = new Model { Name = name, Parts = [.. nodes.Select(x => ReadPart(x, nodes))] };
        // A coarse model looks for none of its own, or Gun_LOD1 would go on to ask for
        // Gun_LOD1_LOD1.
        if (name.Contains(CoarseEnding)) return model;
        // From fine to coarse, the order in which Model.AddTo takes them. A level that is not
        // found adds nothing, and the next one closes up.
        for (int level = 1; level <= Model.CoarserBelow.Length; level++)
            TakeCoarse(model, (Model)Resources.Find(typeof(Model), name + CoarseEnding + level), CoarseEnding + level);
        return model;
    }

    internal static ModelRoot Open(ContentFile file) =>
        ModelRoot.ParseGLB(file.ReadBytes(), new ReadSettings { Validation = ValidationMode.Skip });

    /// <summary>The coarse model has the same parts; its bones are found by name.</summary>
    static void TakeCoarse(Model model, Model coarse, string ending)
    {
        if (!coarse) return;
        foreach (var part in model.Parts)
        {
            // For _LOD1 both "Clip_LOD1" and plain "Clip" are twins of the part "Clip".
            var twin = part.Mesh ? Array.Find(coarse.Parts, x => x.Mesh && x.Name.Replace(ending, "") == part.Name) : null;
            if (twin == null) continue;
            // The twin's bones are numbers in the coarse model, whose parts may stand in another
            // order.
            var bones = twin.Bones == null ? null : Array.ConvertAll(twin.Bones, PlaceOf);
            part.Coarser.Add(new() { Mesh = twin.Mesh, Materials = twin.Materials, Bones = bones });
        }

        int PlaceOf(int bone) => Array.FindIndex(model.Parts, x => x.Name == coarse.Parts[bone].Name);
    }

    /// <summary>"Barrel", or "WP_Assault/Clip" for one part of a model.</summary>
    public static Mesh ReadMesh(string name)
    {
        int slash = name.IndexOf('/');
        // Without a slash the part is "", which MeshOf takes as the first with a mesh. Where no
        // model is found, the whole name goes to Primitives.
        var model = (Model)Resources.Find(typeof(Model), slash < 0 ? name : name[..slash]);
        return model ? model.MeshOf(slash < 0 ? "" : name[(slash + 1)..]) : Primitives.Make(name);
    }

    static void Collect(Node node, List<Node> into, int depth)
    {
        // Checked before going deeper, so a loop of nodes ends in an exception and not in endless
        // recursion.
        if (into.Contains(node)) throw Fault("stands in two places");
        if (depth > DeepestNode) throw Fault($"stands inside more than {DeepestNode} others");
        if (into.Count == MostNodes) throw Fault($"comes after {MostNodes} others");
        // Added before its children, since Model.AddTo needs each parent's object made before
        // theirs.
        into.Add(node);
        foreach (var child in node.VisualChildren) Collect(child, into, depth + 1);

        InvalidDataException Fault(string what) => new($"its node {node.LogicalIndex}, \"{node.Name}\", {what}");
    }

    static Model.Part ReadPart(Node node, List<Node> nodes)
    {
        // Only the x scale is kept, so nodes must be scaled evenly. A root has no parent in the
        // list and gets -1. Mirroring x keeps turns about x and reverses those about y and z.
        var place = node.LocalTransform;
        var part = new Model.Part
        {
            Name = node.Name, Parent = nodes.IndexOf(node.VisualParent), Scale = place.Scale.X,
            Position = Mirror(place.Translation), Rotation = new(place.Rotation.X, -place.Rotation.Y, -place.Rotation.Z, place.Rotation.W),
        };
        if (node.Mesh == null) return part;
        part.Mesh = ReadMesh(node.Mesh);
        part.Materials = [.. node.Mesh.Primitives.Select(x => Resources.Get<Material>(x.Material.Name))];
        if (node.Skin == null) return part;
        part.Bones = [.. node.Skin.Joints.Select(x => nodes.IndexOf(x))];
        part.Mesh.BindPoses = [.. node.Skin.InverseBindMatrices.Select(Mirror)];
        // A bone needs both a joint and a pose: with 30 joints and 28 poses, 27 is the highest
        // number allowed. All four numbers of a point are checked, even where the weight is zero.
        int most = Math.Min(part.Bones.Length, part.Mesh.BindPoses.Length);
        if (part.Mesh.Weights.Any(x => !Exists(x.Bone0) || !Exists(x.Bone1) || !Exists(x.Bone2) || !Exists(x.Bone3)))
            throw new InvalidDataException($"points of its mesh \"{part.Mesh.Name}\" hang on bones that it does not have");
        return part;

        bool Exists(int bone) => bone >= 0 && bone < most;
    }

    /// <summary>All primitives of a mesh share their points.</summary>
    static Mesh ReadMesh(SharpGLTF.Schema2.Mesh from)
    {
        // The points come from the first primitive alone; the others add only their corners, each
        // as a submesh.
        var shared = from.Primitives[0];
        var mesh = new Mesh(from.Name)
        {
            Positions = Array.ConvertAll(Row<Vector3>("POSITION"), Mirror),
            Normals = Array.ConvertAll(Row<Vector3>("NORMAL"), Mirror),
            Colors = Row<Vector4>("COLOR_0"),
            UV2 = Row<Vector2>("TEXCOORD_0"),
            UV = Has("TEXCOORD_1") ? Array.ConvertAll(Row<Vector2>("TEXCOORD_1"), FromBelow) : [],
            Sway = Has("_SWAY") ? Row<float>("_SWAY") : [],
            TwoSided = shared.Material.DoubleSided,
            SubmeshCount = from.Primitives.Count,
        };
        if (Has("JOINTS_0"))
            mesh.Weights = [.. Row<Vector4>("JOINTS_0").Zip(Row<Vector4>("WEIGHTS_0"),
                static (j, w) => new BoneWeight((int)j.X, (int)j.Y, (int)j.Z, (int)j.W, w.X, w.Y, w.Z, w.W))];
        for (int i = 0; i < from.Primitives.Count; i++)
        {
            int[] corners = FileNumbers.TurnedCorners(from.Primitives[i].IndexAccessor);
            if (corners.AsSpan().ContainsAnyExceptInRange(0, mesh.Positions.Length - 1))
                throw new InvalidDataException($"triangles of its mesh \"{from.Name}\" name points that it does not have");
            mesh.SetTriangles(i, corners);
        }
        return mesh;

        bool Has(string row) => shared.GetVertexAccessor(row) != null;

        T[] Row<T>(string row) where T : unmanaged
        {
            // One entry for each point, because all rows are looked up by the same point number.
            var numbers = FileNumbers.As<T>(shared.GetVertexAccessor(row));
            return numbers.Length == shared.GetVertexAccessor("POSITION").Count ? numbers
                : throw new InvalidDataException($"its mesh \"{from.Name}\" has {row} for {numbers.Length} points only");
        }
    }

    /// <summary>Files count places in a texture from its top.</summary>
    static Vector2 FromBelow(Vector2 uv) => new(uv.X, 1 - uv.Y);

    static Vector3 Mirror(Vector3 v) => new(-v.X, v.Y, v.Z);

    /// <summary>
    /// Mirrors before and after the matrix: M11 changes sign twice and so stays, while M41, the
    /// shift along x, changes once. M14 is zero in a matrix that only moves, turns and scales.
    /// </summary>
    static Matrix4x4 Mirror(Matrix4x4 m)
    {
        (m.M12, m.M13, m.M21, m.M31, m.M41) = (-m.M12, -m.M13, -m.M21, -m.M31, -m.M41);
        return m;
    }
}

using System.Numerics;

namespace Pellan.Engine;

/// <summary>A tree of named parts with meshes, bones and mounts, read from a file of content/models.</summary>
public sealed class Model : EngineObject
{
    internal sealed class Part
    {
        public string Name;
        public int Parent = -1;             // parents come before their children
        public Vector3 Position;
        public Quaternion Rotation;
        public float Scale;
        public Mesh Mesh;
        public Material[] Materials;
        public int[] Bones;                 // numbers of parts, for meshes that bones move
        public List<Part> Coarser = [];     // the same from farther and farther away: mesh, materials and bones

        /// <summary>Its longest side, without the scale of those that carry it.</summary>
        public float Size => Mesh ? LevelOfDetail.LongestSide(Mesh.Bounds) * Scale : 0;
    }

    /// <summary>
    /// Shares of the view's height: from here on down the next coarser mesh does. For models with one, two and three of those:
    /// the more steps there are, the smaller is the first, and the earlier it can be taken.
    /// </summary>
    internal static readonly float[][] CoarserBelow = [[0.1f], [0.15f, 0.055f], [0.15f, 0.055f, 0.02f]];

    /// <summary>The coarser figure lacks nothing that one could miss, so it can be taken this many times nearer.</summary>
    const float FiguresAreCoarserFrom = 2;

    internal Part[] Parts { get; init; }

    /// <summary>Null, with one error in the log, when there is none of that name.</summary>
    public static Model Get(string name) => Resources.Get<Model>(name);

    /// <summary>The mesh of a part, or the first one.</summary>
    internal Mesh MeshOf(string part) => Array.Find(Parts, x => x.Mesh && (part == "" || x.Name == part))?.Mesh;

    /// <summary>Makes the model's parts as objects below the parent: renderers, bones and mounts. Answers the first of them.</summary>
    public SceneObject AddTo(SceneObject parent)
    {
        var made = new SceneObject[Parts.Length];
        for (int i = 0; i < Parts.Length; i++)
        {
            var part = Parts[i];
            made[i] = SceneObject.Unplaced(part.Name);
            (made[i].LocalPosition, made[i].LocalRotation, made[i].LocalScale) = (part.Position, part.Rotation, new(part.Scale));
            if (part.Parent >= 0) made[i].PutBelow(made[part.Parent]);
        }
        float figure = Parts.Max(x => x.Bones == null ? 0 : x.Size);
        float whole = figure > 0 ? figure / FiguresAreCoarserFrom : Parts.Max(x => x.Size);
        for (int i = 0; i < Parts.Length; i++)
        {
            if (!Parts[i].Mesh) continue;
            var fine = RendererOf(Parts[i], made);
            made[i].AttachQuietly(fine);
            if (Parts[i].Coarser.Count > 0)
                AddCoarser(made[i], fine, Parts[i].Coarser, Parts[i].Size / whole, made);
        }
        for (int i = 0; i < Parts.Length; i++)
            if (Parts[i].Parent < 0) made[i].SetParentLocal(parent);
        return made[0];
    }

    /// <summary>
    /// Below the fine part, so that it goes wherever that goes: a helmet may fall off. <paramref name="factor"/> is for the heights: a
    /// helmet changes together with its wearer, a magazine with its gun, though they are smaller.
    /// </summary>
    static void AddCoarser(SceneObject part, Renderer fine, List<Part> coarser, float factor, SceneObject[] made)
    {
        var levels = new DetailLevel[coarser.Count + 1];
        levels[0] = new() { Renderers = [fine] };
        for (int i = 1; i < levels.Length; i++)
        {
            var child = SceneObject.Unplaced($"{part.Name}_LOD{i}");
            child.PutBelow(part);
            var coarse = RendererOf(coarser[i - 1], made);
            child.AttachQuietly(coarse);
            levels[i - 1].Height = CoarserBelow[coarser.Count - 1][i - 1] * factor;
            levels[i] = new() { Renderers = [coarse] };
        }
        part.AttachQuietly(new LevelOfDetail { Levels = levels });
    }

    static Renderer RendererOf(Part part, SceneObject[] made)
    {
        if (part.Bones == null) return new MeshRenderer { Mesh = part.Mesh, Materials = part.Materials };
        var bones = Array.ConvertAll(part.Bones, x => made[x]);
        return new SkinnedRenderer { Mesh = part.Mesh, Materials = part.Materials, Bones = bones, RootBone = bones[0] };
    }

    /// <summary>
    /// Lets what was made of another model look like this one, from every distance. Both have the same bones, and parts of the same names;
    /// only their bodies, the first parts that bones move, or else the first with a mesh, may be called otherwise. False when there is no
    /// such body.
    /// </summary>
    internal bool Dress(SceneObject figure)
    {
        var first = Array.Find(Parts, x => x.Bones != null) ?? Array.Find(Parts, x => x.Mesh);
        Renderer body = first?.Bones != null ? figure.GetBelow<SkinnedRenderer>(true) : figure.GetBelow<MeshRenderer>(true);
        if (!body) return false;
        foreach (var part in Parts)
        {
            var own = part == first ? body.Object : part.Mesh ? ScenePath.Find(figure, ".../" + part.Name) : null;
            if (!own) continue;
            Dress([own.Get<Renderer>()], part);
            var group = own.Get<LevelOfDetail>();
            for (int i = 1; group && i < group.Levels.Length; i++)
                Dress(group.Levels[i].Renderers, part.Coarser.Count == 0 ? part : part.Coarser[Math.Min(i, part.Coarser.Count) - 1]);
        }
        return true;
    }

    static void Dress(Renderer[] renderers, Part part)
    {
        foreach (var renderer in renderers)
        {
            renderer.Materials = part.Materials;
            if (renderer is SkinnedRenderer skin) skin.Mesh = part.Mesh;
            else ((MeshRenderer)renderer).Mesh = part.Mesh;
        }
    }
}

/*
 * Reduces one or several objects and puts the results into one LevelOfDetail group on the tool's
 * own object. buildLODs clears the levels of an earlier build, gets a list of renderers for each
 * object from generateLODsForSingleObj and regroups them by level. Levels of a plain mesh become
 * children of their source, those of a skinned one its siblings; clearLODs finds them again by
 * place and name, so naming and clearing must change together.
 */
namespace Pellan.Game;

/// <summary>Beside a <see cref="LODTool"/>: the objects that it reduces in place of its own.</summary>
public class LODToolObjectsList : Component
{
    public List<SceneObject> multiLODObjects = [];
}

/// <summary>Gives one or several meshes, also those that bones move, a common group of levels of detail.</summary>
public class LODTool : LODToolBase
{
    /// <summary>Lets borders go as well.</summary>
    public bool bIgnoreMinResolution;
    /// <summary>Welds the object's own copy of its mesh first, which leaves one material.</summary>
    public bool bMakeVerticesUnique;

    LODToolObjectsList objList => Get<LODToolObjectsList>();

    [EditorAction]
    public override void buildLODs()
    {
        clearLODs();
        List<List<Renderer>> renderers = [];
        foreach (var go in objList ? objList.multiLODObjects : [Object])
            foreach (var (j, renderer) in generateLODsForSingleObj(go).Index())
            {
                // Turns lists by object into lists by level: the second renderers of all objects
                // meet in renderers[1]. As j rises by one from 0, one new list at a time is
                // enough.
                if (j == renderers.Count) renderers.Add([]);
                renderers[j].Add(renderer);
            }
        var group = Object.GetOrAdd<LevelOfDetail>();
        foreach (var (i, level) in group.Levels.Index()) Log.Info($"OLD lod {i} screenRelativeTransitionHeight {level.Height}");
        // Three levels get heights of about 0.67, 0.33 and 0.
        group.Levels = LevelsOf(renderers, 1);
        foreach (var (i, level) in group.Levels.Index()) Log.Info($"New lod {i} screenRelativeTransitionHeight {level.Height}");
    }

    /// <summary>One renderer for each level.</summary>
    public List<Renderer> generateLODsForSingleObj(SceneObject go)
    {
        var (plain, skinned) = (go.Get<MeshRenderer>(), go.Get<SkinnedRenderer>());
        // Has to run before the source is picked, so that the reduction starts from the welded
        // mesh; skinned meshes are not welded.
        if (plain && plain.Mesh && bMakeVerticesUnique) MeshRemoveDuplicatedVertices.removeAllDuplicatedVertices(plain.OwnMesh);
        var source = plain ? plain.Mesh : skinned ? skinned.Mesh : null;
        if (!source)
        {
            Log.Info("no mr or smr");
            return [];
        }
        var reduction = new AnimatedLODGenForSingle(source);
        List<Renderer> levels = useOriginalMeshAsFirstLOD ? [plain ? plain : skinned] : [];
        foreach (var lod in lods)
        {
            // Counts the original if it is in the list, so the first reduced level is then LOD1,
            // otherwise LOD0.
            int index = levels.Count;
            var mesh = reduction.MakeLevel($"{source.Name}_LOD{index}", lod.percentage / 100f, bIgnoreMinResolution);
            mesh.SmoothNormals(normalsSmoothingAngle);
            levels.Add(plain ? AddLevelBelow(plain, index, mesh) : AddLevelBeside(skinned, index, mesh));
            Log.Info($"SceneObject created: {levels[^1].Name} and parented to {go.Name}.");
        }
        return levels;
    }

    [EditorAction]
    public override void clearLODs()
    {
        base.clearLODs();
        foreach (var go in objList ? objList.multiLODObjects : [Object])
        {
            if (!go) continue;
            RemoveLevels(go);
            var beside = go.Parent ? go.Parent.Children : go.Scene.Roots;
            var old = go.Get<SkinnedRenderer>()
                ? beside.Where(x => IsLevel(x, go.Name + "_LOD"))
                : go.Children.Where(x => IsLevel(x, "LOD"));
            // The query is lazy and reads the list of siblings or children, which destroying
            // changes, so the matches are copied first.
            foreach (var level in old.ToList()) DestroyNow(level);
        }
    }

    /// <summary>
    /// With the prefix "LOD", "LOD2" matches but "LOD" and "LOD_old" do not, as the rest must be a
    /// whole number.
    /// </summary>
    static bool IsLevel(SceneObject o, string prefix) =>
        o.Name.StartsWith(prefix, StringComparison.Ordinal) && int.TryParse(o.Name.AsSpan(prefix.Length), out _);

    /// <summary>
    /// Uses the source's bones, so the level moves with the same skeleton.
    /// </summary>
    static SkinnedRenderer AddLevelBeside(SkinnedRenderer source, int index, Mesh mesh)
    {
        var go = source.Object;
        var made = new SceneObject($"{go.Name}_LOD{index}", go.Parent)
        {
            LocalPosition = go.LocalPosition, LocalRotation = go.LocalRotation, LocalScale = go.LocalScale,
        }.Add<SkinnedRenderer>();
        (made.Mesh, made.Materials, made.Bones, made.RootBone) = (mesh, source.Materials, source.Bones, source.RootBone);
        return made;
    }
}

/*
 * Lets scripts read and replace the materials of renderers, and find a bone of an animated figure.
 * getSharedMaterial and getSharedMaterials collect through materialsOf, while the rows that take
 * an index work on the renderer's array of slots, which fill rebuilds and assigns back. Shared and
 * Slots add the checks these groups have in common. Materials are passed on without being cloned
 * here, so setMaterialTiling on one of them shows on each object that uses it.
 */
using static Pellan.Game.BuiltIn;
using static Pellan.Game.Fault;
using static Pellan.Game.Words;

namespace Pellan.Game;

/// <summary>The materials of objects, which all their users share, and the bones of animated figures.</summary>
static class MaterialBuiltIns
{
    const string IsNull = "given argument is NULL";

    /// <summary>
    /// Distinct runs before the materials are wrapped, so one used by ten renderers is listed once.
    /// ElementAtOrDefault turns an index outside the slots, negative ones included, into null
    /// instead of an exception. Enum.IsDefined matches bone names exactly, case included, and keeps
    /// out names on which Enum.Parse would throw.
    /// </summary>
    public static BuiltIn[] rows =>
    [
        Shared(Gives("getSharedMaterial(object)", a => valueOf(materialsOf(firstRenderer(a.sceneObject(0))).FirstOrDefault()))),
        Shared(Gives("getSharedMaterials(object)", a => ScriptValue.from(
            a.sceneObject(0).GetAllBelow<Renderer>(false).SelectMany(materialsOf).Distinct().Select(valueOf).ToList()))),
        Does("setMaterial(object, material)", a => a.part<Renderer>(0).SharedMaterial = a[1].getMaterial())
            .Warns(NoObject(0) | NoMaterial(1), "requires two NON-null objects").Warns(NoPart<Renderer>(0), "this object has no Renderer"),
        Slots(Gives("getRendererSharedMaterialByIndex(object, index)", a => valueOf(slotsOf(a).ElementAtOrDefault(a.whole(1))))
            .Warns(NotExactly(2), "requires two arguments").Warns(Absent(1), IsNull)),
        Slots(Does("setRendererSharedMaterialByIndex(object, index, material)", a => fill(a, a[2].getMaterial(), i => i == a.whole(1)))
            .Warns(NotExactly(3), "requires three arguments").Warns(Absent(1) | NoMaterial(2), IsNull)),
        Slots(Does("setAllMaterials(object, material)", a => fill(a, a[1].getMaterial(), _ => true))
            .Warns(NotExactly(2), "requires two arguments").Warns(NoMaterial(1), IsNull)),
        Does("setMaterialTiling(material, tiling, y?)", a => a[0].getMaterial().Tiling = a.vectorOrPair(1))
            .Errs(NoMaterial(0), Spaced("requires Material")),
        Finds("getAnimatorBone(object, bone)", a => a.part<Animator>(0).Bone(Enum.Parse<HumanBone>(a.text(1))))
            .Errs(Absent(0), "requires GO").Errs(FewerThan(2), "requires two arguments").Errs(Absent(1), "requires name")
            .Skips(NoPart<Animator>(0) | new Fault(a => !Enum.IsDefined(typeof(HumanBone), a.text(1)))),

        Inert("playLoopAnim").Warns(NoList, "NULL object given!").Warns(FewerThan(2), "requires two arguments!")
            .Warns(NoObject(0), "NULL object given!"),
        Inert("setAnimator").Warns(NoList, "arguments given NULL !").Warns(FewerThan(2), "requires two arguments !")
            .Warns(Absent(0), "[first argument] requires sceneobject, given NULL !")
            .Warns(Absent(1), "[second argument] requires string, given NULL !").Warns(NoObject(0), "given sceneobject is null!"),
    ];

    /// <summary>
    /// Holds for a null argument as well as for a value that carries no material.
    /// </summary>
    static Fault NoMaterial(int i) => new(a => !a[i]?.getMaterial());

    /// <summary>
    /// A value without a handle is reported as an error, but a handle whose object is missing is
    /// skipped without a message.
    /// </summary>
    static BuiltIn Shared(BuiltIn row) => row.Costs(200).Errs(NoHandle(0), Dashed("first argument should be an object")).Skips(NoObject(0));
    static BuiltIn Slots(BuiltIn row) => row.Warns(NoObject(0), IsNull).Warns(NoPart<Renderer>(0), "object has no renderer");

    /// <summary>
    /// Gives the script null instead of a value wrapped around a missing material.
    /// </summary>
    static ScriptValue valueOf(Material material) => material ? ScriptValue.from(material) : null;
    static Material[] slotsOf(Arguments a) => a.part<Renderer>(0).Materials;
    /// <summary>
    /// The object's own renderer comes first; only without one are the objects below searched,
    /// leaving out inactive ones.
    /// </summary>
    static Renderer firstRenderer(SceneObject o) => o.Get<Renderer>() ? o.Get<Renderer>() : o.GetBelow<Renderer>(false);

    /// <summary>
    /// Yields nothing for a missing renderer, so getSharedMaterial then ends in null through
    /// FirstOrDefault.
    /// </summary>
    static IEnumerable<Material> materialsOf(Renderer renderer)
    {
        if (renderer && renderer.SharedMaterial) yield return renderer.SharedMaterial;
        // Comes second, so getSharedMaterial returns the trail's material only if the particles
        // have no shared one.
        if (renderer is ParticleSystem particles && particles.TrailMaterial) yield return particles.TrailMaterial;
    }

    /// <summary>
    /// The number of slots stays the same: with slots A, B, C and index 1, material M gives A, M,
    /// C. An index that fits no slot assigns the old materials again.
    /// </summary>
    static void fill(Arguments a, Material material, Func<int, bool> isMeant) =>
        a.part<Renderer>(0).Materials = [.. slotsOf(a).Select((old, i) => isMeant(i) ? material : old)];
}

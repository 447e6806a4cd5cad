/*
 * Joins the meshes in smRenderers into a single skinned renderer on this object. Editor actions
 * fill that list, either with arm parts found beside this object or with the active renderers
 * below its parent. doMerge then sorts the list, merges the meshes and lines up the bones in the
 * same order. The parts stay active until fDisableUsedSMSceneObjects switches them off.
 */
namespace Pellan.Game;

/// <summary>Merges skinned renderers that share a skeleton into one on its own object.</summary>
public class SkinnedMeshCombiner : Component
{
    static readonly string[] armParts = ["UpperArm", "Forearm", "Hand"];

    /// <summary>What is merged.</summary>
    public SkinnedRenderer[] smRenderers = [];

    /// <summary>The merged renderer takes root bone and material from the part that hangs highest in the skeleton.</summary>
    public SkinnedRenderer doMerge(bool bExitGUI, bool bReuseOldRen)
    {
        sortByRootBones();
        // Gone at once, or GetOrAdd would find the old renderer again.
        if (!bReuseOldRen && Get<SkinnedRenderer>()) DestroyNow(Get<SkinnedRenderer>());
        var merged = Object.GetOrAdd<SkinnedRenderer>();
        merged.Mesh = MeshMerger.Merge("Combined", Array.ConvertAll(smRenderers, static x => x.Mesh));
        merged.Bones = new SceneObject[merged.Mesh.BindPoses.Length];
        int first = 0;
        foreach (var part in smRenderers)
        {
            // Each part fills as many slots as its mesh has bind poses: after a part with 30, the
            // next starts at 30, even if the first lists more or fewer bones.
            Array.Copy(part.Bones, 0, merged.Bones, first, Math.Min(part.Bones.Length, part.Mesh.BindPoses.Length));
            first += part.Mesh.BindPoses.Length;
        }
        if (smRenderers.Length > 0) (merged.RootBone, merged.SharedMaterial) = (smRenderers[0].RootBone, smRenderers[0].SharedMaterial);
        return merged;
    }

    public static bool isBParentOfA(SceneObject a, SceneObject b) => a && b && a != b && a.IsBelow(b);

    [EditorAction] public void fSetupLeftArm() => smRenderers = [.. arm('L')];
    [EditorAction] public void fSetupRightArm() => smRenderers = [.. arm('R')];
    [EditorAction] public void fSetupArms() => smRenderers = [.. arm('R'), .. arm('L')];
    [EditorAction] public void fTestMergeMeshes() => doMerge(false, false);

    [EditorAction]
    public void fGetAllSMsInMyParent() =>
        smRenderers = Object.Parent ? [.. Object.Parent.GetAllBelow<SkinnedRenderer>(inactive: false).Where(x => x.Object != Object)] : [];

    [EditorAction]
    public void fDisableUsedSMSceneObjects()
    {
        foreach (var part in smRenderers) part.Object.SetActive(false);
    }

    IEnumerable<SkinnedRenderer> arm(char side) => armParts.Select(x => Object.Child($"../mesh_{side}_{x}")).Where(x => x)
        .Select(x => x.Get<SkinnedRenderer>()).Where(x => x);

    /// <summary>Only neighbours are compared: parts on different branches have no order.</summary>
    public void sortByRootBones()
    {
        // Hand, forearm, upper arm become forearm, upper arm, hand in the first pass and upper
        // arm, forearm, hand in the second; the third swaps nothing and ends the loop.
        for (bool swapped = true; swapped;)
        {
            swapped = false;
            for (int i = 1; i < smRenderers.Length; i++)
                if (isBParentOfA(smRenderers[i - 1].RootBone, smRenderers[i].RootBone))
                    (smRenderers[i - 1], smRenderers[i], swapped) = (smRenderers[i], smRenderers[i - 1], true);
        }
    }
}

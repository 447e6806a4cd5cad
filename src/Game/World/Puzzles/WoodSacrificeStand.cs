/*
 * Takes one requiredItem, once, and shows the offering in exchange. At the start the offering is
 * hidden and a ghost is cloned from it, whose opacity OnFrame varies. A successful use sets
 * activated, swaps ghost for offering and adds one to targetCount; from then on the altar reports
 * itself inactive.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>An altar that wants one offering. Until then a pulsing ghost of it shows what belongs there.</summary>
public class WoodSacrificeStand : PuzzlePart
{
    public bool bShowHintObject = true;
    /// <summary>Of the ghost; its opacity is set here.</summary>
    public Material hintObjMaterial;
    /// <summary>The offering as it lies on the altar.</summary>
    public SceneObject toShowWhenActivated;
    public ItemType requiredItem = ItemType.BunchOfWood;
    /// <summary>Counts the altars that have been served.</summary>
    public TriggerCount targetCount;

    [NotStored] public SceneObject hintObj;
    [NotStored] public Material matInst;
    [NotStored] public bool activated;

    public override void OnFirstFrame()
    {
        if (toShowWhenActivated) toShowWhenActivated.SetActive(false);
        if (toShowWhenActivated && bShowHintObject) makeGhost();
        Interactionables.registerInteractionableSafe(this);
    }

    public override void OnFrame()
    {
        // Opacity runs between 0.6 * 0.5 = 0.3 and 0.6 * 1.5 = 0.9, once in about 3.14 seconds.
        if (matInst) matInst.Color = matInst.Color.WithAlpha(0.6f * (1 + 0.5f * MathF.Sin(2 * Time.Now)));
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        // Ghost and material copy were both made by makeGhost, so this object has to remove them.
        if (hintObj) Destroy(hintObj);
        if (matInst) Destroy(matInst);
    }

    public override bool isInteractionableActive() => !activated;
    /// <summary>
    /// Measured from the offering's place, even while it is hidden, and from the altar if there is
    /// none.
    /// </summary>
    public override Vector3 getInteractionablePosition() => (toShowWhenActivated ? toShowWhenActivated : Object).Position;
    public override float getInteractionableUseDistanceHackMult() => 0.5f;

    public override void onPlayerInteraction(MovementControllerTarnwick player) => onPlayerUse();

    public void onPlayerUse()
    {
        if (activated) return;
        string name = ItemDef.getNameSafe(requiredItem);
        // Nothing was taken, so the altar stays open for another try.
        if (MovementControllerTarnwick.takeSafe(requiredItem, 1) <= 0)
        {
            AddNotification($"You need {name} in order to use this object.", Color.Yellow);
            return;
        }
        activated = true;
        if (hintObj) hintObj.SetActive(false);
        if (toShowWhenActivated) toShowWhenActivated.SetActive(true);
        AddNotification($"You have used {name} to activate the sacrifice altar.", Color.Green);
        if (targetCount) targetCount.addOne();
    }

    void makeGhost()
    {
        hintObj = toShowWhenActivated.Clone(toShowWhenActivated.Position, toShowWhenActivated.Rotation);
        // Switched on expressly, because the offering it is cloned from has just been hidden.
        hintObj.SetActive(true);
        // The offering may burn; its ghost does not.
        foreach (var flames in hintObj.GetAllBelow<ParticleSystem>(inactive: true)) flames.Object.SetActive(false);
        // Without a hint material the ghost keeps the offering's own look and does not pulse.
        if (!hintObjMaterial) return;
        // A copy, so that the pulse leaves hintObjMaterial itself unchanged.
        matInst = hintObjMaterial.Copy();
        // Fills each material slot with the same copy, so one write in OnFrame fades the whole
        // ghost. A renderer with three slots gets it three times, one with none gets it once.
        foreach (var renderer in hintObj.GetAllBelow<MeshRenderer>(inactive: true))
            renderer.Materials = [.. Enumerable.Repeat(matInst, Math.Max(1, renderer.Materials.Length))];
    }
}

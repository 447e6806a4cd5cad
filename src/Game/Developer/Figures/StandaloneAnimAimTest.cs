using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// For a new model of a person: finds the offsets of its attachment points from the pose with spread arms, shows how it aims with them,
/// and writes them out as text.
/// </summary>
public class StandaloneAnimAimTest : AimingBody
{
    const float CalibrateAfter = 0.1f, AimAfter = 0.2f;         // seconds since the scene was loaded
    const float MostPitch = 25;

    /// <summary>Otherwise the offsets are those of the AnimOffsetsData beside it.</summary>
    public bool bCalcOffsetsOnStart;
    /// <summary>Five lines of offsets.</summary>
    public string clipboard = "";
    /// <summary>Takes over once the offsets are found, if there is one.</summary>
    public AnimatorController newCtrl;
    /// <summary>What it aims at.</summary>
    public SceneObject aimTargetTr;

    Animator animator;
    bool correctioned;

    protected override Animator figure => animator;

    public override void OnCreate()
    {
        animator = Get<Animator>();
        if (bCalcOffsetsOnStart) animator.Play("TPose", 0);
        else correctAttachmets(true);
    }

    public override void OnLateFrame()
    {
        animator.SetBool("OnGround", true);
        if (bCalcOffsetsOnStart && !correctioned && Time.SinceSceneLoad > CalibrateAfter)
        {
            correctAttachmets(false);
            correctioned = true;
            if (newCtrl) animator.Controller = newCtrl;
        }
        else if (Time.SinceSceneLoad > AimAfter)
        {
            animator.Play("TorsoRifleAim");
            if (aimTargetTr) aimAt(aimTargetTr.Position);
        }
    }

    public void correctAttachmets(bool readExisting)
    {
        makeAttachments();
        if (!readExisting) calibrateAttachments();
        else if (Get<AnimOffsetsData>()) poseAttachments(Get<AnimOffsetsData>());
    }

    public void aimAt(Vector3 aimTarget)
    {
        if (!canAim) return;
        pitchArms(Math.Clamp(pitchTowards(aimTarget), -MostPitch, MostPitch));
        turnTrunk(aimTarget);
        DebugLines.Show(correctedHandR.Position, correctedHandR.Position + correctedHandR.Forward * 100, Color.Red);
    }

    public List<string> toLines()
    {
        var data = offsets();
        (data.correctedHandR, data.correctedHandL) = (new(correctedHandR), new(correctedHandL));
        (data.correctedSpline, data.correctedChest, data.correctedHead) = (new(correctedSpline), new(correctedChest), new(correctedHead));
        return data.toLines();
    }

    /// <summary>Into the working folder, whatever the object is called.</summary>
    [EditorAction]
    public void SaveOffsets()
    {
        string file = Path.GetFileName(Object.Name.Replace('\\', '/') + "_ofs.txt");
        File.WriteAllLines(file, toLines());
        Log.Info("Written to " + file);
    }

    [EditorAction] public void SaveOffsetToClipboard() => clipboard = string.Concat(toLines().Select(x => x + Environment.NewLine));
    [EditorAction] public void ReadOffsetsFromClipboard() => offsets().fromLines(clipboard);

    AnimOffsetsData offsets() => Object.GetOrAdd<AnimOffsetsData>();
}

namespace Pellan.Game;

/// <summary>Tries the collapser on this object's own copy of its mesh. The debug lines show what may go next.</summary>
[Needs<MeshRenderer>]
public class ExtraCollaperTest : Component
{
    /// <summary>Cosine of the sharpest bend of a border that may be cut off.</summary>
    public float minDot = 0.8f;

    public readonly ExtraCollaper clp = new();

    [EditorAction] public void BuildBaseData() => Prepared().BuildBaseData();
    [EditorAction] public void DoCollapse1x() => Prepared().DoCollapse1x();
    [EditorAction] public void DoCollapse5x() => Prepared().DoCollapse5x();
    [EditorAction] public void DoCollapse15x() => Prepared().DoCollapse15x();
    [EditorAction] public void DoClear() => Prepared().DoClear();

    public override void OnFrame()
    {
        if (DebugLines.On) clp.myDrawGizmos(Object);
    }

    ExtraCollaper Prepared()
    {
        (clp.minDot, clp.meshToUse) = (minDot, Get<MeshRenderer>().OwnMesh);
        return clp;
    }
}

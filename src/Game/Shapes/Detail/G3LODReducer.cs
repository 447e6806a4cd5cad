/*
 * Offers editor actions that pass fixed amounts to reduceTriangleCountByDelta, whose body is
 * empty, as are those of both reduceToTriangleCount overloads; no argument is read or checked, so
 * any value, null included, is accepted.
 */
namespace Pellan.Game;

/// <summary>Scenes may carry it, but its actions change nothing: use <see cref="LODTool"/>.</summary>
public class G3LODReducer : Component
{
    [EditorAction] public void ReduceTriangleCountBy5() => reduceTriangleCountByDelta(5);
    [EditorAction] public void ReduceTriangleCountBy10() => reduceTriangleCountByDelta(10);
    [EditorAction] public void ReduceTriangleCountBy25() => reduceTriangleCountByDelta(25);
    [EditorAction] public void ReduceTriangleCountBy100() => reduceTriangleCountByDelta(100);

    public void reduceTriangleCountByDelta(int delta) { }
    public void reduceToTriangleCount(int triCount) { }
    public void reduceToTriangleCount(MeshRenderer mf, int triCount) { }
}

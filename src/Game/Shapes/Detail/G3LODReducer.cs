namespace Pellan.Game;

/// <summary>Scenes may carry it, but its actions change nothing: use <see cref="LODTool"/>.</summary>
public class G3LODReducer : Component
{
    [EditorAction] public void ReduceTriangleCountBy5() { }
    [EditorAction] public void ReduceTriangleCountBy10() { }
    [EditorAction] public void ReduceTriangleCountBy25() { }
    [EditorAction] public void ReduceTriangleCountBy100() { }
}

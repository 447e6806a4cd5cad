namespace Pellan.Engine;

/// <summary>Cuts off what lies below its element at the edges of the rectangle. It takes hits: lists can be dragged anywhere.</summary>
public sealed class Mask : Graphic
{
    internal override void Paint(CanvasBatch batch, in Placement at) { }
}

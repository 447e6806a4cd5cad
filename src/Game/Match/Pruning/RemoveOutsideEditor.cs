namespace Pellan.Game;

/// <summary>For authors only: the object lives for one frame.</summary>
public class RemoveOutsideEditor : Component
{
    public override void OnFirstFrame() => Destroy(Object);
}

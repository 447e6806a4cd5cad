namespace Pellan.Game;

/// <summary>For authors only: the object goes as soon as it has been created.</summary>
public class RemoveInRelease : Component
{
    public override void OnCreate() => Destroy(Object);
}

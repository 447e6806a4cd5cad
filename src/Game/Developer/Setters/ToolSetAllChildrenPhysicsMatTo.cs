namespace Pellan.Game;

/// <summary>Gives all colliders below it one material.</summary>
public class ToolSetAllChildrenPhysicsMatTo : Component
{
    public PhysicsMaterial mat;

    [EditorAction]
    public void fSetNow()
    {
        foreach (var collider in Object.GetAllBelow<Collider>(inactive: false)) collider.Material = mat;
    }
}

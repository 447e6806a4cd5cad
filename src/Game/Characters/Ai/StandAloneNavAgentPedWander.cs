namespace Pellan.Game;

/// <summary>A walker without a body. The player can be carried along above it: see his movingAs.</summary>
[Needs<NavAgent>]
public class StandAloneNavAgentPedWander : Component
{
    [NotStored] public NavAgent nma;
    [NotStored] public SceneObject target;

    public override void OnCreate() => nma = Get<NavAgent>();

    public void setPedTarget(SceneObject go)
    {
        target = go;
        nma.Destination = go.Position;
    }
}

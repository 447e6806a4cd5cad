namespace Pellan.Game;

/// <summary>Scenes may carry it, but its action changes nothing: the pavements are an area of the one navigation mesh.</summary>
public class ToolExtractPedWalksNavigation : Component
{
    [EditorAction] public void fgenSeparateWalksMesh() { }
}

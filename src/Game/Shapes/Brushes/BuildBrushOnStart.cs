namespace Pellan.Game;

/// <summary>Builds this object's brush when the level comes up, early enough for the navigation mesh.</summary>
public class BuildBrushOnStart : Component
{
    public override void OnCreate()
    {
        var brush = Get<UBrush>();
        if (brush) brush.build();
        else Log.Warning($"{Object.Path}: BuildBrushOnStart needs a UBrush beside it");
    }
}

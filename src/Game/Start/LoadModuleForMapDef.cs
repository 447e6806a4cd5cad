namespace Pellan.Game;

/// <summary>Names a module scene that this map wants beside the usual ones. The map's controller adds it.</summary>
public class LoadModuleForMapDef : Component
{
    public string sceneName;
}

namespace Pellan.Engine;

/// <summary>The order in which a terrain comes about. Within a stage the order is that of the file.</summary>
public enum TerrainStage { Shape, Level, Paint, PaintOverSteep }

/// <summary>A component that changes the terrain of its scene while that is made: mostly before its own creation call.</summary>
public interface ITerrainEdit
{
    TerrainStage Stage { get; }
    void Edit(Terrain terrain);
}

namespace Pellan.Game;

/// <summary>A test scene: sets each mesh tool below it to work, and shows the coarsest levels from any distance.</summary>
public class Test_MeshTools : Component
{
    public override void OnFirstFrame()
    {
        Each<LODToolBase>(tool => tool.buildLODs());
        Each<AnimatedLODGen>(tool => tool.fGenLODs());
        Each<MyLODGroup>(tool => tool.applyLODS());
        Each<SubmeshedMeshDivider>(tool => tool.DoFullDivide());
        Each<FillMeshHolesOnInspectorButton>(tool => tool.fillNextHoleX5());
        Each<ExtraCollaperTest>(tool =>
        {
            tool.BuildBaseData();
            tool.DoCollapse15x();
        });
        Each<LevelOfDetail>(group =>
        {
            foreach (var level in group.Levels) level.Height = level == group.Levels[^1] ? 0 : float.MaxValue;
        });
    }

    void Each<T>(Action<T> work) where T : class => Object.GetAllBelow<T>(inactive: false).ForEach(work);
}

/// <summary>A test scene: each child, a <see cref="ShapeGenerator"/>, makes what it is named after.</summary>
public class Test_Generators : Component
{
    public override void OnFirstFrame()
    {
        foreach (var generator in Object.GetAllBelow<ShapeGenerator>(inactive: false))
            switch (generator.Name)
            {
                case "Tunnel": generator.Tunnel(8); break;
                case "Cave": generator.Cave(25); break;
                case "Pipe": generator.Pipe(8); break;
                case "Tiles": generator.Tiles(2, 3, 4, 0.2f, 0.3f); break;
                default: generator.Arena(Enum.Parse<ArenaType>(generator.Name)); break;
            }
    }
}

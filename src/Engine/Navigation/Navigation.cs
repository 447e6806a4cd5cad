using System.Numerics;

namespace Pellan.Engine;

/// <summary>
/// Where one can walk, and the ways there. The mesh is made from the colliders of the open scenes when it is first asked for, so a
/// scene in which nobody asks pays nothing. Areas are numbers; a mask has a bit for each that may be used.
/// </summary>
public static class Navigation
{
    public const int AllAreas = -1;

    /// <summary>The layers of what is walked on and around: 0 and 4 to 9.</summary>
    public const int GroundLayers = 0b11_1111_0001;

    /// <summary>A point within so many metres of the mesh counts as on it.</summary>
    internal const float Near = 2;

    /// <summary>So many obstacles may change the mesh in one frame; the others wait.</summary>
    const int CarvingsPerFrame = 4;

    internal static readonly List<NavObstacle> Obstacles = [];

    static readonly NavMesh mesh = new();
    static readonly List<Cutter> areas = [], abandoned = [];
    static bool outdated = true, sceneIsNew;
    static int nextObstacle;

    internal static NavMesh Mesh
    {
        get
        {
            if (outdated) Build();
            return mesh;
        }
    }

    /// <summary>The nearest point of the mesh within a radius.</summary>
    public static bool Nearest(Vector3 point, float radius, out Vector3 found, int areas = AllAreas)
    {
        var place = Mesh.Nearest(point, radius, areas);
        found = place.Exists ? place.Point : point;
        return place.Exists;
    }

    /// <summary>Finds the way between two points on or near the mesh. False when the path is invalid; a partial one gives true.</summary>
    public static bool FindPath(Vector3 from, Vector3 to, NavPath path, int areas = AllAreas) => path.Find(Mesh, from, to, areas);

    /// <summary>Says that the level has changed: whoever asks next gets the mesh of what stands by then.</summary>
    public static void Renew() => outdated = true;

    /// <summary>Makes the mesh of what stands now. Tiles on which nothing has changed are kept.</summary>
    public static void Build()
    {
        outdated = false;
        DropAbandoned(int.MaxValue);
        foreach (var area in areas) mesh.Exchange(area, null);
        areas.Clear();

        var (sources, limits) = (new List<NavSource>(), new List<Bounds>());
        SceneGround.Collect(sources, limits);
        mesh.Build(sources, limits, Environment.ProcessorCount);

        areas.AddRange(World.All<NavArea>().Where(area => area.Enabled).Select(area => area.MakeCutter()));
        foreach (var area in areas) mesh.Exchange(null, area);
        foreach (var obstacle in Obstacles) obstacle.Watch();
        foreach (var obstacle in Obstacles) obstacle.Carve(mesh);
    }

    internal static void SceneOpened() => outdated = sceneIsNew = true;

    /// <summary>Houses are built in their first frame, which may come after the first question.</summary>
    internal static void AfterFirstFrames()
    {
        outdated |= sceneIsNew;
        sceneIsNew = false;
    }

    /// <summary>The hole of an obstacle that has gone closes with the next frames.</summary>
    internal static void Abandon(Cutter hole) => abandoned.Add(hole);

    internal static void Update()
    {
        if (!outdated) Carve();
        Crowd.Move();
    }

    static void Carve()
    {
        int left = CarvingsPerFrame - DropAbandoned(CarvingsPerFrame);
        foreach (var obstacle in Obstacles) obstacle.Watch();
        for (int i = 0; i < Obstacles.Count && left > 0; i++)
        {
            nextObstacle = (nextObstacle + 1) % Obstacles.Count;
            if (Obstacles[nextObstacle].Carve(mesh)) left--;
        }
    }

    static int DropAbandoned(int most)
    {
        int count = Math.Min(most, abandoned.Count);
        for (int i = 0; i < count; i++) mesh.Exchange(abandoned[i], null);
        abandoned.RemoveRange(0, count);
        return count;
    }
}

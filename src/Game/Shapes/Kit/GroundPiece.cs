namespace Pellan.Game;

/// <summary>A piece that changes the terrain within its outline.</summary>
[Needs<Polyline>]
public abstract class GroundPiece : Component, ITerrainEdit
{
    /// <summary>In metres: of the band along an open outline, of the disc around a single node. Makes a closed outline a band.</summary>
    public float width;
    /// <summary>Metres by which the rim wanders in and out.</summary>
    public float ragged;
    public int seed;

    public abstract TerrainStage Stage { get; }

    public override void OnCreate()
    {
        if (!World.All<Terrain>().Exists(x => x.Object.Scene == Object.Scene)) Report($"{GetType().Name} needs a Terrain in its scene");
    }

    public void Edit(Terrain terrain)
    {
        if (Course.of(this, 1) is not { } course) return;
        if (width >= 0 && ragged >= 0) edit(terrain, course);
        else Report("width and ragged cannot be less than 0");
    }

    protected abstract void edit(Terrain terrain, Course course);

    protected Patch patchOf(Course course) => new(course, width, ragged, seed);
}

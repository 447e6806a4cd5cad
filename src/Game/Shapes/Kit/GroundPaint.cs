namespace Pellan.Game;

/// <summary>Lays one of the terrain's layers on it within its outline, over all earlier paint.</summary>
public class GroundPaint : GroundPiece
{
    /// <summary>The name of one of the terrain's layers.</summary>
    public string layer;
    /// <summary>Metres across the rim in which it frays.</summary>
    public float edge = 1.5f;
    /// <summary>Below 1 it lies in patches, on about this share of the ground.</summary>
    public float share = 1;
    /// <summary>Metres across one of those patches.</summary>
    public float patches = 9;
    /// <summary>Trees may be planted on it: a wood's floor, not a road.</summary>
    public bool wild;
    /// <summary>It also covers the rock of steep slopes: the walls of a trench.</summary>
    public bool overSteep;
    /// <summary>The share of the sky's light that does not reach it: the floor of a tunnel, scorched earth.</summary>
    public float dark;

    public override TerrainStage Stage => overSteep ? TerrainStage.PaintOverSteep : TerrainStage.Paint;

    protected override void edit(Terrain terrain, Course course)
    {
        int number = terrain.LayerOf(layer);
        if (number < 0) { Report($"the terrain has no layer \"{layer}\""); return; }
        if (!(edge >= 0 && patches > 0)) { Report("edge cannot be less than 0, and patches must be more"); return; }
        var cover = terrain.Cover;
        float half = Math.Max(edge, cover.Spot.X) / 2;
        patchOf(course).forSpots(terrain, half, (x, z, outside, _) =>
        {
            float amount = Maths.InverseLerp(half, -half, outside);
            if (share < 1) amount *= patchAt(x * cover.Spot.X / patches, z * cover.Spot.Y / patches);
            cover.Paint(number, x, z, amount);
            cover.Darken(x, z, 1 - dark * amount);
            if (!wild && amount >= 0.5f) cover.Clear(x, z);
        });
    }

    float patchAt(float x, float z) => Math.Clamp(0.5f + 2 * (Noise.Layered(x, z, seed + 9, 3) + (share - 0.5f) * 1.2f), 0, 1);
}

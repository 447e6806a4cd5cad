using System.Numerics;

namespace Pellan.Game;

/// <summary>Levels the terrain under its object, at the height of that, and keeps plants off.</summary>
public class GroundPad : Component, ITerrainEdit
{
    /// <summary>Metres along the object's x and z, around its origin. Unless given, those of its house or its meshes.</summary>
    public Vector2 size;
    /// <summary>Metres of level ground all around.</summary>
    public float margin = 1;
    /// <summary>Metres beyond that over which it blends into the land.</summary>
    public float edge = 4;
    /// <summary>The terrain's layer that is laid on it, if any.</summary>
    public string layer;

    Course outline;
    bool tried;

    public TerrainStage Stage => TerrainStage.Level;

    /// <summary>A copy that comes when the terrain stands, such as one of a row, levels it now.</summary>
    public override void OnCreate()
    {
        var terrain = Terrain.Around(Object);
        if (!terrain) return;
        if (!tried)
        {
            Edit(terrain);
            paint(terrain);
            terrain.Rebuild();
        }
        else paint(terrain);
    }

    public void Edit(Terrain terrain)
    {
        tried = true;
        OnGround.settleEarly(Object, terrain);
        var box = footprint();
        if (box.IsEmpty) { Report("a GroundPad needs a size where there is neither house nor mesh"); return; }
        if (!string.IsNullOrEmpty(layer) && terrain.LayerOf(layer) < 0) { Report($"the terrain has no layer \"{layer}\""); return; }
        Vector3[] corners = [box.Min, box.Min with { X = box.Max.X }, box.Max with { Y = box.Min.Y }, box.Min with { Z = box.Max.Z }];
        outline = new(corners.Select(Object.Point), true);
        // Every cell that reaches under it has to be level, or its far corner would lift the ground through the floor.
        float level = Math.Max(margin, terrain.Cell * 1.42f), zero = terrain.Corner.Y;
        new Patch(outline, 0).forHeights(terrain, level + Math.Max(0, edge), (x, z, outside, y) => terrain.Heights[x, z] =
            float.Lerp(terrain.Heights[x, z], y - zero, outside <= level ? 1 : Maths.SmoothStep(level + edge, level, outside)));
    }

    void paint(Terrain terrain)
    {
        const float frays = 0.75f, shadeReach = 1.5f;
        if (outline == null) return;
        int number = terrain.LayerOf(layer);
        bool isHouse = Exists(Get<IHasFootprint>());
        new Patch(outline, 0).forSpots(terrain, Math.Max(margin + frays, shadeReach), (x, z, outside, _) =>
        {
            if (outside <= margin) terrain.Cover.Clear(x, z);
            if (number >= 0) terrain.Cover.Paint(number, x, z, Maths.InverseLerp(margin + frays, margin - frays, outside));
            if (isHouse) terrain.Cover.Darken(x, z, 1 - 0.6f * Maths.SmoothStep(shadeReach, -0.3f, outside));
        });
    }

    Bounds footprint()
    {
        if (size != Vector2.Zero) return Bounds.FromCenter(Vector3.Zero, new(size.X, 0, size.Y));
        var house = Get<IHasFootprint>();
        if (Exists(house)) return house.footprint;
        var box = Object.MeshBounds();
        return box.IsEmpty ? box : new(box.Min with { Y = 0 }, box.Max);
    }
}

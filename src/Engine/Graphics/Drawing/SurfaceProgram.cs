/*
 * Wraps one GPU program that draws meshes, either lit with a material or depth alone for shadow
 * maps. The constructors build it for a set of needs, look up the places of its values once and
 * tie each sampler to a fixed texture unit. To draw, Use(View) comes first, then SetTables, then
 * Use(Material) where there are materials, then DrawInstances for each batch. SetLight chooses the
 * program itself and hands over lamps and shadows. The tables, the first row and the last material
 * are kept between these calls.
 */
using System.Numerics;

namespace Pellan.Engine;

/// <summary>One of the shaders for meshes, and its values.</summary>
sealed class SurfaceProgram
{
    /// <summary>
    /// Texture units must not overlap: the shader's own named textures count up from 8, so whatever
    /// is added here has to stay below that.
    /// </summary>
    const int FirstUnit = 0, ShadowUnit = 2, BoneUnit = 4, LampUnit = 5, LayersUnit = 6, FirstNamedUnit = 8;
    const int MostShadowMaps = 4;           // light.glsl tells why

    readonly GpuProgram program;
    readonly AirUniforms air;
    readonly int viewProjection, firstBone, finish, tileSize, tiling;
    readonly int shadowMatrices, shadowPixel;
    readonly int firstLampRow, rowsASlice, lampCorner, slicesAMetre;
    readonly string[] namedTextures;
    readonly (string name, int place)[] namedNumbers, namedColors;
    /// <summary>
    /// The material whose values the program holds now, or null when they must all be set again.
    /// </summary>
    Material current;
    GpuTable things;
    int instanceRow;

    /// <summary>Draws nothing but depth, for shadow maps.</summary>
    public SurfaceProgram(Needs needs) : this(new GpuProgram("surface.vert", "nothing.frag", Words(needs)), [], [], []) { }

    /// <summary>
    /// Textures that the shader lists as layers are left out of the named ones, because GpuLayers
    /// binds them together on one unit.
    /// </summary>
    public SurfaceProgram(Shader shader, int textures, Needs needs, Quality quality)
        : this(new GpuProgram("surface.vert", shader.File, [.. Words(needs), shader.Switch, quality.Plain ? "PLAIN" : null,
            $"cascades {quality.ShadowMaps}", $"softness {quality.ShadowSoftness}", $"growth {ShadowMaps.Growth}",
            $"textures {textures}", shader == Shader.Glass ? "glass true" : "glass false"]),
            [.. shader.Textures.Except(shader.Layers)], shader.Numbers, shader.Colors) { }

    SurfaceProgram(GpuProgram made, string[] textureNames, string[] numberNames, string[] colorNames)
    {
        (program, namedTextures) = (made, textureNames);
        namedNumbers = Array.ConvertAll(numberNames, x => (x, program[x]));
        namedColors = Array.ConvertAll(colorNames, x => (x, program[x]));
        for (int i = 0; i < namedTextures.Length; i++) program.SetUnit(namedTextures[i], FirstNamedUnit + i);
        air = new AirUniforms(program);
        (viewProjection, finish) = (program["viewProjection"], program["finish"]);
        firstBone = program["firstBone"];
        (firstLampRow, rowsASlice) = (program["firstLampRow"], program["rowsASlice"]);
        (lampCorner, slicesAMetre) = (program["lampCorner"], program["slicesAMetre"]);
        (tileSize, tiling) = (program["tileSize"], program["tiling"]);
        (shadowMatrices, shadowPixel) = (program["shadowMatrices"], program["shadowPixel"]);
        program.SetUnit("firstTexture", FirstUnit);
        // All of them read the same unit, since the shadow maps lie side by side in one picture.
        for (int i = 0; i < MostShadowMaps; i++) program.SetUnit($"shadowMaps[{i}]", ShadowUnit);
        program.SetUnit("bones", BoneUnit);
        program.SetUnit("lampTable", LampUnit);
        program.SetUnit("layers", LayersUnit);
    }

    static string[] Words(Needs needs) =>
    [
        needs.HasFlag(Needs.Bones) ? "BONES" : null,
        needs.HasFlag(Needs.Wind) ? "SWAY" : null,
        needs.HasFlag(Needs.Lamps) ? "LAMPS" : null,
    ];

    public void Use(View view)
    {
        program.Use();
        // Texture units are shared by all programs, so after others have drawn, the last
        // material's textures may no longer be bound.
        current = null;
        GpuProgram.Set(viewProjection, view.Matrix);
        air.Set(view);
    }

    /// <summary>Where the things to draw and their bones are looked up.</summary>
    public void SetTables(GpuTable instances, int firstInstanceRow, BoneTable bones)
    {
        things = instances;
        instanceRow = firstInstanceRow;
        // Set writes to the program in use, and none is chosen here: Use(View) has to come before.
        GpuProgram.Set(firstBone, bones.Bind(BoneUnit));
    }

    public void SetLight(Lamps lamps, ShadowMaps shadows)
    {
        program.Use();
        GpuProgram.Set(firstLampRow, lamps.Bind(LampUnit));
        GpuProgram.Set(rowsASlice, lamps.RowsASlice);
        GpuProgram.Set(lampCorner, lamps.Corner);
        GpuProgram.Set(slicesAMetre, lamps.SlicesAMetre);
        GpuProgram.Set(shadowMatrices, shadows.Matrices);
        GpuProgram.Set(shadowPixel, shadows.FinestPixel);
        Gpu.BindTexture(ShadowUnit, shadows.Texture);
    }

    public void Use(Material material)
    {
        program.Use();
        // Skips all the values and textures below when the new material looks the same.
        if (current != null && current.LooksLike(material)) return;
        current = material;
        SetNamedValues(material);
        GpuProgram.Set(finish, new Vector2(material.Gloss, material.Glow));
        GpuProgram.Set(tileSize, material.TileSize);
        // Without a texture, tiling and the first unit keep what they last held.
        if (!material.Texture) return;
        GpuProgram.Set(tiling, new Vector4(material.Tiling, material.Offset.X, material.Offset.Y));
        Gpu.BindTexture(FirstUnit, GpuTexture.Of(material.Texture));
    }

    public void DrawInstances(GpuMesh mesh, int first, int count, int instance, int instances)
    {
        program.Use();
        // Instance 3 of a list that begins at row 100 is read from row 100 + 3 * RowsEach.
        mesh.Bind(things, instanceRow + instance * DrawList.RowsEach);
        Gpu.DrawIndexed(first, count, instances);
        // Counts triangles by mesh name, and only while there is a tally: 36 indices drawn 10
        // times add 120.
        Graphics.Tally?[mesh.Name] = Graphics.Tally.GetValueOrDefault(mesh.Name) + count / 3 * instances;
    }

    void SetNamedValues(Material material)
    {
        foreach (var (name, place) in namedNumbers) GpuProgram.Set(place, material.Get<float>(name));
        foreach (var (name, place) in namedColors) GpuProgram.Set(place, material.Get<Color>(name).ToVector());
        if (material.Shader.Layers.Length > 0) GpuLayers.Bind(LayersUnit, material);
        // Units are counted as in the constructor, so the third name goes to 8 + 2 = 10 in both.
        for (int i = 0; i < namedTextures.Length; i++)
            Gpu.BindTexture(FirstNamedUnit + i, GpuTexture.Of(material.Get<Texture>(namedTextures[i])));
    }
}

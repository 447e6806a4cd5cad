namespace Pellan.Engine;

/// <summary>What a program has to do besides laying on colors.</summary>
[Flags]
enum Needs { Nothing = 0, Bones = 1, Wind = 2, Lamps = 4 }

/// <summary>
/// A program for each way to draw a surface, made when it is first needed. Each does only what its surfaces need: software OpenGL
/// works its way through all else, too.
/// </summary>
sealed class SurfacePrograms
{
    readonly SurfaceProgram[] shades = new SurfaceProgram[4];
    readonly Dictionary<int, SurfaceProgram> programs = [];
    readonly Dictionary<(string file, string word, int textures, bool glass, Needs needs, int level), SurfaceProgram> kinds = [];

    /// <summary>Draws nothing but depth, for shadow maps.</summary>
    public SurfaceProgram Shade(Needs needs) => shades[(int)needs] ??= new(needs);

    /// <param name="isNew">It has never drawn anything.</param>
    public SurfaceProgram Of(Material material, Needs needs, out bool isNew)
    {
        isNew = false;
        var quality = Quality.Current;
        int level = quality.ShadowMaps << 3 | quality.ShadowSoftness << 1 | (quality.Plain ? 1 : 0);
        int way = (material.Way << 3 | (int)needs) << 5 | level;
        if (programs.TryGetValue(way, out var known)) return known;
        var shader = material.Shader;
        int textures = material.Way & 3;
        // Shaders that differ only in when they are drawn share one: making it takes its time.
        var kind = (shader.File, shader.Switch, textures, shader == Shader.Glass, needs, level);
        isNew = !kinds.TryGetValue(kind, out var program);
        if (isNew) kinds[kind] = program = new(shader, textures, needs, quality);
        return programs[way] = program;
    }
}

namespace Pellan.Engine;

/// <summary>A program for each shader, made when it is first needed.</summary>
sealed class SurfacePrograms
{
    readonly Dictionary<Shader, SurfaceProgram> programs = [];

    public SurfaceProgram this[Shader shader]
    {
        get
        {
            if (programs.TryGetValue(shader, out var known)) return known;
            var alike = Alike(shader);
            return programs[shader] = alike ?? new SurfaceProgram(shader);
        }
    }

    /// <summary>Shaders that differ only in when they are drawn share one: making it takes its time.</summary>
    SurfaceProgram Alike(Shader shader)
    {
        foreach (var (other, program) in programs)
            if (other.File == shader.File && other.Switch == shader.Switch) return program;
        return null;
    }
}

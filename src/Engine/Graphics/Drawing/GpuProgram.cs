/*
 * Builds a program from two shader sources embedded in the assembly and sets its uniforms. The
 * constructor has Compile put a version line and the defines before the text that Read gathers,
 * then links both results; a failure throws with the driver's log. The static setters write to
 * whichever program is in use, so Use must come before them.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using Silk.NET.OpenGL;

namespace Pellan.Engine;

/// <summary>A pair of shaders out of the folder Shaders.</summary>
sealed unsafe partial class GpuProgram
{
    readonly uint id;

    /// <param name="defines">Words for the two to ask for with #ifdef, or a word and what stands for it.</param>
    public GpuProgram(string vertex, string fragment, params ReadOnlySpan<string> defines)
    {
        var gl = Gpu.GL;
        id = gl.CreateProgram();
        uint first = Compile(ShaderType.VertexShader, vertex, defines), second = Compile(ShaderType.FragmentShader, fragment, defines);
        gl.AttachShader(id, first);
        gl.AttachShader(id, second);
        gl.LinkProgram(id);
        if (gl.GetProgram(id, ProgramPropertyARB.LinkStatus) == 0)
            throw new InvalidOperationException($"{vertex} and {fragment}: {gl.GetProgramInfoLog(id)}");
        // The linked program no longer needs them; being attached, they are only marked here and
        // go when the program does.
        gl.DeleteShader(first);
        gl.DeleteShader(second);
    }

    public void Use() => Gpu.Use(id);

    /// <summary>The place of a value, -1 when the shader does not use it; setting that does nothing.</summary>
    public int this[string name] => Gpu.GL.GetUniformLocation(id, name);

    /// <summary>Tells which texture unit a sampler reads.</summary>
    public void SetUnit(string sampler, int unit)
    {
        Use();
        Gpu.GL.Uniform1(this[sampler], unit);
    }

    // These act on the program in use.
    public static void Set(int place, int value) => Gpu.GL.Uniform1(place, value);
    public static void Set(int place, float value) => Gpu.GL.Uniform1(place, value);
    public static void Set(int place, Vector2 value) => Gpu.GL.Uniform2(place, value.X, value.Y);
    public static void Set(int place, Vector3 value) => Gpu.GL.Uniform3(place, value.X, value.Y, value.Z);
    public static void Set(int place, Vector4 value) => Gpu.GL.Uniform4(place, value.X, value.Y, value.Z, value.W);
    /// <summary>
    /// One matrix goes the way of an array of length one.
    /// </summary>
    public static void Set(int place, in Matrix4x4 value) => Set(place, new ReadOnlySpan<Matrix4x4>(in value));

    public static void Set(int place, ReadOnlySpan<Matrix4x4> values)
    {
        // Without transposing, rows here become columns in GLSL, so matrix * vector there equals
        // Vector4.Transform(vector, matrix) here.
        fixed (Matrix4x4* p = values) Gpu.GL.UniformMatrix4(place, (uint)values.Length, false, (float*)p);
    }

    static uint Compile(ShaderType type, string file, ReadOnlySpan<string> defines)
    {
        var gl = Gpu.GL;
        uint shader = gl.CreateShader(type);
        string head = "#version 330 core\n";
        // Null words are skipped, so a caller can pass a define conditionally. "COUNT 4" becomes
        // "#define COUNT 4".
        foreach (string word in defines)
            if (word != null) head += $"#define {word}\n";
        gl.ShaderSource(shader, head + Read(file));
        gl.CompileShader(shader);
        if (gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0)
            throw new InvalidOperationException($"{file}: {gl.GetShaderInfoLog(shader)}");
        return shader;
    }

    static string Read(string file)
    {
        using var stream = typeof(GpuProgram).Assembly.GetManifestResourceStream($"Shaders/{file}");
        // The version line must come first and only once, so Compile writes it and each file loses
        // its own, included ones too.
        string text = new StreamReader(stream).ReadToEnd().Replace("#version 330 core", "");
        // Included files go through Read as well, so they may include others, but not in a circle.
        return Include().Replace(text, static match => Read(match.Groups[1].Value));
    }

    [GeneratedRegex("#include \"(.+)\"")]
    private static partial Regex Include();
}

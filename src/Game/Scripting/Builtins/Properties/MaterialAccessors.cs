/*
 * Lets scripts color a material and change its shader, texture and place in the render queue.
 */
using static Pellan.Game.ClassAccessor<Pellan.Engine.Material>;

namespace Pellan.Game;

/// <summary>The properties of a material.</summary>
public static class MaterialAccessors
{
    /// <summary>
    /// shader and texture read only as whether there is one, not as a handle. A shader may be
    /// written by name or as a handle; a handle or value without a shader gives the standard one.
    /// </summary>
    public static readonly ClassAccessorManager<Material> api = new(
    [
        Paint((x, color) => x.Color = color),
        Value("shader", x => new(x.Shader != null), (x, value) => x.Shader = shaderOf(value)),
        Value("texture", x => new(x.Texture != null), (x, value) => x.Texture = value.getTexture()),
        Value("renderQueue", x => new((float)x.RenderQueue), (x, value) => x.RenderQueue = value.getIntValue()),
    ]);

    /// <summary>A material cannot be without one.</summary>
    static Shader shaderOf(ScriptValue value) =>
        value.type == ValueType.String ? Shader.Find(value.getStringValue()) : value.getShader() ? value.getShader() : Shader.Standard;
}

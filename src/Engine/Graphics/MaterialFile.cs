namespace Pellan.Engine;

/// <summary>Materials by name: those of content/materials.yaml, and simple ones for whatever only needs a texture or the colors of its mesh.</summary>
static class MaterialFile
{
    public static Material Read(string name)
    {
        if (name.StartsWith("Palette", StringComparison.Ordinal)) return new Material(name.EndsWith("glass", StringComparison.Ordinal) ? Shader.Standard : Shader.Standard, name);
        var texture = (Texture)Resources.Find(typeof(Texture), name);
        return texture ? new Material(Shader.Standard, name) { Texture = texture, TextureMode = TextureMode.World } : null;
    }
}

namespace Pellan.Engine;

/// <summary>
/// Materials by name: those of content/materials.yaml, and simple ones for whatever only needs a texture or the colors of its mesh.
/// </summary>
static class MaterialFile
{
    static readonly DataNode file = DataNode.Load(Content.Find("", "materials"));

    public static IEnumerable<string> Names => file?.Fields?.Select(x => x.Name) ?? [];

    public static Material Read(string name)
    {
        if (file?[name] is { } fields)
        {
            var made = new Material(Shader.Standard, name);
            ValueReader.Fill(made, fields, null);
            return made;
        }
        if (name.StartsWith("Palette", StringComparison.Ordinal)) return new Material(Shader.Standard, name);
        if (Sky.OfMaterial(name) != null) return new Material(Shader.Sky, name);
        var texture = (Texture)Resources.Find(typeof(Texture), name);
        return texture ? new Material(Shader.Standard, name) { Texture = texture, TextureMode = TextureMode.World } : null;
    }
}

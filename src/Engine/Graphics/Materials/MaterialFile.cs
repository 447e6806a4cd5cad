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
        if (file?[name] is { } fields) return Read(name, fields);
        if (name.StartsWith("Palette", StringComparison.Ordinal)) return new Material(Shader.Standard, name);
        if (Sky.OfMaterial(name) != null) return new Material(Shader.Sky, name);
        var texture = (Texture)Resources.Find(typeof(Texture), name);
        return texture ? new Material(Shader.Standard, name) { Texture = texture, TextureMode = TextureMode.World } : null;
    }

    /// <summary>The shader stands before the values that only it has.</summary>
    public static Material Read(string name, DataNode fields)
    {
        var made = new Material(Shader.Standard, name);
        if (fields.Fields == null) ValueReader.Fill(made, fields, null);
        foreach (var (field, value) in fields.Fields ?? [])
        {
            if (made.Shader.Textures.Contains(field)) made.Set(field, ValueReader.Read<Texture>(value, null));
            else if (made.Shader.Numbers.Contains(field)) made.Set(field, ValueReader.Read(value, 0f));
            else if (made.Shader.Colors.Contains(field)) made.Set(field, ValueReader.Read(value, Color.Clear));
            else ValueReader.SetField(made, field, value, null);
        }
        return made;
    }
}

namespace Pellan.Engine;

/// <summary>
/// A ZIP with the folders of the game's own content. While it is open, its scenes, templates, models, textures, sounds and
/// scripts are found by name like any others. It carries no code.
/// </summary>
public sealed class AssetArchive
{
    readonly List<ContentFile> files;

    public AssetArchive(byte[] bytes)
    {
        files = Content.Add(new Zip(bytes));
        Resources.ForgetMissing();
    }

    public IEnumerable<string> SceneNames => NamesOf("scenes");

    public List<TextAsset> LoadTexts() => [.. NamesOf("scripts").Select(TextAsset.Find).Where(x => x)];

    /// <summary>Null when this archive has none of that name.</summary>
    public TextAsset LoadText(string name) => NamesOf("scripts").Contains(name) ? TextAsset.Find(name) : null;

    /// <inheritdoc cref="LoadText"/>
    public SceneObject LoadTemplate(string name) => NamesOf("templates").Contains(name) ? Templates.Find(name) : null;

    /// <summary>Whether it brings a thing of this name, of whatever kind.</summary>
    public bool Has(string name) => files.Exists(x => x.Name == name);

    public void LoadAll() => files.ForEach(Load);

    /// <summary>The same as a routine: a file a frame.</summary>
    public IEnumerator<Wait> LoadAllInSteps()
    {
        for (int i = 0; i < files.Count; i++)
        {
            Load(files[i]);
            yield return Wait.NextFrame;
        }
    }

    /// <summary>Its names are free again, and all that was read from it is gone.</summary>
    public void Close()
    {
        foreach (var file in files) Content.Remove(file);
        files.Clear();
    }

    IEnumerable<string> NamesOf(string kind) => files.Where(x => x.Kind == kind).Select(x => x.Name);

    static void Load(ContentFile file)
    {
        if (file.Kind == "templates") Templates.Find(file.Name);
        else if (Resources.TypesOf(file.Kind) is [var type, ..]) Resources.Find(type, file.Name);
    }
}

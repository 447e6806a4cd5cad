namespace Pellan.Engine;

/// <summary>Whatever draws an object.</summary>
public abstract class Renderer : Component
{
    internal static readonly List<Renderer> Running = [];

    Material[] materials = [];
    bool ownsFirst;
    int place;                          // in the list above
    internal bool HiddenByDetail;       // a level-of-detail group shows another level
    internal Bounds DrawnBounds;        // as of the frame that is being drawn

    /// <summary>One shared material for each submesh; entries may be null. Read as a copy, written as a whole.</summary>
    [Stored]
    public Material[] Materials
    {
        get => [.. materials];
        set => (materials, ownsFirst) = ([.. value ?? []], false);
    }

    internal Material[] Slots => materials;

    /// <summary>The shared material of the first slot.</summary>
    public Material SharedMaterial
    {
        get => materials.Length > 0 ? materials[0] : null;
        set => (materials, ownsFirst) = (materials.Length > 1 ? [value, .. materials[1..]] : [value], false);
    }

    /// <summary>A copy of the first slot's material that belongs to this renderer alone. Made when first asked for.</summary>
    public Material OwnMaterial
    {
        get
        {
            if (ownsFirst || !SharedMaterial) return SharedMaterial;
            materials[0] = materials[0].Copy();
            ownsFirst = true;
            return materials[0];
        }
        set => SharedMaterial = value;
    }

    [Stored] public bool CastsShadow { get; set; } = true;
    [Stored] public bool ReceivesShadow { get; set; } = true;
    /// <summary>Set by whoever knows that it cannot be seen. Its shadow stays, and Enabled is left to its owner.</summary>
    public bool Culled { get; set; }
    /// <summary>For tools and scripts that ask: all light is worked out while drawing, so there is no map that this could name.</summary>
    public int LightmapIndex { get; set; } = -1;

    /// <summary>Around what is drawn, in the world.</summary>
    public abstract Bounds Bounds { get; }

    internal abstract void Draw(DrawList list);

    internal override void Unload() => materials = [];

    internal bool TryMeasure()
    {
        try { DrawnBounds = Bounds; }
        catch (Exception e) { GiveUp(e); }
        return IsRunning;
    }

    internal void TryDraw(DrawList list)
    {
        if (!IsRunning) return;         // it gave up in an earlier view
        try { Draw(list); }
        catch (Exception e) { GiveUp(e); }
    }

    /// <summary>What cannot be drawn is switched off, or it would say so in every frame.</summary>
    void GiveUp(Exception e)
    {
        Log.Exception(e, this);
        Enabled = false;
    }

    public override void OnEnable()
    {
        place = Running.Count;
        Running.Add(this);
    }

    public override void OnDisable()
    {
        var last = Running[^1];
        Running[last.place = place] = last;
        Running.RemoveAt(Running.Count - 1);
    }
}

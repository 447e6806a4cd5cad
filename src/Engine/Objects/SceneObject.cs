namespace Pellan.Engine;

/// <summary>
/// A thing in the world: a name, a place, components that give it looks and behaviour, and children that move with it.
/// Where it stands is in SceneObject.Pose.cs, how it is found in SceneObject.Search.cs.
/// </summary>
public sealed partial class SceneObject : EngineObject
{
    static int lastId;
    static readonly List<Component> toCall = [];        // grows by one part for each call that leads to another

    readonly List<SceneObject> children = [];
    readonly List<Component> components = [];
    string name, tag = "";
    int layer, place;
    bool activeSelf = true;
    bool live;                  // a root that takes part in the world; templates and objects under construction do not
    bool leaving;               // its last calls are under way
    internal bool hearsTriggers;        // a component of it overrides an OnTrigger method

    /// <summary>A new object at the origin of the active scene, or below a parent.</summary>
    public SceneObject(string name, SceneObject parent = null) : this(name)
    {
        if (parent) SetParentLocal(parent);
        else EnterScene(Scenes.Active);
    }

    SceneObject(string name)
    {
        this.name = name ?? "";
        Id = ++lastId;
        ObjectIndex.Add(this);
    }

    /// <summary>An object that belongs to no scene yet. Nothing of it runs before it enters one or gets a parent that runs.</summary>
    internal static SceneObject Unplaced(string name) => new(name);

    public override string Name
    {
        get => name;
        set
        {
            if (name == value) return;
            ThrowIfGone();
            ObjectIndex.Remove(this);
            name = value ?? "";
            ObjectIndex.Add(this);
        }
    }

    /// <summary>Counts up from 1 in the order of making.</summary>
    public int Id { get; }

    /// <summary>The component that put this here. Its copy will do the same, so whoever copies both leaves this out.</summary>
    public Component Maker { get; set; }

    public string Tag
    {
        get => tag;
        set
        {
            ThrowIfGone();
            ObjectIndex.ChangeTag(this, tag, value ?? "");
            tag = value ?? "";
        }
    }

    public bool IsStatic { get; set; }
    /// <summary>The template file that this object, or the copy's original, was read from.</summary>
    public string Template { get; internal set; }
    public SceneObject Parent { get; private set; }
    public Scene Scene { get; private set; }
    /// <summary>Its rectangle when it is an element of the interface, else null.</summary>
    public UiRect UiRect { get; internal set; }
    public IReadOnlyList<SceneObject> Children => children;
    public IReadOnlyList<Component> Components => components;
    public SceneObject Root => (object)Parent == null ? this : Parent.Root;

    /// <summary>0 to 31, see Layers. Other numbers are ignored with a warning.</summary>
    public int Layer
    {
        get => layer;
        set
        {
            if (value == layer) return;
            if (value is < 0 or > 31) { Log.Warning($"{name}: there is no layer {value}"); return; }
            layer = value;
            for (int i = 0; i < components.Count; i++) components[i].LayerChanged();
        }
    }

    /// <summary>The object's own switch.</summary>
    public bool ActiveSelf => activeSelf;

    /// <summary>Whether it takes part in the world: its own switch, those of all ancestors, and a scene around them.</summary>
    public bool Active { get; private set; }

    public void SetActive(bool active)
    {
        if (activeSelf == active || gone) return;
        activeSelf = active;
        if ((object)UiRect != null) UiRect.ComesOrGoes();
        UpdateActive();
    }

    public T Add<T>() where T : Component, new()
    {
        var c = new T();
        Attach(c);
        return c;
    }

    /// <summary>The first component of this class, added when there is none.</summary>
    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    public void DestroyChildrenNow()
    {
        for (int i = Children.Count - 1; i >= 0; i--) Lifetime.DestroyNow(Children[i]);
    }

    /// <summary>Adds a component made elsewhere. It must not belong to an object yet.</summary>
    public void Attach(Component c)
    {
        AttachQuietly(c);
        LifeCycle.Refresh(c);
    }

    /// <summary>Adds a component without a call: the maker of a whole tree wakes it when all references stand.</summary>
    internal void AttachQuietly(Component c)
    {
        ThrowIfGone();
        if ((object)c.Object != null) throw new InvalidOperationException($"{c} belongs to {c.Object} already");
        c.Object = this;
        components.Add(c);
        ObjectIndex.Add(c);
        watchesPose |= c.WatchesPose;
        hearsTriggers |= LifeCycle.HearsTriggers(c);
        c.Attached();
    }

    internal void Detach(Component c)
    {
        components.Remove(c);
        ObjectIndex.Remove(c);
    }

    /// <summary>Changes the parent and keeps the place in the world. Null makes it a root of its scene.</summary>
    public void SetParent(SceneObject parent)
    {
        var (position, rotation, scale) = (Position, Rotation, WorldScale);
        SetParentLocal(parent);
        Position = position;
        Rotation = rotation;
        LocalScale = parent ? SafeDivide(scale, parent.WorldScale) : scale;
    }

    /// <summary>Changes the parent and keeps position, rotation and scale as they read relative to it.</summary>
    public void SetParentLocal(SceneObject parent)
    {
        ThrowIfGone();
        if (parent ? parent == Parent : (object)Parent == null && live) return;
        for (var above = parent; (object)above != null; above = above.Parent)
            if ((object)above == this) { Log.Error($"{name} cannot be put below itself"); return; }
        var home = Scene;
        Leave();
        if (parent)
        {
            Parent = parent;
            parent.children.Add(this);
            live = false;
            SetScene(parent.Scene);
        }
        else
        {
            live = true;
            (home ?? Scenes.Active).Add(this);
            SetScene(home ?? Scenes.Active);
        }
        MarkStale();
        Moves.Note(this);
        TellAncestorsChanged();
        UiRect.FamilyChanged(this);
        UpdateActive();
        if (parent && parent.IsLeaving) EndComponents();        // it goes with the family that it has come to
    }

    /// <summary>Makes it a root of a scene and wakes it.</summary>
    internal void EnterScene(Scene scene)
    {
        PlaceIn(scene);
        RefreshComponents();
    }

    /// <summary>Makes it a root of a scene. Its components hear of it only when it is woken.</summary>
    internal void PlaceIn(Scene scene)
    {
        Leave();
        live = !scene.Closing;
        scene.Add(this);
        SetScene(scene);
        SetActiveFlags();
    }

    /// <summary>Creates what stands in a scene that opens: one list for all, since its objects may change places meanwhile.</summary>
    internal static void Wake(List<SceneObject> roots)
    {
        int first = toCall.Count;
        foreach (var root in roots) root.GetAllBelow(toCall, inactive: true);
        RefreshListed(first);
    }

    /// <summary>Place among its siblings. A number beyond the end means the last.</summary>
    public int SiblingIndex
    {
        get
        {
            var all = Siblings;
            if (place < all.Count && (object)all[place] == this) return place;
            for (int i = 0; i < all.Count; i++) all[i].place = i;       // somebody came or left since the last question
            return all.Count == 0 ? -1 : place;
        }
        set
        {
            var all = Siblings;
            int from = SiblingIndex, to = Math.Clamp(value, 0, Math.Max(0, all.Count - 1));
            if (from < 0 || from == to) return;
            all.RemoveAt(from);
            all.Insert(to, this);
            ObjectIndex.Changed();
            UiRect.FamilyChanged(this);
        }
    }

    public void SetFirst() => SiblingIndex = 0;
    public void SetLast() => SiblingIndex = int.MaxValue;

    List<SceneObject> Siblings => (object)Parent != null ? Parent.children : (object)Scene != null ? Scene.roots : [];

    void Leave()
    {
        ObjectIndex.Changed();
        if ((object)UiRect != null) UiRect.ComesOrGoes();
        if ((object)Parent != null) Parent.children.RemoveQuickly(this);
        else if ((object)Scene != null) Scene.roots.RemoveQuickly(this);
        Parent = null;
    }

    void SetScene(Scene scene)
    {
        if ((object)Scene == scene) return;
        Scene = scene;
        foreach (var child in children) child.SetScene(scene);
    }

    /// <summary>First all flags, then the calls: whoever is called sees the whole tree as it will be.</summary>
    void UpdateActive()
    {
        if (SetActiveFlags()) RefreshComponents();
    }

    bool SetActiveFlags()
    {
        bool active = activeSelf && !gone && ((object)Parent != null ? Parent.Active : live);
        if (active == Active) return false;
        Active = active;
        ObjectIndex.Changed();
        foreach (var child in children) child.SetActiveFlags();
        return true;
    }

    /// <summary>The calls may add, move and remove parts of this tree, so it is settled beforehand who gets one.</summary>
    void RefreshComponents()
    {
        int first = toCall.Count;
        GetAllBelow(toCall, inactive: true);
        RefreshListed(first);
    }

    static void RefreshListed(int first)
    {
        for (int i = first, end = toCall.Count; i < end; i++) LifeCycle.Refresh(toCall[i]);
        toCall.RemoveRange(first, toCall.Count - first);
    }

    void TellAncestorsChanged()
    {
        for (int i = 0; i < components.Count; i++) components[i].AncestorsChanged();
        for (int i = 0; i < children.Count; i++) children[i].TellAncestorsChanged();
    }

    internal override void Remove()
    {
        if (gone || leaving) return;
        leaving = true;
        EndComponents();
        Leave();
        Forget();
    }

    /// <summary>Using what was destroyed is a fault of the caller. Reading its place gets here too: it counts as stale.</summary>
    void ThrowIfGone()
    {
        if (gone) throw new InvalidOperationException($"{name} was destroyed");
    }

    /// <summary>Whether this or something above it is being removed. What the last calls add never comes to life.</summary>
    internal bool IsLeaving
    {
        get
        {
            for (var o = this; (object)o != null; o = o.Parent)
                if (o.leaving) return true;
            return false;
        }
    }

    void EndComponents()
    {
        int first = toCall.Count;
        GetAllBelow(toCall, inactive: true);
        for (int i = first, end = toCall.Count; i < end; i++)
            if (toCall[i].Object.IsBelow(this)) LifeCycle.End(toCall[i]);       // or the last call of another has saved it
        toCall.RemoveRange(first, toCall.Count - first);
    }

    void Forget()
    {
        gone = stale = true;
        Active = false;
        ObjectIndex.Remove(this);
        foreach (var c in components)
        {
            c.gone = true;
            ObjectIndex.Remove(c);
        }
        foreach (var child in children) child.Forget();
        // One reference left in somebody's scratch list must not keep a whole map in memory.
        if (Scene is not { Closing: true }) return;
        (Parent, Maker, leaving) = (null, null, true);
        foreach (var c in components) c.Unload();
        children.Clear();
        components.Clear();
    }
}

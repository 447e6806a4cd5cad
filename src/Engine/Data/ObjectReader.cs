/*
 * Builds a tree of objects in one walk over the nodes and puts off what needs the whole tree. Add
 * guards the depth, AddHere makes or finds the object, and Apply deals with one entry at a time,
 * coming back to Add for children. SetFields then works through the collected components and
 * overrides. A reader serves a single call, but ObjectLimits.Depth and ScenePath.Roots are shared
 * with readers running inside each other, so both are put back even after an exception. Faults are
 * reported at their node, and reading goes on with the next where it can.
 */
using System.Numerics;

namespace Pellan.Engine;

/// <summary>
/// Makes scene objects from a data file. First all objects and components come into being, then fields are set:
/// so every path finds its end, wherever it stands in the file.
/// </summary>
sealed class ObjectReader
{
    readonly List<SceneObject> roots = [];
    /// <summary>
    /// In the order in which they were made. The object is kept as the place from which paths in
    /// the fields start.
    /// </summary>
    readonly List<(Component component, DataNode fields, SceneObject from)> components = [];
    readonly List<(SceneObject instance, DataNode set)> overrides = [];

    /// <summary>
    /// Starts the count afresh only at depth 0, so a template read in the middle of a scene counts
    /// towards that scene.
    /// </summary>
    ObjectReader() => ObjectLimits.BeginFile();

    public static List<SceneObject> ReadAll(DataNode objects)
    {
        var reader = new ObjectReader();
        reader.AddChildren(null, objects);
        reader.SetFields();
        return reader.roots;
    }

    /// <summary>A bare object when the file says nothing.</summary>
    public static SceneObject ReadOne(DataNode file, string name)
    {
        var reader = new ObjectReader();
        if (file is { IsNull: false }) reader.Add(null, file, name);
        reader.SetFields();
        // There is no root either when the file was empty or when Add turned the object down, so
        // callers get an object in both cases.
        return reader.roots.Count > 0 ? reader.roots[0] : SceneObject.Unplaced(name);
    }

    void AddChildren(SceneObject parent, DataNode nodes)
    {
        if (nodes == null || nodes.IsNull) return;
        if (nodes.Items == null) { nodes.Report("this should be a list of objects"); return; }
        foreach (var node in nodes.Items)
        {
            // One broken object does not cost its siblings. What was already put below the parent
            // stays there.
            try { Add(parent, node, ""); }
            catch (Exception e) { node.Report(e.Message); }
        }
    }

    void Add(SceneObject parent, DataNode node, string name)
    {
        if (node.Fields == null) { node.Report("an object needs named entries such as \"name: Door\""); return; }
        if (!ObjectLimits.Allow(node, parent)) return;
        // Also stands for the objects around a template that is read meanwhile, whose own parents
        // do not reach up to them.
        ObjectLimits.Depth++;
        try { AddHere(parent, node, name); }
        finally { ObjectLimits.Depth--; }
    }

    void AddHere(SceneObject parent, DataNode node, string name)
    {
        SceneObject made;
        // Nothing is made for a part: the other entries change an object that the parent already
        // has, from its template or model. A root has no parent and so cannot name one.
        if (node["part"] is { } part)
        {
            made = parent ? ScenePath.Find(parent, part.Text ?? "") : null;
            if (!made) { part.Report($"there is no part \"{part}\" here"); return; }
        }
        else
        {
            made = Make(parent, node, name);
            made.source = node;
            if (parent) made.PutBelow(parent);
            else roots.Add(made);
        }
        // Entries take effect in the order of the file. A child that names a part of the model is
        // only found if "model" stands above "children"; parts of a template are there from the
        // start.
        foreach (var (key, value) in node.Fields)
        {
            try { Apply(made, key, value); }
            catch (Exception e) { value.Report($"{key}: {e.Message}"); }
        }
        // After the loop, so that it does not matter whether the model or the components come
        // first. Fields are filled later still, so a center written in the file replaces the
        // fitted one.
        if (node["model"] != null) FitBoxes(made);
    }

    /// <summary>A box that stands beside a model and has no size of its own goes round the model's parts.</summary>
    static void FitBoxes(SceneObject o)
    {
        foreach (var box in o.Components.OfType<BoxCollider>())
            if (!box.IsWritten("size") && o.MeshBounds() is { IsEmpty: false } parts) (box.Center, box.Size) = (parts.Center, parts.Size);
    }

    static SceneObject Make(SceneObject parent, DataNode node, string name)
    {
        SceneObject original = null;
        if (node["template"] is { } template)
        {
            original = Templates.Find(template.Text);
            // A missing or refused template leaves a bare object, which still takes the other
            // entries.
            if (!original) template.Report($"there is no template \"{template}\"");
            else if (!ObjectLimits.AllowCopy(template, parent, original)) original = null;
        }
        var made = original ? original.CopyUnplaced() : SceneObject.Unplaced(name);
        // The file's own name wins over the template's and over the one handed in.
        if (node["name"] is { Text: not null } given) made.Name = given.Text;
        return made;
    }

    void Apply(SceneObject o, string key, DataNode value)
    {
        switch (key)
        {
            // Dealt with in AddHere and Make before this loop; listed so that they are not
            // reported as unknown.
            case "name" or "template" or "part": break;
            case "model" or "look": ApplyModel(o, key, value); break;
            case "active": o.SetActive(ValueReader.Read(value, true)); break;
            case "static": o.IsStatic = ValueReader.Read(value, false); break;
            case "tag": o.Tag = ValueReader.Read(value, ""); break;
            case "layer":
                if (Layers.Number(value.Text) is >= 0 and int layer) o.Layer = layer;
                else value.Report($"there is no layer \"{value}\"");
                break;
            case "position": o.LocalPosition = ValueReader.Read(value, Vector3.Zero); break;
            case "rotation": o.LocalEulerAngles = ValueReader.Read(value, Vector3.Zero); break;
            case "scale": o.LocalScale = ValueReader.Read(value, Vector3.One); break;
            case "rect": SetRect(o, value); break;
            case "components": AddComponents(o, value); break;
            case "children": AddChildren(o, value); break;
            // Waits for SetFields, when the components it names are attached and have their own
            // fields.
            case "set": overrides.Add((o, value)); break;
            default: value.Report($"objects have no entry \"{key}\""); break;
        }
    }

    /// <summary>Its parts below the object, or only its look for the parts that are there.</summary>
    static void ApplyModel(SceneObject o, string key, DataNode value)
    {
        var model = (Model)Resources.Find(typeof(Model), value.Text);
        if (!model)
        {
            // A damaged file is not the same as a missing one, so it is not reported as missing
            // here.
            if (!Resources.IsDamaged(typeof(Model), value.Text)) value.Report($"there is no model \"{value}\"");
        }
        else if (key == "model")
        {
            // Room is taken for all parts at once: the model comes whole or not at all.
            if (ObjectLimits.HasRoomFor(value, model.Parts.Length)) model.AddTo(o);
        }
        else if (!model.Dress(o)) value.Report("only what has a model can have another look");
    }

    /// <summary>"Fill", or [TopLeft, x, y, width, height], or the rectangle's fields.</summary>
    static void SetRect(SceneObject o, DataNode value)
    {
        // A copy of a template may bring its rectangle along. That one is changed, and what the
        // file leaves out keeps its value.
        var rect = o.UiRect;
        if (!rect) o.AttachQuietly(rect = new UiRect());
        if (value.Fields != null) { ValueReader.Fill(rect, value, o); return; }
        float Number(int index) => ValueReader.Read(value.Items[index], 0f);
        rect.Anchor = ValueReader.Read(value.Items == null ? value : value.Items[0], Anchor.Center);
        // [TopLeft, 10, 20] sets anchor and position and leaves the size alone; two more numbers
        // set the size as well.
        if (value.Items is { Count: >= 3 }) rect.AnchoredPosition = new(Number(1), Number(2));
        if (value.Items is { Count: >= 5 }) rect.SizeDelta = new(Number(3), Number(4));
    }

    void AddComponents(SceneObject o, DataNode list)
    {
        if (list.Items == null) { list.Report("this should be a list of components"); return; }
        foreach (var entry in list.Items)
        {
            // A bare "- Name" gets an empty text as its fields, which SetFields takes as nothing
            // to fill, while faults still point to this line.
            if (entry.Text != null) AddComponent(o, entry.Text, entry.With(""));
            else if (entry.Fields == null) entry.Report("a component is written as \"- Name: {field: value}\"");
            else foreach (var (name, fields) in entry.Fields) AddComponent(o, name, fields);
        }
    }

    void AddComponent(SceneObject o, string name, DataNode fields)
    {
        if (ComponentTypes.Find(name) is not { } type) { fields.Report($"there is no component \"{name}\""); return; }
        var made = (Component)Activator.CreateInstance(type);
        made.source = fields;
        // Attached at once, before any field is set, so that references from elsewhere in the file
        // can find it.
        o.AttachQuietly(made);
        components.Add((made, fields, o));
    }

    void SetFields()
    {
        var outer = ScenePath.Roots;        // a template may be read for the first time in the middle of a scene
        ScenePath.Roots = roots;
        // Keeps the depth above 0 while fields are set. A template read now would otherwise reset
        // the count of this file.
        ObjectLimits.Depth++;
        try
        {
            foreach (var (component, fields, from) in components)
                if (fields.Text != "") ValueReader.Fill(component, fields, from);
            // After the components' own fields, so that "set" has the last word.
            foreach (var (instance, set) in overrides) Override(instance, set);
        }
        finally
        {
            ObjectLimits.Depth--;
            ScenePath.Roots = outer;
        }
        // Partners may stand further down in the list or come from a template, so they are looked
        // for only when everything is attached.
        foreach (var (component, place, _) in components) ReportMissingPartners(component, place);
        // Checks see the final values, overrides included.
        foreach (var (component, place, _) in components)
            if (component is IChecksItsData checking) checking.Check(place);
        foreach (var root in roots) root.TellDataApplied();
    }

    static void ReportMissingPartners(Component component, DataNode place)
    {
        foreach (var partner in ComponentTypes.PartnersOf(component.GetType()))
            if (!component.Object.Get(partner)) place.Report($"{component.GetType().Name} needs a {partner.Name} on the same object");
    }

    /// <summary>"Inner part/Component.field: value"</summary>
    static void Override(SceneObject instance, DataNode set)
    {
        if (set.Fields == null) { set.Report("this should be fields such as \"Component.field: value\""); return; }
        foreach (var (key, value) in set.Fields)
        {
            // In "a/Door.speed" the dot is at 6 and the slash at 1, which gives path "a",
            // component "Door" and field "speed". Without a slash it is -1 and the component is
            // sought on the instance itself. Without a dot both are usually -1, and the key is
            // reported.
            int dot = key.LastIndexOf('.'), slash = key.LastIndexOf('/', Math.Max(0, dot));
            if (dot <= slash) { value.Report($"\"{key}\" should be \"Component.field\" or \"path/Component.field\""); continue; }
            var part = slash < 0 ? instance : ScenePath.Find(instance, key[..slash]);
            string name = key[(slash + 1)..dot];
            var type = ComponentTypes.Find(name);
            var component = part && type != null ? part.Get(type) : null;
            if (component) ValueReader.SetField(component, key[(dot + 1)..], value, instance);
            else if (!part) value.Report($"there is no part \"{key[..slash]}\" here");
            else value.Report(type == null ? $"there is no component \"{name}\"" : $"{part.Path} has no {name}");
        }
    }
}

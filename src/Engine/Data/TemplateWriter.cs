/*
 * Turns a tree of objects into indented template text. Write() clears the shared builder and
 * starts at the root; the private Write appends one object and calls itself for its children. Of a
 * component only the wanted ones are kept, and of these only the fields whose values differ from
 * those of a new one. TextOf chooses the notation of a value, going back through Fields or itself
 * for what is nested, and PathTo turns references into paths relative to the object that holds
 * them.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using System.Text;

namespace Pellan.Engine;

/// <summary>
/// Writes an object and all below it as the text of a template, with the components that are wanted.
/// Meshes and materials that no file holds are written out in place.
/// </summary>
public sealed class TemplateWriter(SceneObject root, Predicate<Component> isWanted)
{
    readonly StringBuilder text = new();

    public string Write()
    {
        text.Clear();
        Write(root, "");
        return text.ToString();
    }

    void Write(SceneObject o, string indent)
    {
        void Line(string line) => text.Append(indent).Append(line).Append('\n');

        // No indent here: the caller has already written it with the "- " of the list entry. The
        // other lines get two blanks more than that entry and so align with "name".
        text.Append($"name: {Quoted(o.Name)}\n");
        if (!o.ActiveSelf) Line("active: false");
        if (o.IsStatic) Line("static: true");
        if (o.Layer != 0) Line($"layer: {Layers.Name(o.Layer)}");
        // Position and rotation of the root are left out, so the text says nothing of where it
        // stands; its scale is kept.
        if (o != root && o.LocalPosition != Vector3.Zero) Line($"position: {TextOf(o.LocalPosition, o)}");
        if (o != root && !o.LocalRotation.IsIdentity) Line($"rotation: {TextOf(o.LocalEulerAngles, o)}");
        if (o.LocalScale != Vector3.One) Line($"scale: {TextOf(o.LocalScale, o)}");
        var components = o.Components.Where(x => isWanted(x)).ToList();
        if (components.Count > 0) Line("components:");
        foreach (var c in components) Line($"- {c.GetType().Name}: {Fields(c, Activator.CreateInstance(c.GetType()), o)}");
        if (o.Children.Count > 0) Line("children:");
        foreach (var child in o.Children)
        {
            text.Append(indent).Append("- ");
            Write(child, indent + "  ");
        }
    }

    /// <summary>Those in which it differs from a new one.</summary>
    string Fields(object of, object fresh, SceneObject holder)
    {
        // Equals compares arrays and ordinary lists by reference, so one that each new object
        // makes for itself is written even if its entries are the same. Names get a small first
        // letter: FieldOfView becomes fieldOfView.
        var written =
            from field in StoredType.Of(of.GetType()).Fields
            let value = field.Get(of)
            where !Equals(value, Default(field, fresh))
            select $"{char.ToLowerInvariant(field.Name[0])}{field.Name[1..]}: {TextOf(value, holder)}";
        return $"{{{string.Join(", ", written)}}}";
    }

    /// <summary>Meshes are always written: a collider that stands on no object yet cannot be asked for its own.</summary>
    static object Default(StoredField field, object fresh) => field.Type == typeof(Mesh) ? null : field.Get(fresh);

    /// <summary>
    /// The order of the cases matters. Null and destroyed objects must go first, a resource with a
    /// name must come before Mesh and Material, which would write it out in full, and a string
    /// before IEnumerable, as it is also a list of characters.
    /// </summary>
    string TextOf(object value, SceneObject holder) => value switch
    {
        null or EngineObject when !(value as EngineObject) => "null",
        SceneObject other => PathTo(other, holder),
        Component other => PathTo(other.Object, holder),
        EngineObject resource when Resources.NameOf(resource) is { } name => Quoted(name),
        Mesh mesh => Quoted(PackedMesh.Write(mesh)),
        Material material => Fields(material, new Material(Shader.Standard), holder),
        EngineObject named => Quoted(named.Name),
        string words => Quoted(words),
        bool yes => yes ? "true" : "false",
        Vector2 v => TextOf(new[] { v.X, v.Y }, holder),
        Vector3 v => TextOf(new[] { v.X, v.Y, v.Z }, holder),
        Color c => TextOf(new[] { c.R, c.G, c.B, c.A }, holder),
        IFormattable number => number.ToString(null, CultureInfo.InvariantCulture),
        IEnumerable list => $"[{string.Join(", ", list.Cast<object>().Select(x => TextOf(x, holder)))}]",
        _ => Fields(value, Activator.CreateInstance(value.GetType()), holder),
    };

    /// <summary>
    /// Climbs from the holder to the root, then goes down to the target. With A and B below the
    /// root, A refers to B as './../B'. The holder must be the root or below it, or the climb would
    /// miss its end.
    /// </summary>
    string PathTo(SceneObject target, SceneObject holder)
    {
        if (target != root && !target.IsBelow(root))
            throw new InvalidOperationException($"{holder.Path} needs {target.Path}, which is outside");
        List<string> steps = ["."];
        for (var at = holder; at != root; at = at.Parent) steps.Add("..");
        int top = steps.Count;
        // Inserting at the same index while climbing puts the topmost name first.
        for (var at = target; at != root; at = at.Parent) steps.Insert(top, at.Name);
        return Quoted(string.Join('/', steps));
    }

    static string Quoted(string words) => $"'{words.Replace("'", "''")}'";
}

/*
 * Converts nodes of a data file to typed values and stores them in fields. Fill goes through the
 * named fields, SetField looks each one up, and Read converts its node and refuses numbers that
 * are not finite. ReadAny chooses between lists, resources written in place, vectors, records and
 * plain texts, and calls Fill or Read again for what is nested. A fault is reported at its node
 * and the remaining fields are still read.
 */
using System.Globalization;
using System.Numerics;

namespace Pellan.Engine;

/// <summary>Turns what a data file says into values of fields. What is wrong is reported with its place and leaves the default.</summary>
static class ValueReader
{
    /// <summary>
    /// Starts with the simplest types; Parse adds a converter for each further type when it first
    /// meets one. The invariant culture keeps "0.5" the same number on every machine.
    /// </summary>
    static readonly Dictionary<Type, Func<string, object>> parsers = new()
    {
        [typeof(string)] = x => x,
        [typeof(bool)] = x => bool.Parse(x),
        [typeof(int)] = x => int.Parse(x, CultureInfo.InvariantCulture),
        [typeof(float)] = x => float.Parse(x, CultureInfo.InvariantCulture),
    };

    /// <summary>Sets the named fields of a component or record. Paths in them start at the given object.</summary>
    public static void Fill(object target, DataNode fields, SceneObject from)
    {
        // A null node changes nothing and is not reported, unlike a text or a list.
        if (fields.IsNull) return;
        if (fields.Fields == null) { fields.Report($"{target.GetType().Name} needs named fields, not {fields}"); return; }
        foreach (var (name, value) in fields.Fields) SetField(target, name, value, from);
    }

    public static void SetField(object target, string name, DataNode node, SceneObject from)
    {
        var field = StoredType.Of(target.GetType()).Find(name);
        if (field == null) { node.Report($"{target.GetType().Name} has no field \"{name}\""); return; }
        // Converters throw on malformed text, as int.Parse does on "abc". Caught here, that costs
        // one field and not the whole component.
        try
        {
            // Only a record hands over its present value, so that naming one of its fields keeps
            // the others. Set is needed even then: of a struct, Get gives a boxed copy, and only
            // that has been filled.
            object known = field.Kind == DataKind.Record ? field.Get(target) : null;
            if (Read(field.Type, node, from, known, out object value)) field.Set(target, value);
        }
        catch (Exception e) { node.Report($"{target.GetType().Name}.{name}: {e.Message}"); }
    }

    /// <summary>False after a report. A record that is there already keeps the fields that are not named.</summary>
    public static bool Read(Type type, DataNode node, SceneObject from, object present, out object value)
    {
        // The test follows the conversion because float.Parse accepts "NaN" and makes infinity of
        // "1e50". After a refusal the out value still holds the refused number, so callers must
        // heed the result.
        if (!ReadAny(type, node, from, present, out value)) return false;
        if (IsFinite(value)) return true;
        node.Report("only finite numbers can stand here");
        return false;
    }

    /// <summary>
    /// Shorter vectors are padded with zeros, which are finite, and tested as a Vector4. Lists and
    /// records pass here because their entries and fields have each gone through Read themselves.
    /// </summary>
    static bool IsFinite(object value) => value switch
    {
        float x => float.IsFinite(x),
        double x => double.IsFinite(x),
        Vector2 v => IsFinite(new Vector4(v, 0, 0)),
        Vector3 v => IsFinite(new Vector4(v, 0)),
        Vector4 v => Vector4.AllWhereAllBitsSet(Vector4.IsFinite(v)),
        Quaternion q => IsFinite(q.AsVector4()),
        Color c => IsFinite(new Vector4(c.R, c.G, c.B, c.A)),
        _ => true,
    };

    static bool ReadAny(Type type, DataNode node, SceneObject from, object present, out object value)
    {
        value = null;
        type = Nullable.GetUnderlyingType(type) ?? type;
        var kind = DataKinds.Of(type);
        // Null is a valid value for a class and clears the field, but a value type has none and
        // gets a report. A list goes on to ReadList, which makes an empty one.
        if (node.IsNull && kind != DataKind.List && type != typeof(string))
        {
            if (!type.IsValueType) return true;
            node.Report($"a {type.Name} is missing here");
            return false;
        }
        if (kind == DataKind.List) return ReadList(type, node, from, out value);
        // Must come before the lookup by name below, which would take a packed mesh for the name
        // of a resource.
        if (ReadInPlace(type, node, out value)) return true;
        if (node.Text == null)
        {
            if (node.Items != null && VectorOf(type, node, out value)) return true;
            // Named fields suit only records and value types; a list that was no fitting vector
            // also ends here.
            if (node.Fields == null || kind != DataKind.Record && !type.IsValueType)
            {
                node.Report($"this should be a {type.Name}, not {node}");
                return false;
            }
            // Faults inside the record are reported by Fill, yet the result is true, so its good
            // fields are kept.
            value = present ?? Activator.CreateInstance(type);
            Fill(value, node, from);
            return true;
        }
        value = kind switch
        {
            DataKind.Reference => ScenePath.Reference(type, node.Text, from),
            DataKind.Call => ScenePath.Operation(node, from),
            _ when typeof(EngineObject).IsAssignableFrom(type) => Resources.Find(type, node.Text),
            _ => Parse(type, node.Text),
        };
        // A resource known to be damaged gets no report here, but still counts as not read.
        if (value == null && !Resources.IsDamaged(type, node.Text))
            node.Report($"there is no {(kind == DataKind.Call ? "operation" : type.Name)} \"{node.Text}\"");
        return value != null;
    }

    /// <summary>Resources that were made by code have no name to be found by: they stand where they are used.</summary>
    static bool ReadInPlace(Type type, DataNode node, out object value)
    {
        value = null;
        if (type == typeof(Mesh) && PackedMesh.Is(node.Text)) value = PackedMesh.Read(node.Text);
        else if (type == typeof(Material) && node.Fields != null) value = MaterialFile.Read("", node);
        else if (type == typeof(Texture) && node.Text is ['#', ..]) value = Texture.OfColor(Color.Parse(node.Text));
        return value != null;
    }

    /// <summary>A single entry needs no brackets.</summary>
    static bool ReadList(Type type, DataNode node, SceneObject from, out object value)
    {
        var entryType = DataKinds.EntryType(type);
        // A null gives no entries, a single node a list of one.
        var nodes = node.Items ?? (node.IsNull ? [] : [node]);
        var entries = Array.CreateInstance(entryType, nodes.Count);
        // An entry that Read refuses leaves null or zero in its place, so the others keep their
        // index. One that throws ends the whole list, and SetField reports it.
        for (int i = 0; i < nodes.Count; i++)
            if (Read(entryType, nodes[i], from, null, out object entry)) entries.SetValue(entry, i);
        // As entries is typed as Array, it is passed as one constructor argument and not spread
        // out; a type that is no array needs a constructor that takes it.
        value = type.IsArray ? entries : Activator.CreateInstance(type, entries);
        return true;
    }

    public static object Parse(Type type, string text)
    {
        if (parsers.TryGetValue(type, out var parse)) return parse(text);
        // TryParse minds upper and lower case, and also accepts a number, even one that no member
        // has.
        if (type.IsEnum) parse = x => Enum.TryParse(type, x, out object value) ? value : throw NoMember(type, x);
        else if (type == typeof(Vector3)) parse = x => new Vector3(float.Parse(x, CultureInfo.InvariantCulture));
        else if (type == typeof(Vector2)) parse = x => new Vector2(float.Parse(x, CultureInfo.InvariantCulture));
        else if (DataKinds.IsParsable(type))
            parse = typeof(ValueReader).GetMethod(nameof(ParseAs)).MakeGenericMethod(type).CreateDelegate<Func<string, object>>();
        else throw new FormatException($"a {type.Name} cannot be written as a text");
        parsers[type] = parse;
        return parse(text);
    }

    static FormatException NoMember(Type enumeration, string name) => new($"the enumeration {enumeration.Name} has no \"{name}\"");

    /// <summary>
    /// Must stay public, since GetMethod with a name alone finds only public methods. Returning
    /// object boxes the value, so one delegate type serves all.
    /// </summary>
    public static object ParseAs<T>(string text) where T : IParsable<T> => T.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>Vectors, rotations and colors may be written as lists of numbers. Three numbers for a rotation are degrees.</summary>
    static bool VectorOf(Type type, DataNode node, out object value)
    {
        value = null;
        int count = node.Items.Count;
        // Keeps the count within the four places of the span. False gives no report here; ReadAny
        // makes it.
        if (count is < 2 or > 4) return false;
        Span<float> x = stackalloc float[4];
        for (int i = 0; i < count; i++)
            if (!float.TryParse(node.Items[i].Text, CultureInfo.InvariantCulture, out x[i])) return false;
        // Type and count must fit together: three numbers for a Vector2 leave null, which means
        // false. A color of three gets an alpha of 1.
        if (type == typeof(Vector2) && count == 2) value = new Vector2(x[0], x[1]);
        else if (type == typeof(Vector3) && count == 3) value = new Vector3(x[0], x[1], x[2]);
        else if (type == typeof(Vector4) && count == 4) value = new Vector4(x[0], x[1], x[2], x[3]);
        else if (type == typeof(Quaternion) && count == 3) value = Maths.Euler(x[0], x[1], x[2]);
        else if (type == typeof(Quaternion) && count == 4) value = new Quaternion(x[0], x[1], x[2], x[3]);
        else if (type == typeof(Color) && count >= 3) value = new Color(x[0], x[1], x[2], count == 4 ? x[3] : 1);
        return value != null;
    }

    /// <summary>
    /// For single values outside of Fill: no object is given, so there is none for paths to start
    /// at, and exceptions are caught here because SetField is not involved.
    /// </summary>
    public static T Read<T>(DataNode node, T otherwise)
    {
        if (node == null) return otherwise;
        try { return Read(typeof(T), node, null, null, out object value) ? (T)value : otherwise; }
        catch (Exception e) { node.Report(e.Message); }
        return otherwise;
    }
}

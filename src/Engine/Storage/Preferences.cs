using System.Globalization;
using System.Text.Json;

namespace Pellan.Engine;

/// <summary>The stored settings by key. Reads come from memory; changes reach the file within a second.</summary>
public static class Preferences
{
    const string file = "settings.json";

    static readonly Dictionary<string, object> values = Load();
    static bool changed;
    static double saveAfter;

    static Preferences() => AppDomain.CurrentDomain.ProcessExit += static (_, _) => Save();

    /// <summary>The default when the key is missing or holds another type.</summary>
    public static int Get(string key, int otherwise) => Find(key, otherwise);
    public static float Get(string key, float otherwise) => Find(key, otherwise);
    public static string Get(string key, string otherwise) => Find(key, otherwise);

    public static void Set(string key, int value) => Store(key, value);
    public static void Set(string key, string value) => Store(key, value ?? "");

    public static void Set(string key, float value)
    {
        if (float.IsFinite(value)) Store(key, value);
        else Log.Error($"The setting \"{key}\" cannot be {value}");
    }

    /// <summary>Whether there is a value of any type, an empty text included.</summary>
    public static bool Has(string key) => values.ContainsKey(key);

    public static void Delete(string key) => changed |= values.Remove(key);

    /// <summary>As before the first start.</summary>
    internal static void DeleteAll()
    {
        changed |= values.Count > 0;
        values.Clear();
    }

    internal static void SaveChanges()
    {
        if (!changed || Time.Real < saveAfter) return;
        saveAfter = Time.Real + 1;
        Save();
    }

    static T Find<T>(string key, T otherwise) => values.TryGetValue(key, out object value) && value is T known ? known : otherwise;

    static void Store<T>(string key, T value)
    {
        if (values.TryGetValue(key, out object old) && old is T same && EqualityComparer<T>.Default.Equals(same, value)) return;
        values[key] = value;
        changed = true;
    }

    static void Save()
    {
        if (!changed) return;
        changed = false;
        var buffer = new MemoryStream();
        using (var writer = new Utf8JsonWriter(buffer, new JsonWriterOptions { Indented = true }))
        {
            writer.WriteStartObject();
            foreach (var (key, value) in values)
            {
                writer.WritePropertyName(key);
                if (value is float number) writer.WriteRawValue(TextOf(number));
                else if (value is int integer) writer.WriteNumberValue(integer);
                else writer.WriteStringValue((string)value);
            }
            writer.WriteEndObject();
        }
        Storage.Write(file, buffer.ToArray());
    }

    /// <summary>Always with a point or an exponent: that tells numbers from integers.</summary>
    static string TextOf(float number)
    {
        string text = number.ToString("R", CultureInfo.InvariantCulture);
        return text.AsSpan().ContainsAny('.', 'E') ? text : text + ".0";
    }

    static Dictionary<string, object> Load()
    {
        var read = new Dictionary<string, object>();
        string text = Storage.ReadText(file);
        if (text == null) return read;
        try
        {
            using var document = JsonDocument.Parse(text);
            foreach (var entry in document.RootElement.EnumerateObject())
            {
                if (ValueOf(entry.Value) is { } value) read[entry.Name] = value;
                else Log.Error($"{file}: \"{entry.Name}\" cannot be {entry.Value.GetRawText()}");
            }
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            Log.Warning($"The settings are damaged and start anew; the old file stays as damaged-{file}: {e.Message}");
            Storage.Write("damaged-" + file, text);
            read.Clear();
        }
        return read;
    }

    /// <summary>Null for what no setting can hold. Whoever edits the file by hand may write true for 1.</summary>
    static object ValueOf(JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.String => value.GetString(),
        JsonValueKind.True => 1,
        JsonValueKind.False => 0,
        JsonValueKind.Number when value.TryGetInt32(out int whole) => whole,
        JsonValueKind.Number when value.TryGetSingle(out float number) && float.IsFinite(number) => number,
        _ => null,
    };
}

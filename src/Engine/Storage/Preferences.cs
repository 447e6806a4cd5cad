using System.Globalization;
using System.Text.Json;

namespace Pellan.Engine;

/// <summary>
/// The stored settings by key. Reads come from memory; changes reach the file within a second. Two games may run at once, so each writes
/// only the keys that it has changed.
/// </summary>
public static class Preferences
{
    const string file = "settings.json";
    const int FailuresToTell = 3;       // one or two come from another program that has the file just then

    static readonly Dictionary<string, object> values = Read(ReadFile(), reports: true) ?? [];
    static readonly HashSet<string> unsaved = [];
    static double saveAfter;
    static int failures;                // since the last success

    static Preferences() => Storage.Closing += static () =>
    {
        for (int i = 0; i < 20 && !Save(); i++) Thread.Sleep(50);
    };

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

    public static void Delete(string key)
    {
        if (values.Remove(key)) unsaved.Add(key);
    }

    /// <summary>As before the first start.</summary>
    internal static void DeleteAll()
    {
        foreach (string key in values.Keys) Delete(key);
    }

    internal static void SaveChanges()
    {
        if (unsaved.Count == 0 || Time.Real < saveAfter) return;
        saveAfter = Time.Real + 1;
        Save();
    }

    /// <summary>False when the file cannot be had just now: all changes wait for the next attempt.</summary>
    internal static bool Save()
    {
        if (unsaved.Count == 0) return true;
        try
        {
            Storage.Change(file, WithChanges);
            unsaved.Clear();
            failures = 0;
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            if (++failures == FailuresToTell) Log.Error($"The settings cannot be saved: {e.Message}");
            return false;
        }
    }

    static T Find<T>(string key, T otherwise) => values.TryGetValue(key, out object value) && value is T known ? known : otherwise;

    static void Store<T>(string key, T value)
    {
        if (values.TryGetValue(key, out object old) && old is T same && EqualityComparer<T>.Default.Equals(same, value)) return;
        values[key] = value;
        unsaved.Add(key);
    }

    /// <summary>Another program may have the file at the start: what is not read then would be written over later.</summary>
    static string ReadFile()
    {
        string text = Storage.ReadText(file);
        if (text != null || !Storage.Exists(file)) return text;
        Thread.Sleep(1000);
        return Storage.ReadText(file);
    }

    static byte[] WithChanges(string text)
    {
        var stored = Read(text, reports: false) ?? new(values);
        foreach (string key in unsaved)
        {
            if (values.TryGetValue(key, out object value)) stored[key] = value;
            else stored.Remove(key);
        }
        return TextOf(stored);
    }

    static byte[] TextOf(Dictionary<string, object> settings)
    {
        var buffer = new MemoryStream();
        using (var writer = new Utf8JsonWriter(buffer, new JsonWriterOptions { Indented = true }))
        {
            writer.WriteStartObject();
            foreach (var (key, value) in settings)
            {
                writer.WritePropertyName(key);
                if (value is float number) writer.WriteRawValue(TextOf(number));
                else if (value is int integer) writer.WriteNumberValue(integer);
                else writer.WriteStringValue((string)value);
            }
            writer.WriteEndObject();
        }
        return buffer.ToArray();
    }

    /// <summary>Always with a point or an exponent: that tells numbers from integers.</summary>
    static string TextOf(float number)
    {
        string text = number.ToString("R", CultureInfo.InvariantCulture);
        return text.AsSpan().ContainsAny('.', 'E') ? text : text + ".0";
    }

    /// <summary>Null when there is no text, or a damaged one. What no setting can hold is left out.</summary>
    static Dictionary<string, object> Read(string text, bool reports)
    {
        if (text == null) return null;
        try
        {
            var read = new Dictionary<string, object>();
            using var document = JsonDocument.Parse(text);
            foreach (var entry in document.RootElement.EnumerateObject())
            {
                if (ValueOf(entry.Value) is { } value) read[entry.Name] = value;
                else if (reports) Log.Error($"{file}: \"{entry.Name}\" cannot be {entry.Value.GetRawText()}");
            }
            return read;
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            Log.Warning($"The settings are damaged and are written anew; the old file stays as damaged-{file}: {e.Message}");
            Storage.Write("damaged-" + file, text);
            return null;
        }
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

using System.Text.Json;
using System.Text.Json.Serialization;

namespace VortaRun.Engine;

/// <summary>The program's named numbers and texts, kept from one run to the next.</summary>
public sealed class Preferences
{
    private static readonly JsonSerializerOptions Format = new()
    {
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        RespectNullableAnnotations = true,
    };

    private readonly SafeFile file;
    private readonly Dictionary<string, object> entries = [];
    private bool changed;
    private bool isHeld;

    /// <summary>Reads the entries stored in the folder.</summary>
    public Preferences(string folder)
    {
        file = new SafeFile(Path.Combine(folder, "preferences.json"));
        var stored = file.Read(Parse, out var recovery);
        Recovery = recovery;
        stored?.AddTo(entries);
    }

    /// <summary>Tells whether stored entries had to be recovered or were lost, so that the player can be told.</summary>
    public FileRecovery Recovery { get; }

    /// <summary>The whole number under the name; the default when there is none.</summary>
    public int GetInt(string name, int missing = 0) => Get(name, missing);

    /// <summary>The fraction under the name; the default when there is none.</summary>
    public float GetFloat(string name, float missing = 0) => Get(name, missing);

    /// <summary>The text under the name; the default when there is none.</summary>
    public string GetText(string name, string missing = "") => Get(name, missing);

    /// <summary>Stores a whole number in place of whatever the name held.</summary>
    public void SetInt(string name, int value) => Set(name, value);

    /// <summary>Stores a fraction in place of whatever the name held.</summary>
    public void SetFloat(string name, float value) => Set(name, value);

    /// <summary>Stores a text in place of whatever the name held.</summary>
    public void SetText(string name, string value) => Set(name, value);

    /// <summary>Tells whether the name holds a value of any type.</summary>
    public bool Has(string name) => entries.ContainsKey(name);

    /// <summary>Removes the entry.</summary>
    public void Delete(string name) => changed |= entries.Remove(name);

    /// <summary>Removes every entry.</summary>
    public void DeleteAll()
    {
        changed |= entries.Count > 0;
        entries.Clear();
    }

    /// <summary>Makes all changes durable; false when the disk refused them, and the next flush tries again.</summary>
    public bool Flush()
    {
        if (!changed || isHeld)
        {
            return true;
        }
        try
        {
            file.Write(JsonSerializer.SerializeToUtf8Bytes(StoredEntries.From(entries), Format));
            changed = false;
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Exception(error, "saving the preferences");
            return false;
        }
    }

    /// <summary>Makes changes that belong together durable in one step; what is flushed on the way waits for the end.</summary>
    public bool FlushTogether(Action change)
    {
        isHeld = true;
        try
        {
            change();
        }
        finally
        {
            isHeld = false;
        }
        return Flush();
    }

    private static StoredEntries Parse(byte[] content) =>
        JsonSerializer.Deserialize<StoredEntries>(content, Format) ?? throw new JsonException("No entries.");

    private T Get<T>(string name, T missing) => entries.TryGetValue(name, out var value) && value is T typed ? typed : missing;

    private void Set<T>(string name, T value) where T : notnull
    {
        if (entries.TryGetValue(name, out var old) && value.Equals(old))
        {
            return;
        }
        entries[name] = value;
        changed = true;
    }

    private sealed record StoredEntries(
        [property: JsonRequired] Dictionary<string, int> Numbers,
        [property: JsonRequired] Dictionary<string, float> Fractions,
        [property: JsonRequired] Dictionary<string, string> Texts)
    {
        public static StoredEntries From(Dictionary<string, object> entries) =>
            new(Select<int>(entries), Select<float>(entries), Select<string>(entries));

        public void AddTo(Dictionary<string, object> entries)
        {
            foreach (var (name, value) in Numbers) entries[name] = value;
            foreach (var (name, value) in Fractions) entries[name] = value;
            foreach (var (name, value) in Texts) entries[name] = value;
        }

        private static Dictionary<string, T> Select<T>(Dictionary<string, object> entries) =>
            entries.Where(entry => entry.Value is T).ToDictionary(entry => entry.Key, entry => (T)entry.Value);
    }
}

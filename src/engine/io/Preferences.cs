using System.Text.Json;
using System.Text.Json.Serialization;

namespace VortaRun.Engine;

/// <summary>
/// The program's named numbers and texts, kept from one run to the next. All changes reach the disk together, between two
/// frames and soon after the first: whoever changes things that belong together in one frame need do nothing else.
/// </summary>
public sealed class Preferences
{
    private const double LongestWait = 2;

    private static readonly JsonSerializerOptions Format = new()
    {
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        RespectNullableAnnotations = true,
    };

    private readonly SafeFile file;
    private readonly Dictionary<string, object> entries = [];
    private bool changed;
    private double? untilWrite;
    private Task<bool>? write;

    /// <summary>What follows the next write, and what follows the one that goes on.</summary>
    private List<Action<bool>> following = [], followingNow = [];

    /// <summary>Reads the entries stored in the folder.</summary>
    public Preferences(string folder)
    {
        file = new SafeFile(PathIn(folder));
        var stored = file.Read(Parse, out var recovery);
        Recovery = recovery;
        stored?.AddTo(entries);
    }

    /// <summary>Whether a folder holds stored entries.</summary>
    public static bool AreIn(string folder) => File.Exists(PathIn(folder));

    /// <summary>Raised before each write: what waits elsewhere goes along.</summary>
    public GameEvent Writing { get; } = new();

    /// <summary>Tells whether stored entries had to be recovered or were lost, so that the player can be told.</summary>
    public FileRecovery Recovery { get; }

    /// <summary>Whether the disk refused the latest write.</summary>
    public bool IsRefused { get; private set; }

    /// <summary>While set, nothing is written just because time passes.</summary>
    public bool IsHeld { get; set; }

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
    public void Delete(string name)
    {
        if (entries.Remove(name))
        {
            NoteChange();
        }
    }

    /// <summary>Removes every entry.</summary>
    public void DeleteAll()
    {
        entries.Clear();
        NoteChange();
    }

    /// <summary>Something has changed here, or where <see cref="Writing"/> fetches it: it is written soon.</summary>
    public void NoteChange()
    {
        changed = true;
        untilWrite ??= LongestWait;
    }

    /// <summary>
    /// Writes all changes now, for whoever is about to tell the world outside that they are safe; false when the disk refused
    /// them, and they are tried again.
    /// </summary>
    public bool Flush()
    {
        SafeFile.FinishWrites();
        EndWrite();
        BeginWrite();
        EndWrite();
        return !IsRefused;
    }

    /// <summary>
    /// Writes all changes and then goes on, told whether the disk has taken them; during a race, which can't wait for it, that is a
    /// little later.
    /// </summary>
    public void FlushBefore(Action<bool> next)
    {
        if (SafeFile.IsWrittenBeside)
        {
            following.Add(next);
            NoteChange();
            untilWrite = 0;
        }
        else
        {
            next(Flush());
        }
    }

    /// <summary>Lets time pass between two frames, and writes what has waited long enough.</summary>
    internal void Advance(double seconds)
    {
        if (write is null && untilWrite is not null && !IsHeld)
        {
            untilWrite -= seconds;
            if (untilWrite <= GameTime.Tolerance)
            {
                BeginWrite();
            }
        }
        if (write is { IsCompleted: true })
        {
            EndWrite();
        }
    }

    private void BeginWrite()
    {
        Writing.Fire();
        if (changed)
        {
            write = file.TryWrite(JsonSerializer.SerializeToUtf8Bytes(StoredEntries.From(entries), Format));
            changed = false;
            untilWrite = null;
            (following, followingNow) = ([], following);
        }
    }

    /// <summary>Waits for the write that goes on, if any; what the disk has refused is tried again.</summary>
    private void EndWrite()
    {
        if (write is null)
        {
            return;
        }
        IsRefused = !write.Result;
        write = null;
        if (IsRefused)
        {
            changed = true;
            untilWrite = LongestWait;
        }
        var isWritten = !IsRefused;
        followingNow.ForEach(next => GameEngine.Answers.Post(() => next(isWritten)));
        followingNow = [];
    }

    private static string PathIn(string folder) => Path.Combine(folder, "preferences.json");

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
        NoteChange();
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

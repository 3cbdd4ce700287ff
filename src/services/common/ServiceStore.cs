/*
 * Reads one JSON file when constructed and keeps the result, or a fresh object when the read
 * yields none, as a live object that its owner changes in place. Nothing reaches the file until
 * Save is called.
 */
using System.Text.Json;
using VortaRun.Engine;

namespace VortaRun.Services;

/// <summary>What one stand-in remembers from one run to the next.</summary>
internal sealed class ServiceStore<T> where T : class, new()
{
    private static readonly JsonSerializerOptions Format = new() { RespectNullableAnnotations = true };

    private readonly SafeFile file;
    private byte[] written = [];
    private Task<bool>? write;

    public ServiceStore(ServiceEnvironment environment, string name)
    {
        file = new SafeFile(Path.Combine(environment.DataFolder, name + ".json"));
        Content = file.Read(Parse, out _) ?? new T();
    }

    public T Content { get; }

    /// <summary>Writes the content when it has changed.</summary>
    public void Save()
    {
        var content = JsonSerializer.SerializeToUtf8Bytes(Content, Format);
        // A finished write that returned false is tried again even if nothing has changed since.
        // With nothing written yet, the comparison is against an empty array, so the first save
        // writes.
        var isRefused = write is { IsCompleted: true, Result: false };
        if (isRefused || !content.AsSpan().SequenceEqual(written))
        {
            written = content;
            write = file.TryWrite(content);
        }
    }

    private static T Parse(byte[] content) => JsonSerializer.Deserialize<T>(content, Format) ?? throw new JsonException("Nothing stored.");
}

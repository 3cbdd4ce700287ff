using System.Text.Json;
using VortaRun.Engine;

namespace VortaRun.Services;

/// <summary>What one stand-in remembers from one run to the next.</summary>
internal sealed class ServiceStore<T> where T : class, new()
{
    private static readonly JsonSerializerOptions Format = new() { RespectNullableAnnotations = true };

    private readonly SafeFile file;
    private byte[] written = [];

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
        if (content.AsSpan().SequenceEqual(written))
        {
            return;
        }
        try
        {
            file.Write(content);
            written = content;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Exception(error, $"saving {typeof(T).Name}");
        }
    }

    private static T Parse(byte[] content) => JsonSerializer.Deserialize<T>(content, Format) ?? throw new JsonException("Nothing stored.");
}

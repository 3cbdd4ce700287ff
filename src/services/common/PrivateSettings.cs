using System.Text.Json;
using VortaRun.Engine;

namespace VortaRun.Services;

/// <summary>Secrets of real services: the operator gives them by environment or by a file beside the saved game, never with the program.</summary>
public static class PrivateSettings
{
    private const string VariablePrefix = "VORTA_RUN_";
    private const string FileName = "private_settings.json";

    /// <summary>The secret of that name; none when the operator has given none.</summary>
    public static string? Find(string name) =>
        Environment.GetEnvironmentVariable(VariablePrefix + name.ToUpperInvariant()) ?? Read().GetValueOrDefault(name);

    private static Dictionary<string, string> Read()
    {
        var path = Path.Combine(GameEngine.Options.Folders.Data, FileName);
        try
        {
            return File.Exists(path) ? JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(path)) ?? [] : [];
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            // The message of the error may quote the file.
            Log.Error($"{FileName} is unreadable: {error.GetType().Name}");
            return [];
        }
    }
}

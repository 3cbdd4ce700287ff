using System.Globalization;
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Keeps what the player's game reports, one line for each event: when, what, and its values.</summary>
internal static class EventFile
{
    private const string Name = "events.log";
    private const long LargestSize = 4 << 20;

    /// <summary>Adds an event; a disk that takes no more must not stop the game.</summary>
    public static void Write(string name, params IEnumerable<Analytics.EventParam> values)
    {
        var folder = GameEngine.Options.Folders.Logs;
        var cells = values.Select(value => string.Create(CultureInfo.InvariantCulture, $"{value.name}={value.val}"));
        var line = string.Join('\t', [$"{GameEngine.Clock.UtcNow:yyyy-MM-dd HH:mm:ss}", name, .. cells]).ReplaceLineEndings(" ") + "\n";
        SafeFile.InTurn(() => TryAppend(folder, line));
    }

    private static bool TryAppend(string folder, string line)
    {
        var file = new FileInfo(Path.Combine(folder, Name));
        try
        {
            Directory.CreateDirectory(folder);
            if (file is { Exists: true, Length: > LargestSize })
            {
                File.Move(file.FullName, Path.Combine(folder, "previous_" + Name), overwrite: true);
            }

            File.AppendAllText(file.FullName, line);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{Analytics.GetTag()}The event is not in {Name}: {error.Message}");
            return false;
        }
    }
}

using System.Runtime.CompilerServices;

namespace VortaRun.Engine;

/// <summary>How much a log line matters.</summary>
public enum LogLevel
{
    Information,
    Warning,
    Error,
}

/// <summary>One line of the log.</summary>
public readonly record struct LogLine(LogLevel Level, string Text);

/// <summary>
/// The one log of the game; where lines go is the host's choice. A line starts with the name of the file it comes from,
/// "[Loader] ", unless its text brings a tag in brackets of its own.
/// </summary>
public static class Log
{
    private static readonly Lock Gate = new();
    private static readonly PerRun<HashSet<(string Where, string Fault)>> Reported = new(() => []);
    private static Action<LogLine>? sink;

    /// <summary>Sends all further lines to one receiver, or nowhere; lines may come from any thread, one at a time.</summary>
    public static void SetSink(Action<LogLine>? receiver)
    {
        lock (Gate)
        {
            sink = receiver;
        }
    }

    public static void Info(string text, [CallerFilePath] string file = "") => Write(LogLevel.Information, text, file);

    public static void Warning(string text, [CallerFilePath] string file = "") => Write(LogLevel.Warning, text, file);

    public static void Error(string text, [CallerFilePath] string file = "") => Write(LogLevel.Error, text, file);

    /// <summary>Reports a failure that ended only the named item; one that comes again and again is reported once.</summary>
    public static void Exception(Exception exception, string where)
    {
        lock (Gate)
        {
            if (!Reported.Value.Add((where, exception.StackTrace ?? exception.Message)))
            {
                return;
            }
        }
        Write(LogLevel.Error, $"{where}: {exception}", "");
    }

    private static void Write(LogLevel level, string text, string file)
    {
        lock (Gate)
        {
            sink?.Invoke(new LogLine(level, file.Length == 0 || text.StartsWith('[') ? text : $"[{ClassIn(file)}] {text}"));
        }
    }

    /// <summary>"Menu" for "ui/Menu.Back.cs"; the path is written as on the machine that built the game.</summary>
    private static ReadOnlySpan<char> ClassIn(ReadOnlySpan<char> file)
    {
        var name = file[(file.LastIndexOfAny('/', '\\') + 1)..];
        return name[..name.IndexOf('.')];
    }
}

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

/// <summary>The one log of the game; where lines go is the host's choice.</summary>
public static class Log
{
    private static readonly Lock Gate = new();
    private static Action<LogLine>? sink;

    /// <summary>Sends all further lines to one receiver, or nowhere; lines may come from any thread, one at a time.</summary>
    public static void SetSink(Action<LogLine>? receiver)
    {
        lock (Gate)
        {
            sink = receiver;
        }
    }

    public static void Info(string text) => Write(LogLevel.Information, text);

    public static void Warning(string text) => Write(LogLevel.Warning, text);

    public static void Error(string text) => Write(LogLevel.Error, text);

    /// <summary>Reports a failure that ended only the named item.</summary>
    public static void Exception(Exception exception, string where) => Write(LogLevel.Error, $"{where}: {exception}");

    private static void Write(LogLevel level, string text)
    {
        lock (Gate)
        {
            sink?.Invoke(new LogLine(level, text));
        }
    }
}

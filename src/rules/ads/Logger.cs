/*
 * Forwards messages to the engine's log only while the current parameters have logsEnabled set,
 * checked at each call; otherwise warnings and errors are dropped too.
 */
using System.Runtime.CompilerServices;

namespace ZLT.Ads.Internal;

/// <summary>The log of everyday events around advertisements; silent unless the parameters ask for it.</summary>
public static class Logger
{
    /// <summary>
    /// The compiler fills in the caller's path; message is built before the check, even when
    /// nothing is logged.
    /// </summary>
    public static void Log(string message, [CallerFilePath] string file = "")
    {
        if (AdParameters.current.logsEnabled)
        {
            VortaRun.Engine.Log.Info(message, file);
        }
    }

    public static void LogWarning(string message, [CallerFilePath] string file = "")
    {
        if (AdParameters.current.logsEnabled)
        {
            VortaRun.Engine.Log.Warning(message, file);
        }
    }

    public static void LogError(string message, [CallerFilePath] string file = "")
    {
        if (AdParameters.current.logsEnabled)
        {
            VortaRun.Engine.Log.Error(message, file);
        }
    }
}

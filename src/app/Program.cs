using VortaRun.App;
using VortaRun.Desktop;
using VortaRun.Engine;

if (args is [ShaderRun.Option])
{
    ShaderRun.Run();
    return 0;
}

// It is told before anything is disposed of, so the log is still open.
AppDomain.CurrentDomain.UnhandledException += static (_, failure) => LastWords.Say((Exception)failure.ExceptionObject);

var options = SessionOptions.Parse(args);
using var profile = new ProfileLock(options.Folders.Data);
using var log = new LogFile(options.Folders.Logs);
LastWords.LogPath = log.FilePath;
using var session = new GameSession(options with { SuitsScreen = true });
session.Host.Run();
return 0;

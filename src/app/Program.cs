using VortaRun.App;
using VortaRun.Desktop;
using VortaRun.Engine;

try
{
    var options = SessionOptions.Parse(args);
    using var log = new LogFile(options.Folders.Logs);
    using var session = new GameSession(options);
    session.Host.Run();
    return 0;
}
catch (Exception exception) when (exception is NoDisplayException or ArgumentException)
{
    Console.Error.WriteLine(exception.Message);
    return 1;
}

using VortaRun.App;
using VortaRun.Desktop;
using VortaRun.Engine;

if (args is [ShaderRun.Option])
{
    ShaderRun.Run();
    return 0;
}

try
{
    var options = SessionOptions.Parse(args);
    using var profile = new ProfileLock(options.Folders.Data);
    using var log = new LogFile(options.Folders.Logs);
    using var session = new GameSession(options);
    session.Host.Run();
    return 0;
}
catch (CannotStartException exception)
{
    SystemMessage.Show(exception.Message);
    return 1;
}

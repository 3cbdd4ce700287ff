namespace VortaRun.Engine;

/// <summary>The player's own folders for saved data, for what can be fetched again, and for logs.</summary>
public sealed record DataFolders(string Data, string Cache, string Logs)
{
    /// <summary>
    /// All three folders below one, for a portable copy of the game and for tests. Where somebody has copied the data of a
    /// game from the system's folder, the folder itself is the one for data.
    /// </summary>
    public static DataFolders Under(string root)
    {
        var full = Path.GetFullPath(root);
        var data = Path.Combine(full, "data");
        return new DataFolders(Preferences.AreIn(full) && !Preferences.AreIn(data) ? full : data, Path.Combine(full, "cache"), Path.Combine(full, "logs"));
    }

    /// <summary>The system's per-user folders for the named program.</summary>
    public static DataFolders ForUser(string program)
    {
        var local = Folder(Environment.SpecialFolder.LocalApplicationData);
        if (OperatingSystem.IsWindows())
        {
            return Under(Path.Combine(local, program));
        }
        var home = Folder(Environment.SpecialFolder.UserProfile);
        if (OperatingSystem.IsMacOS())
        {
            var library = Path.Combine(home, "Library");
            return new DataFolders(
                Path.Combine(library, "Application Support", program),
                Path.Combine(library, "Caches", program),
                Path.Combine(library, "Logs", program));
        }
        return new DataFolders(
            Path.Combine(local, program),
            Path.Combine(XdgFolder("XDG_CACHE_HOME", home, ".cache"), program),
            Path.Combine(XdgFolder("XDG_STATE_HOME", home, ".local", "state"), program, "logs"));
    }

    private static string Folder(Environment.SpecialFolder folder) =>
        Environment.GetFolderPath(folder, Environment.SpecialFolderOption.DoNotVerify);

    private static string XdgFolder(string variable, string home, params string[] fallback)
    {
        var value = Environment.GetEnvironmentVariable(variable);
        return Path.IsPathFullyQualified(value ?? "") ? value! : Path.Combine([home, .. fallback]);
    }
}

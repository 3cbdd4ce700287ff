namespace VortaRun.Engine;

/// <summary>What reading a <see cref="SafeFile"/> came to.</summary>
public enum FileRecovery
{
    /// <summary>The file was read, or there has never been one.</summary>
    None,

    /// <summary>The file could not be read; its last good copy was.</summary>
    BackupLoaded,

    /// <summary>Neither the file nor its last good copy could be read.</summary>
    NothingReadable,
}

/// <summary>A small file that survives a crash at any moment: replaced whole, with its last good copy kept beside it.</summary>
public sealed class SafeFile(string path)
{
    private readonly string backup = path + ".backup";

    /// <summary>Replaces the content; the old content becomes the backup.</summary>
    public void Write(ReadOnlySpan<byte> content)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var fresh = path + ".new";
        using (var stream = new FileStream(fresh, FileMode.Create, FileAccess.Write, FileShare.None))
        {
            stream.Write(content);
            stream.Flush(flushToDisk: true);
        }
        if (File.Exists(path))
        {
            File.Replace(fresh, path, backup);
        }
        else
        {
            File.Move(fresh, path);
        }
    }

    /// <summary>
    /// Gives the content as <paramref name="parse"/> understands it, or none. What <paramref name="parse"/> throws at
    /// counts as unreadable and is set aside under a name of its own, never overwritten.
    /// </summary>
    public T? Read<T>(Func<byte[], T> parse, out FileRecovery recovery) where T : class
    {
        recovery = FileRecovery.None;
        if (TryRead(path, parse) is { } current)
        {
            return current;
        }
        var nothingStored = !File.Exists(path) && !File.Exists(backup);
        SetAside(path);
        if (TryRead(backup, parse) is { } previous)
        {
            File.Copy(backup, path);
            recovery = FileRecovery.BackupLoaded;
            return previous;
        }
        SetAside(backup);
        recovery = nothingStored ? FileRecovery.None : FileRecovery.NothingReadable;
        return null;
    }

    private static T? TryRead<T>(string file, Func<byte[], T> parse) where T : class
    {
        if (!File.Exists(file))
        {
            return null;
        }
        try
        {
            return parse(File.ReadAllBytes(file));
        }
        catch (Exception)
        {
            return null;
        }
    }

    private static void SetAside(string file)
    {
        if (!File.Exists(file))
        {
            return;
        }
        var number = 1;
        while (File.Exists($"{file}.unreadable-{number}"))
        {
            number++;
        }
        File.Move(file, $"{file}.unreadable-{number}");
    }
}

namespace VortaRun.Engine;

/// <summary>Keeps a second program away from a player's files for as long as it is held; it ends with the process, however that ends.</summary>
public sealed class ProfileLock : IDisposable
{
    // What Windows, Linux and macOS answer when somebody else holds the file.
    private static readonly int[] HeldCodes = [unchecked((int)0x80070020), 11, 35];

    private readonly FileStream? file;

    /// <summary>Takes the folder. On a disk that takes no file nothing can be overwritten either, and there is nothing to hold.</summary>
    /// <exception cref="CannotStartException">Another program holds it.</exception>
    public ProfileLock(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            file = Open(Path.Combine(folder, "in-use"));
        }
        catch (IOException error) when (HeldCodes.Contains(error.HResult))
        {
            throw new CannotStartException("Vorta Run is running already. Look for its window; two at once would overwrite each other's saved game.");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            file = null;
        }
    }

    private static FileStream Open(string path)
    {
        FileStream Take() => new(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        try
        {
            return Take();
        }
        catch (UnauthorizedAccessException)
        {
            // One start as the system's administrator leaves a file that nobody else may open, in a folder that they may write.
            File.Delete(path);
            return Take();
        }
    }

    public void Dispose() => file?.Dispose();
}

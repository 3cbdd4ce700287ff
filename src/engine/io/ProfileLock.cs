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
            file = new FileStream(Path.Combine(folder, "in-use"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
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

    public void Dispose() => file?.Dispose();
}

using System.Security.Cryptography;

namespace VortaRun.Engine;

/// <summary>Packages kept on the player's disk under their name and content hash.</summary>
public sealed class PackageCache(string folder)
{
    private const string Extension = ".package";

    public static string Hash(ReadOnlySpan<byte> content) => Convert.ToHexStringLower(SHA256.HashData(content));

    public static bool IsHash(string text) => text.Length == 2 * SHA256.HashSizeInBytes && text.All(char.IsAsciiHexDigitLower);

    /// <summary>The hashes stored for a name, newest first.</summary>
    public IReadOnlyList<string> Hashes(string name)
    {
        var stored = new DirectoryInfo(FolderOf(name));
        try
        {
            return !stored.Exists
                ? []
                : [.. stored.GetFiles("*" + Extension)
                    .OrderByDescending(file => file.LastWriteTimeUtc)
                    .Select(file => Path.GetFileNameWithoutExtension(file.Name))];
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Exception(error, "looking for stored packages");
            return [];
        }
    }

    /// <summary>Gives a stored package; a copy that no longer matches its hash is removed.</summary>
    public byte[]? Read(string name, string hash)
    {
        var path = PathOf(name, hash);
        try
        {
            var content = File.Exists(path) ? File.ReadAllBytes(path) : null;
            if (content is null || Hash(content) == hash)
            {
                return content;
            }
            File.Delete(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Exception(error, "reading a stored package");
        }
        return null;
    }

    /// <summary>Keeps a package; without room on the disk it is simply fetched again the next time.</summary>
    public void Store(string name, string hash, byte[] content)
    {
        try
        {
            Directory.CreateDirectory(FolderOf(name));
            var path = PathOf(name, hash);
            File.WriteAllBytes(path + ".new", content);
            File.Move(path + ".new", path, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Exception(error, "storing a package");
        }
    }

    /// <summary>Removes a stored package, as when its records turn out to be unreadable; one that can't be deleted stays.</summary>
    public void Remove(string name, string hash)
    {
        try
        {
            if (Directory.Exists(FolderOf(name)))
            {
                File.Delete(PathOf(name, hash));
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Exception(error, "removing a stored package");
        }
    }

    private string FolderOf(string name) =>
        PackageName.IsValid(name)
            ? Path.Combine(folder, PackageName.File(name))
            : throw new ArgumentException("Not a package name.", nameof(name));

    private string PathOf(string name, string hash) =>
        IsHash(hash)
            ? Path.Combine(FolderOf(name), hash + Extension)
            : throw new ArgumentException("Not a content hash.", nameof(hash));
}

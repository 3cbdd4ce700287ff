using System.Globalization;
using System.Net;

namespace VortaRun.Engine;

/// <summary>A site that gives out the files of one folder, dated by the given clock.</summary>
public sealed class FolderSite(string folder, WallClock clock) : IWebSite
{
    public WebReply Answer(WebCall call)
    {
        var path = Uri.UnescapeDataString(call.Address.AbsolutePath).TrimStart('/');
        return Read(folder, Path.Combine(folder, path)) with
        {
            Headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase)
            {
                ["Date"] = clock.UtcNow.ToString("R", CultureInfo.InvariantCulture),
            },
        };
    }

    /// <summary>Reads a file that truly lies inside the folder; everything else is not found.</summary>
    internal static WebReply Read(string folder, string path)
    {
        var root = Path.GetFullPath(folder) + Path.DirectorySeparatorChar;
        try
        {
            var full = Path.GetFullPath(path);
            return full.StartsWith(root, StringComparison.Ordinal) && File.Exists(full)
                ? WebReply.Ok(File.ReadAllBytes(full))
                : WebReply.Status(HttpStatusCode.NotFound);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
        {
            return WebReply.Failed(error.Message);
        }
    }
}

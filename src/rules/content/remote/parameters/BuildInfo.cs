/*
 * Reads the build's version and texture compression from one text resource, on first use through
 * Noted.
 */
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>What the build noted about itself.</summary>
public static class BuildInfo
{
    public const int VersionCode = 1;

    private const string Path = "Build/build_info";

    private static readonly PerRun<(BuildVersion Version, string Compression)> Noted = new(Read);

    public static BuildVersion version => Noted.Value.Version;

    public static string textureCompression => Noted.Value.Compression;

    private static (BuildVersion Version, string Compression) Read()
    {
        try
        {
            var words = (GameEngine.Resources.Load<string>(Path) ?? "").Split(' ', '\n');
            // The second and sixth words count, so "a 1.2.0034 b c d e" gives 1.2.0034 and "e". A
            // missing resource leaves a single empty word, and the failing index leads to version
            // 0.0.0000 and "N".
            return (new BuildVersion(words[1]), words[5]);
        }
        catch (Exception error) when (error is IndexOutOfRangeException or FormatException or OverflowException)
        {
            Log.Warning($"Error getting version: {error.Message}");
            return (default, "N");
        }
    }
}

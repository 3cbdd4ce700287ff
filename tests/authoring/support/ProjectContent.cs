/*
 * Finds the project's content folder from the place of its own source file, and copies parts of
 * it.
 */
using System.Runtime.CompilerServices;

namespace VortaRun.Authoring.Tests;

/// <summary>The game's own content.</summary>
internal static class ProjectContent
{
    public static string Folder { get; } = Path.GetFullPath(Path.Combine(Path.GetDirectoryName(ThisFile())!, "..", "..", "..", "content"));

    /// <summary>Copies one of its folders for a test that changes files.</summary>
    public static void Copy(string part, string target)
    {
        var source = Path.Combine(Folder, part);
        foreach (var file in Directory.GetFiles(source, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(target, Path.GetRelativePath(source, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            // Throws when the target file exists already, so a part can be copied only once to the
            // same place.
            File.Copy(file, copy);
        }
    }

    /// <summary>
    /// The compiler fills in the caller's path, here that of this source file.
    /// </summary>
    private static string ThisFile([CallerFilePath] string path = "") => path;
}

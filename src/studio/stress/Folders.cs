/*
 * Replaces the target folder with the files of the source tree, deleting first whatever the target
 * held.
 */
namespace VortaRun.Studio;

internal static class Folders
{
    /// <summary>Makes a folder the same as another.</summary>
    public static void Copy(string source, string target)
    {
        if (Directory.Exists(target))
        {
            Directory.Delete(target, recursive: true);
        }
        Directory.CreateDirectory(target);
        // Only files are listed, so a subfolder without any does not appear in the target.
        foreach (var file in Directory.EnumerateFiles(source, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(target, Path.GetRelativePath(source, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }
}

namespace VortaRun.Rules;

/// <summary>Asks for the files of a folder.</summary>
public static class IOHelper
{
    public static void CreateDirIfDoesntExist(string path) => Directory.CreateDirectory(path);

    /// <summary>The names of the files directly in the folder that contain the part.</summary>
    public static IEnumerable<string> GetFilesInDir(string path, string part) =>
        Directory.EnumerateFiles(path).Select(file => Path.GetFileName(file)).Where(name => name.Contains(part));

    public static int CountFilesInDir(string path, string part) => GetFilesInDir(path, part).Count();
}

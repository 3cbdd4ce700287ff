namespace VortaRun.Engine;

/// <summary>The names that asset packages may have; they come from outside and become addresses and file names.</summary>
public static class PackageName
{
    private const string ContentFolder = "content/";

    /// <summary>Accepts letters, digits, "_", "-" and ".", with or without the one folder in front.</summary>
    public static bool IsValid(string name)
    {
        var file = File(name);
        return file.Length > 0
            && !file.Contains("..", StringComparison.Ordinal)
            && file.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '_' or '-' or '.');
    }

    /// <summary>The name without the folder.</summary>
    public static string File(string name) => name.StartsWith(ContentFolder, StringComparison.Ordinal) ? name[ContentFolder.Length..] : name;
}

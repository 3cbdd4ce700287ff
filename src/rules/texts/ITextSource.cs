namespace VortaRun.Rules;

/// <summary>Where the game's texts come from: one table for each language, a text on each line.</summary>
public interface ITextSource
{
    /// <summary>The table of a name, or nothing.</summary>
    string? Read(string rawFileName);
}

/// <summary>Texts in the files of a folder.</summary>
public sealed class TextFolder(string folder) : ITextSource
{
    public string? Read(string rawFileName)
    {
        var file = Path.Combine(folder, rawFileName);
        return File.Exists(file) ? File.ReadAllText(file) : null;
    }
}

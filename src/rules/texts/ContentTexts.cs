namespace VortaRun.Rules;

/// <summary>The texts that travel with published content, so that games can name what they didn't know when they were built.</summary>
public sealed class ContentTexts : ITextSource
{
    /// <summary>The record's name in a content package.</summary>
    public const string PackageName = "texts";

    /// <summary>The tables of the languages by their files' names.</summary>
    public Dictionary<string, string> tables = [];

    public string? Read(string rawFileName) => tables.GetValueOrDefault(rawFileName);
}

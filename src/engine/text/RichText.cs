namespace VortaRun.Engine;

/// <summary>A text whose tags were read: the characters to show and the spans that dress them.</summary>
public sealed record RichText(string Characters, IReadOnlyList<TextSpan> Spans)
{
    /// <summary>Stands among the characters where an inline picture is.</summary>
    public const char PictureMark = '\uFFFC';

    /// <summary>Takes the characters as they are, without reading a tag.</summary>
    public static RichText Plain(string text, float size, Color? color = null) =>
        new(text, text.Length == 0 ? [] : [new(0, text.Length, size, color)]);

    /// <summary>Reads the tags; what is no known tag stays in the text as written.</summary>
    public static RichText Read(string text, float size) =>
        text.Contains('<') ? new RichTextReader(size).Read(text) : Plain(text, size);
}

namespace VortaRun.Rules;

/// <summary>What the player is told or asked, by the ids of its texts, and the answers to press; without a title its place stays free.</summary>
public sealed record Question(string Title, string Body, params PopupButtonParams[] Answers)
{
    /// <summary>What the body's text names.</summary>
    public string[] BodyParameters { get; init; } = [];

    /// <summary>A finished text in place of the body's id.</summary>
    public string? BodyText { get; init; }

    /// <summary>What the back key does besides closing.</summary>
    public Action? OnClose { get; init; }
}

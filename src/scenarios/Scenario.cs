namespace VortaRun.Scenarios;

/// <summary>A piece of play that begins with the start of the program.</summary>
public sealed record Scenario(string Name, Action<Robot> Play);

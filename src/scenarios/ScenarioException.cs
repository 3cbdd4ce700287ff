namespace VortaRun.Scenarios;

/// <summary>A scenario could not go on: what it waited for did not come, or what it wanted to press is not there.</summary>
public sealed class ScenarioException(string message) : Exception(message);

namespace VortaRun.Rules;

/// <summary>Says what is wrong with a replay.</summary>
public sealed class InvalidReplayException(string fault) : Exception(fault);

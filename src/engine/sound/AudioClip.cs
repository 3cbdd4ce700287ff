namespace VortaRun.Engine;

/// <summary>A sound that sources can play.</summary>
/// <param name="Name">What the sound device knows it by.</param>
/// <param name="Length">In seconds; without end for sounds that are made while they play.</param>
public sealed record AudioClip(string Name, float Length);

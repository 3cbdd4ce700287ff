using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Marks the object that stands for a racer among the results.</summary>
public sealed class ResultsRacer : Component;

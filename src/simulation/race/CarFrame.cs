namespace VortaRun.Simulation;

/// <summary>Where a car was after one step: mph, metres from the start line, and the race time at the step's beginning.</summary>
public readonly record struct CarFrame(FInt Speed, FInt Position, FInt TotalTime);

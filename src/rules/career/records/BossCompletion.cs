namespace VortaRun.Rules;

/// <summary>How far the player has come with one boss; the last step is the last of the whole tier.</summary>
public readonly record struct BossCompletion(int currentStep, int totalSteps, bool isLast = false);

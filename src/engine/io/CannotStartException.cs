namespace VortaRun.Engine;

/// <summary>The game cannot start here; the message tells the player why in a sentence.</summary>
public class CannotStartException(string message) : Exception(message);

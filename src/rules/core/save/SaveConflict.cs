namespace VortaRun.Rules;

/// <summary>Another saved game than this device's, and what becomes of the two.</summary>
public sealed record SaveConflict(GameCopy Other, SaveConflictKind Kind);

public enum SaveConflictKind
{
    /// <summary>A message has brought the other game; the player chooses.</summary>
    Message,

    /// <summary>The other game lies in the player's account; the player chooses.</summary>
    Choice,

    /// <summary>The one in the account goes on from where this device's game stands, and replaces it.</summary>
    Continuation,
}

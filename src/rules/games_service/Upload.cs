namespace VortaRun.Rules;

/// <summary>Why a saved game is sent to the player's account.</summary>
public enum UploadReason
{
    /// <summary>The game does it by itself.</summary>
    Unasked,

    /// <summary>The player has pressed a button.</summary>
    Pressed,
}

/// <summary>What became of it.</summary>
public enum UploadOutcome
{
    Uploaded,
    Failed,

    /// <summary>Nothing is sent before the lessons are over.</summary>
    LessonsFirst,

    /// <summary>The account's copy stays, of which the player hears next.</summary>
    AccountIsFurther,
}

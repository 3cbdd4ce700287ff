namespace VortaRun.Studio;

/// <summary>What happens to the game in one round.</summary>
internal enum StressRound
{
    /// <summary>The program is killed at a random moment.</summary>
    Kill,

    /// <summary>The program is killed right after a race.</summary>
    KillAfterRace,

    /// <summary>The power fails at one step of a write.</summary>
    KillWhileWriting,

    /// <summary>The disk is full or fails, and works again.</summary>
    DiskErrors,

    /// <summary>The saved game is damaged before the start.</summary>
    DamagedProfile,

    /// <summary>The files that operators publish are damaged, and whole again in the next round.</summary>
    DamagedPublished,

    /// <summary>The whole round passes with a wrong date.</summary>
    WrongDate,

    /// <summary>The player minimises, sleeps, sets the date, and comes and goes with network and account.</summary>
    Disturbances,

    /// <summary>All services work, and the game collects what the player is owed.</summary>
    Settle,
}

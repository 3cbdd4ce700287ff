using VortaRun.Engine;

namespace VortaRun.Game.GamesService;

/// <summary>Lets the player race against others on the ladders.</summary>
public static class MultiplayerController
{
    private static readonly PerRun<State> Process = new(() => new State());

    /// <summary>The player refused to go back to races against others.</summary>
    public static ref bool declinedMultiplayer => ref Process.Value.Declined;

    public static ref bool lostConnectionInThisSession => ref Process.Value.LostConnection;

    private sealed class State
    {
        public bool Declined;
        public bool LostConnection;
    }
}

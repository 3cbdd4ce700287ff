using VortaRun.Engine;

namespace VortaRun.Game.GamesService;

/// <summary>Lets the player race against others on the ladders.</summary>
public static class MultiplayerController
{
    private static readonly PerRun<State> Process = new(() => new State());

    /// <summary>The player refused to go back to races against others.</summary>
    public static bool declinedMultiplayer
    {
        get => Process.Value.Declined;
        set => Process.Value.Declined = value;
    }

    public static bool lostConnectionInThisSession
    {
        get => Process.Value.LostConnection;
        set => Process.Value.LostConnection = value;
    }

    private sealed class State
    {
        public bool Declined { get; set; }

        public bool LostConnection { get; set; }
    }
}

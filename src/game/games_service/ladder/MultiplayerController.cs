using VortaRun.Engine;
using VortaRun.Game.Career;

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

    /// <summary>A race of a ladder is being driven.</summary>
    public static bool isInMultiplayerRace
    {
        get => Process.Value.IsRacing;
        set => Process.Value.IsRacing = value;
    }

    /// <summary>The last race of a ladder was started over.</summary>
    public static bool RaceWasRestarted
    {
        get => Process.Value.RaceWasRestarted;
        set => Process.Value.RaceWasRestarted = value;
    }

    /// <summary>The opponent chosen for the next race of a ladder.</summary>
    public static Opponent? nextUsedOpponent
    {
        get => Process.Value.NextOpponent;
        set => Process.Value.NextOpponent = value;
    }

    /// <summary>The tiers whose ladders have arrived.</summary>
    public static int loadedLeaderboards
    {
        get => Process.Value.LoadedLeaderboards;
        set => Process.Value.LoadedLeaderboards = value;
    }

    /// <summary>Takes a race over if another player can be found for it.</summary>
    public static bool GoRaceMultiplayer(RaceData raceData) => false;

    /// <summary>Whether other players take the places of the game's opponents.</summary>
    public static bool CanUseMultiplayer() => isInMultiplayerRace;

    public static bool CanUseMultiplayer(RaceVariant variant) =>
        variant is RaceVariant.Influence or RaceVariant.Zone or RaceVariant.Modified or RaceVariant.Limited or RaceVariant.Master
        && CanUseMultiplayer();

    /// <summary>Tells the player once when races against others have become impossible.</summary>
    public static void ConnectionStatePopup()
    {
    }

    private sealed class State
    {
        public bool Declined { get; set; }

        public bool LostConnection { get; set; }

        public bool IsRacing { get; set; }

        public bool RaceWasRestarted { get; set; }

        public Opponent? NextOpponent { get; set; }

        public int LoadedLeaderboards { get; set; }
    }
}

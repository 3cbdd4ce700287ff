namespace VortaRun.Game.LiveOps;

/// <summary>Everything that the package of one live event holds.</summary>
public sealed class GameEventHolder
{
    public string eventId = "";

    /// <summary>The race sets; the first is the default.</summary>
    public EventRaceGroup[] raceGroups = [];

    /// <summary>The car given for completing the event; empty for none.</summary>
    public string completionRewardCarId = "";

    /// <summary>Premium currency in place of a car that the player owns, or of none.</summary>
    public int completionAlternativePremiumCurrencyReward;

    public int perfectShiftsNeeded;
    public List<GameEventReward> eventCompletedRewards = [];
}

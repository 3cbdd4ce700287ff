namespace VortaRun.Rules;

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

    /// <summary>The perfect shifts that all races of the event ask for together.</summary>
    public int perfectShiftsNeeded;

    /// <summary>What reaching <see cref="perfectShiftsNeeded"/> pays.</summary>
    public List<GameEventReward> eventCompletedRewards = [];

    public bool HasCompletionReward => completionRewardCarId.Length > 0 || completionAlternativePremiumCurrencyReward > 0;

    /// <summary>Every car that the event names: its prize, and what its races lend, ask for or send against the player.</summary>
    public IEnumerable<string> GetCarIds() => raceGroups
        .SelectMany(group => group.races)
        .SelectMany(race => new[] { race.reqCarId, race.player.carParams?.id, race.opponent?.carParams?.id })
        .Append(completionRewardCarId)
        .OfType<string>()
        .Where(id => id.Length > 0);

    /// <summary>Makes the races ready for use.</summary>
    public void InitRaceGroup()
    {
        foreach (var group in raceGroups)
        {
            group.Setup(group.raceSetId);
        }
    }
}

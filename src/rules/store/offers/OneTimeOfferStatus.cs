using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>A one-time offer that was started, as the saved game keeps it.</summary>
public sealed class OneTimeOfferStatus
{
    public string id = "";
    public int sessionInitiated;
    public int gameplayInitiated;

    /// <summary>None until the player has heard of the offer.</summary>
    public DateTime? endTime;

    public bool WasActivated() => endTime != null;

    /// <summary>Negative once the offer's time is over.</summary>
    public int GetSecondsUntilEnd() => endTime is { } end ? DateTimeUtils.GetSecondsBetweenDates(GameEngine.Clock.LocalNow, end) : 0;

    public override string ToString() => $"{id}, session {sessionInitiated}, race {gameplayInitiated}, until {endTime}";
}

using VortaRun.Engine;

namespace VortaRun.Services;

/// <summary>What a survey was paid for.</summary>
public enum SurveyPayout
{
    ProfileComplete = 0,
    Disqualified = 1,
    SurveyComplete = 3,
    SurveyAbandoned = 7,
}

/// <summary>What the player earned with a survey.</summary>
public readonly record struct SurveyReward(SurveyPayout Payout, string Currency, int Amount);

/// <summary>A place in the game from which surveys can be opened.</summary>
/// <param name="Code">-1 when it was asked for before the service was configured.</param>
/// <param name="IsAvailable">There is a survey to show.</param>
/// <param name="HasHotSurvey">There is one that pays more than usual.</param>
public sealed record SurveyPlacement(string Id, int Code, bool IsAvailable, bool HasHotSurvey);

/// <summary>Lets the player earn currency by answering surveys.</summary>
public interface ISurveyWall
{
    GameEvent Opened { get; }

    GameEvent Dismissed { get; }

    /// <summary>Raised after the survey's screen has closed.</summary>
    GameEvent<SurveyReward> RewardReceived { get; }

    void Configure(string apiToken);

    /// <summary>Ties payouts to a player; takes a value from which nobody can find the account.</summary>
    void SetUniqueUserIdentifier(string id);

    /// <summary>Titles the surveys' screen.</summary>
    void Customize(string barText, string barTextColor, string barColor);

    ServiceCall<SurveyPlacement> InitPlacement(string placementId);

    /// <summary>Opens the surveys of a placement; the call ends when the player has left them.</summary>
    ServiceCall<bool> ShowSurveyWall(string placementId);
}

using VortaRun.Engine;

namespace VortaRun.Services;

/// <summary>What kind of advertisement a place in the game shows.</summary>
public enum AdKind
{
    /// <summary>Fills the screen when the game starts.</summary>
    EntryInterstitial,

    /// <summary>Fills the screen between races.</summary>
    GameInterstitial,

    /// <summary>A video that the player watches for a reward.</summary>
    RewardedVideo,
}

/// <summary>A place in the game that shows advertisements; videos have a slot for each reward.</summary>
public readonly record struct AdPlace(AdKind Kind, int Slot = 0);

/// <summary>Advertisements as the game sees them: load, show, and hear how it ended.</summary>
/// <remarks>A show ends in <see cref="Dismissed"/> or <see cref="ShowFailed"/>, never in silence.</remarks>
public interface IAds
{
    GameEvent<AdPlace> Loaded { get; }

    GameEvent<AdPlace> LoadFailed { get; }

    /// <summary>The player has earned the reward; raised before the dismissal.</summary>
    GameEvent<AdPlace> RewardEarned { get; }

    /// <summary>The player left a video early; raised before the dismissal.</summary>
    GameEvent<AdPlace> RewardMissed { get; }

    GameEvent<AdPlace> Dismissed { get; }

    GameEvent<AdPlace> ShowFailed { get; }

    void Load(AdPlace place);

    bool IsLoaded(AdPlace place);

    void Show(AdPlace place);
}

namespace VortaRun.Services;

/// <summary>The advertisement that all stand-ins of advertising show.</summary>
internal static class AdScreen
{
    private const double SecondsToReward = 5;
    private const int NotLoaded = 509;

    private static readonly ServiceScreen Interstitial = new("Advertisement", "Your company could stand here.");

    private static readonly ServiceScreen Rewarded = new("Advertisement", "Stay to the end for your reward.")
    {
        Accept = "Collect reward",
        SecondsToAccept = SecondsToReward,
        Close = "Leave",
    };

    /// <summary>Gives the screen of a loaded advertisement; a rewarded one pays only those who stay to the end.</summary>
    public static ServiceScreen Open(bool isRewarded, bool isLoaded)
    {
        if (!isLoaded)
        {
            throw new ServiceException(NotLoaded, "No advertisement loaded");
        }
        return isRewarded ? Rewarded : Interstitial;
    }
}

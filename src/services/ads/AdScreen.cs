namespace VortaRun.Services;

/// <summary>An advertisement, which fills the whole screen; one with seconds to accept is a video that pays those who stay to its end.</summary>
public sealed record AdScreen() : ServiceScreen("", "")
{
    private const double SecondsToReward = 10;
    private const int NotLoaded = 509;

    /// <summary>Tells one advertisement from the next.</summary>
    public int Number { get; init; }

    /// <summary>The player wants to know more.</summary>
    public required Action Clicked { get; init; }

    public bool IsRewarded => SecondsToAccept > 0;

    /// <summary>Gives the screen of a loaded advertisement.</summary>
    internal static AdScreen Open(bool isRewarded, bool isLoaded, int number, Action clicked) =>
        !isLoaded ? throw new ServiceException(NotLoaded, "No advertisement loaded")
        : !isRewarded ? new AdScreen { Number = number, Clicked = clicked }
        : new AdScreen { Number = number, Clicked = clicked, SecondsToAccept = SecondsToReward, Accept = "Collect" };
}

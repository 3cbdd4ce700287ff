using VortaRun.Game.UI;

namespace VortaRun.Game.Garage;

/// <summary>Lets the player change the fitted levels right before a race.</summary>
public sealed class QuickUpgradesWindow : Window
{
    /// <summary>The time to beat in milliseconds, and the tier of the race.</summary>
    public (int Time, int Tier) target { get; private set; }

    /// <summary>The rating that the race allows or asks for.</summary>
    public int reqRating { get; private set; }

    public void SetTargetTime(int targetTime, int tier) => target = (targetTime, tier);

    public void SetReqRating(int rating) => reqRating = rating;
}

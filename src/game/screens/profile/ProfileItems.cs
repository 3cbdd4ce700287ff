/*
 * Holds the labels of one row in the profile's lists, so that ProfilePane can fill a row without
 * knowing its layout. The texts arrive already formatted; tier times go back through
 * ProfilePane.ShowTime, which also picks their colour.
 */
using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>A car in the player's profile.</summary>
public sealed class ProfileCarItem : Component
{
    public required Label nameDisplay;
    public required Label ratingDisplay;
    public required Label bestTimeDisplay;

    /// <summary>
    /// Leaves the best time as it is; the longer overload builds on this one and adds it.
    /// </summary>
    public void Set(string name, string rating) => (nameDisplay.Text, ratingDisplay.Text) = (name, rating);

    public void Set(string name, string rating, string bestTime)
    {
        Set(name, rating);
        bestTimeDisplay.Text = bestTime;
    }
}

/// <summary>The best times of one tier.</summary>
public sealed class ProfileTierItem : Component
{
    public required Label quarterTimeDisplay;
    public required Label halfTimeDisplay;

    public void SetTimes(string quarterTime, string halfTime)
    {
        ProfilePane.ShowTime(quarterTimeDisplay, quarterTime);
        ProfilePane.ShowTime(halfTimeDisplay, halfTime);
    }
}

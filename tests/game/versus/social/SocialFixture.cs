using VortaRun.Rules;
using VortaRun.Services;
using VortaRun.UI;

namespace VortaRun.Game.Tests;

/// <summary>A player with friends on the social network.</summary>
public abstract class SocialFixture : CareerScreensFixture
{
    /// <summary>
    /// Seconds from one question to the network to the next. Checks(2) waits 2 * 5 + 0.2 = 10.2
    /// seconds, a little more than two intervals.
    /// </summary>
    private const float CheckInterval = 5;

    protected static SocialNetworkStandIn Network => Hosted.StandIns.SocialNetwork;

    protected static SocialRewardsPane Pane => Menu.socialRewardsPane!;

    protected static InventedPlayer Friend(int place) => Network.Friends[place];

    protected static void LogIn()
    {
        SocialMedia.LoginToFb(null);
        Seconds(1);
    }

    protected static void OpenFriends() => Open(PaneType.SocialRewards);

    /// <summary>Waits until the network has been asked a number of times.</summary>
    protected static void Checks(int count) => Seconds((count * CheckInterval) + 0.2f);

    protected static void Send(params int[] friends) => SendTo(SocialMedia.RewardType.Fuel, friends);

    protected static void SendTo(SocialMedia.RewardType reward, params int[] friends)
    {
        SocialMedia.CreateRequest(SocialMedia.RequestType.Send, reward, [.. friends.Select(place => Friend(place).Id)]);
        Seconds(1);
    }

    /// <summary>
    /// Joins the texts of the popup's labels, so a test can look for a name without knowing which
    /// label holds it. Without a popup on top this throws.
    /// </summary>
    protected static string TopText => TopPopup!.Object.GetComponentsInChildren<Label>().Aggregate("", (text, label) => $"{text} {label.Text}");
}

using System.Collections;
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;
using VortaRun.Services;

namespace VortaRun.Studio;

/// <summary>What friends do for each other.</summary>
internal static class SocialSheet
{
    public static IReadOnlyList<(string Name, Action Build)> All { get; } =
    [
        ("friends-connect", () => Show(isLoggedIn: false)),
        ("friends-gifts", () => Show()),
        ("friends-return-favour", () => Show(pane =>
        {
            pane.ReturnFavorAction();
            // The tick is pressed half a second after the window was asked for, which gives its
            // player boxes time to appear. It is the fuel tick of the second box.
            pane.Invoke(() => pane.returnFavorWindow.PlayerBoxes[1].TickOf(SocialMedia.Fuel).PressAction(), 0.5f);
        })),
        ("friends-asks", () => Show(pane => pane.ReturnAskRequestsAction())),
        ("friends-keys", () => Show(_ =>
        {
            // The key is entered before the window is toggled, so it is there when the window
            // opens.
            SocialPromotion.Keys.Add(Network.Friends[0].Id);
            ((MainPane)MenuControl.instance!.mainPane!).ToggleSocialPromoWindowAction();
        })),
        ("friends-key-ask", () => Show(_ =>
        {
            Network.SendFrom(Network.Friends[0], "ASK|KC");
            // The Visitor's own checks are over by now, so this message needs another one to be
            // noticed.
            SceneObject.FindFirst<SocialMediaRewardChecker>()!.CheckRewards();
        })),
        ("friends-sent-before", () => Show(_ =>
        {
            string[] friends = [.. Network.Friends.Take(2).Select(friend => friend.Id)];
            SocialMedia.CreateRequest(SocialMedia.RequestType.Send, SocialMedia.RewardType.Fuel, friends);
            // Repeats the request to the same two friends on purpose: the second call meets
            // friends who were sent fuel a moment ago.
            SocialMedia.CreateRequest(SocialMedia.RequestType.Send, SocialMedia.RewardType.Fuel, friends);
        })),
    ];

    private static SocialNetworkStandIn Network => Hosted.StandIns.SocialNetwork;

    private static void Show(Action<SocialRewardsPane>? act = null, bool isLoggedIn = true)
    {
        SamplePlayer.Create();
        MenuScene.Build();
        new SceneObject("visitor").AddComponent(new Visitor { IsLoggedIn = isLoggedIn, Act = act });
    }

    /// <summary>Opens the friends' screen once some of them have sent and asked for something.</summary>
    private sealed class Visitor : Component
    {
        public required bool IsLoggedIn { get; init; }

        public Action<SocialRewardsPane>? Act { get; init; }

        protected override IEnumerator StartedRoutine()
        {
            yield return Wait.Frames(3);
            var friends = Network.Friends;
            string[] requests = ["SEND|FUEL", "SEND|PB", "SEND|FUEL", "SEND|FUEL", "SEND|PB", "ASK|FUEL", "ASK|PB"];
            // One message for each friend in order, five gifts and then two requests, so the
            // network must have at least seven friends.
            for (var i = 0; i < requests.Length; i++)
            {
                Network.SendFrom(friends[i], requests[i]);
            }
            // The last friend asks for both fuel and PB, which gives one sender with two open
            // requests.
            Network.SendFrom(friends[^1], "ASK|FUEL");
            Network.SendFrom(friends[^1], "ASK|PB");
            // Without a login the checks are skipped too, and the screen opens in its unconnected
            // state although messages are waiting.
            if (IsLoggedIn)
            {
                SocialMedia.LoginToFb(null);
                yield return Wait.Frames(10);
                var checker = SceneObject.FindFirst<SocialMediaRewardChecker>()!;
                checker.CheckRewards();
                yield return Wait.Frames(5);
                // A second check follows five frames after the first, before the screen is opened.
                checker.CheckRewards();
            }
            var menu = MenuControl.instance!;
            menu.ShowPane(PaneType.SocialRewards, canBackToPrevious: true);
            yield return Wait.Seconds(0.5f);
            Act?.Invoke(menu.socialRewardsPane!);
        }
    }
}

/*
 * Pairs scene names with actions that show the versus screen, from connecting to the loader. Show
 * builds the player and menu and attaches a Visitor, which logs in if wanted, opens the screen for
 * a tier and, a second later, passes the pane to the entry's action. By then the screen is already
 * drawn, so changed state shows only after a refresh or in a window opened later.
 */
using System.Collections;
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;
using VortaRun.Services;

namespace VortaRun.Studio;

/// <summary>The races against other players, from the way in to the agreed bet.</summary>
internal static class VersusSheet
{
    private const int TierWithoutCar = 5;

    public static IReadOnlyList<(string Name, Action Build)> All { get; } =
    [
        ("versus-connect", () => Show(isLoggedIn: false)),
        ("versus-opponents", () => Show()),
        ("versus-streak", () => Show(act: pane =>
        {
            // The progress is changed behind the open pane's back, so Refresh is needed for the
            // streak to appear.
            var progress = VersusManager.Instance.GetOrCreateProgress(pane.tier);
            (progress.streakStep, progress.streakRewardsToRedeem) = (3, [1, 2]);
            pane.Refresh();
        })),
        ("versus-leaderboard", () => Show(act: pane =>
        {
            // The score is sent before the leaderboard is opened, so that the player's 900 can be
            // in it.
            PlayFabManager.Instance.UpdateLeaderboardScore(pane.tier, 900);
            pane.ShowLeaderboardsAction();
        })),
        ("versus-leaderboard-last-week", () => Show(act: pane =>
        {
            // Last week's table is enabled before the leaderboard opens, and only then is the view
            // switched to it.
            VersusManager.Instance.previousWeekLeaderboardEnabled = true;
            pane.ShowLeaderboardsAction();
            pane.leaderboardGroup.TimeframeLastAction();
        })),
        ("versus-no-car", () => Show(tier: TierWithoutCar)),
        ("versus-offline", () => Show(act: _ => Hosted.StandIns.Environment.Network.IsConnected = false)),
        ("versus-bet-theirs", () => Show(act: Bargain)),
        ("versus-bet-yours", () => Show(act: pane =>
        {
            Bargain(pane);
            // Starts like versus-bet-theirs, but runs time eightfold so that the bargaining moves
            // past the opponent's bet to the player's.
            GameEngine.Time.Scale = 8;
        })),
        ("versus-loader", () => Show(act: pane =>
        {
            // Chooses an opponent and ends the betting at 120 at once, without waiting for the
            // bargaining.
            pane.ReplayChosen(VersusManager.Instance.foundReplays[0]);
            pane.BettingFinished(120);
        })),
    ];

    /// <summary>
    /// Takes the first replay found, so the search must have returned at least one by the time the
    /// action runs.
    /// </summary>
    private static void Bargain(VersusPane pane) => pane.ReplayChosen(VersusManager.Instance.foundReplays[0]);

    private static void Show(bool isLoggedIn = true, int tier = 3, Action<VersusPane>? act = null)
    {
        SamplePlayer.Create();
        MenuScene.Build();
        new SceneObject("visitor").AddComponent(new Visitor { IsLoggedIn = isLoggedIn, Tier = tier, Act = act });
    }

    /// <summary>Enters the versus screen once the menu stands.</summary>
    private sealed class Visitor : Component
    {
        public required bool IsLoggedIn { get; init; }

        public required int Tier { get; init; }

        public Action<VersusPane>? Act { get; init; }

        protected override IEnumerator StartedRoutine()
        {
            yield return Wait.Frames(3);
            // Without a login neither service is called, and the versus screen opens unconnected.
            if (IsLoggedIn)
            {
                SocialMedia.LoginToFb(null);
                PlayFabManager.Instance.Login();
                yield return Wait.Frames(10);
            }
            var menu = MenuControl.instance!;
            menu.ShowVersus(Tier);
            // Gives the screen a second to open and find opponents before an action relies on
            // them.
            yield return Wait.Seconds(1);
            Act?.Invoke(menu.versusPane!);
        }
    }
}

/*
 * Shows the career's ladder against other players, the friends' times and the window that asks for
 * a rating. Each entry of All goes through Show, which prepares the config answer, the sample
 * player and the menu, and then leaves a Visitor in the scene. The Visitor opens the map, waits
 * for the ladder of tier 1, and only then runs the entry's own step, which may therefore rely on
 * Menu and the map pane.
 */
using System.Collections;
using System.Text;
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;
using VortaRun.Services;

namespace VortaRun.Studio;

/// <summary>Races of the career against other players, and the friends' times.</summary>
internal static class LadderSheet
{
    private static MenuControl Menu => MenuControl.instance!;

    public static IReadOnlyList<(string Name, Action Build)> All { get; } =
    [
        ("ladder-map", () => Show(static () => { })),
        ("ladder-ranking", () => Show(() => OpenRanking(offsetForAnim: false))),
        ("ladder-overtaking", () => Show(() =>
        {
            OpenRanking(offsetForAnim: true);
            Menu.rankingWindowMultiplayer!.AnimateForNext();
        })),
        ("ladder-friends", () => Show(() => ((MapPane)Menu.mapPane!).leaderboards.ButtonAction())),
        ("rater-question", () => Show(static () => Menu.improvedRaterWindow!.Show())),
        ("rater-feedback", () => Show(() => OpenRater(static window => window.LowAction()))),
        ("rater-thanks", () => Show(() => OpenRater(static window => window.FeedbackSubmitAction()))),
    ];

    /// <summary>
    /// The ranking is filled for tier 1 before the window is shown. The offset is asked for only by
    /// the entry that starts AnimateForNext afterwards.
    /// </summary>
    private static void OpenRanking(bool offsetForAnim)
    {
        Menu.rankingWindowMultiplayer!.SetForTier(1, offsetForAnim);
        Menu.rankingWindowMultiplayer.Show();
    }

    private static void OpenRater(Action<ImprovedRaterWindow> answer)
    {
        var window = (ImprovedRaterWindow)Menu.improvedRaterWindow!;
        window.Show();
        answer(window);
    }

    private static void Show(Action act)
    {
        var answer = Encoding.UTF8.GetBytes("""{"multiplayer_enabled":"true"}""");
        // The config answer and the preference below both switch multiplayer on, and both are in
        // place before the menu is built.
        Hosted.StandIns.StaticFiles.Serve("/balance/and/config/", _ => WebReply.Ok(answer));
        GameEngine.Preferences.SetInt("multiplayer_enabled", 1);
        SamplePlayer.Create(tier: 2);
        CarManager.Instance.CurrentPlayerCarId = CarManager.Instance.GetPlayerCars()[0].Data.id;
        RaceManager.Instance.GetTierData(1).influenceRaceGroup.CurrentStep = 3;
        MenuScene.Build();
        new SceneObject("visitor").AddComponent(new Visitor { Act = act });
    }

    /// <summary>Opens the map and waits until the other players have arrived.</summary>
    private sealed class Visitor : Component
    {
        public required Action Act { get; init; }

        protected override IEnumerator StartedRoutine()
        {
            yield return Wait.Frames(3);
            MapPane.lastChosenTier = 1;
            Menu.ShowPane(PaneType.RaceMap, canBackToPrevious: true);
            // Act runs only after this condition holds; if no ladder arrives for tier 1, the
            // exhibit stays on the plain map.
            yield return Wait.Until(() => MultiplayerController.HasLadder(1));
            ((MapPane)Menu.mapPane!).ForceSelect(MapItem.Type.RaceInfluence);
            Act();
        }
    }
}

/*
 * Shows the lessons for a new player in the menu and in a race, and the pause window with its
 * questions. Entries of All go through ShowMenu or ShowRace, which differ in the scene they build
 * and in what they hand to the entry's step. Both first create a player of tier 1 with the given
 * lessons learned, and both use Visit to put off the step until the scene has had a second to
 * settle.
 */
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;

namespace VortaRun.Studio;

/// <summary>What a new player is told, in the menu and on the road, and the window over a paused race.</summary>
internal static class LessonSheet
{
    public static IReadOnlyList<(string Name, Action Build)> All { get; } =
    [
        ("lesson-welcome", () => ShowMenu("20.0.0.0.0", static _ => { })),
        ("lesson-upgrades", () => ShowMenu("70.20.0.0.0", static menu => menu.ShowUpgrades())),
        ("lesson-mechanic", () => ShowMenu("70.40.20.0.0", static menu => menu.ShowMechanic())),
        ("lesson-colours", () => ShowMenu("70.40.40.10.0", static menu => menu.ShowCustomize())),
        ("lesson-decals", () => ShowMenu("70.40.40.20.0", static menu => menu.ShowCustomize())),
        ("lesson-launch", () => ShowRace("30.0.0.0.0", static _ => { })),
        ("lesson-shifting", () => ShowRace("30.0.0.0.0", static lessons =>
        {
            // What is said before the start would stand behind it.
            lessons.ui.Enabled = false;
            lessons.tutorialElements.HideAll();
            lessons.ShowTutorialPopup("tutorial_too_fast_popup");
        })),
        ("race-paused", () => ShowRace(SamplePlayer.EveryLessonLearned, static lessons => lessons.ui.PauseAction())),
        ("race-paused-leaving", () => ShowRace(SamplePlayer.EveryLessonLearned, static lessons =>
        {
            lessons.ui.PauseAction();
            lessons.ui.pauseWindow.QuitAction();
        })),
        ("race-paused-restarting", () => ShowRace(SamplePlayer.EveryLessonLearned, static lessons =>
        {
            // The boost and the mechanic race are set before the pause window opens, so they are
            // in place when RestartAction runs.
            Race.current!.playerCarParams.isBoosted = true;
            AdRewards.MechanicRaces = 1;
            lessons.ui.PauseAction();
            lessons.ui.pauseWindow.RestartAction();
        })),
        ("race-paused-refilling", () => ShowRace(SamplePlayer.EveryLessonLearned, static lessons =>
        {
            // Spends exactly what the player holds, which leaves no fuel whatever amount the
            // sample player starts with.
            PlayerData.TrySpendingFuel(PlayerData.Fuel, refresh: false);
            lessons.ui.PauseAction();
            lessons.ui.pauseWindow.RefillAction();
        })),
    ];

    /// <param name="learned">The lessons as the saved game keeps them.</param>
    private static void ShowMenu(string learned, Action<MenuControl> open)
    {
        SamplePlayer.Create(tier: 1, learned);
        var menu = MenuScene.Build();
        Visit(_ => open(menu));
    }

    private static void ShowRace(string learned, Action<RaceLessons> act)
    {
        SamplePlayer.Create(tier: 1, learned);
        var race = RaceManager.Instance.GetTierData(1).zoneRaceGroup.GetCurrentRace();
        // The race and its car must be set before the map scene is built for it. The car is taken
        // to exist; the exclamation mark only quiets the compiler.
        Race.SetNew(race, RaceStart.ChooseCar(race)!);
        MapScene.Build(mapTier: 1);
        Visit(visitor =>
        {
            // The lessons are looked up only now, inside the delayed step, when the scene has
            // started.
            var lessons = SceneObject.FindFirst<RaceLessons>()!;
            lessons.ui.SkipIntroAction();
            // Leaves half a second after the skipped intro, so the entry's step comes about 1.5
            // seconds after the visitor starts: 1 from OnStarted and 0.5 here.
            visitor.Invoke(() => act(lessons), 0.5f);
        });
    }

    private static void Visit(Action<Visitor> act) => new SceneObject("visitor").AddComponent(new Visitor(act));

    /// <summary>Acts once the screen has come to rest.</summary>
    private sealed class Visitor(Action<Visitor> act) : Component
    {
        protected override void OnStarted() => Invoke(() => act(this), 1);
    }
}

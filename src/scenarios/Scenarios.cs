/*
 * Lists the robot's scenarios by name and holds the two openings that others build on. Play gets
 * only the robot, so lambdas supply the further arguments where a method has more parameters.
 * Start goes from the loader through the age question to the menu. StartBeyondLessons calls Start
 * first, so it too needs a program that has just begun and still asks for the age.
 */
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;

namespace VortaRun.Scenarios;

/// <summary>Everything that the robot can play.</summary>
public static class Scenarios
{
    public static IReadOnlyList<Scenario> All { get; } =
    [
        new("start", Start),
        new("race", RaceScenario.Play),
        new("lesson", LessonScenario.Play),
        new("won", robot => HeardRaceScenario.Play(robot, isWon: true)),
        new("lost", robot => HeardRaceScenario.Play(robot, isWon: false)),
        new("career", CareerScenario.Play),
        new("long-evening", robot => LongEveningScenario.Play(robot)),
        new("boss", BossScenario.Play),
        new("shop", ShopScenario.Play),
        new("offers", OfferScenario.Play),
        new("ads", AdScenario.Play),
        new("versus", VersusScenario.Play),
        new("ladder", LadderScenario.Play),
        new("daily", DailyScenario.Play),
        new("events", LiveEventScenario.Play),
        new("boxes", LootboxScenario.Play),
        .. MapScenario.All,
        new("whole-career", WholeCareerScenario.Play),
        new("new-player", NewPlayerScenario.Play),
    ];

    /// <summary>From the cold program to the menu.</summary>
    public static void Start(Robot robot)
    {
        robot.Wait(0.1f);
        robot.Picture("loader");
        robot.WaitUntil("the game asks a new player's age", () => robot.Sees("AgeTagCanvas"));
        robot.Wait(0.2f);
        robot.Picture("age");
        robot.Press("OK");
        // The scene's name is not enough: the menu counts as open once the loader is gone as well.
        robot.WaitUntil("the menu is open", () => GameEngine.Scenes.ActiveName == SceneNames.Menu && !Loader.instance.IsAlive());
        robot.Wait(1);
        robot.Picture("menu");
    }

    /// <summary>To the menu of a player who needs no more lessons.</summary>
    public static void StartBeyondLessons(Robot robot)
    {
        Start(robot);
        robot.Press("That's me");
        // The step is set directly instead of playing the lessons, and the menu is loaded after it
        // so that it opens with the lessons already finished.
        TutorialManager.Instance.ChangeStep(TutorialStep.TutorialFinished);
        // The menu greets a player who is new no longer.
        GameEngine.Scenes.Load(SceneNames.Menu);
        robot.Wait(1.5f);
    }
}

using System.Text.Json;
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;
using VortaRun.Services;

namespace VortaRun.Scenarios;

/// <summary>Wins a race of the live event that lends its cars, and claims the reward.</summary>
public static class LiveEventScenario
{
    /// <summary>Puts events on the operators' calendar that began yesterday and end in two days.</summary>
    public static void Publish(params string[] eventIds)
    {
        // On 10 May at noon the start is 9 May at noon, and three days from there end on 12 May.
        // Ids must differ, since a repeated key makes ToDictionary throw.
        var calendar = new
        {
            active_ops_id = eventIds.ToDictionary(id => id, _ => new { sub_id = "now", date = $"{GameEngine.Clock.UtcNow.AddDays(-1):s}", dur = 3 }),
        };
        // Must be published before the fetch on the next line, which would otherwise activate a
        // calendar without these events.
        Hosted.StandIns.RemoteConfiguration.Published["liveops_main"] = JsonSerializer.Serialize(calendar);
        Hosted.RemoteConfiguration.FetchAndActivate();
    }

    public static void Play(Robot robot)
    {
        Scenarios.StartBeyondLessons(robot);
        Publish(PerfectShiftsKind.EventId, "rain", "tier_1");
        robot.Picture("main");
        robot.Press("Live events");
        var pane = (GameEventsPane)MenuControl.instance!.gameEventsPane!;
        robot.WaitUntil("the events are there", () => GameEventsManager.Instance.GetActiveEvents().Count > 0);
        robot.Wait(1);
        robot.Picture("events");
        OpenPerfectShifts(robot, pane);
        robot.Picture("races");
        robot.Press(pane.detailsGroup.raceInfoBar.raceButton);

        var driver = new Driver(robot, takesPictures: false);
        var control = driver.Enter();
        robot.WaitUntil("the cars stand on the line", control.CanPause);
        robot.Wait(1.5f);
        robot.Picture("line");
        driver.Launch(control);
        driver.Drive(control);
        robot.WaitUntil("the menu is open", () => GameEngine.Scenes.ActiveName == SceneNames.Menu);
        robot.Wait(9);
        robot.Picture("results");
        robot.Press("Next");
        robot.Wait(1.5f);
        // Back at the same event.
        var cash = PlayerData.Cash;
        robot.Picture("won");
        robot.Press("Claim");
        robot.Wait(1);
        robot.Picture("claimed");
        robot.Expect("the reward is paid", PlayerData.Cash > cash);
    }

    private static void OpenPerfectShifts(Robot robot, GameEventsPane pane)
    {
        // Items that show no event are passed over; First throws if the event isn't listed, which
        // ends the scenario here.
        robot.Press(pane.Object.GetComponentsInChildren<GameEventItem>().First(item => item.shown?.eventId == PerfectShiftsKind.EventId).card);
        robot.Wait(0.5f);
    }
}

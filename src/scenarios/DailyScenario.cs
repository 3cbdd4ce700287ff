/*
 * Collects the daily gifts in one visit to the menu, from the video reward and the free box to the
 * login reward, and ends with a look at the tasks. Only the video's payment is checked; the other
 * steps are pressed through and pictured.
 */
using VortaRun.Game;
using VortaRun.Rules;

namespace VortaRun.Scenarios;

/// <summary>Takes what a day gives: a reward for a video, the free box, the login reward, a task's reward.</summary>
public static class DailyScenario
{
    public static void Play(Robot robot)
    {
        Scenarios.StartBeyondLessons(robot);
        var menu = MenuControl.instance!;
        robot.Press("Free rewards");
        robot.Wait(1);
        robot.Picture("free rewards");

        var calendar = (DailyVevarozirediz)menu.dailyVevarozirediz!;
        // Noted before the video starts, so that any rise afterwards shows that it has paid.
        var cash = PlayerData.Cash;
        robot.Press(calendar.items[0].button);
        // Gives the video time to play before Collect is pressed.
        robot.Wait(6);
        robot.Picture("video");
        robot.Press("Collect");
        robot.WaitUntil("the video has paid", () => PlayerData.Cash > cash);
        robot.Press(calendar.chest.button);
        robot.Wait(2);
        robot.Picture("box");
        robot.Press("Skip");
        robot.Wait(1);
        robot.Press("Take all");
        robot.Wait(1);
        robot.Picture("taken");

        robot.Press("Daily rewards");
        robot.Wait(1);
        robot.Press("Claim");
        robot.Wait(0.25f);
        robot.Picture("login reward");
        robot.Wait(2);
        robot.Press("Daily tasks");
        robot.Wait(1);
        robot.Picture("tasks");
    }
}

using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.RaceScene;

namespace VortaRun.Game.Tests.Racing;

public sealed class RaceLessonTests : RaceFixture
{
    private static RaceTutorialElements Prompts => SceneObject.FindFirst<RaceTutorialElements>()!;

    private static bool IsFrozen => GameEngine.Time.Scale == 0;

    [Fact]
    public void The_first_drive_stops_for_the_first_shift_and_after_three_early_ones()
    {
        TutorialManager.Instance.ChangeStep(TutorialStep.SoloRace);
        Open(new TutorialRaceData { Tier = 1, opponent = null });
        Assert.True(Prompts.rev.Object.IsActive);
        Rev(() => Control.state == RaceControl.State.Started);

        RunUntil(() => IsFrozen);
        Assert.True(Prompts.shift.Object.IsActive);
        Shift();
        Assert.Equal(2, Control.player.car.GearNum);

        for (var fail = 0; fail < 3; fail++)
        {
            Assert.False(IsFrozen);
            Shift();
            RunUntil(() => IsFrozen);
            if (fail < 2)
            {
                Assert.True(Prompts.tooFastTap.Object.IsActive);
                Control.ui.lessons.TutorialEarlyNoticeHide();
                Frames(1);
            }
        }
        Assert.True(Prompts.tutorialRestartPopup.Object.IsActive);
    }

    [Fact]
    public void A_weak_start_can_be_tried_again_with_fresh_cars()
    {
        TutorialManager.Instance.ChangeStep(TutorialStep.InitialOpponentRace);
        Open(RaceAgainst<TutorialRaceData>("11"));
        Keep(Key.W);
        Frames(1);
        Keep();
        RunUntil(() => IsFrozen);
        Assert.True(Prompts.tutorialRestartPopup.Object.IsActive);

        Control.ui.lessons.TutorialQuickRestartAction();
        Assert.Equal(0, Control.GetTotalRaceTime());
        Rev(() => Control.state == RaceControl.State.Started);
        Seconds(1);

        Assert.False(IsFrozen);
        Assert.True(Control.player.car.HadPerfectStart());
    }

    [Fact]
    public void A_lost_first_race_is_offered_again()
    {
        TutorialManager.Instance.ChangeStep(TutorialStep.InitialOpponentRace);
        Open(RaceAgainst<TutorialRaceData>("11"));

        Control.ForceRaceLost();
        Seconds(3);

        Assert.True(IsFrozen);
        Assert.True(Prompts.tutorialRestartPopup.Object.IsActive);
        Assert.Equal(1, TutorialManager.Instance.timesFailedOpponentRace);
        Control.ui.lessons.TutorialRestartAction();
        RunUntil(() => RaceLoader.instance != null);
    }

    private static void Shift()
    {
        Keep(Key.Space);
        Frames(2);
        Keep();
        Frames(2);
    }
}

/*
 * Shows one prompt about the revs while the car waits at the start, then judges the launch once.
 * RaceLessons calls Watch again and again, and Judge when the countdown ends; isJudged lets only
 * the first judgement count until Begin clears it for another try.
 */
using VortaRun.Rules;
using VortaRun.Simulation;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Teaches the launch: what the throttle is for until the lights change, and afterwards what was wrong.</summary>
internal sealed class LaunchLesson(RaceLessons lessons)
{
    private const string TryAgainText = "tutorial_perfect_start_try_again";
    private const string TooManyRevsText = "race_prompt_too_many_revs";
    private const string TooFewRevsText = "race_prompt_too_few_revs";

    private bool isJudged;

    /// <summary>
    /// Looked up on each use, because RaceLessons creates this object in its constructor, before
    /// its elements and ui are set.
    /// </summary>
    private RaceTutorialElements Prompts => lessons.tutorialElements;

    private RaceControl Control => lessons.ui.control;

    public void Begin() => isJudged = false;

    public void Watch(Car.ShiftType quality)
    {
        if (Control.state is RaceControl.State.NotStarted or RaceControl.State.Revving)
        {
            if (!Control.isPresented)
            {
                // The display that the words point at comes in later.
                return;
            }
            Advise(quality);
            if (lessons.IsLesson(TutorialStep.SoloRace) && Control.state == RaceControl.State.Revving && quality == Car.ShiftType.Perfect)
            {
                lessons.ui.StartCountdown();
            }
        }
        else if (!lessons.ui.countdown.IsPlaying())
        {
            // Whoever never came into the green has seen no lights.
            Judge();
        }
    }

    public void Judge()
    {
        if (isJudged)
        {
            return;
        }
        isJudged = true;
        // Done before the test for a perfect launch, so that the prompts go in that case too.
        HidePrompts();
        if (Control.launchQuality == Car.ShiftType.Perfect)
        {
            return;
        }
        var fault = Control.launchQuality == Car.ShiftType.Late ? TooManyRevsText : TooFewRevsText;
        // The counter rises only in this lesson, as && stops before it otherwise. With
        // maxPerfectRetries at 2, the first and second bad launch bring the popup; the third gets
        // the short reminder and the race goes on.
        if (lessons.IsLesson(TutorialStep.InitialOpponentRace)
            && ++TutorialManager.Instance.timesFailedPerfectStart <= GameVars.tutorialData.maxPerfectRetries)
        {
            GameAnalytics.timesRestartedInitialOpponentRace++;
            lessons.ShowTutorialPopup(TryAgainText, lessons.TutorialQuickRestartAction, LocalizationManager.GetText(fault));
            return;
        }
        lessons.ShowForAMoment(Control.launchQuality == Car.ShiftType.Late ? Prompts.tooManyRevs : Prompts.tooFewRevs);
    }

    /// <summary>
    /// Leaves exactly one of the four prompts on. Above the green it is release; otherwise the solo
    /// race shows rev or, in the green, perfectEssential, the first opponent race perfectEssential,
    /// and other steps keepGreen.
    /// </summary>
    private void Advise(Car.ShiftType quality)
    {
        var isBelow = quality is not (Car.ShiftType.Perfect or Car.ShiftType.Late);
        var isAbove = quality == Car.ShiftType.Late;
        var isFirstDrive = lessons.IsLesson(TutorialStep.SoloRace);
        var isTaught = isFirstDrive || lessons.IsLesson(TutorialStep.InitialOpponentRace);
        Prompts.rev.Object.SetActive(isFirstDrive && isBelow);
        Prompts.release.Object.SetActive(isAbove);
        Prompts.perfectEssential.Object.SetActive(isTaught && !isAbove && !(isFirstDrive && isBelow));
        Prompts.keepGreen.Object.SetActive(!isTaught && !isAbove);
    }

    private void HidePrompts()
    {
        foreach (var prompt in new[] { Prompts.rev, Prompts.release, Prompts.perfectEssential, Prompts.keepGreen })
        {
            prompt.Object.SetActive(false);
        }
    }
}

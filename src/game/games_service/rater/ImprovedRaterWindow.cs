using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Also asks unhappy players what to improve, and pays for every answer.</summary>
public sealed class ImprovedRaterWindow : RaterWindow
{
    /// <summary>What an answer pays in cash.</summary>
    public const int Reward = Rater.CashForAnswer;

    private bool hasTyped;

    public required Element feedbackGroup { get; init; }

    public required OnScreenKeyboardField feedback { get; init; }

    public override void Show()
    {
        base.Show();
        hasTyped = false;
        feedback.SetText(LocalizationManager.GetText("rater_new_enter_text"));
    }

    /// <summary>Nothing is rated before the player has said what is wrong.</summary>
    public override void LowAction() => ShowGroup(feedbackGroup);

    public void TypeAction()
    {
        if (!hasTyped)
        {
            hasTyped = true;
            feedback.SetText("");
        }
        feedback.ToggleKeyboard(true);
    }

    public void FeedbackSubmitAction()
    {
        base.LowAction();
        SharePlugin.Share(Rater.Instance.FeedbackMail, "Feedback", hasTyped ? feedback.text : "");
    }

    protected override void ShowGroup(Element group)
    {
        base.ShowGroup(group);
        feedbackGroup.Object.SetActive(group == feedbackGroup);
        if (group == thanksGroup)
        {
            Rater.PayAnswer();
        }
    }
}

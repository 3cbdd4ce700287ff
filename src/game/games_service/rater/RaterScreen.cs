using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Builds the windows that ask for a rating.</summary>
internal static class RaterScreen
{
    private const float Width = 860;
    private const float Height = 300;
    private const int LongestFeedback = 400;

    private static readonly TextStyle Question = TextStyles.Title.Sized(52).Centered();

    public static RaterWindow Build()
    {
        var parts = new Parts(reward: null);
        return parts.Connect(Frame(parts.Main, parts.Thanks).AddWindow(new RaterWindow
        {
            mainGroup = parts.Main,
            thanksGroup = parts.Thanks,
        }));
    }

    public static ImprovedRaterWindow BuildImproved()
    {
        var parts = new Parts(Ui.Money(CurrencyType.Cash, ImprovedRaterWindow.Reward));
        var field = OnScreenKeyboardField.Build(Width - 112, LongestFeedback, TextStyles.Text, out var feedback);
        var submit = Ui.Button(ButtonColor.Orange, "").Saying("rater_submit");
        var group = Ui.Column(32, field, submit).Aligned(0.5f);
        var window = parts.Connect(Frame(parts.Main, group, parts.Thanks).AddWindow(new ImprovedRaterWindow
        {
            mainGroup = parts.Main,
            thanksGroup = parts.Thanks,
            feedbackGroup = group,
            feedback = feedback,
        }));
        field.Calls(window.TypeAction);
        submit.Calls(window.FeedbackSubmitAction);
        return window;
    }

    private static Pile Frame(params ReadOnlySpan<Element> groups) =>
        Ui.Over([Ui.Surface(Ui.WindowSurface), .. groups]).Sized(Width, Height);

    /// <summary>What both windows have: the question with its answers, and the thanks.</summary>
    private sealed class Parts
    {
        private readonly ButtonElement later = Ui.Button(ButtonColor.Grey, "").Saying("rater_answer_later");
        private readonly ButtonElement low = Ui.Button(ButtonColor.Grey, "").Saying("rater_answer_no");
        private readonly ButtonElement high = Ui.Button(ButtonColor.Orange, "").Saying("rater_answer_yes");
        private readonly ButtonElement close = Ui.Button(ButtonColor.Green, "").Saying("popup_ok");

        public Parts(Element? reward)
        {
            Main = Ui.Column(44, Ui.Text("", Question).Localized("rater_question"), Ui.Row(20, later, low, high)).Aligned(0.5f);
            Thanks = Ui.Column(28, Ui.Text("", Question).Localized("rater_thanks")).Aligned(0.5f);
            if (reward != null)
            {
                Thanks.Add(reward);
            }
            Thanks.Add(close);
        }

        public Stack Main { get; }

        public Stack Thanks { get; }

        public T Connect<T>(T window)
            where T : RaterWindow
        {
            later.Calls(window.NoAction);
            low.Calls(window.LowAction);
            high.Calls(window.HighAction);
            close.Calls(window.ThanksAction);
            return window;
        }
    }
}

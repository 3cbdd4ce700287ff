using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Builds what the first races say to a new player.</summary>
internal static class TutorialScreen
{
    private const float ThumbMargin = 122;
    private const float ThumbHeight = 138;

    /// <summary>Around the button that a prompt points at; a longer line would leave the screen.</summary>
    private const float Room = 340;

    /// <summary>The bubble stands on the shoulder of the large right button, where it has room for its words.</summary>
    private static readonly Vector2 shoulder = new(-56, 140);

    public static RaceTutorialElements Create()
    {
        var (rev, release) = (AtRightThumb("race_prompt_perfect_start", lift: 22), AtRightThumb("race_prompt_release"));
        var (shift, late) = (AtRightThumb("race_prompt_shift"), AtRightThumb("race_prompt_shift"));
        var nitro = AtThumb(Prompt("race_prompt_nitro")).At(Anchor.LowerLeft, ThumbMargin - (Room / 2), ThumbHeight - (Room / 2));
        var (keepGreen, perfectEssential) = (Prompt("race_prompt_keep_green"), Prompt("race_prompt_perfect_start"));
        var (tooFast, tooFastTap) = (Prompt("race_prompt_too_fast"), Prompt("race_prompt_too_fast_tap"));
        var (shortTooFast, shortTooLate) = (Prompt("race_prompt_too_fast"), Prompt("race_prompt_too_late"));
        var (tooManyRevs, tooFewRevs) = (Prompt("race_prompt_too_many_revs"), Prompt("race_prompt_too_few_revs"));
        var words = Ui.Text("", TextStyles.Title.Centered() with { Fit = TextFit.Wrap }).Localized("tutorial_too_fast_popup").Wide(520);
        var retry = Ui.Button(ButtonColor.Orange, "").Saying("ui_restart").Sized(320, 80);
        var popup = Ui.Over(Ui.Surface(Ui.WindowSurface), Ui.Column(28, words, retry).Aligned(0.5f).Padded((48, 40)));
        popup.Transform.LocalPosition = new Vector3(0, 0, -45);
        var button = retry.Object.AddComponent(new RaceUIButton());
        var screen = Ui.Over(
            rev, release, shift, late, nitro, keepGreen, perfectEssential,
            tooFast, tooFastTap, shortTooFast, shortTooLate, tooManyRevs, tooFewRevs, popup)
            .Sized(Length.Fill, Length.Fill).Named("race tutorial");
        return screen.Object.AddComponent(new RaceTutorialElements
        {
            rev = rev,
            release = release,
            shift = shift,
            gearShiftReminder = late,
            nitro = nitro,
            keepGreen = keepGreen,
            perfectEssential = perfectEssential,
            tooFast = tooFast,
            tooFastTap = tooFastTap,
            shortTooFast = shortTooFast,
            shortTooLate = shortTooLate,
            tooManyRevs = tooManyRevs,
            tooFewRevs = tooFewRevs,
            tutorialRestartPopup = popup,
            tutorialPopupText = words.Object.GetComponent<TMProLocalizedLabel>()!,
            tutorialPopupButton = button,
            atDial = [keepGreen, perfectEssential, tooFast, tooFastTap, shortTooFast, shortTooLate, tooManyRevs, tooFewRevs],
        });
    }

    private static Pointer Prompt(string textId)
    {
        var pointer = Ui.Pointer("");
        pointer.Words.Localized(textId);
        return pointer;
    }

    private static Element AtThumb(Pointer prompt) => Ui.Over(prompt).Sized(Room, Room);

    /// <param name="lift">Keeps a text of four lines off the button.</param>
    private static Element AtRightThumb(string textId, float lift = 0)
    {
        var prompt = Prompt(textId);
        prompt.Bubble.Offset = shoulder + new Vector2(0, lift);
        return AtThumb(prompt).At(Anchor.LowerRight, (Room / 2) - ThumbMargin, ThumbHeight - (Room / 2));
    }
}

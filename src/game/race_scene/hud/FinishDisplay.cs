using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Tells beside the finishing car whether the player has won, in which time, and by how much.</summary>
public sealed class FinishDisplay : Component
{
    private const float Time = 0.35f;
    private const float ScaleFactor = 2;

    public required Label TimeText { get; init; }

    public required Label GapText { get; init; }

    public required SceneObject WinnerPlate { get; init; }

    public required SceneObject SecondText { get; init; }

    public static FinishDisplay Create(out Element place)
    {
        var (time, gap) = (Ui.Text("", TextStyles.Hero.Sized(150)), Ui.Text("", TextStyles.Won.Sized(56)));
        var winner = Ui.Badge(BadgeColor.Winner, "", height: 72);
        winner.Object.GetComponentInChildren<Label>()!.Localized("results_winner");
        var second = Ui.Text("", TextStyles.Won.Sized(52).In(Palette.Soft)).Localized("results_loser");
        var column = Ui.Column(-14, winner, second, time, gap).Aligned(0).Named("finish").Hidden();
        place = column;
        return column.Object.AddComponent(new FinishDisplay { TimeText = time, GapText = gap, WinnerPlate = winner.Object, SecondText = second.Object });
    }

    /// <param name="hasWon">Who drove alone has won too.</param>
    /// <param name="millis">The player's time.</param>
    /// <param name="gap">Milliseconds behind the opponent, negative before him; none for who drove alone.</param>
    public void Play(bool hasWon, int millis, int? gap)
    {
        WinnerPlate.SetActive(hasWon);
        SecondText.SetActive(!hasWon);
        TimeText.Text = FormatHelper.FormatTimeMillis(millis, leadingZero: false);
        GapText.Object.SetActive(gap != null);
        if (gap is { } behind)
        {
            GapText.Text = $"{(behind < 0 ? '−' : '+')}{FormatHelper.FormatTimeMillis(Math.Abs(behind), leadingZero: false)}";
            GapText.Color = behind < 0 ? Palette.Fine : Palette.Stop;
        }
        Object.SetActive(true);
        Transform.LocalScale = new(ScaleFactor);
        // The cars cross the line in slow motion.
        Transform.ScaleTo(1, Time).With(Ease.OutQuint).Unscaled();
        GapText.Color = GapText.Color.WithAlpha(0);
        Tweens.Run(0, 1, Time, alpha => TimeText.Color = TimeText.Color.WithAlpha(alpha)).Unscaled().OwnedBy(this);
        // The dial has to make way for it first.
        Tweens.Run(0, 1, Time, alpha => GapText.Color = GapText.Color.WithAlpha(alpha)).After(Time / 2).Unscaled().OwnedBy(this);
    }
}

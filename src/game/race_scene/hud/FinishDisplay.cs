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
    private const float Margin = 64;
    private const float Foot = 72;
    private const float NameWidth = 300;
    private const float ShadeWidth = 760;

    /// <summary>What comes in with a beat.</summary>
    public required Transform Words { get; init; }

    public required Label TimeText { get; init; }

    public required Label GapText { get; init; }

    public required SceneObject WinnerPlate { get; init; }

    public required SceneObject SecondText { get; init; }

    /// <summary>Names who has beaten the player.</summary>
    public required Label WinnerName { get; init; }

    public required SceneObject WinnerRow { get; init; }

    public static FinishDisplay Create(out Element place)
    {
        var (time, gap) = (Ui.Text("", TextStyles.Hero.Sized(150)), Ui.Text("", TextStyles.Won.Sized(56)));
        var winner = Ui.Badge(BadgeColor.Winner, "", height: 72);
        winner.Object.GetComponentInChildren<Label>()!.Localized("results_winner");
        var second = Ui.Text("", TextStyles.Won.Sized(52).In(Palette.Soft)).Localized("results_loser");
        var (other, name) = (Ui.Badge(BadgeColor.Winner, "", height: 44), Ui.Text("", TextStyles.Head.Cut()).Wide(NameWidth));
        other.Object.GetComponentInChildren<Label>()!.Localized("results_winner");
        var row = Ui.Row(16, other, name);
        var words = Ui.Column(-14, winner, second, time, gap).Aligned(0);
        var column = Ui.Column(18, row, words).Aligned(0).Padded((Margin, Foot));
        // Sparks may fly behind the words.
        var shade = Ui.Surface(_ => Art.Fade(Palette.Night.WithAlpha(0.7f), Palette.Night.WithAlpha(0))).Sized(Length.Fill, Length.Fill);
        place = Ui.Over(shade, column.At(Anchor.LowerLeft)).Sized(ShadeWidth, Length.Fill).Named("finish").Hidden();
        return place.Object.AddComponent(new FinishDisplay
        {
            TimeText = time,
            GapText = gap,
            WinnerPlate = winner.Object,
            SecondText = second.Object,
            WinnerName = name,
            WinnerRow = row.Object,
            Words = words.Transform,
        });
    }

    /// <param name="hasWon">Who drove alone has won too.</param>
    /// <param name="millis">The player's time; none for who left before the line.</param>
    /// <param name="gap">Milliseconds behind the opponent, negative before him; none for who drove alone.</param>
    public void Show(bool hasWon, int? millis, int? gap, string opponent)
    {
        WinnerPlate.SetActive(hasWon);
        SecondText.SetActive(!hasWon);
        WinnerRow.SetActive(!hasWon && gap != null);
        WinnerName.Text = opponent;
        TimeText.Object.SetActive(millis != null);
        TimeText.Text = FormatHelper.FormatTimeMillis(millis ?? 0, leadingZero: false);
        GapText.Object.SetActive(gap != null);
        if (gap is { } behind)
        {
            GapText.Text = $"{(behind < 0 ? '−' : '+')}{FormatHelper.FormatTimeMillis(Math.Abs(behind), leadingZero: false)}";
            GapText.Color = behind < 0 ? Palette.Fine : Palette.Stop;
        }
        Object.SetActive(true);
    }

    /// <summary>Comes in over the moving picture.</summary>
    public void Play(bool hasWon, int millis, int? gap, string opponent)
    {
        Show(hasWon, millis, gap, opponent);
        Words.LocalScale = new(ScaleFactor);
        // The cars cross the line in slow motion.
        Words.ScaleTo(1, Time).With(Ease.OutQuint).Unscaled();
        GapText.Color = GapText.Color.WithAlpha(0);
        Tweens.Run(0, 1, Time, alpha => TimeText.Color = TimeText.Color.WithAlpha(alpha)).Unscaled().OwnedBy(this);
        // The dial has to make way for it first.
        Tweens.Run(0, 1, Time, alpha => GapText.Color = GapText.Color.WithAlpha(alpha)).After(Time / 2).Unscaled().OwnedBy(this);
    }
}

using VortaRun.Engine;
using VortaRun.UI;
using static VortaRun.UI.ScreenEdges;

namespace VortaRun.Game;

/// <summary>Builds what the screens before and after a boss race share: the boss, his name and what he says.</summary>
internal static class BossStage
{
    private const float TailWidth = 22;
    private const float TailHeight = 30;

    /// <summary>Of the column beside the boss.</summary>
    public static float TextWidth => ScreenLayout.IsWide ? 620 : 500;

    private static float FigureHeight => ScreenLayout.IsWide ? 640 : 480;

    public static Picture CreateFigure() => Ui.Picture(null, FigureHeight * 240 / 280, FigureHeight).At(Anchor.LowerLeft, Margin, 0);

    public static BossWords CreateWords()
    {
        var tier = Ui.Picture(null, 64, 64);
        var (raceName, bossName) = (Ui.Text("", TextStyles.Label.Sized(26)), Ui.Text("", TextStyles.Display.Sized(72).Cut()).Wide(Length.Fill));
        var speech = Ui.Text("", TextStyles.Head.In(Palette.Ink) with { Fit = TextFit.Wrap }).Wide(Length.Fill);
        var bubble = Ui.Over(
            Ui.Round(8, Palette.Headlight),
            Ui.Picture(DrawTail(), TailWidth, TailHeight).At(Anchor.Left, 1 - TailWidth, 0),
            speech.Padded((28, 18))).Wide(Length.Fill);
        var head = Ui.Row(20, tier, Ui.Column(-6, raceName, bossName).Wide(Length.Fill)).Wide(Length.Fill);
        return new BossWords(head, bubble, tier, raceName, bossName, speech);
    }

    /// <summary>Points from what is said to who says it.</summary>
    private static Sprite DrawTail() => Art.Drawing("speech tail", TailWidth, TailHeight, () => $"""
        <path d="M{TailWidth} 0L0 {TailHeight / 2}L{TailWidth} {TailHeight}Z" fill="{Art.Hex(Palette.Headlight)}"/>
        """);
}

/// <summary>A boss's name and the bubble around his words, with what has to be filled in.</summary>
internal sealed record BossWords(Stack Head, Pile Bubble, Picture Tier, Label RaceName, Label BossName, Label Speech);

/*
 * Assembles the layout of each racer's results panel and returns with it a ResultsRacerInfo
 * component that holds the labels and plates, most of which start out empty. The entry points
 * choose side, time size and whether there are figures, and Build does the work they share. It
 * takes the names and car from BuildBadge and the speed and acceleration columns from
 * BuildFigures. A mirrored panel hangs from the upper right corner, and its parts run in the
 * opposite order.
 */
using VortaRun.Engine;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Builds the panels of the two racers; the player's time is the largest thing on the screen.</summary>
internal static class RacerPanels
{
    private const float FigureWidth = 150;
    /// <summary>
    /// Build also measures the spacer of a mirrored panel against this size, so changing it moves
    /// the wide versus opponent's rows as well.
    /// </summary>
    private const float PlayerTimeSize = 168;

    /// <summary>Digits fill less than the height of a line.</summary>
    private const float DigitHeight = 0.82f;

    private const float EmblemSize = 48;

    /// <summary>From the sign in the middle to the right edge.</summary>
    private const float VersusWidth = 660;

    private const float NarrowVersusWidth = 430;

    public static Pile BuildPlayer(out ResultsRacerInfo info) => Build(isMirrored: false, TextStyles.Hero.Sized(PlayerTimeSize), hasFigures: true, out info);

    public static Pile BuildOpponent(out ResultsRacerInfo info) =>
        Build(isMirrored: true, TextStyles.Hero.Sized(84).In(Palette.Soft), hasFigures: false, out info);

    /// <summary>The opponent is a player as well, whose figures count as much; the sign between the two belongs to the panel.</summary>
    public static Pile BuildVersusOpponent(out ResultsRacerInfo info)
    {
        // Figures need a wide screen; on a narrow one the time shrinks to 84 and the gap takes the
        // place below the line.
        var panel = Build(isMirrored: true, TextStyles.Hero.Sized(ScreenLayout.IsWide ? 96 : 84).In(Palette.Soft), ScreenLayout.IsWide, out info);
        panel.Add(Ui.Icon("versus", 80, Palette.Soft).At(Anchor.UpperLeft, 0, -64));
        return panel.Wide(ScreenLayout.IsWide ? VersusWidth : NarrowVersusWidth);
    }

    private static Pile Build(bool isMirrored, TextStyle timeStyle, bool hasFigures, out ResultsRacerInfo info)
    {
        var winner = Ui.Badge(BadgeColor.Winner, "");
        WordsOf(winner).Localized("results_winner");
        var loser = Ui.Text("", TextStyles.Won.Sized(28).In(Palette.Soft)).Localized("results_loser");
        var names = BuildBadge(isMirrored, out var badge);
        // The height is set by hand instead of hugging the text: 168 * 0.82 = 137.76 for the
        // player, 84 * 0.82 = 68.88 for the plain opponent.
        var time = Ui.Text("", timeStyle.Running()).Sized(Length.Hug, timeStyle.Size * DigitHeight);
        var gap = Ui.Text("", TextStyles.Head.In(Palette.Stop));
        var best = Ui.Badge(BadgeColor.Best, "");
        WordsOf(best).Localized("results_new_best");
        var line = Ui.Trace(isMirrored ? 240 : 420);
        // Stays null in a panel without figures and goes into the info that way, so whoever reads
        // it must allow for null.
        ResultsFigures? figures = null;
        var below = Ui.Column(4).Aligned(isMirrored ? 1 : 0);
        if (hasFigures)
        {
            below.Add(BuildFigures(isMirrored, out figures));
        }
        else
        {
            // The gap label gets its parent in one of three places: here without figures, in the
            // spacer of a mirrored panel with figures, or else in the head.
            below.Add(gap);
        }
        var timeGroup = isMirrored ? Ui.Column(0, time, best).Aligned(1) : Ui.Row(24, time, best);
        var head = isMirrored ? Ui.Row(16, names, winner, loser) : Ui.Row(16, winner, loser, names);
        var column = Ui.Column(8, head, timeGroup, line, below).Aligned(isMirrored ? 1 : 0);
        // For the wide versus panel the spacer is (168 - 96) * 0.82 - 8 = 51.04 high. The column's
        // gap is taken off because one more row brings one more gap: 51.04 + 8 + 78.72 for the
        // time makes the player's 137.76.
        if (hasFigures && isMirrored)
        {
            // Fills what the smaller time leaves free, so that the lines and figures of both racers are level.
            column.Insert(1, Ui.Over(gap.At(Anchor.Right)).Sized(1, ((PlayerTimeSize - timeStyle.Size) * DigitHeight) - column.Gap));
        }
        else if (hasFigures)
        {
            // Index 2 is behind both outcome plates and before the names.
            head.Insert(2, gap);
        }
        var panel = Ui.Over(column.At(isMirrored ? Anchor.UpperRight : Anchor.UpperLeft));
        info = panel.Object.AddComponent(new ResultsRacerInfo
        {
            infoBadge = badge,
            totalTimeDisplay = time,
            gapDisplay = gap,
            figures = figures,
            newBest = best,
            winnerPlate = winner,
            loserPlate = loser,
            divider = line,
            timeGroup = timeGroup,
            statsGroup = below,
        });
        return panel;
    }

    private static Stack BuildBadge(bool isMirrored, out RacerInfoBadge badge)
    {
        var ink = isMirrored ? Palette.Soft : Palette.Headlight;
        var (emblem, avatar) = (Ui.Picture(null, EmblemSize, EmblemSize), Ui.Picture(null, EmblemSize, EmblemSize));
        var name = Ui.Text("", TextStyles.Head.Sized(28).In(ink).Cut());
        var carName = Ui.Text("", TextStyles.Label.Cut());
        var rating = Ui.Text("", TextStyles.Won.Sized(24).In(Palette.Soft));
        var (sign, car) = (Ui.Over(emblem, avatar), Ui.Row(8, carName, rating));
        // Mirrored, the sign comes last, at the outer edge, and the car stands under the name;
        // otherwise all share one row.
        var names = isMirrored ? Ui.Row(12, Ui.Column(-4, name, car).Aligned(1), sign) : Ui.Row(12, sign, name, car);
        badge = names.Object.AddComponent(new RacerInfoBadge
        {
            mainBar = name,
            playerNameDisplay = name,
            carNameDisplay = carName,
            ratingDisplay = rating,
            tierPic = emblem,
            multiplayerPic = avatar,
            defaultMultiSprite = MenuSprites.GetBigCharacterSprite("avatar_player"),
            animationMirrored = isMirrored,
        });
        return names;
    }

    private static Stack BuildFigures(bool isMirrored, out ResultsFigures figures)
    {
        var (speed, to60, to100) = (Figure("results_speed", isMirrored), Figure("results_0_60", isMirrored), Figure("results_0_100", isMirrored));
        figures = new ResultsFigures(speed.Value, to60.Value, to100.Value);
        // The speed has the longest caption, and stands farthest from the cars.
        return isMirrored ? Ui.Row(0, to60.Column, to100.Column, speed.Column) : Ui.Row(0, speed.Column, to60.Column, to100.Column);
    }

    /// <summary>At the right edge figures stand closer, beside the car's roof.</summary>
    private static (Stack Column, Label Value) Figure(string caption, bool isMirrored)
    {
        var value = Ui.Text("", TextStyles.Head.Sized(34));
        var column = Ui.Column(-4, value, Ui.Text("", TextStyles.Label.Sized(20)).Localized(caption));
        // Three mirrored columns of 150 * 0.8 = 120 take 360 instead of 450.
        return (column.Aligned(isMirrored ? 1 : 0).Wide(isMirrored ? FigureWidth * 0.8f : FigureWidth), value);
    }

    /// <summary>
    /// Expects a label somewhere inside the plate; without one, null would go on to the caller
    /// unchecked.
    /// </summary>
    private static Label WordsOf(Pile plate) => plate.Object.GetComponentInChildren<Label>()!;
}

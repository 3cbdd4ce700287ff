/*
 * Assembles the streak's strip and hands back both its element and the VersusStreakDisplay that
 * runs it. The labels, bar and roller made here go to the display, which creates the reward cards
 * under the roller later, so the row stays empty until RefreshForTier is called.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Builds the strip of the day's streak: the count at the left, the rewards in a row that rolls.</summary>
internal static class VersusStreakStrip
{
    private const float Height = 172;
    private const float CountWidth = 230;
    private const float Gap = 24;

    /// <summary>Puts the current reward a little left of the middle at the row's beginning.</summary>
    private const float StartX = -510;

    /// <summary>
    /// The row gets what the count and the gap leave: a width of 1254 gives 1254 - 230 - 24 = 1000.
    /// </summary>
    public static Pile Build(float width, out VersusStreakDisplay display)
    {
        var (count, time) = (Ui.Text("", TextStyles.Won), Ui.Text("", TextStyles.Label.Running()));
        var bar = Ui.Bar(8, Palette.Act, out var progress);
        var rowWidth = width - CountWidth - Gap;
        var frame = Ui.Space(rowWidth, Height);
        // Centred on the frame and as large as it, so cards rolled past either side are cut off.
        frame.Object.AddComponent(new ClipArea { Area = new Rect(-rowWidth / 2, -Height / 2, rowWidth, Height) });
        // Covers the whole visible row, the spaces between cards included, on the object that also
        // holds the roller's control.
        frame.Object.AddComponent(new BoxCollider { Center = new Vector3(0, 0, 1), Size = new Vector3(rowWidth, Height, 1) });
        // A child of the clipped frame, so the cards move inside a window that stands still.
        var roller = new SceneObject("rewards", frame.Transform).AddComponent(
            new HorizontalRoller { camScale = ScreenLayout.HalfHeight * Screen.Aspect });
        frame.Object.AddComponent(new MenuRollerControl { roller = roller });
        var strip = Ui.Over(
            Ui.Column(8, Ui.Text("", TextStyles.Label).Localized("versus_streak"), count, bar, time).Wide(CountWidth).At(Anchor.Left),
            frame.At(Anchor.Right)).Sized(width, Height);
        display = strip.Object.AddComponent(new VersusStreakDisplay
        {
            streakDisplay = count,
            streakProgressBar = progress,
            streakTimeDisplay = time,
            roller = roller,
            rewardItemStartX = StartX,
        });
        return strip;
    }
}

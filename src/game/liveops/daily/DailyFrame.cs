using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;
using static VortaRun.UI.ScreenEdges;

namespace VortaRun.Game;

/// <summary>What the three daily screens share: the town at night, their tabs, and the countdown to something new.</summary>
internal static class DailyFrame
{
    /// <summary>Where the screens' own parts begin, below the tabs.</summary>
    public const float Top = 164;

    private const float TabsTop = 88;

    public static float Width => ScreenLayout.VisibleSize.X - (2 * Margin);

    public static float Height => ScreenLayout.VisibleSize.Y - Top - Bottom;

    public static Pile Build(PaneType pane, params ReadOnlySpan<Element> parts)
    {
        // As wide as the screen, so that the tabs stand still while one page follows the other.
        var head = Ui.Over(DailyTabs.Create(pane).At(Anchor.Left)).Padded((Margin, 0)).Sized(Length.Fill, 56).At(Anchor.Top, 0, -TabsTop);
        return Ui.Screen(
            $"{pane}",
            [
                MapTown.BuildBackdrop(0.87f),
                head,
                .. parts,
            ]);
    }

    /// <summary>A clock with a sentence into which the time is put.</summary>
    public static Stack Countdown(string textId, out LocalizedTimerDisplay timer)
    {
        var words = Ui.Text("", TextStyles.Text.In(Palette.Soft).Running().Cut()).Localized(textId, "");
        var row = Ui.Row(10, Ui.Icon("clock", 28, Palette.Soft), words);
        timer = row.Object.AddComponent(new LocalizedTimerDisplay { display = words.Object.GetComponent<TMProLocalizedLabel>()! });
        return row;
    }
}

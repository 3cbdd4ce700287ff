/*
 * Shows a countdown that it runs by itself, second by second, from the number given to Set. Tick
 * stops at zero, and SetActive(false) stops it earlier. The words beside the time are chosen
 * separately with SetForRepeat or SetForNext. Nobody is told when the time is up; DailyPane plans
 * its own Refresh for that moment.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Counts down to the next daily race.</summary>
public sealed class DailyRaceCooldownDisplay : Component
{
    private const float Second = 1;

    public required Label display;
    public required LocalizedLabel label;

    private int currentSeconds;

    /// <summary>Builds the display: what it counts down to, and beside or below it the time.</summary>
    public static DailyRaceCooldownDisplay Create(out Element display, bool isNarrow = false)
    {
        // Two things are called display here: the out parameter is the whole element for the
        // caller to place, the member is only the label with the time.
        var (words, time) = (Ui.Text("", TextStyles.Label), Ui.Text("", TextStyles.Text.Running()));
        display = isNarrow
            ? Ui.Column(0, words, time).Aligned(0.5f).Named("cooldown")
            : Ui.Row(10, Ui.Icon("clock", 26, Palette.Soft), words, time).Named("cooldown");
        return display.Object.AddComponent(new DailyRaceCooldownDisplay
        {
            display = time,
            label = words.Object.AddComponent(new TMProLocalizedLabel { localizationId = "map_next_race_delay" }),
        });
    }

    public void Set(int seconds)
    {
        currentSeconds = seconds;
        // The first tick comes after a full second, so Refresh writes the starting value at once:
        // Set(5) shows 5 now and 4 a second later.
        ReinvokeRepeating(Tick, Second, Second);
        Refresh();
    }

    public void SetActive(bool active)
    {
        Object.SetActive(active);
        // Hiding ends the ticking, but showing does not take it up again; Set has to follow, as it
        // does in DailyPane.
        if (!active)
        {
            CancelInvoke(Tick);
        }
    }

    /// <summary>Counts down to the same race, which was lost.</summary>
    public void SetForRepeat() => label.Refresh("map_repeat_race");

    public void SetForNext() => label.Refresh("map_next_race_delay");

    private void Tick()
    {
        currentSeconds--;
        // From 2 the display goes to 1 and then 0, where the repetition ends; the last value is
        // still written below.
        if (currentSeconds <= 0)
        {
            CancelInvoke(Tick);
        }
        Refresh();
    }

    private void Refresh() => display.Text = FormatHelper.FormatSeconds(currentSeconds);
}

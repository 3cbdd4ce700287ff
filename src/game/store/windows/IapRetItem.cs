/*
 * Draws one day of the calendar pack as a card and switches its look by reward state. Fill sorts
 * the days, builds a card for each, puts it into the row and returns the components in the same
 * order. The cards start with an empty day label and with border, shade and mark hidden, so the
 * owner has to call SetIap on each item before the row says anything about progress.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>One day of the calendar pack: what it gives and whether that was taken.</summary>
public sealed class IapRetItem : Component
{
    /// <summary>
    /// The shade's opacity is what remains of this: 1 - 0.4 = 0.6.
    /// </summary>
    private const float Faded = 0.4f;

    public required Label dayText;
    public required Stack rewards;

    /// <summary>Frames the day that can be taken now.</summary>
    public required SceneObject border;

    /// <summary>Ticks a day that was taken.</summary>
    public required SceneObject mark;

    /// <summary>Lies over days that are past.</summary>
    public required SceneObject shade;

    /// <summary>Shares a row out among the days of the pack.</summary>
    public static IapRetItem[] Fill(Stack row, ShopData.IapRetData[] days)
    {
        var items = new List<IapRetItem>();
        // Sorting makes the array index follow the day order; the window relies on it when it
        // addresses items by index.
        foreach (var data in days.OrderBy(data => data.day))
        {
            row.Add(Create(data, out var item));
            items.Add(item);
        }
        return [.. items];
    }

    /// <summary>
    /// Returns the card for the layout and hands out the component attached to it, through which
    /// the card is changed later.
    /// </summary>
    private static Pile Create(ShopData.IapRetData data, out IapRetItem item)
    {
        var day = Ui.Text("", TextStyles.Text.Cut().Centered()).Wide(Length.Fill);
        var rewards = Ui.Column(12).Aligned(0.5f);
        AddReward("gold", data.hard, Palette.Gold);
        AddReward("boost", data.boosts, Palette.Act);
        if (data.hasTankRefil)
        {
            rewards.Add(Ui.Icon("fuel", 34, Palette.Fuel));
        }
        var border = Ui.Surface(Art.Outlined("day to take", 10, Palette.Act.WithAlpha(0.14f), Palette.Act, 3)).Hidden();
        var shade = Ui.Round(10, Palette.Window.WithAlpha(1 - Faded)).Hidden();
        var mark = Ui.Icon("check", 40, Palette.Fine).At(Anchor.Bottom, 0, 6).Hidden();
        // Shade and mark come after the rewards, so that the shade dims them while the tick stays
        // clear of it.
        var card = Ui.Over(
            Ui.Round(10, Palette.Raised),
            border,
            Ui.Over(day).Padded((8, 0)).Sized(Length.Fill, 44).At(Anchor.Top, 0, -8),
            rewards.At(Anchor.Center, 0, -18),
            shade,
            mark).Sized(Length.Fill, Length.Fill);
        item = card.Object.AddComponent(new IapRetItem
        {
            dayText = day,
            rewards = rewards,
            border = border.Object,
            mark = mark.Object,
            shade = shade.Object,
        });
        return card;

        void AddReward(string icon, int amount, Color color)
        {
            // A zero amount gets no tag: a day with 0 gold and 2 boosts shows just the boost tag.
            if (amount > 0)
            {
                rewards.Add(Ui.Tag(icon, $"{amount}", color, 32));
            }
        }
    }

    /// <summary>
    /// The day is the number to display, counted from 1; the window passes its zero-based index
    /// plus one.
    /// </summary>
    public void SetIap(int day, RewardState state)
    {
        dayText.Text = LocalizationManager.GetText("ui_day", $"{day}");
        border.SetActive(state == RewardState.ACTIVE);
        mark.SetActive(state == RewardState.RECEIVED);
        // A received day has both shade and tick, a missed one the shade alone, and a day in the
        // NORMAL state none of the three marks.
        shade.SetActive(state is RewardState.RECEIVED or RewardState.MISSED);
    }
}

/*
 * Stacks the remaining time, a video button and a skip button, and attaches the
 * DeliveryButtonGroup that counts down and forwards presses.
 */
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Builds what stands in place of a price while something is on its way.</summary>
internal static class DeliveryButtons
{
    private const float UsualHeight = 76;

    /// <param name="height">Of each button; the time above them goes with it.</param>
    public static Stack Create(float width, out DeliveryButtonGroup group, float height = UsualHeight)
    {
        // Text and gaps scale with the button height: at 76 the time is about 64 high and the
        // column's gaps about 15.
        var time = Ui.Text("", TextStyles.Won.Sized(height * 0.84f).Running());
        var sign = Ui.Row(16, Ui.Icon("delivery", 44, Palette.Soft), time);
        var video = Ui.Button(ButtonColor.Ads, "", "video").Saying("delivery_skip_ad").PaidByVideo(AdSlot.SKIP).Sized(Length.Fill, height);
        var skip = Ui.Button(ButtonColor.Delivery, "").Saying("ui_skip").Sized(Length.Fill, height);
        var price = Ui.Text("", TextStyles.Head.In(Palette.Gold));
        skip.Content.Add(Ui.Icon(CurrencyType.Premium.Icon(), 30, Palette.Gold));
        skip.Content.Add(price);
        var column = Ui.Column(height * 0.2f, sign, video, skip).Wide(width).Aligned(1);
        // The group sits on the column, so its SetActive hides everything at once. It shows the
        // video button only for live deliveries.
        group = column.Object.AddComponent(new DeliveryButtonGroup
        {
            priceDisplay = price,
            timeDisplay = time,
            adTimeButton = video.Object,
        });
        // Presses go through the group to its control, which is not set here; until a screen sets
        // it, they do nothing.
        skip.Calls(group.SkipDeliveryAction);
        video.Calls(group.TryAdSpeedUp);
        return column;
    }
}

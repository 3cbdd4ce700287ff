/*
 * Draws one free reward as a tile with a picture, a text and a foot that shows its state. Create
 * builds the fixed parts once, SetItemRewardAndText fills in the reward, and RefreshItem shows how
 * far the day has come. The last two share textColor, so the reward must be set before the state
 * is refreshed. What a press on the button does is decided by whoever builds the screen.
 */
using System.Globalization;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>One of the day's rewards with the button that starts its video.</summary>
public sealed class VevaroziredizItem : Pile
{
    private static readonly Func<float, Sprite> Plain = Art.Surface("free reward", 10, Color.Hex("1C2630"), Color.Hex("10161D"), 0.2f);
    private static readonly Func<float, Sprite> Next = Art.Outlined("free reward next", 10, Color.Hex("14232B"), Palette.Video, 3);

    /// <summary>
    /// Chosen once when the tile is made, so a later change of the screen's width does not alter
    /// it.
    /// </summary>
    private readonly float pictureSize = ScreenLayout.IsWide ? 170 : 130;
    /// <summary>
    /// Kept so that the next reward can remove this picture from the slot.
    /// </summary>
    private Element? rewardPic;
    /// <summary>
    /// The colour of the current reward's text, remembered because RefreshItem mutes the text of a
    /// collected tile and needs it for the others.
    /// </summary>
    private Color textColor;

    private VevaroziredizItem()
    {
    }

    public required Surface bg { get; init; }

    public required Label rewardText { get; init; }

    public required Pile picSlot { get; init; }

    public required Picture checkmark { get; init; }

    /// <summary>Stands in the button's place while other rewards come first.</summary>
    public required Picture padlock { get; init; }

    public required ButtonElement button { get; init; }

    public static VevaroziredizItem Create()
    {
        var bg = Ui.Surface(Plain);
        var words = Ui.Text("", TextStyles.Head).Wide(Length.Fill);
        var slot = Ui.Over().Sized(Length.Fill, Length.Fill);
        var (check, padlock) = (Ui.Icon("check", 48, Palette.Fine), Ui.Icon("lock", 34, Palette.Steel));
        var button = Ui.Button(ButtonColor.Ads, "", "video").Saying("upgrades_free").PaidByVideo(AdSlot.FREE_REWARD).Sized(Length.Fill, 72);
        button.Content.Padding = (6, 0);
        var item = new SceneObject("free reward").AddComponent(new VevaroziredizItem
        {
            bg = bg,
            rewardText = words,
            picSlot = slot,
            checkmark = check,
            padlock = padlock,
            button = button,
            Width = Length.Fill,
            Height = Length.Fill,
        });
        item.Add(bg);
        item.Add(Ui.Column(
            16,
            slot,
            Ui.Over(words).Sized(Length.Fill, 84),
            Ui.Over(button, padlock, check).Sized(Length.Fill, 72)).Padded(10).Sized(Length.Fill, Length.Fill));
        return item;
    }

    /// <summary>
    /// May be called again on the same tile: picture, text, style and colour are all replaced.
    /// </summary>
    public void SetItemRewardAndText(FreeReward reward)
    {
        // The old picture goes first, or the slot would gather one more with each refresh. The
        // first call finds null and removes nothing.
        rewardPic?.Object.Destroy();
        var prize = reward.ToPrize();
        rewardPic = PrizePicture.Of(prize, pictureSize);
        picSlot.Add(rewardPic);
        // A reward with a text id gets the translated text with its amount put in, written the
        // same way in every language setting. If the id is null or empty, the reward's own value
        // text is used.
        rewardText.Text = reward.GetLocalizationId() is { Length: > 0 } id
            ? LocalizationManager.GetText(id, reward.amount.ToString(CultureInfo.InvariantCulture))
            : reward.GetValueRewardText();
        // Sums are won numbers, things have names.
        (var style, textColor) = prize is MoneyPrize money
            ? (TextStyles.Won, money.Currency.Color())
            : (TextStyles.Head.Sized(28), Palette.Headlight);
        rewardText.Style = style.Centered() with { Fit = TextFit.Wrap };
    }

    /// <summary>Shows the reward as taken, as the next one, or as one to come.</summary>
    public void RefreshItem(int index, int currentReward)
    {
        // With currentReward 2 and four tiles, tiles 0 and 1 get the checkmark, tile 2 the button
        // and tile 3 the padlock. With currentReward 4 all four are checked and no button is left.
        var (isCollected, isActive) = (index < currentReward, index == currentReward);
        checkmark.Object.SetActive(isCollected);
        button.Object.SetActive(isActive);
        padlock.Object.SetActive(!isCollected && !isActive);
        bg.Art = isActive ? Next : Plain;
        rewardText.Color = isCollected ? Palette.Muted : textColor;
    }
}

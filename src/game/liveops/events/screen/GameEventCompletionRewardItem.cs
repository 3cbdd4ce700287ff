/*
 * Draws the prize at the end of an event's row, either a car or an amount of gold, with a claim
 * button and a check mark. Create decides once which of the two is shown; later only
 * SetClaimStatus changes the tile. A press goes to GameEventDetails, which claims through the
 * manager and, in its own refresh, calls SetClaimStatus again.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The prize for winning every race of a live event.</summary>
public sealed class GameEventCompletionRewardItem : Pile
{
    private const float TileWidth = 280;
    private const float PictureHeight = 150;
    private const float GlowTime = 2.5f;
    /// <summary>
    /// The gold picture is this same pile for any amount; only the text tells how much it is.
    /// </summary>
    private const int LargePile = 5;

    private static readonly Func<float, Sprite> Golden = Art.Outlined("event prize", 10, Color.Hex("2B2617"), Palette.Gold, 2);

    private readonly GameEventDetails control;

    private GameEventCompletionRewardItem(GameEventDetails control) => this.control = control;

    public required ButtonElement claimButton { get; init; }

    public required Picture claimedLabel { get; init; }

    public required Picture glow { get; init; }

    public static GameEventCompletionRewardItem Create(GameEventDetails control, ActiveGameEvent gameEvent)
    {
        var (car, gold) = gameEvent.CompletionReward;
        // Gold is shown if the event has no car, if gold was already taken in its place, or if the
        // player owns the car before claiming. After the car itself was claimed it is owned too,
        // but rewardClaimed is then true, so the tile goes on showing the car.
        var paysCurrency = car.Length == 0
            || gameEvent.rewardRecompenseClaimed
            || (!gameEvent.rewardClaimed && CarManager.Instance.IsCarOwned(car));
        var (picture, words) = paysCurrency ? ShowGold(gold) : ShowCar(car);
        var glow = Ui.Picture(Art.Glow(Palette.Gold), Length.Fill, Length.Fill);
        var claim = Ui.Button(ButtonColor.Green, "").Saying("ui_claim").Wide(Length.Fill);
        var check = Ui.Icon("check", 48, Palette.Fine);
        var tile = new SceneObject("prize").AddComponent(new GameEventCompletionRewardItem(control)
        {
            claimButton = claim,
            claimedLabel = check,
            glow = glow,
            Width = TileWidth,
            Height = Length.Fill,
        });
        // The order sets the layers: the surface at the bottom, the glow above it, and the
        // picture, words and button on top.
        tile.Add(Ui.Surface(Golden));
        tile.Add(glow);
        tile.Add(Ui.Column(
            4,
            Ui.Over(picture).Sized(Length.Fill, Length.Fill),
            words.Wide(Length.Fill),
            Ui.Over(claim, check).Sized(Length.Fill, claim.Height)).Padded(new Insets(14, 10, 14, 10)).Sized(Length.Fill, Length.Fill));
        claim.Calls(tile.ButtonAction);
        // The glow's alpha runs from 1 to 0.2 and back without end, so the tween is tied to the
        // tile it belongs to.
        Tweens.Run(1, 0.2f, GlowTime, light => glow.Color = Color.White.WithAlpha(light)).LoopForever(LoopKind.BackAndForth).OwnedBy(tile);
        return tile;
    }

    /// <summary>
    /// Before the prize is earned both are hidden. The slot that holds them has the button's fixed
    /// height, so the picture and words don't move when one appears.
    /// </summary>
    public void SetClaimStatus(bool claimable, bool claimed)
    {
        claimButton.Object.SetActive(claimable && !claimed);
        claimedLabel.Object.SetActive(claimed);
    }

    private void ButtonAction() => control.ClaimCompletionReward();

    private static (Element Picture, Label Words) ShowGold(int amount) => (
        Ui.Picture(CurrencyPile.Draw(CurrencyType.Premium, LargePile), PictureHeight * 1.3f, PictureHeight * 1.3f),
        Ui.Text(FormatHelper.FormatAmount(amount), TextStyles.Won.Sized(36).In(Palette.Gold).Centered()));

    private static (Element Picture, Label Words) ShowCar(string carId)
    {
        var picture = CarPicture.Create(TileWidth, PictureHeight);
        picture.Show(carId);
        return (picture, Ui.Text(CarManager.Instance.GetCar(carId)?.displayName ?? "", TextStyles.Head.Centered().Cut()));
    }
}

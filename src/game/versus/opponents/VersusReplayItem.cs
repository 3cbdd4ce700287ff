using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>One possible opponent: a picture of the car, who drove it, and how strong it is.</summary>
public sealed class VersusReplayItem : Component
{
    private const float PictureProportion = (float)CarPreviewGenerator.UsualHeight / CarPreviewGenerator.UsualWidth;
    private const float AvatarSize = 52;

    private static readonly Func<float, Sprite> Back = Art.Surface("opponent", 12, Color.Hex("1C2630F0"), Color.Hex("0C1116F0"), 0.2f);

    private VersusReplay? versusReplay;
    private CarDescriptor? shownLook;

    /// <summary>Told when the player picks this opponent; without it the item only shows one.</summary>
    public Action<VersusReplay>? chosen { get; init; }

    public required Label nameDisplay { get; init; }

    public required Label carNameDisplay { get; init; }

    public required Label ratingDisplay { get; init; }

    public required Picture carTierDisplay { get; init; }

    public required CarPicture preview { get; init; }

    public required VersusAvatarFetcher avatarFetcher { get; init; }

    /// <summary>Covers somebody who can't be raced any more.</summary>
    public Element? usedCover { get; init; }

    /// <summary>Builds the card of an opponent.</summary>
    public static VersusReplayItem Create(float width, Action<VersusReplay>? chosen)
    {
        var picture = CarPicture.Create(width - 12, (width - 12) * PictureProportion);
        var face = VersusAvatarFetcher.CreateFrame(AvatarSize, out var avatar);
        var (name, car) = (Ui.Text("", TextStyles.Head.Sized(26).Cut()).Wide(Length.Fill), Ui.Text("", TextStyles.Label.Cut()).Wide(Length.Fill));
        var (tier, rating) = (Ui.Picture(null, 34, 34), Ui.Text("", TextStyles.Won));
        var cover = Ui.Over(Ui.Round(12, Palette.Night.WithAlpha(0.7f)), Ui.Icon("check", 64, Palette.Soft)).Sized(Length.Fill, Length.Fill).Hidden();
        var content = Ui.Column(
            6,
            picture,
            Ui.Row(10, face, Ui.Column(-2, name, car).Wide(Length.Fill)).Wide(Length.Fill),
            Ui.Row(10, tier, rating)).Wide(Length.Fill).Padded((14, 12));
        var card = Ui.Pressable(Ui.Surface(Back), content, cover).Wide(width);
        var item = card.Object.AddComponent(new VersusReplayItem
        {
            nameDisplay = name,
            carNameDisplay = car,
            ratingDisplay = rating,
            carTierDisplay = tier,
            preview = picture,
            avatarFetcher = avatar,
            usedCover = cover,
            chosen = chosen,
        });
        if (chosen != null)
        {
            card.Calls(item.PressedAction);
        }
        return item;
    }

    /// <summary>Builds one side of a duel: the car large and without a card, its nose towards the other one.</summary>
    public static VersusReplayItem CreateDuelist(float width, bool isAtRight)
    {
        var picture = CarPicture.Create(width, width * PictureProportion);
        picture.fetcher.facesRight = !isAtRight;
        var face = VersusAvatarFetcher.CreateFrame(AvatarSize, out var avatar);
        var (name, car) = (Ui.Text("", TextStyles.Head.Sized(28).Cut()), Ui.Text("", TextStyles.Label.Cut()));
        var (tier, rating) = (Ui.Picture(null, 34, 34), Ui.Text("", TextStyles.Won));
        var names = Ui.Column(-2, name, car).Aligned(isAtRight ? 1 : 0);
        Element[] plate = [face, names, tier, rating];
        if (isAtRight)
        {
            Array.Reverse(plate);
        }
        var side = Ui.Column(0, picture, Ui.Row(12, plate)).Aligned(isAtRight ? 1 : 0).Wide(width);
        return side.Object.AddComponent(new VersusReplayItem
        {
            nameDisplay = name,
            carNameDisplay = car,
            ratingDisplay = rating,
            carTierDisplay = tier,
            preview = picture,
            avatarFetcher = avatar,
        });
    }

    /// <summary>Gives up a picture that is still being taken, as nobody will see it; the next opponent gets a new one.</summary>
    public void StopPicture()
    {
        if (preview.fetcher.isGeneratingPreview)
        {
            preview.fetcher.CancelPreviewGeneration();
            (versusReplay, shownLook) = (null, null);
        }
    }

    /// <summary>Shows an opponent; the picture of a car that looks the same stays.</summary>
    public void Set(VersusReplay versusReplay, bool enabled)
    {
        this.versusReplay = versusReplay;
        var replay = versusReplay.replay;
        Show(replay.carDescriptor!, replay.playerName ?? "", replay.rating, versusReplay.facebookId);
        usedCover?.Object.SetActive(!enabled);
    }

    /// <summary>Shows the player's own side.</summary>
    public void SetPlayer(PlayerCar car, int rating) => Show(car.GetDescriptor(), PlayerData.Name, rating, VersusManager.PlayerSocialId);

    public void PressedAction()
    {
        if (versusReplay != null && usedCover?.Object.IsActive != true)
        {
            chosen?.Invoke(versusReplay);
        }
    }

    public void SetActive(bool active) => Object.SetActive(active);

    private void Show(CarDescriptor look, string name, int rating, string? socialId)
    {
        avatarFetcher.FetchAvatar(socialId);
        if (shownLook?.IsSameVisually(look) != true)
        {
            preview.Show(look);
        }
        shownLook = look;
        SetActive(true);
        var car = CarManager.Instance.GetCar(look.id);
        nameDisplay.Text = name;
        carNameDisplay.Text = car?.displayName ?? "";
        carTierDisplay.Sprite = MenuSprites.Instance.GetTierIcon(car?.tier ?? 1);
        ratingDisplay.Text = $"{rating}";
    }
}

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

    private readonly Pile face;
    private VersusReplay? versusReplay;
    private CarDescriptor? shownLook;

    private VersusReplayItem(float carWidth, float nameSize)
    {
        preview = CarPicture.Create(carWidth, carWidth * PictureProportion);
        nameDisplay = Ui.Text("", TextStyles.Head.Sized(nameSize).Cut());
        face = VersusAvatarFetcher.CreateFrame(AvatarSize, out var avatar);
        avatarFetcher = avatar;
    }

    /// <summary>Told when the player picks this opponent; without it the item only shows one.</summary>
    public Action<VersusReplay>? chosen { get; init; }

    public Label nameDisplay { get; }

    public Label carNameDisplay { get; } = Ui.Text("", TextStyles.Label.Cut());

    public Label ratingDisplay { get; } = Ui.Text("", TextStyles.Won);

    public Picture carTierDisplay { get; } = Ui.Picture(null, 34, 34);

    public CarPicture preview { get; }

    public VersusAvatarFetcher avatarFetcher { get; }

    /// <summary>Covers somebody who can't be raced any more.</summary>
    public Element? usedCover { get; init; }

    /// <summary>Builds the card of an opponent.</summary>
    public static VersusReplayItem Create(float width, Action<VersusReplay> chosen)
    {
        var cover = Ui.Over(Ui.Round(12, Palette.Night.WithAlpha(0.7f)), Ui.Icon("check", 64, Palette.Soft)).Sized(Length.Fill, Length.Fill).Hidden();
        var item = new VersusReplayItem(width - 12, nameSize: 26) { usedCover = cover, chosen = chosen };
        var names = Ui.Column(-2, item.nameDisplay.Wide(Length.Fill), item.carNameDisplay.Wide(Length.Fill)).Wide(Length.Fill);
        var content = Ui.Column(
            6,
            item.preview,
            Ui.Row(10, item.face, names).Wide(Length.Fill),
            Ui.Row(10, item.carTierDisplay, item.ratingDisplay)).Wide(Length.Fill).Padded((14, 12));
        var card = Ui.Pressable(Ui.Surface(Back), content, cover).Wide(width);
        card.Object.AddComponent(item);
        card.Calls(item.PressedAction);
        return item;
    }

    /// <summary>Builds one side of a duel: the car large and without a card, its nose towards the other one.</summary>
    public static VersusReplayItem CreateDuelist(float width, bool isAtRight)
    {
        var item = new VersusReplayItem(width, nameSize: 28);
        item.preview.fetcher.facesRight = !isAtRight;
        var names = Ui.Column(-2, item.nameDisplay, item.carNameDisplay).Aligned(isAtRight ? 1 : 0);
        Element[] plate = [item.face, names, item.carTierDisplay, item.ratingDisplay];
        if (isAtRight)
        {
            Array.Reverse(plate);
        }
        var side = Ui.Column(0, item.preview, Ui.Row(12, plate)).Aligned(isAtRight ? 1 : 0).Wide(width);
        return side.Object.AddComponent(item);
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

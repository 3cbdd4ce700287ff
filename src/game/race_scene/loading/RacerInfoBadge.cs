using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The name plate of a racer: who, in which car, and a picture of one or the other.</summary>
public sealed class RacerInfoBadge : Component
{
    private const float SlideWay = 15;
    private const float FigureScale = 0.8f;
    private const float PictureSize = 110;

    private static float NameWidth => ScreenLayout.IsWide ? 240 : 170;

    public required Element mainBar { get; init; }

    public required Label playerNameDisplay { get; init; }

    public required Label carNameDisplay { get; init; }

    public required Label ratingDisplay { get; init; }

    /// <summary>The emblem of the car's tier, a police badge, a suspect or a boss.</summary>
    public required Picture tierPic { get; init; }

    public required Picture multiplayerPic { get; init; }

    /// <summary>Lies behind pictures of players, which may be see-through.</summary>
    public Element? multiplayerFrame { get; init; }

    /// <summary>Shown for a player without a picture.</summary>
    public required Sprite defaultMultiSprite { get; init; }

    /// <summary>The badge slides in from the other side.</summary>
    public bool animationMirrored { get; init; }

    public float animTime { get; init; } = 0.5f;

    /// <summary>Builds a badge; a mirrored one stands at the right and shows its picture there.</summary>
    public static RacerInfoBadge Create(bool isMirrored)
    {
        var (name, car) = (Ui.Text("", TextStyles.Head.Cut()).Wide(NameWidth), Ui.Text("", TextStyles.Label.Cut()).Wide(NameWidth));
        var rating = Ui.Text("", TextStyles.Won);
        var (tier, avatar) = (Ui.Picture(null, PictureSize, PictureSize), Ui.Picture(null, PictureSize, PictureSize));
        var frame = Ui.Round(10, Palette.Line).Sized(PictureSize, PictureSize);
        var plate = Ui.Panel(Ui.Column(6, name, car, rating));
        var emblem = Ui.Over(tier, frame, avatar);
        var badge = isMirrored ? Ui.Row(16, plate, emblem) : Ui.Row(16, emblem, plate);
        return badge.Object.AddComponent(new RacerInfoBadge
        {
            mainBar = plate,
            playerNameDisplay = name,
            carNameDisplay = car,
            ratingDisplay = rating,
            tierPic = tier,
            multiplayerPic = avatar,
            multiplayerFrame = frame,
            defaultMultiSprite = MenuSprites.GetBigCharacterSprite("avatar_player"),
            animationMirrored = isMirrored,
        });
    }

    public void Set(string playerName, string carName, int rating, int tier)
    {
        playerNameDisplay.Text = playerName;
        carNameDisplay.Text = carName;
        ratingDisplay.Text = $"{rating}";
        SetTierPic(MenuSprites.GetTierSprite(tier), 1);
    }

    public void TierPicOn()
    {
        multiplayerPic.Object.SetActive(false);
        multiplayerFrame?.Object.SetActive(false);
        tierPic.Object.SetActive(true);
    }

    public void SetForPolice() => SetTierPic(MenuSprites.Instance.policeBadge, 1);

    public void SetForCriminal(int index) => SetTierPic(MenuSprites.Instance.dailyCharacters[index], FigureScale);

    public void SetForBoss(Sprite picture) => SetTierPic(picture, FigureScale);

    /// <summary>Shows a player's own picture, brought to the size of the others.</summary>
    public void SetForMultiplayer(Sprite? picture)
    {
        tierPic.Object.SetActive(false);
        multiplayerPic.Object.SetActive(true);
        multiplayerFrame?.Object.SetActive(true);
        multiplayerPic.Sprite = picture ?? defaultMultiSprite;
    }

    public void SetAlpha(float alpha)
    {
        foreach (var part in Object.GetComponentsInChildren<Renderer>(includeInactive: true))
        {
            if (part is ITinted tinted)
            {
                tinted.Color = tinted.Color.WithAlpha(alpha);
            }
        }
    }

    public void PrepareForAnimation() => SetAlpha(0);

    /// <summary>Lets the picture and the plate slide together while the badge appears.</summary>
    public void StartAnimation(float delay)
    {
        var way = animationMirrored ? -SlideWay : SlideWay;
        var emblem = multiplayerPic.Object.IsActive ? multiplayerPic : tierPic;
        Shift(tierPic, -way);
        Shift(multiplayerPic, -way);
        Shift(mainBar, way);
        Tweens.Sequence()
            .Insert(delay, emblem.Transform.LocalMoveXBy(way, animTime).With(Ease.InOutCubic))
            .Insert(delay, mainBar.Transform.LocalMoveXBy(-way, animTime).With(Ease.InOutCubic))
            .Insert(delay, Tweens.Run(0, 1, animTime, SetAlpha).OwnedBy(this));
    }

    public void SetActive(bool active) => Object.SetActive(active);

    private static void Shift(Element part, float way) => part.Transform.LocalPosition += new Vector3(way, 0, 0);

    private void SetTierPic(Sprite picture, float scale)
    {
        TierPicOn();
        tierPic.Sprite = picture;
        tierPic.Transform.LocalScale = new Vector3(scale);
    }
}

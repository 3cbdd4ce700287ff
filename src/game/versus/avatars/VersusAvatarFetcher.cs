using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Shows the picture of one person from the social network.</summary>
public sealed class VersusAvatarFetcher : AvatarHolder
{
    private const float HeadSize = 0.65f;

    /// <summary>Shows the picture; hidden while there is none.</summary>
    public required Picture avatarRenderer { get; init; }

    /// <summary>Builds a square for a picture; it holds a plain head as long as there is none.</summary>
    public static Pile CreateFrame(float size, out VersusAvatarFetcher fetcher)
    {
        var picture = Ui.Picture(null, size, size).Hidden();
        var frame = Ui.Over(Ui.Round(8, Palette.Line), Ui.Icon("profile", size * HeadSize, Palette.Soft), picture).Sized(size, size);
        fetcher = frame.Object.AddComponent(new VersusAvatarFetcher { avatarRenderer = picture });
        return frame;
    }

    protected override void Take(Texture? texture)
    {
        base.Take(texture);
        if (avatarRenderer.IsAlive())
        {
            avatarRenderer.Sprite = texture == null ? null : new Sprite(texture);
            avatarRenderer.Object.SetActive(texture != null);
        }
    }
}

using VortaRun.Engine;
using VortaRun.Game.UI;

namespace VortaRun.Game.Versus;

/// <summary>Shows the picture of one person from the social network, or only keeps it at hand.</summary>
public sealed class VersusAvatarFetcher : Component, IVersusAvatarFetcher
{
    private const float HeadSize = 0.65f;

    private string? currentId;

    /// <summary>Shows the picture; hidden while there is none.</summary>
    public Picture? avatarRenderer { get; init; }

    /// <summary>The picture as the cache holds it.</summary>
    public Texture? avatarTexture { get; private set; }

    /// <summary>Builds a square for a picture; it holds a plain head as long as there is none.</summary>
    public static Pile CreateFrame(float size, out VersusAvatarFetcher fetcher)
    {
        var picture = Ui.Picture(null, size, size).Hidden();
        var frame = Ui.Over(Ui.Round(8, Palette.Line), Ui.Icon("profile", size * HeadSize, Palette.Soft), picture).Sized(size, size);
        fetcher = frame.Object.AddComponent(new VersusAvatarFetcher { avatarRenderer = picture });
        return frame;
    }

    /// <summary>Shows somebody's picture as soon as it is there; without an id nothing is shown.</summary>
    public void FetchAvatar(string? id)
    {
        if (string.IsNullOrEmpty(id))
        {
            ClearAvatar();
        }
        else if (id != currentId)
        {
            ClearAvatar();
            currentId = id;
            VersusManager.Instance.avatarKeeper.GetAvatar(id, this);
        }
    }

    public void ClearAvatar()
    {
        if (currentId is { } id && VersusManager.HasInstance)
        {
            VersusManager.Instance.avatarKeeper.ReleaseAvatar(id, this);
        }
        currentId = null;
        Show(null);
    }

    public void VersusAvatarReceived(string avatarId, Texture avatarTexture)
    {
        if (avatarId != currentId)
        {
            Log.Warning($"Received texture for a different id: {avatarId} vs {currentId}");
            return;
        }
        Show(avatarTexture);
    }

    protected override void OnDestroyed() => ClearAvatar();

    private void Show(Texture? texture)
    {
        avatarTexture = texture;
        if (avatarRenderer.IsAlive())
        {
            avatarRenderer.Sprite = texture == null ? null : new Sprite(texture);
            avatarRenderer.Object.SetActive(texture != null);
        }
    }
}

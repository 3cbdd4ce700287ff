using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Keeps the picture of one person from the social network at hand.</summary>
public class AvatarHolder : Component, IVersusAvatarFetcher
{
    private string? currentId;

    /// <summary>The picture as the cache holds it.</summary>
    public Texture? avatarTexture { get; private set; }

    /// <summary>Gets somebody's picture as soon as it is there; without an id there is none.</summary>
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
        Take(null);
    }

    public void VersusAvatarReceived(string avatarId, Texture avatarTexture)
    {
        if (avatarId != currentId)
        {
            Log.Warning($"Received texture for a different id: {avatarId} vs {currentId}");
            return;
        }
        Take(avatarTexture);
    }

    protected virtual void Take(Texture? texture) => avatarTexture = texture;

    protected override void OnDestroyed() => ClearAvatar();
}

using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Somebody who shows a person's picture from the social network.</summary>
public interface IVersusAvatarFetcher
{
    /// <summary>Hands over the picture; it stays the cache's.</summary>
    void VersusAvatarReceived(string avatarId, Texture avatarTexture);
}

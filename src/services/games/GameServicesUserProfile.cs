using VortaRun.Engine;

namespace VortaRun.Services;

/// <summary>A player of the games service, with a picture that is fetched when it is first asked for.</summary>
public class GameServicesUserProfile(string userName, string id, string avatarUrl)
{
    private WebRequest? download;
    private Texture? picture;

    public virtual string UserName { get; } = userName;

    public string Id { get; } = id;

    public string AvatarUrl { get; } = avatarUrl;

    /// <summary>The picture; none until it has arrived.</summary>
    public Texture? Picture
    {
        get
        {
            if (picture is null)
            {
                PreloadAvatar();
                picture = download is { IsDone: true, Error: null } ? Read(download.Bytes) : null;
            }
            return picture;
        }
    }

    /// <summary>Begins to fetch the picture, so that it is there when a screen shows it.</summary>
    public void PreloadAvatar() => download ??= AvatarUrl.Length > 0 ? GameEngine.Web.Get(AvatarUrl) : null;

    private Texture Read(byte[] file)
    {
        try
        {
            return Texture.FromFile(file, UserName);
        }
        catch (InvalidDataException)
        {
            return Texture.FromPixels(new PixelImage(1, 1), UserName);
        }
    }
}

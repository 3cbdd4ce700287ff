using VortaRun.Engine;
using VortaRun.Services;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Shows the picture of a player of the games service as soon as it has arrived, and a plain head until then.</summary>
public sealed class ProfilePicture : Component
{
    private const float HeadSize = 0.65f;

    private GameServicesUserProfile? profile;

    public required Picture picture { get; init; }

    /// <summary>Builds the square in which the picture appears.</summary>
    public static Pile Create(float size, out ProfilePicture display)
    {
        var picture = Ui.Picture(null, size, size).Hidden();
        var frame = Ui.Over(Ui.Round(8, Palette.Line), Ui.Icon("profile", size * HeadSize, Palette.Soft), picture).Sized(size, size);
        display = frame.Object.AddComponent(new ProfilePicture { picture = picture });
        return frame;
    }

    public void Show(GameServicesUserProfile? profile)
    {
        this.profile = profile;
        picture.Object.SetActive(false);
        OnFrame();
    }

    protected override void OnFrame()
    {
        if (!picture.Object.IsActive && profile?.Picture is { } arrived)
        {
            picture.Sprite = new Sprite(arrived);
            picture.Object.SetActive(true);
        }
    }
}

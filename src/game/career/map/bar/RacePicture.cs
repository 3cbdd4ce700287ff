using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Who waits at the start line, or the sign of the kind of race.</summary>
public sealed class RacePicture : Component
{
    private const float Size = 150;
    private const float PortraitWidth = 163;
    private const float PortraitHeight = 190;

    public required Picture Portrait { get; init; }

    public required Picture Sign { get; init; }

    public static RacePicture Create(out Element frame)
    {
        var portrait = Ui.Picture(null, PortraitWidth, PortraitHeight).At(Anchor.Top, 0, 4);
        var sign = Ui.Picture(null, 84, 84, Palette.Soft);
        var window = Ui.Over(portrait, sign).Sized(Size, Size);
        window.Object.AddComponent(new ClipArea { Area = new Rect(-Size / 2, -Size / 2, Size, Size) });
        frame = Ui.Over(Ui.Round(8, Color.Hex("17202A")), window).Sized(Size, Size).Named("race picture");
        return frame.Object.AddComponent(new RacePicture { Portrait = portrait, Sign = sign });
    }

    public void Show(string id, RaceVariant variant)
    {
        var face = Faces.Whole(id);
        Portrait.Sprite = face;
        Portrait.Object.SetActive(face != null);
        Sign.Sprite = ArtFiles.Icon(MapItem.GetIcon(MapItem.GetType(variant)));
        Sign.Object.SetActive(face == null);
    }
}

using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>The looks that a pin takes on.</summary>
public enum PinState
{
    Normal,
    Selected,
    Finished,
}

/// <summary>A place on a map: a pool of light on the ground, a stem, a round plate with its sign, and a label above.</summary>
public sealed class MapPin : Pressable
{
    private static readonly Color PlateColor = Color.Hex("10171E");

    private PinState state;
    private Color light = Palette.TierLight(1);

    public required Picture Pool { get; init; }

    public required Surface Stem { get; init; }

    /// <summary>The point at which the pin stands.</summary>
    public required Picture Ground { get; init; }

    public required Picture Halo { get; init; }

    public required Picture Plate { get; init; }

    public required Picture Sign { get; init; }

    public required Surface LabelBack { get; init; }

    public required Label Words { get; init; }

    /// <summary>A second, smaller line such as a place in a ranking; hidden while empty.</summary>
    public required Label Note { get; init; }

    public required Picture NewDot { get; init; }

    /// <summary>Stars, step boxes: whatever the pin shows at the foot of its plate.</summary>
    public required Pile Foot { get; init; }

    /// <summary>The colour of the pin's own light, usually its tier's.</summary>
    public Color Light
    {
        get => light;
        set
        {
            light = value;
            RefreshState();
        }
    }

    public PinState State
    {
        get => state;
        set
        {
            state = value;
            RefreshState();
        }
    }

    public bool HasNews
    {
        get => NewDot.Object.IsActive;
        set => NewDot.Object.SetActive(value);
    }

    internal override Func<float, Sprite> FocusLine => static height => Art.Plate(height, Color.White.WithAlpha(0), Palette.Headlight, 3);

    /// <summary>Shows somebody's face in place of a sign.</summary>
    public void ShowPortrait(string id)
    {
        Sign.Sprite = Faces.InCircle(id);
        Sign.Width = Sign.Height = 83;
    }

    protected override void ShowState(float seconds)
    {
        var (isSelected, isFinished) = (state == PinState.Selected, state == PinState.Finished);
        var line = isSelected ? Palette.Act : isFinished ? Palette.Steel : light;
        Pool.Sprite = Art.Glow(isSelected ? Palette.Act : light);
        Pool.Object.SetActive(!isFinished);
        Halo.Object.SetActive(isSelected);
        Stem.Color = Ground.Color = line;
        Plate.Sprite = Art.Plate(88, PlateColor, line, isSelected ? 4 : 2.5f);
        Sign.Color = isFinished ? Palette.Steel : Palette.Headlight;
        LabelBack.Color = isSelected ? Palette.Act : Color.Hex("0B1015").WithAlpha(isFinished ? 0 : 0.9f);
        Words.Color = isSelected ? Palette.Ink : isFinished ? Palette.Soft : Palette.Headlight;
        Note.Color = isSelected ? Palette.Ink : Palette.Soft;
        Note.Object.SetActive(Note.Text != "");
        Transform.LocalScale = new(isSelected ? 1.08f : 1);
    }
}

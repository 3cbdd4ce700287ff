namespace VortaRun.Game.UI;

/// <summary>What a driver reads out of the corner of the eye.</summary>
public enum RaceLight
{
    /// <summary>Not yet.</summary>
    Plain,
    Early,
    Perfect,
    Late,

    /// <summary>The throttle, which has no wrong moment.</summary>
    Go,
}

/// <summary>A round button of a race: its whole face says how good the moment is, and so does its pool of light.</summary>
public sealed class RaceButton : Pressable
{
    private RaceLight light;

    public required Picture Glow { get; init; }

    public required Picture Face { get; init; }

    public required Picture Sign { get; init; }

    public required Label Words { get; init; }

    public RaceLight Light
    {
        get => light;
        set => ChangeState(ref light, value);
    }

    public override void ShowPressed(bool isPressed)
    {
        base.ShowPressed(isPressed);
        MenuButtonFlashSprite.SetBrightness(Face.Renderer, isPressed);
    }

    protected override void ShowState(float seconds)
    {
        var (top, bottom, glow) = light switch
        {
            RaceLight.Early => ("7CC8FF", "2384D6", Palette.Shift(1)),
            RaceLight.Perfect => ("5BFFAE", "14B868", Palette.Shift(3)),
            RaceLight.Late => ("FFA063", "E0561A", Palette.Shift(4)),
            RaceLight.Go => ("FFA03A", "F06A10", Palette.Act),
            _ => ("475461", "2A333C", Palette.Steel),
        };
        Face.Sprite = Art.Drawing($"race {light}", 116, 116, () => $"""
            <defs><linearGradient id="g" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#{top}"/><stop offset="1" stop-color="#{bottom}"/></linearGradient></defs>
            <circle cx="58" cy="58" r="58" fill="url(#g)"/>
            """);
        Glow.Sprite = Art.Glow(glow);
        Glow.Object.SetActive(light is not (RaceLight.Plain or RaceLight.Go));
        Sign.Color = Words.Color = light == RaceLight.Plain ? Palette.Headlight : Palette.Ink;
    }
}

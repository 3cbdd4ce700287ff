namespace VortaRun.Engine;

/// <summary>What lies behind the letters of a text. Lengths are in units of the layout.</summary>
/// <param name="Strength">From 0 for nothing to 1.</param>
public readonly record struct TextEffect(TextEffectKind Kind, float Blur, float Strength, float Drop = 0)
{
    public static readonly TextEffect None;

    public static readonly TextEffect Shadow = new(TextEffectKind.Shadow, 4, 0.7f, 2);

    public static readonly TextEffect Glow = new(TextEffectKind.Glow, 10, 0.55f);
}

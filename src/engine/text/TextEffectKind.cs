namespace VortaRun.Engine;

/// <summary>Whether a text darkens what is behind it or lights it up in its own colour.</summary>
public enum TextEffectKind
{
    Shadow,
    Glow,
}

namespace VortaRun.Services;

/// <summary>The words by which operators switch something on or off, in all that they publish.</summary>
public static class SwitchText
{
    /// <summary>Whether a text means on or off; nothing for any other text.</summary>
    public static bool? Read(string? text) => text?.ToLowerInvariant() switch
    {
        "1" or "true" or "t" or "yes" or "y" or "on" => true,
        "0" or "false" or "f" or "no" or "n" or "off" or "" => false,
        _ => null,
    };
}

using ZLT.Localization;

namespace VortaRun.Rules;

/// <summary>Names for opponents that the content leaves unnamed, by language.</summary>
public sealed class OpponentNames
{
    public string[] names = [];
    public string[] koNames = [];
    public string[] jpNames = [];

    /// <summary>A name in the player's language.</summary>
    public string? GetRandom() => LocalizationManager.CurrentLangId switch
    {
        "ko" => koNames.GetRandom(),
        "jp" => jpNames.GetRandom(),
        _ => names.GetRandom(),
    };
}

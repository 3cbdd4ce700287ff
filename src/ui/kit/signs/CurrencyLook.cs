using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.UI;

/// <summary>The icon and the colour by which each currency is known; neither stands for anything else.</summary>
public static class CurrencyLook
{
    public static string Icon(this CurrencyType currency) => currency switch
    {
        CurrencyType.Premium => "gold",
        CurrencyType.Versus => "chips",
        _ => "cash",
    };

    public static Color Color(this CurrencyType currency) => currency switch
    {
        CurrencyType.Premium => Palette.Gold,
        CurrencyType.Versus => Palette.Versus,
        _ => Palette.Cash,
    };
}

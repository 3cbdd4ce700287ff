using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Stands before the opponents until the other players can be told who the player is.</summary>
public sealed class VersusLoginWindow : Window
{
    /// <summary>Says why to log in, and what the first time pays.</summary>
    public TMProFontLabel? fbConnectLabel { get; init; }

    public void ShowWithReward()
    {
        var reward = PlayerData.ReceivedRewardForFacebook
            ? ""
            : $"\n+ {MenuSprites.GetCurrencyTextTag(CurrencyType.Premium, 0)} {GameData.instance.facebookLoginReward}";
        fbConnectLabel?.SetLabelText(LocalizationManager.GetText("connect_vs") + reward);
        Show();
    }
}

using VortaRun.Game.Core;
using VortaRun.Game.RaceScene;
using VortaRun.Game.UI;

namespace Menu.PlayerInfo;

/// <summary>The player's money; it ticks when there is more or less of it than before.</summary>
public sealed class FundsDisplay : NamespacedComponent
{
    public required AnimatedDisplay cashDisplay;
    public required AnimatedDisplay premiumDisplay;

    /// <summary>Missing in a game without versus mode.</summary>
    public AnimatedDisplay? versusDisplay;

    private int lastCash;
    private int lastPremium;
    private int lastVersus;
    private bool firstUpdate = true;

    public void Refresh()
    {
        CheckSound();
        cashDisplay.SetAnimated(PlayerData.Cash);
        premiumDisplay.SetAnimated(PlayerData.PremiumCurrency);
        versusDisplay?.SetAnimated(PlayerData.VersusCurrency);
    }

    public void RefreshImmediate()
    {
        CheckSound();
        cashDisplay.SetImmediate(PlayerData.Cash);
        premiumDisplay.SetImmediate(PlayerData.PremiumCurrency);
        versusDisplay?.SetImmediate(PlayerData.VersusCurrency);
    }

    private void CheckSound()
    {
        var hasMoneyChanged = PlayerData.Cash != lastCash || PlayerData.PremiumCurrency != lastPremium;
        var haveChipsChanged = versusDisplay != null && PlayerData.VersusCurrency != lastVersus;
        if ((hasMoneyChanged || haveChipsChanged) && !firstUpdate)
        {
            MenuAudio.instance?.PlayCurrencyUp(areChips: !hasMoneyChanged);
        }
        (lastCash, lastPremium, lastVersus) = (PlayerData.Cash, PlayerData.PremiumCurrency, PlayerData.VersusCurrency);
        firstUpdate = false;
    }
}

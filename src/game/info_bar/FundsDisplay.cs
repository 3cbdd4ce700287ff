using VortaRun.UI;

namespace Menu.PlayerInfo;

/// <summary>The player's money; it ticks when there is more or less of it than before.</summary>
public sealed class FundsDisplay : NamespacedComponent
{
    public required AnimatedDisplay cashDisplay;
    public required AnimatedDisplay premiumDisplay;

    /// <summary>Missing in a game without versus mode.</summary>
    public AnimatedDisplay? versusDisplay;

    public void RefreshImmediate(Balances balances)
    {
        cashDisplay.SetImmediate(balances.Cash);
        premiumDisplay.SetImmediate(balances.Premium);
        versusDisplay?.SetImmediate(balances.Versus);
    }

    /// <summary>Lets the amounts run to new ones.</summary>
    public void Refresh(Balances balances)
    {
        var last = Balances.Shown;
        var hasMoneyChanged = (balances.Cash, balances.Premium) != (last.Cash, last.Premium);
        if (hasMoneyChanged || (versusDisplay != null && balances.Versus != last.Versus))
        {
            MenuAudio.instance?.PlayCurrencyUp(areChips: !hasMoneyChanged);
        }
        cashDisplay.SetAnimated(balances.Cash);
        premiumDisplay.SetAnimated(balances.Premium);
        versusDisplay?.SetAnimated(balances.Versus);
    }
}

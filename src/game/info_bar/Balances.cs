using VortaRun.Engine;
using VortaRun.Rules;

namespace Menu.PlayerInfo;

/// <summary>What the bar shows of the player's money and level.</summary>
public readonly record struct Balances(int Cash, int Premium, int Versus, int Level, float LevelProgress)
{
    private static readonly PerRun<Balances?> LastShown = new(() => null);

    public static Balances Current => new(
        PlayerData.Cash, PlayerData.PremiumCurrency, PlayerData.VersusCurrency, PlayerData.Level, PlayerData.LevelProgress);

    /// <summary>What the player saw last, be it in an earlier scene: a race pays while there is no bar.</summary>
    public static Balances Shown
    {
        get => LastShown.Value ?? Current;
        set => LastShown.Value = value;
    }
}

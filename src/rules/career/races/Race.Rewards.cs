using VortaRun.Game.Career;
using VortaRun.Game.Core;
using VortaRun.Game.Versus;

namespace VortaRun.Game.RaceScene;

// What the race pays.
public sealed partial class Race
{
    public Reward GetBaseReward() => HasPlayerWon() ? raceData.GetWinReward() : raceData.loseReward;

    /// <summary>Good shifts pay, whoever wins.</summary>
    public Reward GetIdealShiftReward() => WithRaceCurrency((playerResult?.perfectShifts ?? 0) * raceData.idealShiftCashBonus);

    public Reward GetIdealStartReward() => WithRaceCurrency(playerResult is { perfectStart: true } ? raceData.idealStartCashBonus : 0);

    public bool HasDecalReward() => HasPlayerWon() && RaceVariant is not (RaceVariant.Daily or RaceVariant.Versus);

    /// <summary>What the look of the car earns: its part group, or else its decal.</summary>
    public Reward GetDecalReward()
    {
        if (!HasDecalReward())
        {
            return default;
        }
        return playerCarParams.GetCarPartGroup() is { } partGroup
            ? partGroup.winReward
            : Reward.WithCash(playerCarParams.GetCarDecal()?.cashBonus ?? 0);
    }

    /// <summary>The stake comes back with as much again.</summary>
    public Reward GetBetReward() => raceData is VersusRaceData race && HasPlayerWon()
        ? Reward.WithCurrency(CurrencyType.Versus, 2 * race.betValue)
        : default;

    public Reward GetTotalReward() =>
        GetBaseReward() + GetIdealShiftReward() + GetIdealStartReward() + GetDecalReward() + GetBetReward();

    private Reward WithRaceCurrency(int amount) =>
        Reward.WithCurrency(RaceVariant == RaceVariant.Versus ? CurrencyType.Versus : CurrencyType.Cash, amount);
}

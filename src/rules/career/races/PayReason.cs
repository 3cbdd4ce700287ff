namespace VortaRun.Rules;

/// <summary>What a race pays for; <see cref="Race.GetRewards"/> tells how much.</summary>
public enum PayReason
{
    RaceFinish,
    IdealShifts,
    IdealStart,
    BonusDecals,
    Bet,
}

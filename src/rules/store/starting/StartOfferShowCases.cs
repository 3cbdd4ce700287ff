namespace VortaRun.Rules;

/// <summary>The moments of the early game at which the starting pack may be offered.</summary>
public enum StartOfferShowCases
{
    START_LOL = 0,
    SOLO_RACE = 1,
    FIRST_NITRO_RACE = 2,
    BUY_CAR = 3,
    STREET_RACE = 4,
    LADDER_RACE = 5,
    BOSS_RACE = 6,
    REPEAT_MODE = 7,
}

namespace VortaRun.Game;

/// <summary>What the player is offered beside the results.</summary>
public enum ResultsOffer
{
    FreeFuel,
    Refill,
    BiggerTank,
    Upgrades,
    Boost,
    SpecialCar,
    Pack,
}

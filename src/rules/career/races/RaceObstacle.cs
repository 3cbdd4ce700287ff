namespace VortaRun.Rules;

/// <summary>What stands between the player and a race; each is for the player to deal with.</summary>
public enum RaceObstacle
{
    None,
    Fuel,

    /// <summary>The race refuses the car.</summary>
    Car,

    /// <summary>The car is too slow to win; warned of once for each race chosen.</summary>
    Hopeless,

    /// <summary>The daily race would lack the fuel; warned of once.</summary>
    DailyFuel,

    /// <summary>The stake of a race against another player.</summary>
    Stake,
}

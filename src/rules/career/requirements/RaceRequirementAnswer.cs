namespace VortaRun.Rules;

/// <summary>What the player is offered when the chosen car may not enter a race.</summary>
public enum RaceRequirementAnswer
{
    /// <summary>Take the required car, which stands in the garage.</summary>
    SelectRequiredCar,
    BuyRequiredCar,

    /// <summary>Take another owned car of an allowed tier.</summary>
    SelectTierCar,
    BuyTierCar,

    /// <summary>Tune the car down to the highest rating allowed.</summary>
    LowerLevels,

    /// <summary>Read which upgrade level a live event asks for.</summary>
    ExplainPartLevel,

    /// <summary>Read which rarity of parts a live event asks for.</summary>
    ExplainSubPartRarity,

    /// <summary>Read that a live event asks for parts, and this car takes none.</summary>
    ExplainOtherCar,
}

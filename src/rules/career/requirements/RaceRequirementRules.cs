namespace VortaRun.Rules;

/// <summary>Finds the way out for a player whose car a race refuses.</summary>
public static class RaceRequirementRules
{
    public static RaceRequirementAnswer Resolve(RaceRequirementGroup requirements, CarData car)
    {
        if (requirements.carRequired is { } carId)
        {
            var garage = CarManager.Instance;
            return garage.IsCarOwned(carId) && !garage.GetPlayerCar(carId)!.IsBeingDelivered
                ? RaceRequirementAnswer.SelectRequiredCar
                : RaceRequirementAnswer.BuyRequiredCar;
        }

        if (requirements.ratingRequired is { } cap && requirements.IsTierAllowed(car.tier))
        {
            return car.ratingBase < cap ? RaceRequirementAnswer.LowerLevels : RaceRequirementAnswer.BuyTierCar;
        }

        if (requirements.partLevelRequired != null)
        {
            return RaceRequirementAnswer.ExplainPartLevel;
        }

        if (requirements.subPartRarityRequired != null)
        {
            return car.subparts_socket_visibility ? RaceRequirementAnswer.ExplainSubPartRarity : RaceRequirementAnswer.ExplainOtherCar;
        }

        // A car that is still on its way counts: the garage shows when it arrives.
        return CarManager.Instance.GetPlayerCarCountForTiers(requirements.allowedTiers) > 0
            ? RaceRequirementAnswer.SelectTierCar
            : RaceRequirementAnswer.BuyTierCar;
    }
}

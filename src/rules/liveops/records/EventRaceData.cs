namespace VortaRun.Rules;

/// <summary>The weather in which a race is driven.</summary>
public enum WeatherTypes
{
    NORMAL = 0,
    RAIN = 1,
    SNOW = 2,
}

/// <summary>One race of a live event.</summary>
public sealed class EventRaceData : ProgressableRaceData
{
    public GameEventReward eventReward = new();

    /// <summary>The race set that holds the race; the set fills it in.</summary>
    public EventRaceGroup? parent;

    public string reqCarId = "";
    public int reqPartsLevel = -1;
    public int reqSubPartRarity = -1;

    /// <summary>Wheel spin in percent for the race's weather; 0 leaves the car as it is.</summary>
    public int wheelspinModifier;

    public WeatherTypes weatherType;

    public override RaceVariant Variant => RaceVariant.Event;

    public override int GripPercent => weatherType != WeatherTypes.NORMAL && wheelspinModifier != 0 ? wheelspinModifier : 100;

    public bool HasRequiredCar => !string.IsNullOrEmpty(reqCarId);

    public bool HasRequiredPartLevel => reqPartsLevel != -1;

    public bool HasRequiredSubPartRarity => reqSubPartRarity != -1;

    /// <summary>Whether the race is for the cars of a single tier.</summary>
    public bool HasRequiredCarTier => allowedTiers.Length == 1;

    public bool HasClaimableReward => eventReward.type != GameEventRewardType.None;

    public SubPartRarity GetRequiredSubPartRarity() => (SubPartRarity)reqSubPartRarity;

    public override bool IsCarValid(CarParams carParams) =>
        IsModelValid(carParams)
        && (!HasRequiredPartLevel || carParams.upgradeLevels.GetMinLevel() >= reqPartsLevel)
        && (!HasRequiredSubPartRarity || carParams.GetMinRarity() >= reqSubPartRarity);

    /// <summary>Whether the car may enter once it is upgraded far enough.</summary>
    public bool IsModelValid(CarParams carParams) =>
        (!HasRequiredCar || carParams.id == reqCarId)
        && base.IsCarValid(carParams)
        && (!HasRequiredSubPartRarity || CarCatalogue.GetCar(carParams.id)!.subparts_socket_visibility);
}

/// <summary>One race set of a live event.</summary>
public sealed class EventRaceGroup : ProgressableRaceGroup<EventRaceData>
{
    /// <summary>The event to which the set belongs.</summary>
    public string id = "";

    /// <summary>Where an event has a set for each tier of cars, that tier.</summary>
    public int raceSetId;

    public EventRaceGroup()
    {
        races = [];
    }

    public override string DefaultNameId => "ui_live_events";

    public override string DefaultDescriptionId => "special_races_events";

    /// <summary>Operators may publish an event of a single race.</summary>
    public override bool CanRace() => isUnlocked && !IsCompleted;

    public override void Setup(int tier)
    {
        base.Setup(tier);
        foreach (var race in races)
        {
            race.parent = this;
        }
    }
}

using VortaRun.Game.Career;

namespace VortaRun.Game.LiveOps;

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

    public bool HasRequiredCar => !string.IsNullOrEmpty(reqCarId);

    public bool HasRequiredPartLevel => reqPartsLevel != -1;

    public bool HasRequiredSubPartRarity => reqSubPartRarity != -1;
}

/// <summary>One race set of a live event.</summary>
public sealed class EventRaceGroup : ProgressableRaceGroup<EventRaceData>
{
    public string id = "";
    public int raceSetId;

    public EventRaceGroup()
    {
        races = [];
    }
}

namespace VortaRun.Game;

/// <summary>Which kind of engine each car model sounds like.</summary>
public static class CarMotors
{
    /// <summary>The kind to give to <see cref="CarAudio.eventName"/>.</summary>
    public static string OfModel(string modelId) => CarDesigns.Find(modelId) switch
    {
        null => "V8",
        { Style.IsElectric: true } => "Electric",
        { IsTruck: true } => "Truck",
        { Style.Lamps: LampSign.Bars } => "V8",
        { Style.Tier: 1 } => "I4",
        { Style.Tier: 2 } or { Style.Lamps: LampSign.Brow } => "I6",
        { Style: { Lamps: LampSign.Lash, Tier: >= 4 } } => "V12",
        { Style: { IsMidEngined: true, Tier: 5 } } => "V12",
        { Style.IsMidEngined: true } => "V10",
        _ => "V8",
    };
}

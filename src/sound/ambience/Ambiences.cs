/*
 * Lists the places with the amounts that shape them. Each entry holds only a recipe: every
 * CreateVoice call builds a new AmbienceVoice with the next seed, so playing a place again does
 * not repeat its earlier sound.
 */
namespace VortaRun.Sound;

/// <summary>The places of the game, by name.</summary>
internal static class Ambiences
{
    private static uint started;

    /// <summary>
    /// Amounts left out keep their defaults from AmbienceKind: City 0.6, Gain 1 and 0 for the rest,
    /// which leaves them silent.
    /// </summary>
    public static readonly BankSound[] All =
    [
        Create("Sounds/ambient", new() { Wind = 0.35f, SecondsBetweenCars = 14, Gain = 3.6f }),
        Create("Sounds/carrier", new() { City = 0.2f, Wind = 1, Sea = 1, Hum = 0.4f, Gain = 3.2f }),
        Create("Sounds/map_factory", new() { City = 0.5f, Rain = 0.7f, Hum = 1, Crowd = 0.4f, Gain = 4.3f }),
        Create("Sounds/map_ghetto", new() { City = 0.3f, Wind = 0.4f, Crowd = 0.9f, SecondsBetweenCars = 16, Gain = 7.2f }),
        Create("Sounds/map_highway", new() { City = 0.4f, Wind = 0.8f, Crowd = 0.25f, SecondsBetweenCars = 5, Gain = 6.2f }),
        Create("Sounds/map_chinatown", new() { City = 0.3f, Rain = 1, Hum = 0.8f, Crowd = 0.8f, Gain = 3.9f }),
        Create("Sounds/map_vegas", new() { City = 0.5f, Hum = 0.6f, Crowd = 1.2f, SecondsBetweenCars = 9, Gain = 5.7f }),
    ];

    private static LiveSound Create(string name, AmbienceKind kind) => new(name, () => new AmbienceVoice(kind, ++started));
}

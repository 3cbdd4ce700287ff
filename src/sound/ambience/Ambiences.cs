namespace VortaRun.Sound;

/// <summary>The places of the game, by name.</summary>
internal static class Ambiences
{
    private static uint started;

    public static readonly BankSound[] All =
    [
        Create("Sounds/ambient", new() { Wind = 0.35f, SecondsBetweenCars = 14 }),
        Create("Sounds/carrier", new() { City = 0.2f, Wind = 1, Sea = 1, Hum = 0.4f }),
        Create("Sounds/map_factory", new() { City = 0.5f, Rain = 0.7f, Hum = 1, Crowd = 0.4f }),
        Create("Sounds/map_ghetto", new() { City = 0.3f, Wind = 0.4f, Crowd = 0.9f, SecondsBetweenCars = 16 }),
        Create("Sounds/map_highway", new() { City = 0.4f, Wind = 0.8f, Crowd = 0.25f, SecondsBetweenCars = 5 }),
        Create("Sounds/map_chinatown", new() { City = 0.3f, Rain = 1, Hum = 0.8f, Crowd = 0.8f }),
        Create("Sounds/map_vegas", new() { City = 0.5f, Hum = 0.6f, Crowd = 1.2f, SecondsBetweenCars = 9 }),
    ];

    private static LiveSound Create(string name, AmbienceKind kind) => new(name, () => new AmbienceVoice(kind, ++started));
}

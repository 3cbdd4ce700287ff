/*
 * Flattens the lists of seven classes into one dictionary when the class is first used, where two
 * sounds of one name would throw.
 */
namespace VortaRun.Sound;

/// <summary>All sounds of the game, by name.</summary>
public static class SoundBank
{
    private static readonly Dictionary<string, BankSound> ByName =
        new BankSound[][] { InterfaceSounds.All, CarSounds.All, RoadSounds.All, RaceSounds.All, Motors.All, Ambiences.All, Scores.All }
            .SelectMany(sounds => sounds)
            .ToDictionary(sound => sound.Name);

    public static IReadOnlyCollection<BankSound> All => ByName.Values;

    public static BankSound? Find(string name) => ByName.GetValueOrDefault(name);
}

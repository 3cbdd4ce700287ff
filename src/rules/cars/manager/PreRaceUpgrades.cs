using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>The levels of a car before it was tuned down for a race; kept on the device, should the game end meanwhile.</summary>
public sealed record PreRaceUpgrades(string carId, UpgradeVals levels)
{
    private const string PrefsKey = "PreRaceUpgrades";
    private const char Separator = ';';

    public static PreRaceUpgrades? Load()
    {
        var parts = GameEngine.Preferences.GetText(PrefsKey).Split(Separator);
        return parts is [var carId, { Length: 7 } levels] && levels.All(level => level is >= '0' and <= '5')
            ? new PreRaceUpgrades(carId, new UpgradeVals([.. levels.Select(level => level - '0')]))
            : null;
    }

    public static void Clear() => GameEngine.Preferences.Delete(PrefsKey);

    public void Save() => GameEngine.Preferences.SetText(PrefsKey, carId + Separator + levels.ToShortString());
}

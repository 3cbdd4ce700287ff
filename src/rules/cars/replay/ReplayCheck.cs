/*
 * Vets a replay once SimCarReplay.Parse has read it from JSON. Run checks distance and time, then
 * the inputs, then the car against GameData; the first rule that fails throws
 * InvalidReplayException, which FromJson turns into null. The player's name is not refused but
 * cleaned in place.
 */
using System.Globalization;
using VortaRun.Simulation;

namespace VortaRun.Rules;

/// <summary>Refuses replays that would reach beyond the catalogue or keep a race busy without end.</summary>
internal static class ReplayCheck
{
    private const int MaxInputs = 2000;
    private const int MaxLevel = 5;
    private const int SocketCount = SubPart.MaxSlot + 1;

    public static void Run(SimCarReplay replay)
    {
        Require(Enum.IsDefined(replay.raceDistance), "unknown distance");
        Require(replay.time > 0, "no finish time");
        CheckInputs(replay.inputs);
        CheckCar(replay.carDescriptor);
        replay.playerName = PlayerName.Clean(replay.playerName);
    }

    private static void CheckInputs(CarInputFrame[]? inputs)
    {
        Require(inputs is { Length: > 0 and <= MaxInputs }, "no or too many inputs");
        // Starting at -1 admits frame 0 but no negative frame. Frames must then rise strictly, so
        // 0, 4, 4 is refused at the second 4.
        var last = -1;
        foreach (var input in inputs!)
        {
            Require(input != null && input.frame > last, "inputs out of order");
            last = input!.frame;
        }
    }

    private static void CheckCar(CarDescriptor? car)
    {
        var content = GameData.instance;
        Require(car != null && content.cars.Any(known => known.id == car.id), "unknown car");
        Require(car!.colorId >= 0 && car.colorId < content.carColors.Length, "unknown paint");
        Require(content.decals.Any(known => known.id == car.decalId), "unknown decal");
        foreach (var type in CarData.possibleUpgradeTypes)
        {
            Require(car.upgrades[type] is >= 0 and <= MaxLevel, "upgrade level out of range");
            Require(AreRarities(car.subParts?.GetRawVal(type) ?? 0), "unknown sub part");
        }
    }

    private static bool AreRarities(int fitted)
    {
        // Each decimal digit is read as one socket's rarity, so there may be no more digits than
        // sockets. A minus sign counts as -3 here and fails the range.
        var digits = fitted.ToString("D", CultureInfo.InvariantCulture);
        return digits.Length <= SocketCount && digits.All(digit => digit - '0' is >= 0 and <= (int)SubPartRarity.Elite);
    }

    private static void Require(bool holds, string fault)
    {
        if (!holds)
        {
            throw new InvalidReplayException(fault);
        }
    }
}

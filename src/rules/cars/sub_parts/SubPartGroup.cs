/*
 * Stores socket rarities as decimal digits of one int per upgrade type, with slot 0 in the ones
 * digit. The rarity methods check the slot, then go through GetRawVal and SetRawVal, which pick
 * the field for the type. An unsupported type or slot is logged, not thrown: reads then give 0 and
 * writes change nothing.
 */
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>The sub parts fitted to one car: a number for each kind of upgrade whose digits are the rarities in its sockets.</summary>
public sealed class SubPartGroup
{
    /// <summary>
    /// Epic is 4, so this fills slots 0 to 3 and leaves slot 4 at 0, an empty socket.
    /// </summary>
    private const int EpicInFourSockets = 4444;

    private static readonly int[] slotMults = [1, 10, 100, 1000, 10000];

    public int engine;
    public int turbo;
    public int intake;
    public int nitro;
    public int body;
    public int tires;
    public int gearbox;

    public static SubPartGroup GetMaxPossible()
    {
        var group = new SubPartGroup();
        foreach (var type in CarData.possibleUpgradeTypes)
        {
            group.SetRawVal(type, EpicInFourSockets);
        }

        return group;
    }

    public int GetRawVal(UpgradeType type) => type switch
    {
        UpgradeType.Engine => engine,
        UpgradeType.Turbo => turbo,
        UpgradeType.Intake => intake,
        UpgradeType.Nitro => nitro,
        UpgradeType.Body => body,
        UpgradeType.Tires => tires,
        UpgradeType.Gearbox => gearbox,
        _ => Unsupported(type),
    };

    public void SetRawVal(UpgradeType type, int value)
    {
        switch (type)
        {
            case UpgradeType.Engine: engine = value; break;
            case UpgradeType.Turbo: turbo = value; break;
            case UpgradeType.Intake: intake = value; break;
            case UpgradeType.Nitro: nitro = value; break;
            case UpgradeType.Body: body = value; break;
            case UpgradeType.Tires: tires = value; break;
            case UpgradeType.Gearbox: gearbox = value; break;
            default: Unsupported(type); break;
        }
    }

    /// <summary>
    /// Division drops the lower slots and the remainder drops the higher ones: for 4312, slot 1
    /// gives 431, then 1.
    /// </summary>
    public int GetPartRarity(UpgradeType type, int slot) =>
        IsSlot(slot) ? GetRawVal(type) / slotMults[slot] % 10 : 0;

    public void SetPartRarity(UpgradeType type, int slot, int rarity)
    {
        if (IsSlot(slot))
        {
            // Adding only the difference leaves the other digits alone: raising slot 2 of 4312
            // from 3 to 4 adds 100, giving 4412. The rarity must stay within 0 to 9, or it would
            // spill into neighbouring slots.
            var change = rarity - GetPartRarity(type, slot);
            SetRawVal(type, GetRawVal(type) + change * slotMults[slot]);
        }
    }

    /// <summary>The lowest rarity in the first sockets, epic at most.</summary>
    public int GetMinRarity(UpgradeType type, int socketCount)
    {
        // With a socketCount of 0 the loop never runs and this start value, 4, is the result. A
        // count above 5 reaches an unsupported slot, which reads as 0.
        var lowest = (int)SubPartRarity.Epic;
        for (var slot = 0; slot < socketCount; slot++)
        {
            lowest = Math.Min(lowest, GetPartRarity(type, slot));
        }

        return lowest;
    }

    /// <summary>
    /// The instance fields are all ints, so changes to the copy don't reach this group.
    /// </summary>
    public SubPartGroup Clone() => (SubPartGroup)MemberwiseClone();

    private static int Unsupported(UpgradeType type)
    {
        Log.Error($"Unsupported upgrade: {type}");
        return 0;
    }

    private static bool IsSlot(int slot)
    {
        if (slot is >= 0 and <= SubPart.MaxSlot)
        {
            return true;
        }

        Log.Error($"Unsupported slot: {slot}");
        return false;
    }
}

/*
 * Builds the sounds of buttons, money, swishes, results and rewards as a table of recordings.
 * Short ones are written out in the table, longer ones have a helper that gets the empty tape and
 * lays struck metal, thumps, air and notes on it at times in seconds. The six rewards come from
 * one function of their rarity. Random shifts are seeded by the tape, so a sound comes out the
 * same on every run. Where there is a room it is added last, because it only echoes what is
 * already there.
 */
namespace VortaRun.Sound;

/// <summary>What one hears in the menus: relays, air, coins and prizes.</summary>
internal static class InterfaceSounds
{
    /// <summary>
    /// Reward has one step of its scale for each rarity, so a higher count here needs more steps
    /// there, or the array is overrun.
    /// </summary>
    private const int Rarities = 6;

    public static readonly Recording[] All =
    [
        new("Sounds/button", 0.055, Loudness.Interface, tape => Relay(tape, pitch: 1)),
        new("Sounds/button_back", 0.055, Loudness.Interface, tape => Relay(tape, pitch: 0.68f)),
        new("Sounds/button_main", 0.16, Loudness.Interface, tape =>
        {
            Relay(tape, pitch: 0.9f);
            tape.Thump(0.004, (150, 62), 0.15f, 1.3f);
        }),
        new("Sounds/currency_up", 1, Loudness.Payment, CountMoney),
        new("Sounds/chips", 0.8, Loudness.Payment, StackChips),
        new("Sounds/ka_ching", 1.3, Loudness.Payment, tape =>
        {
            tape.Thump(0, (180, 70), 0.12f, 0.7f);
            tape.Metal(0, 940, 0.09f, 0.5f, -0.3f);
            tape.Metal(0.075, 2093, 0.9f, 0.6f, 0.25f);
            tape.Metal(0.145, 2637, 1.1f, 0.7f, -0.2f);
            tape.AddRoom(0.4f, 0.7f, 0.2f);
        }),
        new("Sounds/gratification", 1.4, Loudness.Reward, tape =>
        {
            tape.Air(0, 0.5f, (900, 5200), 0.16f, top: 0.7f);
            tape.Note(0.02, 62, 0.8f, 0.5f, -0.2f);
            tape.Note(0.11, 69, 0.9f, 0.5f, 0.2f);
            // Each note lies seven keys above the one before and starts 90 ms after it; the last
            // is the loudest and longest.
            tape.Note(0.20, 76, 1.2f, 0.6f);
            tape.AddRoom(0.7f, 1.4f, 0.3f);
        }),
        new("Sounds/results_roll", 1.5, Loudness.Payment, RollResults),
        new("Sounds/swish", 0.32, Loudness.Interface, tape => tape.Air(0, 0.3f, (700, 4600), 0.6f, top: 0.55f, pan: (-0.6f, 0.6f))),
        new("Sounds/woosh1", 0.75, Loudness.Interface, tape =>
        {
            tape.Air(0, 0.6f, (240, 2400), 0.7f, top: 0.75f, pan: (0.7f, -0.3f));
            tape.Thump(0.42, (120, 48), 0.3f, 0.5f);
        }),
        new("Sounds/woosh2", 0.8, Loudness.Interface, tape =>
        {
            tape.Air(0, 0.7f, (3400, 260), 0.7f, top: 0.25f, pan: (-0.5f, 0.5f));
            tape.Air(0.05, 0.4f, (7000, 1500), 0.15f, top: 0.2f, pan: (-0.2f, 0.7f));
        }),
        new("Sounds/win_impact", 2.2, Loudness.Reward, tape =>
        {
            tape.Thump(0, (170, 38), 0.9f, 1.2f);
            tape.Metal(0, 311, 1.4f, 0.35f, -0.3f);
            tape.Metal(0.012, 466, 1.1f, 0.3f, 0.3f);
            tape.Air(0, 0.9f, (5200, 500), 0.35f, top: 0.04f);
            tape.AddRoom(1, 2, 0.35f, brightness: 0.6f);
        }),
        .. Enumerable.Range(1, Rarities).Select(Reward),
    ];

    /// <summary>The contact closes, and closes again.</summary>
    private static void Relay(Tape tape, float pitch)
    {
        // Pitch scales the frequencies but not the times, so the back button at 0.68 is deeper yet
        // just as short.
        tape.Metal(0, 3050 * pitch, 0.022f, 0.8f);
        tape.Thump(0, (900 * pitch, 380 * pitch), 0.018f, 0.9f);
        tape.Metal(0.007, 2280 * pitch, 0.03f, 0.35f);
    }

    /// <summary>Coins on coins, faster and faster, and the last one rings.</summary>
    private static void CountMoney(Tape tape)
    {
        // This takes the tape's first seed and each Metal the next one, so a layer put in ahead
        // would change the whole pattern.
        var chance = tape.NewNoise();
        double time = 0;
        // The gaps shrink from 52 ms by 1.1 ms a coin: thirteen coins fall, the last at about
        // 0.551 s, just before the ring at 0.62. The gaps reach zero after some 47 coins, at about
        // 1.25 s, so a limit beyond that would never be met.
        for (var i = 0; time < 0.58; i++)
        {
            tape.Metal(time, 2500 + 45 * i + 260 * chance.Next(), 0.05f, 0.32f + 0.1f * chance.Next(), chance.Next() * 0.4f);
            time += 0.052 - 0.0011 * i;
        }
        tape.Metal(0.62, 2794, 0.38f, 0.6f);
        tape.Metal(0.62, 4186, 0.3f, 0.25f, 0.2f);
    }

    /// <summary>Chips of fired clay fall on their pile: dull, hard, and each a little higher than the last.</summary>
    private static void StackChips(Tape tape)
    {
        var chance = tape.NewNoise();
        double time = 0;
        for (var i = 0; i < 8; i++)
        {
            // Climbs 3.5% a chip, to 1.245 at the eighth, before the random shift.
            var pitch = 1 + (0.035f * i) + (0.03f * chance.Next());
            tape.Metal(time, 1380 * pitch, 0.016f, 0.75f, chance.Next() * 0.3f);
            tape.Thump(time, (1050 * pitch, 690 * pitch), 0.03f, 0.9f);
            time += 0.05 + (0.012 * chance.Next());
        }
        // The time has already moved on by a gap, so this last, heavier chip lands a little later
        // than the rhythm leads one to expect, at roughly 0.43 s.
        tape.Metal(time + 0.03, 1850, 0.05f, 0.8f);
        tape.Thump(time + 0.03, (820, 520), 0.06f, 1);
        tape.AddRoom(0.25f, 0.3f, 0.15f);
    }

    /// <summary>A ratchet that winds up to a stop.</summary>
    private static void RollResults(Tape tape)
    {
        for (var i = 0; i < 26; i++)
        {
            var progress = i / 26f;
            // The clicks are evenly spaced, about 37 ms apart, and the last falls at 0.91 s, ahead
            // of the stop at 0.97. Pitch and level climb while the place moves from left to right.
            tape.Metal(progress * 0.95f, Shape.Glide(700, 1500, progress), 0.035f, 0.2f + 0.25f * progress, 0.5f * progress - 0.25f);
        }
        tape.Thump(0.97, (200, 75), 0.2f, 0.7f);
        tape.Metal(0.97, 1568, 0.5f, 0.5f);
        tape.AddRoom(0.4f, 0.6f, 0.15f);
    }

    /// <summary>The rarer, the higher and the longer; the rarest shakes the floor.</summary>
    private static Recording Reward(int rarity)
    {
        // Gives 0.75 s for rarity 1 and 2.25 s for rarity 6; the tape is 0.2 s longer.
        var length = 0.45f + 0.3f * rarity;
        return new($"Sounds/reward_{rarity}", length + 0.2, Loudness.Reward, tape =>
        {
            ReadOnlySpan<float> steps = [0, 7, 14, 19, 24, 31];
            float key = 55 + 2 * rarity;
            tape.Air(0, 0.25f, (500, 1500 + 900 * rarity), 0.25f, top: 0.8f);
            // Even the lowest rarity gets two notes, so that a step upwards is heard; from 2 on
            // there is one note for each degree of rarity.
            for (var i = 0; i < Math.Max(rarity, 2); i++)
            {
                tape.Note(0.08 + 0.075 * i, key + steps[i], length * (0.6f + 0.07f * i), 0.4f, i % 2 == 0 ? -0.25f : 0.25f);
            }
            if (rarity == Rarities)
            {
                tape.Thump(0.08, (74, 34), 1.6f, 0.8f);
            }
            tape.AddRoom(0.5f + 0.08f * rarity, 0.5f + 0.3f * rarity, 0.3f);
        });
    }
}

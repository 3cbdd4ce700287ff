/*
 * Keeps the number of charges and the date of the next one in the preferences. GoRace spends
 * through TrySpendCharge, and LookAtClock calls ReturnCharges every second to give them back.
 */
using VortaRun.Game.Content;

namespace VortaRun.Game.Career;

// The charges, which come back one at a time.
public sealed partial class MinigameController
{
    private const string ChargesKey = "MinigameCharges";
    private const string ResetDateKey = "MinigameResetDate";

    /// <summary>How often the player can race before the next charge comes back.</summary>
    public static int MinigameCharges
    {
        get => Prefs.GetInt(ChargesKey, MostCharges);
        private set => Prefs.SetInt(ChargesKey, value);
    }

    /// <summary>When the next charge comes back, if any is missing.</summary>
    public static DateTime? ResetDate
    {
        get => ReadDate(ResetDateKey);
        private set => WriteDate(ResetDateKey, value);
    }

    public static TimeSpan TimeUntilCharge => ResetDate is { } date && MinigameCharges < MostCharges ? date - Now : TimeSpan.Zero;

    private static int MostCharges => RemoteConfig.Instance.MinigameCharges;

    private static DateTime NextCharge => Now.AddHours(RemoteConfig.Instance.MinigameCooldown);

    private static bool TrySpendCharge()
    {
        if (MinigameCharges < 1)
        {
            return false;
        }

        MinigameCharges--;
        // A wait that is already running is kept, so spending a second charge doesn't put off the
        // first.
        if (ResetDate is not { } date || date < Now)
        {
            ResetDate = NextCharge;
        }

        return true;
    }

    private static void ReturnCharges()
    {
        if (MinigameCharges >= MostCharges || ResetDate is not { } date || Now < date)
        {
            return;
        }

        MinigameCharges++;
        // The next wait starts now, not at the old date, so a long absence brings back just one
        // charge at once.
        ResetDate = MinigameCharges < MostCharges ? NextCharge : null;
        // A waiting reward is worked out from these counts when claimed, so they must last until
        // then.
        if (!IsRewardAvailable)
        {
            ClearShifts();
        }

        Pane?.Refresh();
    }
}

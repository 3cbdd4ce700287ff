using System.Collections;
using VortaRun.Engine;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.UI;

namespace VortaRun.Game.Career;

/// <summary>The lucky race: a few charges, a race a day, and a prize by the quality of the shifts. All of it stays on this device.</summary>
public sealed partial class MinigameController : Component
{
    private const string NextRaceKey = "NextMinigameRace";
    private const string ActiveRaceKey = "ActiveMinigameRace";
    private const string SetChangeKey = "MinigameSetChange";

    private static readonly PerRun<bool> IsHarder = new(() => false);

    /// <summary>Halves the perfect window of the lucky race.</summary>
    public static bool ShouldChangePerfectShiftSize
    {
        get => IsHarder.Value;
        set => IsHarder.Value = value;
    }

    /// <summary>The race of the day, and the set of its prizes.</summary>
    public static int NextRace
    {
        get => Prefs.GetInt(NextRaceKey) % RaceCount;
        private set => Prefs.SetInt(NextRaceKey, value);
    }

    /// <summary>The race that was started last; its prizes count, whatever the race of the day has become.</summary>
    public static int activeRace
    {
        get => Prefs.GetInt(ActiveRaceKey) % RaceCount;
        private set => Prefs.SetInt(ActiveRaceKey, value);
    }

    /// <summary>When the race of the day changes next; the beginning of time when nobody has ever raced.</summary>
    public static DateTime SetChangeDate
    {
        get => ReadDate(SetChangeKey) ?? DateTime.MinValue;
        private set => WriteDate(SetChangeKey, value);
    }

    private static int RaceCount => Math.Max(1, GameData.instance.minigameRaces.races.Length);

    private static Preferences Prefs => GameEngine.Preferences;

    private static DateTime Now => GameEngine.Clock.LocalNow;

    private static MinigamePane? Pane => MenuControl.instance?.minigamePane as MinigamePane;

    /// <summary>Turns to the race of the next day.</summary>
    public static void IncrementRace()
    {
        NextRace = (NextRace + 1) % RaceCount;
        SetChangeDate = Now.AddDays(1);
    }

    /// <summary>Takes a charge and starts the race of the day.</summary>
    public static void GoRace()
    {
        if (!TrySpendCharge())
        {
            return;
        }

        ClearShifts();
        activeRace = NextRace;
        MenuControl.instance!.GoRace(GameData.instance.minigameRaces.races[activeRace]);
        Analytics.ReportMinigameStart(activeRace + 1);
    }

    protected override IEnumerator StartedRoutine()
    {
        while (!Global.Initialized)
        {
            yield return null;
        }

        InvokeRepeating(LookAtClock, 0, 1);
    }

    private void LookAtClock()
    {
        ReturnCharges();
        Pane?.SetChargeTimer(TimeUntilCharge);
        if (SetChangeDate < Now)
        {
            IncrementRace();
            Pane?.FullyRefresh();
        }
    }

    /// <summary>A local time as the device keeps it; none when it was never set or stands for "no date".</summary>
    private static DateTime? ReadDate(string key) =>
        long.TryParse(Prefs.GetText(key), out var saved) && saved is not (0 or -1) ? DateTime.FromBinary(saved) : null;

    private static void WriteDate(string key, DateTime? date) => Prefs.SetText(key, $"{date?.ToBinary() ?? 0}");
}

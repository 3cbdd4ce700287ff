/*
 * Writes the tutorial as five whole numbers joined by dots: main step, upgrade, mechanic,
 * customize and nitro. Load clears the step, lets LoadFromString fill it in, and then starts the
 * tutorial, opens all races or locks them again, depending on the step it finds.
 */
using System.Globalization;
using VortaRun.Game.Core;

namespace VortaRun.Game.Career;

// The tutorial's block of the saved game: the main step and the four lessons.
public sealed partial class TutorialManager
{
    public const string PrefsKey = "Tut";

    /// <summary>
    /// Can't occur inside a field, since the fields are whole numbers.
    /// </summary>
    private const char SaveSeparator = '.';

    public void Load()
    {
        // Cleared first, so that without a saved block the tutorial starts from the beginning.
        Step = TutorialStep.NotStarted;
        possibleActions = null;
        if (SaveManager.Instance.HasValue(PrefsKey))
        {
            SaveManager.Instance.TryLoadBlock(PrefsKey, LoadFromString);
        }

        if (Step == TutorialStep.NotStarted)
        {
            StartTutorial();
        }
        else if (IsDone)
        {
            FirstTier.UnlockAllRaces();
        }
        else
        {
            LockRaces();
            Refresh();
        }
    }

    /// <summary>
    /// The order of the fields must match the indexes in LoadFromString.
    /// </summary>
    public void Save() => SaveManager.Instance.SetString(PrefsKey, string.Join(
        SaveSeparator, (int)GetStepToSave(), (int)UpgradeStep, (int)MechanicStep, (int)CustomizeStep, (int)NitroStep));

    /// <summary>
    /// Doesn't save, so a player who leaves before anything else does starts here again.
    /// </summary>
    public void StartTutorial()
    {
        ChangeStep(TutorialStep.ChooseName);
        LockRaces();
    }

    /// <summary>Whoever leaves between an explanation and its race hears it again.</summary>
    private TutorialStep GetStepToSave() => Step switch
    {
        TutorialStep.ZoneRaceExplained or TutorialStep.ZoneRaceStarted => TutorialStep.ZoneRace,
        TutorialStep.InfluenceRaceExplained => TutorialStep.InfluenceRace,
        TutorialStep.BossRaceExplained => TutorialStep.BossRace,
        TutorialStep.DailyRaceExplained => TutorialStep.DailyRace,
        TutorialStep.SaveToGoogleExplained => TutorialStep.SaveToGoogle,
        _ => Step,
    };

    private void LoadFromString(string saved)
    {
        if (saved == "")
        {
            return;
        }

        var fields = Array.ConvertAll(
            saved.Split(SaveSeparator), field => int.Parse(field, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture));
        // At least two fields are needed. A block of just two leaves the other three lessons as
        // they are; a longer one must have all five.
        var upgradeStep = (UpgradeTutorialStep)fields[1];
        if (fields.Length > 2)
        {
            (MechanicStep, CustomizeStep, NitroStep) =
                ((MechanicTutorialStep)fields[2], (CustomizeTutorialStep)fields[3], (NitroTutorialStep)fields[4]);
        }

        UpgradeStep = upgradeStep == UpgradeTutorialStep.NotStartedCompat ? UpgradeTutorialStep.NotStarted : upgradeStep;
        // Set last: a field that can't be parsed throws earlier, while Step is still NotStarted.
        Step = (TutorialStep)fields[0];
    }

    /// <summary>
    /// Locking comes first, as it would otherwise close the two races that stay open.
    /// </summary>
    private static void LockRaces()
    {
        FirstTier.LockAllRaces();
        FirstTier.UnlockRace(RaceVariant.Limited);
        FirstTier.UnlockRace(RaceVariant.Modified);
    }
}

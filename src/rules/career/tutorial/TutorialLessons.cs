/*
 * Holds four independent step values that callers can set directly, restore with Load or move on
 * by reporting events to Complete. Each event touches one lesson at most, and its guard decides
 * whether the present step lets it count. Complete never sets the mechanic or customize lesson to
 * Started, nor nitro to Started or Asked; those steps come in through the setters or Load.
 */
namespace VortaRun.Rules;

/// <summary>How far the player is in the lessons beside the road: upgrades, the mechanic, dressing the car and nitro.</summary>
public sealed class TutorialLessons
{
    public UpgradeTutorialStep UpgradeStep { get; set; }

    public MechanicTutorialStep MechanicStep { get; set; }

    public CustomizeTutorialStep CustomizeStep { get; set; }

    public NitroTutorialStep NitroStep { get; set; }

    /// <summary>As they follow the main step in the saved game.</summary>
    public int[] Saved => [(int)UpgradeStep, (int)MechanicStep, (int)CustomizeStep, (int)NitroStep];

    /// <summary>Reads what was saved; older games know the lesson about upgrades alone.</summary>
    public void Load(params ReadOnlySpan<int> saved)
    {
        var upgradeStep = (UpgradeTutorialStep)saved[0];
        // One value leaves the other three lessons as they are; more than one must mean at least
        // four, in the order of Saved, or the indexing throws before any step changes.
        if (saved.Length > 1)
        {
            (MechanicStep, CustomizeStep, NitroStep) =
                ((MechanicTutorialStep)saved[1], (CustomizeTutorialStep)saved[2], (NitroTutorialStep)saved[3]);
        }

        // The compat value must not stay, since LostARace only matches NotStarted exactly.
        UpgradeStep = upgradeStep == UpgradeTutorialStep.NotStartedCompat ? UpgradeTutorialStep.NotStarted : upgradeStep;
    }

    public void FinishAll()
    {
        UpgradeStep = UpgradeTutorialStep.Finished;
        MechanicStep = MechanicTutorialStep.Finished;
        CustomizeStep = CustomizeTutorialStep.Finished;
        NitroStep = NitroTutorialStep.Finished;
    }

    /// <summary>Takes what the player has done; false when no lesson waits for it.</summary>
    public bool Complete(TutorialEvent completed)
    {
        var before = (UpgradeStep, MechanicStep, CustomizeStep, NitroStep);
        switch (completed)
        {
            case TutorialEvent.LostARace when UpgradeStep == UpgradeTutorialStep.NotStarted:
                UpgradeStep = UpgradeTutorialStep.Started;
                break;
            // Compares by number, so the lesson needn't have been started by a lost race, and a
            // later step isn't set back.
            case TutorialEvent.UpgradesEntered when UpgradeStep <= UpgradeTutorialStep.Started:
                UpgradeStep = UpgradeTutorialStep.Explained;
                break;
            case TutorialEvent.UpgradeChanged when UpgradeStep == UpgradeTutorialStep.Explained:
                UpgradeStep = UpgradeTutorialStep.Changed;
                break;
            // A purchase counts from any unfinished step, even if the steps between were skipped.
            case TutorialEvent.UpgradeBought when UpgradeStep != UpgradeTutorialStep.Finished:
                UpgradeStep = UpgradeTutorialStep.Upgraded;
                break;
            case TutorialEvent.NitroBought when NitroStep != NitroTutorialStep.Finished:
                NitroStep = NitroTutorialStep.Bought;
                break;
            case TutorialEvent.NitroUsed:
                NitroStep = NitroTutorialStep.Finished;
                break;
            case TutorialEvent.FreeMechanicUsed when MechanicStep is MechanicTutorialStep.Started or MechanicTutorialStep.Explained:
                MechanicStep = MechanicTutorialStep.Finished;
                break;
            case TutorialEvent.CustomizeColorChanged when CustomizeStep == CustomizeTutorialStep.Started:
                CustomizeStep = CustomizeTutorialStep.ChangedColor;
                break;
            case TutorialEvent.CustomizeDecalChanged when CustomizeStep == CustomizeTutorialStep.ChangedColor:
                CustomizeStep = CustomizeTutorialStep.ChangedDecal;
                break;
            // The guard belongs to CustomizeLeft alone; a bought decal finishes the lesson from
            // any step, even from NotStarted.
            case TutorialEvent.CustomizeLeft when CustomizeStep == CustomizeTutorialStep.ChangedDecal:
            case TutorialEvent.CustomizeDecalBought:
                CustomizeStep = CustomizeTutorialStep.Finished;
                break;
        }

        // Compares values, so an event that sets a step already reached, such as NitroUsed after
        // Finished, gives false.
        return before != (UpgradeStep, MechanicStep, CustomizeStep, NitroStep);
    }
}

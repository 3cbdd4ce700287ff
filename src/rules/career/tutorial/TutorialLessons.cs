using VortaRun.Game.Garage;
using VortaRun.Game.UI;

namespace VortaRun.Game.Career;

// The lessons beside the road: upgrades, nitro, the mechanic and dressing the car.
public sealed partial class TutorialManager
{
    private void CompleteLesson(TutorialEvent completed)
    {
        var before = (UpgradeStep, MechanicStep, CustomizeStep, NitroStep);
        switch (completed)
        {
            case TutorialEvent.LostARace when UpgradeStep == UpgradeTutorialStep.NotStarted:
                UpgradeStep = UpgradeTutorialStep.Started;
                break;
            case TutorialEvent.UpgradesEntered when UpgradeStep <= UpgradeTutorialStep.Started:
                UpgradeStep = UpgradeTutorialStep.Explained;
                break;
            case TutorialEvent.UpgradeChanged when UpgradeStep == UpgradeTutorialStep.Explained:
                UpgradeStep = UpgradeTutorialStep.Changed;
                break;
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
            case TutorialEvent.CustomizeLeft when CustomizeStep == CustomizeTutorialStep.ChangedDecal:
            case TutorialEvent.CustomizeDecalBought:
                CustomizeStep = CustomizeTutorialStep.Finished;
                break;
        }

        if (before == (UpgradeStep, MechanicStep, CustomizeStep, NitroStep))
        {
            return;
        }

        Save();
        if (completed == TutorialEvent.UpgradeChanged)
        {
            StepChangedEvent.Fire();
        }
    }

    private void TeachUpgrades(PaneType pane)
    {
        if (UpgradeStep == UpgradeTutorialStep.NotStarted && pane == PaneType.Upgrades)
        {
            UpgradeStep = UpgradeTutorialStep.Explained;
        }
        else if (UpgradeStep == UpgradeTutorialStep.Started && pane == PaneType.RaceMap)
        {
            UpgradeStep = UpgradeTutorialStep.Explained;
            ShowAgent("popup_okay", RefreshPointers, "tutorial_agent_upgrade_intro");
        }
        else if (UpgradeStep == UpgradeTutorialStep.Upgraded)
        {
            UpgradeStep = UpgradeTutorialStep.Finished;
            ShowAgent("popup_okay", RefreshPointers, "tutorial_agent_upgrade_outro");
        }
        else
        {
            return;
        }

        Save();
    }

    private void TeachNitroAndMechanic(PaneType pane)
    {
        if (NitroStep == NitroTutorialStep.Started && pane == PaneType.RaceMap)
        {
            NitroStep = NitroTutorialStep.Asked;
            ShowAgent("popup_no_thanks", null, "popup_ok", MenuControl.instance!.ShowUpgrades, "tutorial_agent_nitro_intro");
            Save();
        }
        else if (MechanicStep == MechanicTutorialStep.Started && pane == PaneType.Mechanic
            && MenuControl.instance?.mechanicPane is { IsRaceMode: true })
        {
            MechanicStep = MechanicTutorialStep.Explained;
            ShowMechanic("popup_ok", null, "tutorial_mechanic_intro");
            Save();
            StepChangedEvent.Fire();
        }
    }

    private static void RefreshPointers() => MenuTutorialItems.instance?.Refresh();
}

using VortaRun.Engine;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.Garage;
using VortaRun.Game.UI;

namespace VortaRun.Game.Career;

// The road from the first start to the daily races: what each step says on which pane.
public sealed partial class TutorialManager
{
    /// <summary>Lets the player go without the tutorial when it welcomes them.</summary>
    public bool tutorialSkipActive;

    /// <summary>Reacts to a pane that has just been shown. While somebody is still talking, nothing new begins.</summary>
    public void PaneLoaded(PaneType pane)
    {
        if (IsTalking)
        {
            return;
        }

        currentPaneType = pane;
        OpenIntroducedRaces();
        GuardActions();
        Lead(pane);
        TeachUpgrades(pane);
        TeachNitroAndMechanic(pane);
    }

    public void FirstRaceRetryRejected()
    {
        SaveStep(TutorialStep.BuyCar);
        Refresh();
    }

    public void MovePlayerToDealer()
    {
        Log.Info("Move to dealer");
        Step = TutorialStep.BuyCarReceivedMoney;
        Save();
        MenuControl.instance!.dealerPane?.SetForSpecificTier(1);
        MenuControl.instance.ShowPane(PaneType.CarShop, canBackToPrevious: true);
    }

    public void SkipTutorial()
    {
        MovePlayerToDealer();
        UpgradeStep = UpgradeTutorialStep.Finished;
        MechanicStep = MechanicTutorialStep.Finished;
        CustomizeStep = CustomizeTutorialStep.Finished;
        NitroStep = NitroTutorialStep.Finished;
        SaveStep(TutorialStep.TutorialFinished);
        RaceManager.Instance.Save();
    }

    private void Lead(PaneType pane)
    {
        switch (Step, pane)
        {
            case (TutorialStep.Start or TutorialStep.SoloRace, PaneType.Main):
                Welcome();
                break;
            case (TutorialStep.InitialOpponentRace, PaneType.Main):
                ShowAgent("popup_okay", StartFirstRace, "tutorial_agent_try_opponent");
                break;
            case (TutorialStep.InitialOpponentRaceLost, PaneType.Main):
                ShowAgent("popup_no_thanks", FirstRaceRetryRejected, "popup_sure", StartFirstRace, "tutorial_agent_try_again");
                Analytics.ReportEvent("popup_tutorial_unlucky");
                break;
            case (TutorialStep.BuyCar or TutorialStep.BuyCarReceivedMoney, PaneType.Main):
                ShowAgent("popup_okay", MovePlayerToDealer, "tutorial_agent_buy_car");
                break;
            case (TutorialStep.InfluenceRaceWon, PaneType.Main or PaneType.RaceMap):
                ShowPopup(FirstRival, "popup_ok", Congratulate, "tutorial_agent_inf_race_won");
                break;
            case (TutorialStep.VisitMechanic or TutorialStep.VisitMechanicExplained, PaneType.Mechanic):
                TutorialEventCompleted(TutorialEvent.MechanicVisited);
                break;
            case (_, PaneType.RaceMap):
                LeadOnMap();
                break;
        }
    }

    private void LeadOnMap()
    {
        switch (Step)
        {
            case TutorialStep.ZoneRace:
                SelectOnMap(MapItem.Type.RaceZone);
                ShowAgent("popup_okay", null, "tutorial_agent_zone_race_intro");
                ChangeStep(TutorialStep.ZoneRaceExplained);
                break;
            case TutorialStep.ZoneRaceWon:
                ShowAgent("popup_okay", IntroduceRival, "tutorial_agent_boss_won");
                break;
            case TutorialStep.ZoneRaceLost:
                ShowAgent("popup_okay", IntroduceRival, "tutorial_agent_boss_failed");
                break;
            case TutorialStep.InfluenceRace:
                SelectOnMap(MapItem.Type.RaceInfluence);
                ShowPopup(FirstRival, "popup_okay", null, "tutorial_agent_inf_race_intro");
                ChangeStep(TutorialStep.InfluenceRaceExplained);
                break;
            case TutorialStep.InfluenceRaceExplained:
                SelectOnMap(MapItem.Type.RaceInfluence);
                break;
            case TutorialStep.BossRace or TutorialStep.BossRaceExplained:
                SelectOnMap(MapItem.Type.RaceBoss);
                break;
            case TutorialStep.DailyRace:
                Log.Info("Tutorial explaining daily itp...");
                SelectOnMap(MapItem.Type.SpecialRaces);
                ShowAgent("popup_okay", null, "tutorial_agent_daily_race_intro");
                TutorialEventCompleted(TutorialEvent.DailyRaceExplained);
                break;
            case TutorialStep.SaveToGoogle:
                ChangeStep(TutorialStep.SaveToGoogleExplained);
                break;
        }
    }

    private void Welcome()
    {
        Action start = StartSoloRace;
        if (tutorialSkipActive)
        {
            ShowAgent("popup_okay", start, "popup_no_thanks", SkipTutorial, "tutorial_agent_youre_new");
        }
        else
        {
            ShowAgent("popup_okay", start, "tutorial_agent_youre_new");
        }

        ChangeStep(TutorialStep.SoloRace);
    }

    private void IntroduceRival()
    {
        ChangeStep(TutorialStep.InfluenceRace);
        Refresh();
    }

    private void Congratulate() => ShowAgent(
        "popup_okay",
        () => TutorialEventCompleted(TutorialEvent.InfluenceRaceCongratulated),
        "tutorial_agent_after_first_zone_race");

    /// <summary>Opens the first tier's races as far as the road has led past them.</summary>
    private void OpenIntroducedRaces()
    {
        Open(RaceVariant.Zone, TutorialStep.ZoneRace);
        Open(RaceVariant.Influence, TutorialStep.ZoneRaceStarted);
        Open(RaceVariant.Boss, TutorialStep.InfluenceRaceWon);
        Open(RaceVariant.Daily, TutorialStep.SaveToGoogle);
        FirstTier.mechanicUnlocked |= StepIsDone(TutorialStep.VisitMechanic);
    }

    private void Open(RaceVariant variant, TutorialStep from)
    {
        if (StepIsDone(from))
        {
            FirstTier.UnlockRace(variant);
        }
    }

    private static void SelectOnMap(MapItem.Type type)
    {
        if (MenuControl.instance?.mapPane is MapPane map)
        {
            map.Refresh();
            map.ForceSelect(type);
        }
    }
}

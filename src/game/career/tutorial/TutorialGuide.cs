/*
 * Runs the menu side of the tutorial by opening popups that fit the current step and pane.
 * PaneLoaded is the entry, called for each loaded pane and for each RefreshEvent. It informs
 * TutorialManager, then goes through the main story, the upgrade lesson and the nitro and mechanic
 * lessons. The steps live in TutorialManager and its Lessons, while the guide keeps only the last
 * popup, which holds back new talk while it is open. Answers change the step, open another pane or
 * set up and load a race.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Leads a new player through the menu: what somebody says on which pane, and where the answers lead.</summary>
public sealed class TutorialGuide : Component
{
    private const string Agent = GameConstants.CharAgent;
    private const string Mechanic = GameConstants.CharMechanic;
    private const string FirstRival = GameConstants.CharInfluenceGuy;

    /// <summary>The last popup that the tutorial opened.</summary>
    public Popup? activePopup { get; private set; }

    private static TutorialManager Tutorial => TutorialManager.Instance;

    private static TutorialLessons Lessons => Tutorial.Lessons;

    /// <summary>
    /// activePopup is not cleared when a popup closes, so its state is checked instead. Null, a
    /// popup about to close and a destroyed one all count as silence.
    /// </summary>
    private bool IsTalking => activePopup is { willClose: false } && activePopup.IsAlive();

    /// <summary>The first drive, alone on the road.</summary>
    public static void StartSoloRace()
    {
        // The race is set before LoadRace, because loading the map leaves the menu.
        TutorialRaces.SetSoloRace();
        LoadRace();
        Analytics.ReportEvent("race_tutorial_first_popup");
    }

    /// <summary>Offers a pack before the first drive, which begins when the player closes the offer, or at once without one.</summary>
    public static void ShowStarterPackThenSoloRace()
    {
        var offers = PromotionManager.Instance.StarterPacks;
        // Both the window and a pack are needed. If either is missing, the drive starts at once,
        // so the tutorial cannot get stuck here.
        if (MenuControl.instance?.promoPackWindow is not { } window
            || offers.FindLessonPack() is not { } pack)
        {
            Log.Warning($"Nothing to offer before the first drive: {RemoteConfig.StarterPackId}");
            StartSoloRace();
            return;
        }

        offers.ClearStarterPack();
        offers.MarkStarterPackStarted(pack.id, pack.time);
        // Subscribed before the window is shown, so that closing it leads on to the drive.
        window.WillHide.Add(StarterPackClosed);
        window.ShowAny(PromoOfferType.StarterPack);
    }

    public static void StartFirstRace()
    {
        TutorialRaces.SetFirstRace();
        LoadRace();
    }

    public void ShowAgent(string labelId, Action? action, string bodyId) =>
        ShowPopup(Agent, labelId, action, bodyId);

    /// <summary>Leaves the player a choice; the back key chooses the first answer.</summary>
    public void ShowAgent(string firstLabelId, Action? firstAction, string secondLabelId, Action? secondAction, string bodyId) =>
        Show(Agent, bodyId, PopupButtonParams.Green(firstLabelId, firstAction), PopupButtonParams.Green(secondLabelId, secondAction));

    public void ShowPopup(string character, string labelId, Action? action, string bodyId) =>
        Show(character, bodyId, PopupButtonParams.Green(labelId, action));

    protected override void OnCreated()
    {
        // Both events pass a pane to the same handler, so a refresh can go through the lessons
        // again without a change of pane.
        MenuControl.PaneLoadedEvent.Add(PaneLoaded);
        TutorialManager.RefreshEvent.Add(PaneLoaded);
    }

    protected override void OnDestroyed()
    {
        MenuControl.PaneLoadedEvent.Remove(PaneLoaded);
        TutorialManager.RefreshEvent.Remove(PaneLoaded);
    }

    private static void StarterPackClosed()
    {
        // The handler removes itself first. Otherwise each later closing of the same window would
        // start another solo race.
        MenuControl.instance?.promoPackWindow?.WillHide.Remove(StarterPackClosed);
        StartSoloRace();
    }

    private static void LoadRace()
    {
        MenuControl.instance?.PrepareForSceneChange();
        RaceLoader.LoadMap();
    }

    /// <summary>Reacts to a pane that has just been shown. While somebody is still talking, nothing new begins.</summary>
    private void PaneLoaded(PaneType pane)
    {
        // This return also skips Tutorial.PaneLoaded, so a pane shown during a talk is not
        // reported from here.
        if (IsTalking)
        {
            return;
        }

        Tutorial.PaneLoaded(pane);
        Lead(pane);
        TeachUpgrades(pane);
        TeachNitroAndMechanic(pane);
    }

    private void Lead(PaneType pane)
    {
        // Cases are tried from top to bottom, and the general RaceMap case stands last.
        // InfluenceRaceWon on the map therefore gets the rival's words and does not reach
        // LeadOnMap.
        switch (Tutorial.Step, pane)
        {
            // Welcome moves the step to SoloRace, so a player who returns to the main pane before
            // that step has changed is welcomed again.
            case (TutorialStep.Start or TutorialStep.SoloRace, PaneType.Main):
                Welcome();
                break;
            case (TutorialStep.InitialOpponentRace, PaneType.Main):
                ShowAgent("popup_okay", StartFirstRace, "tutorial_agent_try_opponent");
                break;
            case (TutorialStep.InitialOpponentRaceLost, PaneType.Main):
                // The refusal stands first, so closing this popup without an answer also counts as
                // rejecting the retry.
                ShowAgent("popup_no_thanks", Tutorial.FirstRaceRetryRejected, "popup_sure", StartFirstRace, "tutorial_agent_try_again");
                Analytics.ReportEvent("popup_tutorial_unlucky");
                break;
            case (TutorialStep.BuyCar or TutorialStep.BuyCarReceivedMoney, PaneType.Main):
                ShowAgent("popup_okay", LeadToDealer, "tutorial_agent_buy_car");
                break;
            case (TutorialStep.InfluenceRaceWon, PaneType.Main or PaneType.RaceMap):
                ShowPopup(FirstRival, "popup_ok", Congratulate, "tutorial_agent_inf_race_won");
                break;
            case (TutorialStep.VisitMechanic or TutorialStep.VisitMechanicExplained, PaneType.Mechanic):
                Tutorial.TutorialEventCompleted(TutorialEvent.MechanicVisited);
                break;
            case (_, PaneType.RaceMap):
                LeadOnMap();
                break;
        }
    }

    private void LeadOnMap()
    {
        switch (Tutorial.Step)
        {
            case TutorialStep.ZoneRace:
                SelectOnMap(MapItem.Type.RaceZone);
                ShowAgent("popup_okay", null, "tutorial_agent_zone_race_intro");
                // ZoneRaceExplained has no case in this switch, so the introduction is not
                // repeated on the next visit to the map.
                Tutorial.ChangeStep(TutorialStep.ZoneRaceExplained);
                break;
            // Won and lost differ only in the agent's words, and both lead on to the rival.
            case TutorialStep.ZoneRaceWon:
                ShowAgent("popup_okay", IntroduceRival, "tutorial_agent_boss_won");
                break;
            case TutorialStep.ZoneRaceLost:
                ShowAgent("popup_okay", IntroduceRival, "tutorial_agent_boss_failed");
                break;
            case TutorialStep.InfluenceRace:
                SelectOnMap(MapItem.Type.RaceInfluence);
                ShowPopup(FirstRival, "popup_okay", null, "tutorial_agent_inf_race_intro");
                Tutorial.ChangeStep(TutorialStep.InfluenceRaceExplained);
                break;
            case TutorialStep.InfluenceRaceExplained:
                SelectOnMap(MapItem.Type.RaceInfluence, isRecalled: true);
                break;
            // Nobody speaks here. The boss race is selected only if the player has no race chosen.
            case TutorialStep.BossRace or TutorialStep.BossRaceExplained:
                SelectOnMap(MapItem.Type.RaceBoss, isRecalled: true);
                break;
            case TutorialStep.DailyRace:
                Log.Info("Tutorial explaining daily itp...");
                SelectOnMap(MapItem.Type.SpecialRaces);
                ShowAgent("popup_okay", null, "tutorial_agent_daily_race_intro");
                Tutorial.TutorialEventCompleted(TutorialEvent.DailyRaceExplained);
                break;
        }
    }

    private void Welcome()
    {
        // Only variant 1 puts the offer before the drive. With any other value the drive starts
        // directly.
        Action drive = RemoteConfig.Instance.StarterPackVariant == 1 ? ShowStarterPackThenSoloRace : StartSoloRace;
        if (Tutorial.tutorialSkipActive)
        {
            ShowAgent("popup_okay", drive, "popup_no_thanks", SkipTutorial, "tutorial_agent_youre_new");
        }
        else
        {
            ShowAgent("popup_okay", drive, "tutorial_agent_youre_new");
        }

        // The step changes as soon as the popup is open, without waiting for the answer.
        Tutorial.ChangeStep(TutorialStep.SoloRace);
    }

    private static void LeadToDealer()
    {
        // The tier is set before the player is moved, so that the dealer already has it on
        // opening.
        PrepareDealer();
        Tutorial.MovePlayerToDealer();
    }

    private static void SkipTutorial()
    {
        PrepareDealer();
        Tutorial.SkipTutorial();
    }

    /// <summary>Lets the dealer open with the cars of the first tier.</summary>
    private static void PrepareDealer() => MenuControl.instance?.dealerPane?.SetForSpecificTier(1);

    private static void IntroduceRival()
    {
        // The step has to change before the refresh, so that the lessons then meet InfluenceRace
        // and the rival can introduce himself.
        Tutorial.ChangeStep(TutorialStep.InfluenceRace);
        Tutorial.Refresh();
    }

    /// <summary>
    /// The event is completed from the answer to this second popup, not when the first one is
    /// pressed.
    /// </summary>
    private void Congratulate() => ShowAgent(
        "popup_okay",
        () => Tutorial.TutorialEventCompleted(TutorialEvent.InfluenceRaceCongratulated),
        "tutorial_agent_after_first_zone_race");

    /// <param name="isRecalled">The player has heard of the race before, and may have chosen another one since.</param>
    private static void SelectOnMap(MapItem.Type type, bool isRecalled = false)
    {
        if (MenuControl.instance?.mapPane is MapPane map)
        {
            // The map is refreshed first, so that IsRaceChosen is read from its current state. A
            // recalled race then leaves an existing choice alone, while a new one replaces it.
            map.Refresh();
            if (!isRecalled || !map.IsRaceChosen)
            {
                map.ForceSelect(type);
            }
        }
    }

    /// <summary>
    /// A player who finds the upgrades alone completes UpgradesEntered without a word. One who
    /// comes to the map with the lesson started has it completed there and is led to the upgrades
    /// by the agent. The closing words can come on any pane.
    /// </summary>
    private void TeachUpgrades(PaneType pane)
    {
        switch (Lessons.UpgradeStep, pane)
        {
            case (UpgradeTutorialStep.NotStarted, PaneType.Upgrades):
                Tutorial.TutorialEventCompleted(TutorialEvent.UpgradesEntered);
                break;
            case (UpgradeTutorialStep.Started, PaneType.RaceMap):
                Tutorial.TutorialEventCompleted(TutorialEvent.UpgradesEntered);
                ShowAgent("ui_upgrades", LeadToUpgrades, "tutorial_agent_upgrade_intro");
                break;
            case (UpgradeTutorialStep.Upgraded, _):
                // Set before the popup opens and saved at once, so the closing words are not
                // spoken again on the next pane.
                Lessons.UpgradeStep = UpgradeTutorialStep.Finished;
                ShowAgent("popup_okay", RefreshPointers, "tutorial_agent_upgrade_outro");
                Tutorial.Save();
                break;
        }
    }

    private void TeachNitroAndMechanic(PaneType pane)
    {
        if (Lessons.NitroStep == NitroTutorialStep.Started && pane == PaneType.RaceMap)
        {
            // The step moves on when the question is put, whichever answer follows, so the player
            // is asked once.
            Lessons.NitroStep = NitroTutorialStep.Asked;
            ShowAgent("popup_no_thanks", null, "popup_ok", MenuControl.instance!.ShowUpgrades, "tutorial_agent_nitro_intro");
            Tutorial.Save();
        }
        else if (Lessons.MechanicStep == MechanicTutorialStep.Started && pane == PaneType.Mechanic
            && MenuControl.instance?.mechanicPane is { IsRaceMode: true })
        {
            Lessons.MechanicStep = MechanicTutorialStep.Explained;
            ShowPopup(Mechanic, "popup_ok", null, "tutorial_mechanic_intro");
            Tutorial.Save();
            // The mechanic's step is written straight to Lessons, so the event is fired here to
            // let listeners such as MenuTutorialItems refresh.
            TutorialManager.StepChangedEvent.Fire();
        }
    }

    private static void LeadToUpgrades()
    {
        RefreshPointers();
        MenuControl.instance!.ShowUpgrades();
    }

    private static void RefreshPointers() => MenuTutorialItems.instance?.Refresh();

    /// <summary>
    /// The first answer's action doubles as OnClose, so at least one answer is required and their
    /// order matters. Closing the welcome starts the drive, for example, while a null first action
    /// makes closing do nothing more.
    /// </summary>
    private void Show(string character, string bodyId, params PopupButtonParams[] answers) =>
        activePopup = PopupManager.Say(character, new Question("", bodyId, answers) { OnClose = answers[0].action });
}

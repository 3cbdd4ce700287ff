/*
 * Sells boosted races for premium currency and grants them for videos. A purchase runs in two
 * steps: TryBuyingMechanic remembers the option and its cost and opens a popup, and BuyMechanic,
 * called back from there, takes the payment and adds the races. The video route starts boostVideo
 * and AdMechanic records the reward. Both routes end in Refresh.
 */
using VortaRun.Game.Career;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.UI;

namespace VortaRun.Game.Garage;

// Races with more power, for gold or for a video.
public sealed partial class MechanicPane
{
    /// <summary>Boosted races that videos pay for in a day.</summary>
    public const int MostVideoRaces = 5;

    /// <summary>
    /// This and the cost carry the choice across the popup, because its callback takes no
    /// arguments.
    /// </summary>
    private int selectedMechanicOption;
    private int currentOptionCost;

    public void MechanicHelp1Action() => TryBuyingMechanic(0);

    public void MechanicHelp2Action() => TryBuyingMechanic(1);

    public void MechanicHelp3Action() => TryBuyingMechanic(2);

    public void MechanicHelpFreeAction()
    {
        // Stops quietly while a video race is still active or the day's five are used, before the
        // connection is even checked.
        if (PlayerData.AdMechanicRaceActive || PlayerData.AdMechanicRacesUsed >= MostVideoRaces)
        {
            return;
        }
        if (Connectivity.IsInternetConnected())
        {
            boostVideo.Start();
        }
        else
        {
            PopupManager.CreateNoNetPopup(null);
        }
    }

    private void RefreshRaces()
    {
        activeRacesObject.SetActive(PlayerData.MechanicRaces > 0);
        activeRacesText.RefreshParams($"{PlayerData.MechanicRaces}");
        // Buttons and boosts are matched by index, so the data needs at least as many boosts as
        // there are buttons.
        for (var i = 0; i < buttons.Length; i++)
        {
            buttons[i].SetData(mechanicData.boosts[i]);
        }
        // Has to follow the loop, which would otherwise put the price back on the first button.
        if (IsFirstBoostFree)
        {
            buttons[0].SetFree(mechanicData.boosts[0]);
        }
    }

    private void TryBuyingMechanic(int option)
    {
        selectedMechanicOption = option;
        // Only option 0 can be free; options 1 and 2 cost their listed price even during the
        // tutorial.
        currentOptionCost = option == 0 && IsFirstBoostFree ? 0 : mechanicData.boosts[option].premiumCost;
        if (!PlayerData.CanSpendCurrency(CurrencyType.Premium, currentOptionCost))
        {
            SayTooDear();
            return;
        }
        PopupManager.CreateBuyMechanicPopup(currentOptionCost, mechanicData.boosts[option].raceCount, BuyMechanic);
        // Reported once the popup has been requested, so it counts offers opened, not purchases
        // made.
        Analytics.ReportEvent(option switch { 0 => "hard_power_bonus_2", 1 => "hard_power_bonus_5", _ => "hard_power_bonus_15" });
    }

    private void BuyMechanic()
    {
        // Pays only now, and checks again, since the balance may have changed while the popup was
        // open.
        if (!PlayerData.TrySpendingCurrency(CurrencyType.Premium, currentOptionCost))
        {
            SayTooDear();
            return;
        }
        // Both bounds are exclusive: a tutorial that has not started or is finished gets no event.
        if (selectedMechanicOption == 0
            && TutorialManager.Instance.MechanicStep is > MechanicTutorialStep.NotStarted and < MechanicTutorialStep.Finished)
        {
            TutorialManager.Instance.TutorialEventCompleted(TutorialEvent.FreeMechanicUsed);
            MenuTutorialItems.instance?.mechanicLeave?.SetActive(true);
        }
        PlayerData.AddMechanicRaces(mechanicData.boosts[selectedMechanicOption].raceCount);
        Refresh();
    }

    private static void SayTooDear()
    {
        if (RemoteConfig.Instance.MissingCurrency)
        {
            PopupManager.CreateInsufficientFundsPopup(CurrencyType.Premium, null);
        }
        else
        {
            PopupManager.CreateInsufficientGoldPopup("popup_mech_not_enough", null);
        }
    }

    /// <summary>
    /// The race is recorded before the count is compared, so the final event refers to the state
    /// after this video.
    /// </summary>
    private void AdMechanic()
    {
        PlayerData.SetAdMechanicRace();
        Analytics.ReportEvent("ad_boost_enable");
        if (PlayerData.AdMechanicRacesUsed >= MostVideoRaces)
        {
            Analytics.ReportEvent("ad_boost_final");
        }
        Refresh();
    }
}

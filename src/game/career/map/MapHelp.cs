using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>What the map has for players who run out of fuel or luck.</summary>
internal sealed class MapHelp
{
    private const string Agent = GameConstants.CharAgent;

    private readonly VideoRequest fuelVideo = new(AdSlot.FUEL, AdRewardReceived);

    /// <summary>The first empty tank of a saved game is filled for nothing.</summary>
    public static void OfferFreeRefill()
    {
        if (PlayerData.Fuel > 0 || !TutorialManager.Instance.IsDone || PromotionManager.Instance.FreeFuelRefillUsed)
        {
            return;
        }
        Action refill = PromotionManager.Instance.GiveFreeRefill;
        PopupManager.Say(Agent, new Question("", "popup_free_refill", PopupButtonParams.Orange("popup_ok", refill)) { OnClose = refill });
    }

    public static void ConsoleAfterLostRivalRace()
    {
        if (!TutorialManager.Instance.TakeComfort())
        {
            return;
        }
        // It stands there at once, and only its button closes it.
        var popup = PopupManager.GetCleanCharPopup();
        popup.HideLabel();
        popup.SetPic(Agent);
        popup.SetBody("tutorial_popup_after_first_zone_race_lost_variant");
        popup.SetButtons(PopupButtonParams.Orange("popup_ok"));
    }

    /// <summary>Offers some fuel for a video when little is left, now and then; false when it doesn't.</summary>
    public bool OfferFuelForVideo()
    {
        var config = RemoteConfig.Instance;
        if (PlayerData.Fuel > config.FuelPopupRequirement
            || FuelTank.IsFuelFull()
            || PlayerData.UnlimitedFuel
            || PlayerData.isSubscriptionActive
            || GameSessionInfo.askedAboutLowFuel >= config.FuelPopupAllowedPerSession
            || GameSessionInfo.lowFuelAskRaceCounter <= 0
            || !AdManager.Instance.IsVideoReady(AdSlot.FUEL))
        {
            return false;
        }
        GameSessionInfo.askedAboutLowFuel++;
        GameSessionInfo.lowFuelAskRaceCounter = 0;
        var popup = PopupManager.Say(
            Agent,
            new Question(
                "popup_get_fuel", "popup_watch_movie", PopupButtonParams.Refuse(), PopupButtonParams.Orange("popup_ok", WatchAdFromPopup)));
        ShowLate(popup.buttons[0], config.FuelPopupNoThanksDelay);
        Analytics.AdPopupShow();
        return true;
    }

    /// <summary>Forgets the video that was asked for.</summary>
    public void Cancel() => fuelVideo.Cancel();

    private static void AdRewardReceived()
    {
        Analytics.AdPopupWatched();
        AdRewards.GiveFuel();
    }

    /// <summary>Lets a button fade in while the one beside it can be pressed already.</summary>
    private static void ShowLate(PopupButton button, int milliseconds)
    {
        var late = button.Object.AddComponent(new EvilButton
        {
            buttonDisplays = [.. button.Object.GetComponentsInChildren<SpriteRenderer>().Select(picture => picture.Object)],
        });
        late.SetButtonRenderers();
        late.SetAppearDelay(milliseconds);
        late.ShowDelayed();
    }

    private void WatchAdFromPopup()
    {
        if (!Connectivity.IsInternetConnected())
        {
            PopupManager.CreateNoNetPopup(null);
        }
        else
        {
            fuelVideo.Start();
        }
    }
}

/*
 * Decides when the map offers the player fuel or comfort, and builds the popups for it. A free
 * refill comes once for an empty tank, a consoling message follows a lost race, and a video can be
 * offered when fuel is low. An accepted video offer goes through WatchAdFromPopup to fuelVideo,
 * which calls AdRewardReceived for the reward. The limits on video offers live in GameSessionInfo
 * and so are not tied to this pane.
 */
using VortaRun.Engine;
using VortaRun.Game.Ads;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.Store;
using VortaRun.Game.UI;

namespace VortaRun.Game.Career;

// Help for players who run out of fuel or luck.
public sealed partial class MapPane
{
    private readonly VideoRequest fuelVideo;
    private bool infuelnceRaceLostPopupShown;

    public MapPane() => fuelVideo = new VideoRequest(AdSlot.FUEL, AdRewardReceived);

    /// <summary>The first empty tank of a saved game is filled for nothing.</summary>
    private static void OfferFreeRefill()
    {
        if (PlayerData.Fuel > 0 || !TutorialManager.Instance.IsDone || PromotionManager.Instance.FreeFuelRefillUsed)
        {
            return;
        }
        // Marked before the popup appears, so a further call while it is open does not offer a
        // second refill.
        PromotionManager.Instance.MarkFreeFuelUsed();
        var popup = PopupManager.GetCleanCharPopup();
        // The refill is given to the popup as well as to its button, so closing it another way
        // does not lose the fuel.
        popup.Init(PlayerData.RefillFuel);
        popup.HideLabel();
        popup.SetPic("agent");
        popup.SetBody("popup_free_refill");
        popup.SetButtons(new PopupButtonParams(PopupButtonVariant.Orange, PlayerData.RefillFuel, closeOnPress: true, "popup_ok"));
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

    private void ConsoleAfterLostRivalRace()
    {
        if (infuelnceRaceLostPopupShown || !TutorialManager.Instance.ShouldShowPopupAfterInfuelnceRace)
        {
            return;
        }
        // Held by this pane object only, so a new pane relies on the tutorial manager's condition
        // alone.
        infuelnceRaceLostPopupShown = true;
        var popup = PopupManager.GetCleanCharPopup();
        popup.HideLabel();
        popup.SetPic("agent");
        popup.SetBody("tutorial_popup_after_first_zone_race_lost_variant");
        popup.SetButtons(new PopupButtonParams(PopupButtonVariant.Orange, null, closeOnPress: true, "popup_ok"));
    }

    /// <summary>Offers some fuel for a video when little is left, now and then.</summary>
    private void OfferFuelForVideo()
    {
        var config = RemoteConfig.Instance;
        // Every condition must allow the offer. With two offers allowed per session, counts 0 and
        // 1 pass and 2 stops it. The video must be ready beforehand, so that the popup promises
        // nothing that cannot be played.
        if (PlayerData.Fuel > config.FuelPopupRequirement
            || GameSessionInfo.askedAboutLowFuel >= config.FuelPopupAllowedPerSession
            || GameSessionInfo.lowFuelAskRaceCounter <= 0
            || !AdManager.IsVideoReady(AdSlot.FUEL)
            || PopupManager.HasActivePopups())
        {
            return;
        }
        // The offer counts as soon as it is shown, whatever the player answers. With the race
        // counter back at 0, no other offer comes until that counter has risen again.
        GameSessionInfo.askedAboutLowFuel++;
        GameSessionInfo.lowFuelAskRaceCounter = 0;
        var popup = PopupManager.GetCleanCharPopup();
        popup.Init(null);
        popup.SetPic("agent");
        popup.SetLabel("popup_get_fuel");
        popup.SetBody("popup_watch_movie");
        popup.SetButtons(
            new PopupButtonParams(PopupButtonVariant.Grey, null, closeOnPress: true, "popup_no_thanks"),
            new PopupButtonParams(PopupButtonVariant.Orange, WatchAdFromPopup, closeOnPress: true, "popup_ok"));
        // The refusal is passed first to SetButtons, so buttons[0] is the one that appears late.
        ShowLate(popup.buttons[0], config.FuelPopupNoThanksDelay);
        Analytics.AdPopupShow();
    }

    private void WatchAdFromPopup()
    {
        // The connection may have gone since the offer was made, so it is checked again at the
        // press.
        if (!Connectivity.IsInternetConnected())
        {
            PopupManager.CreateNoNetPopup(null);
        }
        else
        {
            fuelVideo.Start();
        }
    }

    private static void AdRewardReceived()
    {
        Analytics.AdPopupWatched();
        // One unit is added, and never beyond a full tank.
        PlayerData.AddFuel(1, allowOverflow: false);
    }
}

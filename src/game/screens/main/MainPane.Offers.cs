using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.LiveOps;
using VortaRun.Game.Store;

namespace VortaRun.Game.UI;

// The one thing that the screen may ask or offer each time it comes up.
public sealed partial class MainPane
{
    private const string Seller = "seller";

    private static PromotionManager Promotions => PromotionManager.Instance;

    public void ShowCurrentStarterPack() => Packs?.ShowAny(PromoOfferType.StarterPack);

    public void GoToOneTimeOffer(string id)
    {
        Promotions.OneTimeOffers.MarkOfferActivated(id);
        Packs?.ShowAny(PromoOfferType.OneTimeOffer);
    }

    private void ShowPrompt()
    {
        if (Menu.lootboxUnpackWindow?.IsActive() == true)
        {
            return;
        }
        if (DistributedPrefs.SaveConflictExists)
        {
            ShowSaveConflictWindow();
        }
        else if (PlayerData.Fuel == 0 && CanAsk(Notifications.Place.Fuel))
        {
            Menu.notifPromptWindow?.ShowFor(Notifications.Place.Fuel);
        }
        else if (DailyManager.Instance.CooldownSeconds > 0 && CanAsk(Notifications.Place.Daily))
        {
            Menu.notifPromptWindow?.ShowFor(Notifications.Place.Daily);
        }
        else
        {
            HandlePromoPacks();
        }
    }

    private static bool CanAsk(Notifications.Place place) => Notifications.Instance.CanAskForNotifs(place);

    private void HandlePromoPacks()
    {
        Log.Info($"Promo counter: {Promotions.StarterPacks.starterPackPromptCounter}");
        if (OfferStarterPack() || OfferOneTime())
        {
            StartRemotePack();
        }
    }

    /// <summary>Tells of a starter pack that is new, changed or about to end; false when there is nothing to tell.</summary>
    private bool OfferStarterPack()
    {
        var hadPack = Promotions.StarterPacks.HasStarterPackActive;
        if (Promotions.StarterPacks.starterPackPromptCounter == 0)
        {
            Promotions.StarterPacks.GetNewStarterPack(refreshTime: !hadPack, bypassNew: hadPack);
            if (hadPack)
            {
                Speak("starter_pack_changed", ShowCurrentStarterPack);
                Promotions.StarterPacks.ResetStarterPackCounter();
                return true;
            }
            if (Promotions.StarterPacks.HasStarterPackActive)
            {
                ShowCurrentStarterPack();
                return true;
            }
        }
        if (!hadPack)
        {
            return false;
        }
        if (Promotions.StarterPacks.HasNewStarterPackPending)
        {
            Promotions.StarterPacks.MarkNewStarterPackShown();
            Speak("starter_pack_changed", ShowCurrentStarterPack);
            return true;
        }
        if (Promotions.StarterPacks.SecondsUntilCurrentPackEnd < 0)
        {
            Speak("starter_pack_last_chance_entry", ShowCurrentStarterPack);
            return true;
        }
        return false;
    }

    /// <summary>Offers what is offered only once; false ends all offers of this visit, because its product cannot be shown.</summary>
    private bool OfferOneTime()
    {
        if (GameSessionInfo.mainPaneShowCount < 2 || !Promotions.OneTimeOffers.HasAnyOneTimeOfferToActivate())
        {
            return true;
        }
        var id = Promotions.OneTimeOffers.GetOneTimeOfferToActivate()!;
        if (!PopupIAP.CanShow(id))
        {
            return false;
        }
        Speak("specialpack_losestreak_desc_2", () => GoToOneTimeOffer(id), "popup_boss_hello_label");
        return true;
    }

    /// <summary>Starts the pack that the remote settings want at a point of the tutorial.</summary>
    private void StartRemotePack()
    {
        var remote = RemoteConfig.Instance;
        var step = TutorialManager.Instance.Step;
        var isDue = remote.StarterPackVariant switch
        {
            2 => step == TutorialStep.ZoneRace,
            3 => step is TutorialStep.ZoneRaceWon or TutorialStep.ZoneRaceLost,
            4 => step is TutorialStep.InfluenceRaceWon or TutorialStep.OneRaceAfterRanking,
            _ => false,
        };
        if (!isDue || TutorialManager.Instance.IsDone)
        {
            return;
        }
        if (Promotions.StarterPacks.HasStarterPackActive || RemoteConfig.StartedPackThisSession)
        {
            Log.Warning("Trying to start remote variant pack, but there's a pack started!");
            return;
        }
        if (Promotions.StarterPacks.GetStarterPackData(RemoteConfig.StarterPackId) is not { } pack)
        {
            Log.Warning($"No promo pack defined: {RemoteConfig.StarterPackId}");
            return;
        }
        RemoteConfig.StartedPackThisSession = true;
        Promotions.StarterPacks.MarkStarterPackStarted(pack.id, pack.time);
        ShowCurrentStarterPack();
    }

    private static void Speak(string body, Action next, string? title = null)
    {
        var popup = PopupManager.GetCleanCharPopup();
        popup.Init(next);
        popup.SetPic(Seller);
        popup.SetBody(body);
        if (title == null)
        {
            popup.HideLabel();
        }
        else
        {
            popup.SetLabel(title);
        }
        popup.SetButtons(new PopupButtonParams(PopupButtonVariant.Orange, next, true, "popup_ok"));
    }
}

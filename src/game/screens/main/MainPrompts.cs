using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using static VortaRun.Rules.PopupButtonParams;

namespace VortaRun.Game;

/// <summary>What the main screen asks or offers: one thing each time it comes up.</summary>
internal sealed class MainPrompts
{
    private Popup? saveConflict;

    private static MenuControl Menu => MenuControl.instance!;

    private static PromoPackWindow? Packs => Menu.promoPackWindow;

    private static PromotionManager Promotions => PromotionManager.Instance;

    /// <summary>Asks what matters most now, if anything does.</summary>
    public void Ask()
    {
        if (DistributedPrefs.SaveConflictExists)
        {
            ShowSaveConflict();
        }
        else if (PlayerData.Fuel == 0 && CanAsk(Notifications.Place.Fuel))
        {
            Menu.notifPromptWindow?.ShowFor(Notifications.Place.Fuel);
        }
        else if (DailyManager.Instance.CooldownSeconds > 0 && CanAsk(Notifications.Place.Daily))
        {
            Menu.notifPromptWindow?.ShowFor(Notifications.Place.Daily);
        }
    }

    /// <summary>The pack for newcomers, which comes again after some races, waits for them anew: two in a row are one too many.</summary>
    public static void ShowCurrentStarterPack()
    {
        Packs?.ShowAny(PromoOfferType.StarterPack);
        PlayerOffers.ResetStarterIapPoints();
    }

    public static void GoToOneTimeOffer(string id)
    {
        Promotions.OneTimeOffers.MarkOfferActivated(id);
        Packs?.ShowAny(PromoOfferType.OneTimeOffer);
    }

    /// <summary>Tells of another saved game, or lets the player choose between the two.</summary>
    public void ShowSaveConflict()
    {
        if (saveConflict.IsAlive() || !IMenu.Current.IsOpen || DistributedPrefs.Conflict is not { } conflict)
        {
            return;
        }
        var isContinuation = conflict.IsContinuation;
        Log.Info($"Resolving save conflict (continuation={isContinuation})");
        string[] other = Describe(conflict.Other);
        saveConflict = PopupManager.Ask(isContinuation
            ? new("", "ui_cloud_continues", Orange("popup_ok", OverwriteCurrentSave))
            {
                BodyParameters = other,
                OnClose = OverwriteCurrentSave,
            }
            : new("", "ui_save_conflict", Grey("popup_no", () => KeepLocalSave(conflict.Other)), Orange("popup_yes", OverwriteCurrentSave))
            {
                BodyParameters = [.. other, .. Describe(SaveManager.Instance.Copy)],
                // Without an answer both saved games stay as they are.
                OnClose = DistributedPrefs.ClearSaveConflict,
            });
    }

    public static void OverwriteCurrentSave()
    {
        if (DistributedPrefs.Conflict is not { } conflict)
        {
            return;
        }
        if (conflict.IsInAccount)
        {
            Menu.loadingSavingToGoogle?.LoadChosenAction();
        }
        else if (SaveManager.Instance.ForceLoadFromString(conflict.Other.Text))
        {
            DistributedPrefs.ClearSaveConflict();
            Global.ForceReload(loadFromManager: false);
            PopupManager.ClearAll();
            GameEngine.Scenes.Load(GameEngine.Scenes.ActiveName);
        }
    }

    private static bool CanAsk(Notifications.Place place) => Notifications.Instance.CanAskForNotifs(place);

    /// <summary>Offers the pack that is due, if any is.</summary>
    public static void OfferPacks()
    {
        Log.Info($"Promo counter: {Promotions.StarterPacks.starterPackPromptCounter}");
        if (!OfferStarterPack() && !OfferOneTime())
        {
            StartRemotePack();
        }
    }

    /// <summary>Tells of a starter pack that is new, changed or about to end; false when there is nothing to tell.</summary>
    private static bool OfferStarterPack()
    {
        var packs = Promotions.StarterPacks;
        var hadPack = packs.HasStarterPackActive;
        if (packs.HasNewStarterPackPending)
        {
            packs.GetNewStarterPack();
            if (packs.HasStarterPackActive)
            {
                if (hadPack)
                {
                    Speak("starter_pack_changed", ShowCurrentStarterPack);
                }
                else
                {
                    ShowCurrentStarterPack();
                }
                return true;
            }
        }
        if (packs.HasStarterPackActive && packs.SecondsUntilCurrentPackEnd < 0)
        {
            SpeakOfLastChance(ShowCurrentStarterPack);
            return true;
        }
        return false;
    }

    /// <summary>Offers what is offered only once, and tells when it ends; false when nothing of that kind is due.</summary>
    private static bool OfferOneTime()
    {
        if (Promotions.OneTimeOffers.GetEndedOneTimeOffers().Find(offer => PopupIAP.CanShow(offer.id)) is { } ended)
        {
            SpeakOfLastChance(() => Packs?.ShowFor(PromoOfferType.OneTimeOffer, ended.id));
            return true;
        }
        if (GameSessionInfo.mainPaneShowCount < 2 || !Promotions.OneTimeOffers.HasAnyOneTimeOfferToActivate())
        {
            return false;
        }
        var id = Promotions.OneTimeOffers.GetOneTimeOfferToActivate()!;
        if (PopupIAP.CanShow(id))
        {
            Speak("specialpack_losestreak_desc_2", () => GoToOneTimeOffer(id), "popup_boss_hello_label");
        }
        return true;
    }

    /// <summary>Starts the pack that the remote settings want from a point of the tutorial on: who hurries past that gets it later.</summary>
    public static void StartRemotePack()
    {
        TutorialStep? moment = RemoteConfig.Instance.StarterPackVariant switch
        {
            2 => TutorialStep.ZoneRace,
            3 => TutorialStep.ZoneRaceWon,
            4 => TutorialStep.InfluenceRaceWon,
            _ => null,
        };
        if (TutorialManager.Instance.IsDone
            || !(TutorialManager.Instance.Step >= moment)
            || RemoteConfig.StartedPackThisSession
            || Promotions.StarterPacks.HasStarterPackActive
            || Promotions.StarterPacks.FindLessonPack() is not { } pack)
        {
            return;
        }
        RemoteConfig.StartedPackThisSession = true;
        Promotions.StarterPacks.MarkStarterPackStarted(pack.id, pack.time);
        ShowCurrentStarterPack();
    }

    private static void SpeakOfLastChance(Action next) => Speak("starter_pack_last_chance_entry", next);

    private static void Speak(string body, Action next, string title = "") =>
        PopupManager.Say(GameConstants.CharSeller, new(title, body, Orange("popup_ok", next)) { OnClose = next });

    private static void KeepLocalSave(GameCopy rejected)
    {
        GameServices.ReplaceSnapshot(rejected, outcome =>
        {
            if (outcome == UploadOutcome.Failed)
            {
                PopupManager.CreateInfoPopup(null, null, "", "ui_cloud_failed");
            }
        });
        DistributedPrefs.ClearSaveConflict();
    }

    private static string[] Describe(GameCopy game) => [$"{game.Level}", $"{game.Races}", $"{game.PlayedAt:yyyy-MM-dd HH:mm}"];
}
